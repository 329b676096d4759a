#pragma once

#include "engine/scene/ComponentType.h"
#include "ui/buttons/ILockable.h"
#include "ui/texts/TextMaterial.h"

#include <optional>

namespace QorCommon {

/// Colours a graphic while it is locked.
class LockableGraphic final : public Component, public ILockable {
public:
    Ref<Graphic> graphic;             // left out: that of its object
    std::optional<Color> normalColor; // left out: the one it has
    Color lockedColor;

    void Lock() override;
    void Unlock() override;
    void Created() override;

private:
    BOOST_DESCRIBE_CLASS(LockableGraphic, (), (graphic, normalColor, lockedColor), (), ())
};

/// Gives a text another colour and outline while it is locked.
class LockableText final : public Component, public ILockable {
public:
    Ref<Label> text;
    Color normalColor, lockedColor;
    TextMaterial lockedMaterial, normalMaterial;

    void Lock() override { Set(lockedColor, lockedMaterial, true); }
    void Unlock() override { Set(normalColor, normalMaterial, false); }

private:
    void Set(const Color& color, const TextMaterial& material, bool isLocked);
    BOOST_DESCRIBE_CLASS(LockableText, (), (text, normalColor, lockedColor, lockedMaterial, normalMaterial),
                         (), ())
};

/// Shows another picture while it is locked.
class LocakbleImage final : public Component, public ILockable {
public:
    Ref<Image> image; // left out: that of its object
    Asset<Texture> lockedSprite;
    Asset<Texture> unlockedSprite; // left out: the one it has

    void Lock() override;
    void Unlock() override;
    void Created() override;

private:
    BOOST_DESCRIBE_CLASS(LocakbleImage, (), (image, lockedSprite, unlockedSprite), (), ())
};

} // namespace QorCommon

/*
 * Shows a level as text and answers, as a UI element linked to the world, where its rectangle is
 * and whether it wants updates.
 */
#pragma once

#include "engine/scene/ComponentType.h"
#include "engine/ui/Graphic.h"
#include "ui/world/UiElementsShower.h"

namespace View {

/// Tells the level of a thing in the world.
class LevelViewBar final : public Component, public IUiToInGameLinkedElement {
public:
    static constexpr char LEVEL_TEXT_PREFIX[] = "LEVEL ";

    Ref<Label> levelText;

    // levelText must be assigned before this; 7 shows as "LEVEL 7".
    void SetLevel(int level) { levelText->text = LEVEL_TEXT_PREFIX + std::to_string(level); }

    RectTransform& GetRectTransform() const override { return *GetObject().Get<RectTransform>(); }
    int Priority() const override { return 0; }
    // A bar whose object is inactive asks for no updates.
    bool ShouldUpdate() const override { return GetObject().IsActive(); }

private:
    BOOST_DESCRIBE_CLASS(LevelViewBar, (), (levelText), (), ())
};

} // namespace View

#pragma once

#include "engine/ui/Graphic.h"
#include "engine/ui/UiInput.h"
#include "ui/animations/AnimationPlayer.h"

namespace View {

/// Shows one picture after the other, round and round.
class SpritesAnimatedImage final : public Component {
public:
    Ref<Image> image;
    std::vector<Asset<Texture>> icons;
    float changeSpriteDelay = 0.1f; // seconds

    void Update(float deltaTime) override;

private:
    float timer = 0;
    std::size_t index = 0;
    BOOST_DESCRIBE_CLASS(SpritesAnimatedImage, (), (image, icons, changeSpriteDelay), (), ())
};

/// Tells how a finger presses its element, which needs neither the look nor the sound of a button.
class TapController final : public Component, public PointerHandler {
public:
    Event<> OnDown, OnUp, OnClick;

    void PointerDown(const PointerEvent&) override { OnDown.Raise(); }
    void PointerUp(const PointerEvent&) override { OnUp.Raise(); }
    void PointerClick(const PointerEvent&) override { OnClick.Raise(); }

private:
    BOOST_DESCRIBE_CLASS(TapController, (), (), (), ())
};

/// Animations that are played as one.
class AnimatedElement final : public Component {
public:
    using Callback = AnimationPlayer::Callback;

    BaseAnimationList animations;
    bool shouldRecalculateValuesEveryTime = false; // where its element is moved in between

    /// Shows, then hides.
    void Play(Callback callback = nullptr);
    void Show(Callback callback = nullptr, float additionalDelay = 0);
    void Hide(Callback callback = nullptr, float additionalDelay = 0);
    void Stop() { player.Stop(animations); }

private:
    void TryRecalculate();

    AnimationPlayer player{*this};
    BOOST_DESCRIBE_CLASS(AnimatedElement, (), (animations, shouldRecalculateValuesEveryTime), (), ())
};

} // namespace View

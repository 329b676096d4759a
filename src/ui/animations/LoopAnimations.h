#pragma once

#include "engine/ui/Graphic.h"
#include "ui/animations/BaseLoopAnimation.h"
#include "ui/buttons/ILockable.h"

namespace QorCommon {

/// Sweeps a gleam over its element, from corner to corner. Locked, it rests, and goes on afterwards.
class FlareUiAnimation final : public BaseLoopAnimation, public ILockable {
public:
    Ref<RectTransform> flareRectTransform;
    MinMaxValue minMaxPositionX, minMaxPositionY;

    void StartAnimation() override;
    void StopAnimation(bool shouldComplete = false) override;
    void ResetAnimation() override { Place(0); }
    void Lock() override;
    void Unlock() override;

private:
    Tween& CreateOneCycleTween() override;
    void Place(float share);

    bool shouldContinueOnUnlock = false, isLocked = false;
    BOOST_DESCRIBE_CLASS(FlareUiAnimation, (BaseLoopAnimation),
                         (flareRectTransform, minMaxPositionX, minMaxPositionY), (), ())
};

/// Fades a graphic along its curve.
class LoopFadeAnimation final : public BaseLoopAnimation {
public:
    float beginFade = 1;
    Ref<Graphic> graphic; // left out: that of its object

    void ResetAnimation() override { SetAlpha(1); }
    void Created() override;

private:
    Tween& CreateOneCycleTween() override;
    void SetAlpha(float share);
    BOOST_DESCRIBE_CLASS(LoopFadeAnimation, (BaseLoopAnimation), (beginFade, graphic), (), ())
};

/// Moves its rectangle by an offset along its curve, from where it is when a cycle starts.
class LoopLocalMoveUiAnimation final : public BaseLoopAnimation {
public:
    Vec2 offset{0};

    void StartAnimation() override;
    void ResetAnimation() override { Place(0); }
    void Started() override;

private:
    Tween& CreateOneCycleTween() override;
    void Place(float share);

    Ref<RectTransform> rect;
    Vec2 beginPosition{0};
    BOOST_DESCRIBE_CLASS(LoopLocalMoveUiAnimation, (BaseLoopAnimation), (offset), (), ())
};

/// Swings between its own angle and `maxAngle`, or turns on and on by `speed` degrees a second.
class LoopRotationUIAnimation final : public BaseLoopAnimation {
public:
    bool isPinPongAnimation = false;
    float speed = 1;
    float maxAngle = 0;
    bool shouldSetInitialAngle = false; // of a swing
    float initialAngle = 0;
    float durationForPinPongAnimation = 1; // how many seconds of turning make a cycle

    void StartAnimation() override;
    void ResetAnimation() override { GetTransform().SetEulerAngles(beginEulerAngle); }
    void Started() override;

private:
    Tween& CreateOneCycleTween() override;

    Vec3 beginEulerAngle{0}, eulerAngles{0};
    BOOST_DESCRIBE_CLASS(LoopRotationUIAnimation, (BaseLoopAnimation),
                         (isPinPongAnimation, speed, maxAngle, shouldSetInitialAngle, initialAngle,
                          durationForPinPongAnimation),
                         (), ())
};

/// Pulses: the curve gives the factor. A press stops it for a while.
class LoopScaleButtonAnimation final : public BaseLoopAnimation {
public:
    float beginScale = 1;

    float BeginScale() const { return currentBeginScale.value_or(beginScale); }
    void SetBeginScale(float scale) { currentBeginScale = scale; }
    void ResetAnimation() override { SetScale(1); }

private:
    Tween& CreateOneCycleTween() override;
    void SetScale(float factor) { GetTransform().SetLocalScale(Vec3(BeginScale() * factor)); }

    std::optional<float> currentBeginScale;
    BOOST_DESCRIBE_CLASS(LoopScaleButtonAnimation, (BaseLoopAnimation), (beginScale), (), ())
};

/// Lets a white copy of a picture shine up.
class WhiteningUiAnimation final : public BaseLoopAnimation {
public:
    Ref<Image> whiteningImage;
    float beginAlpha = 0;

    void StartAnimation() override;
    void ResetAnimation() override { SetAlpha(beginAlpha); }

private:
    Tween& CreateOneCycleTween() override;
    void SetAlpha(float alpha);
    BOOST_DESCRIBE_CLASS(WhiteningUiAnimation, (BaseLoopAnimation), (whiteningImage, beginAlpha), (), ())
};

} // namespace QorCommon

#pragma once

#include "engine/scene/ComponentType.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/UiInput.h"
#include "ui/animations/TweenAnimationInfo.h"

#include <functional>

namespace View {

/// A ring with a knob that follows a finger, and what direction that means. When that finger is lifted,
/// another one that lies on it takes over.
class Joystick : public Component, public PointerHandler {
public:
    using Callback = std::function<void()>;
    enum class AxisOptions { Both = 0, Horizontal = 1, Vertical = 2 };
    BOOST_DESCRIBE_NESTED_ENUM(AxisOptions, Both, Horizontal, Vertical)

    /// How far the handle may go, of half the ring's size.
    static constexpr float HANDLE_RANGE = 0.9f;

    float deadZone = 0; // what is not further from the middle is no input; 1 is the ring
    AxisOptions axisOptions = AxisOptions::Both;
    bool snapX = false, snapY = false; // only −1, 0 or 1
    Ref<RectTransform> background;     // the ring
    Ref<RectTransform> handle;         // below the ring
    Vec2 endHandleAnimationAxis{0};
    TweenAnimationInfo handleAnimationInfo, handleBackAnimationInfo;

    float Horizontal() const;
    float Vertical() const;
    Vec2 Direction() const { return {Horizontal(), Vertical()}; }
    bool IsInputActive() const { return isInputActive; }

    /// Shows how it is meant: the handle goes to one side and back, over and over.
    virtual void StartHandleAnimation(float startDelay = 0, Callback onStartCycle = nullptr,
                                      Callback onGoingToFirstPosition = nullptr,
                                      Callback wentToEndPosition = nullptr);
    void StopHandleAnimation();

    Grip GetGrip() const override { return Grip::Hold; }
    void PointerDown(const PointerEvent& event) override;
    void PointerMove(const PointerEvent& event) override;
    void PointerUp(const PointerEvent& event) override;
    void Started() override;
    void Enabled() override;
    void Disabled() override;

protected:
    /// The finger's distance from the middle, 1 being the ring; its direction; and half the ring's size.
    virtual void HandleInput(float magnitude, Vec2 normalized, Vec2 radius);
    /// The finger is gone, or counts as gone.
    virtual void FinishInput();
    /// A finger begins to steer; it may have moved since it went down.
    virtual void StartInput(const PointerEvent& event);
    /// Ends the input. The fingers that are down now have to be set down anew.
    void LetGo();

private:
    struct HandleCycle {
        Vec2 start, end;
        Callback onStart, onGoing, onEnd;
    };
    void Drag(Vec2 finger);
    void PlayHandleCycle(const HandleCycle& cycle);
    Tween& MoveHandle(Vec2 from, Vec2 to, const TweenAnimationInfo& info);

    Vec2 input{0};
    std::vector<PointerEvent> fingers; // that lie on it; the first one steers
    double letGoTime = -1;
    bool isInputActive = false;
    Ref<Tween> handleAnimationTween;
    BOOST_DESCRIBE_CLASS(Joystick, (),
                         (deadZone, axisOptions, snapX, snapY, background, handle, endHandleAnimationAxis,
                          handleAnimationInfo, handleBackAnimationInfo),
                         (), ())
};

} // namespace View

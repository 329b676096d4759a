/*
 * Turns fingers on a ring into a direction and moves the knob to match. Fingers are kept in the
 * order they went down, and the first one steers; its position passes through Drag, which scales
 * it, limits it and places the handle. The input is read back through Horizontal and Vertical,
 * which may snap it. A separate looping animation can move the handle as a hint, and gives way
 * while a finger steers.
 */
#include "screens/hud/Joystick.h"

#include "engine/core/Log.h"
#include "engine/ui/Canvas.h"

#include <algorithm>
#include <cmath>

namespace View {

void Joystick::Started() {
    // A negative dead zone would never catch anything, so only its size counts.
    deadZone = std::abs(deadZone);
    if (!GetObject().GetAbove<Canvas>()) Log::Error("The Joystick is not placed inside a canvas");
    // Drag takes the ring's position as its middle, which holds only with a centred pivot.
    background->SetPivot(Vec2(0.5f));
    handle->SetAnchors(Vec2(0.5f), Vec2(0.5f));
    handle->SetPivot(Vec2(0.5f));
    handle->SetAnchoredPosition(Vec2(0));
}

void Joystick::PointerDown(const PointerEvent& event) {
    // A press that began before LetGo, or at that very moment, doesn't count; the finger has to be
    // set down anew.
    if (event.pressTime <= letGoTime) return;
    fingers.push_back(event);
    if (!isInputActive) StartInput(event);
}

void Joystick::PointerMove(const PointerEvent& event) {
    const auto finger = std::ranges::find(fingers, event.id, &PointerEvent::id);
    // Fingers that LetGo has cleared end here, although they still move on the screen.
    if (finger == fingers.end()) return;
    *finger = event;
    // The others are only stored, so that their position is current if they take over.
    if (finger == fingers.begin()) Drag(event.position);
}

void Joystick::PointerUp(const PointerEvent& event) {
    // Has to be found out before the finger is erased, since the next one then moves to the front.
    const bool wasSteering = !fingers.empty() && fingers.front().id == event.id;
    std::erase_if(fingers, [&](const PointerEvent& finger) { return finger.id == event.id; });
    if (!wasSteering || !isInputActive) return;
    if (fingers.empty())
        FinishInput();
    else
        StartInput(fingers.front());
}

void Joystick::Enabled() {
    // Disabling ends the input but keeps the fingers, so one that still rests on the ring steers
    // again.
    if (!fingers.empty()) StartInput(fingers.front());
}

void Joystick::Disabled() {
    if (isInputActive) FinishInput(); // nobody would hear of the finger any more
}

void Joystick::LetGo() {
    letGoTime = GetWorld().clock.UnscaledTime();
    fingers.clear();
    FinishInput();
}

void Joystick::StartInput(const PointerEvent& event) {
    isInputActive = true;
    handle->SetAnchoredPosition(Vec2(0));
    Drag(event.position);
}

void Joystick::Drag(Vec2 finger) {
    const Canvas* canvas = GetObject().GetAbove<Canvas>();
    const Vec2 radius = background->GetSize() * 0.5f;
    const Vec2 middle = background->GetTransform().GetPosition();
    // In units of the ring's radius. With a radius of 100, a canvas scale of 2 and the finger 100
    // pixels to the right, this is 0.5, and the handle goes to 45.
    input = (finger - middle) / (radius * (canvas ? canvas->GetScaleFactor() : 1));
    // The locked axis is cleared before the length is taken, so the dead zone and the limit look
    // at the free axis alone.
    if (axisOptions == AxisOptions::Horizontal) input.y = 0;
    if (axisOptions == AxisOptions::Vertical) input.x = 0;
    // Limits the input in place, so the handle below has to be set after it.
    HandleInput(glm::length(input), Normalized(input), radius);
    handle->SetAnchoredPosition(input * radius * HANDLE_RANGE);
}

void Joystick::HandleInput(float magnitude, Vec2 normalized, Vec2) {
    if (magnitude <= deadZone)
        input = Vec2(0);
    else if (magnitude > 1)
        input = normalized;
}

void Joystick::FinishInput() {
    input = Vec2(0);
    handle->SetAnchoredPosition(Vec2(0));
    isInputActive = false;
}

static float SignOf(float value) { return value > 0 ? 1.0f : value < 0 ? -1.0f : 0.0f; }

/// In degrees, from 0 to 180.
static float AngleFromUp(Vec2 direction) { return AngleBetween({direction, 0}, Up); }

float Joystick::Horizontal() const {
    if (!snapX || input.x == 0) return input.x;
    const float angle = AngleFromUp(input);
    // Within 22.5 degrees of straight up or down the sideways part is dropped. Together with
    // Vertical this gives eight directions: (0.3, 0.9) lies about 18 degrees from up and gives 0,
    // while (0.5, 0.5) gives 1 on both axes.
    const bool isUpright = axisOptions == AxisOptions::Both && (angle < 22.5f || angle > 157.5f);
    return isUpright ? 0 : SignOf(input.x);
}

float Joystick::Vertical() const {
    if (!snapY || input.y == 0) return input.y;
    const float angle = AngleFromUp(input);
    const bool isLevel = axisOptions == AxisOptions::Both && angle > 67.5f && angle < 112.5f;
    return isLevel ? 0 : SignOf(input.y);
}

void Joystick::StartHandleAnimation(float startDelay, Callback onStartCycle, Callback onGoingToFirstPosition,
                                    Callback wentToEndPosition) {
    // While one runs, a second call is ignored, along with its callbacks.
    if (handleAnimationTween) return;
    const Vec2 end = Normalized(endHandleAnimationAxis) * background->GetSize() * 0.5f * HANDLE_RANGE;
    handleAnimationTween = GetWorld()
                               .tweens
                               .Call(startDelay,
                                     [=, this] {
                                         PlayHandleCycle({handle->GetAnchoredPosition(), end, onStartCycle,
                                                          onGoingToFirstPosition, wentToEndPosition});
                                     })
                               .Link(GetObject());
}

void Joystick::PlayHandleCycle(const HandleCycle& cycle) {
    if (cycle.onStart) cycle.onStart();
    // Called once before the first step and then on each update of the way out, but not on the way
    // back.
    if (cycle.onGoing) cycle.onGoing();
    Tween& there = MoveHandle(cycle.start, cycle.end, handleAnimationInfo);
    if (cycle.onGoing) there.OnUpdate(cycle.onGoing);
    there.OnComplete([this, cycle] {
        if (cycle.onEnd) cycle.onEnd();
        // The way back ends by starting the same cycle again, so it repeats until it is stopped.
        MoveHandle(cycle.end, cycle.start, handleBackAnimationInfo).OnComplete([this, cycle] {
            PlayHandleCycle(cycle);
        });
    });
}

Tween& Joystick::MoveHandle(Vec2 from, Vec2 to, const TweenAnimationInfo& info) {
    Tween& tween = GetWorld().tweens.To(from, to, info.Duration(), [this](Vec2 position) {
        if (!isInputActive) handle->SetAnchoredPosition(position); // a finger decides
    });
    // Each leg replaces the stored tween, so StopHandleAnimation reaches whichever is running.
    handleAnimationTween = info.Setup(tween, GetObject());
    return tween;
}

void Joystick::StopHandleAnimation() {
    if (handleAnimationTween) handleAnimationTween->Kill();
}

} // namespace View

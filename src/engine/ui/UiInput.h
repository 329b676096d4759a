#pragma once

#include "engine/core/Event.h"
#include "engine/core/Token.h"
#include "engine/run/Input.h"
#include "engine/ui/RectTransform.h"

#include <map>
#include <vector>

namespace Engine {

/// A touch as UI elements hear of it; pixels.
struct PointerEvent {
    int id = 0;
    Vec2 position{0}, pressPosition{0}, delta{0};
    double pressTime = 0; // when the finger went down, in unscaled seconds
    /// The press was taken away (input off, element gone): nothing was clicked.
    bool isCancelled = false;
    /// At the release: it happened on the pressed element, whose click follows.
    bool isClick = false;
};

/// Which fingers an element takes.
enum class Grip {
    Press, // that go down on it, one at a time
    Drag,  // the same, and one that went down on something below it and moves on
    Hold,  // all that go down on it, even before it could hear them
};

/// A component that answers touches on its object, or on anything below that has no answer of its own.
/// Whoever takes the press hears all moves and the release, wherever they happen. Several on one object all
/// hear them.
class PointerHandler {
public:
    virtual ~PointerHandler() = default;
    virtual Grip GetGrip() const { return Grip::Press; }
    virtual void PointerDown(const PointerEvent&) {}
    virtual void PointerMove(const PointerEvent&) {}
    virtual void PointerUp(const PointerEvent&) {}
    /// Pressed and released on the same element.
    virtual void PointerClick(const PointerEvent&) {}
};

/// May refuse touches for its object and everything below it.
class TouchFilter {
public:
    virtual ~TouchFilter() = default;
    virtual bool Accepts(Vec2 screen) const = 0;
};

/// Brings touches to the UI.
class UiInput final {
public:
    explicit UiInput(World& world);

    /// While a block is out nothing is pressed; presses under way end as cancelled. A finger that is still
    /// down afterwards can be held, from the next frame on, but clicks nothing.
    Blocks blocks;

    /// Everything under the point that takes touches, topmost first (a hit test).
    std::vector<SceneObject*> Hit(Vec2 screen) const;
    /// The object that answers touches on this one: itself or the next above with a running PointerHandler.
    static SceneObject* FindAnswering(SceneObject& touched);
    /// Presses and releases an element in its middle, as a finger would. False when something else lies above
    /// it there, or input is blocked.
    bool Click(SceneObject& object);
    /// Ends all presses under way, since nobody tells when the fingers go up.
    void ForgetFingers();
    /// True while an element hears this finger.
    bool IsPressed(int id = 0) const;

    void Update();

private:
    using Handlers = std::vector<Ref<PointerHandler>>;
    struct Finger {
        Ref<SceneObject> holder; // the element that hears it, if any does
        Handlers handlers;
        PointerEvent event;
    };
    void Begin(int id, Vec2 position);
    void Move(int id, Vec2 position);
    void End(int id, Vec2 position);
    void Cancel(int id);
    void CancelPresses();
    void LetFingersHold();
    void LetFingerDrag(int id);
    void Give(int id, SceneObject& object, const Handlers& handlers);
    bool IsHeld(const SceneObject& object) const;
    SceneObject* FindAnsweringAt(Vec2 screen) const;
    std::vector<int> Ids() const;

    World& world;
    std::map<int, Finger> fingers; // all that are down
    Subscription blocking;
};

/// The plainest thing that can be clicked.
class Clickable final : public Component, public PointerHandler {
public:
    Event<> OnClick;
    bool isInteractable = true;

    void PointerClick(const PointerEvent&) override {
        if (isInteractable && IsRunning()) OnClick.Raise();
    }

private:
    BOOST_DESCRIBE_CLASS(Clickable, (), (isInteractable), (), ())
};

} // namespace Engine

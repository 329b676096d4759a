/*
 * Turns raw touches into presses on UI objects. Update first cancels presses whose holder is gone,
 * then offers unheard fingers to objects that hold, and last feeds the frame's touches through
 * Begin, Move and End. A finger stays in the map while it is down, with or without a holder.
 * Handlers are foreign code that may end presses or destroy objects, so the loops here run over
 * copies of events, handlers and ids, and look a finger up again after such calls.
 */
#include "engine/ui/UiInput.h"

#include "engine/render/Graphics.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/UiTree.h"

#include <algorithm>
#include <optional>

COMPONENT(Engine::Clickable)

namespace Engine {

UiInput::UiInput(World& world) : world(world) {
    // A block only cancels what is under way; Give is what refuses new presses while it lasts.
    blocking = blocks.OnChanged.Subscribe([this](bool isBlocked) {
        if (isBlocked) CancelPresses();
    });
}

/// Whether nothing on the object or above it keeps this touch away.
static bool IsOpen(const SceneObject& touched, Vec2 screen) {
    // Walks up to the root, because a canvas, group, filter or mask counts for all that lies below
    // it.
    for (const SceneObject* object = &touched; object; object = object->GetParent())
        for (const auto& component : object->GetComponents()) {
            if (!component->IsRunning()) continue;
            if (const auto* canvas = dynamic_cast<Canvas*>(component.get());
                canvas && !canvas->receivesTouches)
                return false;
            if (const auto* group = dynamic_cast<CanvasGroup*>(component.get());
                group && !group->receivesTouches)
                return false;
            if (const auto* filter = dynamic_cast<TouchFilter*>(component.get());
                filter && !filter->Accepts(screen))
                return false;
            // A mask does not count for its own object. A plain mask refuses points outside its
            // rectangle, an inverted one those inside.
            if (const auto* mask = dynamic_cast<Mask*>(component.get()); mask && object != &touched)
                if (object->Get<RectTransform>()->ContainsScreenPoint(screen) == mask->isInverted)
                    return false;
        }
    return true;
}

std::vector<SceneObject*> UiInput::Hit(Vec2 screen) const {
    std::vector<SceneObject*> hits;
    const auto parts = UiTree::GetParts(world);
    // Parts and their items are in drawing order, so walking both backwards yields the topmost
    // first.
    for (auto part = parts.rbegin(); part != parts.rend(); ++part)
        for (auto item = (*part)->items.rbegin(); item != (*part)->items.rend(); ++item) {
            const Graphic* graphic = item->graphic;
            if (graphic && graphic->isTouchable && graphic->GetRectTransform().ContainsScreenPoint(screen) &&
                IsOpen(graphic->GetObject(), screen))
                hits.push_back(&graphic->GetObject());
        }
    return hits;
}

// Collects the running handlers, or only those with the given grip. They are kept as Refs, so that
// one destroyed during another's call is noticed before its turn.
static std::vector<Ref<PointerHandler>> HandlersOf(const SceneObject& object,
                                                   std::optional<Grip> grip = std::nullopt) {
    std::vector<Ref<PointerHandler>> handlers;
    for (const auto& component : object.GetComponents())
        if (auto* handler = dynamic_cast<PointerHandler*>(component.get());
            handler && component->IsRunning() && (!grip || handler->GetGrip() == *grip))
            handlers.emplace_back(handler);
    return handlers;
}

SceneObject* UiInput::FindAnswering(SceneObject& touched) {
    SceneObject* object = &touched;
    while (object && HandlersOf(*object).empty()) object = object->GetParent();
    return object;
}

SceneObject* UiInput::FindAnsweringAt(Vec2 screen) const {
    const auto hits = Hit(screen);
    // Only the topmost hit is asked. If neither it nor anything above it in the tree answers, the
    // touch goes to nobody, even if an object drawn beneath would answer.
    return hits.empty() ? nullptr : FindAnswering(*hits.front());
}

bool UiInput::IsPressed(int id) const {
    const auto finger = fingers.find(id);
    return finger != fingers.end() && finger->second.holder;
}

bool UiInput::IsHeld(const SceneObject& object) const {
    return std::ranges::any_of(fingers, [&](const auto& f) { return f.second.holder.Get() == &object; });
}

std::vector<int> UiInput::Ids() const {
    std::vector<int> ids;
    for (const auto& [id, finger] : fingers) ids.push_back(id);
    return ids;
}

// Makes the object the finger's holder and tells its handlers of the press. The holder is set
// before the first call, so IsPressed is already true within PointerDown.
void UiInput::Give(int id, SceneObject& object, const Handlers& handlers) {
    if (handlers.empty() || blocks.IsBlocked()) return;
    // An object that is already held takes a further finger only if its first handler has
    // Grip::Hold.
    if (IsHeld(object) && handlers.front()->GetGrip() != Grip::Hold) return;
    Finger& finger = fingers[id];
    finger.holder = object;
    finger.handlers = handlers;
    const PointerEvent event = finger.event; // handlers may end the press
    for (const auto& handler : handlers)
        if (handler) handler->PointerDown(event);
}

void UiInput::Begin(int id, Vec2 position) {
    // A second Down for the same id, without an End between, closes the old press as cancelled
    // first.
    Cancel(id);
    // The finger is entered even if nobody answers, so that LetFingersHold can offer it later.
    PointerEvent& event = (fingers[id] = {}).event;
    event.id = id;
    event.position = event.pressPosition = position;
    event.pressTime = world.clock.UnscaledTime();
    if (SceneObject* object = FindAnsweringAt(position)) Give(id, *object, HandlersOf(*object));
}

void UiInput::Move(int id, Vec2 position) {
    const auto found = fingers.find(id);
    if (found == fingers.end() || found->second.event.position == position) return;
    PointerEvent& event = found->second.event;
    event.delta = position - event.position;
    event.position = position;
    // Comes before the copy below: if a list takes the finger over, the list hears this move and
    // the old holder does not.
    LetFingerDrag(id);
    const Finger finger = found->second;
    for (const auto& handler : finger.handlers)
        if (handler && IsPressed(id)) handler->PointerMove(finger.event);
}

/// What is pressed within a list gives way to the list once the finger has moved on.
void UiInput::LetFingerDrag(int id) {
    // On a screen of 1080 by 1920 the finger has to get more than 21.6 pixels away from where it
    // went down.
    constexpr float tolerance = 0.02f; // of the screen's shorter side
    const Vec2 screen = world.graphics.screenSize;
    const Finger& finger = fingers[id];
    if (glm::distance(finger.event.position, finger.event.pressPosition) <=
        tolerance * std::min(screen.x, screen.y))
        return;
    // Starts at the holder itself: if that drags already, the IsHeld test ends the search and the
    // press stays where it is.
    for (SceneObject* object = finger.holder.Get(); object; object = object->GetParent()) {
        const auto draggers = HandlersOf(*object, Grip::Drag);
        if (draggers.empty()) continue;
        if (IsHeld(*object)) return; // by this finger, or by another one
        // The old holder hears its cancelled release before the list hears PointerDown. Cancel
        // keeps the finger's entry, so the event still carries the first press position.
        Cancel(id);
        return Give(id, *object, draggers);
    }
}

void UiInput::End(int id, Vec2 position) {
    // Handlers hear of the last stretch as a move before the release.
    Move(id, position);
    // Taken out of the map before any handler runs, so within PointerUp and PointerClick the
    // finger no longer counts as pressed and cannot be cancelled again.
    auto ended = fingers.extract(id);
    if (!ended || !ended.mapped().holder) return;
    Finger& finger = ended.mapped();
    finger.event.delta = Vec2(0);
    finger.event.isClick = FindAnsweringAt(position) == finger.holder.Get();
    for (const auto& handler : finger.handlers)
        if (handler) handler->PointerUp(finger.event);
    // The clicks wait until every handler has heard the release.
    if (!finger.event.isClick) return;
    for (const auto& handler : finger.handlers)
        if (handler) handler->PointerClick(finger.event);
}

void UiInput::Cancel(int id) {
    const auto found = fingers.find(id);
    if (found == fingers.end()) return;
    // The entry stays, since the finger is still down: its later moves reach nobody, but an object
    // with Grip::Hold may take it.
    found->second.holder = nullptr;
    PointerEvent event = found->second.event;
    event.isCancelled = true;
    // The list is emptied before the first call, so a handler that cancels the same finger again
    // causes no second PointerUp.
    for (const auto& handler : std::exchange(found->second.handlers, {}))
        if (handler) handler->PointerUp(event);
}

void UiInput::CancelPresses() {
    for (const int id : Ids()) Cancel(id);
}

void UiInput::ForgetFingers() {
    CancelPresses();
    // Later moves or releases of these ids find no entry and are ignored.
    fingers.clear();
}

bool UiInput::Click(SceneObject& object) {
    const auto* rect = object.Get<RectTransform>();
    if (!rect || blocks.IsBlocked()) return false;
    const Vec2 middle = object.transform.ToWorld({rect->GetRect().Center(), 0});
    const SceneObject* answering = FindAnsweringAt(middle);
    // Compares the answering objects, not the hits, so a click on a label within a button counts
    // as one on the button. An object held by a finger is refused.
    if (!answering || answering != FindAnswering(object) || IsHeld(*answering)) return false;
    constexpr int ownFinger = -1;
    Begin(ownFinger, middle);
    End(ownFinger, middle);
    return true;
}

/// Fingers that nobody hears may lie where something has appeared that holds them.
void UiInput::LetFingersHold() {
    for (const int id : Ids()) {
        const auto found = fingers.find(id);
        // Looked up again for each id, since a handler called for an earlier one may have changed
        // the map.
        if (found == fingers.end() || found->second.holder) continue;
        // Counts from where the finger went down, not from where it is now.
        if (SceneObject* object = FindAnsweringAt(found->second.event.pressPosition))
            Give(id, *object, HandlersOf(*object, Grip::Hold));
    }
}

void UiInput::Update() {
    for (const int id : Ids()) {
        const auto found = fingers.find(id);
        if (found == fingers.end() || found->second.handlers.empty()) continue;
        const SceneObject* holder = found->second.holder.Get();
        // A holder may be destroyed, switched off, or left without a running handler while it is
        // pressed.
        if (!holder || !holder->IsActive() || HandlersOf(*holder).empty()) Cancel(id);
    }
    LetFingersHold();
    // Works on a copy, so the loop does not depend on the input's own list while handlers run.
    for (const Touch& touch : std::vector(world.input.GetTouches())) {
        if (touch.phase == Touch::Phase::Down)
            Begin(touch.id, touch.position);
        else if (touch.phase == Touch::Phase::Move)
            Move(touch.id, touch.position);
        else
            End(touch.id, touch.position);
    }
}

} // namespace Engine

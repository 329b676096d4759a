#include "engine/ui/UiInput.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/UiTree.h"

#include <algorithm>

COMPONENT(Engine::Clickable)

namespace Engine {

UiInput::UiInput(World& world) : world(world) {
    blocking = blocks.OnChanged.Subscribe([this](bool isBlocked) {
        if (isBlocked) CancelPresses();
    });
}

/// Whether nothing on the object or above it keeps this touch away.
static bool IsOpen(const SceneObject& touched, Vec2 screen) {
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
            if (const auto* mask = dynamic_cast<Mask*>(component.get()); mask && object != &touched)
                if (object->Get<RectTransform>()->ContainsScreenPoint(screen) == mask->isInverted)
                    return false;
        }
    return true;
}

std::vector<SceneObject*> UiInput::Hit(Vec2 screen) const {
    std::vector<SceneObject*> hits;
    const auto parts = UiTree::GetParts(world);
    for (auto part = parts.rbegin(); part != parts.rend(); ++part)
        for (auto item = (*part)->items.rbegin(); item != (*part)->items.rend(); ++item) {
            const Graphic* graphic = item->graphic;
            if (graphic && graphic->isTouchable && graphic->GetRectTransform().ContainsScreenPoint(screen) &&
                IsOpen(graphic->GetObject(), screen))
                hits.push_back(&graphic->GetObject());
        }
    return hits;
}

static std::vector<Ref<PointerHandler>> HandlersOf(const SceneObject& object) {
    std::vector<Ref<PointerHandler>> handlers;
    for (const auto& component : object.GetComponents())
        if (auto* handler = dynamic_cast<PointerHandler*>(component.get()); handler && component->IsRunning())
            handlers.emplace_back(handler);
    return handlers;
}

SceneObject* UiInput::FindAnswering(SceneObject& touched) {
    SceneObject* object = &touched;
    while (object && HandlersOf(*object).empty()) object = object->GetParent();
    return object;
}

void UiInput::Begin(int id, Vec2 position) {
    Cancel(id);
    if (blocks.IsBlocked()) return;
    const auto hits = Hit(position);
    if (hits.empty()) return;
    Press press;
    press.event.id = id;
    press.event.position = press.event.pressPosition = position;
    if (SceneObject* object = FindAnswering(*hits.front())) {
        press.object = object;
        press.handlers = HandlersOf(*object);
    }
    presses[id] = press; // a copy is played: handlers may end the press
    for (const auto& handler : press.handlers)
        if (handler) handler->PointerDown(press.event);
}

void UiInput::Move(int id, Vec2 position) {
    const auto found = presses.find(id);
    if (found == presses.end() || found->second.event.position == position) return;
    PointerEvent& event = found->second.event;
    event.delta = position - event.position;
    event.position = position;
    const Press press = found->second;
    for (const auto& handler : press.handlers)
        if (handler && IsPressed(id)) handler->PointerMove(press.event);
}

void UiInput::End(int id, Vec2 position) {
    Move(id, position);
    auto ended = presses.extract(id);
    if (!ended) return;
    Press& press = ended.mapped();
    const auto hits = Hit(position);
    press.event.delta = Vec2(0);
    press.event.isClick = press.object && !hits.empty() && FindAnswering(*hits.front()) == press.object.Get();
    for (const auto& handler : press.handlers)
        if (handler) handler->PointerUp(press.event);
    if (!press.event.isClick) return;
    for (const auto& handler : press.handlers)
        if (handler) handler->PointerClick(press.event);
}

void UiInput::Cancel(int id) {
    auto ended = presses.extract(id);
    if (!ended) return;
    Press& press = ended.mapped();
    press.event.isCancelled = true;
    for (const auto& handler : press.handlers)
        if (handler) handler->PointerUp(press.event);
}

void UiInput::CancelPresses() {
    while (!presses.empty()) Cancel(presses.begin()->first);
}

bool UiInput::Click(SceneObject& object) {
    const auto* rect = object.Get<RectTransform>();
    if (!rect || blocks.IsBlocked()) return false;
    const Vec2 middle = object.transform.ToWorld({rect->GetRect().Center(), 0});
    const auto hits = Hit(middle);
    if (hits.empty() || FindAnswering(*hits.front()) != FindAnswering(object)) return false;
    constexpr int ownFinger = -1;
    Begin(ownFinger, middle);
    End(ownFinger, middle);
    return true;
}

void UiInput::Update() {
    std::vector<int> gone;
    for (const auto& [id, press] : presses) {
        if (press.handlers.empty()) continue;
        const bool answers = press.object && press.object->IsActive() && !HandlersOf(*press.object).empty();
        if (!answers) gone.push_back(id);
    }
    for (const int id : gone) Cancel(id);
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

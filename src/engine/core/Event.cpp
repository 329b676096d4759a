#include "engine/core/Event.h"

namespace Engine::Detail {

std::uint32_t EventState::Add(EventSlot* slot) {
    slots.emplace_back(slot);
    ++living;
    return slot->id = ++lastId;
}

void EventState::Remove(std::uint32_t id) {
    for (auto& slot : slots) {
        if (slot->id != id) continue;
        slot->id = 0;
        --living;
        hasRemoved = true;
        break;
    }
    Sweep();
}

void EventState::Clear() {
    for (auto& slot : slots) slot->id = 0;
    living = 0;
    hasRemoved = !slots.empty();
    Sweep();
}

void EventState::Sweep() {
    if (raising || !hasRemoved) return;
    hasRemoved = false;
    // Handlers may own subscriptions to this very event: let them go after the list is whole again.
    std::vector<std::unique_ptr<EventSlot>> removed;
    std::size_t kept = 0;
    for (auto& slot : slots) {
        if (slot->id)
            std::swap(slots[kept++], slot);
        else
            removed.push_back(std::move(slot));
    }
    slots.resize(kept);
}

void EventState::EndRaise() {
    Keep(); // a handler that goes may own the last subscription
    Sweep();
    Release();
}

} // namespace Engine::Detail

/*
 * Swaps what was added between frames into the lists that a frame reads, so that input arriving
 * during a frame waits for the next.
 */
#include "engine/run/Input.h"

#include <algorithm>

namespace Engine {

bool Input::WentDown(const std::string& key) const {
    return std::ranges::any_of(keys,
                               [&](const Key& k) { return k.phase == Key::Phase::Down && k.name == key; });
}

void Input::BeginFrame() {
    touches.swap(coming);
    coming.clear();
    keys.swap(comingKeys);
    comingKeys.clear();
    textPlace.reset();
    for (Key& key : keys) {
        // Keys are handled in order, so one pressed before Shift doesn't count as shifted.
        if (key.phase == Key::Phase::Down) heldKeys.insert(key.name);
        if (key.phase == Key::Phase::Up) heldKeys.erase(key.name);
        key.hasShift = IsHeld("Shift");
        key.hasControl = IsHeld("Ctrl");
    }
}

} // namespace Engine

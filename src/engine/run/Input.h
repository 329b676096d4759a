#pragma once

#include "engine/core/Event.h"
#include "engine/math/Math.h"

#include <optional>
#include <set>
#include <string>
#include <vector>

namespace Engine {

/// A finger, or the mouse with its button down; pixels from the screen's bottom left.
struct Touch {
    enum class Phase { Down, Move, Up };
    int id = 0; // 0 is the mouse, and the first finger
    Phase phase = Phase::Down;
    Vec2 position{0};
};

/// A key of a keyboard, or what was typed with it.
struct Key {
    enum class Phase { Down, Repeat, Up, Text };
    Phase phase = Phase::Down;
    std::string name; // "F12", "A", "Left", "Shift"; of a Text what was typed
    // Held meanwhile; the input fills them in.
    bool hasShift = false, hasControl = false;
};

/// What the player's fingers did since the last frame, and his keyboard. It stays readable while UI input is
/// switched off.
class Input final {
public:
    /// Between frames, by the program or a test.
    void Add(const Touch& touch) { coming.push_back(touch); }
    void Add(const Key& key) { comingKeys.push_back(key); }

    const std::vector<Touch>& GetTouches() const { return touches; }
    bool WentDown(int id = 0) const { return Has(id, Touch::Phase::Down); }
    bool WentUp(int id = 0) const { return Has(id, Touch::Phase::Up); }

    /// In the order in which they were pressed and typed.
    const std::vector<Key>& GetKeys() const { return keys; }
    bool WentDown(const std::string& key) const;
    bool IsHeld(const std::string& key) const { return heldKeys.contains(key); }
    /// Nobody tells when they go up.
    void ForgetKeys() { heldKeys.clear(); }

    /// Where text is being typed. Whoever wants text says so in every frame; a phone then shows its keyboard.
    std::optional<Rect> textPlace;

    void BeginFrame();

private:
    bool Has(int id, Touch::Phase phase) const {
        for (const Touch& touch : touches)
            if (touch.id == id && touch.phase == phase) return true;
        return false;
    }
    std::vector<Touch> touches, coming;
    std::vector<Key> keys, comingKeys;
    std::set<std::string> heldKeys;
};

} // namespace Engine

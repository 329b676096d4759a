#pragma once

#include "engine/core/Event.h"
#include "engine/math/Math.h"

#include <vector>

namespace Engine {

/// A finger, or the mouse with its button down; pixels from the screen's bottom left.
struct Touch {
    enum class Phase { Down, Move, Up };
    int id = 0; // 0 is the mouse, and the first finger
    Phase phase = Phase::Down;
    Vec2 position{0};
};

/// What the player's fingers did since the last frame. It stays readable while UI input is switched off.
class Input final {
public:
    /// Between frames, by the program or a test.
    void Add(const Touch& touch) { coming.push_back(touch); }

    const std::vector<Touch>& GetTouches() const { return touches; }
    bool WentDown(int id = 0) const { return Has(id, Touch::Phase::Down); }
    bool WentUp(int id = 0) const { return Has(id, Touch::Phase::Up); }

    void BeginFrame() {
        touches.swap(coming);
        coming.clear();
    }

private:
    bool Has(int id, Touch::Phase phase) const {
        for (const Touch& touch : touches)
            if (touch.id == id && touch.phase == phase) return true;
        return false;
    }
    std::vector<Touch> touches, coming;
};

} // namespace Engine

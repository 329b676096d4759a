#pragma once

#include "engine/scene/World.h"

/// Lets so many seconds pass, in frames of one length.
inline void RunWorld(Engine::World& world, float seconds, float frame = 0.02f) {
    for (int left = Engine::RoundToInt(seconds / frame); left > 0; --left) {
        world.Step(frame);
        world.EndFrame();
    }
}

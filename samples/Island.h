#pragma once

#include "engine/math/Math.h"

#include <vector>

namespace Engine {
class SceneObject;
class World;
} // namespace Engine

/// A model from content/models, in its own colours.
Engine::SceneObject& AddModel(Engine::World& world, const char* model, Engine::Vec3 place, float size = 1,
                              float turn = 0);

/// The ground that samples stand on: a small island in the sea, its top at height 0.
struct Island {
    Engine::Vec2 halfSize{9.2f, 13.5f};

    void Make(Engine::World& world) const;
    /// With at least this much land around the place.
    bool Contains(Engine::Vec2 place, float margin) const;

private:
    std::vector<Engine::Vec2> GetOutline() const;
};

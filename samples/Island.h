#pragma once

#include "engine/render/InstanceBatch.h"
#include "engine/scene/Component.h"

#include <functional>
#include <memory>
#include <vector>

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

/// Grass all over an island.
class Lawn final : public Engine::Component {
public:
    Island island;
    std::vector<Engine::Vec3> taken; // x, z and radius of places without grass
    /// May bend or cut a tuft that was just planted.
    std::function<void(Engine::Vec2 place, const Engine::Quat& turn, Engine::Instance&)> shape;

    void Started() override;

private:
    std::unique_ptr<Engine::InstanceBatch> grass;
};

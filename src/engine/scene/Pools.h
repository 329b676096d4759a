#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"

#include <unordered_map>
#include <vector>

namespace Engine {

/// Object pools: lend out copies of templates and take them back for the next use. A copy is created once and
/// keeps its own state; one that dies while it is out is forgotten.
class Pools final {
public:
    explicit Pools(World& world) : world(world) {}

    /// Active, below the parent, at the template's own local pose.
    SceneObject& Spawn(const Template& original, SceneObject* parent = nullptr);
    SceneObject& Spawn(const Template& original, Vec3 position, const Quat& rotation = NoRotation,
                       SceneObject* parent = nullptr);
    /// Back into its pool, inactive. An object that came from no pool is destroyed.
    void Despawn(SceneObject& object);
    void Prewarm(const Template& original, int count);
    /// With `recycles`, a spawn beyond the capacity takes back the copy that has been out longest.
    void SetCapacity(const Template& original, int capacity, bool recycles);
    /// How many copies are out.
    int CountOut(const Template& original) const;

private:
    struct Pool {
        std::vector<Ref<SceneObject>> resting, out;
        int capacity = -1;
        bool recycles = false;
    };
    SceneObject& Make(const Template& original);
    SceneObject& Take(const Template& original, SceneObject* parent);
    SceneObject& Shelf();

    World& world;
    std::unordered_map<const Template*, Pool> pools;
    Ref<SceneObject> shelf;
};

} // namespace Engine

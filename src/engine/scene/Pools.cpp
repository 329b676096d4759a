/*
 * Lends out copies of templates and takes them back, so that a spawn instantiates only when
 * nothing rests in the pool. A copy is listed either in `out` or in `resting`, and moves between
 * them through Take and Despawn. Both lists hold handles, which become empty when a copy is
 * destroyed elsewhere, so they are checked or pruned before use.
 */
#include "engine/scene/Pools.h"

#include "engine/scene/World.h"

#include <algorithm>

namespace Engine {

namespace {

/// Marks a copy with the template whose pool it belongs to.
struct PoolMark final : Component {
    explicit PoolMark(const Template& original) : original(original) {}
    // The address of the template is the key of its pool, so the template must outlive its copies.
    const Template& original;
};

} // namespace

SceneObject& Pools::Make(const Template& original) {
    // Below the inactive shelf nothing in the copy can run until Take has moved it out.
    SceneObject& object = world.Instantiate(original.GetRoot(), &Shelf());
    object.Add<PoolMark>(original);
    return object;
}

SceneObject& Pools::Shelf() {
    if (!shelf) {
        SceneObject& created = world.Create("Pools");
        created.SetActive(false);
        created.OutliveScenes();
        shelf = created;
    }
    return *shelf;
}

SceneObject& Pools::Take(const Template& original, SceneObject* parent) {
    Pool& pool = pools[&original];
    const auto isGone = [](const Ref<SceneObject>& object) { return !object; };
    std::erase_if(pool.resting, isGone);
    // Emptied handles in `out` matter only when they would count against the capacity, or when the
    // list is about to grow by a new copy.
    if (pool.recycles || pool.resting.empty()) std::erase_if(pool.out, isGone);
    // With a capacity of 3 and 3 copies out, the front one, out longest, goes to the end of
    // `resting` and is taken again just below.
    if (pool.recycles && !pool.out.empty() && int(pool.out.size()) >= pool.capacity)
        Despawn(*pool.out.front());
    Ref<SceneObject> taken;
    if (pool.resting.empty()) {
        taken = Make(original);
    } else {
        taken = pool.resting.back();
        pool.resting.pop_back();
    }
    pool.out.push_back(taken);
    taken->SetActive(false); // becomes active in its final place
    taken->SetParent(parent, false);
    // SetParent has just given it the scene of its old root, the shelf, so this must come after.
    taken->scene = world.scene;
    return *taken;
}

SceneObject& Pools::Spawn(const Template& original, SceneObject* parent) {
    SceneObject& object = Take(original, parent);
    const Transform& t = original.GetRoot().transform;
    object.transform.SetLocal(t.GetLocalPosition(), t.GetLocalRotation(), t.GetLocalScale());
    object.SetActive(true);
    return object;
}

SceneObject& Pools::Spawn(const Template& original, Vec3 position, const Quat& rotation,
                          SceneObject* parent) {
    SceneObject& object = Take(original, parent);
    object.transform.SetLocalScale(original.GetRoot().transform.GetLocalScale());
    object.transform.SetPose(position, rotation);
    object.SetActive(true);
    return object;
}

void Pools::Despawn(SceneObject& object) {
    const auto* mark = object.Get<PoolMark>();
    if (!mark) return object.Destroy();
    Pool& pool = pools[&mark->original];
    const auto place = std::find(pool.out.begin(), pool.out.end(), &object);
    if (place == pool.out.end()) return; // is back already
    // Leaves `out` before the Disabled hooks run, so that a hook that despawns it again finds
    // nothing and returns.
    pool.out.erase(place);
    object.SetActive(false);
    // A hook may have destroyed it; it must not rest in the pool then.
    if (object.IsDestroyed()) return;
    object.SetParent(&Shelf(), false);
    pool.resting.push_back(object);
}

void Pools::Prewarm(const Template& original, int count) {
    Pool& pool = pools[&original];
    // Copies that are out don't count: with 2 resting, a count of 5 makes 3 more.
    while (int(pool.resting.size()) < count) {
        SceneObject& object = Make(original);
        object.SetActive(false);
        pool.resting.push_back(object);
    }
}

void Pools::SetCapacity(const Template& original, int capacity, bool recycles) {
    pools[&original].capacity = capacity;
    pools[&original].recycles = recycles;
}

int Pools::CountOut(const Template& original) const {
    const auto pool = pools.find(&original);
    if (pool == pools.end()) return 0;
    // Take doesn't prune `out` on every call, so handles of dead copies are left out here.
    return int(
        std::count_if(pool->second.out.begin(), pool->second.out.end(), [](auto& o) { return bool(o); }));
}

} // namespace Engine

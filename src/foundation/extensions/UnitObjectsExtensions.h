#pragma once

#include "engine/scene/Component.h"
#include "foundation/Vocabulary.h"

#include <vector>

namespace QorCommon {

/// Those of a list that still exist.
template <class Refs> auto GetLiving(const Refs& refs) {
    std::vector<decltype(refs.begin()->Get())> living;
    for (const auto& ref : refs)
        if (ref) living.push_back(ref.Get());
    return living;
}

/// Together with the object that carries it; nothing when it is gone already.
template <class T> void DestroySceneObject(const Ref<T>& component) {
    if (component) component->GetObject().Destroy();
}
/// From the last to the first, and empties the list.
template <class T> void DestroyAllFromScene(std::vector<Ref<T>>& components) {
    for (; !components.empty(); components.pop_back()) DestroySceneObject(components.back());
}

/// Where a point lands when what it belongs to is scaled while `pivot` stays in its place.
inline Vec3 ScaleAround(Vec3 position, Vec3 pivot, Vec3 defaultScale, Vec3 newScale) {
    return pivot + newScale / defaultScale * (position - pivot);
}
/// The pivot is local to the target's parent.
inline void ScaleAround(Transform& target, Vec3 pivot, Vec3 newScale) {
    target.SetLocalPosition(ScaleAround(target.GetLocalPosition(), pivot, target.GetLocalScale(), newScale));
    target.SetLocalScale(newScale);
}

/// Layer 31 is in no mask.
inline bool IsInLayerMask(const SceneObject& object, int mask) { return (mask & 1 << object.layer) > 0; }

} // namespace QorCommon

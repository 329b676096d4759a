/*
 * Gives all children of a marked parent one id, which a static list remembers for the rest of the
 * run.
 */
#include "dormant/presets/UnionIdGenerator.h"

#include "engine/scene/ComponentType.h"

#include <algorithm>

COMPONENT(View::Level::Presets::ZoneUnionConfigBehaviour)

namespace View::Level::Presets {

std::string UnionIdGenerator::GetZoneUnionId(const SceneObject& object) {
    static std::vector<std::pair<Ref<SceneObject>, std::string>> ids;
    SceneObject* parent = object.GetParent();
    if (!parent || !parent->Get<ZoneUnionConfigBehaviour>()) return "";
    const auto known = std::ranges::find_if(ids, [&](const auto& id) { return id.first == parent; });
    if (known != ids.end()) return known->second;
    // The number is the list's size before the insertion, so two parents named Meadow still
    // differ: Meadow_0, then Meadow_1.
    return ids.emplace_back(parent, parent->name + "_" + std::to_string(ids.size())).second;
}

} // namespace View::Level::Presets

/*
 * Carries out the changes a variant makes to a view and to the components of its unit. Apply
 * changes the view and returns a function that undoes it, or null when the part it needs is not
 * there. These functions hold plain pointers or references, so they must run while the view and
 * its parts exist. CreateComponentOverrides works without a view and only fills a list.
 */
#include "presentation/units/overrides/ViewOverrides.h"

#include "presentation/units/UnitBehaviour.h"
#include "presentation/units/cutting/CutEffectUnitComponentBehaviour.h"
#include "presentation/units/cutting/TipOfPlantSpawnerComponentBehaviour.h"
#include "units/core/CreatorOverrides.h"
#include "units/grass/QorGrassGPUInstancing.h"

namespace View::Units {

std::function<void()> CutEffectOverrideBehaviour::Apply(UnitBehaviour& view) const {
    auto* component = view.GetViewComponent<CutEffectUnitComponentBehaviour>();
    if (!component) return nullptr;
    component->Override(*this);
    return [component] { component->ResetOverrides(); };
}

std::function<void()> GrassFieldOverridesBehaviour::Apply(UnitBehaviour& view) const {
    auto* grass = view.GetObject().Get<TalvexGrass::QorGrassGPUInstancing>();
    if (!grass) return nullptr;
    // Mesh and materials are copied before they are overwritten below; taken later, the way back
    // would restore the overrides. Both are restored, even if only one was changed.
    const auto revert = [grass, mesh = grass->grassMesh, materials = grass->grassMaterials] {
        grass->grassMesh = mesh;
        grass->grassMaterials = materials;
    };
    if (overrideMesh) grass->grassMesh = *overrideMesh;
    if (overrideMaterials) grass->grassMaterials = *overrideMaterials;
    return revert;
}

// Only values that are set give an override. With just distance and yScaleCoefficient set, the
// list gets two: one for the distance, and one for the scale whose minMaxScale is left unset.
void GrassFieldOverridesBehaviour::CreateComponentOverrides(ComponentOverrideList& overrides) const {
    if (overridingSlowDownType)
        overrides.push_back(std::make_shared<LoseSpeedOverride>(*overridingSlowDownType));
    if (distance) overrides.push_back(std::make_shared<GrassFieldDistanceOverride>(*distance));
    if (autoCutOnMissionAfter)
        overrides.push_back(std::make_shared<AutoCutOnMissionOverride>(*autoCutOnMissionAfter));
    if (!minMaxScale && !yScaleCoefficient) return;
    auto scale = std::make_shared<GrassScaleOverride>();
    scale->scale = minMaxScale;
    scale->yScaleCoefficient = yScaleCoefficient;
    overrides.push_back(std::move(scale));
}

std::function<void()> TipOfPlantOverrideBehaviour::Apply(UnitBehaviour& view) const {
    auto* spawner = view.GetViewComponent<TipOfPlantSpawnerComponentBehaviour>();
    // Without materials there is nothing to change, so the spawner is left alone and no way back
    // is given.
    if (!spawner || !overrideMaterials) return nullptr;
    spawner->OverrideMaterials(*overrideMaterials);
    return [spawner] { spawner->RevertOverrides(); };
}

std::function<void()> SingleUnitMaterialOverridesBehaviour::Apply(UnitBehaviour& view) const {
    view.View().ReplaceMaterials(replacedMaterials);
    // A way back is given even when replacedMaterials is empty.
    return [&view] { view.View().Reset(); };
}

} // namespace View::Units

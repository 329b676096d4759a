/*
 * Works out the mesh and materials of grass from the field's own ones and the variant's changes,
 * without touching the field or planting anything.
 */
#pragma once

#include "presentation/units/cutting/GrassFieldViewComponent.h"
#include "presentation/units/overrides/ViewOverrides.h"

namespace View::Units {

/// The blades of a field as one of its variants shows them.
struct GrassLook {
    Asset<Mesh> mesh;
    Units::Materials materials;

    GrassLook(const GrassFieldViewComponent& field, const std::vector<IViewOverrideBehaviour*>& changes)
        : mesh(field.GrassGPUInstancing().grassMesh), materials(field.GrassGPUInstancing().grassMaterials) {
        for (const auto* change : changes)
            if (const auto* grass = dynamic_cast<const GrassFieldOverridesBehaviour*>(change)) {
                // Changes apply in order, so the last one that sets a value wins, and unset values
                // keep the previous one.
                mesh = grass->overrideMesh.value_or(mesh);
                materials = grass->overrideMaterials.value_or(materials);
            }
    }
};

} // namespace View::Units

/*
 * Passes on the cuts that the view's cuttable part reports, with pose and seed, and hands out the
 * meshes and materials needed to draw what was cut. Listeners get this component with the event,
 * so they can call ForByAllRenderers on it.
 */
#include "presentation/units/cutting/HideModelOnCutComponentBehaviour.h"

#include "engine/scene/ComponentType.h"
#include "presentation/units/UnitBehaviour.h"
#include "presentation/units/cutting/GrassFieldViewComponent.h"

COMPONENT(View::Units::HideModelOnCutComponentBehaviour)

namespace View::Units {

void HideModelOnCutComponentBehaviour::TryConnectUnitInternal() {
    if (auto* cuttable = UnitBehaviour().GetViewComponent<ICuttableViewComponentBehaviour>())
        Listen(cuttable->OnCut.Subscribe(
            [this](const Mat4& pose, int, Vec3, float seed) { OnCut.Raise(*this, pose, seed); }));
}

void HideModelOnCutComponentBehaviour::ForByAllRenderers(
    const std::function<void(const Asset<Mesh>&, const Materials&)>& action) const {
    // On a field the action runs once, for the mesh of a blade, and the view's renderers are left
    // out.
    if (const auto* field = UnitBehaviour().GetViewComponent<GrassFieldViewComponent>())
        return action(field->GrassGPUInstancing().grassMesh, field->GrassGPUInstancing().grassMaterials);
    UnitBehaviour().View().ForByAllRenderers([&](const SimpleRendererObject& object) {
        action(object.Renderer().mesh, object.Renderer().materials);
    });
}

} // namespace View::Units

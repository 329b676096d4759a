/*
 * Wires a cuttable zone to the instanced grass on the same object. The zone's prepared positions,
 * scales, rotations and bounds go into the grass, and each blade the grass reports as cut goes out
 * through TellCut to the listeners of the view's OnCut.
 */
#include "presentation/units/cutting/GrassFieldViewComponent.h"

#include "engine/scene/ComponentType.h"
#include "level-content/presets/ImageColorsComponent.h"
#include "presentation/units/UnitBehaviour.h"
#include "presentation/units/cutting/TipOfPlantSpawnerComponentBehaviour.h"

COMPONENT(View::Units::GrassFieldViewComponent)

namespace View::Units {

void GrassFieldViewComponent::OnInitialize() {
    auto& grass = GrassGPUInstancing();
    auto& zone = ConnectedUnitComponent();
    const auto* tips = GetObject().Get<TipOfPlantSpawnerComponentBehaviour>();
    // A tip spawner with a mesh sets this back to true, so it has to connect after this component.
    UnitBehaviour().canDespawn = false;
    grass.InitializeByPregenerated(zone.InitialPositions(), zone.Scales(), zone.Rotations(), zone.Bounds(),
                                   !(tips && tips->tipOfPlantMesh));
    // A view that can be occluded starts without updates, until OnOcclusionChanged(false) turns
    // them on.
    grass.SetUpdateAvailable(!UnitBehaviour().canBeOccluded);
    if (const auto* painted = ConnectedUnit()->GetUnitComponent<Level::Presets::ImageColorsComponent>())
        grass.SetInstanceColors(*painted->colors);
    zone.ConnectGrass(grass);
    Listen(grass.OnCut.Subscribe([this](const Mat4& pose, int index, Vec3 cutter, float seed) {
        TellCut(pose, index, cutter, seed);
    }));
}

void GrassFieldViewComponent::OnDeitilitalize() { ConnectedUnitComponent().DisconnectGrass(); }

} // namespace View::Units

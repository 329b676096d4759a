/*
 * Answers each cut of a unit's cuttable view with a breakable object that takes the place of what
 * was cut. The subscription is made when the unit is connected, and the controller made there
 * supplies the object for each cut.
 */
#include "dormant/breaking/BreakByCutUnitComponentBehaviour.h"

#include "engine/scene/ComponentType.h"
#include "presentation/units/UnitBehaviour.h"
#include "presentation/units/cutting/ICuttableViewComponentBehaviour.h"

COMPONENT(View::Units::BreakByCutUnitComponentBehaviour)

namespace View::Units {

void BreakByCutUnitComponentBehaviour::TryConnectUnitInternal() {
    auto* cuttable = UnitBehaviour().GetViewComponent<ICuttableViewComponentBehaviour>();
    // Without a prefab or a cuttable view no controller is made and no cut is listened to.
    if (!breakableObjectPrefab || !cuttable) return;
    controller = std::make_unique<BreakableObjectController>(
        UnitBehaviour(),
        BreakableObjectController::Settings{breakableObjectPrefab, overridingBreakConfig,
                                            breakableObjectLayer},
        false);
    Listen(cuttable->OnCut.Subscribe([this](const Mat4& pose, int, Vec3 cutter, float) {
        BreakableObject& breakable = controller->ReCreateInstance();
        Vec3 position, scale;
        Quat rotation;
        // The pose comes as one matrix but the transform takes its parts singly. They are set
        // before the break, so that the pieces start out from where the thing stood.
        Decompose(pose, position, rotation, scale);
        breakable.GetTransform().SetPose(position, rotation);
        breakable.GetTransform().SetLocalScale(scale);
        breakable.BrokeAllParts(cutter);
    }));
}

} // namespace View::Units

/*
 * Each LateUpdate puts the ring at the centre's x and z, with the height and rotation that Created
 * read from the ring's local transform before the bomb moved it.
 */
#include "presentation/units/feedback/BombRingUnitComponentBehaviour.h"

#include "engine/scene/ComponentType.h"
COMPONENT(View::Units::BombRingUnitComponentBehaviour)

namespace View::Units {

void BombRingUnitComponentBehaviour::Created() {
    keepingGlobalYPosition = ringTransform->transform.GetLocalPosition().y;
    rotation = ringTransform->transform.GetLocalRotation();
}

void BombRingUnitComponentBehaviour::LateUpdate(float) {
    const Vec3 center = centerTransform->transform.GetPosition();
    ringTransform->transform.SetPose({center.x, keepingGlobalYPosition, center.z}, rotation);
}

} // namespace View::Units

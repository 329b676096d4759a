#pragma once

#include "presentation/units/UnitComponentBehaviour.h"

namespace View::Units {

/// Keeps the ring under a bomb flat on the ground, however the bomb rolls.
class BombRingUnitComponentBehaviour final : public UnitComponentBehaviour {
public:
    Ref<SceneObject> ringTransform, centerTransform;

    void Created() override;
    void LateUpdate(float deltaTime) override;

private:
    void TryConnectUnitInternal() override {}
    float keepingGlobalYPosition = 0;
    Quat rotation = NoRotation;
    BOOST_DESCRIBE_CLASS(BombRingUnitComponentBehaviour, (), (ringTransform, centerTransform), (), ())
};

} // namespace View::Units

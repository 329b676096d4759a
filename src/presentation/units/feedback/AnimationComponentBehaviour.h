#pragma once

#include "presentation/units/UnitComponentBehaviour.h"

namespace View::Units {

/// Lets a model turn and float where it stands, each at its own moment or in waves that run over the land.
class AnimationComponentBehaviour final : public UnitComponentBehaviour {
public:
    Ref<SceneObject> animated;
    float turnSpeed = 0; // degrees a second, about the vertical
    float maxTurn = 0;   // degrees: it then turns to and fro instead of around
    float floatHeight = 0, floatDuration = 2;
    float waveDelay = 0; // seconds for each step to the east or north

    void Created() override;
    void Update(float deltaTime) override;

private:
    void TryConnectUnitInternal() override;

    Vec3 restPosition{0};
    float time = 0;
    BOOST_DESCRIBE_CLASS(AnimationComponentBehaviour, (),
                         (animated, turnSpeed, maxTurn, floatHeight, floatDuration, waveDelay), (), ())
};

} // namespace View::Units

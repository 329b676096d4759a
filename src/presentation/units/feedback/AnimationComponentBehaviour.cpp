/*
 * Moves a model around the resting place that Created reads once. Connecting a unit only sets the
 * starting time, from which Update derives height and turn.
 */
#include "presentation/units/feedback/AnimationComponentBehaviour.h"

#include "engine/scene/ComponentType.h"
#include "presentation/units/UnitBehaviour.h"

#include <cmath>

COMPONENT(View::Units::AnimationComponentBehaviour)

namespace View::Units {

void AnimationComponentBehaviour::Created() { restPosition = animated->transform.GetLocalPosition(); }

void AnimationComponentBehaviour::TryConnectUnitInternal() {
    const Vec3 place = ConnectedUnit()->transform.Position();
    // With a waveDelay of 0.1, a unit at x + z = 20 runs 2 seconds behind one at the origin.
    time = waveDelay > 0 ? float(GetWorld().clock.Time()) - (place.x + place.z) * waveDelay
                         : UnitBehaviour().RandomSeed() * floatDuration * 8;
}

void AnimationComponentBehaviour::Update(float deltaTime) {
    time += deltaTime;
    const float height = floatHeight * std::sin(time / floatDuration * 2 * Pi);
    // Dividing by maxTurn makes turnSpeed the speed at the middle of the swing.
    const float turn = maxTurn > 0 ? maxTurn * std::sin(time * turnSpeed / maxTurn) : time * turnSpeed;
    animated->transform.SetLocal(restPosition + Up * height, AngleAxis(turn, Up),
                                 animated->transform.GetLocalScale());
}

} // namespace View::Units

#pragma once

#include "dormant/tentacles/SplineAnimation.h"

#include <optional>

namespace Game::HandTentacles {

/// How a tentacle pulls in what it has caught.
struct HandFinalCatchSettings {
    bool shouldInverse = false;
    Asset<Animations::SplineAnimationSettingsBehaviour> splineAnimationSettingsBehaviour;
    /// How far each axis of the shape follows the distance.
    Vec3 scaleCoefficientWeights{1};
    float animationDuration = 0;
    BOOST_DESCRIBE_CLASS(HandFinalCatchSettings, (),
                         (shouldInverse, splineAnimationSettingsBehaviour, scaleCoefficientWeights,
                          animationDuration),
                         (), ())
};

/// The last motion of a catch: it begins at the target, and ends where its frames do.
class HandFinalCatchAnimation final {
public:
    explicit HandFinalCatchAnimation(HandFinalCatchSettings settings) : settings(std::move(settings)) {}

    void StartAnimation(Vec3 startLocalPosition, Vec3 endLocalPosition);
    /// How far it is; 1 at its end. It has to be started.
    float Update(float deltaTime);
    void UpdateByFactor(float factor);
    const Animations::SplinePositions& Positions() const { return resultPositions; }

private:
    const HandFinalCatchSettings settings;
    std::optional<Animations::SplineAnimationController> splineAnimationController; // turned to the target
    Animations::SplinePositions tempPositions, resultPositions;
    Vec3 currentEndLocalPosition{0};
    float animationTime = 0;
};

} // namespace Game::HandTentacles

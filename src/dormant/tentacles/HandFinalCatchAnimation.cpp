/*
 * Plays a spline animation from a fixed start while its end glides from the given target to where
 * the frames themselves end. StartAnimation has to come first, because it creates the controller
 * and sizes both buffers. Each update samples the frames into `tempPositions` and fits them
 * between start and end into `resultPositions`.
 */
#include "dormant/tentacles/HandFinalCatchAnimation.h"

#include "dormant/tentacles/ShapeScaling.h"
#include "dormant/tentacles/SplineByDirectionLerper.h"

namespace Game::HandTentacles {

void HandFinalCatchAnimation::StartAnimation(Vec3 startLocalPosition, Vec3 endLocalPosition) {
    animationTime = 0;
    const float x = settings.shouldInverse ? -1 : 1;
    // Frames turn against the sense of this angle, and mirrored ones the other way.
    const float angle = -x * SplineLerper::AngleToTarget(startLocalPosition, endLocalPosition);
    splineAnimationController = settings.splineAnimationSettingsBehaviour->CreateController(x, angle);
    tempPositions.resize(std::size_t(splineAnimationController->KnobsCount()));
    resultPositions.resize(tempPositions.size());
    // UpdateByFactor reads the start back from this place, so it must be set before the first
    // update.
    resultPositions.front() = startLocalPosition;
    currentEndLocalPosition = endLocalPosition;
    UpdateByFactor(0);
}

float HandFinalCatchAnimation::Update(float deltaTime) {
    animationTime += deltaTime;
    const float factor =
        settings.animationDuration > 0 ? Clamp01(animationTime / settings.animationDuration) : 1;
    UpdateByFactor(factor);
    return factor;
}

void HandFinalCatchAnimation::UpdateByFactor(float factor) {
    splineAnimationController->UpdatePositionsByAnimation(tempPositions, 0, int(tempPositions.size()),
                                                          factor);
    const Vec3 start = resultPositions.front();
    const Vec3 ownEnd = start + tempPositions.back() - tempPositions.front();
    // The blend goes on from the end that the last call reached: two calls with 0.5 cover three
    // quarters of the way to an `ownEnd` that stays put. A factor of 1 lands on it.
    currentEndLocalPosition = glm::mix(currentEndLocalPosition, ownEnd, Clamp01(factor));
    Utilities::CorrectPositionsByOffset(tempPositions, resultPositions, start, currentEndLocalPosition,
                                        settings.scaleCoefficientWeights);
}

} // namespace Game::HandTentacles

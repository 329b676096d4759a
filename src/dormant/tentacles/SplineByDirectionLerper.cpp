/*
 * Shapes a tentacle towards a target by mixing the motions authored for the two directions that
 * enclose its angle. GetResult finds the angle, picks the pair, plays both at the same time into
 * two work buffers and mixes them. It then mixes their weights and offsets by the same factor and
 * has the shape fitted between start and end. The offset factors set beforehand stay in force for
 * later calls.
 */
#include "dormant/tentacles/SplineByDirectionLerper.h"

#include "dormant/tentacles/ShapeScaling.h"
#include "engine/scene/RecordFile.h"

#include <cmath>

namespace Game::HandTentacles::SplineLerper {

float AngleToTarget(Vec3 start, Vec3 target) {
    const Vec3 way = target - start;
    // A target at the start has no direction, so it counts as straight ahead.
    if (glm::length(way) < 1e-15f) return 0;
    // The sign comes from x alone; a way with x of exactly 0 takes the positive branch, so
    // straight back counts as the right side.
    return way.x < 0 ? -AngleBetween(Forward, way) : AngleBetween(Forward, way);
}

SplineByDirectionLerper SplineByDirectionSettingsBehaviour::CreateLerper(bool shouldInverseAll) const {
    return {*this, shouldInverseAll};
}

SplineByDirectionLerper::SplineRuntimeInfo::SplineRuntimeInfo(const SplineInfo& info, float xScaleCoefficient)
    : animation(info.splineAnimationSettingsBehaviour->CreateController(xScaleCoefficient, 0)),
      scaleCoefficientWeights(info.scaleCoefficientWeights), minMaxOffset(info.minMaxOffset) {}

// The order of the slots is fixed, since GetInterpolatedSplines unpacks them by position. When
// mirrored, the left motion fills the right slot and the other way round. The directions must be
// initialized before the buffers, which take their size from KnobsCount.
SplineByDirectionLerper::SplineByDirectionLerper(const SplineByDirectionSettingsBehaviour& settings,
                                                 bool shouldInverseAll)
    // What is mirrored on the left serves on the right.
    : directions{SplineRuntimeInfo(settings.forwardSplineInfo, shouldInverseAll ? -1 : 1),
                 shouldInverseAll ? SplineRuntimeInfo(settings.leftSplineInfo, -1)
                                  : SplineRuntimeInfo(settings.rightSplineInfo, 1),
                 SplineRuntimeInfo(settings.backwardSplineInfo, shouldInverseAll ? -1 : 1),
                 shouldInverseAll ? SplineRuntimeInfo(settings.rightSplineInfo, -1)
                                  : SplineRuntimeInfo(settings.leftSplineInfo, 1)},
      positionsA(std::size_t(KnobsCount())), positionsB(positionsA), resultPositions(positionsA) {}

// At most one of the two factors is above 0: 0.25 gives half of the minimum offset, 0.75 half of
// the maximum.
void SplineByDirectionLerper::SetAdditionalOffsetFactor(float factor) {
    minOffsetFactor = factor > 0.5f ? 0 : Clamp01(factor * 2);
    maxOffsetFactor = factor > 0.5f ? Clamp01((factor - 0.5f) * 2) : 0;
}

SplineByDirectionLerper::InterpolatedSplines
SplineByDirectionLerper::GetInterpolatedSplines(float angle) const {
    const auto& [forward, right, backward, left] = directions;
    const SplineRuntimeInfo& side = angle < 0 ? left : right;
    // Counts quarter turns: 45 degrees mixes forward and side by 0.5, and −135 gives 1.5, so left
    // and backward by 0.5. At exactly 90 the second pair starts with factor 0, which is the side
    // alone. The result refers into directions and copies nothing.
    const float away = std::abs(angle) / 90;
    if (away < 1) return {forward, side, away};
    return {side, backward, Clamp01(away - 1)};
}

const SplinePositions& SplineByDirectionLerper::GetResult(Vec3 startLocalPosition, Vec3 endLocalPosition,
                                                          float animationTime) {
    lastAngle = AngleToTarget(startLocalPosition, endLocalPosition);
    const auto& [first, second, factor] = GetInterpolatedSplines(lastAngle);
    // The knot count comes from the forward motion and is used for both, so the other directions
    // need at least as many knots.
    first.animation.UpdatePositionsByAnimation(positionsA, 0, KnobsCount(), animationTime);
    second.animation.UpdatePositionsByAnimation(positionsB, 0, KnobsCount(), animationTime);
    for (std::size_t i = 0; i < positionsA.size(); ++i)
        positionsA[i] = glm::mix(positionsA[i], positionsB[i], factor);

    const Vec3 offset =
        glm::mix(first.minMaxOffset.minValue, second.minMaxOffset.minValue, factor) * minOffsetFactor +
        glm::mix(first.minMaxOffset.maxValue, second.minMaxOffset.maxValue, factor) * maxOffsetFactor;
    // The fit goes to a buffer of its own because it still reads the previous source knot after
    // writing the previous result. Callers get a reference to that buffer, which the next call
    // overwrites.
    Utilities::CorrectPositionsByOffset(
        positionsA, resultPositions, startLocalPosition, endLocalPosition,
        glm::mix(first.scaleCoefficientWeights, second.scaleCoefficientWeights, factor), offset);
    return resultPositions;
}

} // namespace Game::HandTentacles::SplineLerper

namespace Engine {

using Game::HandTentacles::SplineLerper::SplineByDirectionSettingsBehaviour;

std::shared_ptr<SplineByDirectionSettingsBehaviour>
ContentLoader<SplineByDirectionSettingsBehaviour>::Load(const std::string& name) {
    return LoadRecord<SplineByDirectionSettingsBehaviour>("directions of a tentacle", name);
}

} // namespace Engine

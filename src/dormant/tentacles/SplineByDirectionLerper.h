#pragma once

#include "dormant/tentacles/SplineAnimation.h"
#include "foundation/types/MinMax.h"

#include <array>

namespace Game::HandTentacles::SplineLerper {

using Animations::SplinePositions;

/// In degrees, from −180 to 180: how far the way to a target is turned from straight ahead, to the right
/// above 0. A target at a height counts with its full angle.
float AngleToTarget(Vec3 start, Vec3 target);

/// How a tentacle reaches in one direction.
struct SplineInfo {
    Asset<Animations::SplineAnimationSettingsBehaviour> splineAnimationSettingsBehaviour;
    /// How far each axis of the shape follows the distance.
    Vec3 scaleCoefficientWeights{1};
    /// How each piece can be bent, to one side and to the other.
    MinMaxVector3 minMaxOffset;
    BOOST_DESCRIBE_CLASS(SplineInfo, (),
                         (splineAnimationSettingsBehaviour, scaleCoefficientWeights, minMaxOffset), (), ())
};

class SplineByDirectionLerper;

/// All directions, as they are authored.
struct SplineByDirectionSettingsBehaviour {
    SplineInfo forwardSplineInfo, rightSplineInfo, backwardSplineInfo, leftSplineInfo;

    SplineByDirectionLerper CreateLerper(bool shouldInverseAll) const;
    BOOST_DESCRIBE_CLASS(SplineByDirectionSettingsBehaviour, (),
                         (forwardSplineInfo, rightSplineInfo, backwardSplineInfo, leftSplineInfo), (), ())
};

/// The shape of a tentacle that reaches for a place: between those of the two nearest directions, as long as
/// the way there.
class SplineByDirectionLerper final {
public:
    SplineByDirectionLerper(const SplineByDirectionSettingsBehaviour& settings, bool shouldInverseAll);

    int KnobsCount() const { return directions.front().animation.KnobsCount(); }
    float LastAngle() const { return lastAngle; }
    /// Bends the shape: from 0 to 0.5 by more of one offset, above by more of the other.
    void SetAdditionalOffsetFactor(float factor);
    /// It stays as it is until the next call. Below 0 the time asks for the still shapes.
    const SplinePositions& GetResult(Vec3 startLocalPosition, Vec3 endLocalPosition, float animationTime);

private:
    struct SplineRuntimeInfo {
        SplineRuntimeInfo(const SplineInfo& info, float xScaleCoefficient);

        Animations::SplineAnimationController animation; // its first frame is the still shape
        Vec3 scaleCoefficientWeights;
        MinMaxVector3 minMaxOffset;
    };
    struct InterpolatedSplines {
        const SplineRuntimeInfo &first, &second;
        float factor;
    };
    InterpolatedSplines GetInterpolatedSplines(float angle) const;

    std::array<SplineRuntimeInfo, 4> directions; // forward, right, backward, left
    SplinePositions positionsA, positionsB, resultPositions;
    float minOffsetFactor = 0, maxOffsetFactor = 0;
    float lastAngle = 0;
};

} // namespace Game::HandTentacles::SplineLerper

template <>
struct Engine::ContentLoader<Game::HandTentacles::SplineLerper::SplineByDirectionSettingsBehaviour> {
    static std::shared_ptr<Game::HandTentacles::SplineLerper::SplineByDirectionSettingsBehaviour>
    Load(const std::string& name);
};

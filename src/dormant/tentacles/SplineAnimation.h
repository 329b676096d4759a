#pragma once

#include "engine/math/Curve.h"
#include "engine/scene/Content.h"
#include "foundation/Vocabulary.h"

namespace Game::HandTentacles::Animations {

/// The knots of a tentacle at one moment, from its base to its tip.
using SplinePositions = std::vector<Vec3>;

/// A tentacle at successive moments, made by `art/make-tentacles`. All have the same number of knots.
struct SplineFrames {
    std::vector<SplinePositions> frames;

    /// Mirrored in x where the coefficient is −1, then turned in degrees: from +x to +z, mirrored ones
    /// back.
    SplineFrames Turned(float xScaleCoefficient, float angle) const;
    BOOST_DESCRIBE_CLASS(SplineFrames, (), (frames), (), ())
};

/// Plays frames, and can blend them with others of the same kind.
class SplineAnimationController final {
public:
    /// The curve tells how much of the additional frames each factor brings; there may be none of these.
    SplineAnimationController(SplineFrames frames, SplineFrames additionalFrames, Curve lerpCurve);

    int KnobsCount() const { return int(main.frames.front().size()); }
    /// Writes the knots from one index up to before another. Time runs from 0, the first frame, to 1.
    void UpdatePositionsByAnimation(SplinePositions& positions, int startUpdateIndex, int endUpdateIndex,
                                    float timeFactor, float splineFactor = 0) const;

private:
    SplineFrames main, additional;
    Curve lerpCurve;
};

/// A motion as it is authored.
struct SplineAnimationSettingsBehaviour {
    Asset<SplineFrames> splineWithStates;
    /// What it can be blended with; at least as many frames.
    Asset<SplineFrames> additionalSplinesWithStates;
    float additionalLerpAngle = 0;
    Curve lerpCurve = Curve::Linear();

    const SplinePositions& FirstSpline() const { return splineWithStates->frames.front(); }
    SplineAnimationController CreateController(float xScaleCoefficient, float rotateAngle) const;
    BOOST_DESCRIBE_CLASS(SplineAnimationSettingsBehaviour, (),
                         (splineWithStates, additionalSplinesWithStates, additionalLerpAngle, lerpCurve), (),
                         ())
};

/// Plays frames over and over; the base stays at the origin.
class SplineIdleAnimation final {
public:
    /// It begins at this share of the loop.
    SplineIdleAnimation(SplineAnimationController controller, float idleDuration, float durationOffsetFactor);

    void Update(float deltaTime, float lerpSplinesFactor);
    const SplinePositions& Positions() const { return positions; }

private:
    float idleTime;
    const float idleDuration;
    SplineAnimationController idleAnimationController;
    SplinePositions positions;
};

} // namespace Game::HandTentacles::Animations

template <> struct Engine::ContentLoader<Game::HandTentacles::Animations::SplineFrames> {
    static std::shared_ptr<Game::HandTentacles::Animations::SplineFrames> Load(const std::string& name);
};
template <> struct Engine::ContentLoader<Game::HandTentacles::Animations::SplineAnimationSettingsBehaviour> {
    static std::shared_ptr<Game::HandTentacles::Animations::SplineAnimationSettingsBehaviour>
    Load(const std::string& name);
};

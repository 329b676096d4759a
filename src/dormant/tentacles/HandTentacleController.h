#pragma once

#include "dormant/tentacles/HandFinalCatchAnimation.h"
#include "dormant/tentacles/SplineByDirectionLerper.h"
#include "dormant/tentacles/SuctionAnimation.h"
#include "dormant/tentacles/TentaclesMeshUpdater.h"

namespace Game::HandTentacles {

/// How a tentacle waves when it has nothing to do.
struct IdleAnimationInfo {
    Asset<Animations::SplineAnimationSettingsBehaviour> splineAnimationSettingsBehaviour;
    float duration = 0; // of one loop
    /// Degrees; each further tentacle with the same motion takes the next one.
    std::vector<float> idleAnimationRotateAnglesBySimilarCount;
    bool shouldInverseAnimation = false;
    BOOST_DESCRIBE_CLASS(IdleAnimationInfo, (),
                         (splineAnimationSettingsBehaviour, duration, idleAnimationRotateAnglesBySimilarCount,
                          shouldInverseAnimation),
                         (), ())
};

/// All that is authored of a tentacle. Speeds are those of its knots, in units a second.
struct Settings {
    // Its tube
    Curve scaleCurve, curveWithCatchingState; // thickness along its length, at rest and while it reaches
    float radius = 0;
    int side = 0;
    int segmentsPerUnit = 0; // rings along the whole tube
    bool isCapped = false;

    float changePositionsSpeed = 0, idleChangePositionsSpeed = 0, lastPointChangePositionSpeed = 0;
    Asset<SplineLerper::SplineByDirectionSettingsBehaviour> splineByDirectionSettingsBehaviour;
    bool shouldInverseSplines = false;

    std::vector<IdleAnimationInfo> idleAnimationsSettings;
    bool shouldAnimateIdleInCatchingState = false; // it trembles while it reaches
    float catchingStateIdleAnimationDuration = 0;
    SuctionAnimationSettings loopSuctionAnimationSettings;
    HandFinalCatchSettings handFinalCatchSettings;

    BOOST_DESCRIBE_CLASS(Settings, (),
                         (scaleCurve, curveWithCatchingState, radius, side, segmentsPerUnit, isCapped,
                          changePositionsSpeed, idleChangePositionsSpeed, lastPointChangePositionSpeed,
                          splineByDirectionSettingsBehaviour, shouldInverseSplines, idleAnimationsSettings,
                          shouldAnimateIdleInCatchingState, catchingStateIdleAnimationDuration,
                          loopSuctionAnimationSettings, handFinalCatchSettings),
                         (), ())
};

/// One tentacle. Whoever owns it says in each frame what it does, by the update that he calls; it moves over
/// from one to the other by itself. Places are against its base; `yaw` is how far that is turned.
class HandTentacleController final {
public:
    /// The updater must outlive it.
    HandTentacleController(const Settings& settings, TentaclesMeshUpdater& tentaclesMeshUpdater);
    HandTentacleController(const HandTentacleController&) = delete;
    ~HandTentacleController() { tentaclesMeshUpdater.RemoveInfo(meshGeneratorInfo); }

    Info& MeshGenerationInfo() { return meshGeneratorInfo; }

    /// With one of the motions in its settings. The count tells how many others wave in the same way; each
    /// begins by that share of the loop later.
    void PrepareToIdle(std::size_t idleAnimation, int similarIdleAnimationsCount,
                       float idleAnimationOffsetStepFactor);
    /// Does nothing before it is prepared. The factor blends in the motion's additional frames.
    void UpdateIdleAnimation(float deltaTime, float yaw, float lerpSplineFactor, bool isImmediate = false);

    void PrepareCatchAnimation() { tentacleScaleModifier.ChangeCurve(settings.curveWithCatchingState); }
    /// Where the trembling begins the next time, in seconds.
    void SetCatchingIdleAnimationOffset(float offset) { catchingIdleAnimationOffset = offset; }
    void SetCatchAnimationOffsetFactor(float factor) {
        splineByDirectionLerper.SetAdditionalOffsetFactor(factor);
    }
    void UpdateCatchPositions(float deltaTime, Vec3 localStartPoint, Vec3 localEndPoint, float yaw,
                              bool isImmediate = false);

    void StartFinalCatchAnimation(Vec3 startLocalPosition, Vec3 endLocalPosition) {
        handFinalCatchAnimation.StartAnimation(startLocalPosition, endLocalPosition);
    }
    /// How far it is; 1 at its end.
    float UpdateFinalCatchAnimation(float deltaTime, float yaw);
    /// Holds the catch at a moment from 0 to 1, for a base that isn't turned.
    void UpdateFinalCatchAnimationByFactor(float factor, float deltaTime);

    void StartSuctionAnimation() { loopSuctionAnimation.Start(); }
    void StopSuctionAnimation() { loopSuctionAnimation.Stop(); }
    void UpdateSuctionAnimation(float deltaTime) { loopSuctionAnimation.Update(deltaTime); }

private:
    /// How the knots get to their places: at a speed, or at once where that is infinite.
    struct Speeds {
        float first, inner, last;
    };
    void UpdateWithPositions(const Animations::SplinePositions& positions, float yaw, float deltaTime,
                             const Speeds& speeds);
    void FollowFinalCatch(float deltaTime, float yaw);

    const Settings settings;
    TentaclesMeshUpdater& tentaclesMeshUpdater;
    TentacleScaleModifier tentacleScaleModifier{settings.scaleCurve};
    SuctionAnimation loopSuctionAnimation{tentacleScaleModifier, settings.loopSuctionAnimationSettings};
    HandFinalCatchAnimation handFinalCatchAnimation{settings.handFinalCatchSettings};
    SplineLerper::SplineByDirectionLerper splineByDirectionLerper;
    std::optional<Animations::SplineIdleAnimation> splineIdleAnimation;
    Info meshGeneratorInfo;
    float inConnectAnimationTime = 0, catchingIdleAnimationOffset = 0;
};

} // namespace Game::HandTentacles

template <> struct Engine::ContentLoader<Game::HandTentacles::Settings> {
    static std::shared_ptr<Game::HandTentacles::Settings> Load(const std::string& name);
};

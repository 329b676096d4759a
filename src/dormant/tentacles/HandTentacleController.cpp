/*
 * Moves the knots of one tube towards the positions of whichever motion is updated in a frame:
 * idle, catch or final catch. All three end in UpdateWithPositions, which turns the positions by
 * the yaw and lets the knots follow at limited speeds. As the knots keep their places between
 * frames, a change of motion blends without extra state. The mesh updater knows the tube's data
 * from construction to destruction.
 */
#include "dormant/tentacles/HandTentacleController.h"

#include "engine/scene/RecordFile.h"

#include <cmath>
#include <limits>

namespace Game::HandTentacles {

namespace {

// Compared and not multiplied, since infinity times a frame time of zero is not a number.
constexpr float AtOnce = std::numeric_limits<float>::infinity();
/// Degrees a second. A tube that turned its belly at once would flip when it changes its direction.
constexpr float RollSpeed = 240;

Vec3 MoveTowards(Vec3 from, Vec3 to, float step) {
    const float distance = glm::distance(from, to);
    // From 0 to 10 with a step of 4 this gives 4, then 8, then 10. The test for zero prevents a
    // division by zero when the step is zero too.
    return distance < step || distance == 0 ? to : from + (to - from) * (step / distance);
}

} // namespace

HandTentacleController::HandTentacleController(const Settings& settings,
                                               TentaclesMeshUpdater& tentaclesMeshUpdater)
    : settings(settings), tentaclesMeshUpdater(tentaclesMeshUpdater),
      splineByDirectionLerper(
          settings.splineByDirectionSettingsBehaviour->CreateLerper(settings.shouldInverseSplines)) {
    // The lerper sets the number of knots, and UpdateWithPositions reads one position for each, so
    // every other motion must supply at least as many.
    meshGeneratorInfo.knots.resize(std::size_t(splineByDirectionLerper.KnobsCount()), Vec3(0));
    // The tube keeps the address of a member, so the controller must not move in memory.
    meshGeneratorInfo.tube = {.radius = settings.radius,
                              .sides = settings.side,
                              .isCapped = settings.isCapped,
                              .scaleModifier = &tentacleScaleModifier};
    meshGeneratorInfo.segmentsPerUnit = settings.segmentsPerUnit;
    tentaclesMeshUpdater.AddInfo(meshGeneratorInfo);
}

void HandTentacleController::PrepareToIdle(std::size_t idleAnimation, int similarIdleAnimationsCount,
                                           float idleAnimationOffsetStepFactor) {
    const IdleAnimationInfo& info = settings.idleAnimationsSettings.at(idleAnimation);
    const auto& angles = info.idleAnimationRotateAnglesBySimilarCount;
    // With three similar tentacles and a step of 0.4 the offset is 1.2, which wraps to 0.2. The
    // angles wrap as well: of two, a count of 3 takes the second.
    const float offset = float(similarIdleAnimationsCount) * idleAnimationOffsetStepFactor;
    tentacleScaleModifier.ChangeCurve(settings.scaleCurve);
    splineIdleAnimation.emplace(
        info.splineAnimationSettingsBehaviour->CreateController(
            info.shouldInverseAnimation ? -1 : 1,
            angles.empty() ? 0 : angles[std::size_t(similarIdleAnimationsCount) % angles.size()]),
        info.duration, offset > 1 ? offset - std::floor(offset) : offset);
    // An offset that is set later has no effect until the next call of this method.
    inConnectAnimationTime = catchingIdleAnimationOffset;
}

void HandTentacleController::UpdateIdleAnimation(float deltaTime, float yaw, float lerpSplineFactor,
                                                 bool isImmediate) {
    if (!splineIdleAnimation) return;
    splineIdleAnimation->Update(deltaTime, lerpSplineFactor);
    const float speed = isImmediate ? AtOnce : settings.idleChangePositionsSpeed;
    UpdateWithPositions(splineIdleAnimation->Positions(), yaw, deltaTime, {speed, speed, speed});
}

void HandTentacleController::UpdateCatchPositions(float deltaTime, Vec3 localStartPoint, Vec3 localEndPoint,
                                                  float yaw, bool isImmediate) {
    const float duration = settings.catchingStateIdleAnimationDuration;
    inConnectAnimationTime += deltaTime;
    // Passes -1 when trembling is off, otherwise the share of the loop: 0.5 seconds of 2 give
    // 0.25.
    const float animationTime = !settings.shouldAnimateIdleInCatchingState ? -1
                                : duration > 0                             ? inConnectAnimationTime / duration
                                                                           : 1;
    const auto& positions = splineByDirectionLerper.GetResult(localStartPoint, localEndPoint, animationTime);
    if (inConnectAnimationTime > duration) inConnectAnimationTime = 0;
    // The first knot is never delayed, which keeps the tube attached to its base.
    UpdateWithPositions(positions, yaw, deltaTime,
                        {AtOnce, isImmediate ? AtOnce : settings.changePositionsSpeed,
                         isImmediate ? AtOnce : settings.lastPointChangePositionSpeed});
}

float HandTentacleController::UpdateFinalCatchAnimation(float deltaTime, float yaw) {
    const float factor = handFinalCatchAnimation.Update(deltaTime);
    FollowFinalCatch(deltaTime, yaw);
    return factor;
}

void HandTentacleController::UpdateFinalCatchAnimationByFactor(float factor, float deltaTime) {
    handFinalCatchAnimation.UpdateByFactor(factor);
    FollowFinalCatch(deltaTime, 0);
}

void HandTentacleController::FollowFinalCatch(float deltaTime, float yaw) {
    // Both ends are exact in each frame, while the inner knots still catch up from the pose
    // before.
    UpdateWithPositions(handFinalCatchAnimation.Positions(), yaw, deltaTime,
                        {AtOnce, settings.changePositionsSpeed, AtOnce});
}

void HandTentacleController::UpdateWithPositions(const Animations::SplinePositions& positions, float yaw,
                                                 float deltaTime, const Speeds& speeds) {
    const Quat turn = AngleAxis(yaw, Up);
    // Names the members of Info in their declared order, so a change there must be repeated here.
    auto& [knots, left, mesh, tube, segments, onSampled] = meshGeneratorInfo;
    for (std::size_t i = 0; i < knots.size(); ++i) {
        const float speed = i == 0 ? speeds.first : i + 1 == knots.size() ? speeds.last : speeds.inner;
        const Vec3 target = turn * positions[i];
        knots[i] = speed == AtOnce ? target : MoveTowards(knots[i], target, speed * deltaTime);
    }

    // Only the horizontal direction counts. When the tip is straight above or below the base there
    // is none, and `left` stays as it was.
    const Vec3 way = Normalized((knots.back() - knots.front()) * Vec3(1, 0, 1));
    if (way == Vec3(0)) return;
    const Vec3 newLeft = glm::cross(way, Up);
    // At 60 frames a second a step is 4 degrees, so half a turn takes 45 frames.
    const float angle = AngleBetween(left, newLeft), step = RollSpeed * deltaTime;
    // Picks the shorter way round; for exactly opposite directions the product is zero and the
    // positive one is taken.
    const float side = glm::dot(glm::cross(left, newLeft), Up) < 0 ? -1 : 1;
    left = angle <= step || speeds.inner == AtOnce ? newLeft : AngleAxis(side * step, Up) * left;
}

} // namespace Game::HandTentacles

std::shared_ptr<Game::HandTentacles::Settings>
Engine::ContentLoader<Game::HandTentacles::Settings>::Load(const std::string& name) {
    return LoadRecord<Game::HandTentacles::Settings>("tentacle", name);
}

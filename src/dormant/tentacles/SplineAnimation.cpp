/*
 * Plays recorded tentacle shapes by mixing neighbouring frames, and on request mixes in a second
 * set of frames read at the same moment. Settings turn and mirror copies of the loaded frames
 * once, when a controller is created, so playback only interpolates. The idle animation owns such
 * a controller, advances its own clock and keeps the latest knots for its readers. The loaders at
 * the end fetch frames and settings as records by name.
 */
#include "dormant/tentacles/SplineAnimation.h"

#include "dormant/extensions/VectorExtensions.h"
#include "engine/scene/RecordFile.h"

#include <cmath>

namespace Game::HandTentacles::Animations {

SplineFrames SplineFrames::Turned(float xScaleCoefficient, float angle) const {
    SplineFrames turned = *this;
    // The coefficient also flips the angle, so a mirrored tentacle turns the opposite way: −1 with
    // 30 degrees turns by −30. The knots are mirrored before they are turned.
    const float turn = xScaleCoefficient * angle * DegreesToRadians;
    for (SplinePositions& knots : turned.frames)
        for (Vec3& knot : knots) knot = RotatePointByYAxis(knot * Vec3(xScaleCoefficient, 1, 1), turn);
    return turned;
}

SplineAnimationController::SplineAnimationController(SplineFrames frames, SplineFrames additionalFrames,
                                                     Curve lerpCurve)
    : main(std::move(frames)), additional(std::move(additionalFrames)), lerpCurve(std::move(lerpCurve)) {}

void SplineAnimationController::UpdatePositionsByAnimation(SplinePositions& positions, int startUpdateIndex,
                                                           int endUpdateIndex, float timeFactor,
                                                           float splineFactor) const {
    // Needs at least one main frame; with none, this subtraction would wrap around.
    const std::size_t last = main.frames.size() - 1;
    // With 5 frames a time of 0.6 gives place 2.4: frames 2 and 3, mixed by 0.4. At time 1 both
    // indices are the last frame, so nothing is read past the end.
    const float place = Clamp01(timeFactor) * float(last);
    const auto from = std::size_t(place), to = std::min(from + 1, last);
    const auto blend = [&](const SplineFrames& source, std::size_t knot) {
        return glm::mix(source.frames[from][knot], source.frames[to][knot], place - float(from));
    };
    // A factor of 0 or less shows the main frames alone. Otherwise both sets are read at the same
    // frame and knot indices, so the additional one must cover them too.
    const bool isBlended = splineFactor > 0 && !additional.frames.empty();
    const float share = isBlended ? Clamp01(lerpCurve.At(splineFactor)) : 0;
    for (auto knot = std::size_t(startUpdateIndex); knot < std::size_t(endUpdateIndex); ++knot) {
        positions[knot] = blend(main, knot);
        if (isBlended) positions[knot] = glm::mix(positions[knot], blend(additional, knot), share);
    }
}

SplineAnimationController SplineAnimationSettingsBehaviour::CreateController(float xScaleCoefficient,
                                                                             float rotateAngle) const {
    // The additional frames get their own angle on top of the common one. Without them an empty
    // set goes in, which switches blending off in the controller.
    return {splineWithStates->Turned(xScaleCoefficient, rotateAngle),
            additionalSplinesWithStates
                ? additionalSplinesWithStates->Turned(xScaleCoefficient, additionalLerpAngle + rotateAngle)
                : SplineFrames(),
            lerpCurve};
}

SplineIdleAnimation::SplineIdleAnimation(SplineAnimationController controller, float idleDuration,
                                         float durationOffsetFactor)
    : idleTime(idleDuration * durationOffsetFactor), idleDuration(idleDuration),
      idleAnimationController(std::move(controller)),
      positions(std::size_t(idleAnimationController.KnobsCount()), Vec3(0)) {}

void SplineIdleAnimation::Update(float deltaTime, float lerpSplinesFactor) {
    idleTime += deltaTime;
    // Starting at knot 1 leaves the base at the zero it was constructed with. A duration of 0
    // holds the last frame.
    idleAnimationController.UpdatePositionsByAnimation(positions, 1, int(positions.size()),
                                                       idleDuration > 0 ? idleTime / idleDuration : 1,
                                                       lerpSplinesFactor);
    // The reset comes after the pose is written, so the last frame is shown before the loop
    // restarts. Time beyond the end is dropped: with duration 1, reaching 1.2 goes back to 0, not
    // 0.2.
    if (idleTime >= idleDuration) idleTime = 0;
}

} // namespace Game::HandTentacles::Animations

namespace Engine {

using namespace Game::HandTentacles::Animations;

std::shared_ptr<SplineFrames> ContentLoader<SplineFrames>::Load(const std::string& name) {
    return LoadRecord<SplineFrames>("tentacle frames", name);
}

std::shared_ptr<SplineAnimationSettingsBehaviour>
ContentLoader<SplineAnimationSettingsBehaviour>::Load(const std::string& name) {
    return LoadRecord<SplineAnimationSettingsBehaviour>("tentacle motion", name);
}

} // namespace Engine

/*
 * Keeps the main camera at a distance from a followed object and shifts it so that the picture
 * lies on the land. LateUpdate refits the field of view and then glides towards GetWantedPosition,
 * which starts from the followed place and lets FrameLand and, during an intro, ShowWholeLand
 * correct the eye. The tweens for looking aside, the offset and the intro only change values that
 * GetWantedPosition reads; the one for rotation turns the transform itself. Initialize comes
 * first, because without a followed object the wanted position is just the present one.
 */
#include "presentation/level/CameraController.h"

#include "engine/render/Graphics.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/ComponentType.h"

#include <algorithm>
#include <cmath>
#include <limits>

COMPONENT(View::Level::CameraController)

namespace View::Level {

float ScaleFieldOfView(float startFOV, Vec2 screenSize, ScalingMode mode, float logBase,
                       bool isLongDevicesScaleAroundWidth) {
    constexpr float ReferenceWidth = 1080, NormalResolution = 16.0f / 9;
    // How much taller than 16:9 the screen is: 1080 by 1920 gives 1, 1080 by 2400 gives 1.25.
    float ratio = screenSize.y / screenSize.x / NormalResolution;
    // On tall screens only the width counts then, so 1080 by 2400 falls back to 1.
    if (ratio > 1 && isLongDevicesScaleAroundWidth) ratio = ReferenceWidth / screenSize.x;
    switch (mode) {
    // A ratio of 1.25 turns 60 degrees into 75.
    case ScalingMode::LinearScaling: return startFOV * ratio;
    case ScalingMode::LogarithmScaling:
        // With a base of 2 a ratio of 2 doubles the angle. Below 1 the logarithm would be negative
        // and narrow it, so wide screens keep the start value.
        return ratio < 1 ? startFOV : startFOV * (1 + std::log(ratio) / std::log(logBase));
    default: return startFOV;
    }
}

void CameraController::Created() {
    startFOV = MainCamera().fieldOfView;
    // Kept so that a level without angles of its own gets the scene's rotation back after one that
    // had them.
    startRotation = GetTransform().GetLocalRotation();
}

void CameraController::Initialize(SceneObject& newFollowed, bool newScaleAroundWidth,
                                  std::optional<float> overrideFOV, std::optional<Vec3> overrideEulerAngles) {
    followed = newFollowed;
    isLongDevicesScaleAroundWidth = newScaleAroundWidth;
    if (overrideFOV) startFOV = *overrideFOV;
    if (rotationTween) rotationTween->Kill(); // of a level that was left before it began
    GetTransform().SetLocalRotation(overrideEulerAngles ? FromEuler(*overrideEulerAngles) : startRotation);
    if (asideTween) asideTween->Kill();
    asideShare = 0;
    // Rotation, share and field of view must all be set before the position, which is worked out
    // from them.
    UpdateFOV();
    GetTransform().SetPosition(GetWantedPosition());
}

Token CameraController::LookAt(Vec3 place) {
    // Stays set after the look has ended, so that the way back still starts from this place.
    aside = place;
    TurnAside(1);
    // The camera may be gone before the token is, hence the checked reference.
    return Token([self = Ref(*this)] {
        if (self) self->TurnAside(0);
    });
}

void CameraController::TurnAside(float share) {
    if (asideTween) asideTween->Kill();
    // Starts from the present share, so turning back halfway does not jump.
    asideTween =
        GetWorld()
            .tweens.To(asideShare, share, LookAroundDuration, [this](float moved) { asideShare = moved; })
            .SetEase(Ease::InOutSine)
            .SetUnscaled()
            .Link(GetObject());
}

void CameraController::UpdateFOV() {
    MainCamera().fieldOfView = ScaleFieldOfView(startFOV, GetWorld().graphics.screenSize, scalingMode,
                                                logBase, isLongDevicesScaleAroundWidth);
}

void CameraController::UpdateRotation(const Quat& rotation, const TweenAnimationInfo* timing) {
    Transform& transform = GetTransform();
    if (!timing) return transform.SetRotation(rotation);
    rotationTween = timing->Setup(
        GetWorld().tweens.To(transform.GetRotation(), rotation, timing->Duration(),
                             [&transform](const Quat& turned) { transform.SetRotation(turned); }),
        GetObject());
}

void CameraController::SetCameraOffset(Vec3 newOffset, bool isImmediate, const TweenAnimationInfo* timing) {
    // A running tween would go on writing over the new offset.
    if (changeOffsetTween) changeOffsetTween->Kill();
    if (isImmediate) {
        offset = newOffset;
        // Jumps there, where LateUpdate would only glide.
        GetTransform().SetPosition(GetWantedPosition());
        return;
    }
    const TweenAnimationInfo& info = timing ? *timing : changeFollowOffsetAnimationInfo;
    changeOffsetTween = info.Setup(
        GetWorld().tweens.To(offset, newOffset, info.Duration(), [this](Vec3 moved) { offset = moved; }),
        GetObject());
}

void CameraController::PlayIntro(Vec3 startOffset, const TweenAnimationInfo& timing) {
    introOffset = startOffset;
    introTiming = timing;
    // The full share puts the camera at the start of the intro at once and holds it there until
    // the delay is over.
    introShare = 1;
    GetTransform().SetPosition(GetWantedPosition());
    EndIntro(timing.Delay());
}

void CameraController::HurryIntro() {
    // Only while the delay still runs; a flight that has begun keeps its pace.
    if (introShare == 1) EndIntro(0);
}

void CameraController::EndIntro(float delay) {
    if (introTween) introTween->Kill();
    Tween& tween =
        GetWorld().tweens.To(1.0f, 0.0f, introTiming.Duration(), [this](float share) { introShare = share; });
    // This delay replaces the one in the timing, which is how HurryIntro can drop it.
    introTween = introTiming.Setup(tween, GetObject()).SetDelay(delay);
}

Vec3 CameraController::GetWantedPosition() const {
    if (!followed) return GetTransform().GetPosition();
    const Vec3 place = glm::mix(followed->transform.GetPosition(), aside, asideShare);
    // Steps back from the place against the direction of view, so the place lies in the middle of
    // the picture before any framing.
    const Vec3 eye = place + offset - GetTransform().GetForward() * distance;
    const Vec3 inPlay = eye + FrameLand(place, eye, playerAreaMin.y);
    if (introShare == 0) return inPlay;
    // The intro's eye is framed by itself, with startHeight as the lowest place for the saw, and
    // then moved further until all the land shows. The share blends the two finished positions.
    const Vec3 away = eye + introOffset, first = away + FrameLand(place, away, startHeight);
    return glm::mix(inPlay, first + ShowWholeLand(first), introShare);
}

/// How far the eye must move so that the picture lies on the land, as far as the saw allows.
Vec3 CameraController::FrameLand(Vec3 place, Vec3 eye, float lowest) const {
    if (landPoints.empty()) return {0, 0, lookAhead};
    const Transform& stand = GetTransform();
    const Vec2 slopes = GetSlopes();
    // Where a point of the picture lies on the ground, against the saw.
    const auto look = [&](float x, float y) {
        // x and y run from 0 to 1 over the picture, from left to right and from bottom to top.
        Vec3 way = stand.GetForward() + stand.GetUp() * slopes.y * (2 * y - 1) +
                   stand.GetRight() * slopes.x * (2 * x - 1);
        // A ray at or above the horizon never meets the ground; this keeps it pointing down and
        // the division finite.
        way.y = std::min(way.y, -0.05f);
        return eye + way * ((eye.y - place.y) / -way.y) - place;
    };
    const auto frame = [&](float from, float to, float landFrom, float landTo, float nearest, float farthest,
                           float usual) {
        // Moves between these two keep both edges within the shore. Land from -1 to 39, a shore of
        // 2 and a picture from -5 to 5 give 2 and 36, so a usual move of 0 becomes 2.
        const float least = landFrom - shore - from, most = landTo + shore - to;
        // A picture wider than land and shore has no such move, so it is centred on them.
        const float wanted = least < most ? std::clamp(usual, least, most) : (least + most) / 2;
        // The saw has the last word: whatever the land asks for, it stays between nearest and
        // farthest in the picture.
        return std::clamp(wanted, -farthest, -nearest);
    };
    const Vec3 from = land.Min() - place, to = land.Max() - place;
    const float middle = (playerAreaMin.y + playerAreaMax.y) / 2;
    return {frame(look(0, middle).x, look(1, middle).x, from.x, to.x, look(playerAreaMin.x, middle).x,
                  look(playerAreaMax.x, middle).x, 0),
            0,
            frame(look(0.5f, 0).z, look(0.5f, clearHeight).z, from.z, to.z, look(0.5f, lowest).z,
                  look(0.5f, playerAreaMax.y).z, lookAhead)};
}

/// How far the eye must move at least so that nothing of the land lies outside of the picture.
Vec3 CameraController::ShowWholeLand(Vec3 eye) const {
    if (landPoints.empty()) return Vec3(0);
    const Vec3 forward = GetTransform().GetForward(), right = GetTransform().GetRight(),
               up = GetTransform().GetUp();
    const Vec2 slopes = GetSlopes() * 0.99f; // a thin line of water stays around the land
    // The land must stay below clearHeight, so the upper edge is that of a lower picture.
    const float top = GetSlopes().y * (2 * clearHeight - 1);
    // Between the land and a side of the picture; less than nothing where that cuts it off.
    const auto room = [&](Vec3 inwards) {
        float least = std::numeric_limits<float>::max();
        // The point nearest to the edge decides, and a point beyond it makes the result negative.
        for (const Vec3 point : landPoints) least = std::min(least, glm::dot(point - eye, inwards));
        return least;
    };
    const float toLeft = room(forward * slopes.x + right), toRight = room(forward * slopes.x - right),
                below = room(forward * slopes.y + up), above = room(forward * top - up);
    // A step back gives room on all sides, one across takes from one what it gives to the other.
    const float back =
        std::max({0.0f, -(toLeft + toRight) / (2 * slopes.x), -(below + above) / (slopes.y + top)});
    // The smallest move that leaves no side short, or 0 where that already does. In the example
    // the rooms become 5 and -5, so the eye moves 5 to the right.
    const auto across = [](float least, float most) { return std::max(least, std::min(0.0f, most)); };
    return right * across(-toRight - back * slopes.x, toLeft + back * slopes.x) +
           up * across(-above - back * top, below + back * slopes.y) - forward * back;
}

Vec2 CameraController::GetSlopes() const {
    // How far the picture reaches from its middle per unit of depth: at 60 degrees 0.577 up, so
    // 5.77 at a depth of 10.
    const float height = std::tan(MainCamera().fieldOfView * DegreesToRadians / 2);
    return {height * MainCamera().aspect, height};
}

void CameraController::LateUpdate(float deltaTime) {
    UpdateFOV(); // the window may have changed
    const Vec3 position = GetTransform().GetPosition();
    // The exponent makes the glide independent of the frame rate: after followTime about 63
    // percent of the way to a resting target is done, in however many frames.
    GetTransform().SetPosition(
        glm::mix(position, GetWantedPosition(), 1 - std::exp(-deltaTime / followTime)));
    const auto* model = followed ? followed->GetBelow<MeshRenderer>() : nullptr;
    // Without a model the radius is 0, while inSight keeps its last place.
    MainCamera().inSightRadius = model ? sawRadius * model->GetTransform().GetScale().x : 0;
    if (model) MainCamera().inSight = model->GetTransform().GetPosition();
}

} // namespace View::Level

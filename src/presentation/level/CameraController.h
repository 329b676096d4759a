#pragma once

#include "engine/core/Token.h"
#include "engine/render/Camera.h"
#include "ui/animations/TweenAnimationInfo.h"

#include <optional>
#include <vector>

namespace View::Level {

/// How the field of view answers to screens that are taller than 16:9.
enum class ScalingMode { LinearScaling = 0, LogarithmScaling = 1, None = 2 };
BOOST_DESCRIBE_ENUM(ScalingMode, LinearScaling, LogarithmScaling, None)

/// Films the level: keeps the saw in view, and draws back as it grows.
class CameraController final : public Component {
public:
    /// Before everything else that follows the world on the screen.
    static constexpr int UpdateOrder = -10;
    /// Seconds that a look at another place takes, there and back again.
    static constexpr float LookAroundDuration = 0.7f;

    /// Also takes the place at once.
    void Initialize(SceneObject& followed, bool isLongDevicesScaleAroundWidth,
                    std::optional<float> overrideFOV, std::optional<Vec3> overrideEulerAngles);

    /// What there is to see: near its shores the saw leaves the middle of the picture, so that no more than a
    /// strip of sea is shown. The first look shows every one of the points.
    void SetLand(const Bounds& newLand, std::vector<Vec3> points) {
        land = newLand;
        landPoints = std::move(points);
    }

    /// Films another place for as long as the token lives.
    Token LookAt(Vec3 place);

    Engine::Camera& MainCamera() const { return *GetObject().Get<Engine::Camera>(); }

    /// At once without a timing.
    void UpdateRotation(const Quat& rotation, const TweenAnimationInfo* timing = nullptr);
    /// Without a timing of its own the usual one serves.
    void SetCameraOffset(Vec3 newOffset, bool isImmediate, const TweenAnimationInfo* timing = nullptr);
    Vec3 GetCameraOffset() const { return offset; }
    /// Shows the whole land first, at least so much farther away, and the saw lower, so that the counters
    /// hide less of both.
    void PlayIntro(Vec3 startOffset, const TweenAnimationInfo& timing);
    /// Whoever begins to play doesn't wait for the intro's delay.
    void HurryIntro();
    Vec3 GetCameraRotationEuler() const { return GetTransform().GetEulerAngles(); }
    Vec3 WorldToScreenPoint(Vec3 position) const { return MainCamera().WorldToScreen(position); }

    void Created() override;
    void LateUpdate(float deltaTime) override;

private:
    void UpdateFOV();
    void TurnAside(float share);
    void EndIntro(float delay);
    Vec3 GetWantedPosition() const;
    Vec3 FrameLand(Vec3 place, Vec3 eye, float lowest) const;
    Vec3 ShowWholeLand(Vec3 eye) const;
    /// How far the sides of the picture lead away from its middle, for each unit ahead.
    Vec2 GetSlopes() const;

    /// From the saw, against the view; the offset comes on top of it.
    float distance = 36;
    /// Seconds that the picture lags behind the saw.
    float followTime = 0.12f;
    /// How far above the middle of the picture the saw's place is, so that there is more to see ahead.
    float lookAhead = 0;
    /// How much water is shown around the land.
    float shore = 1.5f;
    /// Above it the picture is covered by counters, from 0 to 1.
    float clearHeight = 0.85f;
    /// Of the saw at its first size: so far around it nothing hides it.
    float sawRadius = 1.35f;
    /// The part of the picture that the saw never leaves.
    Vec2 playerAreaMin{0.25f, 0.3f}, playerAreaMax{0.75f, 0.6f};
    /// The lower end of that area at the start of a level.
    float startHeight = 0.3f;
    ScalingMode scalingMode = ScalingMode::LogarithmScaling;
    float logBase = 2.7f;
    TweenAnimationInfo changeFollowOffsetAnimationInfo{0.8f, Ease::InOutSine};

    Ref<SceneObject> followed;
    Vec3 aside{0};        // the other place
    float asideShare = 0; // how far the picture has moved there
    Ref<Tween> asideTween;
    Vec3 offset{0};
    Ref<Tween> changeOffsetTween;
    Ref<Tween> rotationTween;
    Vec3 introOffset{0};
    TweenAnimationInfo introTiming;
    Ref<Tween> introTween;
    float introShare = 0; // 1 at the start of a level, then 0
    Bounds land;
    std::vector<Vec3> landPoints;
    Quat startRotation = NoRotation;
    float startFOV = 40;
    bool isLongDevicesScaleAroundWidth = false;
    BOOST_DESCRIBE_CLASS(CameraController, (), (), (),
                         (distance, followTime, lookAhead, shore, clearHeight, sawRadius, playerAreaMin,
                          playerAreaMax, startHeight, scalingMode, logBase, changeFollowOffsetAnimationInfo))
};

/// The field of view for a screen, from that for 16:9.
float ScaleFieldOfView(float startFOV, Vec2 screenSize, ScalingMode mode, float logBase,
                       bool isLongDevicesScaleAroundWidth);

} // namespace View::Level

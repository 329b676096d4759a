#pragma once

#include "foundation/types/MinMax.h"
#include "presentation/units/UnitComponentBehaviour.h"
#include "presentation/units/saw/SawRotateEffect.h"
#include "presentation/units/sounds/ILoopSoundsComponentBehaviour.h"
#include "ui/animations/TweenAnimationInfo.h"

namespace Core::Units {
class CuttingUnitComponent;
class MoveComponent;
class PlayerUpgradeConfig;
class UnitLevelComponent;
} // namespace Core::Units

namespace View::Units {

/// The ranges between the idle saw and the fast one.
struct PlayerRotateSoundConfig {
    MinMaxValue volume{1, 1}, pitch{1, 1};
    BOOST_DESCRIBE_CLASS(PlayerRotateSoundConfig, (), (volume, pitch), (), ())
};

/// Spins the saw: idly while it rests, fast while it moves or cuts. Its hum follows.
class PlayerSawAnimationBehaviour final : public UnitComponentBehaviour,
                                          public ILoopSoundsComponentBehaviour {
public:
    Ref<SceneObject> sawEffect; // holds the effect of its skin
    TweenAnimationInfo showSawEffectAnimationInfo, hideSawEffectAnimationInfo;
    /// How much of what slows the saw down slows its spin, too.
    float speedMultiplyCoefficientOnSlowDown = 1;
    float idleRotateSpeed = 0; // degrees a second
    Curve accelerateCurve = Curve::Linear(), decelerateCurve = Curve::Linear(1, 0);
    float accelerateTime = 0, decelerateTime = 0;
    SoundKey sawRotateSound, startMoveSound;
    std::vector<PlayerRotateSoundConfig> playerRotateSoundConfigs; // for level 1, 2, …

    /// Against its usual spin; 0 until something first slows it down or speeds it up.
    float SpeedMultiplier() const { return speedMultiplier; }
    /// In degrees a second. The table was tuned with saws that turned a fifth faster than it says.
    float CurrentSpeed() const { return lastRotateSpeed * 1.2f; }
    void SetCurrentSkinEffect(SawRotateEffect* effect);
    /// From the next connection on.
    void OverrideRotateSoundKey(SoundKey key) { sawRotateSound = std::move(key); }
    SoundHandle GetActiveLoopSound() const override { return sawRotateAudio; }

    void Update(float deltaTime) override;

private:
    enum class State { Accelerating, Decelerating, Idle, Moving };

    void TryConnectUnitInternal() override;
    void TryDisconnectUnitInternal() override;
    void UpdateLevel();
    void TryAccelerate();
    void TryGoToIdle();
    void FadeEffect(const Color& to, const TweenAnimationInfo& info, std::function<void()> then);
    float TargetSpeed();
    float NextSpeed(float deltaTime);
    void Hum();

    MoveComponent* moveComponent = nullptr;
    CuttingUnitComponent* cuttingUnitComponent = nullptr;
    UnitLevelComponent* unitLevelComponent = nullptr;
    std::shared_ptr<const PlayerUpgradeConfig> speedTable;
    SoundHandle sawRotateAudio;
    PlayerRotateSoundConfig rotateSoundConfig;
    Vec3 eulerAngles{0};
    Ref<SawRotateEffect> currentSkinEffect;
    Ref<Tween> changeEffectAlphaTween;
    float rotateSpeed = 0, lastRotateSpeed = 0, speedMultiplier = 0;
    float currentRampTime = 0, startDecelerationSpeed = 0;
    State currentState = State::Idle;
    BOOST_DESCRIBE_CLASS(PlayerSawAnimationBehaviour, (),
                         (sawEffect, showSawEffectAnimationInfo, hideSawEffectAnimationInfo,
                          speedMultiplyCoefficientOnSlowDown, idleRotateSpeed, accelerateCurve,
                          decelerateCurve, accelerateTime, decelerateTime, sawRotateSound, startMoveSound,
                          playerRotateSoundConfigs),
                         (), ())
};

} // namespace View::Units

/*
 * Turns the saw's model every frame at a speed that a small state machine picks: Idle,
 * Accelerating, Moving, Decelerating and back to Idle. Changes in moving and cutting call
 * TryAccelerate or TryGoToIdle, and these only switch the state, restart the ramp time and fade
 * the skin's effect. Update then asks NextSpeed for the speed, turns the model by it and lets Hum
 * set volume and pitch. The level decides the full speed and the sound ranges.
 */
#include "presentation/units/saw/PlayerSawAnimationBehaviour.h"

#include "engine/scene/ComponentType.h"
#include "foundation/extensions/FloatExtensions.h"
#include "presentation/units/UnitBehaviour.h"
#include "units/components/CuttingUnitComponent.h"
#include "units/components/MoveComponent.h"
#include "units/components/PlayerUpgradeConfig.h"
#include "units/components/UnitLevelComponent.h"

COMPONENT(View::Units::PlayerSawAnimationBehaviour)

namespace View::Units {

void PlayerSawAnimationBehaviour::TryConnectUnitInternal() {
    sawRotateAudio = PlaySound(sawRotateSound);
    // Spinning starts from the rotation the model has, and only y changes afterwards, so its tilt
    // is kept.
    eulerAngles = ToEuler(UnitBehaviour().visualTransform->transform.GetLocalRotation());
    currentState = State::Idle;
    lastRotateSpeed = idleRotateSpeed;
    speedMultiplier = 0;
    speedTable = ConnectedUnit()->UnitContainer().playerUpgrades;
    unitLevelComponent = ConnectedUnit()->GetUnitComponent<UnitLevelComponent>();
    cuttingUnitComponent = ConnectedUnit()->GetUnitComponent<CuttingUnitComponent>();
    moveComponent = ConnectedUnit()->GetUnitComponent<MoveComponent>();
    // Cutting and moving report separately but end in the same two methods, which sort out what
    // the other one is doing.
    if (cuttingUnitComponent)
        Listen(cuttingUnitComponent->OnCuttingStateChanged.Subscribe(
            [this] { cuttingUnitComponent->IsCutting() ? TryAccelerate() : TryGoToIdle(); }));
    if (moveComponent)
        Listen(moveComponent->OnMoveStateChanged.Subscribe([this](bool isMoving) {
            if (!isMoving) return TryGoToIdle();
            PlaySound(startMoveSound);
            TryAccelerate();
        }));
    if (unitLevelComponent)
        Listen(unitLevelComponent->OnLevelChanged.Subscribe(
            [this](UnitLevelComponent&, int) { UpdateLevel(); }));
    if (sawEffect) sawEffect->SetActive(false);
    // Comes after the lookups, since it reads both the level component and the speed table.
    UpdateLevel();
}

void PlayerSawAnimationBehaviour::TryDisconnectUnitInternal() {
    StopSound(sawRotateAudio);
    if (changeEffectAlphaTween) changeEffectAlphaTween->Kill();
    // This is what stops the spinning: Update returns at once without a move component.
    moveComponent = nullptr;
}

void PlayerSawAnimationBehaviour::UpdateLevel() {
    // A unit without levels counts as level 1, and without a table the full speed is the idle one.
    const int level = unitLevelComponent ? unitLevelComponent->Level() : 1;
    rotateSpeed = speedTable ? speedTable->RotateSpeed(level) : idleRotateSpeed;
    // Levels beyond the list use its last entry: with three entries, level 5 reads index 2.
    if (!playerRotateSoundConfigs.empty())
        rotateSoundConfig =
            playerRotateSoundConfigs[std::min(std::size_t(level), playerRotateSoundConfigs.size()) - 1];
}

void PlayerSawAnimationBehaviour::TryAccelerate() {
    if (currentState == State::Accelerating || currentState == State::Moving) return;
    currentRampTime = 0;
    currentState = State::Accelerating;
    if (sawEffect) sawEffect->SetActive(true);
    if (currentSkinEffect) FadeEffect(currentSkinEffect->InitialColor(), showSawEffectAnimationInfo, nullptr);
}

void PlayerSawAnimationBehaviour::TryGoToIdle() {
    // A saw that stops moving but still cuts stays at work, and the other way round. The ramp
    // isn't restarted when it is slowing down already.
    if ((moveComponent && moveComponent->IsMoving()) ||
        (cuttingUnitComponent && cuttingUnitComponent->IsCutting()) || currentState == State::Idle ||
        currentState == State::Decelerating)
        return;
    currentRampTime = 0;
    currentState = State::Decelerating;
    // The speed reached, not the full one: a saw stopped halfway through its acceleration slows
    // down from there without a jump.
    startDecelerationSpeed = lastRotateSpeed;
    if (currentSkinEffect)
        FadeEffect(currentSkinEffect->TransparentColor(), hideSawEffectAnimationInfo, [this] {
            // Switched off only when the fade is over, so the particles don't vanish at once.
            if (sawEffect) sawEffect->SetActive(false);
        });
}

void PlayerSawAnimationBehaviour::FadeEffect(const Color& to, const TweenAnimationInfo& info,
                                             std::function<void()> then) {
    if (changeEffectAlphaTween) changeEffectAlphaTween->Kill();
    // Needs a current effect; callers check for it first.
    SawRotateEffect& effect = *currentSkinEffect;
    auto& tween = GetWorld().tweens.To(effect.CurrentColor(), to, info.Duration(),
                                       [&effect](const Color& color) { effect.SetColor(color); });
    if (then) tween.OnComplete(std::move(then));
    changeEffectAlphaTween = info.Setup(tween, effect.GetObject());
}

void PlayerSawAnimationBehaviour::SetCurrentSkinEffect(SawRotateEffect* effect) {
    if (changeEffectAlphaTween) changeEffectAlphaTween->Complete();
    currentSkinEffect = effect;
    // On a resting saw the new effect starts unseen, and TryAccelerate fades it in. On a working
    // one it keeps the full colour it was created with.
    if (effect && (currentState == State::Decelerating || currentState == State::Idle))
        effect->SetColor(effect->TransparentColor());
}

/// The spin of a saw at work, slowed down and sped up like its way. It never falls behind the idle one, also
/// when the saw cuts without moving.
float PlayerSawAnimationBehaviour::TargetSpeed() {
    float speed = moveComponent->CalculateResultSpeed(rotateSpeed);
    if (moveComponent->HasSpeedMultipliers()) {
        // With a full speed of 600, a slowed one of 300 and a coefficient of 0.5, the spin is 450
        // and the multiplier 0.75. A coefficient of 0 ignores the slowdown.
        speed = Lerp(rotateSpeed, speed, Clamp01(speedMultiplyCoefficientOnSlowDown));
        speedMultiplier = rotateSpeed == 0 ? 0 : speed / rotateSpeed;
    }
    // Compared without the sign, so a saw that spins backwards with negative speeds is held to its
    // idle speed too.
    return std::abs(speed) < std::abs(idleRotateSpeed) ? idleRotateSpeed : speed;
}

float PlayerSawAnimationBehaviour::NextSpeed(float deltaTime) {
    // Asked for in every state, also where the result goes unused, because TargetSpeed also keeps
    // speedMultiplier up to date.
    const float target = TargetSpeed();
    currentRampTime += deltaTime;
    const auto along = [this](float duration) {
        // A ramp without a duration is over in its first frame, and nothing is divided by zero.
        return duration > 0 ? std::min(currentRampTime / duration, 1.0f) : 1;
    };
    switch (currentState) {
    case State::Accelerating: {
        const float t = along(accelerateTime);
        if (t >= 1) currentState = State::Moving;
        return Lerp(idleRotateSpeed, target, Clamp01(accelerateCurve.At(t)));
    }
    case State::Decelerating: {
        const float t = along(decelerateTime);
        if (t >= 1) currentState = State::Idle;
        // The curve runs from 1 down to 0, so the start speed is at its upper end: idle 100 and
        // start 500 give 300 at a curve value of 0.5.
        return Lerp(idleRotateSpeed, startDecelerationSpeed, Clamp01(decelerateCurve.At(t)));
    }
    case State::Moving: return target;
    default: return idleRotateSpeed;
    }
}

void PlayerSawAnimationBehaviour::Update(float deltaTime) {
    if (!moveComponent) return;
    lastRotateSpeed = NextSpeed(deltaTime);
    // The remainder keeps the angle below a full turn, as a float that grew for ever would lose
    // its fine steps.
    eulerAngles.y = std::fmod(eulerAngles.y + CurrentSpeed() * deltaTime, 360.0f);
    UnitBehaviour().visualTransform->transform.SetLocalRotation(FromEuler(eulerAngles));
    if (sawRotateAudio) Hum();
}

void PlayerSawAnimationBehaviour::Hum() {
    // Halfway from idle 100 to full 500, a speed of 300 gives 0.5. A saw faster than its full
    // speed gets more than 1, and the unclamped ranges follow it. Equal speeds would divide by
    // zero.
    const float share = Approximately(rotateSpeed, idleRotateSpeed)
                            ? 0
                            : (lastRotateSpeed - idleRotateSpeed) / (rotateSpeed - idleRotateSpeed);
    sawRotateAudio->SetVolume(rotateSoundConfig.volume.ValueBetweenUnclamped(share));
    sawRotateAudio->SetPitch(rotateSoundConfig.pitch.ValueBetweenUnclamped(share));
}

} // namespace View::Units

/*
 * Runs a swelling along a tentacle as a cycle of pulse and pause. Update moves the swelling by
 * writing it into the shared scale modifier, whose GetScale adds it to the base curve.
 */
#include "dormant/tentacles/SuctionAnimation.h"

#include <cmath>

namespace Game::HandTentacles {

float TentacleScaleModifier::GetScale(float time) const {
    const float scale = animationCurve.At(time);
    if (!additionalModifier) return scale;
    const auto& [middle, range, radius] = *additionalModifier;
    const float away = std::abs(time - middle);
    // Fades linearly: middle 0.5, range 0.2 and radius 1 add 0.5 at 0.6. A range of 0 never gets
    // to the division.
    return away < range ? scale + (1 - away / range) * radius : scale;
}

void SuctionAnimation::Start() {
    isStopped = false;
    if (state == State::Off) PrepareForStart();
}

void SuctionAnimation::PrepareForStart() {
    state = State::Pulse;
    currentSuctionTime = 0;
}

void SuctionAnimation::Stop() {
    isStopped = true;
    if (state == State::Pause) PrepareToStop();
}

void SuctionAnimation::PrepareToStop() {
    state = State::Off;
    tentacleScaleModifier.additionalModifier.reset();
}

void SuctionAnimation::Update(float deltaTime) {
    if (state == State::Off) return;
    currentSuctionTime += deltaTime;
    if (state == State::Pause) {
        if (currentSuctionTime >= settings.delayBetweenSuction) PrepareForStart();
        return;
    }
    const float progress =
        settings.fromTo.ValueBetween(settings.duration > 0 ? currentSuctionTime / settings.duration : 1);
    // Progress counts from the tip, the modifier from the base, hence the reversal.
    tentacleScaleModifier.additionalModifier = {1 - progress, settings.range, settings.additionalScale};
    if (currentSuctionTime < settings.duration) return;
    state = State::Pause;
    currentSuctionTime = 0;
    // A stop asked for during a pulse takes effect here, once the pulse has ended.
    if (isStopped) PrepareToStop();
}

} // namespace Game::HandTentacles

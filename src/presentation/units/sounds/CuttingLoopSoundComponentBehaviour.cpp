/*
 * Turns the start and stop of cutting into sound. A loop is started once and fades into a
 * countdown when cutting stops; without a loop, the update repeats a single sound after each
 * delay. Both modes share one timer, and without a sound key nothing is subscribed.
 */
#include "presentation/units/sounds/CuttingLoopSoundComponentBehaviour.h"

#include "engine/scene/ComponentType.h"
#include "presentation/units/UnitBehaviour.h"

COMPONENT(View::Units::CuttingLoopSoundComponentBehaviour)

namespace View::Units {

void CuttingLoopSoundComponentBehaviour::OnInitialize() {
    isCutting = isProlongedTime = false;
    if (soundKey.IsKeyEmpty()) return;
    Listen(ConnectedUnitComponent().OnStartCutting.Subscribe(
        [this](ICuttableUnitComponent&, CuttingUnitComponent&) { StartCutting(); }));
    Listen(ConnectedUnitComponent().OnStopCutting.Subscribe(
        [this](ICuttableUnitComponent&, CuttingUnitComponent&) { StopCutting(); }));
    UnitBehaviour().UnitUpdateManager().AddToUpdate(*this);
}

void CuttingLoopSoundComponentBehaviour::OnDeitilitalize() {
    StopSound(loopSound);
    UnitBehaviour().UnitUpdateManager().RemoveFromUpdate(*this);
}

void CuttingLoopSoundComponentBehaviour::StartCutting() {
    isProlongedTime = false;
    // Cutting resumed within the countdown keeps the loop that is still playing, since the flag
    // above has just cancelled its stop.
    if (isLoop && loopSound) return;
    isCutting = true;
    cuttingTimer = 0;
    const SoundHandle played = PlaySound(soundKey);
    if (isLoop) loopSound = played;
}

void CuttingLoopSoundComponentBehaviour::StopCutting() {
    isCutting = false;
    isProlongedTime = isLoop;
    // For a loop the timer now runs down: with updates of 0.04 s it goes 0.06, 0.02, -0.02 and
    // stops at the third.
    cuttingTimer = LOOP_SOUND_PROLONGED_TIME;
}

void CuttingLoopSoundComponentBehaviour::CustomUpdate(float deltaTime) {
    if (isProlongedTime) {
        cuttingTimer -= deltaTime;
        if (cuttingTimer > 0) return;
        isProlongedTime = false;
        StopSound(loopSound);
    } else if (isCutting && !isLoop) {
        cuttingTimer += deltaTime;
        if (cuttingTimer < delayBetweenSounds) return;
        cuttingTimer = 0;
        PlaySound(soundKey);
    }
}

} // namespace View::Units

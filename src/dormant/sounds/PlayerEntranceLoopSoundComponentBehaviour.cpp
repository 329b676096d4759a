/*
 * Plays a loop sound while someone is inside the trigger area of the connected unit. Connecting
 * builds the detector and subscribes to it; entering starts the sound and leaving stops it.
 * OnStart fades by duration through the sound manager, while ByDistance registers for updates and
 * sets the volume from the distance to whoever entered.
 */
#include "dormant/sounds/PlayerEntranceLoopSoundComponentBehaviour.h"

#include "engine/scene/ComponentType.h"
#include "presentation/units/UnitBehaviour.h"

COMPONENT(View::Units::PlayerEntranceLoopSoundComponentBehaviour)

namespace View::Units {

void PlayerEntranceLoopSoundComponentBehaviour::TryConnectUnitInternal() {
    if (!triggerEventsTracker) return;
    connectedTriggerArea = std::make_unique<ConnectedTriggerAreaDetector>(*ConnectedUnit());
    connectedTriggerArea->SetEventsTracker(*triggerEventsTracker);
    Listen(connectedTriggerArea->OnEnter.Subscribe([this](IAreaDetector&, Unit& who) { Enter(who); }));
    Listen(connectedTriggerArea->OnExit.Subscribe([this](IAreaDetector&, Unit&) { Leave(); }));
}

void PlayerEntranceLoopSoundComponentBehaviour::TryDisconnectUnitInternal() {
    StopSound(playing);
    UnitBehaviour().UnitUpdateManager().RemoveFromUpdate(*this);
    connectedTriggerArea.reset();
    player = nullptr;
}

void PlayerEntranceLoopSoundComponentBehaviour::Enter(Unit& who) {
    player = &who;
    auto* sounds = SoundManager::Instance();
    // Another entry while the loop plays only changes whose distance is measured; the sound is not
    // started twice.
    if (playing || !sounds) return;
    playing = fadeType == FadeType::OnStart ? sounds->PlaySoundWithFade(sound, playFadeDuration)
                                            : sounds->Play(sound);
    if (fadeType == FadeType::ByDistance) UnitBehaviour().UnitUpdateManager().AddToUpdate(*this);
}

void PlayerEntranceLoopSoundComponentBehaviour::Leave() {
    auto* sounds = SoundManager::Instance();
    // The handle is emptied as it is handed over, so an entry during the fade-out starts a new
    // sound.
    if (sounds && fadeType == FadeType::OnStart)
        sounds->StopSoundWithFade(std::exchange(playing, nullptr), stopFadeDuration);
    else
        StopSound(playing);
    UnitBehaviour().UnitUpdateManager().RemoveFromUpdate(*this);
    player = nullptr;
}

void PlayerEntranceLoopSoundComponentBehaviour::CustomUpdate(float) {
    if (!playing || !player) return;
    const float distance = glm::distance(GetTransform().GetPosition(), player->transform.Position());
    // Scaled from the start volume, so factors do not multiply up over frames: 0.8 at a factor of
    // 0.5 gives 0.4 each time.
    playing->SetVolume(playing->StartVolume() * fadeDistance.GetFactor(distance));
}

} // namespace View::Units

/*
 * Turns sound keys into playing child objects and ends them in one place. The public Play
 * overloads fill a Request for the private one, which makes room, applies the refusals, creates
 * the object and enters the sound into activeSounds and activeSoundsByKey. Stopping only queues a
 * handle in soundsToRemove; Update steps the live sounds, queues those that are done, then
 * finishes and destroys what is queued. The switches and the block decide whether a sound is
 * muted, while the game pause decides whether it may start.
 */
#include "foundation/sound/SoundManager.h"

#include "engine/scene/ComponentType.h"
#include "foundation/logging/Logging.h"
#include "foundation/prefs/CommonPlayerPrefs.h"

#include <algorithm>

COMPONENT(QorCommon::SoundManager)

namespace QorCommon {

void SoundManager::Created() {
    instance = this;
    isSoundEnabled = CommonPlayerPrefs::IsSoundEnabled();
    isMusicEnabled = CommonPlayerPrefs::IsMusicEnabled();
    // An empty table stands in when none was loaded, since the other methods use the pointer
    // unchecked.
    if (!soundManagerConfig) soundManagerConfig = std::make_shared<SoundManagerConfig>();
    GetWorld().audio.SetVolume(soundManagerConfig->masterVolume);
}

void SoundManager::Destroyed() {
    // Another manager may have taken over the instance since, and must keep it.
    if (instance == this) instance = nullptr;
}

SoundHandle SoundManager::Play(const SoundKey& soundKey, Callback finishPlayCallback) {
    return Play({.soundKey = soundKey, .finishPlayCallback = std::move(finishPlayCallback)});
}

SoundHandle SoundManager::Play(const SoundKey& soundKey, float additionalDelay, Callback finishPlayCallback) {
    return Play({.soundKey = soundKey,
                 .additionalDelay = additionalDelay,
                 .finishPlayCallback = std::move(finishPlayCallback)});
}

SoundHandle SoundManager::Play(const SoundKey& soundKey, Vec3 position, Callback finishPlayCallback,
                               float additionalDelay) {
    return Play({soundKey, position, additionalDelay, std::move(finishPlayCallback), nullptr});
}

SoundHandle SoundManager::AddSoundAndPlay(const SoundKey& soundKey, Asset<AudioClip> soundClip,
                                          Callback finishPlayCallback) {
    if (soundKey.IsKeyEmpty()) return nullptr;
    SoundConfig config;
    config.clips = {std::move(soundClip)};
    // emplace leaves an existing entry alone, so a known key plays its own clips and the one
    // passed here is dropped.
    soundManagerConfig->SoundConfigs().emplace(soundKey.key, std::move(config));
    return Play(soundKey, std::move(finishPlayCallback));
}

SoundHandle SoundManager::PlaySoundWithFade(const SoundKey& soundKey, float duration,
                                            std::optional<float> targetVolume, Callback finishPlayCallback,
                                            float additionalDelay) {
    const auto fadeIn = [duration, targetVolume](AudioSourceWrapper& sound) {
        // The target is read before the volume drops to 0; the other way round, a sound without a
        // given target would fade to silence.
        const float target = targetVolume.value_or(sound.Volume());
        sound.SetVolume(0);
        sound.Fade(target, duration);
    };
    return Play({soundKey, std::nullopt, additionalDelay, std::move(finishPlayCallback), fadeIn});
}

// Request only refers to the caller's key, so it must be used up within the call.
SoundHandle SoundManager::Play(Request request) {
    const std::string& key = request.soundKey.key;
    if (request.soundKey.IsKeyEmpty()) return nullptr;
    CheckActiveSounds(key);
    const SoundConfig* config = FindConfig(key);
    if (!config) return nullptr;
    // During a game pause a one-shot is dropped, but a loop is created and held under GAME_PAUSED
    // until the game goes on.
    const bool waitsForGame = isGamePaused && !config->canPlayOnGamePaused;
    if (waitsForGame && !config->loop) return nullptr;
    // The upper end decides: a range from 0 to 2 guards the key even if 0 is drawn.
    const bool isGuarded = config->delayBetweenSounds.maxValue > 0;
    if (isGuarded && !soundDelaysController.CanPlaySound(key)) return nullptr;

    SceneObject& object = GetWorld().Create(key, &GetObject());
    if (request.position) object.transform.SetPosition(*request.position);
    auto& sound = object.Add<AudioSourceWrapper>(GetWorld().audio);
    sound.Initialize(*this, *config, std::move(request.finishPlayCallback));
    // The sound is in no list yet, so its object is destroyed directly and Update never sees it.
    if (!sound.Clip()) {
        CustomDebug::LogError("SoundConfig with key \"" + key + "\" has null sound in sounds list");
        object.Destroy();
        return nullptr;
    }
    // A switched-off sound is still played, only muted, so that it can be heard when the player
    // turns the switch on midway.
    sound.SetMuted(!IsEnabled(config->soundType));
    // The delays add up: 0.5 from the call, 0.2 from the table and 0.1 from the key make 0.8
    // seconds.
    sound.Play(request.additionalDelay + config->startPlayDelay + request.soundKey.soundDelay,
               std::move(request.startPlayingCallback));
    activeSounds.emplace_back(sound);
    activeSoundsByKey[key].emplace_back(sound);
    if (isGuarded) soundDelaysController.AddSoundToCheck(key, sound);
    if (waitsForGame) sound.Pause(GAME_PAUSED);
    return sound;
}

const SoundConfig* SoundManager::FindConfig(const std::string& key) {
    const bool isSilent = soundManagerConfig->silenceNoSoundExceptions;
    const auto& configs = soundManagerConfig->SoundConfigs();
    const auto found = configs.find(key);
    if (found == configs.end()) {
        if (!isSilent) CustomDebug::LogError("Sound with key " + key + " not found");
        return nullptr;
    }
    if (found->second.clips.empty()) {
        if (!isSilent) CustomDebug::LogError("SoundConfig with key \"" + key + "\" has no sound");
        return nullptr;
    }
    // The address stays good while AddSoundAndPlay adds entries, because unordered_map does not
    // move its elements when it grows.
    return &found->second;
}

/// Makes room before anybody knows whether the new sound will be played at all.
void SoundManager::CheckActiveSounds(const std::string& key) {
    // With a limit of 10 and 10 entries, 10 + 1 is too many, so the newest sound that respects the
    // limit is stopped. If all of them ignore it, none is stopped and the list grows past the
    // limit.
    if (int(activeSounds.size()) + 1 > soundManagerConfig->maxSoundsCount) {
        const auto newest =
            std::find_if(activeSounds.rbegin(), activeSounds.rend(), [](const SoundHandle& sound) {
                return sound && !sound->Config().shouldIgnoreLimit;
            });
        if (newest != activeSounds.rend()) Stop(*newest);
    }
    const auto found = activeSoundsByKey.find(key);
    if (found == activeSoundsByKey.end()) return;
    std::vector<SoundHandle>& ofKey = found->second;
    // Update does not clean this list, so handles of ended sounds must go before the count.
    std::erase(ofKey, nullptr);
    const auto limit = soundManagerConfig->soundsLimiter.find(key);
    if (limit == soundManagerConfig->soundsLimiter.end() || ofKey.empty() ||
        int(ofKey.size()) + 1 <= limit->second)
        return;
    // With a limit of 3 and 3 live sounds, the key's newest gives way. Stop merely queues it, so
    // it leaves this list at once; otherwise another play before the next Update would still count
    // it.
    Stop(ofKey.back());
    ofKey.pop_back();
}

void SoundManager::Update(float deltaTime) {
    // Uses an index and a copied handle, because a sound started meanwhile grows activeSounds and
    // may move its elements.
    for (std::size_t i = 0; i < activeSounds.size(); ++i) {
        const SoundHandle sound = activeSounds[i];
        if (!sound) continue;
        sound->Step(deltaTime);
        if (sound->IsDone()) soundsToRemove.push_back(sound);
    }
    for (std::size_t i = 0; i < soundsToRemove.size(); ++i) { // grows when a callback stops others
        const SoundHandle sound = soundsToRemove[i];
        // A sound can be queued twice, as when it is stopped and also done in one frame; this
        // skips one that has gone since.
        if (!sound) continue;
        // Taken out before Finish, so that a callback which calls Stop or StopAll does not find
        // this sound and queue it again.
        std::erase(activeSounds, sound);
        sound->Finish();
        if (sound) sound->GetObject().Destroy();
    }
    std::erase(activeSounds, nullptr);
    soundsToRemove.clear();
    soundDelaysController.Tick(deltaTime);
}

void SoundManager::StopSoundWithFade(SoundHandle sound, float duration, std::function<void()> callback) {
    if (!sound) return;
    sound->Fade(0, duration);
    // The call runs in unscaled time like the fade, or the two would drift apart whenever time is
    // scaled. The callback runs as the sound is queued, ahead of its removal in Update.
    GetWorld()
        .tweens
        .Call(duration,
              [this, sound, callback = std::move(callback)] {
                  soundsToRemove.push_back(sound);
                  if (callback) callback();
              })
        .SetUnscaled()
        .Link(sound->GetObject());
}

void SoundManager::FadeSound(SoundHandle sound, float duration, float destinationVolume) {
    if (sound) sound->Fade(destinationVolume, duration);
}

// The sound stays in activeSounds until Update removes it, so a second call before then returns
// true again.
bool SoundManager::Stop(SoundHandle sound) {
    if (!sound || std::ranges::find(activeSounds, sound) == activeSounds.end()) return false;
    soundsToRemove.push_back(sound);
    return true;
}

void SoundManager::Pause(SoundHandle sound, const std::string& reason) {
    if (sound) sound->Pause(reason);
}

void SoundManager::Unpause(SoundHandle sound, const std::string& reason) {
    if (sound) sound->Unpause(reason);
}

void SoundManager::SetMuted(SoundHandle sound, bool isMuted, const std::string& reason) {
    if (!sound) return;
    if (isMuted)
        sound->Mute(reason);
    else
        sound->Unmute(reason);
}

// The call must not add or remove entries of activeSounds, which would break the loop. StopAll
// keeps to this because Stop only appends to soundsToRemove.
template <class Call> void SoundManager::ForEach(Call call) {
    for (const SoundHandle& sound : activeSounds)
        if (sound) call(*sound);
}

void SoundManager::StopAll() {
    ForEach([&](AudioSourceWrapper& sound) { Stop(sound); });
}
void SoundManager::PauseAll(const std::string& reason) {
    ForEach([&](AudioSourceWrapper& sound) { sound.Pause(reason); });
}
void SoundManager::UnpauseAll(const std::string& reason) {
    ForEach([&](AudioSourceWrapper& sound) { sound.Unpause(reason); });
}
void SoundManager::PauseAllInGameSounds(SoundType soundType, const std::string& reason) {
    ForEach([&](AudioSourceWrapper& sound) {
        if (sound.TypeOfSound() == soundType && !sound.Config().canPlayOnGamePaused) sound.Pause(reason);
    });
}
void SoundManager::UnpauseAllInGameSounds(SoundType soundType, const std::string& reason) {
    ForEach([&](AudioSourceWrapper& sound) {
        if (sound.TypeOfSound() == soundType && !sound.Config().canPlayOnGamePaused) sound.Unpause(reason);
    });
}
void SoundManager::SetMutedAll(bool isMuted, const std::string& reason) {
    ForEach([&](AudioSourceWrapper& sound) { SetMuted(sound, isMuted, reason); });
}

bool SoundManager::IsEnabled(SoundType soundType) const {
    return !isBlocked && (soundType == SoundType::Music ? isMusicEnabled : isSoundEnabled);
}

void SoundManager::Switch(SoundType soundType, bool isEnabled) {
    bool& isOn = soundType == SoundType::Music ? isMusicEnabled : isSoundEnabled;
    if (isOn == isEnabled) return;
    isOn = isEnabled;
    // The flag has to change first, since FollowSwitch asks IsEnabled. While the manager is
    // blocked the new value is kept, but the sounds stay muted.
    FollowSwitch(soundType);
    if (soundType == SoundType::Music)
        CommonPlayerPrefs::SetMusicEnabled(isEnabled);
    else
        CommonPlayerPrefs::SetSoundEnabled(isEnabled);
}

void SoundManager::FollowSwitch(SoundType soundType) {
    ForEach([&](AudioSourceWrapper& sound) {
        if (sound.TypeOfSound() == soundType) SetMuted(sound, !IsEnabled(soundType));
    });
}

void SoundManager::SetMutedGlobally(bool isMuted) {
    if (isMuted) return MuteAll();
    // Goes through the switches rather than UnmuteAll, so a sound whose switch is off stays muted.
    FollowSwitch(SoundType::Common);
    FollowSwitch(SoundType::Music);
}

void SoundManager::SetBlocked(bool blocked, const std::string& reason) {
    // The flag makes later sounds start muted through IsEnabled; SetMutedAll reaches those already
    // active.
    isBlocked = blocked;
    SetMutedAll(blocked, reason);
}

void SoundManager::SetIsGamePaused(bool isPaused) {
    if (isPaused == isGamePaused) return;
    isGamePaused = isPaused;
    // Releases the loops that Play held back. One that is paused for another reason as well stays
    // paused.
    if (!isPaused) UnpauseAll(GAME_PAUSED);
}

bool SoundManager::IsValidKey(const SoundKey& soundKey) const {
    // Only tells that the table has the key; Play may still refuse it, for instance for want of
    // clips.
    return !soundKey.IsKeyEmpty() && soundManagerConfig->SoundConfigs().contains(soundKey.key);
}

SoundHandle PlaySound(const SoundKey& soundKey) {
    SoundManager* sounds = SoundManager::Instance();
    return sounds ? sounds->Play(soundKey) : SoundHandle();
}

void StopSound(SoundHandle& sound) {
    if (SoundManager* sounds = SoundManager::Instance()) sounds->Stop(sound);
    // The caller's handle is cleared even where there is no manager.
    sound = nullptr;
}

} // namespace QorCommon

#pragma once

#include "foundation/sound/AudioSourceWrapper.h"
#include "foundation/sound/SoundDelaysController.h"
#include "foundation/sound/SoundKey.h"

#include <optional>

namespace QorCommon {

/// Plays the sounds of the sound table by their keys. There is one for the whole application.
///
/// It keeps the number of sounds within limits, follows the player's switches for sound and music, and pauses
/// and mutes for reasons: a sound goes on when its last reason is gone. What is stopped ends with the next
/// frame.
class SoundManager final : public Component {
public:
    using Callback = AudioSourceWrapper::Callback;
    static constexpr char GAME_PAUSED[] = "game_paused";

    Asset<SoundManagerConfig> soundManagerConfig = "sounds";

    SoundManager() = default;
    explicit SoundManager(Asset<SoundManagerConfig> config) : soundManagerConfig(std::move(config)) {}

    /// Null where there is none.
    static SoundManager* Instance() { return instance.Get(); }

    /// Nothing is played for an empty or unknown key, or when the sound's own rules refuse it. The callback
    /// runs when the sound has ended, for whatever reason.
    SoundHandle Play(const SoundKey& soundKey, Callback finishPlayCallback = nullptr);
    SoundHandle Play(const SoundKey& soundKey, float additionalDelay, Callback finishPlayCallback = nullptr);
    /// At a place in the world, else at the manager's own: only positional sounds are heard from there.
    SoundHandle Play(const SoundKey& soundKey, Vec3 position, Callback finishPlayCallback = nullptr,
                     float additionalDelay = 0);
    /// Adds the clip to the sound table where the key is new.
    SoundHandle AddSoundAndPlay(const SoundKey& soundKey, Asset<AudioClip> soundClip,
                                Callback finishPlayCallback = nullptr);
    /// Fades run in unscaled time. Without a target the sound gets its own volume.
    SoundHandle PlaySoundWithFade(const SoundKey& soundKey, float duration,
                                  std::optional<float> targetVolume = std::nullopt,
                                  Callback finishPlayCallback = nullptr, float additionalDelay = 0);

    // All of these ignore a sound that is gone.
    void StopSoundWithFade(SoundHandle sound, float duration,
                           std::function<void()> callbackSoundFinishFadeOut = nullptr);
    void FadeSound(SoundHandle sound, float duration, float destinationVolume);
    /// False for a sound that is gone.
    bool Stop(SoundHandle sound);
    void Pause(SoundHandle sound, const std::string& reason = "");
    void Unpause(SoundHandle sound, const std::string& reason = "");
    void Mute(SoundHandle sound, const std::string& reason = "") { SetMuted(sound, true, reason); }
    void Unmute(SoundHandle sound, const std::string& reason = "") { SetMuted(sound, false, reason); }
    void SetMuted(SoundHandle sound, bool isMuted, const std::string& reason = "");

    void StopAll();
    void PauseAll(const std::string& reason = "");
    void UnpauseAll(const std::string& reason = "");
    /// Only sounds that must not be heard while the game is paused.
    void PauseAllInGameSounds(SoundType soundType, const std::string& reason = "");
    void UnpauseAllInGameSounds(SoundType soundType, const std::string& reason = "");
    void MuteAll(const std::string& reason = "") { SetMutedAll(true, reason); }
    void UnmuteAll(const std::string& reason = "") { SetMutedAll(false, reason); }
    void SetMutedAll(bool isMuted, const std::string& reason = "");

    /// The player's switches, which are remembered. Both read as off while the manager is blocked.
    bool IsSoundEnabled() const { return IsEnabled(SoundType::Common); }
    bool IsMusicEnabled() const { return IsEnabled(SoundType::Music); }
    bool IsEnabled(SoundType soundType) const;
    void SetSoundEnabled(bool isEnabled) { Switch(SoundType::Common, isEnabled); }
    void SetMusicEnabled(bool isEnabled) { Switch(SoundType::Music, isEnabled); }
    void ToggleSoundAvailability(bool isEnabled) { SetSoundEnabled(isEnabled); }

    /// Silences what plays now; false lets it follow the switches again.
    void SetMutedGlobally(bool isMuted);
    void SetBlocked(bool isBlocked, const std::string& reason);
    /// Meanwhile new sounds that must not be heard in a pause are refused, or wait. Those that play already
    /// are left alone: see `PauseAllInGameSounds`.
    void SetIsGamePaused(bool isPaused);

    bool IsValidKey(const SoundKey& soundKey) const;
    /// All live sounds, in the order in which they were started.
    const std::vector<SoundHandle>& ActiveSounds() const { return activeSounds; }

    void Created() override;
    void Update(float deltaTime) override;
    void Destroyed() override;

private:
    struct Request {
        const SoundKey& soundKey;
        std::optional<Vec3> position;
        float additionalDelay = 0;
        Callback finishPlayCallback, startPlayingCallback;
    };
    SoundHandle Play(Request request);
    /// Null when it is refused.
    const SoundConfig* FindConfig(const std::string& key);
    void CheckActiveSounds(const std::string& key);
    void Switch(SoundType soundType, bool isEnabled);
    void FollowSwitch(SoundType soundType);
    template <class Call> void ForEach(Call call);

    inline static Ref<SoundManager> instance;
    std::vector<SoundHandle> activeSounds, soundsToRemove;
    std::unordered_map<std::string, std::vector<SoundHandle>> activeSoundsByKey;
    SoundDelaysController soundDelaysController;
    bool isSoundEnabled = true, isMusicEnabled = true, isBlocked = false, isGamePaused = false;
    BOOST_DESCRIBE_CLASS(SoundManager, (), (soundManagerConfig), (), ())
};

// For who needs no more than this; silent where there is no manager.
SoundHandle PlaySound(const SoundKey& soundKey);
/// Also lets go of it.
void StopSound(SoundHandle& sound);

} // namespace QorCommon

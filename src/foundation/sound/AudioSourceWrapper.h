#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Tweens.h"
#include "engine/scene/World.h"
#include "foundation/sound/SoundManagerConfig.h"

#include <functional>
#include <string>
#include <vector>

namespace QorCommon {

class SoundManager;

/// One sound that the sound manager plays. It is gone once the sound has ended: keep a `SoundHandle`.
///
/// It can be paused and muted for several reasons at once, and goes on when the last one is lifted.
class AudioSourceWrapper final : public Component {
public:
    using Callback = std::function<void(AudioSourceWrapper&)>;

    /// The manager lets go of it: it has ended, or was stopped.
    Event<AudioSourceWrapper&> OnFinished;

    explicit AudioSourceWrapper(Audio& audio) : source(audio) {}

    void Initialize(const SoundManager& manager, const SoundConfig& config, Callback finishPlayCallback);
    /// `startPlayingCallback` runs when the delay is over, just before the first clip.
    void Play(float delay, Callback startPlayingCallback = nullptr);
    /// For the manager, once a frame.
    void Step(float deltaTime);
    void Finish();

    void Pause(const std::string& reason = "");
    /// Also lifts a pause that had no reason.
    void Unpause(const std::string& reason = "");
    void Mute(const std::string& reason = "");
    void Unmute(const std::string& reason = "");
    void SetMuted(bool isMuted) { source.SetMuted(isMuted); }
    /// In unscaled time, from the volume that it has now. The latest fade counts.
    void Fade(float volume, float duration);

    bool IsLoop() const { return isLoop || config->shouldChangeSoundsWhileLooping; }
    /// It has been heard and is over; a loop never is.
    bool IsDone() const { return hasStarted && !IsLoop() && !source.IsActive(); }
    bool IsPaused() const { return !pausedReasons.empty(); }
    bool IsMuted() const { return source.IsMuted(); }
    const std::vector<std::string>& PausedReasons() const { return pausedReasons; }
    const std::vector<std::string>& MutedReasons() const { return mutedReasons; }

    float Time() const { return source.GetPosition(); }
    void SetTime(float seconds) { source.SetPosition(seconds); }
    float Volume() const { return volume; }
    void SetVolume(float newVolume);
    float Pitch() const { return pitch; }
    void SetPitch(float newPitch);
    /// The volume that was drawn for it.
    float StartVolume() const { return startVolume; }
    /// For how long its key stays silent after it.
    float DelayBetweenSounds() const { return delayBetweenSounds; }
    const Asset<AudioClip>& Clip() const { return clip; }
    const SoundConfig& Config() const { return *config; }
    SoundType TypeOfSound() const { return config->soundType; }

    std::string ToString() const;

    void Destroyed() override { source.Stop(); }

private:
    void Start();
    void PlayClip();
    /// As it is heard from where the camera is.
    void Place();
    /// Higher while it comes nearer, lower while it goes away.
    void BendPitch(float deltaTime);

    AudioSource source;
    const SoundManager* soundManager = nullptr;
    const SoundConfig* config = nullptr;
    Asset<AudioClip> clip;
    Callback startPlayingCallback, finishPlayCallback;
    std::vector<std::string> mutedReasons, pausedReasons;
    float volume = 1, startVolume = 1, pitch = 1, delayBetweenSounds = 0;
    float distance = 0;   // from the camera
    float speeds[3] = {}; // away from it, in the last frames
    bool isLoop = false, hasStarted = false;
    float untilNextClip = 0, loopSoundsInterval = 0; // of a changing loop
    Ref<Tween> delayedPlaySound, fade;
};

using SoundHandle = Ref<AudioSourceWrapper>;

} // namespace QorCommon

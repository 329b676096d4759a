/*
 * Plays one configured sound with a random clip, volume and pitch, and keeps it placed relative to
 * the main camera. Initialize must come first, since playing and stepping read the config; it
 * keeps pointers to manager and config, so both must outlive their use here. Play starts at once
 * or after a delay. Step then updates volume, pan and pitch and, where the config wants changing
 * sounds, starts one clip after another.
 */
#include "foundation/sound/AudioSourceWrapper.h"

#include "engine/render/Camera.h"
#include "foundation/sound/SoundManager.h"

#include <algorithm>
#include <utility>

namespace QorCommon {

void AudioSourceWrapper::Initialize(const SoundManager& manager, const SoundConfig& soundConfig,
                                    Callback finishCallback) {
    soundManager = &manager;
    config = &soundConfig;
    clip = config->RandomClip();
    // With changing sounds Step does the repeating; a looping source would stay active and block
    // the next clip.
    isLoop = config->loop && !config->shouldChangeSoundsWhileLooping;
    startVolume = config->RandomVolume();
    SetVolume(startVolume);
    source.SetGroup(config->outputGroup);
    SetPitch(config->RandomPitch());
    delayBetweenSounds = config->delayBetweenSounds.RandomValue();
    finishPlayCallback = std::move(finishCallback);
}

void AudioSourceWrapper::Play(float delay, Callback startCallback) {
    // Stored first, because Start may call it right away.
    startPlayingCallback = std::move(startCallback);
    if (delay <= 0) return Start();
    delayedPlaySound = GetWorld().tweens.Call(delay, [this] { Start(); }).SetUnscaled().Link(GetObject());
}

void AudioSourceWrapper::Start() {
    hasStarted = true;
    if (!config->shouldChangeSoundsWhileLooping) return PlayClip();
    // No clip plays yet; the first one comes from Step when this time has run out.
    untilNextClip = config->firstLoopSoundsInterval.RandomValue();
    loopSoundsInterval = config->loopSoundsInterval.RandomValue();
}

void AudioSourceWrapper::PlayClip() {
    // Emptied before the call, so only the first clip reports a start, not those that follow from
    // Step.
    if (const auto callback = std::exchange(startPlayingCallback, nullptr)) callback(*this);
    source.Play(clip, isLoop);
}

void AudioSourceWrapper::SetVolume(float newVolume) {
    volume = std::clamp(newVolume, 0.0f, 1.0f);
    Place();
}

void AudioSourceWrapper::Place() {
    const Camera* const ear = Camera::Main(GetWorld());
    const float blend = ear ? config->spatialBlend : 0;
    const Vec3 away = blend > 0 ? ear->GetTransform().ToLocal(GetTransform().GetPosition()) : Vec3(0);
    // At full blend the distance counts entirely, at 0 not at all: volume 0.8 and loudness 0.5
    // give 0.4 at blend 1 and 0.6 at 0.5.
    source.SetVolume(volume * Lerp(1, config->GetLoudness(glm::length(away)), blend));
    // A spread of 90 halves the sideways direction, 180 puts the sound in the middle.
    source.SetPan(Lerp(config->stereoPan, Normalized(away).x * (1 - float(config->spread) / 180), blend));
}

void AudioSourceWrapper::SetPitch(float newPitch) {
    pitch = newPitch;
    source.SetPitch(pitch);
}

void AudioSourceWrapper::BendPitch(float deltaTime) {
    constexpr float SpeedOfSound = 343;
    const Camera* const ear = Camera::Main(GetWorld());
    const float blend = ear ? config->spatialBlend : 0;
    if (blend <= 0 || deltaTime <= 0) return;
    const float now = glm::distance(ear->GetTransform().GetPosition(), GetTransform().GetPosition());
    auto& [a, b, c] = speeds;
    // Moves the last three speeds up by one. The new one is the change of distance per second,
    // positive when moving away.
    a = std::exchange(b, std::exchange(c, (now - std::exchange(distance, now)) / deltaTime));
    // The middle one of three: where the camera cuts, and at the start, a single one is without meaning.
    const float speed = std::max(std::min(a, b), std::min(std::max(a, b), c)) * config->dopplerLevel;
    // A speed of 34.3 gives 343 / 377.3, about 0.91, so the sound gets lower. The limit on
    // approaching keeps the factor at 2 or less.
    const float heard = SpeedOfSound / (SpeedOfSound + std::max(speed, -SpeedOfSound / 2));
    // Starts from the set pitch, not the source's present one, so the bending doesn't add up.
    source.SetPitch(pitch * Lerp(1, heard, blend));
}

void AudioSourceWrapper::Step(float deltaTime) {
    Place();
    BendPitch(deltaTime);
    if (!hasStarted || !config->shouldChangeSoundsWhileLooping) return;
    untilNextClip -= deltaTime;
    if (untilNextClip > 0) return;
    // Time overrun counts towards the next wait: 0.5 too late with an interval of 2 leaves 1.5.
    untilNextClip = std::max(untilNextClip + loopSoundsInterval, 0.0f);
    // This turn is skipped then; the next chance comes when the new wait is over.
    if (source.IsActive() || IsPaused()) return;
    clip = config->RandomClip();
    PlayClip();
}

void AudioSourceWrapper::Finish() {
    if (finishPlayCallback) finishPlayCallback(*this);
    OnFinished.Raise(*this);
}

void AudioSourceWrapper::Pause(const std::string& reason) {
    if (!reason.empty()) pausedReasons.push_back(reason);
    if (delayedPlaySound)
        delayedPlaySound->Pause();
    else
        source.Pause();
}

void AudioSourceWrapper::Unpause(const std::string& reason) {
    // Removes every entry of this reason, so one call undoes repeated pauses for it.
    std::erase(pausedReasons, reason);
    if (IsPaused()) return;
    if (delayedPlaySound)
        delayedPlaySound->Resume();
    else
        source.Resume();
}

void AudioSourceWrapper::Mute(const std::string& reason) {
    if (!reason.empty()) mutedReasons.push_back(reason);
    source.SetMuted(true);
}

void AudioSourceWrapper::Unmute(const std::string& reason) {
    std::erase(mutedReasons, reason);
    // Without reasons left, it still stays silent while the manager has this type of sound
    // switched off.
    if (mutedReasons.empty()) source.SetMuted(!soundManager->IsEnabled(TypeOfSound()));
}

void AudioSourceWrapper::Fade(float volume, float duration) {
    // Otherwise the old fade would go on setting the volume against the new one.
    if (fade) fade->Kill();
    fade = GetWorld()
               .tweens.To(Volume(), volume, duration, [this](float value) { SetVolume(value); })
               .SetUnscaled()
               .Link(GetObject());
}

std::string AudioSourceWrapper::ToString() const {
    const auto text = [](bool value) { return value ? "True" : "False"; };
    const bool isPlaying = source.IsActive() && !source.IsPaused();
    return "[AudioSourceWrapper] clip = " + (clip ? clip.GetName() : "null") +
           "; isPlaying = " + text(isPlaying) + "; loop = " + text(isLoop);
}

} // namespace QorCommon

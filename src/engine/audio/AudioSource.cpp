#include "engine/audio/Audio.h"

namespace Engine {

struct AudioSource::State {
    bool isActive = false, isPaused = false, isMuted = false;
    float position = 0, volume = 1, pitch = 1;
};

AudioSource::AudioSource(Audio&) : state(std::make_unique<State>()) {}
AudioSource::~AudioSource() = default;

void AudioSource::Play(Asset<AudioClip>, bool) { state->isActive = true; }
void AudioSource::Stop() { state->isActive = false; }
void AudioSource::Pause() { state->isPaused = true; }
void AudioSource::Resume() { state->isPaused = false; }
bool AudioSource::IsActive() const { return state->isActive; }
bool AudioSource::IsPaused() const { return state->isPaused; }
float AudioSource::GetPosition() const { return state->position; }
void AudioSource::SetPosition(float seconds) { state->position = seconds; }
void AudioSource::SetVolume(float volume) { state->volume = volume; }
void AudioSource::SetPitch(float pitch) { state->pitch = pitch; }
void AudioSource::SetPan(float) {}
void AudioSource::SetMuted(bool muted) { state->isMuted = muted; }
float AudioSource::GetVolume() const { return state->volume; }
float AudioSource::GetPitch() const { return state->pitch; }
bool AudioSource::IsMuted() const { return state->isMuted; }

} // namespace Engine

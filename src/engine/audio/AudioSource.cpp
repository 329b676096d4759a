/*
 * Takes sources through playing, pausing and ending, either on an OpenAL voice or, while voice is
 * 0, by adding up clock time. Follow brings the position and the active state up to date, so
 * methods that depend on elapsed time call it first. StartVoice makes the voice and End frees it.
 * Settings are stored in the state and passed on if there is a voice, so they also hold for one
 * that is made later.
 */
#include "engine/audio/Device.h"

#include <AL/al.h>

#include <algorithm>
#include <cmath>

namespace Engine {

void AudioSource::State::Follow() {
    // seenAt moves on even while the source is paused or idle, so that time is dropped instead of
    // being added by a later call.
    const double now = device.clock.UnscaledTime(), passed = now - std::exchange(seenAt, now);
    if (!isActive || isPaused) return;
    // A clip that was still being decoded gets its voice here and joins in where the clock had
    // brought it: if the last call left it at 0.8 seconds, it is heard from 0.8.
    if (isWaiting && clip->IsReady()) {
        StartVoice();
        if (voice) alSourcef(voice, AL_SEC_OFFSET, float(position));
    }
    if (voice) {
        ALint playing = 0;
        ALfloat seconds = 0;
        alGetSourcei(voice, AL_SOURCE_STATE, &playing);
        alGetSourcef(voice, AL_SEC_OFFSET, &seconds);
        position = seconds;
        if (playing == AL_STOPPED) End();
        return;
    }
    position += passed * pitch;
    const double duration = clip->GetDuration();
    if (position < duration) return;
    // A looping clip of 2 seconds that has reached 5.5 goes on at 1.5. One without length ends
    // even if it loops, since fmod by 0 gives no number.
    if (loops && duration > 0)
        position = std::fmod(position, duration);
    else
        End();
}

void AudioSource::State::End() {
    isActive = isPaused = isWaiting = false;
    position = 0;
    if (!voice) return;
    // The source goes first, because OpenAL does not delete a buffer that a source still uses.
    alDeleteSources(1, &voice);
    alDeleteBuffers(1, &sound);
    voice = sound = 0;
}

void AudioSource::State::StartVoice() {
    isWaiting = device.card && !device.isRecorder && !clip->IsReady(); // until then it goes by the clock
    if (!device.card || isWaiting) return;
    // Clears an older error, so that the check below speaks of alGenSources alone.
    alGetError();
    alGenSources(1, &voice);
    if (alGetError() != AL_NO_ERROR) { // more sounds than the card can play: this one stays silent
        voice = 0;
        return;
    }
    alGenBuffers(1, &sound);
    const AudioClip::Samples& samples = clip->GetSamples();
    alBufferData(sound, clip->channels == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, samples.data(),
                 ALsizei(samples.size() * sizeof(std::int16_t)), clip->rate);
    // OpenAL has its own copy by now. The samples reference may dangle after this call and must
    // not be used again.
    clip->Forget();
    alSourcei(voice, AL_BUFFER, ALint(sound));
    alSourcei(voice, AL_LOOPING, loops);
    // Placed relative to the listener and without rolloff, the voice uses its position for panning
    // only.
    alSourcei(voice, AL_SOURCE_RELATIVE, AL_TRUE);
    alSourcef(voice, AL_ROLLOFF_FACTOR, 0);
    alSourcef(voice, AL_PITCH, pitch);
    ShowVolume();
    ShowPan();
    alSourcePlay(voice);
}

// A volume of 0.5 in a group at 0.4 gives a gain of 0.2.
void AudioSource::State::ShowVolume() const {
    if (!voice) return;
    const auto ofGroup = device.groupVolumes.find(group);
    const float share = ofGroup == device.groupVolumes.end() ? 1 : ofGroup->second;
    alSourcef(voice, AL_GAIN, isMuted ? 0 : volume * share);
}

void AudioSource::State::ShowPan() const {
    // Keeps the voice at distance 1 in front of the listener: a pan of 0.6 becomes (0.6, 0, -0.8).
    // The root needs the range that SetPan enforces.
    if (voice) alSource3f(voice, AL_POSITION, pan, 0, -std::sqrt(1 - pan * pan));
}

AudioSource::AudioSource(Audio& audio) : state(std::make_unique<State>(*audio.device)) {
    // The device holds a bare pointer, which the destructor takes out again, so the device has to
    // outlive its sources.
    state->device.sources.push_back(this);
}

AudioSource::~AudioSource() {
    Stop();
    std::erase(state->device.sources, this);
}

void AudioSource::Play(Asset<AudioClip> clip, bool loops) {
    Stop();
    state->clip = clip.Share();
    if (!state->clip) return;
    state->loops = loops;
    state->isActive = true;
    state->seenAt = state->device.clock.UnscaledTime();
    state->StartVoice();
}

void AudioSource::Stop() { state->End(); }

void AudioSource::Pause() {
    state->Follow();
    if (!state->isActive) return;
    state->isPaused = true;
    if (state->voice) alSourcePause(state->voice);
}

void AudioSource::Resume() {
    if (!state->isPaused) return;
    // Must come before isPaused is cleared, or the length of the pause would count as played.
    state->Follow();
    state->isPaused = false;
    if (state->voice) alSourcePlay(state->voice);
}

bool AudioSource::IsActive() const {
    state->Follow();
    return state->isActive;
}

bool AudioSource::IsPaused() const { return state->isPaused; }

float AudioSource::GetPosition() const {
    state->Follow();
    return float(state->position);
}

void AudioSource::SetPosition(float seconds) {
    state->Follow();
    if (!state->isActive) return;
    // The furthest place is one frame before the end. For an empty clip this is negative, and the
    // outer max turns it into 0.
    const float last = state->clip->GetDuration() - 1 / float(state->clip->rate);
    state->position = std::max(std::min(seconds, last), 0.0f);
    if (state->voice) alSourcef(state->voice, AL_SEC_OFFSET, float(state->position));
}

void AudioSource::SetVolume(float volume) {
    state->volume = std::clamp(volume, 0.0f, 1.0f);
    state->ShowVolume();
}

void AudioSource::SetPitch(float pitch) {
    state->Follow(); // so far at the old one
    // By the clock, a pitch of 0 would freeze the position and a negative one would run it
    // backwards.
    state->pitch = std::max(pitch, 0.01f);
    if (state->voice) alSourcef(state->voice, AL_PITCH, state->pitch);
}

void AudioSource::SetPan(float pan) {
    state->pan = std::clamp(pan, -1.0f, 1.0f);
    state->ShowPan();
}

void AudioSource::SetMuted(bool muted) {
    state->isMuted = muted;
    state->ShowVolume();
}

void AudioSource::SetGroup(std::string group) {
    state->group = std::move(group);
    state->ShowVolume();
}

float AudioSource::GetVolume() const { return state->volume; }
bool AudioSource::IsMuted() const { return state->isMuted; }

} // namespace Engine

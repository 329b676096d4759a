#include "engine/audio/Device.h"

#include <AL/al.h>
#include <AL/alext.h>

#include <algorithm>

namespace Engine {

Audio::Audio(const Clock& clock) : device(std::make_unique<Device>(clock)) {}

Audio::~Audio() {
    if (!device->card) return;
    alcMakeContextCurrent(nullptr);
    alcDestroyContext(device->context);
    alcCloseDevice(device->card);
}

bool Audio::OpenDevice() {
    if (device->card) return true;
    device->card = alcOpenDevice(nullptr);
    device->context = device->card ? alcCreateContext(device->card, nullptr) : nullptr;
    if (device->context && alcMakeContextCurrent(device->context)) return true;
    if (device->context) alcDestroyContext(device->context);
    if (device->card) alcCloseDevice(device->card);
    device->context = nullptr;
    device->card = nullptr;
    Log::Info("No sound card answers: playing silently.");
    return false;
}

void Audio::SetResting(bool rests) {
    if (!device->card) return; // the clock rests, too
    const char* const name = rests ? "alcDevicePauseSOFT" : "alcDeviceResumeSOFT";
    if (const auto call = LPALCDEVICEPAUSESOFT(alcGetProcAddress(device->card, name))) call(device->card);
}

void Audio::SetMasterVolume(float volume) {
    if (device->card) alListenerf(AL_GAIN, std::clamp(volume, 0.0f, 1.0f));
}

void Audio::Update() {
    for (AudioSource* source : device->sources) source->state->Follow();
}

int Audio::CountActive() const {
    return int(std::count_if(device->sources.begin(), device->sources.end(),
                             [](const AudioSource* source) { return source->IsActive(); }));
}

} // namespace Engine

#include "engine/audio/Device.h"

#include <AL/al.h>
#include <AL/alext.h>
#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>

namespace Engine {

namespace {

/// The sound libraries write a page about each card that isn't there: keeps it off the terminal.
class Hush final {
public:
    Hush() : terminal(dup(STDERR_FILENO)), nowhere(open("/dev/null", O_WRONLY)) {
        std::fflush(stderr);
        dup2(nowhere, STDERR_FILENO);
    }
    ~Hush() {
        std::fflush(stderr);
        dup2(terminal, STDERR_FILENO);
        close(terminal);
        close(nowhere);
    }
    Hush(const Hush&) = delete;

private:
    int terminal, nowhere;
};

ALCdevice* OpenCard() {
    const Hush hush;
    return alcOpenDevice(nullptr);
}

} // namespace

Audio::Audio(const Clock& clock) : device(std::make_unique<Device>(clock)) {}

Audio::~Audio() {
    if (!device->card) return;
    alcMakeContextCurrent(nullptr);
    alcDestroyContext(device->context);
    alcCloseDevice(device->card);
}

bool Audio::OpenDevice() {
    if (device->card) return true;
    device->card = OpenCard();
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

void Audio::Update() {
    for (AudioSource* source : device->sources) source->state->Follow();
}

int Audio::CountActive() const {
    return int(std::count_if(device->sources.begin(), device->sources.end(),
                             [](const AudioSource* source) { return source->IsActive(); }));
}

} // namespace Engine

/*
 * Opens an OpenAL output, either a sound card or a loopback device that renders into memory, and
 * passes volumes and updates on to the sources. Device::Use does the setup for both. A null card
 * means silence: volumes are still remembered, and the calls that need a card skip it.
 */
#include "engine/audio/Device.h"

#define AL_ALEXT_PROTOTYPES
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
    // Flushing first sends earlier text to the terminal. The descriptor belongs to the whole
    // process, so other threads' error output is lost as well while this lives.
    Hush() : terminal(dup(STDERR_FILENO)), nowhere(open("/dev/null", O_WRONLY)) {
        std::fflush(stderr);
        dup2(nowhere, STDERR_FILENO);
    }
    ~Hush() {
        // Text buffered meanwhile must go out before the terminal is back, or it would show up
        // there.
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
    // The context has to stop being current before it is destroyed, and be gone before its card
    // closes.
    alcMakeContextCurrent(nullptr);
    alcDestroyContext(device->context);
    alcCloseDevice(device->card);
}

// Takes over the opened card, which may be null, and closes it if no context can be made current.
// The wishes are pairs of attribute and value; the 0 added here ends the list, so callers leave it
// out.
bool Audio::Device::Use(ALCdevice* opened, std::vector<ALCint> wishes) {
    card = opened;
    wishes.insert(wishes.end(), {ALC_OUTPUT_LIMITER_SOFT, ALC_TRUE, 0});
    context = card ? alcCreateContext(card, wishes.data()) : nullptr;
    if (context && alcMakeContextCurrent(context)) {
        // Applies a volume that was set before there was a card.
        alListenerf(AL_GAIN, volume);
        return true;
    }
    if (context) alcDestroyContext(context);
    if (card) alcCloseDevice(card);
    context = nullptr;
    card = nullptr;
    return false;
}

bool Audio::OpenDevice() {
    // A second call finds the card and opens nothing.
    if (device->card || device->Use(OpenCard(), {})) return true;
    Log::Info("No sound card answers: playing silently.");
    return false;
}

bool Audio::OpenRecorder() {
    device->isRecorder = device->Use(alcLoopbackOpenDeviceSOFT(nullptr),
                                     {ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT, ALC_FORMAT_TYPE_SOFT,
                                      ALC_FLOAT_SOFT, ALC_FREQUENCY, RecordingRate});
    return device->isRecorder;
}

std::vector<float> Audio::Record(int pairs) {
    // Two floats a pair, left and right: 480 pairs give 960 samples. Without a recorder they stay
    // zero.
    std::vector<float> samples(std::size_t(pairs) * 2);
    if (device->isRecorder) alcRenderSamplesSOFT(device->card, samples.data(), pairs);
    return samples;
}

void Audio::SetResting(bool rests) {
    if (!device->card) return; // the clock rests, too
    rests ? alcDevicePauseSOFT(device->card) : alcDeviceResumeSOFT(device->card);
}

void Audio::Update() {
    for (AudioSource* source : device->sources) source->state->Follow();
}

void Audio::SetVolume(float volume) {
    device->volume = volume;
    if (device->card) alListenerf(AL_GAIN, volume);
}

void Audio::SetGroupVolume(const std::string& group, float volume) {
    device->groupVolumes[group] = std::clamp(volume, 0.0f, 1.0f);
    // Refreshes all sources, whatever their group.
    for (const AudioSource* source : device->sources) source->state->ShowVolume();
}

int Audio::CountActive() const {
    return int(std::count_if(device->sources.begin(), device->sources.end(),
                             [](const AudioSource* source) { return source->IsActive(); }));
}

} // namespace Engine

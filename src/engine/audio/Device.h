#pragma once

#include "engine/audio/Audio.h"
#include "engine/scene/Clock.h"

#include <AL/alc.h>

#include <map>

// How sound output looks from the inside. Only the .cpp files of this folder include this.
namespace Engine {

struct Audio::Device {
    explicit Device(const Clock& clock) : clock(clock) {}

    const Clock& clock;
    std::vector<AudioSource*> sources;
    ALCdevice* card = nullptr;
    ALCcontext* context = nullptr;
    bool isRecorder = false;
    float volume = 1;
    std::map<std::string, float> groupVolumes;

    /// Sound goes to the card from now on, unless there is none.
    bool Use(ALCdevice* opened, std::vector<ALCint> wishes);
};

struct AudioSource::State {
    explicit State(Audio::Device& device) : device(device) {}

    Audio::Device& device;
    std::shared_ptr<AudioClip> clip;
    std::string group;
    bool isActive = false, isPaused = false, isMuted = false, loops = false;
    bool isWaiting = false; // for its clip, before the sound card can play it
    float volume = 1, pitch = 1, pan = 0;
    unsigned voice = 0, sound = 0; // the sound card's source and buffer; 0 while it plays by the clock
    double position = 0, seenAt = 0;

    /// Takes over how far it has got, and whether it is over.
    void Follow();
    void End();
    void StartVoice();
    void ShowVolume() const;
    void ShowPan() const;
};

} // namespace Engine

#pragma once

#include "engine/scene/Content.h"

#include <chrono>
#include <future>
#include <memory>
#include <string>
#include <vector>

namespace Engine {

class Clock;

/// A sound in memory. A long one is handed out at once, and decoded in a thread of its own.
class AudioClip final {
public:
    using Samples = std::vector<std::int16_t>; // channels interleaved

    AudioClip(int rate, int channels, Samples samples);
    AudioClip(int rate, int channels, std::size_t length, std::shared_future<Samples> samples)
        : rate(rate), channels(channels), length(length), samples(std::move(samples)) {}

    int rate, channels;
    float GetDuration() const { return float(length) / float(rate * channels); }
    bool IsReady() const { return samples.wait_for(std::chrono::seconds(0)) == std::future_status::ready; }
    /// Waits until they are there.
    const Samples& GetSamples() const { return samples.get(); }

private:
    std::size_t length; // in samples
    std::shared_future<Samples> samples;
};

/// "sounds/button" loads content/sounds/button.ogg.
template <> struct ContentLoader<AudioClip> {
    static std::shared_ptr<AudioClip> Load(const std::string& name);
};

class Audio;

/// Plays one clip. Without a sound card, and offscreen, its position follows the frame clock.
class AudioSource final {
public:
    explicit AudioSource(Audio& audio);
    ~AudioSource();
    AudioSource(const AudioSource&) = delete;

    void Play(Asset<AudioClip> clip, bool loops = false);
    void Stop();
    void Pause();
    void Resume();
    /// From Play until the clip has ended or was stopped, pauses included.
    bool IsActive() const;
    bool IsPaused() const;
    float GetPosition() const; // seconds
    void SetPosition(float seconds);

    void SetVolume(float volume); // 0 to 1
    void SetPitch(float pitch);
    /// −1 is left, 1 right; stereo clips stay as they are.
    void SetPan(float pan);
    /// Silent, while time runs on.
    void SetMuted(bool muted);
    float GetVolume() const;
    float GetPitch() const;
    bool IsMuted() const;

private:
    friend class Audio;
    struct State;
    std::unique_ptr<State> state;
};

/// The sound output of a world.
class Audio final {
public:
    explicit Audio(const Clock& clock);
    ~Audio();

    /// Opens the sound card for the sounds to come; says false, and plays silently by the clock, when there
    /// is none.
    bool OpenDevice();
    /// Holds everything for as long as nobody watches.
    void SetResting(bool rests);
    /// Once a frame.
    void Update();
    int CountActive() const;

private:
    friend class AudioSource;
    struct Device;
    std::unique_ptr<Device> device;
};

} // namespace Engine

#pragma once

#include "engine/scene/Content.h"

#include <functional>
#include <future>
#include <memory>
#include <string>
#include <vector>

namespace Engine {

class Clock;

/// A sound. It is decoded when a sound card first asks for it, since without one nobody hears it.
class AudioClip final {
public:
    using Samples = std::vector<std::int16_t>; // channels interleaved

    AudioClip(int rate, int channels, Samples samples);
    AudioClip(int rate, int channels, std::size_t length, std::function<Samples()> decode)
        : rate(rate), channels(channels), length(length), decode(std::move(decode)) {}

    int rate, channels;
    float GetDuration() const { return float(length) / float(rate * channels); }
    /// False as long as a thread of its own decodes a long one; the first call begins that.
    bool IsReady() const;
    /// Waits until they are there.
    const Samples& GetSamples() const;
    /// The card has them now. A long one is decoded anew the next time: tunes would fill the memory.
    void Forget();

private:
    bool IsLong() const;

    std::size_t length; // in samples
    std::function<Samples()> decode;
    mutable std::shared_future<Samples> samples; // since they were first asked for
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
    /// Sounds of a group have a loudness in common (`Audio::SetGroupVolume`); "" is none.
    void SetGroup(std::string group);
    float GetVolume() const;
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
    /// In place of a card: nothing is heard, and time passes only as `Record` gives what would be.
    bool OpenRecorder();
    /// Both channels in turns, `RecordingRate` pairs a second.
    std::vector<float> Record(int pairs);
    static constexpr int RecordingRate = 44100;
    /// Holds everything for as long as nobody watches.
    void SetResting(bool rests);
    /// Once a frame.
    void Update();
    int CountActive() const;

    /// How loud all of it is. Above 1 only the loudest moments are held down, so that nothing clips.
    void SetVolume(float volume);
    /// From 0 to 1, also for what is playing; a group that nobody has set has 1.
    void SetGroupVolume(const std::string& group, float volume);

private:
    friend class AudioSource;
    struct Device;
    std::unique_ptr<Device> device;
};

} // namespace Engine

#pragma once

#include "engine/audio/Audio.h"
#include "engine/math/Math.h"
#include "foundation/types/MinMax.h"

#include <boost/describe/enum.hpp>
#include <map>
#include <string>
#include <unordered_map>
#include <vector>

namespace QorCommon {

/// Which of the player's two switches a sound follows.
enum class SoundType { Common = 0, Music = 1 };
BOOST_DESCRIBE_ENUM(SoundType, Common, Music)

/// How a sound fades with distance: to a half, a third … at two, three … times the least one, or evenly.
enum class RolloffMode { Logarithmic = 0, Linear = 1 };
BOOST_DESCRIBE_ENUM(RolloffMode, Logarithmic, Linear)

/// How one sound of the table is played. Where there is a range, each play draws from it.
struct SoundConfig {
    std::vector<Asset<AudioClip>> clips; // each play picks one
    SoundType soundType = SoundType::Common;
    std::string outputGroup; // whose loudness it shares (`Audio::SetGroupVolume`); "" is none
    bool loop = false;
    /// Instead of looping one clip: a new pick again and again, with a wait before the first and between
    /// them.
    bool shouldChangeSoundsWhileLooping = false;
    MinMaxValue firstLoopSoundsInterval, loopSoundsInterval;
    Vec2 volumeRange{1, 1}, pitchRange{1, 1}; // from, to
    float stereoPan = 0;
    /// 0 is heard alike from everywhere, 1 only from its place, as far as the camera is away from it.
    float spatialBlend = 0;
    float dopplerLevel = 1; // how much the pitch of what comes nearer rises
    int spread = 0;         // of its place: 0 a point, 180 the middle, 360 left and right swapped
    RolloffMode rolloffMode = RolloffMode::Logarithmic;
    float minDistance = 1;   // within it, it is loudest
    float maxDistance = 500; // beyond it, it fades no more
    float startPlayDelay = 0;
    /// Above 0, one sound at a time, and none for so long after it has ended.
    MinMaxValue delayBetweenSounds;
    /// False: while the game is paused it is refused, or, when it loops, waits for the game to go on.
    bool canPlayOnGamePaused = true;
    /// Never stopped to make room for another sound.
    bool shouldIgnoreLimit = false;

    Asset<AudioClip> RandomClip() const;
    float RandomVolume() const;
    float RandomPitch() const;
    /// The share of its volume that arrives.
    float GetLoudness(float distance) const;

    BOOST_DESCRIBE_CLASS(SoundConfig, (),
                         (clips, soundType, outputGroup, loop, shouldChangeSoundsWhileLooping,
                          firstLoopSoundsInterval, loopSoundsInterval, volumeRange, pitchRange, stereoPan,
                          spatialBlend, dopplerLevel, spread, rolloffMode, minDistance, maxDistance,
                          startPlayDelay, delayBetweenSounds, canPlayOnGamePaused, shouldIgnoreLimit),
                         (), ())
};

/// One line of the sound table.
struct SoundConfigInfo {
    std::string soundKey;
    SoundConfig soundConfig;
    BOOST_DESCRIBE_CLASS(SoundConfigInfo, (), (soundKey, soundConfig), (), ())
};

/// The sound table, `content/sounds.json`, and how many sounds may be heard at once: in all, and of one key.
struct SoundManagerConfig {
    bool silenceNoSoundExceptions = false;
    float masterVolume = 1; // of all sounds together (`Audio::SetVolume`)
    std::vector<SoundConfigInfo> soundsConfigs;
    int maxSoundsCount = 10;
    std::map<std::string, int> soundsLimiter;

    /// By key. Sounds that are added to it stay for as long as the table is loaded.
    std::unordered_map<std::string, SoundConfig>& SoundConfigs();

    BOOST_DESCRIBE_CLASS(SoundManagerConfig, (),
                         (silenceNoSoundExceptions, masterVolume, soundsConfigs, maxSoundsCount,
                          soundsLimiter),
                         (), ())

private:
    std::unordered_map<std::string, SoundConfig> soundConfigByKey;
};

} // namespace QorCommon

template <> struct Engine::ContentLoader<QorCommon::SoundManagerConfig> {
    static std::shared_ptr<QorCommon::SoundManagerConfig> Load(const std::string& name);
};

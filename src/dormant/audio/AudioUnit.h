#pragma once

#include "engine/audio/Audio.h"
#include "foundation/types/MinMax.h"
#include "ui/animations/TweenAnimationInfo.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

namespace QorCommon::AudioPlaying {

enum class InGameAudioType { Sound = 0, Background = 1 };
BOOST_DESCRIBE_ENUM(InGameAudioType, Sound, Background)

/// How a sound swells, and how it fades.
struct AudioAnimationInfos {
    TweenAnimationInfo enableAudioAnimationInfo, disableAudioAnimationInfo;
    BOOST_DESCRIBE_CLASS(AudioAnimationInfos, (), (enableAudioAnimationInfo, disableAudioAnimationInfo), (),
                         ())
};

struct AudioInfo {
    /// The same id stays silent for so long after it has started.
    float delayBetweenSameSounds = 0;
    float delayToPlaySound = 0;
    float pitch = 1;
    int priority = 128;
    float minVolume = 0, maxVolume = 0; // it swells from one to the other
    bool isRandomPitch = false;
    MinMaxValue randomPitchValue;
    bool loop = false;
    bool isRewriteSoundAnimationInfo = false; // its own animations instead of the player's
    AudioAnimationInfos audioAnimationInfo;
    BOOST_DESCRIBE_CLASS(AudioInfo, (),
                         (delayBetweenSameSounds, delayToPlaySound, pitch, priority, minVolume, maxVolume,
                          isRandomPitch, randomPitchValue, loop, isRewriteSoundAnimationInfo,
                          audioAnimationInfo),
                         (), ())
};

/// A sound as it is authored, with others that are heard together with it.
struct AudioUnit {
    InGameAudioType inGameAudioType = InGameAudioType::Sound;
    std::string clipPath;
    Asset<AudioClip> clip;
    std::vector<AudioUnit> additionalClipsToPlay;
    std::string audioMixerGroup;
    AudioInfo audioInfo;
    BOOST_DESCRIBE_CLASS(AudioUnit, (),
                         (inGameAudioType, clipPath, clip, additionalClipsToPlay, audioMixerGroup, audioInfo),
                         (), ())
};

/// Content by the path that it had in the project's resource folders.
struct AudioLoader {
    static constexpr char CHUNK_PRE_PATH[] = "Assets/Resources/";
    static constexpr char MP3_EXTENSION[] = ".mp3", WAV_EXTENSION[] = ".wav";

    static std::string PrepareObjectPath(std::string path);
    template <class T> static Asset<T> LoadObject(const std::string& path) { return PrepareObjectPath(path); }
};

} // namespace QorCommon::AudioPlaying

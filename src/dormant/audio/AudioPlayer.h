#pragma once

#include "dormant/audio/AudioUnit.h"
#include "engine/core/Event.h"
#include "engine/scene/World.h"

#include <map>
#include <optional>

namespace QorCommon::AudioPlaying {

/// One sound of the player: lent to a play, and taken back when that has ended.
class AudioSourceController final {
public:
    explicit AudioSourceController(Audio& audio) : audioSource(audio) {}

    AudioSource audioSource;
    AudioUnit audioUnit;
    std::string PlaingId;
    /// Another number for each play that it is lent to; 0 while it rests.
    int play = 0;
};

/// Plays sounds by an id of the caller's choice. The same id doesn't start again too soon, sounds swell and
/// fade, and the player's switches for music and sound are remembered.
class AudioPlayer final : public Component {
public:
    static constexpr int AUDIO_SOURCE_POOL_COUNT = 20;
    static constexpr char IS_MUSIC_ENABLED_SAVE_KEY[] = "is_music_enabled";
    static constexpr char IS_SOUND_ENABLED_SAVE_KEY[] = "is_sound_enabled";
    using Playing = std::vector<AudioSourceController*>;

    inline static Event<bool> OnMusicEnableStateChange, OnSoundEnableStateChange;

    AudioAnimationInfos defaultAudioAnimationInfo;

    /// The first one; null where there is none.
    static AudioPlayer* Instance() { return instance.Get(); }

    void PlayAudio(const AudioUnit& audioUnit, const std::string& id, bool force = false,
                   bool isOnlyOneSoundLikeThis = false);
    /// All that plays for the id fades.
    void StopAudio(const std::string& id, std::optional<TweenAnimationInfo> animationInfo = std::nullopt);
    const std::map<std::string, Playing>& PlayingObjects() const { return playingObjects; }

    static bool IsMusicEnabled();
    static void SetMusicEnabled(bool isEnabled);
    static bool IsSoundEnabled();
    static void SetSoundEnabled(bool isEnabled);

    void Created() override;
    void Update(float deltaTime) override;

private:
    bool IsLocked(const AudioUnit& audioUnit, const std::string& id);
    const AudioAnimationInfos& GetAnimations(const AudioUnit& audioUnit) const;
    AudioSourceController& Take();
    void Start(AudioSourceController& sound);
    void Stop(AudioSourceController& sound);

    inline static Ref<AudioPlayer> instance;
    std::vector<std::unique_ptr<AudioSourceController>> sounds;
    Playing audioPool;                             // those that rest
    std::map<std::string, float> currentIdToDelay; // seconds since each id last started
    std::map<std::string, Playing> playingObjects;
    int lastPlay = 0;
    BOOST_DESCRIBE_CLASS(AudioPlayer, (), (defaultAudioAnimationInfo), (), ())
};

} // namespace QorCommon::AudioPlaying

/*
 * Plays clips under ids with a pool of reusable sounds. PlayAudio asks the lock, takes a sound and
 * lists it under its id, and Start makes it heard, at once or after a delay. StopAudio fades all
 * sounds of an id, while Update collects those that have ended by themselves; both ways lead to
 * Stop, which returns the sound to the pool. The play number ties these steps together: negative
 * while the start is pending, positive once heard, 0 at rest.
 */
#include "dormant/audio/AudioPlayer.h"

#include "engine/core/Random.h"
#include "engine/scene/ComponentType.h"
#include "foundation/prefs/CustomPlayerPrefs.h"

COMPONENT(QorCommon::AudioPlaying::AudioPlayer)

namespace QorCommon::AudioPlaying {

std::string AudioLoader::PrepareObjectPath(std::string path) {
    // Each piece is removed wherever it occurs: "Assets/Resources/Music/a.mp3" becomes "Music/a".
    for (const std::string_view piece : {CHUNK_PRE_PATH, MP3_EXTENSION, WAV_EXTENSION})
        for (std::size_t at; (at = path.find(piece)) != std::string::npos;) path.erase(at, piece.size());
    return path;
}

// Read and written past the wrapper, whose switch for saving doesn't count here.
bool AudioPlayer::IsMusicEnabled() {
    // Where nothing has been saved yet, the default of 1 counts as on.
    return CustomPlayerPrefs::GetStore().GetInt(IS_MUSIC_ENABLED_SAVE_KEY, 1) == 1;
}
bool AudioPlayer::IsSoundEnabled() {
    return CustomPlayerPrefs::GetStore().GetInt(IS_SOUND_ENABLED_SAVE_KEY, 1) == 1;
}
void AudioPlayer::SetMusicEnabled(bool isEnabled) {
    CustomPlayerPrefs::GetStore().SetInt(IS_MUSIC_ENABLED_SAVE_KEY, isEnabled);
    OnMusicEnableStateChange.Raise(isEnabled);
}
void AudioPlayer::SetSoundEnabled(bool isEnabled) {
    CustomPlayerPrefs::GetStore().SetInt(IS_SOUND_ENABLED_SAVE_KEY, isEnabled);
    OnSoundEnableStateChange.Raise(isEnabled);
}

void AudioPlayer::Created() {
    // Only one player stays: a later one removes its object before it has made any sounds or
    // raised an event.
    if (instance) return GetObject().Destroy();
    instance = this;
    for (int i = 0; i < AUDIO_SOURCE_POOL_COUNT; ++i)
        audioPool.push_back(
            sounds.emplace_back(std::make_unique<AudioSourceController>(GetWorld().audio)).get());
    // Stores the value that was just read, which changes nothing in the settings but tells the
    // listeners the state at the start.
    SetMusicEnabled(IsMusicEnabled());
    SetSoundEnabled(IsSoundEnabled());
    GetObject().SetParent(nullptr);
    GetObject().OutliveScenes();
}

void AudioPlayer::Update(float deltaTime) {
    for (auto& [id, delay] : currentIdToDelay) delay += deltaTime;
    // A sound that still waits for its delay isn't active either; its negative number keeps it
    // from being taken back before it was heard.
    for (const auto& sound : sounds)
        if (sound->play > 0 && !sound->audioSource.IsActive()) Stop(*sound);
}

bool AudioPlayer::IsLocked(const AudioUnit& audioUnit, const std::string& id) {
    const auto [delay, isNew] = currentIdToDelay.try_emplace(id, 0.0f);
    if (!isNew && delay->second < audioUnit.audioInfo.delayBetweenSameSounds) return true;
    delay->second = 0;
    return false;
}

const AudioAnimationInfos& AudioPlayer::GetAnimations(const AudioUnit& audioUnit) const {
    const AudioInfo& info = audioUnit.audioInfo;
    return info.isRewriteSoundAnimationInfo ? info.audioAnimationInfo : defaultAudioAnimationInfo;
}

// Grows past the initial pool when all sounds are lent out; an added one joins the pool when it is
// stopped. The sounds are held by pointer, so their addresses stay valid while the vector grows.
AudioSourceController& AudioPlayer::Take() {
    if (audioPool.empty())
        return *sounds.emplace_back(std::make_unique<AudioSourceController>(GetWorld().audio));
    AudioSourceController* const sound = audioPool.back();
    audioPool.pop_back();
    return *sound;
}

void AudioPlayer::PlayAudio(const AudioUnit& audioUnit, const std::string& id, bool force,
                            bool isOnlyOneSoundLikeThis) {
    if (!audioUnit.clip) return;
    // Asked even if the play is forced, so that a forced play of an unlocked id also restarts its
    // time.
    const bool isLocked = IsLocked(audioUnit, id);
    if ((isLocked && !force) || (isOnlyOneSoundLikeThis && playingObjects.contains(id))) return;

    AudioSourceController& sound = Take();
    sound.audioUnit = audioUnit;
    sound.PlaingId = id;
    sound.play = -++lastPlay; // negative until it is heard
    playingObjects[id].push_back(&sound);
    const auto start = [this, &sound] { Start(sound); };
    // The delayed start carries the id, by which StopAudio can cancel it.
    if (const float delay = audioUnit.audioInfo.delayToPlaySound; delay > 0)
        GetWorld().tweens.Call(delay, start).SetId(id).Link(GetObject());
    else
        start();
    // The additional units share the id, whose time has just been reset, so without force their
    // own delay could silence them.
    for (const AudioUnit& additional : audioUnit.additionalClipsToPlay) PlayAudio(additional, id, true);
}

void AudioPlayer::Start(AudioSourceController& sound) {
    const AudioInfo& info = sound.audioUnit.audioInfo;
    // From here on the number is positive, say −7 becomes 7, and Update watches for the end of the
    // sound.
    sound.play = -sound.play;
    sound.audioSource.SetPitch(info.isRandomPitch ? Random::Shared().Float(info.randomPitchValue.minValue,
                                                                           info.randomPitchValue.maxValue)
                                                  : info.pitch);
    const TweenAnimationInfo& swelling = GetAnimations(sound.audioUnit).enableAudioAnimationInfo;
    const bool swells = swelling.Duration() > 0;
    // Without a swelling nothing would raise the volume later, so the sound begins at its maximum.
    sound.audioSource.SetVolume(swells ? info.minVolume : info.maxVolume);
    sound.audioSource.SetGroup(sound.audioUnit.audioMixerGroup);
    sound.audioSource.Play(sound.audioUnit.clip, info.loop);
    if (!swells) return;
    Tween& tween = GetWorld().tweens.To(info.minVolume, info.maxVolume, swelling.Duration(),
                                        [&sound](float volume) { sound.audioSource.SetVolume(volume); });
    swelling.Setup(tween, sound.PlaingId).Link(GetObject());
}

void AudioPlayer::StopAudio(const std::string& id, std::optional<TweenAnimationInfo> animationInfo) {
    // The id leaves the map at once, so a new play under it during the fade gets a list of its own
    // and isn't faded along.
    const auto playing = playingObjects.extract(id);
    if (playing.empty()) return;
    // Delayed starts must not fire into the fade. Their sounds keep the negative number and return
    // to the pool with the others when it completes.
    GetWorld().tweens.Kill(id);
    const Playing& fading = playing.mapped();
    // There is a first sound in every list, since Stop removes an id together with its last one.
    if (!animationInfo) animationInfo = GetAnimations(fading.front()->audioUnit).disableAudioAnimationInfo;

    // A sound that ends meanwhile may already play something else: a fade knows which play it belongs to.
    struct Fading {
        AudioSourceController* sound;
        int play;
        // The volume at the start of the fade, which the share multiplies: 0.8 is at 0.4 when half
        // the fade is left.
        float volume;
    };
    std::vector<Fading> plays;
    for (AudioSourceController* sound : fading)
        plays.push_back({sound, sound->play, sound->audioSource.GetVolume()});
    // The plays are copied into the function, because the tween calls it long after StopAudio has
    // returned.
    const auto forEach = [plays](auto action) {
        for (const Fading& entry : plays)
            if (entry.sound->play == entry.play) action(*entry.sound, entry.volume);
    };
    Tween& tween = GetWorld().tweens.To(1.0f, 0.0f, animationInfo->Duration(), [forEach](float share) {
        forEach(
            [&](AudioSourceController& sound, float volume) { sound.audioSource.SetVolume(volume * share); });
    });
    animationInfo->Setup(tween, GetObject()).OnComplete([this, forEach] {
        forEach([this](AudioSourceController& sound, float) { Stop(sound); });
    });
}

void AudioPlayer::Stop(AudioSourceController& sound) {
    sound.audioSource.Stop();
    sound.play = 0;
    audioPool.push_back(&sound);
    const auto playing = playingObjects.find(sound.PlaingId);
    // After StopAudio the id is gone, or it belongs to a newer play whose list doesn't hold this
    // sound; in both cases nothing of the newer play is touched.
    if (playing == playingObjects.end()) return;
    std::erase(playing->second, &sound);
    if (playing->second.empty()) playingObjects.erase(playing);
}

} // namespace QorCommon::AudioPlaying

/*
 * Builds a screen on which tunes and short sounds are played through one AudioPlayer. The switches
 * change the player's global music and sound settings, the tune buttons go through Jukebox, and
 * the sound buttons call the player directly. Jukebox also rewrites a label every frame from what
 * the player reports, so the text needs no notice when something starts or ends. The AudioPlayer
 * object is created before the first use of its instance.
 */
#include "dormant/audio/AudioPlayer.h"
#include "engine/render/Camera.h"
#include "engine/run/Sample.h"
#include "engine/ui/Canvas.h"
#include "samples/Controls.h"

using namespace Engine;
using namespace QorCommon::AudioPlaying;

namespace {

constexpr char Music[] = "music";

AudioUnit MakeTune(const char* clip) {
    AudioUnit tune;
    tune.inGameAudioType = InGameAudioType::Background;
    tune.clip = clip;
    tune.audioInfo.loop = true;
    tune.audioInfo.maxVolume = 0.6f;
    return tune;
}

/// Heard twice a second at the most.
AudioUnit MakeSound(const char* clip) {
    AudioUnit sound;
    sound.clip = clip;
    sound.audioInfo.minVolume = sound.audioInfo.maxVolume = 0.8f;
    sound.audioInfo.delayBetweenSameSounds = 0.5f;
    sound.audioInfo.isRandomPitch = true;
    sound.audioInfo.randomPitchValue = {0.9f, 1.15f};
    return sound;
}

/// One tune at a time, and what plays now in words.
class Jukebox final : public Component {
public:
    explicit Jukebox(Label& now) : now(now) {}

    void Play(const char* clip) {
        // The old tune is stopped even when music is disabled; only the start of the new one
        // depends on the setting. Both calls use the same key, so tunes replace one another.
        AudioPlayer::Instance()->StopAudio(Music);
        if (AudioPlayer::IsMusicEnabled()) AudioPlayer::Instance()->PlayAudio(MakeTune(clip), Music, true);
    }
    void Update(float) override {
        now.text = "";
        for (const auto& [id, sounds] : AudioPlayer::Instance()->PlayingObjects())
            for (const AudioSourceController* sound : sounds)
                now.text += id + ": " + sound->audioUnit.clip.GetName() + "\n";
    }

private:
    // Not owned: the label has to live as long as this component, which writes to it every frame.
    Label& now;
};

} // namespace

SAMPLE(jukebox, "tunes that fade into each other, and sounds that don't come too often") {
    world.Create("Camera").Add<Camera>();
    auto& player = world.Create("AudioPlayer").Add<AudioPlayer>();
    player.defaultAudioAnimationInfo = {{1.5f, 0}, {1.5f, 0}};
    SceneObject& screen = world.Create("Screen");
    ShowWhole(screen.Add<Canvas>());

    SceneObject& panel = AddBox(screen, "panel_dark", {540, -1200}, {980, 560}).GetObject();
    auto& jukebox = screen.Add<Jukebox>(AddText(panel, "", 40));
    // The captured names are themselves references, so the handlers reach the components and not
    // locals that end with this function. A plain local value would have to be captured by copy.
    AddSwitch(screen, "Music", {330, -160}, AudioPlayer::IsMusicEnabled(), [&](bool on) {
        AudioPlayer::SetMusicEnabled(on);
        if (!on) player.StopAudio(Music);
    });
    AddSwitch(screen, "Sound", {750, -160}, AudioPlayer::IsSoundEnabled(), AudioPlayer::SetSoundEnabled);
    AddButton(screen, "A calm tune", {330, -360}, [&] { jukebox.Play("sounds/music_menu"); });
    AddButton(screen, "A merry tune", {750, -360}, [&] { jukebox.Play("sounds/music_bonus"); });
    float x = 190;
    for (const char* sound : {"coin", "star_1", "balloon_pop"}) {
        // The loop variable is copied into the handler, because the handler runs long after the
        // loop. The file name is a temporary string that lives until PlayAudio returns.
        AddButton(screen, sound, {x, -560}, [&player, sound] {
            if (AudioPlayer::IsSoundEnabled())
                player.PlayAudio(MakeSound(("sounds/" + std::string(sound)).c_str()), sound);
        });
        x += 350;
    }
    jukebox.Play("sounds/music_menu");
}

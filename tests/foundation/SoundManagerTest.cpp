/*
 * Plays sounds through a manager in a small world and checks which of them live, are muted, paused
 * or faded, and for how long. Most tests fill the table first, then play by key and follow the
 * sound through its handle, which turns false once the sound is released. Stopping takes effect at
 * the next frame, so tests step the world before they look. Further tests check loudness and
 * stereo by numbers, and the delivered sound table against the content that uses it.
 */
#include "foundation/sound/SoundManager.h"

#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "engine/render/Camera.h"
#include "foundation/prefs/CommonPlayerPrefs.h"
#include "tests/RunWorld.h"

#include <gtest/gtest.h>

namespace QorCommon {
namespace {

// Silence in one channel at 1000 samples a second, so 0.1 seconds are 100 samples. Only the length
// matters to most tests.
Asset<AudioClip> Clip(float seconds, std::string name = "clip") {
    std::vector<std::int16_t> samples(std::size_t(seconds * 1000));
    return {std::make_shared<AudioClip>(AudioClip{1000, 1, std::move(samples)}), std::move(name)};
}

// The manager reads the same table that the tests hold, so an entry changed here counts for the
// sounds played afterwards.
struct SoundManagerTest : testing::Test {
    std::shared_ptr<SoundManagerConfig> table = std::make_shared<SoundManagerConfig>();
    World world;
    SoundManager& sounds = world.Create("Sounds").Add<SoundManager>(table);
    int finished = 0;

    // The switches for sound and music are remembered in the preferences and would otherwise
    // silence later tests.
    ~SoundManagerTest() override { CustomPlayerPrefs::DeleteAll(); }

    // Makes or reuses the entry of a key, gives it a single clip and hands it back for further
    // settings.
    SoundConfig& Sound(const std::string& key, float seconds = 5) {
        SoundConfig& config = table->SoundConfigs()[key];
        config.clips = {Clip(seconds, key)};
        return config;
    }
    SoundManager::Callback Count() {
        return [this](AudioSourceWrapper&) { ++finished; };
    }
    // One step and the end of its frame. Wait() is for longer times.
    void Frame(float seconds = 0.02f) {
        world.Step(seconds);
        world.EndFrame();
    }
    void Wait(float seconds) { RunWorld(world, seconds); }
    int CountLive() const { return int(sounds.ActiveSounds().size()); }
};

// Ten sounds may live at once. The newest of them ignores the limit, so the ninth, ten[8], has to
// make room for the eleventh.
TEST_F(SoundManagerTest, EleventhSoundStopsExactlyTheNewest) {
    Sound("a");
    Sound("important").shouldIgnoreLimit = true;
    std::vector<SoundHandle> ten;
    for (int i = 0; i < 9; ++i) ten.push_back(sounds.Play("a"));
    ten.push_back(sounds.Play("important"));
    const SoundHandle eleventh = sounds.Play("a");
    EXPECT_TRUE(eleventh);
    Frame();
    EXPECT_EQ(CountLive(), 10);
    EXPECT_FALSE(ten[8]);
    EXPECT_TRUE(ten[9]);
    // A sound that does not exist makes room, too.
    EXPECT_FALSE(sounds.Play("unknown"));
    Frame();
    // The unknown key stopped the eleventh sound but added none, which leaves nine.
    EXPECT_EQ(CountLive(), 9);
    EXPECT_FALSE(eleventh);
    EXPECT_FALSE(sounds.Play("none"));
    EXPECT_FALSE(sounds.Play(""));
}

// None of them may be stopped to make room, so the eleventh is simply added.
TEST_F(SoundManagerTest, AllImportantOnesMayExceedTheLimit) {
    Sound("important").shouldIgnoreLimit = true;
    for (int i = 0; i < 11; ++i) sounds.Play("important");
    Frame();
    EXPECT_EQ(CountLive(), 11);
}

TEST_F(SoundManagerTest, KeysHaveLimitsOfTheirOwn) {
    Sound("coin");
    // With a limit of one, the second coin replaces the first, though the general limit is far
    // off.
    table->soundsLimiter["coin"] = 1;
    const SoundHandle first = sounds.Play("coin"), second = sounds.Play("coin");
    Frame();
    EXPECT_FALSE(first);
    EXPECT_TRUE(second);
}

TEST_F(SoundManagerTest, ShortClipIsReleasedAcrossALongFrame) {
    Sound("click", 0.005f);
    const SoundHandle click = sounds.Play("click", Count());
    // The frame is 60 times as long as the clip; start, end and release must all fit into it, with
    // one callback.
    Frame(0.3f);
    EXPECT_FALSE(click);
    EXPECT_EQ(finished, 1);
    EXPECT_EQ(CountLive(), 0);
}

TEST_F(SoundManagerTest, StoppingTwiceReleasesOnce) {
    Sound("a");
    const SoundHandle sound = sounds.Play("a", Count());
    EXPECT_TRUE(sounds.Stop(sound));
    // Until the frame ends the handle still holds, so a second stop succeeds but must not report
    // the end again.
    EXPECT_TRUE(sounds.Stop(sound));
    Frame();
    EXPECT_EQ(finished, 1);
    EXPECT_FALSE(sounds.Stop(sound));
}

TEST_F(SoundManagerTest, ResumesOnceNoReasonIsLeft) {
    Sound("a", 0.1f);
    const SoundHandle sound = sounds.Play("a");
    sound->Pause("window");
    // Reasons count once, however often they are given: a single Unpause("window") takes both
    // away.
    sound->Pause("window");
    sound->Pause("advertisement");
    Wait(0.2f);
    sound->Unpause("window");
    Wait(0.2f);
    ASSERT_TRUE(sound);
    // After 0.4 seconds of waiting, the 0.1 second clip hasn't moved, since one reason was left
    // all the time.
    EXPECT_EQ(sound->Time(), 0);
    sound->Unpause("advertisement");
    Wait(0.2f);
    EXPECT_FALSE(sound);
}

TEST_F(SoundManagerTest, SwitchesAreSeparateAndRemembered) {
    Sound("effect");
    Sound("music").soundType = SoundType::Music;
    const SoundHandle effect = sounds.Play("effect"), music = sounds.Play("music");
    sounds.SetMusicEnabled(false);
    EXPECT_FALSE(effect->IsMuted());
    EXPECT_TRUE(music->IsMuted());

    // A second world stands for the next start of the game: its manager knows the switches only
    // from the preferences.
    World restarted;
    auto& later = restarted.Create("Sounds").Add<SoundManager>(table);
    EXPECT_EQ(SoundManager::Instance(), &later);
    EXPECT_FALSE(later.Play("effect")->IsMuted());
    EXPECT_TRUE(later.Play("music")->IsMuted());
    later.SetMusicEnabled(true);
    EXPECT_TRUE(CommonPlayerPrefs::IsMusicEnabled());
}

// The causes of silence are independent: a reason on the sound itself, a block, the player's
// switch and the global mute. A sound is heard only when all of them are gone.
TEST_F(SoundManagerTest, AudibleOnlyWithoutAnyMute) {
    Sound("a");
    const SoundHandle sound = sounds.Play("a");
    sounds.Mute(sound, "speech");
    sounds.SetBlocked(true, "advertisement");
    const SoundHandle started = sounds.Play("a");
    // It began during the block, so a new sound must take over the mutes that are in force.
    EXPECT_TRUE(started->IsMuted());
    EXPECT_FALSE(sounds.IsSoundEnabled());
    sounds.SetBlocked(false, "advertisement");
    EXPECT_TRUE(sound->IsMuted());
    EXPECT_FALSE(started->IsMuted());
    sounds.SetSoundEnabled(false);
    sounds.Unmute(sound, "speech");
    // The reason "speech" is gone, but the switch is off by now.
    EXPECT_TRUE(sound->IsMuted());
    sounds.SetSoundEnabled(true);
    EXPECT_FALSE(sound->IsMuted());
    sounds.SetMutedGlobally(true);
    EXPECT_TRUE(sound->IsMuted());
    sounds.SetMutedGlobally(false);
    EXPECT_FALSE(sound->IsMuted());
}

TEST_F(SoundManagerTest, GuardedKeyStaysSilentForAWhile) {
    // Equal ends make the random delay exactly half a second.
    Sound("cut", 0.1f).delayBetweenSounds = {0.5f, 0.5f};
    ASSERT_TRUE(sounds.Play("cut"));
    EXPECT_FALSE(sounds.Play("cut"));
    Wait(0.14f);
    EXPECT_EQ(CountLive(), 0);
    // The clip is over after 0.1 seconds, but the key stays barred until its half second has
    // passed.
    EXPECT_FALSE(sounds.Play("cut"));
    world.clock.scale = 0; // game time stands still
    Wait(1);
    // With the scale at 0 the second of waiting doesn't count, so only 0.14 seconds of the delay
    // have gone by.
    EXPECT_FALSE(sounds.Play("cut"));
    world.clock.scale = 1;
    Wait(0.5f);
    EXPECT_TRUE(sounds.Play("cut"));
}

// While the game is paused, a short sound is refused, a loop starts but waits, and a sound that
// may play then does so. Sounds already running go on until they are paused by name.
TEST_F(SoundManagerTest, PausedGameRefusesOrHoldsItsSounds) {
    Sound("hit").canPlayOnGamePaused = false;
    SoundConfig& saw = Sound("saw");
    saw.canPlayOnGamePaused = false;
    saw.loop = true;
    Sound("button");
    const SoundHandle before = sounds.Play("saw");
    sounds.SetIsGamePaused(true);
    EXPECT_FALSE(before->IsPaused());
    EXPECT_FALSE(sounds.Play("hit"));
    EXPECT_FALSE(sounds.Play("button")->IsPaused());
    const SoundHandle waiting = sounds.Play("saw");
    EXPECT_EQ(waiting->PausedReasons(), std::vector<std::string>{SoundManager::GAME_PAUSED});
    sounds.PauseAllInGameSounds(SoundType::Common, "level_stopped");
    EXPECT_TRUE(before->IsPaused());
    sounds.SetIsGamePaused(false);
    // The pause of the game is over, but "level_stopped" was added in the meantime and still holds
    // it.
    EXPECT_TRUE(waiting->IsPaused());
    sounds.UnpauseAllInGameSounds(SoundType::Common, "level_stopped");
    EXPECT_FALSE(waiting->IsPaused());
    Frame();
    EXPECT_GT(waiting->Time(), 0);
}

// Fades must run on real time, as the clock of the game stands still throughout.
TEST_F(SoundManagerTest, FadesRunWhileTheGameStandsStill) {
    world.clock.scale = 0;
    Sound("music").volumeRange = {0.5f, 0.5f};
    // For the first 0.2 seconds the sound keeps its full volume; then it rises from silence within
    // a second. After 0.26 seconds it is therefore near 0.03, and after 1.26 back at 0.5.
    const SoundHandle music = sounds.PlaySoundWithFade("music", 1, std::nullopt, Count(), 0.2f);
    EXPECT_EQ(music->Volume(), 0.5f);
    Wait(0.26f);
    EXPECT_LT(music->Volume(), 0.1f);
    Wait(1);
    EXPECT_EQ(music->Volume(), 0.5f);
    EXPECT_EQ(finished, 0); // that is for its end only
    int faded = 0;
    sounds.StopSoundWithFade(music, 1, [&] { ++faded; });
    Wait(0.9f);
    ASSERT_TRUE(music);
    EXPECT_LT(music->Volume(), 0.1f);
    Wait(0.16f);
    EXPECT_FALSE(music);
    // Stopping after the fade calls both: the callback of the fade and the one given when the
    // sound was played.
    EXPECT_EQ(faded, 1);
    EXPECT_EQ(finished, 1);
}

TEST_F(SoundManagerTest, PausedDelayDoesNotStart) {
    Sound("a", 0.1f).startPlayDelay = 0.1f;
    const SoundHandle sound = sounds.Play(SoundKey("a", 0.1f), 0.1f);
    Wait(0.2f);
    sound->Pause();
    Wait(1);
    sound->Unpause();
    EXPECT_EQ(sound->Time(), 0);
    // Makes 0.36 seconds, past the delay of 0.3 but before the end of the clip at 0.4.
    Wait(0.16f);
    ASSERT_TRUE(sound);
    EXPECT_GT(sound->Time(), 0);
    Wait(0.1f);
    EXPECT_FALSE(sound);
}

TEST_F(SoundManagerTest, ChangingLoopPlaysOneClipAfterAnother) {
    SoundConfig& birds = Sound("birds", 0.1f);
    birds.loop = birds.shouldChangeSoundsWhileLooping = true;
    // Equal ends again, so the gaps are fixed: 0.2 seconds before the first clip, 0.5 between the
    // following ones.
    birds.firstLoopSoundsInterval = {0.2f, 0.2f};
    birds.loopSoundsInterval = {0.5f, 0.5f};
    const SoundHandle sound = sounds.Play("birds");
    std::string heard;
    for (int i = 0; i < 13; ++i) {
        Wait(0.1f);
        heard += sound->Time() > 0 ? 'x' : '.';
    }
    // One sign for each tenth of a second. The clips are five signs apart, so the half second runs
    // from start to start and contains the clip.
    EXPECT_EQ(heard, "..x....x....x");
}

// The pitch is measured by how far the clip gets in a second: a source that moves away is heard
// more slowly.
TEST_F(SoundManagerTest, PitchFallsWhileItGoesAwayButNotWhenTheCameraCuts) {
    SceneObject& ear = world.Create("Camera");
    ear.Add<Camera>();
    // A minute long, so it can't end during the four seconds or so of the test.
    Sound("bee", 60).spatialBlend = 1;
    const SoundHandle bee = sounds.Play("bee", Vec3(0, 0, 5));
    const auto hear = [&](float speed) { // how much of the clip a second plays
        const float start = bee->Time();
        // Fifty frames of 0.02 seconds are one second, and each moves the bee by its share of the
        // speed.
        for (int i = 0; i < 50; ++i) {
            bee->GetTransform().SetPosition(bee->GetTransform().GetPosition() + Vec3(0, 0, speed * 0.02f));
            Frame();
        }
        return bee->Time() - start;
    };
    EXPECT_NEAR(hear(0), 1, 1e-3f);
    // A tenth of the speed of sound, 343 metres a second, so the rate is 343 / (343 + 34.3) = 1 /
    // 1.1.
    EXPECT_NEAR(hear(34.3f), 1 / 1.1f, 0.01f);
    hear(0);
    // A jump of 100 units within a frame would pass for an enormous speed if it were taken as
    // movement.
    ear.transform.SetPosition({0, 0, -100});
    EXPECT_NEAR(hear(0), 1, 1e-3f);
}

TEST_F(SoundManagerTest, SpreadLeadsFromAPointOverTheMiddleToTheOtherSide) {
    world.Create("Camera").Add<Camera>();
    ASSERT_TRUE(world.audio.OpenRecorder());
    AudioClip::Samples noise(1000);
    // One sample of 16000 and two of -8000 cancel out, so the noise has no constant part to speak
    // of.
    for (std::size_t i = 0; i < noise.size(); ++i) noise[i] = i % 3 ? -8000 : 16000;
    // The source is on the right. Side 1 means right only, 0 both alike, -1 left only.
    for (const auto& [spread, side] : {std::pair(0, 1), {180, 0}, {360, -1}}) {
        SoundConfig& config = Sound("bell");
        config.clips = {Asset<AudioClip>(std::make_shared<AudioClip>(1000, 1, noise))};
        config.spatialBlend = 1;
        config.spread = spread;
        sounds.Play("bell", Vec3(1, 0, 0));
        const std::vector<float> heard = world.audio.Record(20000);
        float left = 0, right = 0;
        // Left and right samples alternate, so each step of two is one moment.
        for (std::size_t i = 0; i < heard.size(); i += 2) {
            left += std::abs(heard[i]);
            right += std::abs(heard[i + 1]);
        }
        EXPECT_NEAR((right - left) / (right + left), side, 0.1f) << spread;
        sounds.StopAll();
        Frame();
    }
}

// By default the loudness is minDistance / distance: 2 / 8 = 0.25. It is full within minDistance,
// and beyond maxDistance it stays at 2 / 10 = 0.2. Linear falls to nothing instead: (10 - 6) / (10
// - 2) = 0.5 at 6.
TEST(SoundConfig, FadesWithDistance) {
    SoundConfig config;
    config.minDistance = 2;
    config.maxDistance = 10;
    EXPECT_EQ(config.GetLoudness(1), 1);
    EXPECT_EQ(config.GetLoudness(8), 0.25f);
    EXPECT_EQ(config.GetLoudness(100), 0.2f);
    config.rolloffMode = RolloffMode::Linear;
    EXPECT_EQ(config.GetLoudness(6), 0.5f);
    EXPECT_EQ(config.GetLoudness(100), 0);
}

TEST_F(SoundManagerTest, MadeSoundsJoinTheTable) {
    EXPECT_FALSE(sounds.IsValidKey("horn"));
    // Enters the clip under the new key and plays it in one go; from then on the key can be played
    // like any other.
    EXPECT_TRUE(sounds.AddSoundAndPlay("horn", Clip(1)));
    EXPECT_TRUE(sounds.IsValidKey("horn"));
    EXPECT_TRUE(sounds.Play("horn"));
}

TEST(SoundTable, NamesOnlySoundsThatExist) {
    const int faults = Content::GetFaultCount();
    const Asset<SoundManagerConfig> table("sounds");
    ASSERT_TRUE(table);
    EXPECT_EQ(Content::GetFaultCount(), faults);
    // The map has one entry for each key, so a key given twice in the list would make it smaller.
    EXPECT_EQ(table->SoundConfigs().size(), table->soundsConfigs.size());
    for (const auto& [key, config] : table->SoundConfigs()) {
        EXPECT_FALSE(config.clips.empty()) << key;
        for (const auto& clip : config.clips)
            EXPECT_TRUE(std::filesystem::exists(Content::File(clip.GetName() + ".ogg"))) << clip.GetName();
    }
    for (const auto& [key, limit] : table->soundsLimiter)
        EXPECT_TRUE(table->SoundConfigs().contains(key)) << key;
}

/// What stands as {"key": …} somewhere below a field whose name speaks of a sound.
void CollectSoundKeys(const Json& json, bool isSound, std::vector<std::string>& keys) {
    if (isSound && json.is_object() && json.contains("key")) keys.push_back(json["key"]);
    for (const auto& [name, value] : json.items())
        if (value.is_structured())
            CollectSoundKeys(value, isSound || name.find("ound") != std::string::npos, keys);
}

TEST(SoundTable, HasEverySoundThatContentNames) {
    const Asset<SoundManagerConfig> table("sounds");
    std::size_t count = 0;
    for (const auto& file : std::filesystem::recursive_directory_iterator(Content::File(""))) {
        if (file.path().extension() != ".json") continue;
        std::string error;
        std::vector<std::string> keys;
        CollectSoundKeys(ParseJson(ReadFile(file.path()).value(), error), false, keys);
        for (const std::string& key : keys)
            EXPECT_TRUE(SoundKey::IsKeyEmpty(key) || table->SoundConfigs().contains(key))
                << file.path() << " names " << key;
        count += keys.size();
    }
    // Without this the test would also pass if the search found no keys at all.
    EXPECT_GT(count, 100u);
}

} // namespace
} // namespace QorCommon

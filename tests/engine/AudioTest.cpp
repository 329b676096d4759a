/*
 * Checks playback in three settings. With nothing opened, sounds only follow the clock that Pass
 * moves on; with a recorder, Hear measures how loud the mix is; with a device, the card plays in
 * real time and the tests have to sleep and poll. The fixture opens neither, so a test that needs
 * one does it first.
 */
#include "engine/audio/Audio.h"

#include "engine/scene/Clock.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <atomic>
#include <chrono>
#include <cmath>
#include <cstdlib>
#include <thread>

namespace Engine {
namespace {

// One channel with 1000 samples a second, all zero, so 0.25 s are 250 samples.
std::shared_ptr<AudioClip> Silence(float seconds) {
    return std::make_shared<AudioClip>(
        AudioClip{1000, 1, std::vector<std::int16_t>(std::size_t(seconds * 1000))});
}

/// A deep hum, as loud as can be.
AudioClip::Samples Hum(float seconds) {
    // At 1000 samples a second, a step of 0.3 radians makes about 48 waves a second.
    AudioClip::Samples samples(std::size_t(seconds * 1000));
    for (std::size_t i = 0; i < samples.size(); ++i)
        samples[i] = std::int16_t(32767 * std::sin(float(i) * 0.3f));
    return samples;
}

// The order of the members matters: the audio needs the clock, and the source needs the audio.
// They are destroyed in reverse.
struct AudioTest : testing::Test {
    Clock clock;
    Audio audio{clock};
    AudioSource source{audio};

    /// The card has no output, but runs in real time.
    static void SetUpTestSuite() { setenv("ALSOFT_DRIVERS", "null", 1); }

    /// The loudest moment of the next tenth of a second, once what came before has died away.
    float Hear() {
        audio.Record(Audio::RecordingRate / 10);
        const std::vector<float> heard = audio.Record(Audio::RecordingRate / 10);
        return *std::max_element(heard.begin(), heard.end());
    }
    // One frame: the clock has to move first, since Update takes the new time from it.
    void Pass(float seconds) {
        clock.Advance(seconds);
        audio.Update();
    }
};

TEST_F(AudioTest, SilentSoundFollowsTheClockWhateverTheTimeScale) {
    // Game time stands still, but sounds must go on.
    clock.scale = 0;
    source.Play(Silence(0.25f));
    EXPECT_EQ(source.GetPosition(), 0);
    Pass(0.1f);
    source.SetPitch(0.5f);
    Pass(0.1f);
    // 0.1 s at normal pitch and 0.1 s at half of it: 0.1 + 0.05 = 0.15.
    EXPECT_NEAR(source.GetPosition(), 0.15f, 1e-4f);
    source.Pause();
    Pass(0.1f);
    EXPECT_NEAR(source.GetPosition(), 0.15f, 1e-4f);
    // A paused source is still in use, so it must not be taken for a finished one.
    EXPECT_TRUE(source.IsActive());
    source.Resume();
    source.SetPitch(2);
    // 0.1 s of the clip is left, which takes 0.05 s at double pitch.
    Pass(0.06f);
    EXPECT_FALSE(source.IsActive());
}

TEST_F(AudioTest, ShortClipEndsWithinOneLongFrame) {
    source.Play(Silence(0.005f));
    EXPECT_TRUE(source.IsActive());
    EXPECT_EQ(audio.CountActive(), 1);
    Pass(0.3f);
    EXPECT_FALSE(source.IsActive());
    EXPECT_EQ(audio.CountActive(), 0);
}

TEST_F(AudioTest, LoopsUntilStopped) {
    source.Play(Silence(0.04f), true);
    Pass(0.1f);
    EXPECT_TRUE(source.IsActive());
    // Two whole rounds take 0.08 s, and 0.02 s of the third have passed.
    EXPECT_NEAR(source.GetPosition(), 0.02f, 1e-4f);
    source.Stop();
    EXPECT_FALSE(source.IsActive());
}

TEST_F(AudioTest, LoadsClipsAndReportsMissingOnes) {
    Content::Clear(); // what was missing once is not reported again
    const Asset<AudioClip> button("sounds/button");
    ASSERT_TRUE(button);
    EXPECT_GT(button->GetDuration(), 0.02f);
    EXPECT_LT(button->GetDuration(), 1);
    const int faults = Content::GetFaultCount();
    source.Play("sounds/there_is_none");
    EXPECT_FALSE(source.IsActive());
    // A missing clip is counted as a fault and leaves the source idle, but doesn't throw.
    EXPECT_EQ(Content::GetFaultCount(), faults + 1);
}

TEST_F(AudioTest, ClipIsDecodedWhenSomebodyHearsIt) {
    for (const auto& [seconds, times] : {std::pair(1.0f, 1), {10.0f, 2}}) { // a tune isn't kept
        std::atomic<int> decoded = 0;
        const auto clip = std::make_shared<AudioClip>(1000, 1, std::size_t(seconds * 1000), [&] {
            ++decoded;
            return Hum(seconds);
        });
        Audio silent(clock);
        AudioSource unheard(silent);
        unheard.Play(clip);
        // Nothing is opened here, so playing needs only the length, which is known without
        // decoding.
        EXPECT_EQ(decoded, 0);
        Audio recorder(clock);
        ASSERT_TRUE(recorder.OpenRecorder());
        AudioSource heard(recorder);
        heard.Play(clip);
        heard.Play(clip);
        // Both plays of the short clip share one decoding, while the long one is decoded for each
        // play.
        EXPECT_EQ(decoded, times);
    }
}

TEST_F(AudioTest, GroupHasALoudnessOfItsOwn) {
    ASSERT_TRUE(audio.OpenRecorder());
    source.SetGroup("voices");
    source.SetVolume(0.4f);
    source.Play(std::make_shared<AudioClip>(1000, 1, Hum(5)), true);
    const float full = Hear();
    EXPECT_GT(full, 0.1f);
    audio.SetGroupVolume("others", 0);
    // The loudness of another group must not reach this source.
    EXPECT_NEAR(Hear(), full, 0.01f);
    audio.SetGroupVolume("voices", 0.5f);
    // The change also applies to what is already playing.
    EXPECT_NEAR(Hear(), full / 2, 0.01f);
    source.SetGroup("others");
    // The group was muted before the source joined it, and its loudness holds from then on.
    EXPECT_NEAR(Hear(), 0, 0.01f);
}

TEST_F(AudioTest, ManyLoudSoundsDoNotClip) {
    ASSERT_TRUE(audio.OpenRecorder());
    audio.SetVolume(2);
    AudioSource second(audio);
    for (AudioSource* loud : {&source, &second}) loud->Play(std::make_shared<AudioClip>(1000, 1, Hum(5)));
    // Two full hums at double volume could add up to four times the limit, yet the peak has to
    // stay at about 1.
    EXPECT_NEAR(Hear(), 1, 0.05f);
}

TEST_F(AudioTest, TuneIsHeardOnceItIsDecoded) {
    ASSERT_TRUE(audio.OpenDevice());
    source.Play(std::make_shared<AudioClip>(1000, 1, 10000, [] {
        std::this_thread::sleep_for(std::chrono::milliseconds(50));
        return Hum(10);
    }));
    EXPECT_EQ(source.GetPosition(), 0);
    // Gives up after 500 rounds of 10 ms, about 5 s, so a failure can't hang the run.
    for (int i = 0; i < 500 && source.GetPosition() == 0; ++i) // the clock stands still: only the card plays
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    EXPECT_GT(source.GetPosition(), 0);
}

TEST_F(AudioTest, SoundCardTellsWhenAClipIsOver) {
    ASSERT_TRUE(audio.OpenDevice());
    AudioSource loop(audio);
    loop.Play(Silence(0.05f), true);
    source.Play(Silence(0.005f));
    source.Pause();
    // Far longer than the paused clip and about two rounds of the loop, yet neither may end.
    std::this_thread::sleep_for(std::chrono::milliseconds(100));
    EXPECT_TRUE(source.IsActive());
    source.Resume();
    // Update is never called here, so the end has to come from the card itself.
    for (int i = 0; i < 500 && source.IsActive(); ++i)
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    EXPECT_FALSE(source.IsActive());
    EXPECT_TRUE(loop.IsActive());
}

} // namespace
} // namespace Engine

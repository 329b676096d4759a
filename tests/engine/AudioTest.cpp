#include "engine/audio/Audio.h"

#include "engine/scene/Clock.h"

#include <gtest/gtest.h>

#include <chrono>
#include <cstdlib>
#include <thread>

namespace Engine {
namespace {

std::shared_ptr<AudioClip> Silence(float seconds) {
    return std::make_shared<AudioClip>(
        AudioClip{1000, 1, std::vector<std::int16_t>(std::size_t(seconds * 1000))});
}

struct AudioTest : testing::Test {
    Clock clock;
    Audio audio{clock};
    AudioSource source{audio};

    void Pass(float seconds) {
        clock.Advance(seconds);
        audio.Update();
    }
};

TEST_F(AudioTest, SilentSoundFollowsTheClockWhateverTheTimeScale) {
    clock.scale = 0;
    source.Play(Silence(0.25f));
    EXPECT_EQ(source.GetPosition(), 0);
    Pass(0.1f);
    source.SetPitch(0.5f);
    Pass(0.1f);
    EXPECT_NEAR(source.GetPosition(), 0.15f, 1e-4f);
    source.Pause();
    Pass(0.1f);
    EXPECT_NEAR(source.GetPosition(), 0.15f, 1e-4f);
    EXPECT_TRUE(source.IsActive());
    source.Resume();
    source.SetPitch(2);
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
    EXPECT_NEAR(source.GetPosition(), 0.02f, 1e-4f);
    source.Stop();
    EXPECT_FALSE(source.IsActive());
}

TEST_F(AudioTest, LoadsClipsAndReportsMissingOnes) {
    const Asset<AudioClip> button("sounds/button");
    ASSERT_TRUE(button);
    EXPECT_GT(button->GetDuration(), 0.02f);
    EXPECT_LT(button->GetDuration(), 1);
    const int faults = Content::GetFaultCount();
    source.Play("sounds/there_is_none");
    EXPECT_FALSE(source.IsActive());
    EXPECT_EQ(Content::GetFaultCount(), faults + 1);
}

TEST_F(AudioTest, SoundCardTellsWhenAClipIsOver) {
    setenv("ALSOFT_DRIVERS", "null", 1); // a card without an output, which runs in real time
    ASSERT_TRUE(audio.OpenDevice());
    AudioSource loop(audio);
    loop.Play(Silence(0.05f), true);
    source.Play(Silence(0.005f));
    source.Pause();
    std::this_thread::sleep_for(std::chrono::milliseconds(100));
    EXPECT_TRUE(source.IsActive());
    source.Resume();
    for (int i = 0; i < 500 && source.IsActive(); ++i)
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    EXPECT_FALSE(source.IsActive());
    EXPECT_TRUE(loop.IsActive());
}

} // namespace
} // namespace Engine

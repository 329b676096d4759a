/*
 * Covers spline generators, JSON for interface types, upload progress, texts and the audio player.
 * The first four need no world and check plain results. The audio tests share a fixture with a
 * world of its own for each test, and let time pass with RunWorld, so clip lengths, delays and
 * fades must be weighed against the seconds that are run.
 */
#include "dormant/audio/AudioPlayer.h"
#include "dormant/shell/Texts.h"
#include "dormant/utilities/ClothBehaviour.h"
#include "dormant/utilities/InterfaceJsonConverter.h"
#include "dormant/utilities/ProgressableHttpContent.h"
#include "dormant/utilities/SplinePointsGenerators.h"
#include "engine/data/Json.h"
#include "tests/RunWorld.h"

#include <gtest/gtest.h>

#include <sstream>

namespace QorCommon {
namespace {

TEST(SplinePoints, WavesAndSpiralsHaveAsManyAsTheyNeed) {
    SinSpinePointsGenerator wave;
    wave.frequency = 1.3f;
    EXPECT_EQ(wave.GeneratePoints().size(), 7u);
    EXPECT_FLOAT_EQ(wave.GeneratePoints().back().position.x, 5);
    wave.frequency = 0;
    // Without any wave a start and an end are still needed to make a spline.
    EXPECT_EQ(wave.GeneratePoints().size(), 2u);

    SpiralSplinePointsGenerator spiral;
    EXPECT_EQ(spiral.GeneratePoints().size(), 19u);
    EXPECT_NEAR(glm::distance(spiral.GeneratePoints().back().position, Vec3(5, 0, 0)), 0, 1e-4f);
    spiral.turns = 0.25f;
    EXPECT_EQ(spiral.GeneratePoints().size(), 4u);
}

TEST(InterfaceJsonConverter, MakesRegisteredTypesOnly) {
    InterfaceJsonConverter<ISplinePointsGenerator> converter;
    converter.Register<SinSpinePointsGenerator>("QorCommon:Vorta:Sin");
    SinSpinePointsGenerator wave;
    wave.amplitude = 3;
    const Json json = converter.Write(&wave);
    // The name given to Register is what gets written, so the JSON doesn't depend on the name of
    // the C++ class.
    EXPECT_EQ(json["$type"], "QorCommon:Vorta:Sin");
    RecordReading reading;
    const auto read = converter.Read(json, reading);
    ASSERT_TRUE(read);
    EXPECT_EQ(static_cast<const SinSpinePointsGenerator&>(*read).amplitude, 3);

    EXPECT_EQ(converter.Write(nullptr), nullptr);
    EXPECT_FALSE(converter.Read(nullptr, reading));
    // Null is a valid value in both directions. An unknown type reads as null as well, but leaves
    // a problem behind, and that is how the two can be told apart.
    EXPECT_TRUE(reading.problems.empty());
    EXPECT_FALSE(converter.Read({{"$type", "System:Core:Process"}, {"value", Json::object()}}, reading));
    EXPECT_EQ(reading.problems, std::vector<std::string>{"Can't find type System:Core:Process"});
}

TEST(ProgressableHttpContent, TellsHowMuchIsSent) {
    const std::string body(50000, 'x');
    std::vector<std::int64_t> steps;
    Http::ProgressableHttpContent content(std::make_unique<std::istringstream>(body),
                                          {{"Content-Length", "50000"}},
                                          [&](std::int64_t uploaded, std::int64_t length) {
                                              EXPECT_EQ(length, 50000);
                                              steps.push_back(uploaded);
                                          });
    std::ostringstream request;
    // Waiting with get makes sure that the steps and the request are complete before they are
    // compared.
    content.Send(request).get();
    // The body goes out in pieces of 20480 bytes, and each report is the sum so far: the last
    // piece has only the 9040 that remain.
    EXPECT_EQ(steps, (std::vector<std::int64_t>{20480, 40960, 50000}));
    EXPECT_EQ(request.str(), body);
}

TEST(Texts, ComeInTheCaseThatIsAskedFor) {
    EXPECT_EQ(Core::Texts::GetLevelText(7, CaseType::Upper), "LEVEL 7");
    EXPECT_EQ(Core::Texts::GetOutOfTimeText(CaseType::None), "Out of time!");
    EXPECT_EQ(Core::Texts::GetYouWillLoseLifeText(1), "You will lose 1 life!");
}

using namespace AudioPlaying;

struct AudioPlayerTest : testing::Test {
    World world;
    // Needs the world above it, as members are built in the order of their declaration.
    AudioPlayer& player = world.Create("Player").Add<AudioPlayer>();
    AudioPlayerTest() { player.defaultAudioAnimationInfo = {{0, 0}, {1, 0}}; }

    // A silent clip with 1000 samples a second, so Sound(2) has 2000 of them. The same sound may
    // come again after half a second.
    static AudioUnit Sound(float seconds) {
        AudioUnit unit;
        unit.clip = std::make_shared<AudioClip>(1000, 1, AudioClip::Samples(std::size_t(seconds * 1000)));
        unit.audioInfo.maxVolume = 1;
        unit.audioInfo.delayBetweenSameSounds = 0.5f;
        return unit;
    }
    // An id that isn't playing may have no entry at all, which counts as 0.
    std::size_t CountPlaying(const std::string& id) {
        const auto playing = player.PlayingObjects().find(id);
        return playing == player.PlayingObjects().end() ? 0 : playing->second.size();
    }
};

TEST_F(AudioPlayerTest, TheSameSoundDoesntComeTooOften) {
    player.PlayAudio(Sound(2), "coin");
    // No time has passed since the first play, so this one is dropped.
    player.PlayAudio(Sound(2), "coin");
    EXPECT_EQ(CountPlaying("coin"), 1u);
    // The last argument lets it through in spite of the delay.
    player.PlayAudio(Sound(2), "coin", true);
    EXPECT_EQ(CountPlaying("coin"), 2u);
    // Longer than the delay of 0.5 s, but shorter than the clips, so the first two still play and
    // the new one makes three.
    RunWorld(world, 0.6f);
    player.PlayAudio(Sound(2), "coin");
    EXPECT_EQ(CountPlaying("coin"), 3u);
    RunWorld(world, 2.2f);
    EXPECT_EQ(CountPlaying("coin"), 0u);
}

TEST_F(AudioPlayerTest, AFadeStopsOnlyThePlayThatItBelongsTo) {
    player.PlayAudio(Sound(0.5f), "short");
    player.StopAudio("short"); // fades for a second, but the clip ends before
    // The clip is over after 0.5 s, while 0.3 s of its fade remain.
    RunWorld(world, 0.7f);
    // Fills the whole pool, so that the source of the short sound has to be used again.
    for (int i = 0; i < AudioPlayer::AUDIO_SOURCE_POOL_COUNT; ++i)
        player.PlayAudio(Sound(5), "long " + std::to_string(i));
    // Now 1.3 s have passed since the fade began, so it has run out. Were it still tied to its old
    // source, it would silence one of the long sounds and the counts would be one short.
    RunWorld(world, 0.6f);
    EXPECT_EQ(player.PlayingObjects().size(), std::size_t(AudioPlayer::AUDIO_SOURCE_POOL_COUNT));
    EXPECT_EQ(world.audio.CountActive(), AudioPlayer::AUDIO_SOURCE_POOL_COUNT);
}

} // namespace
} // namespace QorCommon

/*
 * Plays the native side of the publisher SDK against NuviKit: tests set the answers of a recording
 * bridge, raise its callbacks and read the events that come out. Start brings the kit to its last
 * state with a configuration, and Play lets time pass frame by frame, which the frame statistics
 * and the remembered answers need. Calls, callbacks and log lines from other threads take effect
 * in Update, on the thread that calls it. The kit's own failures leave as events too, so tests
 * read them through Failures.
 */
#include "publisher-sdk/sdk/NuviKit.h"

#include "engine/core/Log.h"
#include "engine/data/Json.h"
#include "tests/KeptCalls.h"

#include <gmock/gmock.h>

#include <atomic>
#include <thread>

using Engine::Json, Engine::Log;
using testing::ElementsAre, testing::IsEmpty, testing::MatchesRegex, testing::SizeIs;

namespace {

struct NuviKitTest : testing::Test {
    KeptCalls native;
    NuviKit kit{native};

    // The configuration comes before the states, so it is in place when state 7 makes the kit
    // ready.
    void Start(const char* config = "{}") {
        kit.init({});
        native.callbacks->OnRemoteConfigUpdated(config);
        for (int state = 1; state <= 7; ++state) native.callbacks->OnInitStateChanged(state, 0);
    }
    /// In frames of that rate.
    void Play(float seconds, int rate = 60) {
        // The fraction of a frame is cut off: Play(1.05f, 10) runs 10 frames of 0.1 seconds.
        for (int frame = 0; frame < int(seconds * float(rate)); ++frame) kit.Update(1 / float(rate));
    }
    std::vector<std::string> Failures() const { return native.Events("nk_vorta_exception"); }
};

TEST_F(NuviKitTest, IsReadyWithTheLastStateAndTellsItsVersions) {
    kit.init({});
    // State 6 comes twice and state 8 is unknown. Neither makes the kit ready, but the progress of
    // 8, which is 0.8, is still taken over.
    for (const int state : {0, 1, 6, 6, 8}) native.callbacks->OnInitStateChanged(state, float(state) / 10);
    EXPECT_FALSE(kit.isInitialized());
    EXPECT_FLOAT_EQ(kit.InitializedProgress(), 0.8f) << "also of a state that nobody knows";
    EXPECT_THAT(native.Events("nk_version_vorta"), ElementsAre("2026060100 0  ", "2026060100 0  "));
    kit.showBanner();
    kit.trackRewardedOffer("place");
    EXPECT_EQ(native.Count("showBanner") + native.Count("trackRewardedOffer"), 0) << "too early";

    native.callbacks->OnInitStateChanged(7, 1);
    // State 7 may be told again, and the frame statistics must not be started a second time: one
    // fps_routine event is expected.
    native.callbacks->OnInitStateChanged(7, 1);
    EXPECT_TRUE(kit.isInitialized());
    EXPECT_THAT(native.Events("fps_routine"), SizeIs(1));
    // Five thousand million doesn't fit into 32 bits, so a narrower type anywhere on the way would
    // change it.
    native.answers["getFreeMemory"] = 5'000'000'000;
    Play(20.1f);
    EXPECT_THAT(native.Events("fps"), SizeIs(1));
    EXPECT_EQ(kit.GetPerfomanceManager().FreeMemory(), 5'000'000'000);
    EXPECT_THAT(Failures(), IsEmpty());
}

TEST_F(NuviKitTest, StartsOnce) {
    // Together with the init inside Start this makes two calls. The second is reported with its
    // count and doesn't get to the bridge.
    kit.init({});
    Start();
    EXPECT_EQ(native.Count("initIfNeeded"), 1);
    EXPECT_THAT(Failures(), ElementsAre("0 0 NuviKit.init() method was called 2 times. "));
}

TEST_F(NuviKitTest, KeepsItsConfigurationWhenADocumentIsNone) {
    // Null for a section and a key that nobody knows are both accepted: the segment is read as 4,
    // and the game settings keep their defaults.
    Start(R"({"runtime":{"segment":4},"game_settings":null,"newer":1})");
    int updates = 0;
    const auto counting = kit.config.remoteConfigUpdated.Subscribe([&] { ++updates; });
    // Each of the five is refused, with one failure each, no update event and the old values kept.
    // Among them are texts that would parse as JSON: "[]" is no object, and " {}" begins with a
    // space.
    for (const char* document : {"", " {}", "[]", "{", "/nowhere.json"})
        native.callbacks->OnRemoteConfigUpdated(document);
    EXPECT_EQ(kit.remoteConfig().runtime.segment, 4);
    EXPECT_EQ(kit.gameConfig().rate_us_after_level_number, 6);
    EXPECT_THAT(Failures(), SizeIs(5));
    EXPECT_EQ(updates, 0);

    // Callers may hold on to this reference. New settings are written into the same object, so 7
    // shows up here without asking again.
    NuviKitGameConfig& live = kit.gameConfig();
    native.callbacks->OnRemoteConfigUpdated(R"({"game_settings":{"default_coins_count":7}})");
    EXPECT_EQ(live.default_coins_count, 7);
    EXPECT_EQ(updates, 1);
}

TEST_F(NuviKitTest, WaitsForTheMainThread) {
    Start();
    std::thread elsewhere([&] {
        native.callbacks->OnRemoteConfigUpdated(R"({"runtime":{"segment":9}})");
        Log::Error("lost");
    });
    // After the join both calls have been made, so the unchanged values below show waiting and not
    // a thread that was slow.
    elsewhere.join();
    EXPECT_EQ(kit.remoteConfig().runtime.segment, 0);
    EXPECT_THAT(Failures(), IsEmpty());
    kit.Update(0.1f);
    EXPECT_EQ(kit.remoteConfig().runtime.segment, 9);
    EXPECT_THAT(Failures(), SizeIs(1));
}

TEST_F(NuviKitTest, AnswersOtherThreads) {
    native.answers["getCurrentLanguage"] = "de";
    std::atomic<bool> isDone = false;
    std::thread elsewhere([&] {
        for (int i = 0; i < 20; ++i) {
            // This call brings no result, while the next one waits for the main thread. All 20 are
            // therefore expected to have arrived by the time the last language is known.
            kit.Call("revokeGdprConsent");
            EXPECT_EQ(kit.getCurrentLanguage(), NuviKitLanguage::German);
        }
        // Set after the last call that waits. Were the updates to stop sooner, the thread would
        // hang in getCurrentLanguage.
        isDone = true;
    });
    while (!isDone) kit.Update(0.001f);
    elsewhere.join();
    EXPECT_EQ(native.Count("revokeGdprConsent"), 20);
}

TEST_F(NuviKitTest, ReportsErrorsOfTheLogNowAndThen) {
    Start();
    Log::Warning("odd");
    Log::Error("first");
    // Comes too soon after "first" and is left out. Seven seconds later "third" is reported again,
    // and the warning doesn't count at all.
    Log::Error("second");
    Play(7);
    kit.SetScene("Level");
    kit.SetExceptionContext("try 2");
    std::thread elsewhere([] { Log::Error("third"); });
    elsewhere.join();
    // Brings over the line of the other thread without letting time pass.
    kit.Update(0);
    // Behind it: the way that led there.
    EXPECT_THAT(
        Failures(),
        ElementsAre(MatchesRegex(R"(0 0 \[DebugService\]: exception: \{"Scene":"","Exception":"first"\} )"
                                 "[^\n]*NuviKitTest.cpp(.|\n)*"),
                    MatchesRegex("0 0 VortaExceptionContext: try 2 \n"
                                 R"(\[DebugService\]: exception: \{"Scene":"Level","Exception":"third"\} )"
                                 "(.|\n)*")));
}

TEST_F(NuviKitTest, AsksForTheDeviceEachTime) {
    EXPECT_EQ(kit.runtimeInfo().version, "");
    native.answers["getRuntimeInfo"] = R"({"version":"2.1","idfa":"a","deviceOs":"12"})";
    EXPECT_EQ(kit.runtimeInfo().version + kit.runtimeInfo().idfa + kit.runtimeInfo().deviceOs, "2.1a12");
    // The last text is proper JSON with a number where the version should be a string. The whole
    // answer is dropped then, including the idfa that could have been read.
    for (const char* unreadable : {"", "{", "[]", R"({"version":2,"idfa":"a"})"}) {
        native.answers["getRuntimeInfo"] = unreadable;
        EXPECT_EQ(kit.runtimeInfo().idfa, "") << unreadable;
    }
}

TEST(NuviKit, GivesUpReportingWhenReportsFail) {
    struct Broken final : NuviKitInternal::NativeBridge {
        int calls = 0;
        Json Call(std::string_view, const Json&) override {
            // Counted before the throw, so calls that fail are seen too.
            ++calls;
            throw std::runtime_error("no connection");
        }
        void SetCallback(NuviKitInternal::INuviKitBridgeCallbacks*) override {}
    } broken;
    NuviKit kit(broken);
    int lines = 0;
    const auto log = Log::OnWritten().Subscribe([&](Engine::LogLevel, const std::string&) { ++lines; });
    kit.TrackEvent("lost");
    // A failed report must not be reported in turn, as that would fail again and never end.
    EXPECT_EQ(broken.calls, 2) << "the event, and the report that it failed";
    EXPECT_EQ(lines, 2);
}

TEST_F(NuviKitTest, ReportsWhereTheGameStutters) {
    // Sets how many slow frames a tag may have before it is worth an event.
    Start(R"({"runtime":{"fps_tag_min_spikes":2}})");
    kit.trackScreen("level");
    auto& tags = kit.GetPerfomanceManager();
    kit.TrackStretch(NuviKit::Stretch::Level, NuviKit::Step::Started, Json::object(), "3");
    // Nobody ends this tag: it ends by itself after its 2 seconds and is sent before the level,
    // which goes on for about 4.
    tags.StartTimeTag("rain", 2, "manual");
    Play(1.05f, 10);
    Play(1.05f, 10);
    tags.StartTag("late", "manual");
    Play(2.1f, 10);
    tags.EndTag("late");
    kit.TrackStretch(NuviKit::Stretch::Level, NuviKit::Step::Completed, Json::object());
    // Going to another screen closes the statistics of the last one, so "level" is sent here and
    // "menu" isn't yet.
    kit.trackScreen("menu");
    EXPECT_THAT(native.Events("fps_tag"), ElementsAre("2 2 rain ", "4 4 level "))
        << "the late one has no more spikes than are forgiven";
    EXPECT_THAT(native.Events("fps_screen"), ElementsAre("4 4 level "));
}

struct AdsTest : NuviKitTest {
    AdsTest() {
        Start();
        for (const char* call :
             {"isInterstitialAvailable", "isRewardedAvailable", "showInterstitial", "showRewarded"})
            native.answers[call] = true;
        // Lets answers expire that were remembered before the ones above were set.
        Play(1);
    }
};

// The three native questions are the first for "coins", the one for "life", and the one for
// "coins" after half a second. The second look at "coins" is answered from memory, and so still
// with true.
TEST_F(AdsTest, RemembersAnAnswerForHalfASecondAndForItsPlaceOnly) {
    EXPECT_TRUE(kit.isRewardedAvailable("coins"));
    native.answers["isRewardedAvailable"] = false;
    EXPECT_TRUE(kit.isRewardedAvailable("coins"));
    EXPECT_FALSE(kit.isRewardedAvailable("life"));
    kit.Update(0.5f);
    EXPECT_FALSE(kit.isRewardedAvailable("coins"));
    EXPECT_EQ(native.Count("isRewardedAvailable"), 3);
}

TEST_F(AdsTest, KnowsWhichPlacesAreSwitchedOff) {
    EXPECT_TRUE(kit.IsRewardedPlacementAvailable("coins"));
    native.callbacks->OnRemoteConfigUpdated(R"({"ads_places":[{"place":"coins","status":"off"},
        {"place":"coins","status":"on"},{"place":"life","status":"on"},{"place":"life","status":"off"}]})");
    EXPECT_FALSE(kit.IsRewardedPlacementAvailable("coins")) << "its first entry counts";
    EXPECT_TRUE(kit.IsRewardedPlacementAvailable("life"));
    // A place that the configuration doesn't name is available.
    EXPECT_TRUE(kit.IsRewardedPlacementAvailable("unlisted"));
}

TEST_F(AdsTest, WhoHearsOfACloseMayAskForTheNext) {
    std::vector<std::string> closed;
    kit.showInterstitial("win", [&] {
        closed.push_back("first");
        // Runs while the first close is being told. The first callback must be let go before it is
        // called, or it would hide the second or be called again.
        EXPECT_TRUE(kit.showInterstitial("home", [&] { closed.push_back("second"); }));
    });
    EXPECT_FALSE(kit.isInterstitialAvailable("home")) << "just shown";
    // Lets the refusal above expire, so that "home" can be shown from within the callback.
    kit.Update(0.5f);
    native.callbacks->OnInterstitialClosed();
    native.callbacks->OnInterstitialClosed();
    // Nobody is left to hear this third close, and it must be harmless.
    native.callbacks->OnInterstitialClosed();
    EXPECT_THAT(closed, ElementsAre("first", "second"));
}

TEST_F(AdsTest, TellsAtOnceThatThereIsNoReward) {
    std::vector<bool> rewards;
    const auto keep = [&](bool isRewarded) { rewards.push_back(isRewarded); };
    native.answers["showRewarded"] = false;
    // The bridge says that one is available and then fails to show it. The caller hears false at
    // once, just as for "life", where none is available.
    kit.showRewarded("coins", keep);
    native.answers["isRewardedAvailable"] = false;
    kit.showRewarded("life", keep);
    EXPECT_THAT(rewards, ElementsAre(false, false));
    // With rewarded advertisements switched off the reward is given without one, although the
    // bridge would refuse both questions.
    kit.RewardedDisabled = true;
    kit.showRewarded("life", keep);
    EXPECT_THAT(rewards, ElementsAre(false, false, true));

    native.answers["showInterstitial"] = false;
    bool isClosed = false;
    EXPECT_FALSE(kit.showInterstitial("win", [&] { isClosed = true; }));
    // The refused request returned false and must leave no callback behind, so a stray close has
    // nobody to call.
    native.callbacks->OnInterstitialClosed();
    EXPECT_FALSE(isClosed);
}

} // namespace

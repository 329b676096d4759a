/*
 * Checks the native side that runs on the local machine, with the kit on top of it. Settings and
 * texts ship with the program, and files that a tester writes into the folder are laid over them.
 * Each test writes its files first, then calls Start and reads the result through the kit. Saved
 * values and the clock outlive a restart, so a second Start acts like the next launch of the game.
 * Errors in the log are counted, because a bad file must be reported without stopping the start.
 */
#include "publisher-sdk/native/LocalNativeSide.h"

#include "engine/core/Log.h"
#include "engine/data/Files.h"
#include "publisher-sdk/sdk/NuviKit.h"

#include <gmock/gmock.h>
#include <unistd.h>

#include <limits>

using namespace NuviKitInternal;
using testing::ElementsAre, testing::HasSubstr, testing::Not;
namespace fs = std::filesystem;

namespace {

/// Advertisements that stay until the test closes them.
struct OpenScreens final : NativeScreens {
    // Holds the callback of the last advertisement shown; calling it closes that advertisement.
    AdClosed close;
    void ShowAd(AdKind, const std::string&, AdClosed onClosed) override { close = std::move(onClosed); }
};

struct LocalNativeSideTest : testing::Test {
    const fs::path folder = Engine::TemporaryFolder() / ("services-" + std::to_string(getpid()));
    Engine::SavedValues savedValues;
    Engine::Clock clock;
    OpenScreens screens;
    std::optional<LocalNativeSide> native;
    std::optional<NuviKit> kit;
    int errors = 0;
    Engine::Subscription log = Engine::Log::OnWritten().Subscribe(
        [this](Engine::LogLevel level, const std::string&) { errors += level == Engine::LogLevel::Error; });

    LocalNativeSideTest() { fs::create_directories(folder); }
    ~LocalNativeSideTest() override {
        // The kit uses the native side and so has to go first; the folder goes last, when nothing
        // works in it any more.
        kit.reset();
        native.reset();
        fs::remove_all(folder);
    }
    void Start(float secondsToStart = 0) {
        // Replacing the native side destroys the old one, so the kit that refers to it is dropped
        // beforehand.
        kit.reset();
        native.emplace(folder, savedValues, clock, screens);
        native->secondsToStart = secondsToStart;
        kit.emplace(*native);
        kit->init({});
    }
    void Wait(int seconds) {
        // Counts whole steps, ten to a second, so long waits gather no extra or missing step. The
        // clock moves first, and both updates see the new time.
        for (int i = 0; i < seconds * 10; ++i) {
            clock.Advance(0.1f);
            native->Update();
            kit->Update(0.1f);
        }
    }
    void Write(const char* file, std::string_view text) { Engine::WriteFile(folder / file, text); }
};

TEST_F(LocalNativeSideTest, DeliversWhatShipsWhenTheTestersFileIsDamaged) {
    Start();
    // Taken without a tester's file, as the measure for the damaged ones below.
    const std::string sequence = kit->gameConfig().levels_general_sequence;
    EXPECT_THAT(sequence, HasSubstr("levelKey"));
    EXPECT_EQ(kit->remoteConfig().ads_places.size(), 10u);
    EXPECT_EQ(errors, 0);
    // The cases go from broken JSON over a wrong root to a single value of the wrong kind, an
    // empty level list and a misspelt section. Each has to give exactly one error and leave the
    // shipped settings whole.
    for (const char* damaged :
         {"", "{", "[]", "7", R"({"game_settings":{"levels_general_sequence":{"levels":[]}}})",
          R"({"game_settings":{"levels_general_sequence":5}})", R"({"ads_places":7})",
          R"({"game_setings":{}})"}) {
        Write("remote_config.json", damaged);
        errors = 0;
        Start();
        EXPECT_TRUE(kit->isInitialized()) << damaged;
        EXPECT_EQ(kit->gameConfig().levels_general_sequence, sequence) << damaged;
        EXPECT_EQ(kit->remoteConfig().ads_places.size(), 10u) << damaged;
        EXPECT_EQ(errors, 1) << damaged;
    }
}

TEST_F(LocalNativeSideTest, LaysTheTestersFileOverWhatShips) {
    // Objects are merged key by key, so the coins keep their shipped 100 beside the changed level
    // number. A list replaces the shipped one, here ten places by none. A null section is reported
    // and the shipped one stays.
    Write("remote_config.json", R"({"ads_places":[],"ads_settings":null,"runtime":{"country":"DE"},
        "game_settings":{"rate_us_after_level_number":1,"camera_overrides":{"overrideFOV":{"value":55}}}})");
    Start();
    EXPECT_EQ(errors, 1) << "a section that is null";
    EXPECT_TRUE(kit->remoteConfig().ads_places.empty());
    EXPECT_EQ(kit->remoteConfig().ads_settings.banner_disabled, 1);
    EXPECT_EQ(kit->gameConfig().rate_us_after_level_number, 1);
    EXPECT_EQ(kit->gameConfig().default_coins_count, 100);
    // This setting is an object in the file but reaches the game as its JSON text.
    EXPECT_EQ(kit->gameConfig().camera_overrides, R"({"overrideFOV":{"value":55}})");
    EXPECT_TRUE(kit->Ask<bool>("isGdprApplicable"));

    kit->Call("requestConfigMigration", {{"sourceVersion", "1.0.0.3"}});
    EXPECT_EQ(kit->remoteConfig().runtime.segment, 3);
    // With this saved value at 0, the update gives 6 in place of the tester's 1, while the segment
    // set by the migration stays.
    savedValues.SetInt("is_from_nuvikit", 0);
    EXPECT_TRUE(kit->RequestRemoteConfigUpdate());
    EXPECT_EQ(kit->gameConfig().rate_us_after_level_number, 6);
    EXPECT_EQ(kit->remoteConfig().runtime.segment, 3);
}

TEST_F(LocalNativeSideTest, ChangesTheWordsThatATesterWrote) {
    Write("nuvikit_localization_de.json",
          R"({"hash":"2","language":"de","strings":{"level_hard":"Knifflig"}})");
    // Counts as an error at the start, although French is never chosen.
    Write("nuvikit_localization_fr.json", R"({"hash":"2","language":"fr"})");
    Start();
    EXPECT_EQ(errors, 1) << "a file without texts";
    EXPECT_EQ(kit->getLocalizedString("level_hard"), "Hard");
    kit->changeLanguage(NuviKitLanguage::German);
    const auto expectGerman = [&] {
        EXPECT_EQ(kit->getCurrentLanguage(), NuviKitLanguage::German);
        EXPECT_EQ(kit->getLocalizedString("level_hard"), "Knifflig");
        // The tester's file names one text; the others still come from what ships.
        EXPECT_EQ(kit->getLocalizedString("level_easy"), "Leicht");
        // Without arguments the placeholder stays in the text, and an unknown key comes back as it
        // is.
        EXPECT_EQ(kit->getLocalizedString("level", {}), "Level {0}");
        EXPECT_EQ(kit->getLocalizedString("no_such_text"), "no_such_text");
    };
    expectGerman();
    // The language is not chosen again, so it has to come from the saved values.
    Start();
    expectGerman();
    kit->changeLanguage(NuviKitLanguage::ChineseSimplified);
    EXPECT_EQ(kit->getLocalizedString("level_hard"), "困难");
}

TEST_F(LocalNativeSideTest, StartsWhereNothingCanBeWritten) {
    // A file and a folder trade places here: neither the cache folder nor the log can be made,
    // which gives one error for each and no more.
    Write("cache", "a file where the folder should be");
    fs::create_directories(folder / "services.jsonl");
    Start();
    EXPECT_TRUE(kit->isInitialized());
    EXPECT_FALSE(kit->gameConfig().levels_general_sequence.empty());
    EXPECT_EQ(errors, 2);
}

TEST_F(LocalNativeSideTest, MayTakeItsTimeToStart) {
    Start(2);
    EXPECT_FALSE(kit->isInitialized());
    Wait(3);
    EXPECT_TRUE(kit->isInitialized());
    // An endless start stands for a service that never answers.
    Start(std::numeric_limits<float>::infinity());
    Wait(60);
    EXPECT_FALSE(kit->isInitialized());
}

TEST_F(LocalNativeSideTest, KeepsThePausesBetweenAdvertisements) {
    // The three places behave differently: "win" belongs to a group with pauses, "lose" is
    // switched off, and one that is not listed is free from the start.
    Write("remote_config.json",
          R"({"ads_places":[{"place":"win","group":"inter"},{"place":"lose","status":"off"}]})");
    Start();
    EXPECT_TRUE(kit->isInterstitialAvailable("unlisted"));
    EXPECT_FALSE(kit->isInterstitialAvailable("lose"));
    EXPECT_FALSE(kit->isInterstitialAvailable("win")) << "too early";
    Wait(60);
    EXPECT_TRUE(kit->showInterstitial("win"));
    Wait(1);
    EXPECT_FALSE(kit->isRewardedAvailable("unlisted")) << "one is on the screen";
    // The pause counts from here: after 119 s it still holds, after 121 s it is over.
    screens.close(false);
    Wait(119);
    EXPECT_FALSE(kit->isInterstitialAvailable("win"));
    Wait(2);
    EXPECT_TRUE(kit->isInterstitialAvailable("win"));
}

TEST_F(LocalNativeSideTest, WritesDownWhatItHears) {
    Start();
    // Gives the lines a time other than 0, so the 0.1 below shows that they carry the clock's
    // time.
    clock.Advance(0.1f);
    kit->trackScreen("game");
    EXPECT_GT(kit->Ask<int>("getFreeMemory"), 0);
    // The path lies in the test's folder and is written relative to it, so the log does not depend
    // on where the folder is.
    kit->TrackEvent("found", {.extra1 = (folder / "cache/a.png").string()});
    const std::string lines = Engine::ReadFile(folder / "services.jsonl").value_or("");
    EXPECT_THAT(lines, HasSubstr(R"({"t":0.1,"call":"trackScreen","screen":"game"})"));
    EXPECT_THAT(lines, HasSubstr(R"({"t":0.1,"call":"trackEvent","name":"found","extra1":"cache/a.png"})"));
    EXPECT_THAT(lines, Not(HasSubstr("getFreeMemory"))) << "it only asked";

    // One byte over five million. The next start moves the log aside in full and begins a new one.
    fs::resize_file(folder / "services.jsonl", 5'000'001);
    Start();
    EXPECT_EQ(fs::file_size(folder / "services.old.jsonl"), 5'000'001u);
    EXPECT_LT(fs::file_size(folder / "services.jsonl"), 5'000u);
}

} // namespace

/*
 * Plays levels through the scene fixture and compares the text lines that three controllers send
 * to the report service. The fixture builds two of them once the level manager exists and before
 * the first level is played, so they hear its start; the click test makes the third itself. A test
 * picks the player's progress before Start, raises events on the level, the program or the
 * progress, and then reads the reports. Reading empties the list, so each expectation covers only
 * what came after the previous reading.
 */
#include "app/analytics/LevelAnalyticController.h"
#include "app/analytics/LevelInterstitialsController.h"
#include "app/analytics/UiAnalyticController.h"
#include "tests/app/LevelSceneRun.h"

namespace Game {
namespace {

using testing::AllOf, testing::ElementsAre, testing::HasSubstr, testing::IsEmpty, testing::StartsWith;

// Answers with a fixed stock that the expected JSON repeats: {"xp_boost", 3, 1} comes back as
// number 3 and left_boosters 1. Lives and the saw are plain fields that a test sets.
struct FakeProgress final : PlayerProgress {
    int lives = 0;
    bool isTurboSawActive = false;

    std::vector<Amount> Boosters() const override { return {{"compass", 2}, {"clock", 0}}; }
    std::vector<std::string> PreBoosters(const LevelLoadout&) const override { return {"extra_time"}; }
    std::vector<BonusItems> GardenersItems(const Level&) const override { return {{"xp_boost", 3, 1}}; }
    int Lives() const override { return lives; }
    bool IsTurboSawActive() const override { return isTurboSawActive; }
};

struct LevelReports : LevelSceneRun {
    IApplicationEventsTracker program;
    PlayerProgress none;
    FakeProgress progress;
    // Point this at another progress before Start. SceneCreated passes on the object behind it, so
    // a later change reaches only controllers that are built afterwards.
    PlayerProgress* known = &none;
    std::optional<LevelAnalyticController> analytics;
    std::optional<LevelInterstitialsController> interstitials;

    // Called a second time it stands for a new start of the game: emplace destroys the old
    // controller before it builds the next one around the same level manager.
    void SceneCreated() override {
        analytics.emplace(*levelManager, program, *streaks, *known);
        interstitials.emplace(*ui);
    }
    /// The player closes the game, and starts it again some day.
    void LeaveAndComeBack() {
        // The pause is what writes the unfinished level into the store, as the revive test checks,
        // so it comes before the quit.
        program.OnPause.Raise(true);
        program.OnApplicationQuitEvent.Raise();
        SceneCreated();
    }
    void Play() { game->TryPlayCurrentLevel(LevelSequenceType::General, {}); }
    static auto Failed(const char* reason) {
        // The closing quote in the pattern matters: without it "exit_game" would also match a
        // report of "exit_game_out_of_time".
        return AllOf(StartsWith("failed 1 trees_1 "),
                     HasSubstr("\"fail_type\":\"" + std::string(reason) + '"'));
    }
};

TEST_F(LevelReports, TellOfEachLevelOnceHoweverItIsLeft) {
    Start();
    Explode();
    Run(2.1f); // nobody offers a revive: the level starts anew
    EXPECT_THAT(api.Reports(), ElementsAre(StartsWith("started 1 trees_1 "), Failed("bomb"),
                                           "interstitial ad_interstitial_lose", StartsWith("started 1 ")));
    LeaveAndComeBack();
    EXPECT_THAT(api.Reports(), ElementsAre(Failed("exit_game")));
    Play();
    CutAll();
    EXPECT_THAT(api.Reports(), ElementsAre(StartsWith("started 1 "), StartsWith("completed 1 trees_1 ")));
    LeaveAndComeBack();
    EXPECT_THAT(api.Reports(), IsEmpty()) << "the win was still on the screen";
    Run(2.1f);
    EXPECT_THAT(api.Reports(), ElementsAre("interstitial ad_interstitial_win", StartsWith("started 2 ")));
}

TEST_F(LevelReports, TellWhetherTheLevelWasRestartedOrLeftForTheMenu) {
    // The comma runs onHome at once and then returns no window, as if the player had gone home
    // without a pause.
    openers.settings = [](auto onHome) { return onHome(), nullptr; };
    Start();
    // Called through a copy, because the restart opens a new game window, whose opener assigns
    // onRestart while the old function is still running.
    const auto restart = onRestart;
    restart();
    EXPECT_THAT(api.Reports(), ElementsAre(StartsWith("started "), Failed("restart"), StartsWith("started "),
                                           "interstitial ad_interstitial_restart"));
    const auto settings = onSettings;
    settings();
    EXPECT_THAT(api.Reports(), ElementsAre(Failed("go_to_menu"), "interstitial ad_interstitial_home"));
}

TEST_F(LevelReports, AnOpenReviveBelongsToTheLevel) {
    known = &progress;
    // The fake keeps 5 lives to the end, yet the last report has to say 4, one less than the
    // progress gives.
    progress.lives = 5;
    Start();
    api.Reports();
    const auto loseTime = [&] {
        CurrentLevel().GetLevelController<LevelTimerController>()->OnTimeEnd.Raise();
        program.OnPause.Raise(true);
    };
    loseTime();
    EXPECT_THAT(store.GetString(LevelAnalyticController::ON_PAUSE_DATA), HasSubstr("exit_game_out_of_time"));
    // Coming back withdraws the loss: neither the resume nor the new controller may report it.
    program.OnPause.Raise(false);
    SceneCreated();
    EXPECT_THAT(api.Reports(), IsEmpty()) << "the player came back";
    Play();
    api.Reports();
    loseTime();
    LeaveAndComeBack();
    EXPECT_THAT(api.Reports(),
                ElementsAre(AllOf(Failed("exit_game_out_of_time"), HasSubstr("\"lifes\":4,"))));
}

TEST_F(LevelReports, ClicksCountForTheScreenThatWasShownLast) {
    const UiAnalyticController analytics(*windows);
    windows->Show<PauseWindow>();
    // Hiding the game window does not hand the count back to the pause screen, so the click below
    // goes to "game" although the pause window was never hidden.
    windows->Show<JoystickWindow>()->Hide();
    ButtonAnalyticPlacement::OnButtonClicked.Raise("pause_resume");
    EXPECT_THAT(api.Reports(), ElementsAre("screen pause ", "screen game ", "click pause_resume game"));
}

TEST_F(LevelReports, TellWhatThePlayerHadUsedAndMissed) {
    known = &progress;
    progress.isTurboSawActive = true;
    Start();
    EXPECT_THAT(
        api.Reports(),
        ElementsAre(
            "started 1 trees_1 "
            R"({"revive_usage":{"rw_revive":0,"coin_revive":0,"rw_add_time":0,"coin_add_time":0},)"
            R"("lives_refill":{"rw_lifes":0,"coin_lifes":0},"level_info":{"mode":"easy","streak":0}} )"
            R"({"boosters_available":{"compass":2,"clock":0},"lives_info":{"lifes":0,"unlim_hearts":0},)"
            R"("features":{"gb_active":0,"gb_progress":0,"turbo_saw_active":1,"turbo_saw_progress":1}})"));
    // The flag picks the counter: true with OutOfTime gives rw_add_time 1, and false with Bomb
    // gives coin_revive 1.
    levelManager->OnRevive.Raise(FailType::OutOfTime, true);
    levelManager->OnRevive.Raise(FailType::Bomb, false);
    progress.OnLivesRefilled.Raise(3, true);
    // The fake lists extra_time among its PreBoosters, so it lands under preboosters with amount
    // 1, while compass is counted under its own name as 2.
    for (const char* booster : {"extra_time", "compass", "compass"}) progress.OnBoosterUsed.Raise(booster);
    // One of the group's two units is cut, hence total 2 and cutted 1. No time is run, so
    // left_time is still the 30 seconds of the sequence.
    CurrentLevel().unitsGroups.front()->LeftUnits().front()->GetUnitComponent<CuttableUnitComponent>()->Cut(
        nullptr);
    const auto restart = onRestart;
    restart();
    const auto reports = api.Reports();
    EXPECT_THAT(
        reports.at(0),
        StartsWith(
            "failed 1 trees_1 "
            R"({"revive_usage":{"rw_revive":0,"coin_revive":1,"rw_add_time":1,"coin_add_time":0},)"
            R"("lives_refill":{"rw_lifes":3,"coin_lifes":0},"level_info":{"mode":"easy","streak":0},)"
            R"("boosters_usage":{"feature_boosters":)"
            R"([{"feature":"gardeners_bag","name":"xp_boost","number":3,"left_boosters":1}],)"
            R"("preboosters":[{"name":"extra_time","amount":1}],"compass":2},)"
            R"("fail_info":{"fail_type":"restart","left_time":30.0},"grass_mowed":)"
            R"([{"test":{"total":2,"cutted":1,"config":"default","parameters":{"none":"painted"}}}]} )"));
    // The second report is the new start: the usage counters begin at 0 again, while the saw's
    // progress goes on from 1 to 2.
    EXPECT_THAT(reports.at(1),
                AllOf(HasSubstr(R"("rw_add_time":0)"), HasSubstr(R"("turbo_saw_progress":2)")));
}

} // namespace
} // namespace Game

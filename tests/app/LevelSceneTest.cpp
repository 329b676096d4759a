/*
 * Follows a level from its start through a win, a loss, a revive, a restart and a pause, and
 * checks the order of what is heard. Each test acts through the fixture's helpers and compares the
 * shared list of events, which is emptied by each reading. The flow waits about two seconds after
 * a level ends, so the tests run 1.9 seconds to see that nothing has moved yet and 0.2 more to see
 * the change. The last test repeats this for twenty levels and compares counts to find leftovers.
 */
#include "tests/app/LevelSceneRun.h"

// The windows are declared in the shared header, but their COMPONENT lines stand here, in one
// source file; the report tests use the same windows without repeating them.
COMPONENT(::TestView)
COMPONENT(Game::JoystickWindow)
COMPONENT(Game::PauseWindow)

namespace Game {
namespace {

using testing::ElementsAre;

using LevelSceneTest = LevelSceneRun;

TEST_F(LevelSceneTest, AWinLeadsToTheNextLevel) {
    Start();
    EXPECT_THAT(Events(), ElementsAre("created", "started"));
    CutAll();
    EXPECT_THAT(Events(), ElementsAre("win", "post win", "view won"));
    EXPECT_EQ(game->GetLevelNumber(LevelSequenceType::General), 2);
    EXPECT_EQ(wallet->GetAmount("coins"), 10);
    // Input is blocked from the win until the next level is there, so no button can be pressed
    // during the wait.
    EXPECT_TRUE(world.uiInput.blocks.IsBlocked());
    Run(1.9f);
    EXPECT_EQ(levelManager->CurrentLevelNumber(), 1) << "first the win is seen";
    Run(0.2f);
    EXPECT_EQ(levelManager->CurrentLevelNumber(), 2);
    EXPECT_FALSE(world.uiInput.blocks.IsBlocked());
    EXPECT_THAT(Events(), ElementsAre("view gone", "created", "started"));
}

TEST_F(LevelSceneTest, ALossCanBeRevivedOrDeclined) {
    std::function<void()> decline;
    std::function<void(bool)> revive;
    struct Window final : View::IWindowController {
        // Raising OnHidden is how the window tells its listeners that it has gone; a fake that
        // left it out would seem to stay open.
        void Hide(bool) override { OnHidden.Raise(*this); }
        void Dispose() override {}
    };
    openers.revive = [&](const LevelLoss& loss, auto onDecline, auto onRevive) {
        events.push_back("offer");
        decline = onDecline;
        revive = onRevive;
        return std::make_unique<Window>();
    };
    Start();
    Events();
    Explode();
    // The offer comes only after the wait, and it is the opener that fills decline and revive.
    // Calling either before this would throw, as an empty std::function does.
    Run(2.1f);
    revive(true);
    EXPECT_THAT(Events(), ElementsAre("may revive", "view lost", "offer", "view revived", "revive"));
    EXPECT_FALSE(CurrentLevel().IsStopped());
    EXPECT_TRUE(CurrentLevel().unitsGroups[1]->LeftUnits().empty()) << "that bomb is gone";

    // The revive has taken the bomb away, so Explode would find an empty group; the second loss
    // has no unit as its cause.
    CurrentLevel().GetPlayerUnit()->GetUnitComponent<HealthComponent>()->SetHealthZero(nullptr);
    Run(2.1f);
    decline();
    EXPECT_THAT(Events(), ElementsAre("may revive", "view lost", "offer", "failed", "after failed",
                                      "view gone", "created", "started"));
    EXPECT_EQ(levelManager->CurrentLevelNumber(), 1);
    EXPECT_TRUE(CurrentLevel().unitsGroups[1]->LeftUnits().empty()) << "it stays away";
    // Two losses happened, but the first was revived, so only the declined one counts.
    EXPECT_EQ(streaks->CurrentLoseStreak(), 1);
}

/// A window that only notes that it is there.
struct NotedWindow final : View::IWindowController {
    std::vector<std::string>& events;
    const std::string name;
    NotedWindow(std::vector<std::string>& events, std::string name) : events(events), name(std::move(name)) {
        // The parameter has been moved from and hides the member of the same name, hence
        // this->name.
        events.push_back(this->name);
    }
    void Hide(bool) override {
        // Noted before the event is raised, since a listener may open the next window at once: the
        // list then reads "rate us goes", "stars".
        events.push_back(name + " goes");
        OnHidden.Raise(*this);
    }
    void Dispose() override {}
};

TEST_F(LevelSceneTest, TheFeastIsSeenBeforeThePlayerIsAskedToRateTheGame) {
    // With 1 the win of the first level is enough for the question. The setting is shared, so the
    // last line puts it back; the checks are EXPECT, which go on after a failure and still reach
    // it.
    const int shipped = std::exchange(config.rate_us_after_level_number, 1);
    openers.rateUs = [this] { return std::make_unique<NotedWindow>(events, "rate us"); };
    openers.win = [this](auto&&...) { return std::make_unique<NotedWindow>(events, "stars"); };
    Start();
    // A lesson is left open on purpose: the win has to close it at once, before the wait begins.
    ui->ShowTutorialWindow(std::make_unique<NotedWindow>(events, "lesson"));
    Events();
    CutAll();
    EXPECT_THAT(Events(), ElementsAre("win", "post win", "view won", "lesson goes"));
    Run(1.9f);
    EXPECT_THAT(Events(), ElementsAre());
    Run(0.2f);
    EXPECT_THAT(Events(), ElementsAre("rate us"));
    ui->GetWindowController<NotedWindow>()->Hide(false);
    EXPECT_THAT(Events(), ElementsAre("rate us goes", "stars")) << "without another delay";
    EXPECT_FALSE(ui->ShouldShowRateUs()) << "once in a lifetime";
    config.rate_us_after_level_number = shipped;
}

TEST_F(LevelSceneTest, ARestartFromTheGameWindowCountsAsALoss) {
    Start();
    Events();
    const auto restart = onRestart; // the next window brings another one
    restart();
    EXPECT_THAT(Events(), ElementsAre("failed", "after failed", "view gone", "created", "started"));
    // Recreating is no loss: the view is replaced and a level is created, but neither "failed" nor
    // "started" is heard.
    levelManager->RecreateLevel();
    EXPECT_THAT(Events(), ElementsAre("view gone", "created"));
}

TEST_F(LevelSceneTest, TheJoystickSteersUntilTheLevelRests) {
    Start();
    auto& joystick = world.FindFirst<JoystickWindow>()->joystick;
    const auto& move = *CurrentLevel().GetPlayerUnit()->GetUnitComponent<MoveComponent>();
    // The direction has length 1 (0.36 + 0.64), and the joystick's y becomes the world's z, so the
    // unit moves along (0.6, 0, 0.8).
    joystick.OnJoystick.Raise({0.6f, 0.8f}, 0.5f);
    Run(0.04f);
    EXPECT_EQ(move.MoveDirection(), Vec3(0.6f, 0, 0.8f));
    EXPECT_EQ(move.Strength(), 0.5f);

    // Each open window holds the level by itself, even if two are of one type: hiding the first
    // leaves it stopped, and hiding the second lets it go on.
    PauseWindow* first = windows->Show<PauseWindow>();
    PauseWindow* second = windows->Show<PauseWindow>();
    EXPECT_TRUE(CurrentLevel().IsStopped());
    first->Hide();
    EXPECT_TRUE(CurrentLevel().IsStopped());
    second->Hide();
    EXPECT_FALSE(CurrentLevel().IsStopped());
    Run(0.04f);
    EXPECT_FALSE(move.IsMoving()) << "the pause let go of the joystick";
}

TEST_F(LevelSceneTest, AWindowThatGoesWithoutAWordStopsNothingAnyMore) {
    Start();
    PauseWindow* window = windows->Show<PauseWindow>();
    EXPECT_TRUE(CurrentLevel().IsStopped());
    // The window is destroyed without Hide, so its hold on the level has to end with the object.
    window->GetObject().Destroy();
    EXPECT_FALSE(CurrentLevel().IsStopped());
    // Hides a window while it is still being announced, so it is already gone when Show returns
    // and must not stop the level afterwards.
    const auto hiding = windows->OnWindowShown.Subscribe([](BaseWindow& shown) { shown.Hide(); });
    windows->Show<PauseWindow>();
    Run(0.04f);
    EXPECT_FALSE(CurrentLevel().IsStopped()) << "it was hidden while it opened";
}

TEST_F(LevelSceneTest, TwentyLevelsLeaveNothingBehind) {
    Start();
    // Returns the five numbers as one vector, so a single comparison covers them and a failure
    // prints them together. The bool is cast because all elements need one type.
    const auto count = [&] {
        return std::vector{CountObjects(), world.tweens.Count(), windows->OnWindowShown.Count(),
                           levelManager->OnWin.Count(), int(world.uiInput.blocks.IsBlocked())};
    };
    Run(0.1f);
    const auto atFirst = count();
    for (int level = 0; level < 20; ++level) {
        // Levels 0, 3, 6 and so on to 18 explode first, so cutting also happens in a level that is
        // already lost.
        if (level % 3 == 0) Explode();
        CutAll();
        Run(2.1f);
    }
    EXPECT_EQ(count(), atFirst);
    levelManager->GetObject().Destroy();
    // Without this the fixture's destructor would destroy the same object a second time.
    levelManager = nullptr;
    Run(0.02f);
    EXPECT_EQ(windows->OnWindowShown.Count(), 0);
    EXPECT_EQ(CountObjects(), 1) << "the touch manager";
}

} // namespace
} // namespace Game

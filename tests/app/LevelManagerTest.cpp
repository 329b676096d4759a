/*
 * Checks the rules by which a started level ends, rests and is revived, along with its stars,
 * rewards and bombs. A test sets the configs, calls Start, moves time on by frames and reads
 * events in the order they came. The clock stands still until the first touch, so a test that
 * wants it to run has to raise one. A loss stops the level, and a revive takes the stored failInfo
 * and lets it go on.
 */
#include "app/level/LevelTimerController.h"
#include "tests/app/LevelGame.h"

using namespace Game;
using testing::ElementsAre;

namespace {

struct LevelManagerTest : LevelGame {
    LevelTimerController& Timer() { return *manager->GetLevel().GetLevelController<LevelTimerController>(); }
};

TEST_F(LevelManagerTest, TheTimeRunsFromTheFirstTouchOn) {
    levelConfig.unitsGroups = {Group(Tree(), 1)};
    Start();
    Run(1);
    EXPECT_EQ(Timer().CurrentTime(), 10);
    // Even a touch of strength 0 starts the clock.
    Touch(0);
    Run(1);
    EXPECT_NEAR(Timer().CurrentTime(), 9, 0.001f);
}

TEST_F(LevelManagerTest, ALastGoalCutInTheFrameInWhichTheTimeEndsWins) {
    levelConfig.unitsGroups = {Group(Tree(), 2)};
    levelConfig.timerToComplete = 0.05f;
    managerConfig.rewardCoinsByDifficulty = {{DifficultyType::Hard, 50}, {DifficultyType::Easy, 10}};
    Start();
    Cut(UnitAt(0));
    // The saw sets off in the systems' work of the frame, and cuts the last tree.
    const auto cutting = Player().GetUnitComponent<MoveComponent>()->OnMoveStateChanged.Subscribe(
        [&](bool) { Cut(UnitAt(1)); });
    Touch();
    Frame(0.1f);
    // The time is over after the first frame; the second shows that no loss and no second reward
    // follow the win.
    Frame(0.1f);
    EXPECT_THAT(events, ElementsAre("won"));
    EXPECT_EQ(Coins(), 10);
    EXPECT_TRUE(manager->GetLevel().IsStopped());
}

TEST_F(LevelManagerTest, TheTimeEndsOnceAndARevivePutsMoreOnTopOfTheRest) {
    levelConfig.unitsGroups = {Group(Tree(), 1)};
    levelConfig.timerToComplete = 0.05f;
    Start();
    Touch();
    Frame(0.1f);
    Frame(0.1f);
    EXPECT_THAT(events, ElementsAre("lost"));
    // One frame of 0.1 takes 0.05 to -0.05. The second changes nothing because the level is
    // stopped, and the revive adds its 15 seconds to this negative rest: 14.95.
    EXPECT_NEAR(Timer().CurrentTime(), -0.05f, 1e-6f);

    EXPECT_EQ(manager->ReviveLevel(failInfo, true), FailType::OutOfTime);
    EXPECT_NEAR(Timer().CurrentTime(), 14.95f, 1e-5f);
    EXPECT_FLOAT_EQ(Timer().FullTime(), 0.05f);
    EXPECT_FALSE(manager->GetLevel().IsStopped());
}

TEST_F(LevelManagerTest, ARevivedLevelAlwaysHasTimeToGoOn) {
    managerConfig.addedSecondsByReviveCoins = 0;
    levelConfig.timerToComplete = 0.01f;
    Start();
    Touch();
    Frame(0.1f);
    manager->ReviveLevel(failInfo, false);
    // The clock stood at -0.09 and the revive adds 0 seconds, which would end the level at once,
    // so the time is lifted to 1. It then runs on without another touch.
    EXPECT_EQ(Timer().CurrentTime(), 1);
    Run(1.1f);
    EXPECT_THAT(events, ElementsAre("lost", "lost"));
}

TEST_F(LevelManagerTest, WithoutATimeThereIsNoLimit) {
    levelConfig.timerToComplete = -1;
    managerConfig.starsConfigByDifficulty[DifficultyType::Easy] = {0.3f, 0.6f};
    Start();
    Touch();
    // Adding 1 to -1 would give 0, which must not be taken for a time that has run out.
    Timer().AddTime(1);
    Run(2);
    EXPECT_THAT(events, ElementsAre());
    EXPECT_EQ(manager->CalculateCurrentStarsCount(), 3);
}

TEST_F(LevelManagerTest, RestsWhileAnybodyWantsItTo) {
    Start();
    const auto stopping = manager->GetLevel().OnStopped.Subscribe([&] { events.push_back("stopped"); });
    const auto resuming = manager->GetLevel().OnResumed.Subscribe([&] { events.push_back("resumed"); });
    Touch();
    Token window = manager->StopLevel(), booster = manager->StopLevel();
    EXPECT_TRUE(Player().rigidbody.IsKinematic());
    // One token is still held, so the level keeps resting. Two stops and two lifts give one event
    // each way.
    window.Lift();
    Frame(0.1f);
    EXPECT_EQ(Timer().CurrentTime(), 10);
    booster.Lift();
    EXPECT_THAT(events, ElementsAre("stopped", "resumed"));
    EXPECT_FALSE(Player().rigidbody.IsKinematic());

    const Token freeze = Timer().Block();
    manager->StopLevel().Lift();
    Frame(0.1f);
    EXPECT_EQ(Timer().CurrentTime(), 10) << "the freeze outlives a stop";
}

TEST_F(LevelManagerTest, StarsGoByTheTimeThatIsLeft) {
    managerConfig.starsConfigByDifficulty[DifficultyType::Easy] = {0.3f, 0.6f};
    levelConfig.timerToComplete = 100;
    struct {
        int seconds, stars;
    } cases[]{{0, 3}, {-40, 3}, {-70, 2}, {-71, 1}};
    // A bound belongs to the better rating: 60 of 100 seconds left is exactly 0.6 and gives 3
    // stars, 30 gives 2 and 29 gives 1.
    for (const auto& [seconds, stars] : cases) {
        Start();
        Timer().AddTime(seconds);
        EXPECT_EQ(manager->CalculateCurrentStarsCount(), stars) << seconds;
    }
    levelConfig.difficulty = DifficultyType::Hard;
    Start();
    EXPECT_EQ(manager->CalculateCurrentStarsCount(), 0) << "nobody said what stars ask for";
}

TEST_F(LevelManagerTest, AGoalThatFallsAfterTheLossWinsTheRevivedLevel) {
    levelConfig.unitsGroups = {Group(Tree(), 1)};
    levelConfig.timerToComplete = 0.05f;
    Start();
    Touch();
    Frame(0.1f);
    Cut(UnitAt(0)); // bodies still roll
    Player().GetUnitComponent<HealthComponent>()->SetHealthZero(nullptr);
    EXPECT_THAT(events, ElementsAre("lost"));

    manager->ReviveLevel(failInfo, true);
    EXPECT_EQ(Player().GetUnitComponent<HealthComponent>()->HealthCount(), 100);
    EXPECT_THAT(events, ElementsAre("lost")) << "the revive comes first";
    // The tree fell while the level was stopped, so the win waits for a frame after the revive and
    // isn't raised inside ReviveLevel.
    Frame(0.02f);
    EXPECT_THAT(events, ElementsAre("lost", "won"));
}

TEST_F(LevelManagerTest, BombsThatKilledStayAway) {
    levelConfig.unitsGroups = {Group(Tree(), 1), Group(Bomb(), 2, false), Group(Bomb(), 2, false)};
    Start();
    Unit& bomb = UnitAt(0, 2); // the third one of the level
    Explode(bomb);
    EXPECT_THAT(events, ElementsAre("lost"));
    EXPECT_EQ(failInfo.killer, &bomb);
    EXPECT_EQ(manager->ReviveLevel(failInfo, false), FailType::Bomb);
    EXPECT_TRUE(bomb.IsDestroyed());
    EXPECT_EQ(Player().GetUnitComponent<HealthComponent>()->HealthCount(), 100);
    // Seconds are added after a loss by time, not after one by a bomb, so the 20 of this kind of
    // revive don't show.
    EXPECT_EQ(Timer().CurrentTime(), 10);

    saver.indices.push_back(17); // of another version of the level
    Start();
    EXPECT_EQ(manager->GetLevel().unitsGroups[1]->LeftUnits().size(), 2u);
    // The bomb that killed isn't made again, while 17 matches no bomb and is passed over. The
    // group's startUnitsCount still includes the missing one.
    EXPECT_EQ(manager->GetLevel().unitsGroups[2]->LeftUnits().size(), 1u);
    EXPECT_EQ(manager->GetLevel().unitsGroups[2]->startUnitsCount, 2);
}

TEST_F(LevelManagerTest, ABonusLevelIsWonWhenItsTimeEnds) {
    levelConfig.difficulty = DifficultyType::Bonus;
    levelConfig.timerToComplete = 1;
    managerConfig.rewardCoinsByDifficulty = {{DifficultyType::Bonus, 5}};
    Start();
    auto& goals = *manager->GetLevel().GetLevelController<ILevelGoalsController>();
    std::vector<float> progress;
    const auto listening = goals.OnGoalProgressChanged.Subscribe(
        [&](IGoal&, Unit&, float amount) { progress.push_back(amount); });
    auto& collected = *Player().GetUnitComponent<CollectCurrencyComponent>();
    collected.AddCurrency(Player(), CurrencyKey::Coins, 10);
    collected.AddCurrency(Player(), CurrencyKey::Coins, 2.5f);
    collected.AddCurrency(Player(), {"gems"}, 7);
    EXPECT_THAT(progress, ElementsAre(10, 2.5f));
    EXPECT_EQ(goals.Goals().front()->Current(), 12);

    Touch();
    Run(1.1f);
    EXPECT_THAT(events, ElementsAre("won"));
    // The reward of 5 and the 12 collected coins make 17. The gems neither moved the goal nor
    // count here.
    EXPECT_EQ(Coins(), 17) << "12.5 count as 12";
    EXPECT_EQ(manager->CalculateCurrentStarsCount(), 3);
}

} // namespace

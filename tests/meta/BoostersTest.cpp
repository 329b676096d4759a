/*
 * Drives the boosters manager through granting, buying, use and senseless configs. StartGame
 * builds a new manager from the current remote values while savings and wallet stay, so a second
 * call acts as a restart of the program, and a changed remote value counts only after it.
 */
#include "meta/boosters/BoosterAppliers.h"
#include "tests/meta/BoostersGame.h"

#include <gtest/gtest.h>

namespace Core::Boosters {
namespace {

using BoostersTest = BoostersGame;

TEST_F(BoostersTest, EverybodyGetsSomeOnceAndOldPlayersOnlyThoseBeforeALevel) {
    remote.compassBooster.isEnabled = remote.xpBoostPreBooster.isEnabled = false;
    EXPECT_EQ(StartGame().GetBoosterAmount(BoosterType::Clock), 2);
    EXPECT_EQ(savings.DefaultBoostersGotByPlayer(), ";freeze_timer;extra_time_pre_booster");
    // A second start must not add the free two again, which would give 4.
    EXPECT_EQ(StartGame().GetBoosterAmount(BoosterType::Clock), 2);

    // The player is known by now, so the free two come only for the booster used before a level;
    // the compass, enabled just as late, stays at 0.
    remote.compassBooster.isEnabled = remote.xpBoostPreBooster.isEnabled = true;
    StartGame();
    EXPECT_EQ(owned->GetBoosterAmount(BoosterType::Compass), 0);
    EXPECT_EQ(owned->GetBoosterAmount(BoosterType::XpBoostPreBooster), 2);
    EXPECT_EQ(owned->GetBoosterAmount(BoosterType::None), 0);
}

// A start with no boosters must not count as the player's first: otherwise the clock, which old
// players are not given, would be at 0 here.
TEST_F(BoostersTest, AStartWithoutAnyDecidesNothing) {
    const auto configured = std::exchange(remote, {});
    StartGame();
    remote = configured;
    EXPECT_EQ(StartGame().GetBoosterAmount(BoosterType::Clock), 2);
}

TEST_F(BoostersTest, APackCostsItsPriceOrNothingChanges) {
    StartGame();
    // One coin short of the price of 90, to see that a refused purchase leaves the wallet alone.
    wallet.AddItem("coins", "test", 89);
    EXPECT_FALSE(owned->TryBuyBooster(BoosterType::Clock, "window"));
    EXPECT_EQ(wallet.GetAmount("coins"), 89);
    wallet.AddItem("coins", "test", 1);
    EXPECT_TRUE(owned->TryBuyBooster(BoosterType::Clock, "window"));
    EXPECT_EQ(wallet.GetAmount("coins"), 0);
    EXPECT_EQ(owned->GetBoosterAmount(BoosterType::Clock), 5);
    EXPECT_FALSE(owned->TryBuyBooster(BoosterType::PowerUp, "window")) << "the game doesn't have it";

    // Takes effect through the StartGame below, which parses the config again; the wallet is empty
    // at this point.
    remote.clockBooster.coinsPrice = 0;
    EXPECT_TRUE(StartGame().TryBuyBooster(BoosterType::Clock, "window"))
        << "what costs nothing needs no wallet";
}

TEST_F(BoostersTest, OneIsUsedUpWhenItTakesEffect) {
    StartGame();
    levelConfig.unitsGroups = {Game::LevelGame::Group(Game::LevelGame::Tree(), 1)};
    Start();
    Game::Level& level = manager->GetLevel();
    BoostersLevelApplierManager appliers(*owned, level);
    EXPECT_EQ(appliers.GetAppliers<ExtraTimeBoosterApplier>().size(), 2u)
        << "the clock's, and the packed one's";
    EXPECT_EQ(appliers.GetApplier<XpBoostBoosterApplier>(),
              appliers.GetApplier(BoosterType::XpBoostPreBooster));
    EXPECT_FALSE(appliers.GetApplier<PowerUpBoosterApplier>());
    // Declared before the subscriptions that write to it, so that it is destroyed after them.
    std::string heard;
    const Subscription uses = owned->OnBoosterUsed.Subscribe(
        [&](const IBooster& booster, const std::string& from) { heard += booster.Key() + from; });
    const Subscription losses = owned->OnBoosterAmountDecreased.Subscribe(
        [&](const IBooster&, int amount) { heard += " -" + std::to_string(amount); });
    const Subscription changes = owned->OnBoosterAmountChanged.Subscribe(
        [&](const IBooster&, int amount) { heard += " =" + std::to_string(amount) + ' '; });

    const float time = level.GetLevelController<Game::LevelTimerController>()->CurrentTime();
    EXPECT_TRUE(owned->TryApplyBooster(BoosterType::Clock, appliers, " bar"));
    EXPECT_FLOAT_EQ(level.GetLevelController<Game::LevelTimerController>()->CurrentTime(), time + 15);
    EXPECT_EQ(owned->GetBoosterAmount(BoosterType::Clock), 1);

    EXPECT_TRUE(owned->TryApplyBooster(BoosterType::Compass, appliers, ""));
    EXPECT_FALSE(owned->TryApplyBooster(BoosterType::Compass, appliers, "")) << "it still runs";
    EXPECT_EQ(owned->GetBoosterAmount(BoosterType::Compass), 1);
    // The saw here has no size: nothing is used up.
    EXPECT_FALSE(owned->TryApplyBooster(BoosterType::XpBoostPreBooster, appliers, ""));
    // A use reports the use, the decrease and the new amount in that order, and the two refused
    // attempts add nothing.
    EXPECT_EQ(heard, "freeze_timer bar -1 =1 compass -1 =1 ");
    // Done while the level still exists; the fixture ends it only after the test body.
    appliers.Dispose();
}

TEST_F(BoostersTest, NumbersThatMakeNoSenseLeaveABoosterOut) {
    // An effect of -1 seconds or a duration of 0 drops the booster, while a price of -5 becomes 0
    // and a pack size of -5 becomes 1.
    remote.clockBooster.addSeconds = -1;
    remote.compassBooster.duration = 0;
    remote.extraTimePreBooster.coinsPrice = -5;
    remote.extraTimePreBooster.buyAmount = -5;
    StartGame();
    EXPECT_FALSE(owned->GetBooster(BoosterType::Clock) || owned->GetBooster(BoosterType::Compass));
    EXPECT_EQ(owned->GetBuyInfo(BoosterType::ExtraTimePreBooster)->price.amount, 0);
    EXPECT_EQ(owned->GetBuyInfo(BoosterType::ExtraTimePreBooster)->amount, 1);
}

} // namespace
} // namespace Core::Boosters

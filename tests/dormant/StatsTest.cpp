/*
 * Checks stats, their modifiers and the upgrades built on them, from plain arithmetic up to levels
 * that are saved and paid for. A manager turns its level into a modifier on a stat, reads and
 * writes that level through the savings, and in its consumable form takes the price from a wallet.
 * A notification watches several such managers. The fixture installs a store for the savings and
 * takes it away again, so tests don't see each other's levels.
 */
#include "dormant/stats/MainPlayerUpgradesSaving.h"
#include "dormant/stats/NotificationController.h"
#include "foundation/prefs/CustomPlayerPrefs.h"

#include <gtest/gtest.h>

using namespace Core;
using namespace Core::ValueModifiers;
using Core::ConsumeUpgrades::ItemConsumableUpgradesManager;
using Core::ConsumeUpgrades::NotificationController;
using Core::ConsumeUpgrades::NotificationStatus;
using Core::Stats::Stat;
using Core::Upgrades::AdditiveUpgradesConfig;
using Core::Upgrades::UpgradesManager;
using Game::Savings::MainPlayerUpgradesSaving;
using QorCommon::CustomPlayerPrefs;

namespace {

ModifierPtr Add(float value) { return std::make_shared<AdditiveModifierFloat>(value); }
ModifierPtr Multiply(float factor) { return std::make_shared<MultiplyModifierFloat>(factor); }

TEST(Stat, FactorsCountFromTheBaseAndNotFromEachOther) {
    // A factor adds its share of the base value: 1.5 twice on 10 gives 10 + 5 + 5 = 20, not 22.5.
    // Mixed with an addition of 5, a factor of 2 gives 10 + 5 + 10 = 25 in either order. Modifiers
    // of the base come first and change what the others count from: 15, then 30.
    const struct {
        std::vector<ModifierPtr> base, value;
        float baseResult, result;
    } cases[]{
        {{}, {}, 10, 10},
        {{}, {Add(3), Add(2)}, 10, 15},
        {{}, {Multiply(1.5f), Multiply(1.5f)}, 10, 20},
        {{}, {Add(5), Multiply(2)}, 10, 25},
        {{}, {Multiply(2), Add(5)}, 10, 25},
        {{Multiply(1.5f)}, {Multiply(2)}, 15, 30},
    };
    for (const auto& wanted : cases) {
        Stat stat(10, {"size"});
        for (const auto& modifier : wanted.base) stat.AddBaseValueModifier(modifier);
        for (const auto& modifier : wanted.value) stat.AddValueModifier(modifier);
        EXPECT_FLOAT_EQ(stat.CurrentBaseValue(), wanted.baseResult);
        EXPECT_FLOAT_EQ(stat.ResultValue(), wanted.result);
    }
}

TEST(Stat, PreviewsAChainWithoutChangingIt) {
    Stat stat(10, {"size"});
    int changes = 0;
    const auto counting = stat.OnChanged.Subscribe([&](Stat&) { ++changes; });
    const ModifierPtr five = Add(5);
    stat.AddValueModifier(five);
    stat.AddValueModifier(five);
    // The stat stands at 20, with the same modifier in it twice. Previewing 7 without a
    // replacement gives 27. Replacing that modifier leaves both of its entries out, 10 + 7 = 17.
    // One that is in the chain already is not counted once more.
    EXPECT_EQ(stat.PreviewValueWithModifier(Add(7), nullptr), 27);
    EXPECT_EQ(stat.PreviewValueWithModifier(Add(7), five), 17);
    EXPECT_EQ(stat.PreviewValueWithModifier(five, nullptr), 20);
    EXPECT_EQ(stat.PreviewValueWithModifier(nullptr, five), 10);
    EXPECT_EQ(changes, 2);

    // Unlike a preview that replaces it, a removal takes out a single entry, so one of the two
    // fives remains.
    stat.RemoveValueModifier(five);
    EXPECT_EQ(stat.ResultValue(), 15);
    // Modifiers are matched by identity and not by value, so an equal one removes nothing. The
    // change is announced all the same, which brings the count to 4.
    stat.RemoveValueModifier(Add(5)); // another one
    EXPECT_EQ(stat.ResultValue(), 15);
    EXPECT_EQ(changes, 4);
    stat.ModifiersContainer().ReplaceModifier(five);
    EXPECT_EQ(stat.ResultValue(), 15) << "it is there already";

    stat.Dispose();
    // After disposal a new modifier no longer affects the value.
    stat.AddValueModifier(five);
    EXPECT_EQ(stat.ResultValue(), 15);
    EXPECT_EQ(changes, 5);
}

class UpgradesTest : public testing::Test {
protected:
    Engine::SavedValues store;
    Stat stat{3, {"grid_size"}};
    AdditiveUpgradesConfig config;

    UpgradesTest() {
        // Each entry holds what its level adds in total and what it costs. The third level gives 3
        // + 4 = 7, not 3 + 2 + 4 = 9.
        config.entries = {{0, 0}, {2, 20}, {4, 30}};
        CustomPlayerPrefs::SetStore(&store);
    }
    ~UpgradesTest() override { CustomPlayerPrefs::SetStore(nullptr); }
    std::string Stored() { return store.GetString("level_upgrades", "nothing"); }
};

TEST_F(UpgradesTest, EachLevelTakesThePlaceOfTheOneBefore) {
    UpgradesManager manager(stat, config);
    EXPECT_EQ(manager.CurrentLevel(), 1);
    EXPECT_EQ(manager.GetNextUpgradeResultValue(), 5);
    EXPECT_TRUE(manager.TryUpgrade());
    EXPECT_EQ(stat.ResultValue(), 5);
    EXPECT_EQ(manager.GetNextUpgradeResultValue(), 7);
    EXPECT_TRUE(manager.TryUpgrade());
    EXPECT_TRUE(manager.IsMaxLevel());
    EXPECT_FALSE(manager.TryUpgrade());
    // At the highest level the next value equals the present one, so a view can show both without
    // asking first.
    EXPECT_EQ(manager.GetNextUpgradeResultValue(), manager.GetCurrentUpgradeResultValue());

    Stat other(3, {"other"});
    const AdditiveUpgradesConfig nothing;
    // An empty config counts as having nothing to upgrade and leaves the stat at its own value.
    EXPECT_FALSE(UpgradesManager(other, nothing).CanUpgrade());
    EXPECT_EQ(other.ResultValue(), 3);
}

TEST_F(UpgradesTest, SavedLevelsAreInEffectAtOnce) {
    // Saved levels count from 0 and shown ones from 1, so a stored 2 is level 3. A stored 5 keeps
    // its level 6 but has the effect of the last entry, and a negative one counts as the first
    // level. A damaged text is copied aside whole, while levels that can still be read from it are
    // used, as in the last case.
    const struct {
        const char* stored;
        int level;
        float result;
        bool isKeptAside;
    } cases[]{
        {"", 1, 3, false},
        {R"({"max_number":1,"grid_size":2})", 3, 7, false},
        {R"({"grid_size":5})", 6, 7, false}, // there were more of them once
        {R"({"grid_size":-3})", 1, 3, false},
        {R"({"grid_si)", 1, 3, true},
        {"null", 1, 3, true},
        {"[1, 2]", 1, 3, true},
        {R"({"max_number":"x","grid_size":1})", 2, 5, true},
    };
    for (const auto& wanted : cases) {
        SCOPED_TRACE(wanted.stored);
        store.DeleteAll();
        store.SetString("level_upgrades", wanted.stored);
        MainPlayerUpgradesSaving saving;
        Stat fresh(3, {"grid_size"});
        const UpgradesManager manager(fresh, config, &saving.GetUpgradeSavings("grid_size"));
        EXPECT_EQ(manager.CurrentLevel(), wanted.level);
        EXPECT_EQ(fresh.ResultValue(), wanted.result);
        EXPECT_EQ(store.GetString("level_upgrades_damaged"), wanted.isKeptAside ? wanted.stored : "");
    }
}

TEST_F(UpgradesTest, EveryUpgradeSavesAllLevels) {
    MainPlayerUpgradesSaving saving;
    UpgradesManager manager(stat, config, &saving.GetUpgradeSavings("grid_size"));
    // The manager holds a pointer to the first entry, so adding many more must not move it.
    for (int i = 0; i < 50; ++i) saving.GetUpgradeSavings("stat" + std::to_string(i)); // the first one stays
    EXPECT_EQ(Stored(), "nothing");
    manager.TryUpgrade();
    // An upgrade writes the levels of all stats asked for so far, including those still at 0.
    // Asking for them had written nothing.
    EXPECT_TRUE(Stored().starts_with(R"({"grid_size":1,"stat0":0,"stat1":0,)")) << Stored();
}

TEST_F(UpgradesTest, ArePaidAfterTheLevelHasChanged) {
    Items::ItemsStorage wallet;
    MainPlayerUpgradesSaving saving;
    ItemConsumableUpgradesManager manager(wallet, stat, config, &saving.GetUpgradeSavings("grid_size"));
    std::vector<std::string> events;
    const auto payment = wallet.OnItemChanged.Subscribe([&](const Items::ItemChangedInfo& info) {
        // Listeners of the wallet read the level during the payment. It has to be the new one
        // already, or they would judge the next purchase by the old price.
        events.push_back(info.placement + " at level " + std::to_string(manager.CurrentLevel()));
    });
    const auto upgrade = manager.OnUpgrade.Subscribe([&] { events.push_back("upgraded"); });

    wallet.AddItem("coins", "start", 19);
    // The second level costs 20, so 19 coins are not enough and the one added next is.
    EXPECT_FALSE(manager.CanUpgrade());
    EXPECT_FALSE(manager.TryUpgrade());
    wallet.AddItem("coins", "start", 1);
    EXPECT_TRUE(manager.TryUpgrade());
    EXPECT_EQ(wallet.GetAmount("coins"), 0);
    EXPECT_EQ(Stored(), R"({"grid_size":1})");
    wallet.AddItem("coins", "start", 100);
    EXPECT_TRUE(manager.TryUpgrade());
    EXPECT_FALSE(manager.TryUpgrade()); // nothing is left to buy
    // The third level costs 30 of the 100. The refused attempt after it takes nothing.
    EXPECT_EQ(wallet.GetAmount("coins"), 70);
    EXPECT_EQ(events, (std::vector<std::string>{
                          "start at level 1", "start at level 1", "upgrade_grid_size at level 2", "upgraded",
                          "start at level 2", "upgrade_grid_size at level 3", "upgraded"}));
}

TEST_F(UpgradesTest, FreeStepsLeaveTheWalletAlone) {
    config.entries = {{0, 0}, {2, 0}};
    Items::ItemsStorage wallet;
    int changes = 0;
    const auto counting = wallet.OnItemAmountChanged.Subscribe([&] { ++changes; });
    EXPECT_TRUE(ItemConsumableUpgradesManager(wallet, stat, config).TryUpgrade());
    // A price of 0 must not reach the wallet as a payment, since its listeners would hear of a
    // change that never was.
    EXPECT_EQ(changes, 0);
}

TEST_F(UpgradesTest, NotificationTellsWhetherAnyCanBeBought) {
    Items::ItemsStorage wallet;
    Stat other(1, {"min_number"});
    ItemConsumableUpgradesManager cheap(wallet, stat, config), dear(wallet, other, config);
    // The same manager may be listed twice without its changes being told twice.
    NotificationController notification({&cheap, &dear, &cheap});
    std::vector<NotificationStatus> told;
    const auto changes =
        notification.OnStatusChanged.Subscribe([&](NotificationStatus s) { told.push_back(s); });
    EXPECT_EQ(notification.Status(), NotificationStatus::CannotUpgrade);
    wallet.AddItem("coins", "start", 10);
    wallet.AddItem("coins", "start", 10);
    // Both stats become affordable at 20 coins, but the status is told once because it covers them
    // all. The first 10 coins change nothing and stay silent.
    EXPECT_EQ(told, std::vector{NotificationStatus::CanUpgrade});
    cheap.TryUpgrade();
    // The purchase empties the wallet, which makes the other upgrade unaffordable too.
    EXPECT_EQ(told, (std::vector{NotificationStatus::CanUpgrade, NotificationStatus::CannotUpgrade}));
    notification.Dispose();
    wallet.AddItem("coins", "start", 100);
    EXPECT_EQ(told.size(), 2u);
    EXPECT_EQ(NotificationController({}).Status(), NotificationStatus::CannotUpgrade);
}

} // namespace

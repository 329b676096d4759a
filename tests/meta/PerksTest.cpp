/*
 * Plays win and lose streaks against the rewards that hang on them: a bag that fills by one level
 * per win, items for repeated losses, and a saw that is earned by wins and ends with a loss. The
 * streak manager is the source, the bag and the saw follow it, and StreakPerks turns their state
 * into units and controllers for a level. Open rebuilds all of them from the remote records and
 * the saved values, so a test changes either one first and then calls Open. The later tests run a
 * real level to see the effect of those units and controllers.
 */
#include "app/shell/GlobalRemoteData.h"
#include "meta/boosters/BoosterAppliers.h"
#include "meta/perks/GardenerItemUnitComponent.h"
#include "meta/perks/StreakPerks.h"
#include "publisher-sdk/sdk/NuviKitGameConfig.h"
#include "tests/app/FakeGameManager.h"
#include "tests/app/LevelGame.h"

#include <gtest/gtest.h>

namespace Game {
namespace {

using General::GlobalRemoteData;
using enum GardenersItemType;

struct PerksTest : LevelGame {
    FakeGameManager game;
    NuviKitGameConfig remote;
    StreakSavings streakSavings;
    std::optional<StreakManager> streaks;
    std::optional<GardenersBagManager> bag;
    std::optional<GardenersItemsByLoseStreakConfig> loseStreakItems;
    std::optional<TurboSawManager> saw;
    // Counts on through Open, so it covers the whole test.
    int activations = 0;
    Subscription active;

    PerksTest() {
        remote.should_enable_pre_boosters_and_speedster = 1;
        // The numbers in the lists are item types: level 2 with [1,1,3] yields two extra time
        // units and one XP boost. Five levels are given, so a sixth win in a row adds nothing.
        remote.gardeners_bag_remote_config =
            R"({"extraTime":10,"instanceXp":100,"xpBoostBoosterTime":10,"level1":[1],"level2":[1,1,3],
                "level3":[1],"level4":[1],"level5":[2],"availableOnLevel":10})";
        // The highest entry reached counts: a streak of 5 gets the items of 4, a streak of 1 gets
        // none.
        remote.gardeners_items_by_lose_streak_remote_config =
            R"({"availableOnLevel":10,"itemsByLoseStreak":[{"loseStreak":2,"gardenersItemTypes":[1]},
                {"loseStreak":4,"gardenersItemTypes":[3,3]}]})";
        remote.turbo_saw_remote_config = R"({"openOnLevel":12,"showInUiOnLevel":10,"addedSpeed":2})";
        // Above the levels named in all three records, so the perks are available unless a test
        // lowers it.
        game.levelNumber = 20;
        Open();
    }
    /// A new start of the game.
    void Open() {
        // Comes first because the bag and the saw are built on the streak manager, and a loss
        // found in the saved streak has to reach them.
        streaks.emplace(game, streakSavings, nullptr);
        bag.emplace(*streaks, GardenersBagConfig::Create(remote, game));
        loseStreakItems.emplace(GardenersItemsByLoseStreakConfig::Create(remote, game));
        saw.emplace(*streaks, TurboSawConfig::Create(remote, game), nullptr);
        active = saw->OnActive.Subscribe([this] { ++activations; });
    }
    void Win(int levels) {
        for (int i = 0; i < levels; ++i) streaks->AddWinStreak();
    }
    std::string Saved(const char* key) { return prefs.store.GetString(key); }
    // Call it after Open, which replaces the four objects used here. Without presents the bag
    // gives no items, but the saw still gets its controller.
    StreakPerks CreatePerks(bool hasPresents = true) {
        return {{*bag, *loseStreakItems, *saw, *streaks, "config/gardeners_bag"}, hasPresents};
    }
    // Keeps the order of groups and of the units in them, so tests can compare the whole list.
    static std::vector<std::string> Ids(const LevelPerks::Items& items) {
        std::vector<std::string> ids;
        for (const auto& group : items.groups)
            for (const auto& spawn : group.unitSpawns) ids.push_back(spawn.unitConfig->UniqueId());
        return ids;
    }
};

TEST_F(PerksTest, TheBagFillsUpToItsLastLevelAndIsEmptiedByALoss) {
    game.levelNumber = 9;
    Win(1);
    EXPECT_EQ(bag->CurrentLevel(), 0) << "there is none yet";
    game.levelNumber = 10;
    Win(6);
    EXPECT_EQ(bag->CurrentLevel(), 5);
    EXPECT_EQ(Saved("gardeners_bag"), R"({"level":5})");
    Open();
    EXPECT_EQ(bag->CurrentLevel(), 5);
    streaks->ResetWinStreak();
    EXPECT_FALSE(bag->IsActive());
    EXPECT_EQ(Saved("gardeners_bag"), R"({"level":0})");
}

TEST_F(PerksTest, TheTurboSawLastsUntilALoss) {
    Win(6);
    // Before the saw is earned a loss takes nothing: 6 wins and 4 more make the 10 that switch it
    // on. Once it is active, a loss sets the count back to 0.
    streaks->ResetWinStreak();
    EXPECT_EQ(saw->CurrentProgress(), 6) << "what was won stays";
    Win(4);
    EXPECT_TRUE(saw->IsActive());
    Win(1);
    EXPECT_EQ(activations, 1);
    // The 11th win raises the streak to 5 but leaves the count at 10 and does not activate the saw
    // again.
    EXPECT_EQ(Saved("turbo_saw"), R"({"winsCount":10,"lastWinStreakWithTurboSaw":5})");
    Open();
    EXPECT_TRUE(saw->IsActive());
    streaks->ResetWinStreak();
    EXPECT_EQ(saw->CurrentProgress(), 0);
}

TEST_F(PerksTest, AGameThatWasKilledInALevelHasLostIt) {
    Win(10);
    // Replaces the record of the ten wins with one of a level that was begun and never ended. Open
    // has to treat it as a loss, and also save the emptied bag.
    prefs.store.SetString("win_streak", R"({"streak":10,"loseStreak":0,"wasLevelStartedAndNotEnded":true})");
    Open();
    EXPECT_EQ(saw->CurrentProgress(), 0);
    EXPECT_EQ(bag->CurrentLevel(), 0);
    EXPECT_EQ(Saved("gardeners_bag"), R"({"level":0})");
}

TEST_F(PerksTest, PresentsComeInGroupsOfTheirKind) {
    Win(2);
    StreakPerks perks = CreatePerks();
    const auto items = perks.CreateGardenersBagItems();
    EXPECT_EQ(Ids(items), (std::vector<std::string>{"gardener_bag_extra_time_0", "gardener_bag_extra_time_1",
                                                    "gardener_bag_xp_boost_0"}));
    ASSERT_EQ(items.groups.size(), 2u);
    EXPECT_TRUE(perks.IsFromGardenersBag(items.groups[0]) && !perks.IsFromLoseStreak(items.groups[0]));
    EXPECT_EQ(perks.GardenersBagLevel(), 2);

    // Five losses pass the entry for 4, so its two boosts come and not the single item of 2 as
    // well.
    for (int i = 0; i < 5; ++i) streaks->AddLoseStreak();
    EXPECT_EQ(Ids(perks.CreateLoseStreakItems()),
              (std::vector<std::string>{"lose_streak_gardener_item_xp_boost_0",
                                        "lose_streak_gardener_item_xp_boost_1"}));
    streaks->ResetLoseStreak();
    streaks->AddLoseStreak();
    EXPECT_TRUE(perks.CreateLoseStreakItems().groups.empty());
    EXPECT_TRUE(CreatePerks(false).CreateGardenersBagItems().groups.empty());
}

TEST_F(PerksTest, APresentGivesWhatItHolds) {
    Win(2);
    StreakPerks created = CreatePerks();
    // The presents go into the level's configuration before Start, ahead of the tree, so index 0
    // is an extra time unit.
    levelConfig.unitsGroups = created.CreateGardenersBagItems().groups;
    levelConfig.unitsGroups.push_back(Group(Tree(), 1));
    auto controllers = created.CreateLevelControllers(*this);
    // Relies on the presents' controller being the last one; the cast throws if it is not. The
    // reference lives only as long as the vector.
    auto& presents = dynamic_cast<ApplyGardenersItemsController&>(*controllers.back());
    Start();
    presents.Initialize(manager->GetLevel());
    int flown = 0;
    const Subscription added = presents.OnTimeAdded.Subscribe([&](Vec3, int seconds) { flown += seconds; });
    const auto& timer = *manager->GetLevel().GetLevelController<LevelTimerController>();

    Cut(UnitAt(0));
    EXPECT_EQ(timer.CurrentTime(), 20);
    EXPECT_EQ(flown, 10);
    Cut(UnitAt(0, 1)); // without boosters a boost gives nothing
    // The counts at the start stay as they were while units are cut; the map of those left shrinks
    // from three to one.
    EXPECT_EQ(presents.StartGardenersItemTypeToCount(),
              (OrderedMap<GardenersItemType, int>{{ExtraTime, 2}, {XpBoost, 1}}));
    EXPECT_EQ(presents.LeftUnitsIdToGardenersItemType().size(), 1u);
    presents.Dispose();
}

TEST_F(PerksTest, TheSawIsFasterOnBonusLevelsToo) {
    Win(10);
    StreakPerks created = CreatePerks(false);
    const auto controllers = created.CreateLevelControllers(*this);
    Start();
    auto& move = *Player().GetUnitComponent<MoveComponent>();
    // With presents off, the one controller left is the saw's, which ten wins have switched on.
    ASSERT_EQ(controllers.size(), 1u);
    controllers[0]->Initialize(manager->GetLevel());
    move.Move({0, 0, 1}, 1);
    EXPECT_FLOAT_EQ(move.CalculateResultMoveSpeed(0, 10), 7);
}

TEST_F(PerksTest, RecordsThatMakeNoSenseSwitchTheirPerkOff) {
    // Puts one number into the bag's values and the saw's speed, then starts anew. Of the item
    // types 1, 2, 7 and -1 just two may become units.
    const auto check = [&](const std::string& numbers, bool hasBag, bool hasSaw) {
        SCOPED_TRACE(numbers);
        remote.gardeners_bag_remote_config =
            numbers.empty()
                ? ""
                : R"({"extraTime":)" + numbers + R"(,"instanceXp":)" + numbers + R"(,"level1":[1,2,7,-1]})";
        remote.turbo_saw_remote_config = numbers.empty() ? "" : R"({"addedSpeed":)" + numbers + "}";
        Open();
        EXPECT_EQ(bag->AvailableCondition().IsPassed(), hasBag);
        EXPECT_EQ(saw->AvailableCondition().IsPassed(), hasSaw);
        Win(1);
        StreakPerks perks = CreatePerks();
        // Zero leaves the bag available but its items worthless. The saw is on just when the
        // number is usable and above zero, so it also tells whether items are expected.
        const std::size_t worthCutting = hasSaw ? 2 : 0;
        EXPECT_EQ(Ids(perks.CreateGardenersBagItems()).size(), worthCutting);
        for (int i = 0; i < 3; ++i) streaks->AddLoseStreak();
        EXPECT_EQ(Ids(perks.CreateLoseStreakItems()).size(), worthCutting / 2)
            << "their values are the bag's";
        // Empties the bag, so that the next win reaches level 1 again.
        streaks->ResetWinStreak();
    };
    check("5", true, true);
    check("0", true, false);
    check("-1", false, false);
    check("1000000000", false, false);
    check("", false, false);
    check("{", false, false);

    // Each text is saved under both keys, as each record has a field of its own in it.
    for (const char* saved :
         {R"({"level":-1,"winsCount":-1})", R"({"level":1000000000,"winsCount":1000000000})", "{"}) {
        prefs.store.SetString("gardeners_bag", saved);
        prefs.store.SetString("turbo_saw", saved);
        Open();
        Win(1);
        EXPECT_GE(saw->CurrentProgress(), 0);
        EXPECT_LE(bag->CurrentLevel(), bag->MaxLevel());
    }
}

} // namespace
} // namespace Game

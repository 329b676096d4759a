/*
 * Runs the rules of a level, alone or in pairs, on units built by hand, and reads the results from
 * the components. Each fixture test first puts its systems in place, then adds components to its
 * units and offers them, and then raises input, cuts or experience by itself. Rules that depend on
 * time are stepped with short runs, the others answer at once. The last two tests need no level:
 * they load the table of player upgrades from JSON and from sheet text.
 */
#include "engine/data/Files.h"
#include "tests/units/LevelRun.h"
#include "units/components/Currency.h"
#include "units/components/CuttableUnitComponent.h"
#include "units/components/CuttingUnitComponent.h"
#include "units/components/DamageUnitComponent.h"
#include "units/components/PlayerUpgradeConfig.h"
#include "units/grass/CuttableZoneUnitComponent.h"
#include "units/systems/AddExperienceOnCuttingSystem.h"
#include "units/systems/CollectCurrencySystem.h"
#include "units/systems/ConnectedToInsidePointUnitSystem.h"
#include "units/systems/MoveSystem.h"
#include "units/systems/PlayerMovementSystem.h"
#include "units/systems/SlowDownZoneSystem.h"
#include "units/systems/SystemsContainer.h"
#include "units/systems/UpgradeSystem.h"

using namespace Core;
using namespace Core::Units;
using testing::ElementsAre;

namespace {

/// A level with the rules that a test names, in their order.
struct Rules : LevelRun {
    std::unique_ptr<SystemsContainer> systems;
    std::unique_ptr<UnitsToSystemAdder> adder;
    IInputHandler finger;
    // Made but not offered, so a test can add the components it needs before the systems hear of
    // the player.
    Unit& player = Make("player");

    // Runs before any member is destroyed, so the systems are disposed while the finger, the
    // update manager and the units still exist. The pointer is null until Use is called.
    ~Rules() override {
        if (systems) systems->Dispose();
    }
    // Keeps the order of the arguments and skips the null ones. The systems are initialised before
    // the adder joins them to this factory, and tests call this before they offer a unit.
    void Use(std::unique_ptr<ISystem> first, std::unique_ptr<ISystem> second = nullptr,
             std::unique_ptr<ISystem> third = nullptr) {
        std::vector<std::unique_ptr<ISystem>> all;
        // Goes over pointers to the arguments, because a braced list of the systems themselves
        // would have to copy them, which a unique_ptr forbids.
        for (auto* system : {&first, &second, &third})
            if (*system) all.push_back(std::move(*system));
        systems = std::make_unique<SystemsContainer>(std::move(all));
        systems->Initialize();
        adder = std::make_unique<UnitsToSystemAdder>(*this, *systems);
    }
    std::unique_ptr<ISystem> Steering() {
        return std::make_unique<PlayerMovementSystem>(std::vector<IInputHandler*>{&finger}, updates);
    }
};

TEST_F(Rules, TheSawSpeedsUpToWhatTheFingerAsks) {
    Use(Steering(), std::make_unique<MoveSystem>(updates));
    auto& move = Add<MoveComponent>(player, 10.0f, 20.0f, true);
    Add<PlayerMoveComponent>(player);
    Show(player, 1, true);
    Offer(player);
    std::vector<bool> states;
    const auto listening = move.OnMoveStateChanged.Subscribe([&](bool moving) { states.push_back(moving); });

    finger.OnInput.Raise({0, 0, 3}, 1);
    Run(0.02f); // the frame that hears of it
    Run(0.02f);
    // The speed grows by 20 a second: 0.02 seconds give 0.4. The frame before added nothing.
    EXPECT_FLOAT_EQ(move.resultMoveSpeed, 0.4f);
    Run(0.5f);
    // Half a second more would add 10 and reach 10.4, so this shows the cap of 10. The direction
    // below has length 1 although the finger gave 3.
    EXPECT_FLOAT_EQ(move.resultMoveSpeed, 10);
    EXPECT_EQ(move.lastMoveDirection, Vec3(0, 0, 1));
    EXPECT_FLOAT_EQ(player.rigidbody.Connected()->GetVelocity().z, 10);

    finger.OnInput.Raise({0, 0, 1}, 0.5f);
    Run(1);
    // Strength 0.5 gives 0.5 * 0.5 * 10 = 2.5.
    EXPECT_FLOAT_EQ(move.resultMoveSpeed, 2.5f); // the square of the strength

    // By now the player is far past 1 on the z axis, so the border has to bring it back as well as
    // stop it.
    systems->GetSystem<MoveSystem>()->SetBorderBounds(Bounds{Vec3(0), Vec3(1)});
    Run(0.1f);
    EXPECT_NEAR(player.transform.Position().z, 1, 0.1f);

    finger.OnInputUp.Raise();
    Run(0.1f);
    EXPECT_EQ(player.rigidbody.Connected()->GetVelocity(), Vec3(0));
    // One start and one stop: neither the weaker input nor the border counted as a change of
    // state.
    EXPECT_THAT(states, ElementsAre(true, false));
}

TEST_F(Rules, ToughGrassSlowsTheSawUntilAMomentAfterTheLastCut) {
    Use(std::make_unique<SlowDownZoneSystem>(updates));
    auto& saw = Add<CuttingUnitComponent>(player, 6, 1.0f, 1.2f);
    auto& data = Add<SlowDownDataComponent>(
        player, SlowDownCoefficients{{SlowDownType::Low, 0.8f}, {SlowDownType::High, 0.5f}});
    // The acceleration of 1000 is so high that the speeds read below show the slowed limit and not
    // the way up to it.
    auto& move = Add<MoveComponent>(player, 10.0f, 1000.0f, true);
    move.Move({1, 0, 0}, 1);
    Offer(player);
    // These units are never offered, since the saw's event is all that the rule needs to hear of
    // them.
    const auto field = [&](SlowDownType type) -> ICuttableUnitComponent& {
        return Add<CuttableZoneUnitComponent>(Make(), true, 0, std::vector<Vec3>(1), std::vector<Vec3>(1),
                                              std::vector<Quat>(1), Bounds(), type);
    };
    auto &low = field(SlowDownType::Low), &high = field(SlowDownType::High),
         &none = field(SlowDownType::None);

    saw.InvokeCutEvent(none);
    EXPECT_FLOAT_EQ(move.CalculateResultMoveSpeed(0, 1), 10);
    saw.InvokeCutEvent(high);
    saw.InvokeCutEvent(low);
    // The strongest slowdown counts alone: 10 * 0.5 = 5, where the product of both would give 10 *
    // 0.5 * 0.8 = 4. The weaker cut came last and did not replace the stronger one.
    EXPECT_FLOAT_EQ(move.CalculateResultMoveSpeed(0, 1), 5); // not 4
    Run(0.06f);
    saw.InvokeCutEvent(low);
    Run(0.06f);
    // The tough cut is now 0.12 seconds old and has run out, while the light one was renewed 0.06
    // seconds ago and still holds: 10 * 0.8 = 8. So a new cut of one type does not prolong
    // another.
    EXPECT_FLOAT_EQ(move.CalculateResultMoveSpeed(0, 1), 8);
    // New coefficients work at once on a slowdown that is already running, so the speed becomes 10
    // * 0.9 = 9 with no further cut.
    data.ChangeSlowDownCoefficient({{SlowDownType::Low, 0.9f}});
    EXPECT_FLOAT_EQ(move.CalculateResultMoveSpeed(0, 1), 9);
    Run(0.1f);
    EXPECT_FLOAT_EQ(move.CalculateResultMoveSpeed(0, 1), 10);
}

/// Pieces that fall when the test says so.
struct TestPieces final : UnitComponent, virtual ICuttableUnitComponent {
    explicit TestPieces(int count) : count(count), left(count) {}
    int count, left;
    int MaxCount() const override { return count; }
    int CurrentCount() const override { return left; }
    int MinLevelToCut() const override { return 0; }
    Vec3 GetSubUnitPosition(int) const override { return Vec3(0); }
    bool IsSubUnitAlive(int) const override { return true; }
    // Lowers the count before it raises the event, so a listener reads what is left after this
    // cut. Nothing stops the count at zero; the caller must not cut more than there is.
    void Cut(Unit& whoCut, int amount) {
        left -= amount;
        OnCut.Raise(*this, &whoCut, amount);
    }
};

TEST_F(Rules, AZonePaysInEqualParts) {
    Use(std::make_unique<AddExperienceOnCuttingSystem>());
    // The threshold lies far above the sum that all cases pay, about 100,000, so no level is
    // gained on the way.
    auto& level = Add<UnitLevelComponent>(player, std::vector<int>{1000000});
    Offer(player);
    struct Case {
        // One unit per number, all in the same zone.
        std::vector<int> pieces;
        int addExperience, divideBy;
        // The i-th entry of paid is the total for this case after the i-th cut, not the pay for
        // that cut alone.
        std::vector<int> cuts, paid;
    };
    // A part is paid when its share of all pieces is cut. In the second case 10 parts of 10 points
    // need 100 pieces each: 99 cut pay 0, 100 pay 10, 350 pay 30 and 1000 pay 100. In the first,
    // three units count together. Dividing by 0 pays everything at the end. Ten points in 3 parts
    // give 3 each, so 9 in all and the rest is lost. In the large case pieces times parts is
    // 5,000,000,000, more than 32 bits hold. A zone without pieces pays nothing.
    const Case cases[] = {
        {{1, 1, 1}, 10, 2, {1, 1, 1}, {0, 5, 10}},
        {{1000}, 100, 10, {99, 1, 250, 650}, {0, 10, 30, 100}},
        {{1000}, 100, 10, {1000}, {100}},
        {{4}, 10, 0, {3, 1}, {0, 10}},
        {{3}, 10, 3, {3}, {9}}, // logged
        {{100000}, 100000, 50000, {100000}, {100000}},
        {{0}, 10, 2, {0}, {0}},
    };
    for (const Case& zone : cases) {
        // The units of a case share this one object, and a new one is made for the next case.
        const auto config = std::make_shared<const ExperienceZoneConfig>(
            ExperienceZoneConfig{zone.addExperience, zone.divideBy});
        std::vector<TestPieces*> all;
        for (const int count : zone.pieces) {
            all.push_back(&Add<TestPieces>(Make(), count));
            Add<AddExperienceAfterCutComponent>(all.back()->GetUnit(), config);
            Offer(all.back()->GetUnit());
        }
        // The player keeps its experience from case to case, so each case is measured from here.
        const int before = level.CurrentExperience();
        std::vector<int> paid;
        for (std::size_t i = 0; i < zone.cuts.size(); ++i) {
            // When there are more cuts than units, the last unit takes the rest; that is how a
            // single unit gets four cuts in a row.
            all[std::min(i, all.size() - 1)]->Cut(player, zone.cuts[i]);
            paid.push_back(level.CurrentExperience() - before);
        }
        EXPECT_EQ(paid, zone.paid) << zone.addExperience << " by " << zone.divideBy;
    }
}

TEST_F(Rules, ALevelGivesTheSawWhatItsRowSays) {
    Use(std::make_unique<UpgradeSystem>());
    // Puts the same number into the radius, the damage and the other values, so whichever one is
    // read tells which row is in force.
    const auto row = [](float size) { return UpgradeConfig{size, size, int(size), size, {}}; };
    auto& level = Add<UnitLevelComponent>(player, std::vector<int>{10, 30, 60});
    // Three thresholds need four rows: the first is for level 1, and the others are for the levels
    // reached at 10, 30 and 60.
    auto& upgrade =
        Add<UpgradeByLevelComponent>(player, row(1), std::vector<UpgradeConfig>{row(2), row(3), row(4)});
    auto& saw = Add<CuttingUnitComponent>(player, 6, 1.0f, 1.2f);
    auto& damage = Add<DamageUnitComponent>(player, 1, 1.0f);
    Offer(player);
    std::vector<int> levels;
    const auto listening =
        level.OnLevelChanged.Subscribe([&](UnitLevelComponent&, int reached) { levels.push_back(reached); });

    level.AddExperience(15);
    // 15 lies a quarter of the way from 10 to 30: (15 - 10) / (30 - 10) = 0.25.
    EXPECT_FLOAT_EQ(level.CurrentLevelFactor(), 0.25f);
    // Moves the saw one row further than its level 2, to row 3, and back again with 0. The
    // experience and the level event are not touched by it.
    upgrade.ChangeAdditionalLevel(1);
    EXPECT_EQ(saw.CutRadius(), 3);
    upgrade.ChangeAdditionalLevel(0);
    EXPECT_EQ(saw.CutRadius(), 2);
    level.AddExperience(85);
    // 15 + 85 = 100 passes two thresholds at once, and listeners hear just the level reached, not
    // the 3 between.
    EXPECT_THAT(levels, ElementsAre(2, 4));
    EXPECT_EQ(damage.Damage(), 4);
    EXPECT_TRUE(level.IsMaxLevel());
    EXPECT_EQ(level.NextNeededExperience(), -1);
    // Five more levels would point past the table, so the last row stays in force.
    upgrade.ChangeAdditionalLevel(5);
    EXPECT_EQ(damage.Damage(), 4);
    EXPECT_EQ(level.GetLevelByExperience(9), 1);
    // A threshold belongs to the level it opens: exactly 60 is already level 4, as 9 is still
    // level 1.
    EXPECT_EQ(level.GetLevelByExperience(60), 4);
}

TEST_F(Rules, CoinsGoToWhoCollects) {
    Use(std::make_unique<CollectCurrencySystem>());
    auto& purse = Add<CollectCurrencyComponent>(player);
    Unit& coin = Make();
    auto& cuttable = Add<CuttableUnitComponent>(coin);
    Add<GiveCurrencyOnCutComponent>(coin,
                                    std::vector<Currency::CurrencyData>{{Currency::CurrencyKey::Coins, 5}});
    Offer(coin);
    // A cut by nobody pays nobody and leaves the coin able to pay later. The total of 5 below is
    // thus one payment, from the second cut.
    cuttable.Cut(nullptr);
    cuttable.Cut(&player);
    EXPECT_EQ(*purse.CollectedCurrency().Find(Currency::CurrencyKey::Coins), 5);
}

TEST_F(Rules, UnitsInsideAnotherFollowItUntilTheirPartBreaks) {
    Use(std::make_unique<ConnectedToInsidePointUnitSystem>(updates));
    // The name and the number say which unit to follow and at which of its points. The body is
    // there before the offer, so the system can take hold of it at once.
    const auto apple = [&](int point) -> Unit& {
        Unit& unit = Make("apple");
        Add<ConnectedToInsidePointsUnitComponent>(unit, "tree", point);
        Show(unit, 1, true);
        return Offer(unit);
    };
    Unit& early = apple(1); // before its tree
    BreakableInSidePointsUnitComponent::Points points;
    SceneObject* places[3];
    for (const int i : {1, 2}) {
        places[i] = &world.Create("Point");
        places[i]->transform.SetPosition({float(i), 5, 0});
        points[i] = std::make_unique<TransformComponent>();
        // The point reads its pose from an object in the world, so moving that object later moves
        // the point. Entry 0 of the array is never set or used.
        points[i]->ConnectTransform(*places[i]);
    }
    Unit& tree = Make("tree");
    // Each range has equal ends, so the random part vanishes and the velocity after a break can be
    // compared exactly.
    auto& breakable = Add<BreakableInSidePointsUnitComponent>(
        tree, BreakOffForces{{2, 2}, {3, 3}, {10, 10}, {20, 20}}, std::move(points));
    Offer(tree);
    // The tree is already there for these two. Point 7 does not exist on it, so that apple has
    // nothing to follow.
    Unit &late = apple(2), &lost = apple(7);

    Run(0.02f);
    EXPECT_EQ(early.transform.Position(), Vec3(1, 5, 0));
    EXPECT_EQ(late.transform.Position(), Vec3(2, 5, 0));
    EXPECT_TRUE(lost.rigidbody.IsKinematic());
    places[2]->transform.SetPosition({2, 6, 0});
    Run(0.02f);
    EXPECT_EQ(late.transform.Position(), Vec3(2, 6, 0));

    // Frees what hangs on point 2 and leaves the apple on point 1 held. The freed one starts with
    // the first two ranges as its x and y speed, 2 and 3.
    breakable.Break(2);
    EXPECT_TRUE(early.rigidbody.IsKinematic());
    EXPECT_FALSE(late.rigidbody.IsKinematic());
    EXPECT_EQ(late.rigidbody.Connected()->GetVelocity(), Vec3(2, 3, 0));
    Run(0.5f);
    // From 6, at 3 a second for half a second, it rises to about 7.5, as the view's body has no
    // gravity.
    EXPECT_GT(late.transform.Position().y, 7);

    // Breaking a point of a destroyed tree no longer frees its apple. The component can still be
    // called because the fixture keeps the unit in memory.
    DestroyUnit(tree);
    breakable.Break(1);
    EXPECT_TRUE(early.rigidbody.IsKinematic()); // it stays where it was
}

TEST(PlayerUpgradeConfigTest, AnUnusableTableIsReplacedAsAWhole) {
    const std::string shipped = *ReadFile(Content::File("config/game_settings/player_upgrades_config.json"));
    // The number of rows tells which table was used: the delivered ones have at most two, the
    // shipped one has eight.
    const auto levels = [&](const std::string& delivered) {
        return PlayerUpgradeConfig::Load(delivered, shipped)->configs.size();
    };
    const std::string first = R"({"moveSpeed":5,"cutRadius":1,"damage":10,"damageDelay":0.5})";
    // The first row is sound and needs no experience count, so it is the second row that decides.
    const auto table = [&](const std::string& second) {
        return R"({"configs":[)" + first + "," + second + "]}";
    };
    // Has no braces and no experience count, so that a case can leave the count out or add a key
    // after it.
    const std::string good = R"("moveSpeed":5,"cutRadius":2,"damage":10,"damageDelay":0.5)";
    // A key that the loader does not know is no reason to refuse the table.
    EXPECT_EQ(levels(table(R"({"experiencesCount":10,"newer":1,)" + good + "}")), 2u);
    // Covers broken JSON, a list without rows, a second row that lacks its count or everything
    // else, and rows that repeat a key with a bad value: a radius of 0, text for a number, and
    // 1e300, which is too large for a float. One bad row is enough to lose the sound one too.
    for (const std::string& bad : {std::string(), std::string("{"), std::string(R"({"configs":[]})"),
                                   table("{" + good + "}"), table(R"({"experiencesCount":10})"),
                                   table(R"({"experiencesCount":10,)" + good + R"(,"cutRadius":0})"),
                                   table(R"({"experiencesCount":10,)" + good + R"(,"damageDelay":"x"})"),
                                   table(R"({"experiencesCount":10,)" + good + R"(,"moveSpeed":1e300})")})
        EXPECT_EQ(levels(bad), 8u) << bad;
}

TEST(PlayerUpgradeConfigTest, ReadsRowsAndSheets) {
    PlayerUpgradeConfig config;
    // The 9 stands under an empty heading and is ignored, and abc is read as 0. The carriage
    // return after 0.8 and the space before 2 do no harm, and empty cells are allowed.
    config.ApplyFromSheet("exp\t\tcut_radius\tdamage\tcam_distance\tlow_slowdown\n"
                          "0\t9\t1.5\tabc\t10\t0.8\r\n20\t\t 2\t7\t12\t\n");
    ASSERT_EQ(config.configs.size(), 2u);
    EXPECT_EQ(config.Default().cutRadius, 1.5f);
    EXPECT_EQ(config.Default().newDamage, 0);
    EXPECT_EQ(*config.Default().newSlowDownCoefficients.Find(SlowDownType::Low), 0.8f);
    // The count of the first row is left out, because the first level needs no experience.
    EXPECT_THAT(config.ExperienceCountsForLevels(), ElementsAre(20));
    // There is no row for level 9, yet an answer comes. The 2 equals the step in camera distance
    // from the first row to the last, 12 - 10.
    EXPECT_EQ(config.CameraOffset(9), Vec3(0, 2, -2));
    EXPECT_EQ(config.RotateSpeed(1), -250);

    // Two keys with one coefficient do not pair up, so the result is no slowdown at all instead of
    // half a table.
    config.configs[0].speedCoefficientsOnSlowDown = {{1, 10}, {0.8f}};
    EXPECT_TRUE(config.Default().newSlowDownCoefficients.empty());
    // A heading without rows leaves the table as it was.
    config.ApplyFromSheet("exp");
    EXPECT_EQ(config.configs.size(), 2u);
}

} // namespace

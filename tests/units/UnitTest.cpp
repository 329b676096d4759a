/*
 * Checks how a unit is put together from its configuration and how it behaves with and without a
 * view. A kind brings creators of components, a look brings a template with chosen variants, and
 * the builder brings overrides of its own; the tests join them and ask the finished unit what it
 * holds. Others compare unit types as keys and follow a pose from one view to the next. The last
 * test builds units from the content files, so it depends on their data.
 */
#include "engine/core/Log.h"
#include "engine/data/Files.h"
#include "tests/units/LevelRun.h"
#include "units/components/Currency.h"
#include "units/components/CuttableUnitComponent.h"
#include "units/components/CuttingUnitComponent.h"
#include "units/components/DamageUnitComponent.h"
#include "units/components/HealthComponent.h"
#include "units/components/MoveComponent.h"
#include "units/components/PlayerUpgradeConfig.h"
#include "units/components/UnitLevelComponent.h"
#include "units/core/ComponentCreators.h"
#include "units/core/CreatorOverrides.h"
#include "units/core/EnableDynamicIfPlayerNearComponent.h"
#include "units/core/UnitTypeCollections.h"
#include "units/grass/CuttableZoneUnitComponent.h"

using namespace Core;
using namespace Core::Units;
using testing::ElementsAre;

namespace {

// Offers one template, Tree, with two variants, and short ways to make looks and kinds from it.
struct UnitTest : LevelRun {
    std::shared_ptr<Template> tree = std::make_shared<Template>(std::make_unique<SceneObject>("Tree"));
    TestView& treeView = tree->GetRoot().Add<TestView>();
    TestVariant tall{"TallOverrideSize", OverrideCategory::Size}, red{"RED", OverrideCategory::Color};

    // The order matters: a type names its variants by their index in this list, so tall is 0 and
    // red is 1.
    UnitTest() { treeView.variants = {&tall, &red}; }

    UnitTypeSerialized Look(std::vector<std::string> variants = {}) {
        return {TemplateAsset(tree), std::move(variants)};
    }
    // The name Default has a meaning in the keys of types: it is left out of them.
    static UnitConfigAsset Kind(ComponentCreatorList creators, std::string name = "Default") {
        return std::make_shared<UnitConfigBehaviour>(std::move(creators), std::move(name));
    }
    // Copies the creator, so a test that changes its own afterwards does not change the kind.
    template <class T> static std::shared_ptr<const T> With(T creator) {
        return std::make_shared<T>(std::move(creator));
    }
};

TEST_F(UnitTest, HasOneComponentOfAClassAndFindsThemByContract) {
    HealthComponentCreator weak, strong;
    weak.health = 5;
    strong.health = 50;
    // Two creators make the same class. The first wins and the second is dropped, which leaves two
    // components and a health of 5.
    const UnitConfig config("a", Kind({With(weak), With(strong), With(CuttableUnitComponentCreator())}), {});
    const Unit unit(config);
    EXPECT_EQ(unit.Components().size(), 2u);
    EXPECT_EQ(unit.GetUnitComponent<HealthComponent>()->HealthCount(), 5);
    auto* cuttable = unit.GetUnitComponent<ICuttableUnitComponent>();
    ASSERT_TRUE(cuttable);
    EXPECT_EQ(cuttable, unit.GetUnitComponent<CuttableUnitComponent>());
    // Asks by contract again after the search by class; all three must give the same object.
    EXPECT_EQ(cuttable, unit.GetUnitComponent<ICuttableUnitComponent>());
    EXPECT_EQ(&cuttable->GetUnit(), &unit);
    EXPECT_FALSE(unit.GetUnitComponent<SingleCuttable>()); // a base is neither the class nor a contract
    EXPECT_TRUE(unit.GetUnitComponentAs<SingleCuttable>());
    // A contract that no component fulfils gives null.
    EXPECT_FALSE(unit.GetUnitComponent<IKillOnCutUnitComponent>());
}

TEST_F(UnitTest, KeepsItsPoseWithoutAView) {
    Unit& unit = Make();
    unit.transform.SetPosition({1, 2, 3});
    unit.transform.SetScale(Vec3(2));
    int moves = 0;
    // Subscribed after the first position was set, so that one is not counted.
    const auto moving = unit.transform.OnPositionChanged.Subscribe([&](TransformComponent&) { ++moves; });
    EXPECT_TRUE(unit.rigidbody.IsKinematic());

    // The pose set earlier passes to the new view, and the unit stops being kinematic because it
    // now has a body that is not.
    TestView& view = Show(unit, 1, true);
    EXPECT_EQ(view.GetTransform().GetPosition(), Vec3(1, 2, 3));
    EXPECT_EQ(view.GetTransform().GetLocalScale(), Vec3(2));
    EXPECT_FALSE(unit.rigidbody.IsKinematic());
    unit.transform.SetPosition({4, 0, 0});
    // Changed on the view itself, behind the unit's back. The unit must take it over when the view
    // goes.
    view.GetTransform().SetLocalScale(Vec3(3));
    view.body->SetVelocity({1, 0, 0});
    EXPECT_EQ(view.GetTransform().GetPosition(), Vec3(4, 0, 0));
    // The one move is the change to 4; connecting a view, scaling it and setting a velocity raise
    // nothing.
    EXPECT_EQ(moves, 1);

    view.Disconnect();
    EXPECT_EQ(unit.transform.Scale(), Vec3(3));
    // The new view's body starts with the velocity of the old one, so the unit carries it across
    // the time between.
    EXPECT_EQ(Show(unit, 1, true).body->GetVelocity(), Vec3(1, 0, 0));
    // The view's object goes without a Disconnect, and the unit must fall back to a pose of its
    // own.
    unit.View()->Object().Destroy();
    unit.transform.SetPosition({5, 0, 0});
    EXPECT_EQ(unit.transform.Position(), Vec3(5, 0, 0));
}

TEST_F(UnitTest, TypesAreTheSameByKindLookAndVariants) {
    const auto plain = Kind({}), big = Kind({}, "Big");
    const auto type = [&](std::vector<std::string> variants, const UnitConfigAsset& kind) {
        return Look(std::move(variants)).ToUnitType(kind.Share());
    };
    const auto both = type({"TallOverrideSize", "RED"}, big),
               reversed = type({"RED", "TallOverrideSize"}, big);
    const auto one = type({"RED"}, big);
    EXPECT_TRUE(both->IsSame(*reversed));
    EXPECT_FALSE(both->IsSame(*one));
    EXPECT_FALSE(one->IsSame(*type({"RED"}, plain)));
    // The type with more variants is the parent of the one whose variants it contains, and not the
    // other way round.
    EXPECT_TRUE(both->IsParentFor(*one));
    EXPECT_FALSE(one->IsParentFor(*both));
    EXPECT_THAT(both->OverridesIndexes(), ElementsAre(0, 1));

    // The key leaves Override out of a variant's name and puts RED first although its index is
    // higher, so it does not depend on the order of the request.
    EXPECT_EQ(both->CreateKey(), "Tree_Big_RED_TallSize");
    EXPECT_EQ(type({}, plain)->CreateKey(), "Tree");
    // No kind at all is marked in the key, unlike the Default kind, which leaves no trace.
    EXPECT_EQ(Look().ToUnitType(nullptr)->CreateKey(), "Tree_NO_CONFIG");

    UnitTypeDictionary<int> counts;
    counts[both] = 1;
    // Reaches the entry made through the other pointer, as keys are compared by content: 1 + 2 =
    // 3, and there are two entries in all.
    counts[reversed] += 2;
    counts[one] = 5;
    EXPECT_EQ(counts.Count(), 2);
    EXPECT_EQ(*counts.TryGetValue(*both), 3);
    EXPECT_TRUE(counts.Remove(*reversed));
    EXPECT_FALSE(counts.TryGetValue(*both));
}

TEST_F(UnitTest, AConfigAddsToTheKindWhatTheLookAndTheBuilderWant) {
    treeView.wakesNearPlayer = true;
    // The variant asks for an auto cut after 7 and for a strong slowdown. The builder contradicts
    // the first alone, so the second must survive.
    red.changes = {std::make_shared<AutoCutOnMissionOverride>(7),
                   std::make_shared<LoseSpeedOverride>(SlowDownType::High)};
    auto blades = std::make_shared<CuttableZoneOverride>();
    blades->positions = {Vec3(0), Vec3(1)};
    const auto experience = std::make_shared<const ExperienceZoneConfig>(ExperienceZoneConfig{100, 10});
    // The null among the overrides has to be skipped.
    UnitConfig config("field", Kind({With(FieldUnitComponentCreator())}), Look({"RED"}),
                      {blades, nullptr, std::make_shared<AutoCutOnMissionOverride>(3),
                       std::make_shared<ExperienceOverride>(experience)});
    config.AddComponentCreator(std::make_shared<ConnectedToInsidePointsUnitComponentCreator>("house", 1));

    const Unit unit(config);
    const auto* zone = unit.GetUnitComponent<CuttableZoneUnitComponent>();
    ASSERT_TRUE(zone);
    // Two positions in the override make two pieces.
    EXPECT_EQ(zone->MaxCount(), 2);
    EXPECT_EQ(zone->AutoCutOnMissionAfter(), 3); // the builder wins
    EXPECT_EQ(zone->SlowDownType(), SlowDownType::High);
    EXPECT_EQ(unit.GetUnitComponent<AddExperienceAfterCutComponent>()->zoneConfig, experience);
    EXPECT_TRUE(unit.GetUnitComponent<EnableDynamicIfPlayerNearComponent>());
    // The zone, the experience, the link to the house and the waking near the player. The auto cut
    // and the slowdown change the zone and add nothing.
    EXPECT_EQ(unit.Components().size(), 4u);

    Unit resting(config);
    EXPECT_TRUE(Show(resting, 1, true).body->isKinematic); // from its first view on
    // Applies to units built from the config afterwards, so a new one is made to see it.
    config.ForceDisableEnableDynamicComponent();
    EXPECT_FALSE(Unit(config).GetUnitComponent<EnableDynamicIfPlayerNearComponent>());
}

TEST_F(UnitTest, TheKindsOfUnitsThatShipAreSound) {
    std::vector<std::string> errors;
    // Listens before the first file is read, so that errors while loading are caught as well.
    const auto listening = Log::OnWritten().Subscribe([&](LogLevel level, const std::string& text) {
        if (level == LogLevel::Error) errors.push_back(text);
    });
    for (const char* name : {"field", "plant", "object", "bomb", "coin"})
        EXPECT_FALSE(UnitConfigAsset("units/" + std::string(name))->ComponentConfigs().empty()) << name;
    EXPECT_TRUE(Unit({"bomb", "units/bomb", {}}).GetUnitComponent<IKillOnCutUnitComponent>());
    EXPECT_EQ(Unit({"coin", "units/coin", {}})
                  .GetUnitComponent<GiveCurrencyOnCutComponent>()
                  ->giveCurrencyOnCut[0]
                  .key,
              Currency::CurrencyKey::Coins);

    UnitConfig config("player", "units/player", {});
    const auto upgrades = PlayerUpgradeConfig::Load(
        *ReadFile(Content::File("config/game_settings/player_upgrades_config.json")), "");
    // The action must be added before the unit is built, since the components are made in its
    // constructor.
    config.AddDiContainerCreateAction([&](UnitContainer& container) { container.playerUpgrades = upgrades; });
    const Unit player(config);
    // Checked after the player is built, so it covers the files of all kinds used above.
    EXPECT_THAT(errors, ElementsAre());
    EXPECT_EQ(upgrades->configs.size(), 8u);
    // These numbers depend on the shipped data, so a change of balance there has to be followed
    // here.
    EXPECT_EQ(player.GetUnitComponent<CuttingUnitComponent>()->CutRadius(), 1);
    EXPECT_EQ(player.GetUnitComponent<DamageUnitComponent>()->Damage(), 10);
    EXPECT_EQ(player.GetUnitComponent<UnitLevelComponent>()->NextNeededExperience(), 100);
    auto& move = *player.GetUnitComponent<MoveComponent>();
    move.Move({1, 0, 0}, 1);
    // A loose bound, so the speed can be tuned without breaking the test.
    EXPECT_GT(move.CalculateResultMoveSpeed(0, 1), 4);
}

} // namespace

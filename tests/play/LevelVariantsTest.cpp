/*
 * Lays out each level of the shipped sequence, in every variant its remote info allows, and checks
 * that the player can get at what lies there. ForEachVariant walks the sequence and hands each
 * entry, variant and authored level to a callback. One test gives them to CheckLevel, which looks
 * at the goals; the other builds whole level configs with as many presents as the remote config
 * can bring and gives them to CheckPresents. IslandWays and GrassGround know the authored island
 * only, so places in a turned level go through Undo before they are asked.
 */
#include "app/config/AllLevelsConfig.h"
#include "app/config/NuviKitDefaultConfig.h"
#include "app/level/GoalsPriority.h"
#include "app/level/LevelConfig.h"
#include "app/level/LevelPerks.h"
#include "engine/scene/RecordFile.h"
#include "foundation/json/QorJson.h"
#include "level-content/islands/GrassGround.h"
#include "level-content/islands/IslandWays.h"
#include "level-content/templates/LevelBehaviourConfig.h"
#include "meta/perks/PerksRemoteConfig.h"
#include "units/core/CreatorOverrides.h"

#include <gmock/gmock.h>

#include <functional>

using namespace Game;

namespace {

/// The right lower part of the screen, seen from the saw's start: the booster buttons hide it.
bool IsBehindBoosters(Vec3 fromStart) { return fromStart.x > 4 && fromStart.z < -3; }

/// As authored, and in each way in which the sequence may bring it back.
std::vector<RandomLevelData> VariantsOf(const GeneratorLevelData& entry) {
    // The one element made by default stands for the level as authored, so the result is never
    // empty.
    std::vector<RandomLevelData> variants(1);
    for (const RandomLevelType type : entry.randomLevelRemoteInfo.availableRandomTypes) {
        // Only a rotation has angles. One other type and a rotation by 90 or 180 give 1 + 1 + 2 =
        // 4 variants; a rotation without angles adds none.
        if (type != RandomLevelType::RotateByY)
            variants.push_back({true, type});
        else
            for (const float angle : entry.randomLevelRemoteInfo.availableRotateYAngles)
                variants.push_back({true, type, angle});
    }
    return variants;
}

void CheckLevel(const View::Level::LevelBehaviourConfig& level, const LevelVariant& variant) {
    const GrassGround ground(level.environment);
    const IslandWays ways(*level.environment.FindWalkableIsland(), level.playerPosition);
    // In the coordinates of the variant, as are the unit positions below. The ways above take the
    // authored position instead.
    const Vec3 start = variant.Apply(level.playerPosition);
    EXPECT_LE(start.z, 0) << "the player's thumb would hide the way";
    // Sums over the whole level, so that it fails once for each kind of trouble and not once for
    // each blade.
    int outside = 0, unreachable = 0, hidden = 0;
    const auto check = [&](Vec3 place, bool isGoal) {
        if (!isGoal) return; // it may look on from off the shore
        place = variant.Undo(place);
        outside += !ground.Contains(place);
        unreachable += !ways.CanReach(place, 1.4f, 1); // for the smallest saw
    };
    for (const auto& group : level.CreateUnitsGroupAndGoalIds(true, variant).unitsGroups)
        for (const UnitSpawnInfo& unit : group.unitSpawns) {
            // A field is judged by its blades, one by one; its own position is not looked at, nor
            // is it counted as hidden.
            const auto* field = unit.unitConfig->ComponentsOverrides().TryGetOverride<CuttableZoneOverride>();
            if (!field) {
                check(unit.position, group.goal.has_value());
                // Measured from the start: with the start at x 0, z -2, a goal at x 6, z -7 is 6
                // to the right and 5 down, so it counts as hidden.
                hidden += group.goal && IsBehindBoosters(unit.position - start);
            } else
                for (const Vec3 blade : field->positions) check(blade, group.goal.has_value());
        }
    EXPECT_EQ(outside, 0);
    EXPECT_EQ(unreachable, 0);
    EXPECT_EQ(hidden, 0);
}

/// So many presents at once.
struct Presents final : LevelPerks {
    std::size_t count = 0;
    GardenersBagItemsSpawnInfo spawnInfo;

    // The units are blank, for only their number matters here: it decides how many places have to
    // be found.
    Items CreateGardenersBagItems() override {
        UnitsGroupConfig group;
        group.unitSpawns.resize(count);
        return {{group}, spawnInfo};
    }
};

/// As many as the fullest bag brings, and as the longest row of lost levels.
std::array<Presents, 2> FindMostPresents() {
    // The bag comes first and the lost levels second. They stay apart because each has spawn info
    // of its own.
    std::array<Presents, 2> most;
    const auto add = [](Presents& presents, const Remote::GardenersItemTypes& items) {
        // Rows of 2, 5 and 3 items leave 5.
        presents.count = std::max(presents.count, items.size());
    };
    const auto& remote = NuviKitAppConfig::NuviKitDefaultConfig::Config();
    const auto bag =
        QorJson::GetFromJson<Remote::GardenersBagRemoteConfig>(remote.gardeners_bag_remote_config);
    for (const auto& items : {bag.level1, bag.level2, bag.level3, bag.level4, bag.level5})
        add(most[0], items);
    for (const auto& items : QorJson::GetFromJson<Remote::GardenersItemsByLoseStreakRemoteConfig>(
                                 remote.gardeners_items_by_lose_streak_remote_config)
                                 .itemsByLoseStreak)
        add(most[1], items.gardenersItemTypes);
    const auto looks = LoadRecord<View::GardenersBagViewConfig>("bag", "config/gardeners_bag");
    most[0].spawnInfo = looks->bagItemsSpawnInfo;
    most[1].spawnInfo = looks->loseStreakItemsSpawnInfo;
    return most;
}

void CheckPresents(const LevelConfig& config, const IslandWays& ways) {
    constexpr float Saw = 1.5f, Present = 0.5f; // radii; the saw's with a head start
    // Takes the last group for the presents, so it relies on CreateLevelConfig putting them after
    // the level's own groups.
    const auto& presents = config.unitsGroups.back().unitSpawns;
    for (auto present = presents.begin(); present != presents.end(); ++present) {
        const Vec3 place = present->position;
        // The radii add up to 2, and a present at exactly 2 fails already. Two presents may touch:
        // exactly 1 apart is enough for them.
        EXPECT_GT(glm::distance(place, config.playerStartPosition), Saw + Present) << "lies under the saw";
        // The config answers for land in the variant's own coordinates, so only the question to
        // the ways needs Undo.
        EXPECT_TRUE(config.isLand(place) && ways.CanReach(config.variant.Undo(place), 1.4f, 1));
        // Looks back at earlier presents only, so each pair is measured once: four presents make
        // six pairs.
        for (auto other = presents.begin(); other != present; ++other)
            EXPECT_GE(glm::distance(place, other->position), 2 * Present) << "two lie in one place";
    }
}

void ForEachVariant(const std::function<void(const GeneratorLevelData&, const RandomLevelData&,
                                             const View::Level::LevelBehaviourConfig&)>& check) {
    std::vector<RewardCoinsByDifficulty> coins;
    const VortaConfigs::AllLevelsConfig levels;
    const auto sequence = levels.CreateGeneratorConfig(
        NuviKitAppConfig::NuviKitDefaultConfig::Config().levels_general_sequence, coins);
    // Without this a nearly empty sequence would pass with hardly a check. The assertion returns
    // from the function, which therefore has to be void.
    ASSERT_GE(sequence.levelSequence.size(), 8u);
    for (const GeneratorLevelData& entry : sequence.levelSequence)
        for (const RandomLevelData& data : VariantsOf(entry)) {
            // The checks don't know which level they look at; this adds its key and variant to
            // each of their failures.
            SCOPED_TRACE(entry.levelKey.key + ", variant " + std::to_string(int(data.randomLevelType)) +
                         ", " + std::to_string(int(data.yRotateAngle)) + " degrees");
            check(entry, data, *levels.GetLevelByKey(entry.levelKey));
        }
}

} // namespace

TEST(LevelVariants, KeepAllOnLandAndWithinReach) {
    ForEachVariant([](auto&, auto& data, auto& level) { CheckLevel(level, CreateVariant(data)); });
}

TEST(LevelVariants, HaveRoomForAllPresentsAroundTheSaw) {
    constexpr int Draws = 3; // of their places
    auto most = FindMostPresents();
    const GoalsPriority priority;
    ForEachVariant([&](const GeneratorLevelData& entry, const RandomLevelData& data, auto& level) {
        if (entry.difficulty == DifficultyType::Bonus) return;
        // Built once for each variant and shared by its draws, since it depends on the authored
        // level alone. Two kinds of presents with three draws make six configs.
        const IslandWays ways(*level.environment.FindWalkableIsland(), level.playerPosition);
        for (Presents& presents : most)
            for (int i = 0; i < Draws; ++i)
                CheckPresents(CreateLevelConfig(level, entry, data, nullptr, presents, priority), ways);
    });
}

#include "app/config/AllLevelsConfig.h"
#include "app/config/NuviKitDefaultConfig.h"
#include "app/level/LevelConfig.h"
#include "level-content/islands/GrassGround.h"
#include "level-content/islands/IslandWays.h"
#include "level-content/templates/LevelBehaviourConfig.h"
#include "units/core/CreatorOverrides.h"

#include <gmock/gmock.h>

using namespace Game;

namespace {

/// The right lower part of the screen, seen from the saw's start: the booster buttons hide it.
bool IsBehindBoosters(Vec3 fromStart) { return fromStart.x > 4 && fromStart.z < -3; }

/// As authored, and in each way in which the sequence may bring it back.
std::vector<RandomLevelData> VariantsOf(const GeneratorLevelData& entry) {
    std::vector<RandomLevelData> variants(1);
    for (const RandomLevelType type : entry.randomLevelRemoteInfo.availableRandomTypes) {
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
    const Vec3 start = variant.Apply(level.playerPosition);
    EXPECT_LE(start.z, 0) << "the player's thumb would hide the way";
    int outside = 0, unreachable = 0, hidden = 0;
    const auto check = [&](Vec3 place, bool isGoal) {
        if (!isGoal) return; // it may look on from off the shore
        place = variant.Undo(place);
        outside += !ground.Contains(place);
        unreachable += !ways.CanReach(place, 1.4f, 1); // for the smallest saw
    };
    for (const auto& group : level.CreateUnitsGroupAndGoalIds(true, variant).unitsGroups)
        for (const UnitSpawnInfo& unit : group.unitSpawns) {
            const auto* field = unit.unitConfig->ComponentsOverrides().TryGetOverride<CuttableZoneOverride>();
            if (!field) {
                check(unit.position, group.goal.has_value());
                hidden += group.goal && IsBehindBoosters(unit.position - start);
            } else
                for (const Vec3 blade : field->positions) check(blade, group.goal.has_value());
        }
    EXPECT_EQ(outside, 0);
    EXPECT_EQ(unreachable, 0);
    EXPECT_EQ(hidden, 0);
}

} // namespace

TEST(LevelVariants, KeepAllOnLandAndWithinReach) {
    std::vector<RewardCoinsByDifficulty> coins;
    const VortaConfigs::AllLevelsConfig levels;
    const auto sequence = levels.CreateGeneratorConfig(
        NuviKitAppConfig::NuviKitDefaultConfig::Config().levels_general_sequence, coins);
    ASSERT_GE(sequence.levelSequence.size(), 8u);
    for (const GeneratorLevelData& entry : sequence.levelSequence)
        for (const RandomLevelData& data : VariantsOf(entry)) {
            SCOPED_TRACE(entry.levelKey.key + ", variant " + std::to_string(int(data.randomLevelType)) +
                         ", " + std::to_string(int(data.yRotateAngle)) + " degrees");
            CheckLevel(*levels.GetLevelByKey(entry.levelKey), CreateVariant(data));
        }
}

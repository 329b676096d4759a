#include "app/config/AllLevelsConfig.h"
#include "app/config/NuviKitDefaultConfig.h"
#include "app/level/LevelConfig.h"
#include "level-content/islands/GrassGround.h"
#include "level-content/templates/LevelBehaviourConfig.h"
#include "units/core/CreatorOverrides.h"

#include <gmock/gmock.h>

#include <queue>
#include <set>

using namespace Game;

namespace {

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

using Cells = std::set<std::pair<int, int>>; // squares of half a unit, by their numbers along x and z
std::pair<int, int> CellOf(Vec3 place) { return {RoundToInt(place.x * 2), RoundToInt(place.z * 2)}; }

/// What the smallest saw can touch when it drives about from its start.
Cells FindReachable(const std::function<bool(Vec3)>& isLand, Vec3 start) {
    Cells driven{CellOf(start)}, touched;
    std::queue<std::pair<int, int>> next({CellOf(start)});
    for (; !next.empty(); next.pop())
        for (int x = -1; x <= 1; ++x)
            for (int z = -1; z <= 1; ++z) {
                const std::pair cell(next.front().first + x, next.front().second + z);
                touched.insert(cell);
                if (isLand(Vec3(cell.first, 0, cell.second) * 0.5f) && driven.insert(cell).second)
                    next.push(cell);
            }
    return touched;
}

void CheckLevel(const View::Level::LevelBehaviourConfig& level, const LevelVariant& variant) {
    const GrassGround ground(level.environment);
    const auto isLand = [&](Vec3 place) { return ground.Contains(variant.Undo(place)); };
    const Cells reachable = FindReachable(isLand, variant.Apply(level.playerPosition));
    int outside = 0, unreachable = 0;
    const auto check = [&](Vec3 place, bool isGoal) {
        outside += !isLand(place);
        unreachable += isGoal && !reachable.contains(CellOf(place));
    };
    for (const auto& group : level.CreateUnitsGroupAndGoalIds(true, variant).unitsGroups)
        for (const UnitSpawnInfo& unit : group.unitSpawns) {
            const auto* field = unit.unitConfig->ComponentsOverrides().TryGetOverride<CuttableZoneOverride>();
            if (!field)
                check(unit.position, group.goal.has_value());
            else
                for (const Vec3 blade : field->positions) check(blade, group.goal.has_value());
        }
    EXPECT_EQ(outside, 0);
    EXPECT_EQ(unreachable, 0);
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

#pragma once

#include "app/config/GeneratorConfig.h"
#include "level-content/placement/LevelVariant.h"
#include "level-content/templates/UnitsGroupConfig.h"
#include "units/core/IUnitType.h"

#include <functional>

namespace View::Level {
class LevelBehaviourConfig;
}

namespace Game {

class GoalsPriority;
class LevelPerks;

/// What one level is played with; made anew for every start.
struct LevelConfig {
    std::shared_ptr<const UnitConfig> playerUnitConfig;
    Vec3 playerStartPosition{0};
    float timerToComplete = 0; // seconds; 0 or less for as long as you like
    DifficultyType difficulty = DifficultyType::None;
    LevelVariant variant;
    std::vector<UnitsGroupConfig> unitsGroups;
    /// Names the level, and how it was varied, for analytics: "meadow_1_random_RotateByY_90".
    std::string levelKey;
    /// Lower comes first.
    std::function<int(const IUnitType&)> getGoalPriority = [](const IUnitType&) { return 0; };
    /// Where things can lie and be reached.
    std::function<bool(Vec3)> isLand = [](Vec3) { return true; };
};

/// How a chosen variant turns or mirrors its level.
LevelVariant CreateVariant(const RandomLevelData& data);

/// Turns a level of the sequence into what is played. The priorities must outlive the result.
LevelConfig CreateLevelConfig(const View::Level::LevelBehaviourConfig& level, const GeneratorLevelData& entry,
                              const RandomLevelData& randomLevelData,
                              std::shared_ptr<const UnitConfig> playerUnitConfig, LevelPerks& perks,
                              const GoalsPriority& goalsPriority);

} // namespace Game

#pragma once

#include "app/config/StarsConfig.h"
#include "app/level/GoalsPriority.h"
#include "foundation/types/DifficultyType.h"

#include <map>

namespace View::Level {
class LevelBehaviourConfig;
}

namespace VortaConfigs {

/// What all levels have in common; `content/config/general_level_config.json`.
struct GeneralLevelConfig {
    using PlayerConfig = std::shared_ptr<const Core::Units::UnitConfig>;

    /// Once so much of a field is cut, the rest falls by itself.
    float autoCutGrassAfterPercent = 0.95f;
    /// Up to this level the grass of a goal does so, too.
    int firstLevelsCountWithAutoCutMissionGrass = 7;
    /// How many of the views that a level may need are made beforehand.
    float poolPrewarmPercent = 0.5f;
    Core::Units::UnitConfigAsset playerConfig;
    TemplateAsset playerView, newPlayerView;
    /// A difficulty that isn't listed gives no stars.
    std::map<Game::DifficultyType, Game::StarsConfig> starsConfigByDifficulty;
    Game::GoalsPriority goalsPriority;

    static GeneralLevelConfig Load();

    /// The player with the upgrades of the current game configuration, in the old look or the new one.
    PlayerConfig CreateBasePlayerConfig(bool isNewVisual) const;
    /// The same, with what the level changes of it.
    PlayerConfig CreatePlayerConfig(const View::Level::LevelBehaviourConfig& level, bool isNewVisual) const;

    BOOST_DESCRIBE_CLASS(GeneralLevelConfig, (),
                         (autoCutGrassAfterPercent, firstLevelsCountWithAutoCutMissionGrass,
                          poolPrewarmPercent, playerConfig, playerView, newPlayerView,
                          starsConfigByDifficulty, goalsPriority),
                         (), ())

private:
    PlayerConfig CreateConfig(bool isNewVisual, const Core::Units::ComponentOverrideList& overrides) const;
};

} // namespace VortaConfigs

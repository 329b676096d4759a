#pragma once

#include "app/config/GeneratorConfig.h"
#include "app/config/RewardCoinsByDifficulty.h"

#include <memory>
#include <set>
#include <string>

namespace View::Level {
class LevelBehaviourConfig;
}

namespace VortaConfigs {

/// The catalogue of the levels that there are: one for each file in `content/levels/` that can be read.
class AllLevelsConfig final {
public:
    AllLevelsConfig();

    const std::set<std::string>& GetLevelKeys() const { return levels; }
    /// Null, with a log line, when there is none.
    std::shared_ptr<const View::Level::LevelBehaviourConfig>
    GetLevelByKey(const Game::LevelKey& levelKey) const;
    /// The sequence as it is delivered, but for levels that don't exist, each with a log line. Where none is
    /// left, it is the built-in sequence.
    Game::GeneratorConfig
    CreateGeneratorConfig(const std::string& json,
                          std::vector<Game::RewardCoinsByDifficulty>& coinsRewardByDifficulty) const;

private:
    void RemoveMissingLevels(std::vector<Game::GeneratorLevelData>& sequence) const;

    std::set<std::string> levels;
};

} // namespace VortaConfigs

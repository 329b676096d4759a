#pragma once

#include "app/config/GeneratorConfig.h"

#include <memory>
#include <set>
#include <string>

namespace View::Level {
class LevelBehaviourConfig;
}

namespace VortaConfigs {

/// The catalogue of the levels that there are: one for each file in `content/levels/`.
class AllLevelsConfig final {
public:
    AllLevelsConfig();

    const std::set<std::string>& GetLevelKeys() const { return levels; }
    /// Null, with a log line, when there is none.
    std::shared_ptr<const View::Level::LevelBehaviourConfig>
    GetLevelByKey(const Game::LevelKey& levelKey) const;
    /// Takes out, with a log line for each, what names a level that doesn't exist.
    void RemoveMissingLevels(Game::GeneratorConfig& config) const;

private:
    std::set<std::string> levels;
};

} // namespace VortaConfigs

#include "app/config/AllLevelsConfig.h"

#include "engine/scene/Content.h"
#include "level-content/templates/LevelBehaviourConfig.h"

namespace VortaConfigs {

AllLevelsConfig::AllLevelsConfig() {
    std::error_code error;
    for (const auto& file : std::filesystem::directory_iterator(Content::File("levels"), error))
        if (file.path().extension() == ".json") levels.insert(file.path().stem().string());
}

std::shared_ptr<const View::Level::LevelBehaviourConfig>
AllLevelsConfig::GetLevelByKey(const Game::LevelKey& levelKey) const {
    if (levels.contains(levelKey.key))
        return Asset<View::Level::LevelBehaviourConfig>("levels/" + levelKey.key).Share();
    Log::Error("Level with key " + levelKey.key + " not found in AllLevelsConfig.");
    return nullptr;
}

void AllLevelsConfig::RemoveMissingLevels(Game::GeneratorConfig& config) const {
    const auto isMissing = [this](const Game::GeneratorLevelData& level) {
        if (levels.contains(level.levelKey.key)) return false;
        Log::Warning("The level \"" + level.levelKey.key + "\" is left out of the sequence: there is none");
        return true;
    };
    std::erase_if(config.levelSequence, isMissing);
    std::erase_if(config.insertionRandomLevels.levelDatas, isMissing);
}

} // namespace VortaConfigs

/*
 * Lists the levels in the content folder and fits level sequences to that list. The constructor
 * reads the folder once; later lookups and sequences go by the keys found then, so a file added
 * afterwards isn't known.
 */
#include "app/config/AllLevelsConfig.h"

#include "app/config/LevelSequenceRemoteConfig.h"
#include "engine/data/Json.h"
#include "engine/scene/RecordFile.h"
#include "level-content/templates/LevelBehaviourConfig.h"
#include "publisher-sdk/native/GameRecords.h"

namespace VortaConfigs {

AllLevelsConfig::AllLevelsConfig() {
    std::error_code error;
    // Without the folder the error is set, the loop has no turns and the catalogue stays empty.
    for (const auto& file : std::filesystem::directory_iterator(Content::File("levels"), error)) {
        const std::string key = file.path().stem();
        const bool isLevel = file.path().extension() == ".json";
        if (isLevel && ReadContentJson("level", "levels/" + key).is_object()) levels.insert(key);
    }
}

std::shared_ptr<const View::Level::LevelBehaviourConfig>
AllLevelsConfig::GetLevelByKey(const Game::LevelKey& levelKey) const {
    if (levels.contains(levelKey.key))
        return Asset<View::Level::LevelBehaviourConfig>("levels/" + levelKey.key).Share();
    Log::Error("Level with key " + levelKey.key + " not found in AllLevelsConfig.");
    return nullptr;
}

void AllLevelsConfig::RemoveMissingLevels(std::vector<Game::GeneratorLevelData>& sequence) const {
    std::erase_if(sequence, [this](const Game::GeneratorLevelData& level) {
        if (levels.contains(level.levelKey.key)) return false;
        Log::Warning("The level \"" + level.levelKey.key + "\" is left out of the sequence: there is none");
        return true;
    });
}

Game::GeneratorConfig AllLevelsConfig::CreateGeneratorConfig(
    const std::string& json, std::vector<Game::RewardCoinsByDifficulty>& coinsRewardByDifficulty) const {
    Game::GeneratorConfig config;
    // The delivered record is tried first, the built-in one only if no authored level is left. Of
    // three entries with two missing, the remaining one is enough to stay with the delivered
    // record; insertion levels alone are not.
    for (const std::string& text : {json, Game::GetBuiltInRecords().at("levels_general_sequence")}) {
        config = Game::LevelRemoteUtilities::CreateGeneratorConfig(text, coinsRewardByDifficulty);
        RemoveMissingLevels(config.levelSequence);
        RemoveMissingLevels(config.insertionRandomLevels.levelDatas);
        if (!config.levelSequence.empty()) break;
    }
    return config;
}

} // namespace VortaConfigs

/*
 * Turns the delivered JSON text of the level sequence into the GeneratorConfig that a Generator
 * works from. The text is first read into LevelSequenceRemoteConfig; then its authored list and
 * its insertion list are both rebuilt as GeneratorLevelData, while the coin rewards leave through
 * a separate out parameter.
 */
#include "app/config/LevelSequenceRemoteConfig.h"

#include "foundation/json/QorJson.h"
#include "publisher-sdk/native/GameRecords.h"

GAME_RECORD(levels_general_sequence, Game::LevelSequenceRemoteConfig)

namespace Game {

namespace {
// One template serves both level types, since LevelKey{...} can be made from the plain string of a
// LevelRemoteConfig as well as from the LevelKey of a LevelInfo.
template <class Level> std::vector<GeneratorLevelData> CreateLevelDatas(const std::vector<Level>& levels) {
    std::vector<GeneratorLevelData> datas;
    for (const Level& level : levels)
        datas.push_back({LevelKey{level.levelKey}, level.difficultyType, level.timer, level.isBombsEnabled,
                         level.randomLevelRemoteInfo});
    return datas;
}
} // namespace

GeneratorInsertionRandomLevels InsertionRandomLevelsRemoteConfig::CreateGeneratorData() const {
    return {everyLevelAfterLastBonus, CreateLevelDatas(levelInfos)};
}

LevelSequenceRemoteConfig LevelRemoteUtilities::CreateRemoteConfig(const std::string& json) {
    return QorJson::GetFromJson<LevelSequenceRemoteConfig>(json);
}

GeneratorConfig
LevelRemoteUtilities::CreateGeneratorConfig(const std::string& json,
                                            std::vector<RewardCoinsByDifficulty>& coinsRewardByDifficulty) {
    LevelSequenceRemoteConfig config = CreateRemoteConfig(json);
    // Replaces whatever the caller's list held before.
    coinsRewardByDifficulty = std::move(config.coinsRewardByDifficulty);
    return {CreateLevelDatas(config.levels), std::move(config.randomSequences),
            config.insertionRandomLevelsRemoteConfig.CreateGeneratorData()};
}

} // namespace Game

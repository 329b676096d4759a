/*
 * Converts the author's level order between the forms it is kept in. GetTextValue writes it as the
 * JSON of a LevelSequenceRemoteConfig, and CreateObject reads such JSON back. ProcessParse reads
 * rows copied from a spreadsheet, and its result can then be handed to one of the ApplyFromSheet
 * methods. A sheet is taken whole or not at all: the first row that can't be read ends the parse
 * without a result.
 */
#include "app/config/LevelsSequenceConfig.h"

#include "engine/core/Log.h"
#include "engine/core/Numbers.h"
#include "foundation/extensions/StringExtensions.h"
#include "foundation/json/QorJson.h"

#include <algorithm>
#include <map>

namespace Game {

std::string LevelsSequenceConfig::GetTextValue() const {
    // Without levels the random sequence, the insertions and the coin rewards are left out of the
    // text too.
    if (levels.empty()) return "{}";
    LevelSequenceRemoteConfig config{
        {}, randomLevelsSequence, insertionRandomLevelsRemoteConfig, coinsRewardByDifficulty};
    for (const LevelInfo& level : levels)
        config.levels.push_back({level.levelKey.key, level.difficultyType, level.timer, level.isBombsEnabled,
                                 level.randomLevelRemoteInfo});
    return QorJson::ToJson(config);
}

void LevelsSequenceConfig::CreateObject(const std::string& value) {
    auto config = QorJson::GetFromJson<std::optional<LevelSequenceRemoteConfig>>(value);
    if (!config) return;
    // An empty list in the record keeps the present levels, while the three other fields below are
    // replaced even then.
    if (!config->levels.empty()) levels.clear();
    for (const LevelRemoteConfig& level : config->levels)
        levels.push_back({{level.levelKey},
                          level.difficultyType,
                          level.timer,
                          level.isBombsEnabled,
                          level.randomLevelRemoteInfo});
    randomLevelsSequence = std::move(config->randomSequences);
    insertionRandomLevelsRemoteConfig = std::move(config->insertionRandomLevelsRemoteConfig);
    coinsRewardByDifficulty = std::move(config->coinsRewardByDifficulty);
}

namespace {

using Columns = std::vector<std::string_view>;

Columns SplitAndTrim(std::string_view text, std::string_view separator) {
    Columns parts = Split(text, separator);
    for (std::string_view& part : parts) part = Trimmed(part);
    return parts;
}

// When no number is found, seconds becomes -1, which an override timer takes as not set. That
// passes for an empty column, but other text such as "abc" returns false.
bool ReadSeconds(std::string_view column, float& seconds) {
    const auto number = ReadNumber(column);
    seconds = number ? float(*number) : -1;
    return number || column.empty();
}

// The case doesn't matter: "TRUE" gives true. An empty column counts as false and is accepted;
// other text also sets false, but is reported as unreadable.
bool ReadBool(std::string_view column, bool& value) {
    const std::string text = ToLower(column);
    value = text == "true";
    return value || text.empty() || text == "false";
}

template <class T> void AddOnce(std::vector<T>& list, T value) {
    if (!std::ranges::count(list, value)) list.push_back(value);
}

// Adds to the info token by token. "x, 90, 180" gives the types MirrorByX and RotateByY, the
// latter once, and the angles 90 and 180. A token that is neither a known letter nor a number is
// passed over.
void ReadVariants(std::string_view column, RandomLevelRemoteInfo& info) {
    using enum RandomLevelType;
    static const std::map<std::string_view, RandomLevelType> types = {
        {"y", RotateByY}, {"x", MirrorByX}, {"z", MirrorByZ}, {"xz", MirrorByXZ}};
    for (const std::string_view token : SplitAndTrim(column, ",")) {
        // Replaces the whole info, so an override timer that was read before goes back to -1.
        if (token == "-----")
            info = {.isDisabledInRandom = true};
        else if (const auto type = types.find(token); type != types.end())
            AddOnce(info.availableRandomTypes, type->second);
        else if (const auto angle = ReadNumber(token)) {
            AddOnce(info.availableRotateYAngles, float(*angle));
            AddOnce(info.availableRandomTypes, RotateByY);
        }
    }
}

bool ReadRow(const Columns& columns, LevelInfo& level) {
    using enum DifficultyType;
    static const std::map<std::string_view, DifficultyType> difficulties = {
        {"Tutorial", Tutorial},    {"Easy", Easy},  {"Medium", Medium}, {"Hard", Hard},
        {"Super Hard", SuperHard}, {"Bonus", Bonus}};
    // The highest column read is 8, so a row needs nine; columns 0, 2 and 6 are not looked at.
    if (columns.size() < 9) return false;
    const auto difficulty = difficulties.find(columns[7]);
    if (difficulty == difficulties.end()) return false;
    level.levelKey.key = columns[1];
    level.difficultyType = difficulty->second;
    // The chain stops at the first unreadable column and leaves the later ones at their defaults.
    // That does no harm, because the caller drops the whole result when this returns false.
    const bool isSound = ReadSeconds(columns[3], level.timer) && ReadBool(columns[5], level.isBombsEnabled) &&
                         ReadSeconds(columns[4], level.randomLevelRemoteInfo.overrideTimer);
    ReadVariants(columns[8], level.randomLevelRemoteInfo);
    return isSound;
}

} // namespace

std::optional<std::vector<LevelInfo>> LevelFromSheetToSequenceParser::ProcessParse(std::string_view data) {
    std::vector<LevelInfo> levels;
    std::size_t end = 0;
    // Without a further line break, find gives npos and the minimum turns it into the size. For
    // "a\nb" the rows are 0 to 1 and 2 to 3; then start is 4 and the loop ends.
    for (std::size_t start = 0; start < data.size(); start = end + 1) {
        end = std::min(data.find('\n', start), data.size());
        const std::string_view row = data.substr(start, end - start);
        // Rows of nothing but spaces, tabs or a carriage return are skipped and don't count as an
        // error.
        if (row.find_first_not_of(" \t\r") == row.npos) continue;
        if (!ReadRow(SplitAndTrim(row, "\t"), levels.emplace_back())) {
            Log::Error("This row is no level: " + std::string(row));
            return std::nullopt;
        }
    }
    return levels;
}

} // namespace Game

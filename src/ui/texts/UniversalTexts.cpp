/*
 * Reads shared words from the localization service into static members and into the names of time
 * units. Initialize must run before texts are made from them: until then the patterns are empty
 * and the map has no entries.
 */
#include "ui/texts/UniversalTexts.h"

#include "foundation/extensions/TimeConvertExtensions.h"
#include "foundation/service/ApiService.h"

namespace View {

void UniversalTexts::Initialize(ApiService& apiService) {
    using Game::DifficultyType;
    const auto read = [&](const char* key) { return apiService.GetLocalizedString(key); };
    lvlNameContainer = NameContainer(read("lvl"));
    levelNameContainer = NameContainer(read("level"));
    timeNames[TimeConvert::Days] = read("days_short");
    timeNames[TimeConvert::Hours] = read("hours_short");
    timeNames[TimeConvert::Minutes] = read("minuts_short");
    timeNames[TimeConvert::Seconds] = read("seconds_short");
    // Replaces the whole map. Difficulties without a name have no entry, so look them up with
    // find: operator[] would add an empty one.
    DifficultyToName = {{DifficultyType::Easy, read("level_easy")},
                        {DifficultyType::Medium, read("level_medium")},
                        {DifficultyType::Hard, read("level_hard")},
                        {DifficultyType::Bonus, read("level_bonus")},
                        {DifficultyType::SuperHard, read("level_super_hard")}};
    UnlockAtLvlPattern = read("unlock_at_lvl");
}

} // namespace View

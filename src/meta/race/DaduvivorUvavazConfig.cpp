/*
 * Reads the race's remote record and checks it as a whole: one number out of range locks the race
 * altogether. A good record is copied into Config with a condition that opens at its level.
 */
#include "meta/race/DaduvivorUvavazConfig.h"

#include "app/flow/LevelReachedCondition.h"
#include "engine/core/Log.h"
#include "foundation/conditions/AlwaysFailedCondition.h"
#include "foundation/json/QorJson.h"
#include "meta/race/DaduvivorUvavazModel.h"
#include "publisher-sdk/native/GameRecords.h"
#include "publisher-sdk/sdk/NuviKitGameConfig.h"

namespace Core::Events::DaduvivorUvavaz {

namespace {

/// The remote value "daduvivor_uvavaz".
struct DaduvivorUvavazRemoteConfig {
    bool isEnabled = false;
    int availableOnLevel = 0, bankRewardAmount = 0;
    MinMaxInt winPlayersRange{0, 0};
    int rechargeAfterWonSeconds = 0, rechargeAfterLoseSeconds = 0, eventDurationSeconds = 0;
    BOOST_DESCRIBE_CLASS(DaduvivorUvavazRemoteConfig, (),
                         (isEnabled, availableOnLevel, bankRewardAmount, winPlayersRange,
                          rechargeAfterWonSeconds, rechargeAfterLoseSeconds, eventDurationSeconds),
                         (), ())
};

GAME_RECORD(daduvivor_uvavaz, DaduvivorUvavazRemoteConfig)

bool MakesSense(const DaduvivorUvavazRemoteConfig& race) {
    // The longest time is 31,536,000 seconds, well within an int.
    constexpr int year = 365 * 24 * 60 * 60, greatestBank = 1'000'000;
    const auto isTime = [](int seconds) { return seconds > 0 && seconds <= year; };
    // The upper end is exclusive unless both are equal: 3 to 6 means 3, 4 or 5 winners, and 5 to 5
    // means 5. A reversed range such as 5 to 4 gives a most of 3 and is refused.
    const auto [least, beyond] = std::pair(race.winPlayersRange.minValue, race.winPlayersRange.maxValue);
    const int most = least == beyond ? beyond : beyond - 1;
    // At least one winner is a must, as JoiningController divides the bank by their number.
    return race.bankRewardAmount > 0 && race.bankRewardAmount <= greatestBank && least > 0 && least <= most &&
           most <= Model::PLAYERS_COUNT && isTime(race.rechargeAfterWonSeconds) &&
           isTime(race.rechargeAfterLoseSeconds) && isTime(race.eventDurationSeconds);
}

} // namespace

Config Config::Create(const NuviKitGameConfig& remote, Game::IGameManager& gameManager) {
    const auto race = QorJson::GetFromJson<DaduvivorUvavazRemoteConfig>(remote.daduvivor_uvavaz);
    const bool makesSense = MakesSense(race);
    // A record that is switched off may hold zeros, as the defaults do, so it is locked without an
    // error line.
    if (race.isEnabled && !makesSense) Log::Error("daduvivor_uvavaz makes no sense; there is no race");
    if (!race.isEnabled || !makesSense)
        return {.availableCondition = std::make_unique<AlwaysFailedCondition>()};
    // Filled by position, so the order must be that of Config's fields. It isn't that of the
    // record, and swapped seconds would still compile.
    return {race.bankRewardAmount,
            race.rechargeAfterWonSeconds,
            race.rechargeAfterLoseSeconds,
            race.eventDurationSeconds,
            race.winPlayersRange,
            std::make_unique<Game::LevelReachedCondition>(Game::LevelSequenceType::General, gameManager,
                                                          race.availableOnLevel)};
}

} // namespace Core::Events::DaduvivorUvavaz

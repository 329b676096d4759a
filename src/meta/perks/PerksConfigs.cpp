/*
 * Turns three remote JSON records into the settings of the gardener's bag, the presents after lost
 * levels and the turbo saw. Each Create parses its record, refuses senseless numbers and returns
 * conditions that open at a level, or ones that never pass. What a present is worth and how much
 * speed the saw adds go into GlobalRemoteData instead, where StreakPerks reads them while a level
 * is built, so the Create calls have to come before that.
 */
#include "app/flow/LevelReachedCondition.h"
#include "app/shell/GlobalRemoteData.h"
#include "engine/core/Log.h"
#include "foundation/conditions/AlwaysFailedCondition.h"
#include "foundation/json/QorJson.h"
#include "meta/perks/GardenersBagManager.h"
#include "meta/perks/TurboSawManager.h"
#include "publisher-sdk/native/GameRecords.h"
#include "publisher-sdk/sdk/NuviKitGameConfig.h"

GAME_RECORD(gardeners_bag_remote_config, Game::Remote::GardenersBagRemoteConfig)
GAME_RECORD(gardeners_items_by_lose_streak_remote_config,
            Game::Remote::GardenersItemsByLoseStreakRemoteConfig)
GAME_RECORD(turbo_saw_remote_config, Game::Remote::TurboSawRemoteConfig)

namespace Game {

using General::GlobalRemoteData;

namespace {

constexpr float GreatestValue = 10000; // of seconds, experience and speed: more is a mistake

// Both ends count as fine, so 0 passes here; a NaN fails both comparisons and is refused.
bool IsAmount(float value) { return value >= 0 && value <= GreatestValue; }

bool MakesSense(const Remote::GardenersBagRemoteConfig& bag) {
    return IsAmount(float(bag.extraTime)) && IsAmount(float(bag.instanceXp)) &&
           IsAmount(bag.xpBoostBoosterTime);
}
// Only the streaks are checked. Order and duplicates don't matter, as GetItemsForLoseStreak
// searches the whole list.
bool MakesSense(const Remote::GardenersItemsByLoseStreakRemoteConfig& loseStreak) {
    return std::ranges::all_of(loseStreak.itemsByLoseStreak,
                               [](const Remote::ItemsByLoseStreak& items) { return items.loseStreak >= 0; });
}
// Unlike the worth of a present, a speed of 0 is refused, too: such a saw would be no faster.
bool MakesSense(const Remote::TurboSawRemoteConfig& saw) {
    return saw.addedSpeed > 0 && IsAmount(saw.addedSpeed);
}

/// None without a record, and, with a log line, for one that can't be meant.
template <class T> std::optional<T> ParsePerk(const char* name, const std::string& json) {
    auto record = QorJson::GetFromJson<std::optional<T>>(json);
    if (!record || MakesSense(*record)) return record;
    Log::Error(std::string(name) + " makes no sense; there is no such perk");
    return std::nullopt;
}

std::unique_ptr<ICondition> LevelReached(IGameManager& gameManager, int level) {
    return std::make_unique<LevelReachedCondition>(LevelSequenceType::General, gameManager, level);
}

// Any value but 1 switches all three perks off.
bool ArePerksEnabled(const NuviKitGameConfig& remote) {
    return remote.should_enable_pre_boosters_and_speedster == 1;
}

} // namespace

GardenersBagConfig GardenersBagConfig::Create(const NuviKitGameConfig& remote, IGameManager& gameManager) {
    const auto bag = ParsePerk<Remote::GardenersBagRemoteConfig>("gardeners_bag_remote_config",
                                                                 remote.gardeners_bag_remote_config);
    // Written on each call, so that nothing stays from an earlier record. With -1 no kind is worth
    // cutting in StreakPerks, which also takes away the presents for lost levels, as they share
    // these values.
    GlobalRemoteData::GardenerBagExtraTime = bag ? bag->extraTime : -1;
    GlobalRemoteData::GardenerBagInstanceXp = bag ? bag->instanceXp : -1;
    GlobalRemoteData::GardenerBagXpBoostBoosterTime = bag ? bag->xpBoostBoosterTime : -1;
    // The condition must never be null, because AvailableCondition() dereferences it. Without
    // levels MaxLevel() is 0.
    if (!bag || !ArePerksEnabled(remote)) return {std::make_unique<AlwaysFailedCondition>(), {}};
    // There are five levels even if some lists are empty; level 1 lies at index 0.
    return {LevelReached(gameManager, bag->availableOnLevel),
            {bag->level1, bag->level2, bag->level3, bag->level4, bag->level5}};
}

GardenersItemsByLoseStreakConfig GardenersItemsByLoseStreakConfig::Create(const NuviKitGameConfig& remote,
                                                                          IGameManager& gameManager) {
    const auto loseStreak = ParsePerk<Remote::GardenersItemsByLoseStreakRemoteConfig>(
        "gardeners_items_by_lose_streak_remote_config", remote.gardeners_items_by_lose_streak_remote_config);
    if (!loseStreak || !ArePerksEnabled(remote)) return {std::make_unique<AlwaysFailedCondition>(), {}};
    return {LevelReached(gameManager, loseStreak->availableOnLevel), loseStreak->itemsByLoseStreak};
}

Remote::GardenersItemTypes GardenersItemsByLoseStreakConfig::GetItemsForLoseStreak(int loseStreak) const {
    // With entries for 1, 3 and 5 losses, a streak of 4 gets those of 3, and a streak of 0 gets
    // none. Of two entries for the same streak the first one wins, since a later one has to be
    // greater.
    const Remote::ItemsByLoseStreak* longest = nullptr;
    for (const auto& items : itemsByLoseStreak)
        if (items.loseStreak <= loseStreak && (!longest || items.loseStreak > longest->loseStreak))
            longest = &items;
    return longest ? longest->gardenersItemTypes : Remote::GardenersItemTypes();
}

TurboSawConfig TurboSawConfig::Create(const NuviKitGameConfig& remote, IGameManager& gameManager) {
    const auto saw =
        ParsePerk<Remote::TurboSawRemoteConfig>("turbo_saw_remote_config", remote.turbo_saw_remote_config);
    GlobalRemoteData::TurboSawAddedSpeed = saw ? saw->addedSpeed : 0;
    // Both conditions are filled even here, as the manager hands out references to both.
    if (!saw || !ArePerksEnabled(remote))
        return {std::make_unique<AlwaysFailedCondition>(), std::make_unique<AlwaysFailedCondition>()};
    return {LevelReached(gameManager, saw->openOnLevel), LevelReached(gameManager, saw->showInUiOnLevel)};
}

} // namespace Game

/*
 * Keeps the level of the bag in step with the win streak and saves it. A longer streak raises the
 * level by one up to the maximum, and a reset brings it to 0. The items follow from the level
 * through the config.
 */
#include "meta/perks/GardenersBagManager.h"

#include "foundation/prefs/SavedObjects.h"

#include <algorithm>

namespace Game {

namespace {

struct SavedBag {
    int level = 0;
    BOOST_DESCRIBE_CLASS(SavedBag, (), (level), (), ())
};

} // namespace

GardenersBagManager::GardenersBagManager(StreakManager& streakManager, GardenersBagConfig given)
    : streakManager(streakManager), config(std::move(given)),
      winStreakUp(streakManager.OnWinStreakUp.Subscribe(
          [this] { SetLevel(std::min(currentLevel + 1, MaxLevel())); })),
      winStreakReset(streakManager.OnWinStreakReset.Subscribe([this] { SetLevel(0); })) {
    const int saved = CustomPlayerPrefs::GetObjectValue<SavedBag>(SAVE_KEY).level;
    // The saved level counts just while a streak is running. It is clamped because the config may
    // have become shorter: a saved 5 with three levels gives 3.
    if (streakManager.CurrentWinStreak() > 0)
        currentLevel = std::clamp(saved, 0, MaxLevel());
    else if (saved != 0) // the game was killed in a level
        CustomPlayerPrefs::SetObjectValue(SAVE_KEY, SavedBag(), false, /*shouldUseEngineJson*/ true);
}

Remote::GardenersItemTypes GardenersBagManager::GetItemsForLevel(int level) const {
    // Levels begin at 1 and the list at 0, so level 1 reads the first entry and level 0 has no
    // items.
    if (level < 1 || level > MaxLevel()) return {};
    return config.bagLevelsData[std::size_t(level - 1)];
}

Remote::GardenersItemTypes GardenersBagManager::CurrentItems() const {
    return IsActive() ? GetItemsForLevel(currentLevel) : Remote::GardenersItemTypes();
}

void GardenersBagManager::SetLevel(int level) {
    // While the bag isn't available, neither the level nor the save changes.
    if (!AvailableCondition().IsPassed()) return;
    currentLevel = level;
    CustomPlayerPrefs::SetObjectValue(SAVE_KEY, SavedBag{level}, false, /*shouldUseEngineJson*/ true);
}

} // namespace Game

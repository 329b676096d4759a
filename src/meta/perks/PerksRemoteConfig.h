#pragma once

#include "presentation/perks/GardenersBagViewConfig.h"

namespace Game::Remote {

using GardenersItemTypes = std::vector<GardenersItemType>;

/// The remote value "gardeners_bag_remote_config".
struct GardenersBagRemoteConfig {
    // What one present is worth; those for levels lost in a row are worth the same.
    int extraTime = 0; // seconds
    int instanceXp = 0;
    float xpBoostBoosterTime = 0; // seconds
    /// By how full the bag is.
    GardenersItemTypes level1, level2, level3, level4, level5;
    int availableOnLevel = 0;
    BOOST_DESCRIBE_CLASS(GardenersBagRemoteConfig, (),
                         (extraTime, instanceXp, xpBoostBoosterTime, level1, level2, level3, level4, level5,
                          availableOnLevel),
                         (), ())
};

struct ItemsByLoseStreak {
    int loseStreak = 0; // from so many levels lost in a row on
    GardenersItemTypes gardenersItemTypes;
    BOOST_DESCRIBE_CLASS(ItemsByLoseStreak, (), (loseStreak, gardenersItemTypes), (), ())
};

/// The remote value "gardeners_items_by_lose_streak_remote_config".
struct GardenersItemsByLoseStreakRemoteConfig {
    int availableOnLevel = 0;
    std::vector<ItemsByLoseStreak> itemsByLoseStreak;
    BOOST_DESCRIBE_CLASS(GardenersItemsByLoseStreakRemoteConfig, (), (availableOnLevel, itemsByLoseStreak),
                         (), ())
};

/// The remote value "turbo_saw_remote_config".
struct TurboSawRemoteConfig {
    int openOnLevel = 0, showInUiOnLevel = 0;
    float addedSpeed = 0;
    BOOST_DESCRIBE_CLASS(TurboSawRemoteConfig, (), (openOnLevel, showInUiOnLevel, addedSpeed), (), ())
};

} // namespace Game::Remote

#pragma once

#include "app/flow/StreakManager.h"
#include "foundation/conditions/ICondition.h"
#include "meta/perks/PerksRemoteConfig.h"

struct NuviKitGameConfig;

namespace Game {

/// From when on there is a bag, and what is in it. A remote record that makes no sense gives one that is
/// locked for good.
struct GardenersBagConfig {
    std::unique_ptr<ICondition> availableCondition;
    std::vector<Remote::GardenersItemTypes> bagLevelsData; // the first is of level 1

    /// Also notes what the presents are worth.
    static GardenersBagConfig Create(const NuviKitGameConfig& remote, IGameManager& gameManager);
};

/// What lies around the saw of who keeps losing.
struct GardenersItemsByLoseStreakConfig {
    std::unique_ptr<ICondition> availableCondition;
    std::vector<Remote::ItemsByLoseStreak> itemsByLoseStreak;

    /// Those of the longest streak that was reached.
    Remote::GardenersItemTypes GetItemsForLoseStreak(int loseStreak) const;
    static GardenersItemsByLoseStreakConfig Create(const NuviKitGameConfig& remote,
                                                   IGameManager& gameManager);
};

/// Each level won in a row fills the gardener's bag by one step; a lost one empties it.
class GardenersBagManager final {
public:
    static constexpr char SAVE_KEY[] = "gardeners_bag";

    /// The streaks must outlive it.
    GardenersBagManager(StreakManager& streakManager, GardenersBagConfig config);

    IReadOnlyCondition& AvailableCondition() const { return *config.availableCondition; }
    int MaxLevel() const { return int(config.bagLevelsData.size()); }
    /// 0 is empty.
    int CurrentLevel() const { return currentLevel; }
    bool IsActive() const { return AvailableCondition().IsPassed() && currentLevel > 0; }
    /// Empty for a level that there isn't.
    Remote::GardenersItemTypes GetItemsForLevel(int level) const;
    Remote::GardenersItemTypes CurrentItems() const;
    bool CanLoseProgressOnCurrentLevel() const {
        return streakManager.CanChangeStreakOnCurrentLevel() && IsActive();
    }

private:
    void SetLevel(int level);

    StreakManager& streakManager;
    const GardenersBagConfig config;
    int currentLevel = 0;
    Subscription winStreakUp, winStreakReset;
};

} // namespace Game

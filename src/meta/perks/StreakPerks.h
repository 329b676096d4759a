#pragma once

#include "app/level/LevelPerks.h"
#include "meta/perks/ApplyGardenersItemsController.h"
#include "meta/perks/GardenersBagManager.h"
#include "meta/perks/TurboSawManager.h"

namespace Game {

/// The presents that one perk puts into a level.
class GardenersItemsLevelData final {
public:
    /// The groups and units are named after it.
    explicit GardenersItemsLevelData(std::string idPrefix) : idPrefix(std::move(idPrefix)) {}

    /// A group for each kind, in the order in which they are first named.
    std::vector<UnitsGroupConfig> CreateUnits(const Remote::GardenersItemTypes& items,
                                              const View::GardenersBagViewConfig& viewConfig);
    bool Holds(const UnitsGroupConfig& group) const { return group.id.starts_with(idPrefix); }
    const ApplyGardenersItemsController::TypesById& UnitsIdToGardenersItemType() const { return types; }

private:
    std::string idPrefix;
    ApplyGardenersItemsController::TypesById types;
};

/// What the player's streaks add to one level: presents, and a faster saw.
class StreakPerks final : public LevelPerks {
public:
    /// All must outlive it.
    struct Services {
        const GardenersBagManager& gardenersBagManager;
        const GardenersItemsByLoseStreakConfig& loseStreakConfig;
        const TurboSawManager& turboSawManager;
        const StreakManager& streakManager;
        Asset<View::GardenersBagViewConfig> viewConfig;
    };

    /// Without presents only the saw is left.
    StreakPerks(const Services& services, bool hasPresents);

    Items CreateGardenersBagItems() override;
    Items CreateLoseStreakItems() override;
    std::vector<std::unique_ptr<ILevelController>> CreateLevelControllers(IUnitFactory& unitFactory) override;
    void SetBoosters(IBoostersLevelApplierManager& boosters) override;

    bool IsFromGardenersBag(const UnitsGroupConfig& group) const override { return bag.Holds(group); }
    bool IsFromLoseStreak(const UnitsGroupConfig& group) const override { return loseStreak.Holds(group); }
    int GardenersBagLevel() const override { return bagLevel; }

private:
    const Services services;
    const bool hasPresents;
    const int bagLevel; // as the level begins; winning it fills the bag
    GardenersItemsLevelData bag{"gardener_bag_"}, loseStreak{"lose_streak_gardener_item_"};
    ApplyGardenersItemsController* presents = nullptr; // the level's
};

} // namespace Game

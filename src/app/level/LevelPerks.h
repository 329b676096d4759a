#pragma once

#include "app/level/Level.h"
#include "units/core/IUnitFactory.h"

namespace Game {

class IBoostersLevelApplierManager;

/// What the perks of win and lose streaks add to one level. By itself it adds nothing.
class LevelPerks {
public:
    /// How far around the player's start bonus items lie, and how far from each other.
    struct ItemsSpawnInfo {
        float minSpawnRadius = 0, maxSpawnRadius = 0;
        float distanceBetweenItems = 0;
        float cellSizeForCollectDeadZones = 0;
    };
    /// One group for each kind of item; the level decides where they lie.
    struct Items {
        std::vector<UnitsGroupConfig> groups;
        ItemsSpawnInfo spawnInfo;
    };

    virtual ~LevelPerks() = default;
    virtual Items CreateGardenersBagItems() { return {}; }
    virtual Items CreateLoseStreakItems() { return {}; }
    virtual std::vector<std::unique_ptr<ILevelController>> CreateLevelControllers(IUnitFactory&) {
        return {};
    }
    /// Once the level is initialised.
    virtual void SetBoosters(IBoostersLevelApplierManager&) {}
};

} // namespace Game

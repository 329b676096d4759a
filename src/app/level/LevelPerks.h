#pragma once

#include "app/level/Level.h"
#include "units/core/IUnitFactory.h"

#include <boost/describe/class.hpp>

namespace Game {

class IBoostersLevelApplierManager;

/// How far around the player's start bonus items lie, and how far from each other.
struct GardenersBagItemsSpawnInfo {
    float minSpawnRadius = 1.5f, maxSpawnRadius = 4;
    float distanceBetweenItems = 0.5f;
    float cellSizeForCollectDeadZones = 0.5f;
    BOOST_DESCRIBE_CLASS(GardenersBagItemsSpawnInfo, (),
                         (minSpawnRadius, maxSpawnRadius, distanceBetweenItems, cellSizeForCollectDeadZones),
                         (), ())
};

/// What the perks of win and lose streaks add to one level. By itself it adds nothing.
class LevelPerks {
public:
    /// One group for each kind of item; the level decides where they lie.
    struct Items {
        std::vector<UnitsGroupConfig> groups;
        GardenersBagItemsSpawnInfo spawnInfo;
    };

    virtual ~LevelPerks() = default;
    virtual Items CreateGardenersBagItems() { return {}; }
    virtual Items CreateLoseStreakItems() { return {}; }

    // For the view of the level: whose items a group holds, and how full the bag is that brings them.
    virtual bool IsFromGardenersBag(const UnitsGroupConfig&) const { return false; }
    virtual bool IsFromLoseStreak(const UnitsGroupConfig&) const { return false; }
    virtual int GardenersBagLevel() const { return 0; }

    virtual std::vector<std::unique_ptr<ILevelController>> CreateLevelControllers(IUnitFactory&) {
        return {};
    }
    /// Once the level is initialised.
    virtual void SetBoosters(IBoostersLevelApplierManager&) {}
};

} // namespace Game

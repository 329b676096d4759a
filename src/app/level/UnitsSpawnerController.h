#pragma once

#include "app/level/Level.h"
#include "engine/core/OrderedMap.h"
#include "units/core/IUnitFactory.h"

#include <unordered_map>

namespace Game {

/// Creates the player and then all units of a level, and keeps track of who belongs to which group.
class UnitsSpawnerController final : public ILevelController {
public:
    explicit UnitsSpawnerController(IUnitFactory& unitFactory);

    /// A destroyed unit stays in here, and so does its group.
    const std::unordered_map<Unit*, UnitsGroup*>& UnitGroupByUnit() const { return unitGroupByUnit; }
    /// The units of each sub-group, across all groups, destroyed ones too.
    const OrderedMap<std::string, std::vector<Unit*>>& UnitSubGroupId() const { return unitSubGroupId; }

    void Initialize(Level& level) override;
    void Dispose() override { unitPreDestroyed.End(); }

private:
    std::unique_ptr<UnitsGroup> SpawnGroup(const UnitsGroupConfig& config);
    Unit& Spawn(const UnitSpawnInfo& info);

    IUnitFactory& unitFactory;
    std::unordered_map<Unit*, UnitsGroup*> unitGroupByUnit;
    OrderedMap<std::string, std::vector<Unit*>> unitSubGroupId;
    Subscription unitPreDestroyed;
};

} // namespace Game

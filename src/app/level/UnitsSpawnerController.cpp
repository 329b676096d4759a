/*
 * Creates a level's units from its configuration, the player first and then group by group.
 * SpawnGroup makes the units through Spawn, hands them to a group and notes that group for each
 * unit. The handler set up in the constructor looks a unit up in these notes and takes it out of
 * its group when the factory announces its end.
 */
#include "app/level/UnitsSpawnerController.h"

namespace Game {

UnitsSpawnerController::UnitsSpawnerController(IUnitFactory& unitFactory) : unitFactory(unitFactory) {
    unitPreDestroyed = unitFactory.OnUnitPreDestroyed.Subscribe([this](Unit& unit) {
        const auto group = unitGroupByUnit.find(&unit);
        if (group != unitGroupByUnit.end()) group->second->RemoveUnit(unit);
    });
}

void UnitsSpawnerController::Initialize(Level& level) {
    const LevelConfig& config = level.levelConfig;
    level.SetPlayerUnit(unitFactory.CreateUnit(*config.playerUnitConfig, config.playerStartPosition));
    for (const auto& group : config.unitsGroups) level.unitsGroups.push_back(SpawnGroup(group));
}

std::unique_ptr<UnitsGroup> UnitsSpawnerController::SpawnGroup(const UnitsGroupConfig& config) {
    std::vector<Unit*> units;
    for (const UnitSpawnInfo& info : config.unitSpawns) units.push_back(&Spawn(info));
    auto group = std::make_unique<UnitsGroup>(config, std::move(units));
    // The map holds bare pointers: the level comes to own the group, and moving the unique_ptr
    // there leaves its address valid.
    for (Unit* unit : group->LeftUnits()) unitGroupByUnit[unit] = group.get();
    return group;
}

Unit& UnitsSpawnerController::Spawn(const UnitSpawnInfo& info) {
    Unit& unit = unitFactory.CreateUnit(*info.unitConfig, info.position);
    unit.transform.SetRotation(info.rotation);
    unit.transform.SetScale(info.scale);
    unitSubGroupId[info.subGroupId].push_back(&unit);
    return unit;
}

} // namespace Game

/*
 * Lists the units that kill when cut, destroys those that the saver names, and saves the index of
 * one that kills the player. An index is a position in this list, so it fits only while the level
 * creates its units in the same order.
 */
#include "app/level/SavePlayerKillersLevelController.h"

#include "units/components/HealthComponent.h"
#include "units/components/ICuttableUnitComponent.h"

#include <algorithm>

namespace Game {

void SavePlayerKillersLevelController::Initialize(Level& level) {
    if (auto* health = level.GetPlayerUnit()->GetUnitComponent<HealthComponent>())
        death = health->OnHealthZero.Subscribe([this](Unit* killer) { TryAddKiller(killer); });
    for (const auto& group : level.unitsGroups)
        for (Unit* unit : group->LeftUnits())
            if (unit->GetUnitComponent<IKillOnCutUnitComponent>()) killerUnits.push_back(unit);
    // The list keeps its destroyed units, so later indices don't shift; an index outside it is
    // skipped.
    for (int index : levelSaver.DisableKillingUnitIndices())
        if (index >= 0 && index < int(killerUnits.size()))
            unitFactory.DestroyUnit(*killerUnits[std::size_t(index)]);
}

void SavePlayerKillersLevelController::TryAddKiller(const Unit* unit) {
    const auto killer = std::ranges::find(killerUnits, unit);
    // A death by anything outside the list saves nothing.
    if (killer != killerUnits.end())
        levelSaver.AddDisableKillingUnitIndices(int(killer - killerUnits.begin()));
}

} // namespace Game

/*
 * Finds the presents in a level and hands out their contents when they are cut. Initialize
 * subscribes to the cut of each present it finds, and Apply gives time, experience and boost from
 * the unit's component. The subscriptions live in availableUnits, while leftTypes and startCounts
 * record what is uncut and what there was. InitializeBoosters must come before the first cut that
 * brings a boost.
 */
#include "meta/perks/ApplyGardenersItemsController.h"

#include "app/level/LevelTimerController.h"
#include "engine/core/Log.h"
#include "meta/boosters/BoosterAppliers.h"
#include "meta/perks/GardenerItemUnitComponent.h"
#include "units/components/CuttableUnitComponent.h"

namespace Game {

using Core::Boosters::XpBoostBoosterApplier;

// The cut handlers hold raw pointers to the unit and its component, so a subscription has to go
// before its unit is destroyed. Such a unit stays in leftTypes if it wasn't cut.
ApplyGardenersItemsController::ApplyGardenersItemsController(IUnitFactory& unitFactory, TypesById types)
    : types(std::move(types)), unitPreDestroyed(unitFactory.OnUnitPreDestroyed.Subscribe(
                                   [this](Unit& unit) { availableUnits.erase(&unit); })) {}

void ApplyGardenersItemsController::Initialize(Level& newLevel) {
    level = &newLevel;
    for (const auto& group : level->unitsGroups)
        for (Unit* unit : group->LeftUnits()) {
            const auto* item = unit->GetUnitComponent<GardenerItemUnitComponent>();
            auto* cuttable = unit->GetUnitComponent<CuttableUnitComponent>();
            if (!item || !cuttable) break; // nor are the others of its group
            availableUnits[unit] = cuttable->OnCut.Subscribe(
                [this, unit, item](ICuttableUnitComponent&, Unit*, int) { Apply(*unit, *item); });
            const auto type = types.find(unit->UniqueId());
            // A present whose id isn't in types still gives its contents when cut, but isn't
            // counted.
            if (type == types.end()) continue;
            leftTypes.insert(*type);
            ++startCounts[type->second];
        }
}

void ApplyGardenersItemsController::Apply(Unit& unit, const GardenerItemUnitComponent& item) {
    if (item.AddedTime) {
        // A present with time needs a level that has a LevelTimerController.
        level->GetLevelController<LevelTimerController>()->AddTime(*item.AddedTime);
        OnTimeAdded.Raise(unit.transform.Position(), *item.AddedTime);
    }
    auto* playerLevel = level->GetPlayerUnit()->GetUnitComponent<UnitLevelComponent>();
    // A player unit without a level component gets no experience, but the other gifts still
    // follow.
    if (item.AddedExperience && playerLevel)
        playerLevel->AddExperience(*item.AddedExperience, ExperiencePlacement::InstanceXpBooster);
    if (item.AddedXpBoostBoosterTime) {
        // Without a manager a warning is logged; a manager that lacks this applier is passed over
        // silently.
        auto* boost = boosters ? boosters->GetApplier<XpBoostBoosterApplier>() : nullptr;
        if (!boosters) Log::Warning("No boostersLevelApplierManager found");
        if (boost) boost->AddTimeOrApply(*item.AddedXpBoostBoosterTime);
    }
    // Comes last, so listeners of OnTimeAdded still find this present among the uncut ones.
    leftTypes.erase(unit.UniqueId());
}

void ApplyGardenersItemsController::Dispose() {
    unitPreDestroyed.End();
    availableUnits.clear();
}

} // namespace Game

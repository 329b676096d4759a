/*
 * Listens to the blade count of each zone and credits a drop to the unit that last cut there. If
 * the drop takes the field past its limit, the rest is felled too and reported in the same sum.
 * Drops without a known cutter are not reported.
 */
#include "units/grass/GrassesSystem.h"

#include "foundation/logging/Logging.h"
#include "units/components/CuttableUnitComponent.h"

namespace Core::Units {

void GrassesSystem::TryAddUnit(Unit& unit) {
    auto* zone = unit.GetUnitComponent<CuttableZoneUnitComponent>();
    if (!zone) return;
    fields.push_back({zone, zone->Grass().OnGrassesCountChanged.Subscribe(
                                [this, zone](TalvexGrass::IReadableGrass&, int from, int to) {
                                    Grass_OnGrassesCountChanged(*zone, from, to);
                                })});
}

void GrassesSystem::TryRemoveUnit(Unit& unit) {
    std::erase_if(fields, [&](const Field& field) { return &field.zone->GetUnit() == &unit; });
}

void GrassesSystem::Grass_OnGrassesCountChanged(CuttableZoneUnitComponent& zone, int from, int to) const {
    Unit* const cutter = zone.LastCuttedUnit();
    if (!cutter || from <= to) return;
    int amount = from - to;
    if (ShouldFall(zone)) {
        zone.CutAll(nullptr); // in nobody's name, so that it is not reported by itself
        // Going from 30 blades to 8, 22 fell in the cut and 8 with CutAll, so 30 are reported.
        amount = from;
    }
    zone.NotifyGrassesCountChanged(cutter, amount);
    zone.ResetLastCuttedUnit();
}

bool GrassesSystem::ShouldFall(const CuttableZoneUnitComponent& zone) const {
    const bool goesByNumber = shouldCustomAutoCutMissionUnits && zone.AutoCutOnMissionAfter() >= 1 &&
                              zone.GetUnit().GetUnitComponent<GoalUnitComponent>();
    // With 100 blades, 5 left and a limit of 0.9, a share of 0.95 is cut and the rest falls.
    if (!goesByNumber) return 1 - zone.Grass().LeftPercent() >= autoCutGrassAfterPercent;
    if (zone.CurrentCount() > zone.AutoCutOnMissionAfter()) return false;
    CustomDebug::Log("Auto cut mission grass");
    return true;
}

} // namespace Core::Units

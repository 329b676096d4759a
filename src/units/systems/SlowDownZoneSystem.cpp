/*
 * Gives each saw an Info that acts as a multiplier on its speed. A cut in a slowing zone reaches
 * NoteCut, which starts the zone's timer and adds the zone to the list; the update runs the timers
 * down and drops zones that are over. Refresh works out the coefficient anew whenever the zones or
 * the resistances change.
 */
#include "units/systems/SlowDownZoneSystem.h"

#include <algorithm>

namespace Core::Units {

void SlowDownZoneSystem::TryAddUnit(Unit& unit) {
    auto* data = unit.GetUnitComponent<SlowDownDataComponent>();
    auto* cutter = unit.GetUnitComponent<CuttingUnitComponent>();
    auto* move = unit.GetUnitComponent<MoveComponent>();
    if (!data || !cutter || !move) return;

    // Allocated on its own because the callbacks and the move component refer to it by address
    // while the vector may grow.
    Info& info = *infos.emplace_back(std::make_unique<Info>());
    info.move = move;
    info.data = data;
    info.cutting = cutter->OnCut.Subscribe(
        [&info](CuttingUnitComponent&, ICuttableUnitComponent& cuttable) { info.NoteCut(cuttable); });
    info.changing = data->OnSpeedResistChanged.Subscribe([&info](SlowDownDataComponent&) { info.Refresh(); });
    move->AddSpeedMultiply(info);
}

void SlowDownZoneSystem::TryRemoveUnit(Unit& unit) {
    std::erase_if(infos, [&](const auto& info) {
        if (&info->move->GetUnit() != &unit) return false;
        // Must come before the Info is destroyed, since the move component still refers to it.
        info->move->RemoveSpeedMultiply(*info);
        return true;
    });
}

void SlowDownZoneSystem::Dispose() {
    updateManager.RemoveFromUpdate(*this);
    for (const auto& info : infos) info->move->RemoveSpeedMultiply(*info);
    infos.clear();
}

void SlowDownZoneSystem::CustomUpdate(float deltaTime) {
    for (const auto& info : infos) {
        // With frames of 0.016 seconds a zone lasts seven updates after its last cut.
        for (auto* zone : info->zones) zone->timeToSlowDownDeactivate -= deltaTime;
        const auto isOver = [](const auto* zone) { return zone->timeToSlowDownDeactivate <= 0; };
        if (std::erase_if(info->zones, isOver) > 0) info->Refresh();
    }
}

void SlowDownZoneSystem::Info::NoteCut(ICuttableUnitComponent& cuttable) {
    auto* zone = cuttable.GetUnit().GetUnitComponent<ISlowDownZoneComponent>();
    if (!zone || zone->SlowDownType() == SlowDownType::None) return;
    zone->timeToSlowDownDeactivate = TIME_TO_SLOW_DOWN_DEACTIVATE;
    // Cutting on in a known zone only renews its timer, so each zone is listed once.
    if (std::ranges::find(zones, zone) != zones.end()) return;
    zones.push_back(zone);
    Refresh();
}

void SlowDownZoneSystem::Info::Refresh() {
    // The lowest coefficient wins and they don't multiply: 0.8 and 0.5 give 0.5, and 0.8 again
    // once the second zone is over. Starting from 1 means that no zone speeds a saw up.
    coefficient = 1;
    for (const auto* zone : zones)
        coefficient = std::min(coefficient, data->GetSlowDownCoefficient(zone->SlowDownType()));
}

} // namespace Core::Units

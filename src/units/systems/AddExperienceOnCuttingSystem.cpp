/*
 * Turns cut pieces into experience for the unit that cut them. Cuttables with the same zone config
 * share one zone, and a level keeps a separate unpaid remainder for each zone. ProcessCut adds a
 * cut to that remainder, pays out the whole steps in it and forgets a cuttable that has nothing
 * left.
 */
#include "units/systems/AddExperienceOnCuttingSystem.h"

namespace Core::Units {

void AddExperienceOnCuttingSystem::TryAddUnit(Unit& unit) {
    // The empty entry makes the level known; ProcessCut pays nothing to a level without one.
    if (auto* level = unit.GetUnitComponent<UnitLevelComponent>()) unitLevelData[level];

    const auto* pays = unit.GetUnitComponent<AddExperienceAfterCutComponent>();
    auto* cuttable = unit.GetUnitComponent<ICuttableUnitComponent>();
    if (!pays || !cuttable) return;
    // A zone that exists is reused. Pointers to it stay valid while the map grows, since
    // unordered_map does not move its elements.
    ExperienceZone& zone = zones.try_emplace(pays->zoneConfig, pays->zoneConfig).first->second;
    zone.AddUnit(*cuttable);
    auto cutting = cuttable->OnCut.Subscribe([this](ICuttableUnitComponent& cut, Unit* whoCut, int amount) {
        auto* level = whoCut ? whoCut->GetUnitComponent<UnitLevelComponent>() : nullptr;
        if (level) ProcessCut(*level, cut, amount);
    });
    cuttables.insert_or_assign(cuttable, Cuttable{&zone, std::move(cutting)});
}

void AddExperienceOnCuttingSystem::TryRemoveUnit(Unit& unit) {
    if (auto* cuttable = unit.GetUnitComponent<ICuttableUnitComponent>()) Forget(*cuttable);
    if (auto* level = unit.GetUnitComponent<UnitLevelComponent>(); level && unitLevelData.erase(level))
        cuttables.clear();
}

void AddExperienceOnCuttingSystem::ProcessCut(UnitLevelComponent& level, ICuttableUnitComponent& cuttable,
                                              int amount) {
    const auto data = unitLevelData.find(&level);
    const auto known = cuttables.find(&cuttable);
    if (data == unitLevelData.end() || known == cuttables.end()) return;

    ExperienceZone& zone = *known->second.zone;
    const ExperienceCalculator& calculator = zone.Calculator();
    const std::int64_t step = calculator.GetAddExperienceAfterCutValue();
    std::int64_t& unpaid = data->second[&zone];
    unpaid += calculator.Multiply(amount);
    // With a step of 10, 7 unpaid and 25 new pieces, 32 make 3 payments and leave 2. A step of 0
    // or less pays nothing.
    const std::int64_t payments = step > 0 ? unpaid / step : 0;
    unpaid -= payments * step;
    for (std::int64_t i = 0; i < payments; ++i)
        level.AddExperience(calculator.AddedExperienceAmount() + level.additionalExperiencePerCut);

    if (cuttable.CurrentCount() > 0) return;
    Forget(cuttable);
    if (zone.UnitCount() == 0)
        if (const auto still = unitLevelData.find(&level); still != unitLevelData.end())
            still->second.erase(&zone);
}

void AddExperienceOnCuttingSystem::Forget(ICuttableUnitComponent& cuttable) {
    const auto known = cuttables.find(&cuttable);
    // A cuttable that was cut to the end is forgotten already, so its later TryRemoveUnit stops
    // here.
    if (known == cuttables.end()) return;
    known->second.zone->Remove(cuttable);
    cuttables.erase(known);
}

} // namespace Core::Units

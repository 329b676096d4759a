/*
 * Keeps a unit's numbers in step with its level. TryAddUnit listens to both the level and the
 * additional level, and a change of either runs UpdateParameters, which takes one row for their
 * sum and hands it to the components the unit has. Adding a unit pushes nothing by itself, so the
 * first change is what brings a row in.
 */
#include "units/systems/UpgradeSystem.h"

#include "units/components/CuttingUnitComponent.h"
#include "units/components/DamageUnitComponent.h"
#include "units/components/MoveComponent.h"
#include "units/components/UpgradeByLevelComponent.h"

namespace Core::Units {

void UpgradeSystem::TryAddUnit(Unit& unit) {
    auto* level = unit.GetUnitComponent<UnitLevelComponent>();
    auto* upgrade = unit.GetUnitComponent<UpgradeByLevelComponent>();
    // UpdateParameters dereferences both components unchecked, so a unit that lacks either must
    // never be subscribed.
    if (!level || !upgrade) return;
    // Its components were made with what level 1 offers.
    subscriptions.insert_or_assign(
        &unit, Changes{level->OnLevelChanged.Subscribe(
                           [&unit](UnitLevelComponent&, int) { UpdateParameters(unit); }),
                       upgrade->OnAdditionalLevelChanged.Subscribe(
                           [&unit](UpgradeByLevelComponent&) { UpdateParameters(unit); })});
}

void UpgradeSystem::UpdateParameters(Unit& unit) {
    const auto& upgrade = *unit.GetUnitComponent<UpgradeByLevelComponent>();
    const int level = unit.GetUnitComponent<UnitLevelComponent>()->Level();
    // Both levels add up: level 3 with 2 additional ones asks for the row of 5.
    const UpgradeConfig& now = upgrade.GetUpgrade(level + upgrade.AdditionalLevel());
    if (auto* slowDown = unit.GetUnitComponent<SlowDownDataComponent>())
        slowDown->ChangeSlowDownCoefficient(now.newSlowDownCoefficients);
    if (auto* cutter = unit.GetUnitComponent<CuttingUnitComponent>()) cutter->ChangeCutRadius(now.cutRadius);
    if (auto* move = unit.GetUnitComponent<MoveComponent>()) move->ChangeSpeed(now.newSpeed);
    if (auto* damage = unit.GetUnitComponent<DamageUnitComponent>()) {
        damage->ChangeDamage(now.newDamage);
        damage->ChangeDamageDelay(now.newDamageDelay);
    }
}

} // namespace Core::Units

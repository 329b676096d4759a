/*
 * Runs one contact between a saw and an object from Begin through repeated Continue calls to End.
 * While isWorking is set, both sides have been told of the work by StartWork, and StopWork takes
 * that back. Cutting and ticking share currentTime: for a cuttable it measures the time to the
 * next hit, for a bomb the time to the kill.
 */
#include "units/systems/CuttingContact.h"

#include "units/components/DamageUnitComponent.h"
#include "units/components/HealthComponent.h"
#include "units/core/Unit.h"

namespace Core::Units {

namespace {

void StopWork(CuttingUnitComponent& cutter, SingleCuttable& touched) {
    cutter.RemoveCuttingObject(touched);
    touched.StopCutting(cutter);
}

} // namespace

void CuttingContact::Begin() {
    // Set even when nothing is left to cut, so the system doesn't try to begin this contact again.
    hasBegun = true;
    if (touched.CurrentCount() == 0) return; // somebody else was faster
    if (auto* cuttable = dynamic_cast<CuttableUnitComponent*>(&touched)) BeginCutting(*cuttable);
    if (auto* bomb = dynamic_cast<KillOnCutUnitComponent*>(&touched)) BeginTicking(*bomb);
}

void CuttingContact::BeginCutting(CuttableUnitComponent& cuttable) {
    const auto* health = cuttable.GetUnit().GetUnitComponent<HealthComponent>();
    const auto* damage = cutter.GetUnit().GetUnitComponent<DamageUnitComponent>();
    // Without health to use up or damage to deal there is nothing to repeat, so the object is cut
    // at once and no work starts.
    if (!health || !damage) return cuttable.Cut(&cutter.GetUnit());
    StartWork();
    if (damage->Damage() < health->HealthCount()) return;
    // Cleared before the hit: Hit itself calls StopWork when the health is gone, and an End caused
    // by the cut must not do so again.
    isWorking = false;
    Hit(cutter, cuttable, damage->Damage());
}

void CuttingContact::BeginTicking(KillOnCutUnitComponent& bomb) {
    const auto* health = cutter.GetUnit().GetUnitComponent<HealthComponent>();
    // A saw that is already dead sets off no bomb.
    if (!health || health->IsKilled()) return;
    if (bomb.KillDelay() > 0)
        StartWork();
    else
        Kill(bomb);
}

void CuttingContact::StartWork() {
    isWorking = true;
    cutter.AddCuttingObject(touched);
    touched.StartCutting(cutter);
}

void CuttingContact::Continue(float deltaTime) {
    if (!isWorking) return;
    currentTime += deltaTime;
    if (auto* bomb = dynamic_cast<KillOnCutUnitComponent*>(&touched)) {
        if (currentTime < bomb->KillDelay()) return;
        isWorking = false;
        return Kill(*bomb);
    }
    // Needs no check, since for a cuttable isWorking is set only after BeginCutting has found this
    // component.
    const auto& damage = *cutter.GetUnit().GetUnitComponent<DamageUnitComponent>();
    if (currentTime < damage.DamageDelay()) return;
    // The remainder counts towards the next hit: with a delay of 0.5 and a time of 0.6, 0.1 is
    // kept. There is at most one hit per call, however long the frame.
    currentTime -= damage.DamageDelay();
    Hit(cutter, static_cast<CuttableUnitComponent&>(touched), damage.Damage());
    // Uses &= because Hit calls out and may lead to End; a plain assignment could switch the work
    // on again.
    isWorking &= touched.CurrentCount() > 0;
}

void CuttingContact::End() {
    isOver = true;
    if (std::exchange(isWorking, false)) StopWork(cutter, touched);
}

void CuttingContact::RestartBomb() {
    auto* bomb = dynamic_cast<KillOnCutUnitComponent*>(&touched);
    if (!bomb || !hasBegun || isOver || touched.CurrentCount() == 0) return;
    // The old work is closed first, because BeginTicking starts it anew, or kills at once if there
    // is no delay.
    if (std::exchange(isWorking, false)) StopWork(cutter, touched);
    currentTime = 0;
    BeginTicking(*bomb);
}

void CuttingContact::Hit(CuttingUnitComponent& cutter, CuttableUnitComponent& cuttable, int damage) {
    Unit &who = cutter.GetUnit(), &what = cuttable.GetUnit();
    auto& health = *what.GetUnitComponent<HealthComponent>();
    health.RemoveHealth(damage, &who);
    who.GetUnitComponent<DamageUnitComponent>()->DamageAppliedTo(damage, what);
    if (health.IsKilled()) {
        cuttable.Cut(&who);
        StopWork(cutter, cuttable);
    }
    cutter.InvokeCutEvent(cuttable);
}

void CuttingContact::Kill(KillOnCutUnitComponent& bomb) {
    auto& health = *cutter.GetUnit().GetUnitComponent<HealthComponent>();
    // When something else has already killed the saw, this bomb only stops its work and isn't cut.
    const bool isFirst = !health.IsKilled();
    if (isFirst) health.SetHealthZero(&bomb.GetUnit());
    StopWork(cutter, bomb);
    if (isFirst) bomb.Cut(&cutter.GetUnit());
}

} // namespace Core::Units

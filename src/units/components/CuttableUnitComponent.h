#pragma once

#include "units/components/ICuttableUnitComponent.h"

namespace Core::Units {

/// An object in one piece.
class SingleCuttable : public UnitComponent, public virtual ICuttableUnitComponent {
public:
    int MaxCount() const final { return 1; }
    int CurrentCount() const final { return currentCount; }
    int MinLevelToCut() const final { return minLevelToCut; }
    Vec3 GetSubUnitPosition(int index) const final;
    bool IsSubUnitAlive(int index) const final { return currentCount > 0; }

    void StartCutting(CuttingUnitComponent& cutter) { OnStartCutting.Raise(*this, cutter); }
    void StopCutting(CuttingUnitComponent& cutter) { OnStopCutting.Raise(*this, cutter); }

protected:
    explicit SingleCuttable(int minLevelToCut) : minLevelToCut(minLevelToCut) {}
    int currentCount = 1;

private:
    int minLevelToCut;
};

/// Falls at once, or when its health is used up.
class CuttableUnitComponent final : public SingleCuttable {
public:
    /// Just before `OnCut`; the object is cut already.
    Event<ICuttableUnitComponent&, Unit*, int /*amount*/> OnPreCut;

    explicit CuttableUnitComponent(int minLevelToCut = 0) : SingleCuttable(minLevelToCut) {}
    void Cut(Unit* whoCut);
};

/// A bomb.
class KillOnCutUnitComponent final : public SingleCuttable, public IKillOnCutUnitComponent {
public:
    explicit KillOnCutUnitComponent(int minLevelToCut, float killDelay = 1)
        : SingleCuttable(minLevelToCut), killDelay(killDelay) {}
    float KillDelay() const override { return killDelay; }
    void Cut(Unit* whoCut);

private:
    float killDelay;
};

/// Marks a unit that counts for a goal of the level.
class GoalUnitComponent final : public UnitComponent {};

} // namespace Core::Units

#pragma once

#include "app/level/LevelGoals.h"
#include "units/components/ICuttableUnitComponent.h"

namespace Game {

/// Cut all units of one group. A unit type may count several pieces as one, or one piece as several.
class CutUnitsGoal final : public IGoal, private IGoalViewCreator {
public:
    Event<CutUnitsGoal&, ICuttableUnitComponent&, float /*by how much the shown amount changed*/>
        OnProgressChanged;
    /// At every cut, also one that doesn't show.
    Event<CutUnitsGoal&, ICuttableUnitComponent&> OnCuttableChanged;

    CutUnitsGoal(const IUnitType& unitType, bool shouldUseProgressBar,
                 const std::vector<ICuttableUnitComponent*>& unitComponents);

    const IUnitType& unitType;

    /// What still holds something to cut.
    std::vector<ICuttableUnitComponent*> Units() const;

    const IGoalViewCreator* GoalViewCreator() const override { return this; }
    int Current() const override { return required - summaryLeftCutCount; }
    int Required() const override { return required; }
    bool IsCompleted() const override { return summaryLeftCutCount <= 0; }
    bool ShouldUseProgressBar() const override { return shouldUseProgressBar; }
    float ProgressAmount() const override;

    void Dispose() { units.clear(); }

private:
    struct Cuttable {
        ICuttableUnitComponent* component;
        Subscription cut;
    };

    void Cuttable_OnCut(ICuttableUnitComponent& component);
    int ToShownAmount(int piecesCount) const;
    int CountLeft() const;

    float IconScaleFactor() const override { return unitType.GoalIconScaleFactor(); }
    Asset<Texture> CreateIcon() const override { return unitType.CreateIcon(); }
    int GetFlyAmount(float) const override { return 1; }

    bool shouldUseProgressBar;
    std::vector<Cuttable> units;
    int required = 0, summaryLeftCutCount = 0;
};

/// The goals of a normal level.
class CutUnitsLevelGoalController final : public ILevelGoalsController {
public:
    /// At every cut of a unit that belongs to a goal.
    Event<CutUnitsGoal&, ICuttableUnitComponent&> OnGoalCuttableChanged;

    std::vector<IGoal*> Goals() const override { return {goals.begin(), goals.end()}; }
    const std::vector<CutUnitsGoal*>& CutGoals() const { return goals; }

    void Initialize(Level& level) override;
    void Dispose() override;

private:
    struct Owned {
        std::unique_ptr<CutUnitsGoal> goal;
        Subscription progress, cuttable;
    };

    void TryAddGoal(const UnitsGroup& group);
    void Goal_OnProgressChanged(CutUnitsGoal& goal, ICuttableUnitComponent& component, float delta);

    std::vector<Owned> allGoals;
    std::vector<CutUnitsGoal*> goals; // those still to be met
};

} // namespace Game

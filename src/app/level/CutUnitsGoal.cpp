/*
 * Tracks how much of each unit group is still to be cut. A goal listens to its components,
 * recounts what is left at a cut, and reports a cut first and then, if the shown number moved, the
 * progress. The controller makes one goal for each group that has something to cut, orders them by
 * priority, forwards their events and announces the end when the last one is met. Met goals leave
 * the list of open goals but stay owned until the controller goes.
 */
#include "app/level/CutUnitsGoal.h"

#include "engine/core/Log.h"

#include <algorithm>
#include <cmath>

namespace Game {

CutUnitsGoal::CutUnitsGoal(const IUnitType& unitType, bool shouldUseProgressBar,
                           const std::vector<ICuttableUnitComponent*>& unitComponents)
    : unitType(unitType), shouldUseProgressBar(shouldUseProgressBar) {
    int piecesCount = 0;
    for (ICuttableUnitComponent* component : unitComponents) {
        piecesCount += component->MaxCount();
        units.push_back({component, component->OnCut.Subscribe([this](ICuttableUnitComponent& cut, Unit*,
                                                                      int) { Cuttable_OnCut(cut); })});
    }
    required = ToShownAmount(piecesCount);
    summaryLeftCutCount = CountLeft();
}

std::vector<ICuttableUnitComponent*> CutUnitsGoal::Units() const {
    std::vector<ICuttableUnitComponent*> components;
    for (const Cuttable& unit : units) components.push_back(unit.component);
    return components;
}

float CutUnitsGoal::ProgressAmount() const {
    // With a bar this is the share that is done and rises to 1; without one it is the number left
    // and falls to 0.
    return shouldUseProgressBar ? float(Current()) / float(required) : float(summaryLeftCutCount);
}

/// Rounded up, but not for a mere fault of floating point: a tenth of 100 is 10.
int CutUnitsGoal::ToShownAmount(int piecesCount) const {
    // As a float, 0.1 is a little too large, so 100 pieces give about 10.00000015, which would
    // round up to 11 without the subtraction. A real fraction still rounds up: 25 pieces give 2.5,
    // shown as 3.
    return int(std::ceil(double(unitType.AmountViewCoefficient()) * piecesCount - 0.0001));
}

int CutUnitsGoal::CountLeft() const {
    int piecesCount = 0;
    for (const Cuttable& unit : units) piecesCount += unit.component->CurrentCount();
    return ToShownAmount(piecesCount);
}

void CutUnitsGoal::Cuttable_OnCut(ICuttableUnitComponent& component) {
    if (component.CurrentCount() <= 0)
        std::erase_if(units, [&](const Cuttable& unit) { return unit.component == &component; });
    // Both still give the state before the cut, because they read the cached summaryLeftCutCount,
    // which erasing a unit doesn't touch.
    const float oldProgress = ProgressAmount();
    const int oldCurrent = Current();
    summaryLeftCutCount = CountLeft();
    OnCuttableChanged.Raise(*this, component);
    // With a coefficient of 0.1 and 100 pieces, 99 to 91 left still show as 10, so nothing is
    // raised until 90 are left. The delta is then 0.1 with a bar and -1 without.
    if (Current() != oldCurrent) OnProgressChanged.Raise(*this, component, ProgressAmount() - oldProgress);
}

void CutUnitsLevelGoalController::Initialize(Level& level) {
    for (const auto& group : level.unitsGroups)
        if (group->unitsGroupConfig.goal) TryAddGoal(*group);
    // Lower numbers come first; goals of equal priority keep the order of their groups.
    std::ranges::stable_sort(goals, {}, [&](const CutUnitsGoal* goal) {
        return level.levelConfig.getGoalPriority(goal->unitType);
    });
}

void CutUnitsLevelGoalController::TryAddGoal(const UnitsGroup& group) {
    std::vector<ICuttableUnitComponent*> components;
    for (Unit* unit : group.LeftUnits())
        if (auto* component = unit->GetUnitComponent<ICuttableUnitComponent>())
            components.push_back(component);

    const UnitsGroupConfig& config = group.unitsGroupConfig;
    Owned added;
    // A component was found, so the group has a first unit, whose type stands for the whole goal.
    if (!components.empty())
        added.goal = std::make_unique<CutUnitsGoal>(group.LeftUnits().front()->UnitType(),
                                                    config.goal->shouldUseProgressBar, components);
    // A goal is taken off the open list only by a progress event. One that starts out complete
    // would get none and would hold back OnGoalsCompleted for good.
    if (!added.goal || added.goal->IsCompleted())
        return Log::Warning("goal group " + config.id + " has nothing to cut");

    added.progress =
        added.goal->OnProgressChanged.Subscribe(this, &CutUnitsLevelGoalController::Goal_OnProgressChanged);
    added.cuttable = added.goal->OnCuttableChanged.Subscribe(
        [this](CutUnitsGoal& goal, ICuttableUnitComponent& component) {
            OnGoalCuttableChanged.Raise(goal, component);
        });
    // The goal stays at its address when its owner is moved or allGoals grows, so this pointer and
    // the subscriptions remain valid.
    goals.push_back(added.goal.get());
    allGoals.push_back(std::move(added));
}

void CutUnitsLevelGoalController::Goal_OnProgressChanged(CutUnitsGoal& goal,
                                                         ICuttableUnitComponent& component, float delta) {
    OnGoalProgressChanged.Raise(goal, component.GetUnit(), delta);
    // Listeners were told while the goal was still in the open list. The erase also makes sure
    // that a goal is counted as met only once.
    if (!goal.IsCompleted() || !std::erase(goals, &goal)) return;
    goal.Dispose();
    if (goals.empty()) OnGoalsCompleted.Raise();
}

void CutUnitsLevelGoalController::Dispose() {
    // Goes through all goals, not just the open ones, since met goals still hold their
    // subscriptions here.
    for (Owned& owned : allGoals) {
        owned.progress.End();
        owned.cuttable.End();
        owned.goal->Dispose();
    }
}

} // namespace Game

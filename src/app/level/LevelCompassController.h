#pragma once

#include "app/level/CutUnitsGoal.h"

namespace Game {

/// A unit that the compass may point at, piece by piece.
class GoalCompassObject final {
public:
    /// A piece is shown, or no longer.
    Event<GoalCompassObject&, int /*index*/> OnAdded, OnDeleted;

    /// What lies nearest to the start is shown first.
    GoalCompassObject(CutUnitsGoal& goal, ICuttableUnitComponent& cuttableUnitComponent,
                      float minDistanceBetweenZoneUnitsSquared, Vec3 start);

    CutUnitsGoal& goal;
    ICuttableUnitComponent& cuttableUnitComponent;

    const std::vector<int>& AlreadyShownSubUnits() const { return alreadyShownSubUnits; }
    int ShownSubUnitsCount() const { return int(alreadyShownSubUnits.size()); }

    /// Lets go of shown pieces that have been cut.
    void UpdateData();
    /// Shows up to so many more pieces, none too near to another; gives their number.
    int AddSubUnits(int maxCount);

private:
    bool IsNearShown(int index) const;

    float minDistanceBetweenZoneUnitsSquared;
    std::vector<int> alreadyShownSubUnits;
    std::vector<int> waitingSubUnits; // neither shown nor known to be cut, in their turn
};

/// Chooses which goal units the compass booster points at: the nearest of the most important goals. What is
/// cut is replaced at once, from the same unit if it can be.
class LevelCompassController final : public ILevelController {
public:
    struct GoalObjects {
        CutUnitsGoal* goal;
        std::vector<std::unique_ptr<GoalCompassObject>> objects; // the nearest first
    };

    /// The first pieces are shown before `OnStart`.
    Event<> OnStart, OnStop;

    const std::vector<GoalObjects>& SortedCompassObjects() const { return sortedCompassObjects; }

    /// Begins anew when it already runs.
    void StartCompass(int maxGoalsCountAtTime, float minDistanceBetweenZoneUnits);
    void StopCompass();

    void Initialize(Level& level) override;
    void Dispose() override { Clear(); }

private:
    void AddObjectsOf(CutUnitsGoal& goal, float minDistanceSquared);
    void FillNextGoals(GoalCompassObject* preferred);
    void Goals_OnGoalCuttableChanged(CutUnitsGoal& goal, ICuttableUnitComponent& component);
    void Clear();

    std::vector<GoalObjects> sortedCompassObjects;
    int maxGoalsCountAtTime = 0;
    CutUnitsLevelGoalController* levelGoalController = nullptr; // none on bonus levels
    Unit* playerUnit = nullptr;
    Subscription cuttableChanged;
};

} // namespace Game

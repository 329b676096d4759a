/*
 * Chooses which pieces of the goals' units the compass points at, up to a maximum at one time.
 * Starting it makes one object per unit still to be cut, ordered by goal and then by distance from
 * where the player stood, an order that isn't renewed as the player moves. Each object keeps its
 * pieces in two lists, waiting and shown. A cut drops the dead pieces from the shown ones, and the
 * freed places are filled again from those waiting.
 */
#include "app/level/LevelCompassController.h"

#include <algorithm>
#include <numeric>

namespace Game {

namespace {

float SquaredDistance(Vec3 a, Vec3 b) { return glm::dot(a - b, a - b); }

} // namespace

GoalCompassObject::GoalCompassObject(CutUnitsGoal& goal, ICuttableUnitComponent& cuttableUnitComponent,
                                     float minDistanceBetweenZoneUnitsSquared, Vec3 start)
    : goal(goal), cuttableUnitComponent(cuttableUnitComponent),
      minDistanceBetweenZoneUnitsSquared(minDistanceBetweenZoneUnitsSquared),
      waitingSubUnits(std::size_t(cuttableUnitComponent.MaxCount())) {
    std::iota(waitingSubUnits.begin(), waitingSubUnits.end(), 0);
    std::ranges::stable_sort(waitingSubUnits, {}, [&](int index) {
        return SquaredDistance(start, cuttableUnitComponent.GetSubUnitPosition(index));
    });
}

void GoalCompassObject::UpdateData() {
    // The loop runs over a copy because the list shrinks on the way; each piece is erased before
    // its event, so handlers no longer find it among the shown.
    const auto shown = alreadyShownSubUnits; // handlers may ask for what is shown
    for (int index : shown) {
        if (cuttableUnitComponent.IsSubUnitAlive(index)) continue;
        std::erase(alreadyShownSubUnits, index);
        OnDeleted.Raise(*this, index);
    }
}

int GoalCompassObject::AddSubUnits(int maxCount) {
    if (maxCount <= 0) return 0;
    std::erase_if(waitingSubUnits, [&](int index) { return !cuttableUnitComponent.IsSubUnitAlive(index); });
    std::vector<int> added;
    std::erase_if(waitingSubUnits, [&](int index) {
        // Pieces taken in this pass count as shown at once. With a minimum distance of 2, a
        // maximum of 2 and pieces at 0, 1 and 3 on a line, 0 is taken, 1 is too near and keeps
        // waiting, and 3 is taken. The piece at 1 can follow once 0 is cut.
        if (int(added.size()) == maxCount || IsNearShown(index)) return false;
        alreadyShownSubUnits.push_back(index);
        added.push_back(index);
        return true;
    });
    // Raised only when both lists are settled, so handlers don't see them half changed.
    for (int index : added) OnAdded.Raise(*this, index);
    return int(added.size());
}

bool GoalCompassObject::IsNearShown(int index) const {
    const Vec3 position = cuttableUnitComponent.GetSubUnitPosition(index);
    return std::ranges::any_of(alreadyShownSubUnits, [&](int shown) {
        // Compares squares, so the limit was squared beforehand and no root is needed. Only pieces
        // of the same unit are compared.
        return SquaredDistance(position, cuttableUnitComponent.GetSubUnitPosition(shown)) <=
               minDistanceBetweenZoneUnitsSquared;
    });
}

void LevelCompassController::Initialize(Level& level) {
    levelGoalController = level.GetLevelController<CutUnitsLevelGoalController>();
    playerUnit = level.GetPlayerUnit();
}

void LevelCompassController::StartCompass(int maxCount, float minDistanceBetweenZoneUnits) {
    Clear();
    maxGoalsCountAtTime = maxCount;
    // Null in a level without cutting goals; the compass then starts with nothing to show.
    if (levelGoalController) {
        const float minDistanceSquared = minDistanceBetweenZoneUnits * minDistanceBetweenZoneUnits;
        for (CutUnitsGoal* goal : levelGoalController->CutGoals()) AddObjectsOf(*goal, minDistanceSquared);
        cuttableChanged = levelGoalController->OnGoalCuttableChanged.Subscribe(
            this, &LevelCompassController::Goals_OnGoalCuttableChanged);
    }
    // Comes before OnStart and works on new objects that nobody listens to yet, so a listener must
    // read the first shown pieces from the objects; OnAdded tells only of later ones.
    FillNextGoals(nullptr);
    OnStart.Raise();
}

void LevelCompassController::AddObjectsOf(CutUnitsGoal& goal, float minDistanceSquared) {
    const Vec3 saw = playerUnit->transform.Position();
    GoalObjects& added = sortedCompassObjects.emplace_back(GoalObjects{&goal, {}});
    for (ICuttableUnitComponent* component : goal.Units())
        added.objects.push_back(
            std::make_unique<GoalCompassObject>(goal, *component, minDistanceSquared, saw));
    std::ranges::stable_sort(added.objects, {}, [&](const auto& object) {
        return SquaredDistance(saw, object->cuttableUnitComponent.GetUnit().transform.Position());
    });
}

void LevelCompassController::FillNextGoals(GoalCompassObject* preferred) {
    int free = maxGoalsCountAtTime;
    for (const GoalObjects& goal : sortedCompassObjects)
        for (const auto& object : goal.objects) free -= object->ShownSubUnitsCount();
    // The unit that was just cut gets the free places first. With a maximum of 3 and 2 still
    // shown, one place is free, and other units get it only if this one has no fitting piece.
    if (preferred) free -= preferred->AddSubUnits(free);
    for (const GoalObjects& goal : sortedCompassObjects)
        for (const auto& object : goal.objects) {
            if (free <= 0) return;
            free -= object->AddSubUnits(free);
        }
}

void LevelCompassController::Goals_OnGoalCuttableChanged(CutUnitsGoal& goal,
                                                         ICuttableUnitComponent& component) {
    const auto objects = std::ranges::find(sortedCompassObjects, &goal, &GoalObjects::goal);
    if (objects == sortedCompassObjects.end()) return;
    for (const auto& object : objects->objects) {
        if (&object->cuttableUnitComponent != &component) continue;
        object->UpdateData();
        // Also fills up when no shown piece died, which changes nothing while all places are
        // taken.
        return FillNextGoals(object.get());
    }
}

void LevelCompassController::StopCompass() {
    Clear();
    OnStop.Raise();
}

void LevelCompassController::Clear() {
    // Drops the objects without raising OnDeleted for what they showed, so views have to clear
    // their markers at OnStop or at the next OnStart.
    sortedCompassObjects.clear();
    cuttableChanged.End();
}

} // namespace Game

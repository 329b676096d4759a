/*
 * Moves a player over the board in slides and lets the cells on the way change the level.
 * TryMoveTo asks the grid for the whole slide, then handles its cells in order until the finish or
 * a level of 0 or less cuts it short. Used cells are marked on the board itself, so they don't act
 * again on a later slide. IsWinPossible looks at the same cells to tell whether there is still
 * hope.
 */
#include "dormant/grid/MovementByGrid.h"

#include "engine/core/Log.h"
#include "foundation/extensions/FloatExtensions.h"

namespace Core::Grid {

// Levels are calculated in 64 bits, which hold the sum or product of two ints, and are then
// limited to the range of int instead of overflowing.
static int ToLevel(std::int64_t level) {
    using Limits = std::numeric_limits<int>;
    return int(std::clamp<std::int64_t>(level, Limits::min(), Limits::max()));
}

MovementResult MovementByGrid::TryMoveTo(glm::ivec2 direction,
                                         std::vector<AfterCellResult>& interactedCells) {
    interactedCells.clear();
    auto slide = itemsGrid.TryMove(currentCoordinates, direction);
    if (!slide) return MovementResult::None;
    currentCoordinates = slide->resultPoint;
    // The slide lists only the places between its ends, but the last cell has to act too.
    slide->visited.push_back(slide->resultPoint);

    const FinishCell* finish = nullptr;
    for (const glm::ivec2 position : slide->visited) {
        // Never null, because a slide passes only over places that have a cell.
        ICell& cell = *itemsGrid.GetCellInfo(position);
        if (!cell.isInteractable) continue;
        cell.isInteractable = false;
        const int levelBefore = CurrentLevel;
        const auto* booster = dynamic_cast<const BoosterCell*>(&cell);
        const auto* enemy = dynamic_cast<const EnemyCell*>(&cell);
        // Set anew for each cell that still acts. As the loop breaks on a finish, it is non-null
        // afterwards only if the slide stopped there.
        finish = dynamic_cast<const FinishCell*>(&cell);
        if (booster) CurrentLevel = Apply(*booster);
        if (enemy) CurrentLevel = Fight(*enemy);
        if (booster || enemy || finish)
            interactedCells.push_back({&cell, position, levelBefore, CurrentLevel});
        if (!finish && CurrentLevel > 0) continue;
        // Takes back the end of the slide that was stored above: the player stays at the cell that
        // stopped it.
        currentCoordinates = position;
        break;
    }

    if (CurrentLevel <= 0 || (finish && CurrentLevel < finish->LevelToFinish)) {
        OnLose.Raise();
        return MovementResult::Lose;
    }
    // None means that the game goes on, whether the player moved or not.
    if (!finish) return MovementResult::None;
    OnWin.Raise();
    return MovementResult::Win;
}

int MovementByGrid::Apply(const BoosterCell& booster) const {
    const std::int64_t level = CurrentLevel;
    switch (booster.Operation) {
    case BoosterOperationType::Add: return ToLevel(level + booster.Value);
    case BoosterOperationType::Subtract: return ToLevel(level - booster.Value);
    case BoosterOperationType::Multiply: return ToLevel(level * booster.Value);
    case BoosterOperationType::Divide:
        if (booster.Value != 0) return ToInt(float(level) / float(booster.Value));
        Log::Error("A cell of the board divides by 0");
    }
    // Reached after a division by 0, which leaves the level unchanged.
    return CurrentLevel;
}

int MovementByGrid::Fight(const EnemyCell& enemy) const {
    // An equal level wins: 5 against 5 gives 10, while 4 against 5 gives 0 and so a loss.
    return CurrentLevel < enemy.Level ? 0 : ToLevel(std::int64_t(CurrentLevel) + enemy.Level);
}

bool MovementByGrid::CanGrowBy(const ICell& cell) const {
    if (!cell.isInteractable) return false;
    const auto* booster = dynamic_cast<const BoosterCell*>(&cell);
    const auto* enemy = dynamic_cast<const EnemyCell*>(&cell);
    return booster ? booster->IsPositive() : enemy && enemy->Level <= CurrentLevel;
}

// An estimate without a search for a route: true if the level is enough already or some unused
// cell could raise it, even one that no slide reaches.
bool MovementByGrid::IsWinPossible() const {
    const FinishCell* finish = itemsGrid.Finish();
    if (!finish) return false;
    bool isPossible = CurrentLevel >= finish->LevelToFinish;
    // The assignment keeps the answer and, as the returned value, ends the scan at the first hit.
    itemsGrid.ForeachByLines(
        [&](const ICell* cell, glm::ivec2) { return isPossible = isPossible || (cell && CanGrowBy(*cell)); });
    return isPossible;
}

} // namespace Core::Grid

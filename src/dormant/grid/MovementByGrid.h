#pragma once

#include "dormant/grid/ItemsGrid.h"
#include "engine/core/Event.h"

namespace Core::Grid {

enum class MovementResult { None = 0, Win = 1, Lose = 2 };

/// What a cell did to the player who passed it.
struct AfterCellResult {
    const ICell* interactedCell; // lies in the board
    glm::ivec2 cellPosition;
    int levelBefore, levelAfter;

    bool IsLevelChanged() const { return levelBefore != levelAfter; }
    bool IsLevelPositiveChanged() const { return levelBefore < levelAfter; }
};

/// The number with which the player begins each try.
struct PlayerStats {
    int Level;
};

/// The rules: the player's number slides over the board, and each cell on its way acts on it, once.
class MovementByGrid final {
public:
    Event<> OnLose;
    Event<> OnWin;

    /// The board must outlive it, and is changed by it.
    MovementByGrid(ItemsGrid& itemsGrid, glm::ivec2 startPosition, int startLevel)
        : CurrentLevel(startLevel), itemsGrid(itemsGrid), currentCoordinates(startPosition) {}

    int CurrentLevel;
    glm::ivec2 CurrentCoordinates() const { return currentCoordinates; }

    /// Slides until something stops the player, the flag is reached or nothing is left of the number. The
    /// flag is judged in passing.
    MovementResult TryMoveTo(glm::ivec2 direction, std::vector<AfterCellResult>& interactedCells);

    /// False when the number is too small for the flag, and nothing is left that could make it grow, wherever
    /// it stands.
    bool IsWinPossible() const;

private:
    int Apply(const BoosterCell& booster) const;
    int Fight(const EnemyCell& enemy) const;
    bool CanGrowBy(const ICell& cell) const;

    ItemsGrid& itemsGrid;
    glm::ivec2 currentCoordinates;
};

} // namespace Core::Grid

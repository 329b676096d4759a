/*
 * Defines what can lie on a square of the board. A cell names its kind, says whether it can be
 * stepped on and can copy itself, which lets a board be tried out without touching the original.
 * The numbers of a cell are fixed when it is made; only isInteractable changes afterwards.
 */
#pragma once

#include "foundation/Vocabulary.h"

#include <memory>

namespace Core::Grid {

// None is the kind of no class here.
enum class CellType { None = 0, Empty = 1, Start = 2, Finish = 3, Wall = 4, Enemy = 5, Booster = 6 };
enum class BoosterOperationType { Add = 1, Subtract = 2, Multiply = 3, Divide = 4 };

/// A square of the board.
class ICell {
public:
    virtual ~ICell() = default;
    virtual CellType GridItemType() const = 0;
    /// A slide may enter it.
    virtual bool CanPlayerStep() const { return true; }
    virtual std::unique_ptr<ICell> Clone() const = 0;

    /// It still acts on a player who passes it.
    bool isInteractable = false;
};

// Supplies the kind and the copying for a concrete cell, which passes itself as Self. Self must be
// the object's real class, because Clone() casts to it and copies just that much; the cells below
// are final for this reason or not derived from.
template <class Self, CellType Type> class CellOfType : public ICell {
public:
    CellType GridItemType() const final { return Type; }
    // The copy takes over isInteractable as well, so a cell that no longer acts stays that way.
    std::unique_ptr<ICell> Clone() const final {
        return std::make_unique<Self>(static_cast<const Self&>(*this));
    }
};

class EmptyCell final : public CellOfType<EmptyCell, CellType::Empty> {};
class StartCell final : public CellOfType<StartCell, CellType::Start> {};

class WallCell final : public CellOfType<WallCell, CellType::Wall> {
public:
    bool CanPlayerStep() const override { return false; }
};

/// Is eaten by whoever is at least as large.
class EnemyCell final : public CellOfType<EnemyCell, CellType::Enemy> {
public:
    explicit EnemyCell(int level) : Level(level) { isInteractable = true; }
    const int Level;
};

class BoosterCell final : public CellOfType<BoosterCell, CellType::Booster> {
public:
    BoosterCell(BoosterOperationType type, int value) : Operation(type), Value(value) {
        isInteractable = true;
    }
    const BoosterOperationType Operation;
    const int Value;

    /// By its kind, whatever its value.
    bool IsPositive() const {
        return Operation == BoosterOperationType::Add || Operation == BoosterOperationType::Multiply;
    }
};

class FinishCell final : public CellOfType<FinishCell, CellType::Finish> {
public:
    explicit FinishCell(int levelToFinish) : LevelToFinish(levelToFinish) { isInteractable = true; }
    const int LevelToFinish;
};

} // namespace Core::Grid

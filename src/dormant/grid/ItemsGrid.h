#pragma once

#include "dormant/grid/Cells.h"

#include <functional>
#include <glm/vec2.hpp>
#include <optional>
#include <string>
#include <vector>

namespace Core::Grid {

/// Whether something is there, by column and row.
using BoolGrid = std::vector<std::vector<bool>>;

/// A board of cells: columns from the left, rows from below. Places without a cell don't belong to it.
class ItemsGrid final {
public:
    ItemsGrid(int width, int height);
    /// With cells of its own.
    ItemsGrid(const ItemsGrid& other);
    ItemsGrid(ItemsGrid&&) = default;
    ItemsGrid& operator=(ItemsGrid&&) = default;

    int Width() const { return width; }
    int Height() const { return height; }
    bool IsValidPosition(glm::ivec2 position) const;
    /// Null where there is none. Both take valid positions only.
    ICell* GetCellInfo(glm::ivec2 position) const { return cells[Index(position)].get(); }
    void SetCellInfo(std::unique_ptr<ICell> cell, glm::ivec2 position) {
        cells[Index(position)] = std::move(cell);
    }
    /// Null where there is none; of several that of the rightmost column.
    const FinishCell* Finish() const;

    /// Row after row, each from the left, also the places without a cell, until the action returns true.
    void ForeachByLines(const std::function<bool(ICell* cell, glm::ivec2 position)>& action) const;

    struct Slide {
        glm::ivec2 resultPoint;
        std::vector<glm::ivec2> visited; // on the way there, without its ends
    };
    /// Slides on until something stops it; none when it can't leave its place.
    std::optional<Slide> TryMove(glm::ivec2 position, glm::ivec2 direction) const;
    /// Only where the slide ends.
    std::optional<glm::ivec2> TryMoveOptimized(glm::ivec2 position, glm::ivec2 direction) const;

    /// Reads a shape that is drawn with letters, the upper row first.
    static BoolGrid CreateAvailableCells(const std::vector<std::string>& drawing, char availableCharacter);

private:
    std::size_t Index(glm::ivec2 position) const { return std::size_t(position.y * width + position.x); }
    bool CanStep(glm::ivec2 position) const;

    int width, height;
    std::vector<std::unique_ptr<ICell>> cells;
};

} // namespace Core::Grid

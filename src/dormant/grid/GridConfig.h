#pragma once

#include "dormant/grid/ItemsGrid.h"
#include "engine/data/Records.h"

#include <span>

template <> struct Engine::RecordCodec<glm::ivec2> : VectorCodec<glm::ivec2, 2> {};

namespace Core::Grid {

/// The shape of a board: a rectangle with holes.
struct GridConfig {
    int width = 0, height = 0;
    std::vector<glm::ivec2> notIncluded; // each once, in the order in which they are filled

    BoolGrid GetGridByColons() const;

    BOOST_DESCRIBE_CLASS(GridConfig, (), (width, height, notIncluded), (), ())
};

/// A thing that covers several cells, each with its number.
struct GridItemConfig {
    struct Cell {
        glm::ivec2 position{0};
        int number = 0;
        bool operator==(const Cell&) const = default;
        BOOST_DESCRIBE_CLASS(Cell, (), (position, number), (), ())
    };
    std::vector<Cell> cells;

    /// In degrees, from x to y.
    GridItemConfig Rotate(float angle) const;

    BOOST_DESCRIBE_CLASS(GridItemConfig, (), (cells), (), ())
};

/// An authored cell, and where it stands.
struct GridCellEntry {
    glm::ivec2 gridIndex;
    std::shared_ptr<const ICell> cell;
};

namespace GridCreator {
/// Each cell is a copy of its entry's; of two at one place the later one stays.
ItemsGrid Create(int width, int height, bool shouldMirrorByX, std::span<const GridCellEntry> entries);
} // namespace GridCreator

namespace Utilities {
/// About (0, 0), to the nearest cell; in degrees, from x to y.
glm::ivec2 Rotate(glm::ivec2 position, float angle);
} // namespace Utilities

} // namespace Core::Grid

/*
 * Stores a board as one flat array of owned cells and answers questions about it: where a cell is,
 * where the finish lies, and how far something slides. The sliding rests on CanStep, which treats
 * the edge, a missing cell and a cell that refuses the player alike. The moves only compute a
 * result; the caller keeps the position.
 */
#include "dormant/grid/ItemsGrid.h"

namespace Core::Grid {

ItemsGrid::ItemsGrid(int width, int height)
    : width(width), height(height), cells(std::size_t(width) * std::size_t(height)) {}

// Cells are cloned one by one, so changes to the copy's cells don't reach the source board. Empty
// places stay null.
ItemsGrid::ItemsGrid(const ItemsGrid& other) : ItemsGrid(other.width, other.height) {
    for (std::size_t i = 0; i < cells.size(); ++i)
        if (other.cells[i]) cells[i] = other.cells[i]->Clone();
}

bool ItemsGrid::IsValidPosition(glm::ivec2 position) const {
    return position.x >= 0 && position.y >= 0 && position.x < width && position.y < height;
}

const FinishCell* ItemsGrid::Finish() const {
    for (int x = width - 1; x >= 0; --x)
        for (int y = 0; y < height; ++y)
            if (const auto* finish = dynamic_cast<const FinishCell*>(GetCellInfo({x, y}))) return finish;
    return nullptr;
}

void ItemsGrid::ForeachByLines(const std::function<bool(ICell*, glm::ivec2)>& action) const {
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x)
            if (action(GetCellInfo({x, y}), {x, y})) return;
}

bool ItemsGrid::CanStep(glm::ivec2 position) const {
    const ICell* cell = IsValidPosition(position) ? GetCellInfo(position) : nullptr;
    return cell && cell->CanPlayerStep();
}

std::optional<ItemsGrid::Slide> ItemsGrid::TryMove(glm::ivec2 position, glm::ivec2 direction) const {
    const auto end = TryMoveOptimized(position, direction);
    if (!end) return std::nullopt;
    Slide slide{*end, {}};
    // Walks the same way again to collect what lies between: from (0, 0) to (3, 0) by (1, 0) it
    // gives (1, 0) and (2, 0).
    for (position += direction; position != *end; position += direction) slide.visited.push_back(position);
    return slide;
}

std::optional<glm::ivec2> ItemsGrid::TryMoveOptimized(glm::ivec2 position, glm::ivec2 direction) const {
    // A zero direction has to be refused here, or the loop below would test the same place
    // forever.
    if (direction == glm::ivec2(0) || !CanStep(position + direction)) return std::nullopt;
    do position += direction;
    while (CanStep(position + direction));
    return position;
}

BoolGrid ItemsGrid::CreateAvailableCells(const std::vector<std::string>& drawing, char availableCharacter) {
    const std::size_t height = drawing.size(), width = height ? drawing[0].size() : 0;
    BoolGrid available(width, std::vector<bool>(height));
    // The drawing starts with the upper row but y counts from below, so rows are flipped: of two
    // rows, the first becomes y = 1. The first row sets the width, and no other may be shorter.
    for (std::size_t x = 0; x < width; ++x)
        for (std::size_t y = 0; y < height; ++y)
            available[x][y] = drawing[height - 1 - y][x] == availableCharacter;
    return available;
}

} // namespace Core::Grid

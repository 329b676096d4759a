/*
 * Builds the trees that describe possible merges and lists the places around a cell. In both trees
 * a parent owns its children and a child points back to its parent, so a branch can be followed
 * upwards while its root lives. The neighbour lists check only the board's bounds and keep a fixed
 * order.
 */
#include "dormant/grid/MergeSequences.h"

namespace Core::Grid {

MergeSequenceTree& MergeSequenceTree::AddChild(std::unique_ptr<MergeSequenceTree> child) {
    child->parent = this;
    // Nodes are held by pointer, so the returned reference and the children's parent pointers stay
    // valid as siblings are added.
    return *nextSequences.emplace_back(std::move(child));
}

CellTreeNode& CellTreeNode::AddChild(std::unique_ptr<CellTreeNode> child) {
    child->parent = this;
    return *nextItems.emplace_back(std::move(child));
}

bool CellTreeNode::HasInPrevious(glm::ivec2 position) const {
    // Climbs only through the parents: a place used in a sibling branch doesn't count.
    for (const auto* node = this; node; node = node->parent)
        if (node->ItemPosition == position) return true;
    return false;
}

static std::vector<glm::ivec2> OnBoard(glm::ivec2 position, std::initializer_list<glm::ivec2> offsets,
                                       const ItemsGrid& grid) {
    std::vector<glm::ivec2> neighbors;
    for (const glm::ivec2 offset : offsets)
        if (grid.IsValidPosition(position + offset)) neighbors.push_back(position + offset);
    return neighbors;
}

std::vector<glm::ivec2> Utilities::GetNeighbors(glm::ivec2 position, const ItemsGrid& grid) {
    // Left, up, right, down, as y grows upwards. At (0, 0) of a 3x3 board (0, 1) and (1, 0)
    // remain.
    return OnBoard(position, {{-1, 0}, {0, 1}, {1, 0}, {0, -1}}, grid);
}

std::vector<glm::ivec2> Utilities::GetDiagonalNeighbors(glm::ivec2 position, const ItemsGrid& grid) {
    return OnBoard(position, {{-1, -1}, {-1, 1}, {1, 1}, {1, -1}}, grid);
}

std::vector<std::pair<glm::ivec2, bool>> Utilities::GetAllNeighbors(glm::ivec2 position,
                                                                    const ItemsGrid& grid) {
    std::vector<std::pair<glm::ivec2, bool>> neighbors;
    for (const glm::ivec2 straight : GetNeighbors(position, grid)) neighbors.emplace_back(straight, false);
    // At the same corner this adds (1, 1) with true, after the two straight ones with false.
    for (const glm::ivec2 diagonal : GetDiagonalNeighbors(position, grid))
        neighbors.emplace_back(diagonal, true);
    return neighbors;
}

} // namespace Core::Grid

#pragma once

#include "dormant/grid/ItemsGrid.h"

namespace Core::Grid {

/// One cell that became a part of a number.
struct MergePositionInfo {
    glm::ivec2 position{0};
    int number = 0, numberAfterMerge = 0;
    bool isAdditional = false;
    bool operator==(const MergePositionInfo&) const = default;
};
using MergeSequence = std::vector<MergePositionInfo>;

/// What can be done on a board, one step a node: where it starts, what it merges, and the board that it
/// leaves.
class MergeSequenceTree final {
public:
    explicit MergeSequenceTree(glm::ivec2 start = glm::ivec2(0), int result = 0,
                               std::optional<ItemsGrid> leftGrid = std::nullopt, MergeSequence merges = {})
        : start(start), result(result), leftGrid(std::move(leftGrid)), mergeSequence(std::move(merges)) {}

    MergeSequenceTree& AddChild(std::unique_ptr<MergeSequenceTree> child);
    const MergeSequenceTree* Parent() const { return parent; } // null for the root
    const std::vector<std::unique_ptr<MergeSequenceTree>>& NextSequences() const { return nextSequences; }

    const glm::ivec2 start;
    const int result;
    const std::optional<ItemsGrid> leftGrid;
    const MergeSequence mergeSequence;

private:
    const MergeSequenceTree* parent = nullptr;
    std::vector<std::unique_ptr<MergeSequenceTree>> nextSequences;
};

/// A cell on a way over the board, with those that may follow it.
class CellTreeNode final {
public:
    CellTreeNode(glm::ivec2 itemPosition, bool isAdditional, int itemNumber, int numberAfterMerge)
        : ItemPosition(itemPosition), isAdditional(isAdditional), ItemNumber(itemNumber),
          numberAfterMerge(numberAfterMerge) {}

    CellTreeNode& AddChild(std::unique_ptr<CellTreeNode> child);
    const std::vector<std::unique_ptr<CellTreeNode>>& NextItems() const { return nextItems; }
    /// On the way from the root to this node, both included.
    bool HasInPrevious(glm::ivec2 position) const;

    glm::ivec2 ItemPosition;
    const bool isAdditional;
    const int ItemNumber, numberAfterMerge;

private:
    const CellTreeNode* parent = nullptr;
    std::vector<std::unique_ptr<CellTreeNode>> nextItems;
};

/// The neighbours of a place that lie on the board, also those without a cell.
namespace Utilities {
std::vector<glm::ivec2> GetNeighbors(glm::ivec2 position, const ItemsGrid& grid);
std::vector<glm::ivec2> GetDiagonalNeighbors(glm::ivec2 position, const ItemsGrid& grid);
/// The straight ones first.
std::vector<std::pair<glm::ivec2, bool /*diagonal*/>> GetAllNeighbors(glm::ivec2 position,
                                                                      const ItemsGrid& grid);
} // namespace Utilities

} // namespace Core::Grid

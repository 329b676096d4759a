/*
 * Draws random boards and searches them for ways to win. TryDraw() shuffles the cells of the
 * shape, hands out walls, boosters and enemies, and lets FindWays() play all slides from the
 * start. FindBest() then picks the winning node with the largest number, and GetWay() turns it
 * back into directions. A board that is too cramped, too poor or too easy is thrown away, and
 * Draw() tries again.
 */
#include "dormant/grid/DrawnBoard.h"

#include "dormant/grid/MovementByGrid.h"
#include "foundation/extensions/FloatExtensions.h"
#include "foundation/extensions/ListExtensions.h"

#include <set>

namespace Core::Grid {

namespace {

using Type = BoosterOperationType;

// Half of the boosters add, a fifth subtract, and 15% each multiply and divide. The last two use 2
// and ignore the drawn value. The upper bound of Int() is left out, hence the + 1.
std::unique_ptr<ICell> DrawBooster(const AppliedStatsContainer& stats) {
    Random& random = Random::Shared();
    const float kind = random.Float();
    const int value = random.Int(stats.minNumber, stats.maxNumber + 1);
    if (kind < 0.5f) return std::make_unique<BoosterCell>(Type::Add, value);
    if (kind < 0.7f) return std::make_unique<BoosterCell>(Type::Subtract, value);
    return std::make_unique<BoosterCell>(kind < 0.85f ? Type::Multiply : Type::Divide, 2);
}

// Lists the cells that belong to the shape in random order. TryDraw() takes the first as start,
// the last as flag and deals out the rest in turn.
std::vector<glm::ivec2> ShuffledCells(const GridConfig& config) {
    std::vector<glm::ivec2> cells;
    const BoolGrid shape = config.GetGridByColons();
    for (int x = 0; x < config.width; ++x)
        for (int y = 0; y < config.height; ++y)
            if (shape[std::size_t(x)][std::size_t(y)]) cells.emplace_back(x, y);
    Shuffle(cells);
    return cells;
}

int Distance(glm::ivec2 a, glm::ivec2 b) { return std::abs(a.x - b.x) + std::abs(a.y - b.y); }

/// Whoever stands at the same place of the same board with the same number can do the same.
std::vector<int> Describe(const ItemsGrid& board, const MovementByGrid& movement) {
    const glm::ivec2 place = movement.CurrentCoordinates();
    std::vector<int> state{place.x, place.y, movement.CurrentLevel};
    board.ForeachByLines([&](const ICell* cell, glm::ivec2) {
        // A place without a cell counts like one that no longer acts.
        state.push_back(cell && cell->isInteractable);
        return false;
    });
    return state;
}

/// The slides that lead to a node: each begins where the one before it ended.
std::vector<glm::ivec2> GetWay(const MergeSequenceTree& last) {
    // Walks from the node up to the root. The node needs at least one merge, as its last position
    // serves as the end of the last slide. For slides that start at (0, 0) and (3, 0) and end at
    // (3, 2), the signs give (0, 1) first, then (1, 0) is put in front of it.
    std::vector<glm::ivec2> way;
    glm::ivec2 end = last.mergeSequence.back().position;
    for (auto* node = &last; node->Parent(); node = node->Parent()) {
        way.insert(way.begin(), glm::sign(end - node->start));
        end = node->start;
    }
    return way;
}

// Searches the whole tree for nodes without a board, which are the won ones. On equal results the
// one found first stays; null means that no way wins.
const MergeSequenceTree* FindBest(const MergeSequenceTree& node) {
    const MergeSequenceTree* best = node.leftGrid ? nullptr : &node;
    for (const auto& next : node.NextSequences()) {
        const auto* found = FindBest(*next);
        if (found && (!best || found->result > best->result)) best = found;
    }
    return best;
}

std::optional<DrawnBoard> TryDraw(const AppliedStatsContainer& stats) {
    const std::vector<glm::ivec2> places = ShuffledCells(stats.gridConfig);
    const int width = stats.gridConfig.width, height = stats.gridConfig.height, count = int(places.size());
    // For 33 cells the products are 4.29 and 7.26 before ToInt. What remains after walls, boosters
    // and enemies stays empty.
    const int walls = ToInt(0.13f * float(count)), boosters = ToInt(0.22f * float(count)), enemies = boosters;
    const glm::ivec2 start = places.front(), flag = places.back();
    // Counted in steps along the axes: on a 5 by 5 board, start and flag must be at least 5 apart.
    if (Distance(start, flag) < (width + height) / 2) return std::nullopt;

    ItemsGrid cells(width, height);
    cells.SetCellInfo(std::make_unique<StartCell>(), start);
    // Asks for 1 for now, so that the search isn't cut short by a goal that can only be set once
    // the best result is known.
    cells.SetCellInfo(std::make_unique<FinishCell>(1), flag);
    // The first and last places are left to start and flag. With 4 walls and 7 boosters, places 1
    // to 4 become walls, 5 to 11 boosters and 12 to 18 enemies.
    for (int i = 1; i < count - 1; ++i) {
        std::unique_ptr<ICell> cell = std::make_unique<EmptyCell>();
        if (i <= walls)
            cell = std::make_unique<WallCell>();
        else if (i <= walls + boosters)
            cell = DrawBooster(stats);
        else if (i <= walls + boosters + enemies)
            cell =
                std::make_unique<EnemyCell>(Random::Shared().Int(stats.minNumber, 2 * stats.maxNumber + 1));
        cells.SetCellInfo(std::move(cell), places[std::size_t(i)]);
    }

    const auto ways = FindWays(cells, start, stats.minNumber);
    const MergeSequenceTree* best = FindBest(*ways);
    if (!best || best->result < 6) return std::nullopt;
    std::vector<glm::ivec2> way = GetWay(*best);
    if (way.size() < 3) return std::nullopt;
    // The goal is 70% of the best result, so a best of 20 asks for 14 and leaves room for less
    // than perfect play.
    cells.SetCellInfo(std::make_unique<FinishCell>(ToInt(0.7f * float(best->result))), flag);
    return DrawnBoard{std::move(cells), start, stats.minNumber, std::move(way)};
}

} // namespace

// The stats must allow a board that meets the tests in TryDraw(), as the loop has no other end.
DrawnBoard DrawnBoard::Draw(const AppliedStatsContainer& stats) {
    for (;;)
        if (auto board = TryDraw(stats)) return std::move(*board);
}

std::unique_ptr<MergeSequenceTree> FindWays(const ItemsGrid& board, glm::ivec2 start, int startLevel) {
    constexpr int mostSlides = 7;
    auto root = std::make_unique<MergeSequenceTree>(start, startLevel, board);
    // Nodes to go on from, each with the place where its slide ended, because a node itself stores
    // only where the slide began.
    std::vector<std::pair<MergeSequenceTree*, glm::ivec2>> reached{{root.get(), start}};
    std::set<std::vector<int>> known;
    // Goes round by round: exchange() hands over the nodes of the last round while the new ones
    // gather for the next. A state is therefore first met after the fewest slides.
    for (int slides = 0; slides < mostSlides; ++slides)
        for (const auto& [node, place] : std::exchange(reached, {}))
            for (const glm::ivec2 direction : {glm::ivec2(1, 0), {0, 1}, {-1, 0}, {0, -1}}) {
                // Each direction plays on its own copy, since the node's board is needed unchanged
                // for the other three.
                ItemsGrid left = *node->leftGrid;
                MovementByGrid movement(left, place, node->result);
                std::vector<AfterCellResult> met;
                const MovementResult result = movement.TryMoveTo(direction, met);
                if (result == MovementResult::Lose) continue;
                // A state seen before leads nowhere new, so its branch is dropped. Wins skip this
                // test and are all kept for the comparison of results.
                if (result == MovementResult::None && !known.insert(Describe(left, movement)).second)
                    continue;
                MergeSequence merges;
                for (const AfterCellResult& cell : met)
                    merges.push_back({cell.cellPosition, cell.levelBefore, cell.levelAfter});
                const glm::ivec2 end = movement.CurrentCoordinates();
                const bool isWon = result == MovementResult::Win;
                // A won node gets no board, the mark that FindBest() looks for.
                auto& next = node->AddChild(std::make_unique<MergeSequenceTree>(
                    place, movement.CurrentLevel, isWon ? std::nullopt : std::optional(std::move(left)),
                    std::move(merges)));
                if (!isWon) reached.emplace_back(&next, end);
            }
    return root;
}

} // namespace Core::Grid

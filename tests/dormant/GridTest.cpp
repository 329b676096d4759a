/*
 * Plays a number puzzle on a grid and checks its parts, from single slides up to whole drawn
 * boards. ItemsGrid owns the cells and finds where a slide ends; MovementByGrid walks that way,
 * lets cells change the level and decides between win and loss. Stats and bought upgrades shape an
 * AppliedStatsContainer, from which DrawnBoard draws a board together with a way to win it. The
 * last test plays those ways with MovementByGrid after each round of upgrades.
 */
#include "dormant/grid/DrawnBoard.h"
#include "dormant/grid/LevelUpgradesManager.h"
#include "dormant/grid/MergeSequences.h"
#include "dormant/grid/MovementByGrid.h"
#include "engine/core/Random.h"
#include "foundation/prefs/CustomPlayerPrefs.h"

#include <gtest/gtest.h>

#include <limits>

namespace Core::Grid {
namespace {

using glm::ivec2;
using Type = BoosterOperationType;
constexpr ivec2 Right{1, 0}, Up{0, 1};

/// '.' is empty, '#' a wall, ' ' nothing; what else there is is put in afterwards.
ItemsGrid Draw(const std::vector<std::string>& drawing) {
    // Both masks are indexed by x first, then y, while the drawing is a list of rows.
    const BoolGrid empty = ItemsGrid::CreateAvailableCells(drawing, '.');
    const BoolGrid walls = ItemsGrid::CreateAvailableCells(drawing, '#');
    ItemsGrid grid(int(drawing[0].size()), int(drawing.size()));
    grid.ForeachByLines([&](ICell*, ivec2 p) {
        const auto x = std::size_t(p.x), y = std::size_t(p.y);
        if (empty[x][y]) grid.SetCellInfo(std::make_unique<EmptyCell>(), p);
        if (walls[x][y]) grid.SetCellInfo(std::make_unique<WallCell>(), p);
        return false;
    });
    return grid;
}

TEST(ItemsGrid, SlidesUntilSomethingStopsIt) {
    const ItemsGrid grid = Draw({"....#", ". ..#", "....#"});
    const struct {
        ivec2 from, direction;
        std::optional<ivec2> end;
        std::vector<ivec2> visited;
    } cases[]{
        {{0, 0}, {1, 0}, ivec2(3, 0), {{1, 0}, {2, 0}}},
        {{2, 0}, {1, 0}, ivec2(3, 0), {}},
        {{3, 0}, {1, 0}, {}, {}}, // a wall
        {{0, 1}, {1, 0}, {}, {}}, // no cell
        {{0, 0}, {0, -1}, {}, {}},
        {{0, 0}, {0, 0}, {}, {}},
        {{0, 0}, {2, 1}, ivec2(2, 1), {}},
    };
    // TryMoveOptimized gives the end alone and must agree with TryMove, whose visited cells leave
    // out the start and the end. A zero direction gives no move rather than an endless one, and
    // {2, 1} stops after one step because the next, {4, 2}, is a wall.
    for (const auto& wanted : cases) {
        EXPECT_EQ(grid.TryMoveOptimized(wanted.from, wanted.direction), wanted.end);
        const auto slide = grid.TryMove(wanted.from, wanted.direction);
        ASSERT_EQ(slide.has_value(), wanted.end.has_value());
        if (!slide) continue;
        EXPECT_EQ(slide->resultPoint, *wanted.end);
        EXPECT_EQ(slide->visited, wanted.visited);
    }
}

TEST(GridCreator, MirrorsAndCopiesItsEntries) {
    const auto finish = std::make_shared<FinishCell>(7);
    const GridCellEntry entries[]{{{0, 1}, std::make_shared<EmptyCell>()},
                                  {{0, 1}, finish},
                                  {{2, 0}, std::make_shared<FinishCell>(9)},
                                  {{3, 0}, finish}}; // outside
    // Mirroring turns x into 2 - x: both entries at {0, 1} land on {2, 1}, where the later one
    // wins, and {3, 0} would become -1 and is dropped.
    const ItemsGrid grid = GridCreator::Create(3, 2, true, entries);
    ASSERT_EQ(grid.GetCellInfo({2, 1})->GridItemType(), CellType::Finish);
    EXPECT_NE(grid.GetCellInfo({2, 1}), finish.get());
    EXPECT_EQ(grid.GetCellInfo({0, 1}), nullptr);
    EXPECT_EQ(grid.Finish()->LevelToFinish, 7); // the rightmost
    EXPECT_EQ(GridCreator::Create(2, 1, false, {}).Finish(), nullptr);
}

TEST(GridItemConfig, TurnsItsCells) {
    const GridItemConfig item{{{{1, 0}, 5}, {{1, 2}, 6}}};
    const auto turned = [&](float angle) { return item.Rotate(angle).cells; };
    // A quarter turn maps {x, y} to {-y, x}, so {1, 2} becomes {-2, 1}.
    EXPECT_EQ(turned(90), (std::vector<GridItemConfig::Cell>{{{0, 1}, 5}, {{-2, 1}, 6}}));
    EXPECT_EQ(turned(180), (std::vector<GridItemConfig::Cell>{{{-1, 0}, 5}, {{-1, -2}, 6}}));
    // {1, 0} turns into about {0.71, 0.71}, which is rounded to {1, 1}.
    EXPECT_EQ(turned(45)[0], (GridItemConfig::Cell{{1, 1}, 5}));
}

// An enemy up to the player's level is eaten and its level added, 5 + 3 = 8; a stronger one sets
// the level to 0. Division rounds halves to even, so 5 / 2 gives 2 and 7 / 2 gives 4, and division
// by 0 changes nothing. Reaching 0 loses at once, before the next cell acts. Sums and products
// stop at the largest int. A finish wins if the level is at least its own; otherwise the move
// loses with the level kept.
TEST(MovementByGrid, EachCellActsOnceAndInItsTurn) {
    constexpr int most = std::numeric_limits<int>::max();
    const auto booster = [](Type type, int value) { return std::make_shared<BoosterCell>(type, value); };
    const auto enemy = [](int level) { return std::make_shared<EnemyCell>(level); };
    const auto finish = [](int level) { return std::make_shared<FinishCell>(level); };
    const struct {
        int level;
        std::vector<std::shared_ptr<ICell>> cells; // on the way, with one more behind them
        // The level and the x at which the move stops.
        int after, end;
        std::size_t acted;
        MovementResult result;
    } cases[]{
        {5, {}, 5, 1, 0, MovementResult::None},
        {5, {enemy(3)}, 8, 2, 1, MovementResult::None},
        {4, {enemy(4), booster(Type::Add, 2)}, 10, 3, 2, MovementResult::None},
        {4, {enemy(5), booster(Type::Add, 2)}, 0, 1, 1, MovementResult::Lose},
        {5, {booster(Type::Divide, 2)}, 2, 2, 1, MovementResult::None},
        {7, {booster(Type::Divide, 2)}, 4, 2, 1, MovementResult::None},
        {7, {booster(Type::Divide, 0)}, 7, 2, 1, MovementResult::None},
        {7, {booster(Type::Subtract, 7), finish(1)}, 0, 1, 1, MovementResult::Lose},
        {7, {booster(Type::Multiply, 0)}, 0, 1, 1, MovementResult::Lose},
        {most,
         {booster(Type::Add, 1), enemy(2), booster(Type::Multiply, 2)},
         most,
         4,
         3,
         MovementResult::None},
        {3, {booster(Type::Multiply, 2), finish(6), enemy(9)}, 6, 2, 2, MovementResult::Win},
        {3, {finish(4), booster(Type::Multiply, 2)}, 3, 1, 1, MovementResult::Lose},
    };
    for (std::size_t i = 0; i < std::size(cases); ++i) {
        SCOPED_TRACE(i);
        const auto& wanted = cases[i];
        ItemsGrid grid = Draw({std::string(wanted.cells.size() + 2, '.')});
        // Cells start at x = 1, beside the player, and are cloned because the grid takes ownership
        // of what it is given.
        for (std::size_t x = 0; x < wanted.cells.size(); ++x)
            grid.SetCellInfo(wanted.cells[x]->Clone(), {int(x) + 1, 0});
        MovementByGrid movement(grid, {0, 0}, wanted.level);
        int wins = 0, losses = 0;
        const auto winning = movement.OnWin.Subscribe([&] { ++wins; });
        const auto losing = movement.OnLose.Subscribe([&] { ++losses; });
        std::vector<AfterCellResult> acted;
        EXPECT_EQ(movement.TryMoveTo(Right, acted), wanted.result);
        EXPECT_EQ(movement.CurrentLevel, wanted.after);
        EXPECT_EQ(movement.CurrentCoordinates(), ivec2(wanted.end, 0));
        EXPECT_EQ(acted.size(), wanted.acted);
        EXPECT_EQ(wins, wanted.result == MovementResult::Win);
        EXPECT_EQ(losses, wanted.result == MovementResult::Lose);
        if (wanted.result != MovementResult::None) continue;
        // The way back crosses the same cells, which are used up and must leave the level as it
        // is.
        EXPECT_EQ(movement.TryMoveTo(-Right, acted), MovementResult::None);
        EXPECT_EQ(movement.CurrentLevel, wanted.after); // all are spent
        EXPECT_EQ(movement.TryMoveTo(Up, acted), MovementResult::None);
    }
}

TEST(MovementByGrid, IsGivenUpWhenNothingCanGrowItAnyMore) {
    ItemsGrid grid = Draw({"....."});
    MovementByGrid movement(grid, {0, 0}, 3);
    EXPECT_FALSE(movement.IsWinPossible()); // there is no flag
    // The movement refers to this grid rather than a copy, so cells set now change its answers.
    grid.SetCellInfo(std::make_unique<FinishCell>(5), {4, 0});
    grid.SetCellInfo(std::make_unique<EnemyCell>(4), {3, 0});
    grid.SetCellInfo(std::make_unique<BoosterCell>(Type::Subtract, 1), {2, 0});
    // At level 3 the enemy of 4 can't be eaten, and the subtracting cell is no growth.
    EXPECT_FALSE(movement.IsWinPossible());
    movement.CurrentLevel = 4; // eats the enemy
    EXPECT_TRUE(movement.IsWinPossible());
    grid.GetCellInfo({3, 0})->isInteractable = false;
    EXPECT_FALSE(movement.IsWinPossible());
    // An adding cell counts as a hope of growth even with a value of 0, so a true answer is no
    // promise of a win.
    grid.SetCellInfo(std::make_unique<BoosterCell>(Type::Add, 0), {2, 0});
    EXPECT_TRUE(movement.IsWinPossible());
    grid.GetCellInfo({2, 0})->isInteractable = false;
    movement.CurrentLevel = 5;
    EXPECT_TRUE(movement.IsWinPossible());
}

TEST(MergeSequences, NeighboursComeInOrder) {
    const ItemsGrid grid(3, 3);
    using Pairs = std::vector<std::pair<ivec2, bool>>;
    // The bool marks diagonal neighbours. Places off the grid are left out, while cells that are
    // not set still count.
    EXPECT_EQ(Utilities::GetAllNeighbors({0, 0}, grid),
              (Pairs{{{0, 1}, false}, {{1, 0}, false}, {{1, 1}, true}}));
    EXPECT_EQ(Utilities::GetNeighbors({1, 1}, grid), (std::vector<ivec2>{{0, 1}, {1, 2}, {2, 1}, {1, 0}}));
    EXPECT_EQ(Utilities::GetDiagonalNeighbors({1, 1}, grid),
              (std::vector<ivec2>{{0, 0}, {0, 2}, {2, 2}, {2, 0}}));
    EXPECT_TRUE(Utilities::GetAllNeighbors({0, 0}, ItemsGrid(1, 1)).empty());

    CellTreeNode root({0, 0}, false, 1, 1);
    CellTreeNode& child = root.AddChild(std::make_unique<CellTreeNode>(ivec2(0, 1), false, 1, 2));
    const CellTreeNode& grandchild = child.AddChild(std::make_unique<CellTreeNode>(ivec2(1, 1), true, 2, 4));
    // The search covers the node itself and its ancestors up to the root, not its children.
    EXPECT_TRUE(grandchild.HasInPrevious({0, 0}));
    EXPECT_TRUE(grandchild.HasInPrevious({1, 1}));
    EXPECT_FALSE(root.HasInPrevious({0, 1}));
}

int CountCells(const GridConfig& config) {
    int count = 0;
    for (const auto& column : config.GetGridByColons()) count += int(std::ranges::count(column, true));
    return count;
}

TEST(AdditionalGridSizeStat, AddsExactlySoManyCells) {
    for (int added = 0; added <= 16; ++added) {
        AppliedStatsContainer container{{3, 3, {}}};
        AdditionalGridSizeStat(float(added)).ApplyToLevelConfig(container);
        EXPECT_EQ(CountCells(container.gridConfig), 9 + added);
        const ivec2 size(container.gridConfig.width, container.gridConfig.height);
        // Starting at 3 x 3, 16 more cells make a full 5 x 5.
        EXPECT_TRUE(added < 16 || size == ivec2(5));
    }
    AppliedStatsContainer row{{3, 3, {}}};
    AdditionalGridSizeStat(4).ApplyToLevelConfig(row); // a column, and one cell of a row
    EXPECT_EQ(row.gridConfig.GetGridByColons(),
              ItemsGrid::CreateAvailableCells({"   x", "xxxx", "xxxx", "xxxx"}, 'x'));
    AppliedStatsContainer holes{{3, 3, {{2, 2}, {0, 0}}}};
    // A hole is filled before the grid grows: {2, 2} becomes a cell and the width stays 3.
    AdditionalGridSizeStat(1).ApplyToLevelConfig(holes);
    EXPECT_EQ(holes.gridConfig.notIncluded, (std::vector<ivec2>{{0, 0}}));
    EXPECT_EQ(holes.gridConfig.width, 3);
}

class LevelUpgradesTest : public testing::Test {
protected:
    Engine::SavedValues store;
    Items::ItemsStorage wallet;

    LevelUpgradesTest() { CustomPlayerPrefs::SetStore(&store); }
    // Runs before store is destroyed, so the prefs are not left pointing at it.
    ~LevelUpgradesTest() override { CustomPlayerPrefs::SetStore(nullptr); }
};

TEST_F(LevelUpgradesTest, SellsWhatHasUpgradesAndAStat) {
    std::vector<std::unique_ptr<LevelStat>> list;
    list.push_back(std::make_unique<AdditionalGridSizeStat>(0.0f));
    list.push_back(std::make_unique<MinNumberStat>(1.0f));
    const LevelStatsManager stats(std::move(list));
    LevelUpgradesConfig config;
    config.minNumberConfig.entries = {{0, 0}, {1, 25}};
    config.mergeRewardAmountConfig.entries = {{1, 0}, {1.5f, 20}}; // there is no such stat
    Game::Savings::MainPlayerUpgradesSaving saving;
    LevelUpgradesManager manager(stats, wallet, config, saving);
    // Grid size has a stat but no entries, merge reward has entries but no stat, so one manager
    // remains.
    ASSERT_EQ(manager.UpgradesManagers().size(), 1u);
    EXPECT_EQ(manager.GetUpgradesManager(LevelStatKeys::gridSize), nullptr);
    auto* lowest = manager.GetUpgradesManager(LevelStatKeys::minNumber);
    ASSERT_TRUE(lowest);

    EXPECT_FALSE(manager.CanUpgradeAny());
    wallet.AddItem("coins", "start", 25);
    EXPECT_TRUE(manager.CanUpgradeAny());
    std::vector<LevelUpgradesManager::Manager*> told;
    const auto upgrades = manager.OnUpgrade.Subscribe([&](auto& upgraded) { told.push_back(&upgraded); });
    EXPECT_TRUE(lowest->TryUpgrade());
    EXPECT_EQ(told, std::vector{lowest});
    AppliedStatsContainer container;
    stats.ApplyToConfig(container);
    EXPECT_EQ(container.minNumber, 2);
    // The save also names the upgrades that aren't sold here, at step 0.
    EXPECT_EQ(store.GetString("level_upgrades"), R"({"grid_size":0,"min_number":1,"merge_reward_amount":0})");
}

// Takes the board by value because a movement uses up the cells it plays on. Each move before the
// last must leave the game open and winnable, which also checks that IsWinPossible doesn't give up
// on a board that can be won.
void PlayWayThatWasFound(DrawnBoard board) {
    MovementByGrid movement(board.cells, board.start, board.startLevel);
    std::vector<AfterCellResult> met;
    for (std::size_t i = 0; i < board.way.size(); ++i) {
        const bool isLast = i + 1 == board.way.size();
        ASSERT_TRUE(movement.IsWinPossible());
        ASSERT_EQ(movement.TryMoveTo(board.way[i], met), isLast ? MovementResult::Win : MovementResult::None);
    }
    EXPECT_GE(board.way.size(), 3u);
}

TEST_F(LevelUpgradesTest, EveryDrawnBoardCanBeWon) {
    const OwnDraws draws(1);
    const Asset<LevelUpgradesConfig> config = "samples/grid/upgrades";
    const Asset<AppliedStatsContainer> base = "samples/grid/stats";
    const LevelStatsManager stats(CreateLevelStats(*base));
    Game::Savings::MainPlayerUpgradesSaving saving;
    LevelUpgradesManager manager(stats, wallet, *config, saving);
    // The highest number is sold by a manager of its own, out of the same wallet.
    ConsumeUpgrades::ItemConsumableUpgradesManager highest(wallet, *stats.GetStat<MaxNumberStat>(),
                                                           config->maxNumberConfig);
    wallet.AddItem("coins", "start", 10000);
    bool isUpgraded = true;
    while (isUpgraded) {
        // Starts again from the base each round, since applying stats changes the container in
        // place and growth would pile up.
        AppliedStatsContainer container = *base;
        stats.ApplyToConfig(container);
        for (int i = 0; i < 50; ++i) PlayWayThatWasFound(DrawnBoard::Draw(container));
        isUpgraded = highest.TryUpgrade();
        // The |= evaluates its right side even when the flag is already true, so each upgrade gets
        // its try in every round. The loop ends after a round in which nothing was bought.
        for (const auto& upgrade : manager.UpgradesManagers()) isUpgraded |= upgrade->TryUpgrade();
    }
}

} // namespace
} // namespace Core::Grid

/*
 * Checks the square grid that tells which cells around a centre are free, occupied, not preferred
 * or cut out by water. Units, the start zone and the islands fill it when it is made, and marks
 * can be added later. Areas are checked by counting the cells of a type.
 */
#include "level-content/placement/OccupiedPositionsGrid.h"

#include "tests/level-content/LevelTest.h"

using namespace Engine;
using namespace Game;
using Type = OccupiedPositionsGrid::OccupiedType;

namespace {

using OccupiedPositions = LevelTest;

int Count(const OccupiedPositionsGrid& grid, Type type) {
    int count = 0;
    for (int x = 0; x < grid.GridDimension(); ++x)
        for (int y = 0; y < grid.GridDimension(); ++y) count += grid.At({x, y}) == type;
    return count;
}

} // namespace

// 10 / 3 is rounded up to 4 cells, yet the origin lies half of 10 before the centre, not half of
// 12: 1 - 5 = -4 and 2 - 5 = -3. Cells are found by rounding down, so -0.1 / 3 gives -1 and not 0.
TEST_F(OccupiedPositions, CellsLieAroundTheCentre) {
    const OccupiedPositionsGrid grid(3, 10, 0, {1, 5, 2}, {}, {});
    EXPECT_EQ(grid.GridDimension(), 4);
    ExpectNear(grid.GridOrigin(), {-4, 0, -3});
    ExpectNear(grid.CellToWorldCenter({0, 1}), {-2.5f, 0, 1.5f});
    EXPECT_EQ(grid.WorldToCell({-4.1f, 0, 0.1f}), glm::ivec2(-1, 1));
    EXPECT_EQ(Count(grid, Type::Free), 16);
}

TEST_F(OccupiedPositions, MarksNeitherOverwriteUnitsNorWater) {
    // The grid begins at -5, so the tree is in cell (7, 7) and its dead zone covers 6 to 8 both
    // ways. The start zone covers 3 to 7 and shares 2 by 2 cells with it.
    const auto level = Read(R"({"presets": [
            {"id": "tree", "unitConfig": "units/plant", "unitType": {"view": "views/tree"}, "spawnType": "Single",
             "position": [2.5, 0, 2.5]},
            {"id": "meadow", "unitConfig": "units/field", "unitType": {"view": "views/grass"},
             "spawnType": "ByFigure", "figureCreator": {"type": "Square", "size": [5, 5]}}],
        "groups": [{"presets": ["tree"]}, {"presets": ["meadow"]}]})");
    OccupiedPositionsGrid grid(1, 10, 4, {0, 0, 0}, level->CreateUnitsGroupAndGoalIds(true).unitsGroups, {});
    EXPECT_EQ(Count(grid, Type::Occupied), 9);          // the tree's dead zone; grass is no hindrance
    EXPECT_EQ(Count(grid, Type::NotPreferred), 25 - 4); // the start zone, as far as the tree leaves it
    grid.MarkOccupied({7, 7}, Type::NotPreferred, 1.5f);
    grid.MarkOccupied({0, 0}, Type::Occupied);
    grid.MarkOccupied({0, 0}, Type::NotPreferred, 1);
    EXPECT_EQ(Count(grid, Type::Occupied), 10);
    EXPECT_EQ(grid.TryGetRandomCell(Type::Cutout), std::nullopt);
    EXPECT_EQ(grid.At(grid.TryGetRandomCell(Type::Occupied).value()), Type::Occupied);
}

TEST_F(OccupiedPositions, TheIslandIsFoundInATurnedAndMirroredLevel) {
    LevelEnvironment environment;
    IslandGenerator& island = environment.generators.emplace_back();
    island.config = "main";
    island.isRect = true;
    island.position = {1, 0, 0};
    island.size = {6, 10};
    island.cutouts.push_back({{{0, 0, 1}, {2, 0, 1}, {2, 0, 4}, {0, 0, 4}}});
    island.cornerRadius = 0;
    const LevelVariant variant{MatrixRotateAroundInfo{{1, 0, 0}, 90}, MirrorLevelInfo{{1, 0, 0}, {1, 0, 0}}};
    const OccupiedPositionsGrid grid(1, 20, 0, {0, 0, 0}, {}, environment, variant);
    EXPECT_EQ(Count(grid, Type::Free), 60 - 6);
    for (int x = 0; x < 20; ++x)
        for (int y = 0; y < 20; ++y) {
            // Takes the cell back to the plain level and asks the island there, so the test need
            // not repeat how the grid applies the variant.
            const bool isLand =
                environment.generators[0].ContainsWorldPoint(variant.Undo(grid.CellToWorldCenter({x, y})));
            EXPECT_EQ(grid.At({x, y}), isLand ? Type::Free : Type::Cutout);
        }
    // Seen from the middle of the arc, the corner cell's centre is 4.95 away and its two
    // neighbours 4.3, beyond the radius of 4. The next ones, at 3.54 and 3.81, stay.
    environment.generators[0].cornerRadius = 4; // cuts three cells from each corner
    EXPECT_EQ(Count(OccupiedPositionsGrid(1, 20, 0, {0, 0, 0}, {}, environment, variant), Type::Free),
              60 - 6 - 12);
    // The hole lies ahead of the island's middle, hence to the right once turned, and to the left mirrored.
    EXPECT_EQ(grid.At(grid.WorldToCell({-1.5f, 0, -0.5f})), Type::Cutout);
}

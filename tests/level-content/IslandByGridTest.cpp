/*
 * Reads islands from drawings made of characters, where # is land, o a hole and a dot sea, and
 * checks the outlines, cutouts and problems that come out. Painted runs the whole conversion in
 * its constructor, so each test just looks at the results.
 */
#include "level-content/islands/IslandByGrid.h"

#include <gtest/gtest.h>

using namespace Game;

namespace {

struct Painted {
    std::vector<std::string> problems;
    std::vector<IslandGenerator> islands;
    explicit Painted(const std::vector<std::string>& lines) {
        IslandGenerator settings;
        settings.config = "main";
        // Cells are 2 wide and the first begins at (-1, 0, 0), so a lone # spans x from -1 to 1
        // and z from 0 to 2.
        islands = CreateIslandsByGrid(ReadIslandDrawing(lines), settings, 2, {-1, 0, 0}, problems);
    }
};

TEST(IslandByGrid, FollowsTheShore) {
    const Painted one({"#"});
    ASSERT_EQ(one.islands.size(), 1u);
    EXPECT_EQ(one.islands[0].pointOffsets, (std::vector<Vec3>{{-1, 0, 0}, {1, 0, 0}, {1, 0, 2}, {-1, 0, 2}}));
    // Three cells in an L have six corners; points along a straight shore are left out.
    EXPECT_EQ(Painted({"#.", "##"}).islands[0].pointOffsets.size(), 6u);
}

TEST(IslandByGrid, KeepsEveryPieceOfLandAndItsOwnHoles) {
    const Painted two({"....###", "###.#o#", "#o#.###", "###...."});
    EXPECT_TRUE(two.problems.empty());
    ASSERT_EQ(two.islands.size(), 2u);
    for (const IslandGenerator& island : two.islands) {
        EXPECT_EQ(island.config, "main");
        EXPECT_EQ(island.pointOffsets.size(), 4u);
        EXPECT_EQ(island.cutouts.size(), 1u);
    }
    // Rows count from the last line upwards: x = 2 and z = 3 fall into column 1, row 1, which is
    // the o of the third line.
    EXPECT_FALSE(two.islands[0].ContainsWorldPoint({2, 0, 3})); // over its hole
    EXPECT_TRUE(two.islands[0].ContainsWorldPoint({0, 0, 1}));
}

TEST(IslandByGrid, TellsWhatCannotBeAnIsland) {
    EXPECT_EQ(Painted({"..."}).problems.size(), 1u);
    const Painted pinched({"##.", "#.#", "###"}); // the gap's corner is shared by land on both sides
    EXPECT_TRUE(pinched.islands.empty());
    EXPECT_EQ(pinched.problems, std::vector<std::string>{"cells touch at a corner only, near cell 0, 0"});
    const std::vector<std::string> surrounded{"cells surround others, near cell 0, 0"};
    EXPECT_EQ(Painted({"###", "#.#", "###"}).problems, surrounded); // sea that is not drawn as a hole
    EXPECT_EQ(Painted({"ooo", "o#o", "ooo"}).problems, surrounded); // an island in a pond
}

} // namespace

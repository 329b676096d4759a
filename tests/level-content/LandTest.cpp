/*
 * Checks the signed way from a place to the nearest of several lands, above 0 off the land and
 * below 0 on it. The second shore of a land is the rim of its pond.
 */
#include "level-content/islands/Land.h"

#include <gtest/gtest.h>

using namespace Game;

namespace {

Land::Shore Square(Vec2 middle, float half) {
    return {middle + Vec2(-half, -half), middle + Vec2(half, -half), middle + Vec2(half, half),
            middle + Vec2(-half, half)};
}

} // namespace

TEST(Land, IsOneWhereIslandsOverlapAndStandsInPonds) {
    // Where islands overlap, the lowest value wins: 4.75 is 0.25 inside the first island but 0.75
    // inside the second, which begins at 4.
    const std::vector<Land> lands{Land({Square({0, 0}, 5), Square({0, 0}, 3)}), Land({Square({6, 0}, 2)}),
                                  Land({Square({0, 0}, 1)})};
    const std::pair<Vec2, float> cases[] = {
        {{-7, 0}, 2},         {{11, 0}, 3},      {{-4.5f, 0}, -0.5f},  // around
        {{4.75f, 0}, -0.75f}, {{5, 1}, -1},                            // on both islands
        {{2.5f, 0}, 0.5f},    {{1.5f, 0}, 0.5f}, {{0.25f, 0}, -0.75f}, // the pond and what stands in it
    };
    for (const auto& [place, way] : cases)
        EXPECT_FLOAT_EQ(GetWayToLand(lands, place), way) << place.x << ", " << place.y;
}

/*
 * Checks two helpers against plain models: a grid that marks positions near a center against
 * measuring every distance, and a pile drawn from by index against a vector with erase. A fixed
 * seed gives the tests the same random input in each run.
 */
#include "engine/core/Random.h"
#include "level-content/presets/DrawPile.h"
#include "level-content/presets/PositionSpatialGrid.h"

#include <gmock/gmock.h>

using namespace Engine;
using namespace View::Level::Presets;

namespace {

std::vector<Vec3> RandomPositions(int count, float reach) {
    std::vector<Vec3> positions;
    for (int i = 0; i < count; ++i) {
        // x and y are drawn before the call, because C++ leaves the order of arguments open.
        const float x = Random::Shared().Float(-reach, reach), y = Random::Shared().Float(-1, 1);
        positions.emplace_back(x, y, Random::Shared().Float(-reach, reach));
    }
    return positions;
}

} // namespace

TEST(PositionSpatialGrid, MarksWhatIsNear) {
    Random::Shared().Seed(3);
    const auto positions = RandomPositions(2000, 10);
    // The last cell size would need millions of cells.
    for (const float cellSize : {1.0f, 30.0f, 0.001f}) {
        const PositionSpatialGrid grid(positions, cellSize);
        std::vector<bool> marks(positions.size()), expected = marks;
        for (const Vec3 center : RandomPositions(40, 12)) {
            const float radius = Random::Shared().Float(0, 2);
            // Marks add up over the 40 centers, and expected is likewise not cleared between them.
            // A distance equal to the radius does not count.
            grid.MarkWithinRadius(center, radius, marks);
            for (std::size_t i = 0; i < positions.size(); ++i)
                if (glm::distance(positions[i], center) < radius) expected[i] = true;
        }
        EXPECT_EQ(marks, expected) << cellSize;
    }
    const std::vector<Vec3> none;
    std::vector<bool> marks;
    PositionSpatialGrid(none, 1).MarkWithinRadius({}, 1, marks);
}

TEST(DrawPile, GivesOutWhatIsLeftInOrder) {
    Random::Shared().Seed(3);
    std::vector<Vec3> left = RandomPositions(100, 10);
    DrawPile pile(left);
    while (left.size() > 5) {
        // The index counts among what is left, so places behind a taken one move down.
        const int index = Random::Shared().Int(0, int(left.size()));
        EXPECT_EQ(pile.Take(index), left[std::size_t(index)]);
        left.erase(left.begin() + index);
        ASSERT_EQ(pile.Count(), int(left.size()));
    }
    EXPECT_EQ(pile.TakeAll(), left);
    EXPECT_EQ(pile.Count(), 0);
}

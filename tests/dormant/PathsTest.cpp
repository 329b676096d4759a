/*
 * Checks the geometry of paths: walking along points at an even speed, producing points for
 * ellipses, straight runs and curves, and small vector helpers. The expected values are simple
 * enough to work out by hand.
 */
#include "dormant/extensions/VectorExtensions.h"
#include "dormant/types/Lines.h"
#include "dormant/types/PathHelper.h"
#include "tests/foundation/ExpectNear.h"

using namespace QorCommon;

namespace {

TEST(Path, IsWalkedAtAnEvenSpeed) {
    const Points corner{{0, 0, 0}, {10, 0, 0}, {10, 0, 10}};
    EXPECT_EQ(PathHelper::AllPositionDistance(corner), 20);
    // Time times speed is the distance walked. 7 × 2 = 14 uses up the first piece of 10 and goes 4
    // into the second. The index is that of the point being approached or just reached, and a walk
    // longer than the path stops at its last point.
    const struct {
        float time, speed;
        Vec3 position;
        int index;
    } cases[] = {
        {7, 2, {10, 0, 4}, 2}, {100, 2, {10, 0, 10}, 2}, {7, 0, {0, 0, 0}, 0}, {5, 2, {10, 0, 0}, 1}};
    for (const auto& [time, speed, position, expectedIndex] : cases) {
        int index = -1;
        EXPECT_EQ(PathHelper::PositionByTime(corner, time, speed, index), position);
        EXPECT_EQ(index, expectedIndex);
    }
}

TEST(Lines, ProduceEllipsesRunsAndCurvesAtOneHeight) {
    Lines lines{
        .yPosition = 3, .isEllipse = true, .ellipsePosition = {10, 0, 10}, .a = 2, .b = 1, .step = 25};
    // A step of 25 is a quarter of the turn in percent, and the start is repeated to close the
    // ellipse. The height comes from yPosition, not from the ellipse's centre.
    ExpectNear(lines.GetPositions(), {{12, 3, 10}, {10, 3, 11}, {8, 3, 10}, {10, 3, 9}, {12, 3, 10}});

    lines = {.yPosition = 1,
             .beziePoints = {{5, 9, 5}},
             .useAngle = true,
             .magnitude = 4,
             .angle = 90,
             .step = 50};
    // An angle of 90 runs along z, so a magnitude of 4 ends at z = 9, with one point halfway.
    ExpectNear(lines.GetPositions(), {{5, 1, 5}, {5, 1, 7}, {5, 1, 9}});

    lines = {.beziePoints = {{0, 7, 0}, {4, 7, 0}}, .step = 50};
    ExpectNear(lines.GetPositions(), {{0, 0, 0}, {2, 0, 0}, {4, 0, 0}});
}

TEST(Vectors, TurnFromRightToForward) {
    EXPECT_LT(glm::distance(RotatePointByYAxis({1, 5, 0}, Pi / 2), Vec3(0, 5, 1)), 1e-5f);
    // The tolerance grows with the numbers: 0.5 is nothing beside a million, yet 1e-30 still
    // differs from 0.
    EXPECT_TRUE(Approximately(Vec3(1, 0, 1e6f), Vec3(1, 0, 1e6f + 0.5f)));
    EXPECT_FALSE(Approximately(Vec2(0, 1), Vec2(1e-30f, 1)));
}

} // namespace

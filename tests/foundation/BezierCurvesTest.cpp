/*
 * Checks points on Bezier curves and the rounding of a corner against values worked out by hand.
 */
#include "foundation/types/BezierCurveHelper.h"
#include "tests/foundation/ExpectNear.h"

using namespace QorCommon;

namespace {

TEST(Bezier, LeansTowardsItsPointsAndEndsAtTheLast) {
    const Points points{{0, 0, 0}, {1, 2, 0}, {2, 0, 0}};
    using namespace BezierCurveHelper;
    // At 0.5 the weights are 0.25, 0.5 and 0.25, giving (1, 1, 0). Times above 1 stop at the last
    // point, while -1 runs on backwards with weights 4, -4 and 1.
    ExpectNear({GetBezierPositionForTime(0.5f, points), GetBezierPositionForTime(1.7f, points),
                GetBezierPositionForTime(-1, points)},
               {{1, 1, 0}, {2, 0, 0}, {-2, -8, 0}});
    const Points sampled = GetPositionsByBezierPoints(points, 0.25f);
    EXPECT_EQ(sampled.size(), 5u);
    EXPECT_EQ(sampled.back(), points.back());
    // A step of 0 must still end, with a usable number of points.
    EXPECT_GT(GetPositionsByBezierPoints(points, 0).size(), 30u);
}

TEST(Bezier, RoundsACorner) {
    using BezierCurveHelper::RoundLine;
    // The corner is the first point. The curve runs from 2 beside it to 2 short of the second
    // point, (0, 0, 8); halfway, z is 0.25 * 8 = 2.
    ExpectNear(RoundLine({0, 0, 0}, {0, 0, 10}, {-10, 0, 0}, 2, 0.5f),
               {{-2, 0, 0}, {-0.5f, 0, 2}, {0, 0, 8}});
    EXPECT_TRUE(RoundLine({0, 0, 0}, {0, 0, 10}, {-10, 0, 0}, 2, 0).empty());
}

} // namespace

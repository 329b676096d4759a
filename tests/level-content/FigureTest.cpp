/*
 * Builds figures from authored JSON text and compares their measures, outlines, fill points and
 * travel with expected numbers. The Shapes table feeds the parameterized FigureTest cases, while
 * the plain tests carry their own case tables. Both go through Make, which turns the text into a
 * Figure and reports faulty fields. Random::Shared is one generator for all tests, so those that
 * count random points or check where they land seed it first.
 */
#include "engine/core/Random.h"
#include "level-content/figures/EllipseFigure.h"
#include "level-content/figures/EllipseMath.h"
#include "tests/level-content/Figures.h"

#include <cmath>

using namespace QorCommon;
using CustomTypes::Figures::Figure;

namespace {

// Stands for an empty result of the chess fill. No real count is negative, so it cannot be
// confused with 0 points, which the RoundSquare at distance 0 has.
constexpr int None = -1;

/// An authored figure, its measures, and how many points fill it.
struct Shape {
    const char* text;
    Vec3 distance;
    // For the solids the perimeter is that of the base and the square is the whole surface: the
    // Cube of 2 by 4 by 2 has 2 * (2 + 2) = 8 around and 2 * 4 + 8 * 4 = 40 over its faces.
    float perimeter, square;
    // In the Square rows both ends of a side hold a point: 10 by 4 at a spacing of 1 gives 11 * 5
    // = 55, and at 3 it gives 4 * 2 = 8. The chess count is half of that, rounded up, so 55
    // becomes 28.
    int points, chessPoints;

    // gtest finds this by argument-dependent lookup; without it a failing case would be printed as
    // the raw bytes of the struct.
    friend void PrintTo(const Shape& shape, std::ostream* out) { *out << shape.text; }
};

// Some rows ask for more than the shape allows. The RoundSquare of 2 by 1 wants a radius of 3 but
// gets 0.5, half its shorter side, hence 2 + Pi around. A vertexCount of 2 still measures as a
// triangle. Polygon offsets are steps from the point before, so the four in that row make a 2 by 2
// square with a perimeter of 8.
const Shape Shapes[] = {
    {R"({"type":"Circle","radius":2})", Vec3(1), 4 * Pi, 4 * Pi, 19, 10},
    {R"({"type":"Circle","radius":0.5})", Vec3(1), Pi, Pi / 4, 1, 1},
    {R"({"type":"CircleSector"})", Vec3(0.5f), 2 + Pi / 2, Pi / 4, 7, 4},
    {R"({"type":"Ellipse","radiusX":2,"radiusY":1})", Vec3(0.5f), 9.6884f, 2 * Pi, 2 + 7 + 9 + 7, None},
    {R"({"type":"Square","size":[10,4]})", {1, 1, 7}, 28, 40, 55, 28},
    {R"({"type":"Square","size":[10,4]})", {3, 3, 0}, 28, 40, 8, 4},
    {R"({"type":"Square","size":[10,0.4]})", Vec3(1), 20.8f, 4, 11, 6},
    {R"({"type":"RoundSquare"})", Vec3(1), 11.5708f, 8.94635f, 12, 6},
    {R"({"type":"RoundSquare","width":2,"height":1,"radius":3})", Vec3(0), 2 + Pi, 1 + Pi / 4, 0, 0},
    {R"({"type":"Triangle"})", Vec3(0.2f), 3, std::sqrt(3.0f) / 4, 13, None},
    {R"({"type":"Polygon","offsets":[[0,0],[2,0],[0,2],[-2,0]]})", Vec3(1), 8, 4, 4, None},
    {R"({"type":"EquilateralPolygon","vertexCount":2,"radius":1})", Vec3(9), 3 * std::sqrt(3.0f), 1.299038f,
     1, None},
    {R"({"type":"Cross","lineLength":2})", Vec3(1), 4, 4, 4, None},
    {R"({"type":"Line"})", Vec3(0.6f), 2, 2, 5, 3},
    {R"({"type":"Sin","length":10,"amplitude":0})", Vec3(3), 10, 10, 5, 3},
    {R"({"type":"Spiral","turns":0,"radius":1})", Vec3(0.3f), 1, 1, 5, 3},
    {R"({"type":"Star","verticesCount":3,"innerRadiusRatio":1.5})", Vec3(9), 12, 6 * std::sqrt(3.0f), 6, 3},
    {R"({"type":"CircleAnnulus"})", Vec3(1), 8 * Pi, 8 * Pi, 36, None},
    {R"({"type":"SquareAnnulus","innerSize":[2,2],"outerSize":[4,4]})", Vec3(1), 24, 12, 16, 8},
    {R"({"type":"RoundSquareAnnulus","innerSize":[1,1],"outerSize":[3,3]})", Vec3(1), 15.313274f, 8, 12, 6},
    {R"({"type":"EllipseAnnulus"})", Vec3(0.5f), 6 * Pi, 3 * Pi, 12 + 18 + 25, None},
    {R"({"type":"CircleSectorAnnulus","innerRadius":1.5})", Vec3(1), 9 + 1.125f * Pi, 0.84375f * Pi, 5, 2},
    {R"({"type":"Cube","size":[2,4,2]})", Vec3(1), 8, 40, 45, 23},
    {R"({"type":"Cylinder","isFromCenter":true})", {0.5f, 1, 0}, 2 * Pi, 6 * Pi, 57, 30},
    {R"({"type":"Pyramid","width":2,"depth":2,"height":2})", Vec3(1), 8, 4 + 4 * std::sqrt(5.0f), 14, None},
    {R"({"type":"Tube","height":1})", Vec3(0.4f), 2 * Pi, 3.2f * Pi, 3 * (9 + 15), 3 * (4 + 7)},
    {R"({"type":"SplineWidth","width":2,"spline":{"knots":[{},{"position":[0,0,10]}]}})", Vec3(1), 24, 20, 33,
     None},
};

// gtest constructs a new fixture for each test and row, so a test may change its figure, as
// GrowsWhenMultiplied does, without touching another's.
struct FigureTest : testing::TestWithParam<Shape> {
    const std::unique_ptr<Figure> figure = Make(GetParam().text);
};

} // namespace

TEST_P(FigureTest, MeasuresAndFillsItself) {
    const Shape& shape = GetParam();
    EXPECT_NEAR(figure->Perimeter(), shape.perimeter, 1e-3f);
    EXPECT_NEAR(figure->Square(), shape.square, 1e-3f);
    EXPECT_EQ(int(figure->GetUniformlyDistributedPositionInside(shape.distance).size()), shape.points);
    const auto chess = figure->TryGetUniformlyChessDistributedPositionInside(shape.distance);
    // A row with None fails once its figure starts to offer a chess fill, and a row with a count
    // fails once it stops.
    EXPECT_EQ(chess ? int(chess->size()) : None, shape.chessPoints);
}

TEST_P(FigureTest, KeepsItsPointsWithinItsBounds) {
    const Bounds bounds = figure->GetBounds();
    std::vector<Vec3> points = figure->GetUniformlyDistributedPositionInside(GetParam().distance);
    for (int i = 0; i <= 20; ++i) points.push_back(figure->Evaluate(i / 20.0));
    // Figures without random points throw std::logic_error. The fill and outline points are in the
    // list by then, so they are still checked.
    try {
        for (int i = 0; i < 50; ++i) points.push_back(figure->GetRandomPositionInside());
    } catch (const std::logic_error&) {}
    // glm::abs turns a negative extent into a usable half size, and the added 1e-4 leaves room for
    // rounding, also on an axis where a flat figure has no extent.
    for (const Vec3 point : points)
        EXPECT_TRUE((Bounds{bounds.center, glm::abs(bounds.extents) + 1e-4f}).Contains(point))
            << point.x << ' ' << point.y << ' ' << point.z;
}

TEST_P(FigureTest, GrowsWhenMultiplied) {
    Figure& same = *figure * 2;
    EXPECT_EQ(&same, figure.get());
    // The SplineWidth row is the one that is not local. Only its width doubles, so 2 * (10 + 2) =
    // 24 becomes 2 * (10 + 4) = 28. The literal fits that row alone; a path of another size needs
    // its own number.
    const bool isPath = !figure->IsLocalFigure(); // its length stays
    EXPECT_NEAR(figure->Perimeter(), isPath ? 28 : 2 * GetParam().perimeter, 2e-3f);
}

INSTANTIATE_TEST_SUITE_P(All, FigureTest, testing::ValuesIn(Shapes));

// Pins where an outline starts, which way it runs and how the factor is shared between its parts.
// The CircleAnnulus gives its inner circle 2 * Pi of 8 * Pi, a quarter of the range, so 0.125 is
// halfway round the inner circle and 0.625 halfway round the outer one.
TEST(Figures, TheOutlineRunsAsEachShapeSays) {
    struct {
        const char* text;
        // May pass 1. The Square of 2 by 1 measures 6 around, so 0.25 is 1.5 along the lower edge
        // from (-1, -0.5), while 1.2 is 7.2 and carries the last edge on beyond the start, down to
        // y = -1.7.
        double factor;
        Vec3 point;
    } const cases[] = {
        {R"({"type":"Circle","radius":2})", 0.25, {0, 2, 0}},
        {R"({"type":"CircleSector"})", 0, {0, 0, 0}},
        {R"({"type":"CircleSector"})", 0.5, {1, 0, 0}},
        {R"({"type":"CircleSector"})", 1, {0, 0, 0}},
        {R"({"type":"Square","size":[2,1]})", 0.25, {0.5f, -0.5f, 0}},
        {R"({"type":"Square","size":[2,1]})", 0.5, {1, 0.5f, 0}},
        {R"({"type":"Square","size":[2,1]})", 1.2, {-1, -1.7f, 0}},
        {R"({"type":"RoundSquare"})", 0, {-1.25f, 1.5f, 0}},
        {R"({"type":"RoundSquare"})", 1, {-1.25f, 1.5f, 0}},
        {R"({"type":"RoundSquare"})", 0.5, {1.25f, -1.5f, 0}},
        {R"({"type":"RoundSquare","width":2,"height":2,"radius":0})", 0.25, {1, 1, 0}},
        {R"({"type":"RoundSquare","width":2,"height":2,"radius":1})",
         0.125,
         {std::sqrt(0.5f), std::sqrt(0.5f), 0}},
        {R"({"type":"Polygon","offsets":[[0,0],[2,0],[0,2],[-2,0]]})", 0.125, {0, -1, 0}},
        {R"({"type":"Cross","lineLength":2})", 0.5, {std::sqrt(0.5f), std::sqrt(0.5f), 0}},
        {R"({"type":"Cross","lineLength":2})", 1, {-std::sqrt(0.5f), std::sqrt(0.5f), 0}},
        {R"({"type":"Line","isRelativeCenter":true})", 0.25, {-0.5f, 0, 0}},
        {R"({"type":"Sin"})", 0.25, {-0.5f, 1, 0}},
        {R"({"type":"Spiral","turns":1.25,"clockwise":true})", 1, {0, -2, 0}},
        {R"({"type":"Star"})", 0, {0, 2, 0}},
        {R"({"type":"CircleAnnulus"})", 0.125, {-1, 0, 0}},
        {R"({"type":"CircleAnnulus"})", 0.625, {-3, 0, 0}},
        {R"({"type":"Cube","size":[2,4,2]})", 0, {-1, 0, -1}},
        {R"({"type":"Cube","size":[2,4,2]})", 0.5, {1, 0, -1}},
        {R"({"type":"Cube","size":[2,4,2]})", 1, {-1, 4, -1}},
        {R"({"type":"Pyramid","width":2,"depth":2,"height":2})", 1, {0, 2, 0}},
        {R"({"type":"Cylinder","isFromCenter":true})", 0.25, {0, -1, 1}},
        {R"({"type":"SplineWidth","width":2,"spline":{"knots":[{},{"position":[0,0,10]}]}})",
         1.0 / 12,
         {1, 0, 0}},
        {R"({"type":"SplineWidth","width":2,"spline":{"knots":[{},{"position":[0,0,10]}]}})", 1, {-1, 0, 0}},
    };
    for (const auto& [text, factor, point] : cases) {
        SCOPED_TRACE(testing::Message() << text << " at " << factor);
        ExpectNear(Make(text)->Evaluate(factor), point);
    }
}

// The outer edge of the CircleAnnulus counts as inside, but its inner edge does not: (3, 0, 0) is
// in and (1, 0, 0) is out. Ellipse and Square ignore z, whereas the Spiral does not.
TEST(Figures, TellWhatLiesInside) {
    struct {
        const char* text;
        // The CircleSector reaches 45 degrees to either side of the x axis: (0.5, 0.4) lies at
        // about 39 degrees and (0.5, 0.6) at about 50. The two Polygon rows describe the same
        // square in opposite directions, so the answer must not depend on the winding.
        std::vector<Vec3> inside, outside;
    } const cases[] = {
        {R"({"type":"Circle","radius":2})", {{2, 0, 0}}, {{1.5f, 1.5f, 0}}},
        {R"({"type":"CircleSector"})", {{0.5f, 0.4f, 0}}, {{0.5f, 0.6f, 0}, {-0.5f, 0, 0}}},
        {R"({"type":"Ellipse","radiusX":2,"radiusY":1})", {{1.9f, 0.2f, 5}}, {{0, 1.01f, 0}}},
        {R"({"type":"Square","size":[4,2]})", {{2, -1, 9}}, {{2.01f, 0, 0}}},
        {R"({"type":"RoundSquare"})", {{1.49f, 0, 0}, {1.5f, 0, 0}}, {{1.49f, 1.49f, 0}}},
        {R"({"type":"Polygon","offsets":[[0,0],[2,0],[0,2],[-2,0]]})",
         {{0, 0, 0}, {1, 1, 0}},
         {{1.1f, 0, 0}}},
        {R"({"type":"Polygon","offsets":[[0,0],[0,2],[2,0],[0,-2]]})", {{0, 0, 0}}, {{1.1f, 0, 0}}},
        {R"({"type":"Cross"})", {}, {{0, 0, 0}}},
        {R"({"type":"Line"})", {{1, 5, 0}}, {{-0.1f, 0, 0}}},
        {R"({"type":"Sin"})", {{-0.5f, 0.99f, 0}}, {{-0.5f, 0.9f, 0}, {1.5f, 0, 0}}},
        {R"({"type":"Spiral","turns":1})", {{-1, 0, 0}}, {{1, 0, 0}, {-1, 0, 1}}},
        {R"({"type":"Star"})", {{0, 2, 0}, {0, 0, 0}}, {{1, 1.5f, 0}, {0, -1.1f, 0}}},
        {R"({"type":"CircleAnnulus"})", {{2, 0, 0}, {3, 0, 0}}, {{0.5f, 0, 0}, {1, 0, 0}}},
        {R"({"type":"Cube","size":[2,4,2]})", {{0, 4, 0}}, {{0, -0.1f, 0}}},
        {R"({"type":"Pyramid","width":2,"depth":2,"height":2})",
         {{0.5f, 1, -0.5f}},
         {{0.6f, 1, 0}, {0, 2.1f, 0}}},
        {R"({"type":"Tube"})", {{0.8f, 1, 0}}, {{0, 1, 0}, {0.8f, -1, 0}}},
    };
    for (const auto& [text, inside, outside] : cases) {
        SCOPED_TRACE(text);
        const auto figure = Make(text);
        for (const Vec3 point : inside) EXPECT_TRUE(figure->Contains(point));
        for (const Vec3 point : outside) EXPECT_FALSE(figure->Contains(point));
    }
}

TEST(Figures, TravelByLength) {
    for (const char* text :
         {R"({"type":"Ellipse"})", R"({"type":"Sin","amplitude":3})", R"({"type":"Spiral"})",
          R"({"type":"Star"})", R"({"type":"RoundSquare","radius":1})"}) {
        SCOPED_TRACE(text);
        const auto figure = Make(text);
        const float step = figure->Perimeter() / 400;
        double factor = 0;
        // Ends one step short of the whole perimeter, because at the end some figures stop and
        // others run on.
        for (int i = 0; i < 399; ++i) {
            const double next = figure->Travel(factor, step);
            // A straight line is never longer than the outline between its ends, so a single step
            // only needs an upper limit. Steps that are too short show up after the loop, where
            // the factor would fall short of 399 / 400.
            const float way = glm::distance(figure->Evaluate(factor), figure->Evaluate(next));
            EXPECT_LE(way, step * 1.02f);
            factor = next;
        }
        EXPECT_NEAR(factor, 399.0 / 400, 0.01);
        EXPECT_NEAR(figure->Travel(factor, step * 399, false), 0, 0.01);
    }
}

TEST(Figures, TravelStopsAtTheEndsWhereTheShapeSaysSo) {
    for (const char* text : {R"({"type":"Circle"})", R"({"type":"Ellipse"})", R"({"type":"Square"})",
                             R"({"type":"Star"})", R"({"type":"Line"})", R"({"type":"Cube"})"}) {
        const auto figure = Make(text);
        // The end has to be hit exactly, however much length is left over.
        EXPECT_EQ(figure->Travel(0.9, 100), 1) << text;
        EXPECT_EQ(figure->Travel(0.1, 100, false), 0) << text;
    }
    const auto annulus = Make(R"({"type":"CircleAnnulus"})");
    // A start of 1.5 comes back as 1 even with no way to go, yet a start within the range may end
    // beyond it: 0.9 plus one whole perimeter of 8 * Pi gives 1.9.
    EXPECT_NEAR(annulus->Travel(1.5, 0), 1, 1e-6);
    EXPECT_NEAR(annulus->Travel(0.9, 8 * Pi), 1.9, 1e-6);
    const auto round = Make(R"({"type":"RoundSquare"})");
    EXPECT_NEAR(round->Travel(0.5, round->Perimeter()), 1.5, 1e-6);
}

TEST(Figures, ASinglePointOfMany) {
    struct {
        const char* text;
        Vec3 distance;
        // The Cube rows show the order, counted from 0: along x, then z, then y, with three points
        // each in x and z. Number 3 therefore starts the row at z = 0, and number 9 = 3 * 3 starts
        // the layer at y = 1.
        int number, count;
        Vec3 point;
    } const cases[] = {
        {R"({"type":"Circle"})", {0.5f, 0, 0}, 0, 13, {0, -1, 0}},
        {R"({"type":"Circle"})", {0.5f, 0, 0}, 12, 13, {0, 1, 0}},
        {R"({"type":"Circle"})", Vec3(0), 0, 0, {0, 0, 0}},
        {R"({"type":"Ellipse"})", Vec3(1), 10, 10, {1.5f * std::sqrt(0.05f), 0, 0}},
        {R"({"type":"Square","size":[3,3]})", Vec3(1), 3, 0, {-0.5f, -0.5f, 0}},
        {R"({"type":"Line","length":4})", Vec3(1), 2, 4, {4, 0, 0}},
        {R"({"type":"Cross","lineLength":2,"angle":0})", Vec3(1), 2, 6, {0, 0, 0}},
        {R"({"type":"Cross","lineLength":2,"angle":0})", Vec3(1), 3, 3, {-1, 0, 0}},
        {R"({"type":"Sin","amplitude":0})", Vec3(1), 5, 5, {1, 0, 0}},
        {R"({"type":"CircleAnnulus"})", Vec3(1), 3, 10, {0, 0, 0}},
        {R"({"type":"Cube","size":[2,4,2]})", Vec3(1), 3, 45, {-1, 0, 0}},
        {R"({"type":"Cube","size":[2,4,2]})", Vec3(1), 9, 45, {-1, 1, -1}},
        {R"({"type":"Cylinder"})", Vec3(1), 0, 0, {0, 0, 0}},
        {R"({"type":"Tube"})", Vec3(1), 1, 5, {0.6f, 0, 0}},
    };
    for (const auto& [text, distance, number, count, point] : cases) {
        SCOPED_TRACE(testing::Message() << text << ' ' << number << " of " << count);
        ExpectNear(Make(text)->GetUniformlyDistributedPositionInside(distance, number, count), point);
    }
    // The same exception type that KeepsItsPointsWithinItsBounds tolerates; here it is required.
    EXPECT_THROW(Make(R"({"type":"Polygon"})")->GetRandomPositionInside(), std::logic_error);
}

TEST(Figures, AStarKeepsItsPointsApart) {
    const auto star = Make(R"({"type":"Star"})");
    const auto points = star->GetUniformlyDistributedPositionInside(Vec3(0.3f));
    EXPECT_GT(points.size(), 30u);
    // Corners are told by their distance from the centre, 2 or 1, so another point at just those
    // radii is exempt too.
    const auto isCorner = [](Vec3 point) { // these stand wherever they are
        const float radius = glm::length(point);
        return std::abs(radius - 2) < 1e-3f || std::abs(radius - 1) < 1e-3f;
    };
    int tooNear = 0;
    for (std::size_t i = 0; i < points.size(); ++i) {
        EXPECT_TRUE(star->Contains(points[i]));
        // With k below i each pair is compared once. The limit of 0.2999 instead of 0.3 allows for
        // rounding.
        for (std::size_t k = 0; k < i; ++k)
            tooNear +=
                glm::distance(points[i], points[k]) < 0.2999f && !isCorner(points[i]) && !isCorner(points[k]);
    }
    EXPECT_EQ(tooNear, 0);
}

TEST(Figures, RandomPointsFollowTheArea) {
    Random::Shared().Seed(7);
    const auto figure = Make(R"({"type":"RoundSquare","width":4,"height":2,"radius":0.8})");
    constexpr int Draws = 20000;
    int left = 0, inTheMiddle = 0;
    for (int i = 0; i < Draws; ++i) {
        const Vec3 point = figure->GetRandomPositionInside();
        // Pulls the point slightly towards the figure's centre at the origin, so that one right on
        // the edge is not lost to rounding. ASSERT stops at the first miss instead of reporting
        // thousands.
        ASSERT_TRUE(figure->Contains(point * 0.9999f));
        left += point.x < 0;
        // The rounded corners begin at 2 - 0.8 = 1.2, so this strip keeps the full height and its
        // area is 2 * 2 = 4.
        inTheMiddle += std::abs(point.x) < 1;
    }
    EXPECT_NEAR(float(left) / Draws, 0.5f, 0.02f);
    // The expected share is about 4 / 7.45 = 0.54. Over 20000 draws chance moves it by roughly
    // 0.0035, so 0.02 passes an even spread but not one that clearly favours a part.
    EXPECT_NEAR(float(inTheMiddle) / Draws, 4 / figure->Square(), 0.02f);
}

TEST(Figures, AMoveAtAnAngleCrossesTheFigure) {
    Random::Shared().Seed(3);
    const auto square = Make(R"({"type":"Square","size":[2,1]})");
    for (int i = 0; i < 100; ++i) {
        // The start lies on the right edge, so a move into the square has to lower x and must not
        // raise y.
        const Vec3 fromUpperRight = square->GetRandomPositionInsideWithAngle({1, 0.4f, 0}, 30);
        EXPECT_LT(fromUpperRight.x, 1);
        EXPECT_LE(fromUpperRight.y, 0.4f);
        EXPECT_TRUE(square->Contains(fromUpperRight * 0.9999f));
        // Straight across nothing but the far side is in the way.
        const Vec3 across = square->GetRandomPositionInsideWithAngle({-1, -0.4f, 0}, 0);
        EXPECT_GT(across.x, -1);
        EXPECT_LE(across.x, 1.0001f);
    }
    const auto cube = Make(R"({"type":"Cube"})");
    ExpectNear(cube->GetRandomPositionInsideWithAngle({0, -1, 0}, 10), {0, -1, 0}); // no point lies there
}

TEST(Figures, EllipsesSpacePointsByLength) {
    const CustomTypes::Figures::EllipseFigure ellipse(3, 1);
    // Numbers run from 1: the first point sits at length 0 and the eighth at 7/8 of the perimeter.
    // ArcLength and AngleFromArc are checked as each other's inverse on the same pair.
    for (int number = 1; number <= 8; ++number) {
        const float length = ellipse.Perimeter() * float(number - 1) / 8;
        const float angle = ellipse.GetUniformFactor(number, 8) * 2 * Pi;
        EXPECT_NEAR(CustomTypes::EllipseMath::ArcLength(3, 1, angle), length, 0.01f);
        EXPECT_NEAR(CustomTypes::EllipseMath::AngleFromArc(3, 1, length), angle, 0.01f);
    }
    // On a unit circle length equals angle, so a negative length of -Pi / 2 wraps round to 2 * Pi
    // - Pi / 2 = 1.5 * Pi.
    EXPECT_NEAR(CustomTypes::EllipseMath::AngleFromArc(1, 1, -Pi / 2), 1.5f * Pi, 1e-3f);
}

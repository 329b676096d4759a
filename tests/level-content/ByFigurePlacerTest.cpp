/*
 * Checks the positions ByFigurePlacer computes along the border of a figure or inside it, plain or
 * thinned, and the errors it logs when it cannot place as asked. Figures come from short JSON
 * texts, and Place takes one from text to positions. The fixture records log texts of whatever
 * level, so a test can count them.
 */
#include "level-content/figures/ByFigurePlacer.h"

#include "engine/core/Log.h"
#include "tests/level-content/Figures.h"

#include <cmath>

using namespace QorCommon;
using namespace CustomTypes::Figures;
using namespace Helpers;

namespace {

struct ByFigurePlacerTest : testing::Test {
    std::vector<std::string> errors;
    Subscription log =
        Log::OnWritten().Subscribe([this](LogLevel, const std::string& text) { errors.push_back(text); });

    std::vector<Vec3> Place(const char* figure, PlaceType type, Vec3 distance,
                            Vec3 randomDistance = Vec3(0)) {
        return ByFigurePlacer(*Make(figure), type, distance, randomDistance).CalculatePositions();
    }
};

} // namespace

TEST_F(ByFigurePlacerTest, WalksTheBorder) {
    const auto closed = Place(FourByTwo, PlaceType::BorderUniform, Vec3(1));
    // The outline is 2 * (4 + 2) = 12 long and gets one point per unit. A spacing of 13 exceeds it
    // and gives nothing.
    ASSERT_EQ(closed.size(), 12u);
    ExpectNear(closed.back(), {-2, 0, 0}); // the start is not repeated
    EXPECT_TRUE(Place(FourByTwo, PlaceType::BorderUniform, Vec3(13)).empty());

    const auto open = Place(R"({"type":"Line","length":10})", PlaceType::BorderUniform, Vec3(1));
    // An open line keeps both ends: 10 / 1 + 1 = 11 points.
    ASSERT_EQ(open.size(), 11u);
    ExpectNear(open.back(), {10, 0, 0});

    // Each line of a cross by itself: none on the jump between them.
    const auto cross =
        Place(R"({"type":"Cross","lineLength":2,"angle":0})", PlaceType::BorderUniform, Vec3(0.99f));
    // Three points for each line of length 2. That x comes out whole shows the spacing stretched
    // from 0.99 to 1, so that the last point meets the end.
    ASSERT_EQ(cross.size(), 6u);
    for (const Vec3 point : cross) EXPECT_NEAR(std::abs(point.x), std::round(std::abs(point.x)), 1e-3f);
}

TEST_F(ByFigurePlacerTest, ThinsTheFillOfFiguresWithoutAChessPattern) {
    const char* square = R"({"type":"Polygon","offsets":[[0,0],[2,0],[0,2],[-2,0]]})";
    const auto fill = Place(square, PlaceType::InsideUniform, Vec3(0.7f));
    ASSERT_EQ(fill.size(), 9u);
    const auto chess = Place(square, PlaceType::InsideUniformChess, Vec3(0.7f));
    // Half of nine, rounded down. Taking places 0, 2, 4 and 6 agrees with the last point being
    // fill[6].
    ASSERT_EQ(chess.size(), 4u);
    ExpectNear(chess[3], fill[6]);
}

TEST_F(ByFigurePlacerTest, MovesEachPositionALittle) {
    const Vec3 most(0.3f, 0, 0.3f);
    const auto straight = Place(FourByTwo, PlaceType::InsideUniform, Vec3(0.1f));
    const auto moved = Place(FourByTwo, PlaceType::InsideUniform, Vec3(0.1f), most);
    ASSERT_EQ(moved.size(), straight.size());
    Bounds reached;
    for (std::size_t i = 0; i < moved.size(); ++i) reached.Include(moved[i] - straight[i]);
    ExpectNear(reached.Max(), most, 0.02f);
    ExpectNear(reached.Min(), -most, 0.02f);
    // Half the size plus the largest shift: 4 / 2 + 0.3, then 2 / 2 + 0, then 0 + 0.3.
    ExpectNear(
        ByFigurePlacer(*Make(FourByTwo), PlaceType::InsideUniform, Vec3(1), most).CalculateBounds().extents,
        {2.3f, 1, 0.3f});
    EXPECT_TRUE(errors.empty());
}

TEST_F(ByFigurePlacerTest, ReportsWhatItCannotPlace) {
    // Zero is replaced by 0.5, which gives 4 / 0.5 + 1 = 9 columns and 2 / 0.5 + 1 = 5 rows.
    EXPECT_EQ(Place(FourByTwo, PlaceType::InsideUniform, Vec3(0)).size(), 9u * 5u);
    EXPECT_TRUE(Place(FourByTwo, PlaceType::None, Vec3(1)).empty());
    ASSERT_EQ(errors.size(), 2u);
    EXPECT_EQ(errors[0], "Distance cant be zero!!!! Used default value (0.5, 0.5, 0.5)");
    EXPECT_EQ(errors[1], "Cant find realisation for None");

    // A spacing that would fill the memory, in every way to place.
    for (const char* figure :
         {FourByTwo, R"({"type":"Circle"})", R"({"type":"CircleAnnulus"})", R"({"type":"Star"})",
          R"({"type":"Triangle"})", R"({"type":"Ellipse"})", R"({"type":"Spiral"})", R"({"type":"Cylinder"})",
          R"({"type":"Cube"})", R"({"type":"CircleSector"})"})
        for (const PlaceType type :
             {PlaceType::BorderUniform, PlaceType::InsideUniform, PlaceType::InsideUniformChess}) {
            errors.clear();
            // At 1e-5 a side of 4 takes 400,000 steps, so the request is refused as a whole with
            // one error.
            EXPECT_TRUE(Place(figure, type, {1e-5f, 0, 1e-5f}).empty()) << figure << int(type);
            EXPECT_EQ(errors.size(), 1u) << figure << int(type);
        }
}

/*
 * Puts plane figures into wrappers that turn, flip, mirror or place them, and checks that outline,
 * bounds, containment and fill points all move together. Each Wrap takes ownership of a figure and
 * returns the wrapped one, so a case table can hold differently configured wrappers side by side.
 * The expected numbers mostly come from the 4 by 2 rectangle in FourByTwo.
 */
#include "level-content/figures/GlobalFigure.h"
#include "level-content/figures/PlaneFigures.h"
#include "level-content/figures/VariantFigures.h"
#include "tests/level-content/Figures.h"

#include <cmath>
#include <functional>

using namespace QorCommon;
using namespace CustomTypes::Figures;
using namespace Game::Figures;

namespace {

using Wrap = std::function<std::unique_ptr<Figure>(std::unique_ptr<Figure>)>;

Wrap Global(const Mat4& matrix) {
    // Captures the matrix by value, since the returned Wrap is called after the arguments are
    // gone.
    return [=](auto figure) { return std::make_unique<GlobalFigure>(std::move(figure), matrix); };
}
Wrap Flipped(bool x, bool y) {
    return [=](auto figure) { return std::make_unique<FlippedFigure>(std::move(figure), x, y); };
}
Wrap MirroredAcross(Vec3 pivot, Vec3 axis) {
    return [=](auto figure) { return std::make_unique<MirroredFigure>(std::move(figure), pivot, axis); };
}
Wrap TurnedAbout(Vec3 pivot, float angle) {
    return [=](auto figure) { return std::make_unique<PivotRotatedFigure>(std::move(figure), pivot, angle); };
}
// A plain function template, for wrappers that need nothing but the figure; it converts to a Wrap
// in the table and can also be called directly.
template <class T> std::unique_ptr<Figure> In(std::unique_ptr<Figure> figure) {
    return std::make_unique<T>(std::move(figure));
}

} // namespace

TEST(FigureWrappers, TakeAFigureToAnotherSpace) {
    struct {
        const char* name;
        Wrap wrap;
        // In the turned case the start lies at (-2, -1, -1) from the pivot. A quarter turn about
        // the vertical makes that (-1, -1, 2), and adding the pivot back gives (-1, -1, 3). In the
        // mirrored case x becomes 4 - x, so -2 turns into 6.
        Vec3 start; // of the rectangle's outline, (-2, -1, 0)
        Bounds bounds;
    } const cases[] = {
        {"XZ", In<XYToXZFigure>, {-2, 0, -1}, {{0, 0, 0}, {2, 0, 1}}},
        {"YX", In<XYToYXFigure>, {-1, -2, 0}, {{0, 0, 0}, {1, 2, 0}}},
        {"flipped", Flipped(true, false), {2, -1, 0}, {{0, 0, 0}, {2, 1, 0}}},
        {"moved", Global(Compose({10, 0, 5}, NoRotation, Vec3(1))), {8, -1, 5}, {{10, 0, 5}, {2, 1, 0}}},
        {"scaled", Global(Compose(Vec3(0), NoRotation, Vec3(2))), {-4, -2, 0}, {{0, 0, 0}, {2, 1, 0}}},
        {"laid down",
         Global(Compose(Vec3(0), AngleAxis(90, Right), Vec3(1))),
         {-2, 0, -1},
         {{0, 0, 0}, {2, 0, 1}}},
        {"mirrored", MirroredAcross({2, 0, 0}, {1, 0, 0}), {6, -1, 0}, {{4, 0, 0}, {2, 1, 0}}},
        {"turned", TurnedAbout({0, 0, 1}, 90), {-1, -1, 3}, {{-1, 0, 1}, {0, 1, 2}}},
    };
    for (const auto& [name, wrap, start, bounds] : cases) {
        SCOPED_TRACE(name);
        const auto figure = wrap(Make(FourByTwo));
        ExpectNear(figure->Evaluate(0), start);
        ExpectNear(figure->GetBounds().center, bounds.center);
        ExpectNear(figure->GetBounds().extents, bounds.extents);
        EXPECT_EQ(figure->Perimeter(), 12);
        // Just short of the outline's first corner is inside and just beyond it is outside, which
        // fails if Contains and Evaluate disagree about the space.
        EXPECT_TRUE(figure->Contains(glm::mix(figure->Center(), start, 0.99f)));
        EXPECT_FALSE(figure->Contains(glm::mix(figure->Center(), start, 1.01f)));
        for (const Vec3 point : figure->GetUniformlyDistributedPositionInside(Vec3(0.5f)))
            EXPECT_TRUE(figure->Contains(glm::mix(figure->Center(), point, 0.999f)));
    }
}

TEST(FigureWrappers, GroundFiguresIgnoreHeights) {
    EXPECT_TRUE(In<XYToXZFigure>(Make(R"({"type":"Circle"})"))->Contains({0.5f, 100, 0.5f}));
}

TEST(FigureWrappers, SwappedAxesSwapTheSpacing) {
    const auto swapped = In<XYToYXFigure>(Make(FourByTwo));
    // The swapped rectangle is 2 wide and 4 high, so a spacing of 1 by 2 gives 3 * 3 points. If
    // the spacing were not swapped along, it would be 5 * 2 = 10.
    EXPECT_EQ(swapped->GetUniformlyDistributedPositionInside({1, 2, 0}).size(), 3u * 3u);
}

TEST(FigureWrappers, APlacedFigureKeepsItsOwnMeasures) {
    const auto figure = Global(Compose({1, 0, 0}, NoRotation, Vec3(2)))(Make(R"({"type":"Ellipse"})"));
    EXPECT_FALSE(figure->IsLocalFigure());
    EXPECT_NEAR(figure->Square(), 2 * 4.5f * Pi, 1e-3f);
    const auto ellipse = Make(R"({"type":"Ellipse"})");
    // The placed ellipse keeps its spacing by length, while the flipped one below spaces evenly by
    // factor: (2 - 1) / 8.
    EXPECT_EQ(figure->GetUniformFactor(2, 8), ellipse->GetUniformFactor(2, 8));
    EXPECT_EQ(Flipped(true, true)(Make(R"({"type":"Ellipse"})"))->GetUniformFactor(2, 8), 1.0f / 8);
}

#include "level-content/splines/Spline.h"

#include "tests/level-content/Figures.h"

#include <cmath>

using namespace QorCommon;

namespace {

/// Four knots with the handles that make a circle of radius 1, counter-clockwise in x and z.
SplineData Circle() {
    constexpr float Handle = 0.5523f;
    SplineData data{.isClosed = true};
    for (int i = 0; i < 4; ++i) {
        const float angle = float(i) * Pi / 2;
        const Vec3 outward(std::cos(angle), 0, std::sin(angle)), along(-outward.z, 0, outward.x);
        data.knots.push_back({outward, -Handle * along, Handle * along, NoRotation});
    }
    return data;
}

} // namespace

TEST(Splines, GoByTheShareOfTheirLength) {
    const Spline circle(Circle());
    EXPECT_NEAR(circle.Length(), 2 * Pi, 0.01f);
    EXPECT_EQ(circle.Evaluate(0), circle.Evaluate(1));
    for (int i = 0; i < 40; ++i) {
        const float t = float(i) / 40, angle = 2 * Pi * t;
        ExpectNear(circle.Evaluate(t), {std::cos(angle), 0, std::sin(angle)}, 0.005f);
        ExpectNear(circle.Evaluate(t + 1), circle.Evaluate(t), 0.001f);
        ExpectNear(circle.EvaluateTangent(t), {-std::sin(angle), 0, std::cos(angle)}, 0.02f);
        ExpectNear(circle.EvaluateRight(t), circle.Evaluate(t), 0.02f); // outwards
    }
}

TEST(Splines, HaveADirectionEverywhere) {
    // Corners without handles, one of them doubled, and a handle on one side only.
    const Spline path({.position = {0, 0, 1},
                       .knots = {{{0, 0, 0}}, {{0, 0, 0}}, {{4, 0, 0}, {}, {0, 0, 1}}, {{4, 0, 4}}}});
    for (int i = 0; i <= 100; ++i)
        EXPECT_NEAR(glm::length(path.EvaluateTangent(float(i) / 100)), 1, 1e-4f) << i;
    ExpectNear(path.EvaluateTangent(0), {1, 0, 0});
    ExpectNear(path.Evaluate(0.25f), {2, 0, 1}, 0.01f);
    ExpectNear(path.Evaluate(7), {4, 0, 5}); // an open one stops at its end
    ExpectNear(Spline({.position = {1, 2, 3}}).Evaluate(0.5f), {1, 2, 3});
}

TEST(Splines, TurnHandlesWithTheirKnots) {
    const Spline path({.knots = {{{0, 0, 0}, {}, {0, 0, 1}, AngleAxis(90, Up)}, {{4, 0, 0}}}});
    ExpectNear(path.EvaluateTangent(0), {1, 0, 0});
    EXPECT_NEAR(path.Length(), 4, 1e-4f);
}

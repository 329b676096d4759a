/*
 * Covers ranges of whole numbers, fractions and vectors: drawing from them, clamping to them,
 * placing a value in them and storing them as JSON. Random draws are checked by the set of values
 * that turn up, or by replaying the shared generator from the same seed.
 */
#include "foundation/types/MinMax.h"

#include "engine/data/RecordWriting.h"

#include <gtest/gtest.h>

#include <set>

using namespace QorCommon;

namespace {

template <class Draw> auto DrawMany(Draw draw) {
    std::set<decltype(draw())> drawn;
    // The sets compared hold at most four values, so in 500 draws a missing one is as good as
    // impossible.
    for (int i = 0; i < 500; ++i) drawn.insert(draw());
    return drawn;
}

TEST(MinMax, DrawsWholeNumbersUpToTheRightEnd) {
    const MinMaxInt range{2, 5};
    EXPECT_EQ(DrawMany([&] { return range.RandomValue(); }), (std::set{2, 3, 4}));
    EXPECT_EQ(DrawMany([&] { return range.RandomValueInclusive(); }), (std::set{2, 3, 4, 5}));
    EXPECT_EQ((MinMaxInt{3, 3}.RandomValue()), 3);
    const MinMaxValue fractions{1.9f, 4.7f}, acrossZero{-1.5f, 2.5f};
    // Both ends lose their fraction towards zero and the right one stays out: 1.9 to 4.7 becomes 1
    // to 4 and gives 1, 2, 3, while -1.5 becomes -1 and not -2.
    EXPECT_EQ(DrawMany([&] { return fractions.RandomValue(true); }), (std::set{1.0f, 2.0f, 3.0f}));
    EXPECT_EQ(DrawMany([&] { return acrossZero.RandomValue(true); }), (std::set{-1.0f, 0.0f, 1.0f}));
}

TEST(MinMax, DrawsVectorsComponentByComponent) {
    Random::Shared().Seed(7);
    const Vec3 drawn = MinMaxVector3{{0, 10, -5}, {1, 20, -4}}.RandomValue();
    Random::Shared().Seed(7);
    // Named one by one, because C++ leaves the order in which arguments are evaluated open and the
    // draws must run x, y, z.
    const float x = Random::Shared().Float(0, 1);
    const float y = Random::Shared().Float(10, 20);
    const float z = Random::Shared().Float(-5, -4);
    EXPECT_EQ(drawn, Vec3(x, y, z));
}

TEST(MinMax, TellsWhereAValueLies) {
    const MinMaxValue range{2, 4};
    EXPECT_EQ(range.GetFactor(2.5f), 0.25f);
    EXPECT_EQ(range.GetFactor(9), 1);
    EXPECT_EQ((MinMaxValue{3, 3}.GetFactor(5)), 0);
    // The factor 1.5 is cut to 1 and gives the upper end 4; unclamped it gives 2 + 1.5 * 2 = 5.
    EXPECT_EQ(range.ValueBetween(1.5f), 4);
    EXPECT_EQ(range.ValueBetweenUnclamped(1.5f), 5);
    EXPECT_EQ((MinMaxInt{5, 1}.Clamp(3)), 5); // reversed: the lower end is tested first
    EXPECT_EQ((MinMaxVector3{Vec3(0), Vec3(1)}.Clamp({-10, 0.5f, 10})), Vec3(0, 0.5f, 1));
}

TEST(MinMax, IsARecordWithItsTwoEnds) {
    MinMaxInt range;
    RecordReading reading;
    FromJson(Json{{"minValue", 20}, {"maxValue", 31}}, range, reading);
    EXPECT_EQ(range, (MinMaxInt{20, 31}));
    EXPECT_EQ(ToJson(range).dump(), R"({"minValue":20,"maxValue":31})");
}

} // namespace

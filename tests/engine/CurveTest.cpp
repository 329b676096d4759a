/*
 * Checks where a curve between two flat keys reaches a known height when its keys carry weights.
 * All cases expect the same height, and only the time at which it is reached differs.
 */
#include "engine/math/Curve.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

TEST(Curve, ReachesAsFarAsItsWeightsSay) {
    using Mode = Curve::WeightedMode;
    struct Case {
        Mode first, second;
        float weight, time, value;
    };
    // Only Out of the first key and In of the second affect this stretch; an unused weight counts
    // as a third, and 7 counts as 1. A quarter along the curve the height is 3/16 - 2/64 =
    // 0.15625. With both weights 1 the time there is 0.421875 + 0.015625 = 0.4375.
    for (const auto& [first, second, weight, time, value] :
         {Case{Mode::None, Mode::None, 1, 0.25f, 0.15625f},
          Case{Mode::Both, Mode::Both, 1 / 3.0f, 0.25f, 0.15625f},
          Case{Mode::Out, Mode::In, 1, 0.4375f, 0.15625f}, Case{Mode::Out, Mode::Out, 1, 0.53125f, 0.15625f},
          Case{Mode::In, Mode::Out, 1, 0.25f, 0.15625f},
          Case{Mode::Both, Mode::Both, 7, 0.4375f, 0.15625f}}) {
        // Flat at both ends, and twice as long and high.
        const Curve curve{{{1, 0, 0, 0, weight, weight, first}, {3, 2, 0, 0, weight, weight, second}}};
        EXPECT_NEAR(curve.At(1 + 2 * time), 2 * value, 1e-5f) << int(first) << int(second) << weight;
    }
}

} // namespace
} // namespace Engine

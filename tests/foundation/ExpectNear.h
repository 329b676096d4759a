/*
 * Compares two lists of points in order, allowing each pair a distance below 0.0001.
 */
#pragma once

#include "foundation/Vocabulary.h"

#include <gtest/gtest.h>

namespace QorCommon {

using Points = std::vector<Vec3>;

inline void ExpectNear(const Points& found, const Points& expected) {
    // Unequal lengths end this function, though not the calling test, before an index could leave
    // the shorter list.
    ASSERT_EQ(found.size(), expected.size());
    for (std::size_t i = 0; i < found.size(); ++i)
        EXPECT_LT(glm::distance(found[i], expected[i]), 1e-4f) << "point " << i;
}

} // namespace QorCommon

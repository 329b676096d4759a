/*
 * Checks that an overriding value is handed out only while its switch is on.
 */
#include "engine/data/Json.h"
#include "engine/data/Records.h"
#include "foundation/Vocabulary.h"
#include "foundation/types/OverridingType.h"

#include <gtest/gtest.h>

using namespace QorCommon;

namespace {

TEST(OverridingType, StandsInOnlyWhenItIsSwitchedOn) {
    OverridingType<Vec3> angles;
    RecordReading reading;
    FromJson(Json::parse(R"({"shouldOverride": false, "value": {"x": 50, "y": 0, "z": 0}})"), angles,
             reading);
    EXPECT_FALSE(angles.TryGetValue());
    // This text has no "value", so the 50 read before must survive a second reading into the same
    // object.
    FromJson(Json::parse(R"({"shouldOverride": true})"), angles, reading);
    EXPECT_EQ(angles.TryGetValue(), Vec3(50, 0, 0));
}

} // namespace

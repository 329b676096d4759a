/*
 * Checks that a decorator can add its own demand to the condition it wraps, and that it passes on
 * changes of the latest connected condition only.
 */
#include "foundation/conditions/ConditionDecorator.h"
#include "foundation/conditions/InvokedCondition.h"
#include "tests/foundation/Hearing.h"

#include <gtest/gtest.h>

using namespace QorCommon;

namespace {

TEST(ConditionDecorator, FollowsOnlyTheConditionConnectedLast) {
    struct OnlyWhenOpen : ConditionDecorator {
        bool isOpen = false;
        bool IsPassed() const override { return isOpen && ConditionDecorator::IsPassed(); }
        void Open() {
            isOpen = true;
            TryPass();
        }
    } gate;
    EXPECT_FALSE(gate.IsPassed());
    Hearing hearing(gate);
    InvokedCondition first, second;
    gate.ConnectCondition(&first);
    gate.ConnectCondition(&second);
    // The inner condition passes while the gate is closed, so nothing may be heard until Open asks
    // again.
    second.SetPassed(true);
    EXPECT_EQ(hearing.heard, "");
    gate.Open();
    // Connecting the second condition let go of the first, so these changes add nothing.
    first.SetPassed(true);
    first.SetPassed(false);
    EXPECT_EQ(hearing.heard, "P");
    second.SetPassed(false);
    EXPECT_EQ(hearing.heard, "Pu");
}

} // namespace

/*
 * A condition without state that is never passed and raises neither event.
 */
#pragma once

#include "foundation/conditions/ICondition.h"

namespace QorCommon {

class AlwaysFailedCondition final : public ICondition {
public:
    bool IsPassed() const override { return false; }
};

} // namespace QorCommon

#pragma once

#include "foundation/conditions/ICondition.h"

namespace QorCommon {

class AlwaysFailedCondition final : public ICondition {
public:
    bool IsPassed() const override { return false; }
};

class AlwaysFailedConditionCreator final : public IConditionCreator {
public:
    std::unique_ptr<ICondition> Create() const override { return std::make_unique<AlwaysFailedCondition>(); }
};

} // namespace QorCommon

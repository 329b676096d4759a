/*
 * A condition that is passed from the start and raises no event, so ask IsPassed() instead of
 * waiting for OnPassed.
 */
#pragma once

#include "foundation/conditions/ICondition.h"

namespace QorCommon {

class AlwaysPassedCondition final : public ICondition {
public:
    bool IsPassed() const override { return true; }
};

class AlwaysPassedConditionCreator final : public IConditionCreator {
public:
    std::unique_ptr<ICondition> Create() const override { return std::make_unique<AlwaysPassedCondition>(); }
};

} // namespace QorCommon

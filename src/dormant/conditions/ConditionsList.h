#pragma once

#include "foundation/conditions/ICondition.h"

#include <vector>

namespace QorCommon {

using Conditions = std::vector<std::unique_ptr<ICondition>>;

/// Passed while all its conditions are; it owns them. An empty list is passed.
class ConditionsList final : public ICondition {
public:
    explicit ConditionsList(Conditions conditions);

    bool IsPassed() const override;
    void Dispose() override;

private:
    Conditions conditions;
    std::vector<Subscription> subscriptions;
};

} // namespace QorCommon

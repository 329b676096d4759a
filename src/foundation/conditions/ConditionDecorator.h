#pragma once

#include "foundation/conditions/ICondition.h"

namespace QorCommon {

/// A base for conditions that add rules to another one, which they only borrow. Not passed without one.
class ConditionDecorator : public ICondition {
public:
    explicit ConditionDecorator(IReadOnlyCondition* condition = nullptr) { ConnectCondition(condition); }

    /// Takes the place of the condition connected so far.
    void ConnectCondition(IReadOnlyCondition* newCondition);

    bool IsPassed() const override { return condition && condition->IsPassed(); }
    void Dispose() override;

protected:
    /// For subclasses whose own rules have changed.
    void TryPass();

private:
    IReadOnlyCondition* condition = nullptr;
    Subscription passing, unPassing;
};

} // namespace QorCommon

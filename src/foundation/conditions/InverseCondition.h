/*
 * Swaps the two events of another condition and negates its answer, without a state of its own.
 */
#pragma once

#include "foundation/conditions/ICondition.h"

namespace QorCommon {

/// Passed while another condition, which it only borrows, is not.
class InverseCondition final : public ICondition {
public:
    // The handlers hold the address of this object, which must therefore stay where it is while
    // they are subscribed.
    explicit InverseCondition(IReadOnlyCondition& condition)
        : condition(condition),
          passing(condition.OnPassed.Subscribe([this](ICondition&) { OnUnPassed.Raise(*this); })),
          unPassing(condition.OnUnPassed.Subscribe([this](ICondition&) { OnPassed.Raise(*this); })) {}

    bool IsPassed() const override { return !condition.IsPassed(); }
    // Ends the events only: IsPassed() still asks the source, which must be alive for that.
    void Dispose() override {
        passing.End();
        unPassing.End();
    }

private:
    IReadOnlyCondition& condition;
    Subscription passing, unPassing;
};

} // namespace QorCommon

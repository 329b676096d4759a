/*
 * Forwards the events of a borrowed condition, but asks the virtual IsPassed() first, so that a
 * subclass's rules can hold them back.
 */
#include "foundation/conditions/ConditionDecorator.h"

namespace QorCommon {

void ConditionDecorator::ConnectCondition(IReadOnlyCondition* newCondition) {
    // Named in full because the constructor comes through here, and so that a subclass's own
    // Dispose() doesn't run on a mere change of condition.
    ConditionDecorator::Dispose();
    condition = newCondition;
    if (!condition) return;
    passing = condition->OnPassed.Subscribe([this](ICondition&) { TryPass(); });
    unPassing = condition->OnUnPassed.Subscribe([this](ICondition&) {
        if (!IsPassed()) OnUnPassed.Raise(*this);
    });
}

void ConditionDecorator::Dispose() {
    passing.End();
    unPassing.End();
}

void ConditionDecorator::TryPass() {
    if (IsPassed()) OnPassed.Raise(*this);
}

} // namespace QorCommon

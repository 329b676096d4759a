#pragma once

#include "foundation/conditions/ICondition.h"

namespace QorCommon {

/// A condition that is set by hand.
class InvokedCondition final : public ICondition {
public:
    bool IsPassed() const override { return isPassed; }
    /// Tells every call, also one that changes nothing.
    void SetPassed(bool passed) {
        isPassed = passed;
        (passed ? OnPassed : OnUnPassed).Raise(*this);
    }

private:
    bool isPassed = false;
};

} // namespace QorCommon

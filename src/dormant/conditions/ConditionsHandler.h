#pragma once

#include "dormant/conditions/ConditionsList.h"
#include "engine/core/Object.h"

namespace QorCommon {

/// Waits until all its conditions pass, then calls `Passed`, once for each `Start`. It owns the conditions.
///
/// Only those that fail at the start are watched: when another one fails later, it waits for the next that
/// passes among the watched.
class ConditionsHandler : public Object {
public:
    /// With `shouldClearAfterPass` the conditions are disposed as soon as they have passed, and it can't
    /// start again.
    ConditionsHandler(bool shouldClearAfterPass, Conditions conditions)
        : conditions(std::move(conditions)), shouldClearAfterPass(shouldClearAfterPass) {}

    void Start();
    virtual void Dispose();

protected:
    /// It may be destroyed in here.
    virtual void Passed() = 0;

private:
    bool TryPass();

    Conditions conditions;
    std::vector<Subscription> waits;
    bool shouldClearAfterPass;
};

} // namespace QorCommon

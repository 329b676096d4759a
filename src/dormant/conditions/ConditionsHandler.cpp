/*
 * Waits for a set of conditions and calls Passed() when the last of them is met, either at once in
 * Start() or from a subscription.
 */
#include "dormant/conditions/ConditionsHandler.h"

#include <algorithm>

namespace QorCommon {

void ConditionsHandler::Start() {
    waits.clear();
    if (TryPass()) return;
    for (const auto& condition : conditions) {
        if (!condition->IsPassed())
            waits.push_back(condition->OnPassed.Subscribe([this](ICondition&) { TryPass(); }));
    }
}

void ConditionsHandler::Dispose() {
    waits.clear();
    for (const auto& condition : conditions) condition->Dispose();
}

bool ConditionsHandler::TryPass() {
    if (!std::ranges::all_of(conditions, [](const auto& condition) { return condition->IsPassed(); }))
        return false;
    // Dropped before Passed(), so a condition that passes again later can't call it twice.
    waits.clear();
    const Ref self = *this;
    Passed();
    if (self && shouldClearAfterPass) ConditionsHandler::Dispose();
    return true;
}

} // namespace QorCommon

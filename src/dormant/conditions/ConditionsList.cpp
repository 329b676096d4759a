/*
 * Joins several conditions into one by listening to each and asking all of them again at every
 * change.
 */
#include "dormant/conditions/ConditionsList.h"

#include <algorithm>

namespace QorCommon {

ConditionsList::ConditionsList(Conditions taken) : conditions(std::move(taken)) {
    for (const auto& condition : conditions) {
        subscriptions.push_back(condition->OnPassed.Subscribe([this](ICondition&) {
            // One that passes counts only when none of the others still fails.
            if (IsPassed()) OnPassed.Raise(*this);
        }));
        subscriptions.push_back(condition->OnUnPassed.Subscribe([this](ICondition&) {
            if (!IsPassed()) OnUnPassed.Raise(*this);
        }));
    }
}

bool ConditionsList::IsPassed() const {
    return std::ranges::all_of(conditions, [](const auto& condition) { return condition->IsPassed(); });
}

void ConditionsList::Dispose() {
    // Goes first, so that nothing the conditions raise while being disposed reaches this list.
    subscriptions.clear();
    for (const auto& condition : conditions) condition->Dispose();
}

} // namespace QorCommon

#pragma once

#include "foundation/conditions/ICondition.h"

#include <string>

namespace QorCommon {

/// Notes what a condition tells: P when it passes, u when it no longer does.
struct Hearing {
    std::string heard;
    Subscription passed, unPassed;
    explicit Hearing(IReadOnlyCondition& condition)
        : passed(condition.OnPassed.Subscribe([&](ICondition& c) { heard += &c == &condition ? 'P' : '?'; })),
          unPassed(
              condition.OnUnPassed.Subscribe([&](ICondition& c) { heard += &c == &condition ? 'u' : '?'; })) {
    }
};

} // namespace QorCommon

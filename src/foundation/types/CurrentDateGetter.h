#pragma once

#include "foundation/types/QorDateTime.h"

namespace QorCommon {

/// Where timed features read the local date and time.
class ICurrentDateGetter {
public:
    virtual ~ICurrentDateGetter() = default;
    virtual DateTime Now() const = 0;
};

class CurrentDateTimeGetter final : public ICurrentDateGetter {
public:
    DateTime Now() const override { return QorDateTime::Now(); }
};

/// A clock that stands where it was set, at first on the first day of year 1.
class ManualCurrentDateGetter final : public ICurrentDateGetter {
public:
    DateTime now;
    DateTime Now() const override { return now; }
};

} // namespace QorCommon

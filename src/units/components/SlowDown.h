#pragma once

#include "engine/core/Event.h"
#include "engine/core/OrderedMap.h"
#include "units/core/UnitComponent.h"

#include <boost/describe/enum.hpp>

namespace Core::Units {

/// How tough grass is to mow.
enum class SlowDownType { None = 0, Low = 1, Medium = 10, High = 20 };
BOOST_DESCRIBE_ENUM(SlowDownType, None, Low, Medium, High)

using SlowDownCoefficients = OrderedMap<SlowDownType, float>;

/// Slows down who cuts it, until a moment after the last cut.
class ISlowDownZoneComponent : public virtual IUnitComponent {
public:
    virtual Units::SlowDownType SlowDownType() const = 0;

    /// Seconds that are left; the slow-down system keeps them.
    float timeToSlowDownDeactivate = 0;
};

/// How fast a unit still is in each kind of grass: 1 is as fast as elsewhere.
class SlowDownDataComponent final : public UnitComponent {
public:
    Event<SlowDownDataComponent&> OnSpeedResistChanged;

    explicit SlowDownDataComponent(SlowDownCoefficients coefficients)
        : slowDownCoefficients(std::move(coefficients)) {}

    float GetSlowDownCoefficient(SlowDownType type) const {
        const float* coefficient = slowDownCoefficients.Find(type);
        return coefficient ? *coefficient : 1;
    }
    /// Kinds that are not given keep theirs.
    void ChangeSlowDownCoefficient(const SlowDownCoefficients& changed) {
        for (const auto& [type, coefficient] : changed) slowDownCoefficients[type] = coefficient;
        OnSpeedResistChanged.Raise(*this);
    }

private:
    SlowDownCoefficients slowDownCoefficients;
};

} // namespace Core::Units

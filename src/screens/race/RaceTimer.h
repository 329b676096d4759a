#pragma once

#include "engine/core/Event.h"
#include "engine/ui/Graphic.h"
#include "foundation/types/CurrentDateGetter.h"

namespace View {

/// Counts down to a date in the label of its object: "44h 05m", "05m 07s".
class RaceTimer final : public Component {
public:
    /// The time is over; told once, never inside `Start`.
    Event<> OnTimerZero;

    /// The clock must outlive it.
    void Start(DateTime date, const ICurrentDateGetter& clock);
    void Update(float deltaTime) override;

private:
    TimeSpan ShowTimeLeft() const;

    const ICurrentDateGetter* currentDateGetter = nullptr; // null while nothing is counted
    DateTime end;
    BOOST_DESCRIBE_CLASS(RaceTimer, (), (), (), ())
};

} // namespace View

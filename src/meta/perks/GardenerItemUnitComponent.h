#pragma once

#include "units/core/IUnitComponentCreator.h"

#include <boost/describe/class.hpp>
#include <optional>

namespace Core::Units {

/// What a present gives to who cuts it.
class GardenerItemUnitComponent final : public UnitComponent {
public:
    std::optional<int> AddedTime; // seconds
    std::optional<int> AddedExperience;
    std::optional<float> AddedXpBoostBoosterTime; // seconds
};

/// Which of the remote values a kind of present gives.
struct GardenerItemUnitComponentCreator final : IUnitComponentCreator {
    bool shouldAddTime = false, shouldAddExperience = false, shouldAddXpBoosterTime = false;

    void CreateComponents(const UnitContainer& container, const ComponentsOverrides& overrides,
                          UnitComponentList& components) const override;
    BOOST_DESCRIBE_CLASS(GardenerItemUnitComponentCreator, (),
                         (shouldAddTime, shouldAddExperience, shouldAddXpBoosterTime), (), ())
};

} // namespace Core::Units

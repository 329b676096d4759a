#pragma once

#include "units/detectors/IAreaDetector.h"

namespace Core::Units {

/// Makes spheres that follow the views of their units, and lends them the trigger objects of a level.
class AreaDetectorFactory final : public IAreaDetectorFactory {
public:
    AreaDetectorFactory();
    std::unique_ptr<IAreaDetector> Create(Unit& unit, float radius, int physicsLayer) override;

private:
    std::shared_ptr<class TriggerPool> pool;
};

} // namespace Core::Units

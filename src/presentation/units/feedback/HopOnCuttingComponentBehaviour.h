#pragma once

#include "presentation/units/UnitComponentBehaviour.h"
#include "units/components/ICuttableUnitComponent.h"

namespace View::Units {

/// Lets a model hop out of the saw that would hide it, and down again when the saw has gone.
class HopOnCuttingComponentBehaviour final : public TUnitComponentBehaviour<ICuttableUnitComponent> {
public:
    float height = 1; // for a saw of the first size
    float duration = 0.25f;

private:
    void OnInitialize() override;
    void OnDeitilitalize() override;
    void Hop(float to);

    Ref<Tween> tween;
    BOOST_DESCRIBE_CLASS(HopOnCuttingComponentBehaviour, (), (height, duration), (), ())
};

} // namespace View::Units

#pragma once

#include "presentation/units/UnitComponentBehaviour.h"
#include "presentation/units/View.h"

namespace View::Units {

/// How much the wind moves the unit; 0 for solid things.
class WindAffectUnitComponentBehaviour final : public UnitComponentBehaviour {
public:
    float windStrengthCoefficient = 1;

private:
    void TryConnectUnitInternal() override;
    BOOST_DESCRIBE_CLASS(WindAffectUnitComponentBehaviour, (), (windStrengthCoefficient), (), ())
};

/// What a piece or copy of a view's model takes over, so that it sways like the whole.
Look GetPieceLook(const UnitBehaviour& view, float seed);

} // namespace View::Units

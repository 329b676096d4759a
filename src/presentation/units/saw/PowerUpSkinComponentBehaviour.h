#pragma once

#include "presentation/units/UnitComponentBehaviour.h"

namespace View::Units {

class PlayerSkinsComponentBehaviour;

/// Dresses the saw for as long as it is powered up.
class PowerUpSkinComponentBehaviour final : public UnitComponentBehaviour {
private:
    void TryConnectUnitInternal() override;
    void FollowPowerUp();

    PlayerSkinsComponentBehaviour* skins = nullptr;
    BOOST_DESCRIBE_CLASS(PowerUpSkinComponentBehaviour, (), (), (), ())
};

} // namespace View::Units

#pragma once

#include "presentation/units/UnitComponentBehaviour.h"

namespace View::Units {

/// Turns the saw blue while it is the turbo saw. It stands behind the skins on the view; the saw of the menu
/// has one, too.
class TurboSawSkinComponentBehaviour final : public UnitComponentBehaviour {
    void TryConnectUnitInternal() override;
    BOOST_DESCRIBE_CLASS(TurboSawSkinComponentBehaviour, (), (), (), ())
};

} // namespace View::Units

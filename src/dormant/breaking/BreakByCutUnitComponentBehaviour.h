#pragma once

#include "presentation/units/UnitComponentBehaviour.h"
#include "presentation/units/breaking/BreakableObjectController.h"

namespace View::Units {

/// For fields of things that burst: each of them that is cut falls apart where it stood.
class BreakByCutUnitComponentBehaviour final : public UnitComponentBehaviour {
public:
    /// Nothing breaks without one.
    TemplateAsset breakableObjectPrefab;
    std::optional<BreakConfig> overridingBreakConfig;
    Layer breakableObjectLayer = 12;

    void OnDespawn() override { controller.reset(); }

private:
    void TryConnectUnitInternal() override;

    std::unique_ptr<BreakableObjectController> controller;
    BOOST_DESCRIBE_CLASS(BreakByCutUnitComponentBehaviour, (),
                         (breakableObjectPrefab, overridingBreakConfig, breakableObjectLayer), (), ())
};

} // namespace View::Units

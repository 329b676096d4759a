#pragma once

#include "foundation/sound/SoundKey.h"
#include "presentation/units/UnitComponentBehaviour.h"
#include "presentation/units/breaking/BreakableObjectController.h"
#include "units/components/HealthComponent.h"

#include <deque>

namespace View::Units {

/// Loses its parts one by one as its health goes, and falls apart with the last of it. To a saw that is too
/// small it loses nothing but the fruit that it bears.
class BreakByHealthUnitComponentBehaviour final : public TUnitComponentBehaviour<HealthComponent> {
public:
    /// Nothing breaks without one.
    TemplateAsset breakableObjectPrefab;
    std::optional<BreakConfig> overridingBreakConfig;
    float moveYOffsetWhileCutting = 0; // how far it has sunk when nothing is left
    float moveSpeed = 0;               // units a second
    SoundKey breakPartSound;
    Layer breakableObjectLayer = 12;

    /// Null while no unit is connected.
    Units::BreakableObjectController* BreakableObjectController() const { return controller.get(); }

    void Update(float deltaTime) override;
    void OnDespawn() override { controller.reset(); }

private:
    void OnInitialize() override;
    void FillThresholds();
    void HealthComponent_OnHealthChanged(Unit* who);
    float SinkOffset() const;

    std::deque<int> healthCountForBrokeParts;
    std::unique_ptr<Units::BreakableObjectController> controller;
    float currentYOffset = 0;
    BOOST_DESCRIBE_CLASS(BreakByHealthUnitComponentBehaviour, (),
                         (breakableObjectPrefab, overridingBreakConfig, moveYOffsetWhileCutting, moveSpeed,
                          breakPartSound, breakableObjectLayer),
                         (), ())
};

} // namespace View::Units

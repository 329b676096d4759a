#pragma once

#include "foundation/update/IUpdateManager.h"
#include "presentation/level/ILevelViewController.h"
#include "presentation/units/UnitFactory.h"
#include "units/components/CuttingUnitComponent.h"

namespace View::Units {

/// Marked objects rest until the saw first reaches them; from then on they roll and fall. Make it before the
/// level's units.
class EnableDynamicRigidbodyOnUnitIfPlayerNear final : public Level::ILevelViewController, public IUpdate {
public:
    explicit EnableDynamicRigidbodyOnUnitIfPlayerNear(UnitFactory& unitFactory);

    void Initialize(Game::Level& level) override;
    void Initialize(IUpdateManager& levelUpdateManager, const CuttingUnitComponent* player);
    void Dispose() override;
    void CustomUpdate(float deltaTime) override;

private:
    std::vector<UnitBehaviour*> needCheckUnits;
    IUpdateManager* updateManager = nullptr;
    const CuttingUnitComponent* playerCuttingUnitComponent = nullptr;
    Subscription viewSpawned, viewDespawned;
};

} // namespace View::Units

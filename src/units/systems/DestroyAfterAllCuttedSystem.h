#pragma once

#include "foundation/update/IUpdateManager.h"
#include "units/components/ICuttableUnitComponent.h"
#include "units/core/IUnitFactory.h"
#include "units/systems/ISystem.h"

#include <unordered_map>

namespace Core::Units {

/// Destroys what has been cut down to nothing, at the end of the update, when everybody has heard of it.
class DestroyAfterAllCuttedSystem final : public ISystem, public IUpdate {
public:
    DestroyAfterAllCuttedSystem(IUnitFactory& unitFactory, IUpdateManager& updateManager)
        : unitFactory(unitFactory), updateManager(updateManager) {}

    void Initialize() override { updateManager.AddToUpdate(*this); }
    void TryAddUnit(Unit& unit) override;
    void TryRemoveUnit(Unit& unit) override { subscriptions.erase(&unit); }
    void CustomUpdate(float deltaTime) override;
    bool IsIndependenceUpdate() const override { return true; }
    void Dispose() override;

private:
    void DestroySoon();

    IUnitFactory& unitFactory;
    IUpdateManager& updateManager;
    std::unordered_map<Unit*, Subscription> subscriptions;
    std::shared_ptr<std::vector<Unit*>> cutUnits = std::make_shared<std::vector<Unit*>>();
};

} // namespace Core::Units

#pragma once

#include "foundation/update/IUpdateManager.h"
#include "units/grass/CuttableZoneUnitComponent.h"
#include "units/systems/ICuttingSystem.h"

namespace Core::Units {

/// Bends and mows the fields that a saw reaches.
class GrassZoneCuttingBendingSystem final : public ICuttingSystem, public IUpdate {
public:
    explicit GrassZoneCuttingBendingSystem(IUpdateManager& updateManager) : updateManager(updateManager) {}

    void Initialize() override { updateManager.AddToUpdate(*this); }
    void TryAddUnit(Unit& unit) override;
    void TryRemoveUnit(Unit& unit) override;
    void CustomUpdate(float deltaTime) override;
    void Dispose() override { updateManager.RemoveFromUpdate(*this); }
    void ForceCutAll(Unit& who, ICuttableUnitComponent& what) override;

    /// Mows a circle anywhere, in the name of the saw.
    void CutWithCustomRadius(CuttingUnitComponent& cutting, CuttableZoneUnitComponent& zone, float radius,
                             Vec3 position) const;

private:
    IUpdateManager& updateManager;
    std::vector<CuttingUnitComponent*> cutters;
    std::vector<CuttableZoneUnitComponent*> zones;
};

} // namespace Core::Units

#pragma once

#include "foundation/update/IUpdateManager.h"
#include "units/systems/CuttingContact.h"
#include "units/systems/ICuttingSystem.h"

#include <unordered_map>

namespace Core::Units {

/// Lets saws cut the objects that they touch, and bombs kill them. Fields of grass are cut elsewhere.
class GrassUnitsCuttingSystem final : public ICuttingSystem, public IUpdate {
public:
    GrassUnitsCuttingSystem(IAreaDetectorFactory& areaDetectorFactory, IUpdateManager& updateManager)
        : areaDetectorFactory(areaDetectorFactory), updateManager(updateManager) {}

    void Initialize() override { updateManager.AddToUpdate(*this); }
    void TryAddUnit(Unit& unit) override;
    void TryRemoveUnit(Unit& unit) override;
    void CustomUpdate(float deltaTime) override;
    void Dispose() override;
    /// Only what has health, by one hit that takes all of it.
    void ForceCutAll(Unit& who, ICuttableUnitComponent& what) override;
    /// After a revive: whoever still touches a bomb has time to flee.
    void RestartBombs();

private:
    struct Subscriptions {
        Subscription entering, leaving, viewGone;
    };

    void Enter(CuttingUnitComponent& cutter, Unit& unit);
    void Exit(CuttingUnitComponent& cutter, Unit& unit);
    void EndContactsOf(const Unit& unit);
    CuttingContact* Find(const CuttingUnitComponent& cutter, const Unit& unit) const;

    IAreaDetectorFactory& areaDetectorFactory;
    IUpdateManager& updateManager;
    std::unordered_map<Unit*, Subscriptions> cuttingUnits;
    std::vector<std::unique_ptr<CuttingContact>> contacts;
};

} // namespace Core::Units

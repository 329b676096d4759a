#pragma once

#include "foundation/update/IUpdateManager.h"
#include "units/components/InsidePoints.h"
#include "units/systems/ISystem.h"

#include <functional>
#include <map>

namespace Core::Units {

/// Keeps units in their places inside of a breakable one, and throws them out when their part breaks. Nothing
/// falls into the water, where nobody could get it.
class ConnectedToInsidePointUnitSystem final : public ISystem, public ILateUpdate {
public:
    explicit ConnectedToInsidePointUnitSystem(
        IUpdateManager& updateManager, std::function<bool(Vec3)> isLand = [](Vec3) { return true; })
        : updateManager(updateManager), isLand(std::move(isLand)) {}

    void Initialize() override { updateManager.AddToLateUpdate(*this); }
    void TryAddUnit(Unit& unit) override;
    void TryRemoveUnit(Unit& unit) override;
    void CustomLateUpdate(float deltaTime) override;
    void Dispose() override { updateManager.RemoveFromLateUpdate(*this); }

private:
    using Sitting = ConnectedToInsidePointsUnitComponent;
    struct InsideUnitData {
        BreakableInSidePointsUnitComponent* insidePoints;
        std::vector<Sitting*> connectedComponents;
        Subscription breaking;
    };

    void AddBreakable(BreakableInSidePointsUnitComponent& breakable);
    void RemoveBreakable(BreakableInSidePointsUnitComponent& breakable);
    void BreakPoint(int pointIndex, BreakableInSidePointsUnitComponent& breakable);
    void BringAshore(TransformComponent& transform, Vec3 foot) const;
    InsideUnitData* Find(const BreakableInSidePointsUnitComponent& breakable);

    IUpdateManager& updateManager;
    std::function<bool(Vec3)> isLand;
    std::map<std::string, InsideUnitData> insidePointsById;
    /// Their breakable unit has not come yet.
    std::vector<Sitting*> waitingToConnect;
};

} // namespace Core::Units

#pragma once

#include "foundation/update/IUpdateManager.h"
#include "units/components/CuttingUnitComponent.h"
#include "units/components/MoveComponent.h"
#include "units/components/SlowDown.h"
#include "units/systems/ISystem.h"

namespace Core::Units {

/// Slows a saw down as much as the toughest field that it cuts.
class SlowDownZoneSystem final : public ISystem, public IUpdate {
public:
    explicit SlowDownZoneSystem(IUpdateManager& updateManager) : updateManager(updateManager) {}

    void Initialize() override { updateManager.AddToUpdate(*this); }
    void TryAddUnit(Unit& unit) override;
    void TryRemoveUnit(Unit& unit) override;
    void CustomUpdate(float deltaTime) override;
    void Dispose() override;

private:
    /// A field slows the saw until so many seconds after its last cut.
    static constexpr float TIME_TO_SLOW_DOWN_DEACTIVATE = 0.1f;

    struct Info final : IMultiplySpeed {
        MoveComponent* move = nullptr;
        SlowDownDataComponent* data = nullptr;
        std::vector<ISlowDownZoneComponent*> zones;
        float coefficient = 1;
        Subscription cutting, changing;

        float Coefficient() const override { return coefficient; }
        void NoteCut(ICuttableUnitComponent& cuttable);
        void Refresh();
    };

    IUpdateManager& updateManager;
    std::vector<std::unique_ptr<Info>> infos;
};

} // namespace Core::Units

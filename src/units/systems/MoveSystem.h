#pragma once

#include "foundation/update/IUpdateManager.h"
#include "units/components/MoveComponent.h"
#include "units/systems/ISystem.h"

#include <optional>

namespace Core::Units {

/// Moves units where they want to go: by their bodies in fixed steps, the others in frame updates.
class MoveSystem final : public ISystem, public IUpdate, public IFixedUpdate {
public:
    explicit MoveSystem(IUpdateManager& updateManager);

    /// Nobody leaves this box; its height doesn't matter. Nothing lifts the border.
    void SetBorderBounds(const std::optional<Bounds>& bounds) { borderBounds = bounds; }
    const std::optional<Bounds>& BorderBounds() const { return borderBounds; }

    void TryAddUnit(Unit& unit) override;
    void TryRemoveUnit(Unit& unit) override;
    void CustomUpdate(float deltaTime) override;
    void CustomFixedUpdate(float fixedDeltaTime) override;
    void Dispose() override;

private:
    void MoveByTransform(MoveComponent& component, float deltaTime) const;
    static void MoveByBody(MoveComponent& component, float step);
    Vec3 InsideBorder(Vec3 position) const;

    IUpdateManager& updateManager;
    std::vector<MoveComponent*> transformMoveComponents, physicsMoveComponents;
    std::optional<Bounds> borderBounds;
};

} // namespace Core::Units

/*
 * Collects kinematic bodies of marked units as their views spawn, and makes them dynamic once the
 * player's saw reaches them. Collecting starts in the constructor, checking only with Initialize.
 * A view leaves the list when it wakes or despawns, so the list holds just those still at rest.
 */
#include "presentation/units/level/EnableDynamicRigidbodyOnUnitIfPlayerNear.h"

#include "app/level/Level.h"
#include "units/core/EnableDynamicIfPlayerNearComponent.h"

namespace View::Units {

namespace {

/// Touching counts.
bool Reaches(const CuttingUnitComponent& saw, const UnitBehaviour& view) {
    // Tests a circle against an upright box, leaving out height. With half extents of 1, a view 3
    // away in x and 1 in z gives (2, 0), so a radius of 2 just reaches it. Negative parts mean
    // inside on that axis and count as 0.
    const Vec3 off = glm::abs(view.GetTransform().GetPosition() - saw.Position()) - view.occlusionHalfExtents;
    const Vec2 outside = glm::max(Vec2(off.x, off.z), Vec2(0));
    return glm::dot(outside, outside) <= saw.CutRadius() * saw.CutRadius();
}

} // namespace

EnableDynamicRigidbodyOnUnitIfPlayerNear::EnableDynamicRigidbodyOnUnitIfPlayerNear(UnitFactory& unitFactory) {
    viewSpawned = unitFactory.OnUnitViewSpawned.Subscribe([this](Unit& unit, UnitBehaviour& view) {
        const auto* body = view.Rigidbody();
        if (body && body->isKinematic && unit.GetUnitComponent<EnableDynamicIfPlayerNearComponent>())
            needCheckUnits.push_back(&view);
    });
    viewDespawned = unitFactory.OnUnitViewDespawned.Subscribe(
        [this](UnitBehaviour& view) { std::erase(needCheckUnits, &view); });
}

void EnableDynamicRigidbodyOnUnitIfPlayerNear::Initialize(Game::Level& level) {
    const auto* player = level.GetPlayerUnit();
    // Without a player, or with one that has no saw, null is passed and CustomUpdate leaves all
    // bodies at rest.
    Initialize(level.levelUpdateManager, player ? player->GetUnitComponent<CuttingUnitComponent>() : nullptr);
}

void EnableDynamicRigidbodyOnUnitIfPlayerNear::Initialize(IUpdateManager& levelUpdateManager,
                                                          const CuttingUnitComponent* player) {
    playerCuttingUnitComponent = player;
    updateManager = &levelUpdateManager;
    updateManager->AddToUpdate(*this);
}

void EnableDynamicRigidbodyOnUnitIfPlayerNear::Dispose() {
    if (updateManager) updateManager->RemoveFromUpdate(*this);
    updateManager = nullptr;
    // These were made in the constructor, so a later Initialize does not bring them back.
    viewSpawned.End();
    viewDespawned.End();
    needCheckUnits.clear();
}

void EnableDynamicRigidbodyOnUnitIfPlayerNear::CustomUpdate(float) {
    if (!playerCuttingUnitComponent) return;
    std::erase_if(needCheckUnits, [this](const UnitBehaviour* view) {
        const bool wakes = Reaches(*playerCuttingUnitComponent, *view);
        // Rigidbody() needs no check here, as only views with a body were put in the list.
        if (wakes) view->Rigidbody()->SetKinematic(false);
        return wakes;
    });
}

} // namespace View::Units

/*
 * Creates units and lends them pooled views. It owns each unit until it ends itself, and lists
 * separately the units still alive and the views that are out. Destroying a unit announces it
 * first, then takes it off the live list and gives back its view; a view that can't go yet is
 * disconnected and waits.
 */
#include "presentation/units/UnitFactory.h"

#include "engine/scene/Pools.h"
#include "presentation/units/breaking/BreakableObject.h"
#include "units/core/IUnitType.h"
#include "units/core/UnitConfig.h"

namespace View::Units {

Unit& UnitFactory::CreateUnit(const UnitConfig& config, Vec3 position) {
    Unit& unit = *units.emplace_back(std::make_unique<Unit>(config));
    unit.transform.SetPosition(position);
    const auto* prefab = unit.ViewPrefab();
    // Views that are given back when occluded are left to the occlusion system. Others spawn
    // before OnUnitCreated, so its listeners find them.
    if (prefab && !(prefab->CanBeOccluded() && prefab->ShouldDespawnOnOcclusion())) SpawnViewFor(unit);
    OnUnitCreated.Raise(unit);
    createdUnitsCore.push_back(&unit);
    return unit;
}

void UnitFactory::SpawnViewFor(Unit& unit) {
    if (unit.View() || !dynamic_cast<UnitBehaviour*>(unit.ViewPrefab())) return;
    SceneObject& object = world.pools.Spawn(*unit.UnitType().ViewTemplate(), &Stage());
    auto& view = *object.Get<UnitBehaviour>();
    // The unit knows its view before the parts connect, so they can reach it through the unit.
    unit.ConnectView(view);
    view.Connect(unit, unitsUpdateManager);
    createdUnits.emplace_back(view);
    OnUnitViewSpawned.Raise(unit, view);
}

void UnitFactory::DestroyUnit(Unit& unit, bool shouldDespawn) {
    // A second call for the same unit ends here, so listeners hear of its end once.
    if (!unit.MarkDestroyed()) return;
    OnlyDestroyUnit(unit);
    std::erase(createdUnitsCore, &unit);
    if (shouldDespawn) DespawnUnit(unit.View());
}

void UnitFactory::DespawnUnit(IUnitGameObject* unitView) {
    if (!unitView) return;
    if (Unit* unit = unitView->ConnectedUnit()) unit->DisconnectView();
    auto* view = dynamic_cast<UnitBehaviour*>(unitView);
    if (!view || view->IsForgotten()) return;
    view->Disconnect();
    if (!view->canDespawn) {
        // The action runs this whole method again, by then without a unit. Connect drops it.
        view->despawnActionIfNeeded = [this, view] { DespawnUnit(view); };
        return;
    }
    std::erase(createdUnits, Ref<UnitBehaviour>(view));
    view->OnDespawn();
    world.pools.Despawn(view->GetObject());
    OnUnitViewDespawned.Raise(*view);
}

void UnitFactory::DespawnAll() {
    // The list is emptied before the loop, so listeners that destroy units can't disturb the
    // iteration.
    for (Unit* unit : std::exchange(createdUnitsCore, {})) {
        if (!unit->MarkDestroyed()) continue;
        unit->DisconnectView();
        OnlyDestroyUnit(*unit);
    }
    // Here canDespawn isn't asked: views that were waiting go, too.
    for (const Ref<UnitBehaviour>& view : std::exchange(createdUnits, {})) {
        if (!view) continue;
        view->Disconnect();
        view->OnDespawn();
        OnUnitViewDespawned.Raise(*view);
        world.pools.Despawn(view->GetObject());
    }
    ClearStage();
}

SceneObject& UnitFactory::Stage() {
    if (!stage) stage = world.Create("Units", parent.Get());
    return *stage;
}

void UnitFactory::ClearStage() {
    if (!stage) return;
    // Breakables and effects are found through the stage, so they are ended before it is
    // destroyed.
    for (auto* breakable : stage->GetAllBelow<BreakableObject>()) breakable->Despawn();
    for (auto* effect : stage->GetAllBelow<EffectHandler>()) effect->DestroyEffect();
    stage->Destroy();
}

} // namespace View::Units

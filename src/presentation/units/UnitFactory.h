#pragma once

#include "presentation/units/UnitBehaviour.h"
#include "units/core/IUnitFactory.h"

namespace View::Units {

/// Makes and ends the units of a level, and lends them their views from the pools. Units live as long as it
/// does; those that are only seen on screen get their views from the occlusion system.
class UnitFactory final : public IUnitFactory {
public:
    Event<Unit&, UnitBehaviour&> OnUnitViewSpawned;
    Event<UnitBehaviour&> OnUnitViewDespawned;

    UnitFactory(World& world, IUpdateManager& unitsUpdateManager)
        : world(world), unitsUpdateManager(unitsUpdateManager) {}
    ~UnitFactory() override { DespawnAll(); }

    /// Views that are spawned from now on stand below it.
    void ConnectToParent(SceneObject& newParent) { parent = newParent; }

    Unit& CreateUnit(const UnitConfig& config, Vec3 position) override;
    void DestroyUnit(Unit& unit) override { DestroyUnit(unit, true); }
    void DestroyUnit(Unit& unit, bool shouldDespawn);
    /// Has everybody let go of the unit, which stays where it is until it is destroyed.
    void OnlyDestroyUnit(Unit& unit) { OnUnitPreDestroyed.Raise(unit); }
    void DespawnUnit(IUnitGameObject* view) override;
    const std::vector<Unit*>& GetUnitsCashed() const override { return createdUnitsCore; }

    /// Does nothing for a unit that has a view, or has no template.
    void SpawnViewFor(Unit& unit);
    /// The views that are out, in the order in which they came.
    const std::vector<Ref<UnitBehaviour>>& CreatedUnits() const { return createdUnits; }
    /// Ends what is left of the level, also views that must not be given back otherwise.
    void DespawnAll();

private:
    /// Everything that belongs to the views of the level: they, their effects, and what flies off them.
    SceneObject& Stage();
    void ClearStage();

    World& world;
    IUpdateManager& unitsUpdateManager;
    Ref<SceneObject> parent, stage;
    std::vector<std::unique_ptr<Unit>> units; // destroyed ones, too: others still name them
    std::vector<Unit*> createdUnitsCore;
    std::vector<Ref<UnitBehaviour>> createdUnits;
};

} // namespace View::Units

/*
 * Collects the tips that cut plants drop into instance batches, kept apart by group of units.
 * Initialize maps units to their groups, then listens for views; a view with a tip spawner is
 * subscribed to, and its tips go to AddTip. Tips belong to the batches and not to the views, so
 * they stay when a view despawns. Dispose drops them all.
 */
#include "presentation/units/level/TipsOfPlantsSpawnerController.h"

#include "app/level/UnitsSpawnerController.h"
#include "engine/core/Log.h"

namespace View::Units {

void TipsOfPlantsSpawnerController::Initialize(Game::Level& level) {
    // The first group must exist before the others, as tipGroups.front() takes the units that are
    // in no group.
    tipGroups.emplace_back(graphics);
    if (const auto* spawner = level.GetLevelController<Game::UnitsSpawnerController>())
        for (const auto& [id, units] : spawner->UnitSubGroupId()) {
            // The map and the subscriptions keep the addresses of groups. A deque leaves them
            // valid when it grows at the end; a vector would not.
            auto& group = tipGroups.emplace_back(graphics);
            // A unit listed in several groups ends up in the last one.
            for (const Unit* unit : units) unitToTipGroup[unit] = &group;
        }
    else
        Log::Warning("[TipsOfPlantsSpawnerController] UnitsSpawnerController not found — culling disabled.");
    Initialize();
}

void TipsOfPlantsSpawnerController::Initialize() {
    // Only when no level has set up the groups before.
    if (tipGroups.empty()) tipGroups.emplace_back(graphics);
    viewSpawned = unitFactory.OnUnitViewSpawned.Subscribe(
        this, &TipsOfPlantsSpawnerController::UnitFactory_OnUnitViewSpawned);
    viewDespawned =
        unitFactory.OnUnitViewDespawned.Subscribe([this](UnitBehaviour& view) { newTips.erase(&view); });
    for (const auto& view : unitFactory.CreatedUnits())
        if (view && view->ConnectedUnit()) UnitFactory_OnUnitViewSpawned(*view->ConnectedUnit(), *view);
}

// The subscriptions refer to groups, so they go before the groups do.
void TipsOfPlantsSpawnerController::Dispose() {
    viewSpawned.End();
    viewDespawned.End();
    newTips.clear();
    unitToTipGroup.clear();
    tipGroups.clear();
}

void TipsOfPlantsSpawnerController::UnitFactory_OnUnitViewSpawned(Unit& unit, UnitBehaviour& view) {
    auto* spawner = view.GetViewComponent<TipOfPlantSpawnerComponentBehaviour>();
    if (!spawner) return;
    const auto known = unitToTipGroup.find(&unit);
    ModelBatches& group = known == unitToTipGroup.end() ? tipGroups.front() : *known->second;
    newTips[&view] = spawner->OnAddNew.Subscribe(
        [&group](TipOfPlantSpawnerComponentBehaviour& from, const Mat4& place,
                 const std::optional<Color>& color) { AddTip(group, from, place, color); });
}

void TipsOfPlantsSpawnerController::AddTip(ModelBatches& group,
                                           const TipOfPlantSpawnerComponentBehaviour& spawner,
                                           const Mat4& place, const std::optional<Color>& color) {
    InstanceBatch& batch = group.Get(spawner.tipOfPlantMesh, spawner.TipOfPlantMaterials());
    const std::size_t index = batch.GetCount();
    batch.Resize(index + 1);
    Instance& tip = batch.Change(index);
    tip.SetPose(place);
    // Without a colour the tip keeps the default tints of Instance.
    if (color) tip.tint = tip.rootTint = PackColor(*color);
    const Bounds box = batch.GetMesh()->GetBounds().Transformed(place);
    // The first tip sets the box, so that nothing held before counts. Later ones only widen it:
    // tips from 0 to 1 and from 4 to 5 in x give 0 to 5. This spares going over all tips again.
    if (index == 0)
        batch.bounds = box;
    else
        batch.bounds.Include(box);
}

int TipsOfPlantsSpawnerController::CountTips() const {
    std::size_t count = 0;
    for (const ModelBatches& group : tipGroups)
        for (const auto& batch : group.All()) count += batch->GetCount();
    return int(count);
}

} // namespace View::Units

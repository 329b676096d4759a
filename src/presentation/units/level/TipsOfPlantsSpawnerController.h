#pragma once

#include "presentation/level/ILevelViewController.h"
#include "presentation/units/UnitFactory.h"
#include "presentation/units/cutting/TipOfPlantSpawnerComponentBehaviour.h"
#include "presentation/units/level/ModelBatches.h"

#include <unordered_map>

namespace View::Units {

/// Keeps the tips of all cut plants lying until the level ends. Those of one group of units are drawn
/// together, and left out together while their place is out of sight.
class TipsOfPlantsSpawnerController final : public Level::ILevelViewController {
public:
    TipsOfPlantsSpawnerController(Graphics& graphics, UnitFactory& unitFactory)
        : graphics(graphics), unitFactory(unitFactory) {}

    void Initialize(Game::Level& level) override;
    /// Without a level: for views that are shown by themselves.
    void Initialize();
    void Dispose() override;
    /// Of all groups together.
    int CountTips() const;

private:
    void UnitFactory_OnUnitViewSpawned(Unit& unit, UnitBehaviour& view);
    static void AddTip(ModelBatches& group, const TipOfPlantSpawnerComponentBehaviour& spawner,
                       const Mat4& place, const std::optional<Color>& color);

    Graphics& graphics;
    UnitFactory& unitFactory;
    std::deque<ModelBatches> tipGroups; // the first is for units of no group
    std::unordered_map<const Unit*, ModelBatches*> unitToTipGroup;
    std::unordered_map<const UnitBehaviour*, Subscription> newTips;
    Subscription viewSpawned, viewDespawned;
};

} // namespace View::Units

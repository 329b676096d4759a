#pragma once

#include "screens/hud/CompassItemView.h"

namespace View {

/// Shows where the compass points to.
class CompassViewController final {
public:
    /// The level's controller must outlive it.
    CompassViewController(UiElementsShower& uiElementsShower, TemplateAsset itemViewPrefab,
                          Game::LevelCompassController& levelCompassController);

    void DespawnAll();
    void Dispose();

private:
    void LevelCompassController_OnStart();
    void Add(const Game::GoalCompassObject& object, int subUnitIndex);
    void Delete(const Game::GoalCompassObject& object, int subUnitIndex);
    void Remove(const Ref<CompassItemView>& item);

    const Ref<UiElementsShower> uiElementsShower;
    const TemplateAsset itemViewPrefab;
    Game::LevelCompassController& levelCompassController;
    std::vector<Ref<CompassItemView>> items;
    Subscription starts, stops;
    std::vector<Subscription> objectChanges; // of the compass's present run
};

} // namespace View

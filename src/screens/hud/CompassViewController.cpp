/*
 * Keeps a compass item for each shown sub unit of the goals' objects during one run of the level's
 * compass. The start event makes items for what is already shown and follows the objects' added
 * and deleted events; the stop event drops those subscriptions and hides what is left. An item
 * leaves the list before its hide animation starts, and the shower removes it when that has ended.
 */
#include "screens/hud/CompassViewController.h"

#include "engine/core/Log.h"

namespace View {

CompassViewController::CompassViewController(UiElementsShower& uiElementsShower, TemplateAsset itemViewPrefab,
                                             Game::LevelCompassController& levelCompassController)
    : uiElementsShower(uiElementsShower), itemViewPrefab(std::move(itemViewPrefab)),
      levelCompassController(levelCompassController),
      starts(levelCompassController.OnStart.Subscribe(
          this, &CompassViewController::LevelCompassController_OnStart)),
      stops(levelCompassController.OnStop.Subscribe(this, &CompassViewController::DespawnAll)) {}

void CompassViewController::LevelCompassController_OnStart() {
    objectChanges.clear();
    for (const auto& [goal, objects] : levelCompassController.SortedCompassObjects())
        for (const auto& object : objects) {
            // These were shown before the subscription below, so OnAdded will not report them
            // here.
            for (const int index : object->AlreadyShownSubUnits()) Add(*object, index);
            objectChanges.push_back(object->OnAdded.Subscribe(this, &CompassViewController::Add));
            objectChanges.push_back(object->OnDeleted.Subscribe(this, &CompassViewController::Delete));
        }
}

void CompassViewController::Add(const Game::GoalCompassObject& object, int subUnitIndex) {
    // The shower may go before this controller; then there is nowhere to put an item.
    if (!uiElementsShower) return;
    const Vec3 position = object.cuttableUnitComponent.GetSubUnitPosition(subUnitIndex);
    auto* item = uiElementsShower->TryAddLinkedUiElement<CompassItemView>(position, *itemViewPrefab);
    item->Initialize(object.goal.GoalViewCreator()->CreateIcon(), object, subUnitIndex);
    items.emplace_back(item);
}

void CompassViewController::Delete(const Game::GoalCompassObject& object, int subUnitIndex) {
    const auto found = std::ranges::find_if(
        items, [&](const auto& item) { return item && item->PointsAt(object, subUnitIndex); });
    if (found == items.end())
        return Log::Error("Not found compass item to delete for goal " + object.goal.unitType.CreateKey() +
                          " and sub unit index " + std::to_string(subUnitIndex));
    // A copy, since the erase destroys the element that the iterator points at.
    const Ref<CompassItemView> item = *found;
    items.erase(found);
    Remove(item);
}

void CompassViewController::Remove(const Ref<CompassItemView>& item) {
    if (!item) return;
    // The callback holds the item and the shower, not this controller, and looks at the shower
    // again because it may go during the animation.
    item->Hide([item, shower = uiElementsShower] {
        if (shower) shower->TryRemoveLinkedPositionElement(item.Get());
    });
}

void CompassViewController::DespawnAll() {
    objectChanges.clear();
    // The list is emptied before the first item hides, so Delete can no longer find any of them.
    for (const auto& item : std::exchange(items, {})) Remove(item);
}

void CompassViewController::Dispose() {
    starts.End();
    stops.End();
    objectChanges.clear();
}

} // namespace View

/*
 * Creates, finds and removes the goal counters, which live in a pool and stand in a horizontal
 * layout. A map from goal to counter says which goals are still shown. A removed counter leaves
 * the map and the layout at once, but its object returns to the pool only after its closing
 * animation.
 */
#include "screens/hud/GoalsView.h"

#include "app/level/CollectCurrencyGoal.h"
#include "engine/scene/Pools.h"

COMPONENT(View::GoalsView)

namespace View {

void GoalsView::AddView(Game::IGoal& goal) {
    // Checked first, so a currency goal keeps its own prefab even if it asks for a progress bar.
    const bool isCurrency = dynamic_cast<Game::CollectCurrencyGoal*>(&goal);
    const TemplateAsset& prefab = isCurrency                    ? currencyGoalViewPrefab
                                  : goal.ShouldUseProgressBar() ? progressGoalViewPrefab
                                                                : amountGoalViewPrefab;
    SceneObject& object = GetWorld().pools.Spawn(*prefab, &horizontalLayout->GetObject());
    IGoalView& view = *object.Get<IGoalView>();
    view.Initialize(*goal.GoalViewCreator());
    view.UpdateProgressAmount(goal.ProgressAmount());
    goalViewDic[&goal] = view;
    // The row isn't arranged here; the caller does that once with UpdateLayout after adding its
    // goals.
    horizontalLayout->AddItemToLayout(view.GetRectTransform(), false);
    flyingGoalsParent->MoveToLastSibling(); // icons fly above the counters
}

IGoalView* GoalsView::GetGoalView(const Game::IGoal& goal) const {
    const auto* found = goalViewDic.Find(&goal);
    return found ? found->Get() : nullptr;
}

bool GoalsView::RemoveView(const Game::IGoal& goal) {
    IGoalView* view = GetGoalView(goal);
    if (!view) return false;
    // Forgotten before the animation starts, so a second call returns false and IsEmpty no longer
    // counts it.
    goalViewDic.erase(&goal);
    horizontalLayout->RemoveItemFromLayout(view->GetRectTransform(), false);
    // The reference is checked again at the end, as the view may be gone by then.
    view->PlayCompleteAndHide([this, view = Ref(view)] {
        if (view) GetWorld().pools.Despawn(view->GetRectTransform().GetObject());
    });
    UpdateLayout(false);
    return true;
}

void GoalsView::UpdateLayout(bool isImmediate) {
    horizontalLayout->UpdateCurrentLayout(isImmediate ? nullptr : &updateLayoutAnimationInfo);
}

// Counters that are already leaving aren't in the map; their own closing action despawns them.
void GoalsView::DespawnAll() {
    horizontalLayout->ClearLayout(false);
    for (const auto& [goal, view] : goalViewDic)
        if (view) GetWorld().pools.Despawn(view->GetRectTransform().GetObject());
    goalViewDic.clear();
}

} // namespace View

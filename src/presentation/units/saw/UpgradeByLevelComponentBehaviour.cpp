/*
 * Swaps the saw's model as its level rises, and plays an effect and a sound at each change of
 * level. The model outlives a connection: on the next one its renderers are added to the view
 * again, and it is replaced only if the level asks for another entry.
 */
#include "presentation/units/saw/UpgradeByLevelComponentBehaviour.h"

#include "engine/scene/ComponentType.h"
#include "presentation/units/UnitBehaviour.h"
#include "presentation/units/sounds/ILoopSoundsComponentBehaviour.h"

COMPONENT(View::Units::UpgradeByLevelComponentBehaviour)

namespace View::Units {

void UpgradeByLevelComponentBehaviour::OnInitialize() {
    if (currentVisual) // the connection has forgotten everything that was added to the view
        for (auto* renderer : currentVisual->RendererObjects())
            UnitBehaviour().View().AddAdditionalRenderer(*renderer);
    UpdateVisual();
    Listen(ConnectedUnitComponent().OnLevelChanged.Subscribe(
        [this](UnitLevelComponent&, int) { UnitLevelComponent_OnLevelChanged(); }));
}

void UpgradeByLevelComponentBehaviour::UpdateVisual() {
    // With entries for 1 and 5, level 3 finds 5 and steps back to 1, while level 5 finds the end
    // and steps back to 5. A level below the first entry changes nothing.
    auto entry = visualsByLevel.upper_bound(ConnectedUnitComponent().Level());
    if (entry == visualsByLevel.begin()) return;
    --entry;
    if (entry->first == currentVisualLevel || !entry->second) return;
    auto& view = UnitBehaviour().View();
    if (currentVisual) {
        // Listeners hear of the removal while the old model still exists, and the view lets go of
        // its renderers before they are destroyed.
        OnRemoved.Raise(*currentVisual);
        for (auto* renderer : currentVisual->RendererObjects()) view.RemoveAdditionalRenderer(*renderer);
        currentVisual->GetObject().Destroy();
    }
    currentVisualLevel = entry->first;
    SceneObject& model =
        GetWorld().Instantiate(entry->second->GetRoot(), UnitBehaviour().visualTransform.Get());
    currentVisual = model.Get<VisualBehaviour>();
    for (auto* renderer : currentVisual->RendererObjects()) view.AddAdditionalRenderer(*renderer);
    OnAdded.Raise(*currentVisual);
}

void UpgradeByLevelComponentBehaviour::UnitLevelComponent_OnLevelChanged() {
    UpdateVisual();
    auto* effect = levelUpEffectGenerationInfo.CreateAndPlayEffect(GetTransform().GetPosition(), {},
                                                                   GetObject().GetParent());
    if (effect) effect->GetTransform().SetLocalScale(UnitBehaviour().CurrentMainScale());
    PlaySound(upgradeSound);
}

} // namespace View::Units

/*
 * Builds the row from pooled hearts and returns each to its pool, at once or when its fade ends.
 */
#include "presentation/announcers/InGameHealthBar.h"

#include "engine/scene/ComponentType.h"
#include "engine/scene/Pools.h"
#include "engine/scene/World.h"

COMPONENT(View::Level::InGameHealthBar)

namespace View::Level {

void InGameHealthBar::Show(int healthCount, Callback callback) {
    DespawnAll();
    for (int i = 0; i < healthCount; ++i) {
        SceneObject& object = GetWorld().pools.Spawn(*healthPrefab, parent.Get());
        // Centres the row on the parent: three hearts at distance 1 stand at -1, 0 and 1.
        object.transform.SetLocalPosition(
            {(float(i) - float(healthCount - 1) * 0.5f) * distanceBetween, 0, 0});
        healthViews.emplace_back(*object.Get<HealthInGameView>())->Show(i == 0 ? callback : nullptr);
    }
    // No heart is there to carry the callback, so it is called here.
    if (healthCount == 0 && callback) callback();
}

void InGameHealthBar::Hide(Callback callback) {
    // Emptying the list first keeps a later Show or DespawnAll away from hearts that still fade;
    // each despawns itself.
    const auto hiding = std::exchange(healthViews, {});
    for (const auto& view : hiding)
        view->HideHealth(
            [&object = view->GetObject(), callback = view == hiding.back() ? callback : nullptr] {
                object.GetWorld()->pools.Despawn(object);
                if (callback) callback();
            });
}

void InGameHealthBar::DespawnAll() {
    for (const auto& view : std::exchange(healthViews, {}))
        if (view) GetWorld().pools.Despawn(view->GetObject());
}

} // namespace View::Level

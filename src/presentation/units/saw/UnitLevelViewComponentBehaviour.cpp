/*
 * Hangs a size badge on the saw's view and keeps it in step with the unit's level component. Setup
 * creates the badge hidden and fills it in; the first positive gain of experience shows it, later
 * gains move its size factor, and a change of level rewrites both size and factor. Teardown takes
 * the badge down.
 */
#include "presentation/units/saw/UnitLevelViewComponentBehaviour.h"

#include "app/shell/GameExtensions.h"
#include "engine/scene/ComponentType.h"

#include <utility>

COMPONENT(View::Units::UnitLevelViewComponentBehaviour)

namespace View::Units {

void UnitLevelViewComponentBehaviour::OnInitialize() {
    uiElementsShower = Game::Extensions::GameExtensions::Resolve<UiElementsShower>();
    if (!uiElementsShower || !playerLevelUiPrefab) return;
    playerLevelUi = uiElementsShower->TryAddLinkedUiElement<PlayerLevelUi>(
        LinkTransform(), *playerLevelUiPrefab, screenOffset);
    if (!playerLevelUi) return;
    UnitLevelComponent& level = ConnectedUnitComponent();
    playerLevelUi->Hide(); // where nothing makes the saw grow, nobody asks for its size
    isShown = false;
    playerLevelUi->UpdateSize(level);
    playerLevelUi->UpdateSizeFactor(level.CurrentLevelFactor(), true);
    // The flag flips at the first real gain, so Show runs once per connection.
    Listen(level.OnExperienceAdded.Subscribe([this, &level](int amount, ExperiencePlacement) {
        if (!playerLevelUi || amount <= 0) return;
        if (!std::exchange(isShown, true)) playerLevelUi->Show();
        playerLevelUi->UpdateSizeFactor(level.CurrentLevelFactor());
    }));
    Listen(level.OnLevelChanged.Subscribe([this](UnitLevelComponent& level, int) {
        if (!playerLevelUi) return;
        playerLevelUi->UpdateSize(level);
        playerLevelUi->UpdateSizeFactor(level.CurrentLevelFactor(), true);
    }));
}

void UnitLevelViewComponentBehaviour::OnDeitilitalize() {
    // The shower needs the badge's pointer, so this comes before the reference is cleared.
    if (uiElementsShower) uiElementsShower->TryRemoveLinkedElement(&LinkTransform(), playerLevelUi.Get());
    playerLevelUi = nullptr;
}

} // namespace View::Units

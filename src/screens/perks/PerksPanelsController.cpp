/*
 * Fills the bag's and the saw's panels in the window before a level, and opens their info windows.
 * The constructor asks each manager's conditions and shows the panel as locked or with its
 * progress; the saw's panel may also be hidden altogether. Clicks on the info buttons lead to
 * OpenInfo, where both panels share one infoWindow.
 */
#include "screens/perks/PerksPanelsController.h"

#include "app/flow/LevelReachedCondition.h"
#include "foundation/service/ApiService.h"
#include "screens/perks/PerksInfoWindows.h"

namespace View {

// The panels are filled just this once, so later changes in the managers don't reach a window that
// is already there.
PerksPanelsController::PerksPanelsController(const PerksServices& services, PlayerLevelWindow& window,
                                             Game::DifficultyType difficultyType)
    : services(services) {
    ShowGardenersBag(window);
    ShowTurboSaw(window, difficultyType);
}

void PerksPanelsController::ShowGardenersBag(PlayerLevelWindow& window) {
    const auto& bag = services.gardenersBagManager;
    const auto& looks = services.gardenersBagViewConfig;
    window.gardenersBagBackground->GetObject().SetActive(true);
    window.bagName->text = ApiService::Instance()->GetLocalizedString(looks.bagNameKey);
    window.gardenerBagIcon->sprite = looks.GetIconForLevel(bag.CurrentLevel());
    // A locked bag returns here and so gets neither progress nor a handler for its info button.
    if (!bag.AvailableCondition().IsPassed())
        return window.LockGardenersBag(
            Game::LevelReachedCondition::GetTargetLevelOf(bag.AvailableCondition()));
    window.SetGardenersBagProgress(bag.CurrentLevel(), bag.MaxLevel());
    // The handler keeps a reference to the window, which therefore has to live as long as clicks
    // can arrive.
    clicks.push_back(window.gardenersBagInfoButton->OnClick.Subscribe(
        [this, &window](CustomButton&) { OpenInfo<GardenersBagInfoWindowController>(window); }));
}

void PerksPanelsController::ShowTurboSaw(PlayerLevelWindow& window, Game::DifficultyType difficultyType) {
    const auto& saw = services.turboSawManager;
    // Two conditions give three outcomes: hidden if this one fails, locked if just the one below
    // fails, and progress if both pass.
    if (!saw.ShowInUiCondition().IsPassed()) return window.HideTurboSaw();
    TurboSawView& view = *window.turboSawView;
    view.SetDifficulty(difficultyType);
    view.Initialize(ApiService::Instance()->GetLocalizedString(TurboSawViewConfig::TURBO_SAW_NAME_KEY),
                    services.turboSawViewConfig.Icon());
    if (!saw.AvailableCondition().IsPassed())
        return view.Lock(Game::LevelReachedCondition::GetTargetLevelOf(saw.AvailableCondition()));
    view.SetProgress(saw.CurrentProgress(), saw.MaxProgress());
    clicks.push_back(view.infoButton->OnClick.Subscribe(
        [this, &window](CustomButton&) { OpenInfo<TurboSawInfoWindowController>(window); }));
}

// The template can be defined in this source file because both of its uses are here too.
template <class Controller> void PerksPanelsController::OpenInfo(PlayerLevelWindow& window) {
    // While one info window is open, a click on either button does nothing, and no second
    // controller is built.
    if (!infoWindow.IsOpen()) infoWindow.OpenInPlaceOf(window, std::make_unique<Controller>(services));
}

} // namespace View

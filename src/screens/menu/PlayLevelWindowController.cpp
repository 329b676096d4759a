/*
 * Joins the parts of the window before a level: the choice of pre-boosters, the perks panels and,
 * while the race can be joined, an offer to do so. The parts are built on the window that the base
 * provides, and the clicks are connected after them.
 */
#include "screens/menu/PlayLevelWindowController.h"

#include "screens/menu/DaduvivorUvavazJoinView.h"

namespace View {

PlayLevelWindowController::PlayLevelWindowController(const BoostersServices& boosters,
                                                     const PerksServices& perks, const RaceServices& race,
                                                     int levelNumber, Game::DifficultyType difficultyType,
                                                     std::function<void(const PreBoosters&)> onPlayClicked)
    : WindowController(perks.windowManager),
      preBoosters(boosters, window->SortingOrder() + 5, window->preBoosterButtonPrefab,
                  *window->preBoostersLayout),
      perksPanels(perks, *window, difficultyType),
      choices(preBoosters.OnSelected.Subscribe([this](const auto& booster) { OnSelected.Raise(booster); })),
      playClicks(window->playButton->OnClick.Subscribe(
          [this, onPlayClicked = std::move(onPlayClicked)](CustomButton&) {
              // The selection is read at the moment of the press, so later changes of mind count.
              // Only the close button hides the window here.
              onPlayClicked(preBoosters.GetSelectedBoosters());
          })),
      closeClicks(window->closeButton->OnClick.Subscribe([this](CustomButton&) { Hide(); })) {
    window->SetLevel(levelNumber, difficultyType);
    if (race.GetModel().CanJoin()) OfferRace(race);
    // Raised last, so listeners receive a window with its level set and the race offer in place.
    OnOpened.Raise(*this);
}

void PlayLevelWindowController::OfferRace(const RaceServices& race) {
    auto& view =
        *window->GetWorld()
             .Instantiate(window->daduvivorUvavazJoinViewPrefab->GetRoot(), window->sunflowerViewParent.Get())
             .Get<DaduvivorUvavazJoinView>();
    // The state is read again after the request, and the join animation plays only if the race has
    // moved to Playing by then.
    view.Show(race.uiManager.GetEventName(), [&view, &model = race.GetModel()] {
        model.RequestToJoin();
        if (model.CurrentState() == Race::State::Playing) view.PlayAcceptJoinAnimation();
    });
    window->DaduvivorUvavazActive(view.showhideAnimations);
    race.uiManager.OnJoinAvailable.Raise("play_level_join");
}

void PlayLevelWindowController::Dispose() {
    WindowController::Dispose();
    preBoosters.Dispose();
    choices.End();
    playClicks.End();
    closeClicks.End();
}

} // namespace View

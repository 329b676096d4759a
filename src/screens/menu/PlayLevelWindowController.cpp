#include "screens/menu/PlayLevelWindowController.h"

namespace View {

PlayLevelWindowController::PlayLevelWindowController(const BoostersServices& boosters,
                                                     const PerksServices& perks, int levelNumber,
                                                     Game::DifficultyType difficultyType,
                                                     std::function<void()> onPlayClicked)
    : WindowController(perks.windowManager),
      preBoosters(boosters, window->SortingOrder() + 5, window->preBoosterButtonPrefab,
                  *window->preBoostersLayout),
      perksPanels(perks, *window, difficultyType),
      choices(preBoosters.OnSelected.Subscribe([this](const auto& booster) { OnSelected.Raise(booster); })),
      playClicks(window->playButton->OnClick.Subscribe(
          [onPlayClicked = std::move(onPlayClicked)](CustomButton&) { onPlayClicked(); })),
      closeClicks(window->closeButton->OnClick.Subscribe([this](CustomButton&) { Hide(); })) {
    window->SetLevel(levelNumber, difficultyType);
    OnOpened.Raise(*this);
}

void PlayLevelWindowController::Dispose() {
    WindowController::Dispose();
    preBoosters.Dispose();
    choices.End();
    playClicks.End();
    closeClicks.End();
}

} // namespace View

#include "screens/menu/PlayLevelWindowController.h"

namespace View {

PlayLevelWindowController::PlayLevelWindowController(const PerksServices& perks, int levelNumber,
                                                     Game::DifficultyType difficultyType,
                                                     std::function<void()> onPlayClicked)
    : WindowController(perks.windowManager), perksPanels(perks, *window, difficultyType),
      playClicks(window->playButton->OnClick.Subscribe(
          [onPlayClicked = std::move(onPlayClicked)](CustomButton&) { onPlayClicked(); })),
      closeClicks(window->closeButton->OnClick.Subscribe([this](CustomButton&) { Hide(); })) {
    window->SetLevel(levelNumber, difficultyType);
    OnOpened.Raise(*this);
}

void PlayLevelWindowController::Dispose() {
    WindowController::Dispose();
    playClicks.End();
    closeClicks.End();
}

} // namespace View

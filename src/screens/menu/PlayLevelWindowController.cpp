#include "screens/menu/PlayLevelWindowController.h"

namespace View {

PlayLevelWindowController::PlayLevelWindowController(WindowManager& windowManager, int levelNumber,
                                                     Game::DifficultyType difficultyType,
                                                     std::function<void()> onPlayClicked)
    : WindowController(windowManager),
      playClicks(window->playButton->OnClick.Subscribe(
          [onPlayClicked = std::move(onPlayClicked)](CustomButton&) { onPlayClicked(); })),
      closeClicks(window->closeButton->OnClick.Subscribe([this](CustomButton&) { Hide(); })) {
    window->SetLevel(levelNumber, difficultyType);
    window->HideTurboSaw();
    OnOpened.Raise(*this);
}

void PlayLevelWindowController::Dispose() {
    WindowController::Dispose();
    playClicks.End();
    closeClicks.End();
}

} // namespace View

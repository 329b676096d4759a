/*
 * Wires the bonus level window: one button only hides it, the other hides it and then runs the
 * callback given by the caller.
 */
#include "screens/windows/FeatureWindows.h"

COMPONENT(View::BonusLevelInfoWindow)
COMPONENT(View::FeatureActiveWindow)
COMPONENT(View::FeaturePromotionalWindow)

namespace View {

BonusLevelInfoWindowController::BonusLevelInfoWindowController(WindowManager& windowManager,
                                                               std::function<void()> onPlayClicked)
    : WindowController(windowManager),
      closeClicks(window->closeButton->OnClick.Subscribe([this](CustomButton&) { Hide(); })),
      playClicks(window->playButton->OnClick.Subscribe(
          [this, onPlayClicked = std::move(onPlayClicked)](CustomButton&) {
              // The window is told to hide before the callback runs, so whatever the callback
              // opens comes after that.
              Hide();
              onPlayClicked();
          })) {}

void BonusLevelInfoWindowController::Dispose() {
    WindowController::Dispose();
    closeClicks.End();
    playClicks.End();
}

} // namespace View

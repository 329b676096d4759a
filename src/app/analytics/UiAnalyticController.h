#pragma once

#include "foundation/service/ApiService.h"
#include "ui/buttons/ButtonAnalyticPlacement.h"
#include "ui/windows/WindowManager.h"

namespace Game {

/// Reports which windows are shown, and which buttons are clicked meanwhile.
class UiAnalyticController final {
public:
    /// The window manager must outlive it.
    explicit UiAnalyticController(WindowManager& windowManager)
        : windows(windowManager.OnWindowShown.Subscribe([this](BaseWindow& window) {
              currentScreenName = ButtonAnalyticPlacement::GetScreenName(window.GetObject());
              ApiService::Instance()->TrackEvent("screen", 0, 0, 0, currentScreenName);
          })),
          clicks(ButtonAnalyticPlacement::OnButtonClicked.Subscribe([this](const std::string& buttonId) {
              ApiService::Instance()->TrackEvent("click", 0, 0, 0, buttonId, currentScreenName);
          })) {}

private:
    std::string currentScreenName; // also when that window is closed
    Subscription windows, clicks;
};

} // namespace Game

#pragma once

#include "app/config/LivesViewConfig.h"
#include "screens/lives/LivesBar.h"
#include "screens/lives/LivesRefillWindowController.h"
#include "ui/windows/OpenedWindow.h"

namespace View {

/// Keeps a lives bar up to date; a tap on it offers more.
class LivesBarController final {
public:
    using Services = LivesRefillWindowController::Services;

    LivesBarController(LivesBar& livesBar, std::string placement,
                       const VortaConfigs::Lives::LivesViewConfig& livesViewConfig, const Services& services,
                       bool canTapOnBar = true);

    /// Only the window that it has opened.
    void Hide(bool isImmediate = false) { refillWindow.Close(isImmediate); }
    void Dispose() { subscriptions.clear(); }

private:
    void UpdateBar();
    void LivesBar_OnClick();

    const Ref<LivesBar> livesBar;
    const std::string placement;
    const Services services;
    const bool canTapOnBar;
    OpenedWindow refillWindow;
    std::vector<Subscription> subscriptions;
};

} // namespace View

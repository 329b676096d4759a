#pragma once

#include "app/config/LivesViewConfig.h"
#include "screens/lives/LivesBar.h"
#include "screens/lives/LivesRefillWindowController.h"

#include <optional>

namespace View {

/// Keeps a lives bar up to date; a tap on it offers more.
class LivesBarController final {
public:
    using Services = LivesRefillWindowController::Services;

    LivesBarController(LivesBar& livesBar, std::string placement,
                       const VortaConfigs::Lives::LivesViewConfig& livesViewConfig, const Services& services,
                       bool canTapOnBar = true);

    /// Only the window that it has opened.
    void Hide(bool isImmediate = false);
    void Dispose();

private:
    void UpdateBar();
    void LivesBar_OnClick();

    const Ref<LivesBar> livesBar;
    const std::string placement;
    const Services services;
    const bool canTapOnBar;
    std::optional<LivesRefillWindowController> livesRefillWindowController; // the last one
    std::vector<Subscription> subscriptions;
};

} // namespace View

/*
 * Declares the rating window and a controller that only hands it the address. Unlike its
 * neighbours, the window handles its own clicks: it subscribes in Show and lets go in Dispose.
 */
#pragma once

#include "ui/buttons/CustomButton.h"
#include "ui/windows/WindowController.h"

namespace View {

/// Asks once how the player likes the game. Who likes it is led to the store.
class RateUsWindow final : public BaseWindow {
public:
    Ref<CustomButton> laterButton, rateButton;
    std::vector<Ref<CustomButton>> starsButton;
    // Runs parallel to starsButton: the same index means the same star, so it needs at least as
    // many entries.
    std::vector<Ref<BaseAnimation>> starsButtonAnimation; // lit
    float delayBetweenStar = 0.07f;                       // seconds

    bool ShouldStopLevel() const override { return false; }
    void SetRateUsUrl(std::string url) { rateUsUrl = std::move(url); }
    /// From 0.
    void ChangeStar(int number);

    // Each call adds subscriptions for all buttons, so one showing should be followed by Dispose
    // before the next.
    void Show(const std::string& shownWindowPlacement = EMPTY_PLACEMENT) override;

private:
    void Rate();
    void OnHideStarted() override;
    void Dispose() override { clicks.clear(); }

    // Zero until a star is picked, then the index plus one. ChangeStar shows the rate button only
    // on leaving zero.
    int currentRate = 0;
    std::string rateUsUrl;
    // Kept so that a new pick can cancel stars not yet lit.
    std::vector<Ref<Tween>> lighting;
    std::vector<Subscription> clicks;
    BOOST_DESCRIBE_CLASS(RateUsWindow, (BaseWindow),
                         (laterButton, rateButton, starsButton, starsButtonAnimation, delayBetweenStar), (),
                         ())
};

class RateUsWindowController final : public WindowController<RateUsWindow> {
public:
    RateUsWindowController(WindowManager& windowManager, std::string rateUsUrl)
        : WindowController(windowManager) {
        window->SetRateUsUrl(std::move(rateUsUrl));
    }
};

} // namespace View

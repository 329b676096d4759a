#pragma once

#include "meta/coins/CurrencyBar.h"
#include "meta/lives/LivesModel.h"
#include "ui/buttons/CurrencyButton.h"
#include "ui/windows/BaseWindow.h"

namespace View {

/// Offers lives for coins, or for an advertisement.
class LivesRefillWindow final : public BaseWindow {
public:
    Ref<Label> titleText, livesCountText, timerText;
    Ref<CustomButton> closeButton, adsRefillButton;
    Ref<Label> adsLivesText; // how many lives an advertisement brings
    Ref<CurrencyButton> purchaseRefillButton;
    Ref<View::CurrencyBar> currencyBar;

    bool ShouldStopLevel() const override { return true; }
    /// The lives must outlive it.
    void UpdateInfo(const Core::Lives::Model& lives);
    /// The other button moves into the middle.
    void HideAdsRefill();

    void Update(float deltaTime) override;

private:
    const Core::Lives::Model* model = nullptr;
    BOOST_DESCRIBE_CLASS(LivesRefillWindow, (BaseWindow),
                         (titleText, livesCountText, timerText, closeButton, adsRefillButton, adsLivesText,
                          purchaseRefillButton, currencyBar),
                         (), ())
};

} // namespace View

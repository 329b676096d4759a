#pragma once

#include "foundation/extensions/TimeConvertExtensions.h"
#include "meta/coins/CurrencyBar.h"
#include "meta/lives/LivesModel.h"
#include "ui/buttons/CurrencyButton.h"
#include "ui/windows/BaseWindow.h"

namespace View {

/// Offers lives for coins, or for an advertisement.
class LivesRefillWindow final : public BaseWindow {
public:
    Ref<Label> titleText;
    // All of them show the same.
    std::vector<Ref<Label>> livesCountTexts, timerTexts;
    TimeConvert timerType = TimeConvert::Minutes | TimeConvert::Seconds;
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
                         (titleText, livesCountTexts, timerTexts, timerType, closeButton, adsRefillButton,
                          adsLivesText, purchaseRefillButton, currencyBar),
                         (), ())
};

} // namespace View

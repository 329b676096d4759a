/*
 * Writes the lives and the countdown into the labels, and locks both refill buttons while the
 * lives are full. `UpdateInfo` has to come before the countdown can run, as it stores the model
 * that `Update` reads.
 */
#include "screens/lives/LivesRefillWindow.h"

#include "screens/lives/LifeTime.h"

COMPONENT(View::LivesRefillWindow)

namespace View {

void LivesRefillWindow::UpdateInfo(const Core::Lives::Model& lives) {
    model = &lives;
    for (const auto& text : livesCountTexts) text->text = std::to_string(lives.Lives());
    for (CustomButton* button : {purchaseRefillButton->button.Get(), adsRefillButton.Get()})
        if (lives.IsMaxLives())
            button->Lock();
        else
            button->Unlock();
    // Fills in the time at once instead of waiting for the next update.
    Update(0);
}

void LivesRefillWindow::HideAdsRefill() {
    adsRefillButton->GetObject().SetActive(false);
    RectTransform& purchase = *purchaseRefillButton->GetObject().Get<RectTransform>();
    purchase.SetAnchoredPosition({0, purchase.GetAnchoredPosition().y});
}

void LivesRefillWindow::Update(float) {
    // With full lives no time is running, so the timer labels keep their last text.
    if (!model || model->IsMaxLives()) return;
    for (const auto& text : timerTexts) ShowLifeTime(*text, model->LeftRecoveringTime, timerType);
}

} // namespace View

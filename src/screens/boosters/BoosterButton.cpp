/*
 * Fills a booster's button and passes its clicks on with the booster's type; the component macros
 * for the other two views stand here too.
 */
#include "screens/boosters/BoosterButton.h"

#include "screens/boosters/BoosterWithTextView.h"

COMPONENT(View::BoosterButton)
COMPONENT(View::BoosterLockedView)
COMPONENT(View::BoosterWithTextView)

namespace View {

void BoosterButton::Initialize(const Asset<Texture>& icon, BoosterType newType) {
    type = newType;
    boosterIcon->sprite = icon;
    EnableTimer(false);
    clicks = button->OnClick.Subscribe([this](CustomButton&) { OnClicked.Raise(type); });
}

void BoosterButton::UpdateAmount(int amount) {
    // Only zero shows the buy image.
    buyImage->SetActive(amount == 0);
    amountObject->SetActive(amount != 0);
    amountText->text = std::to_string(amount);
}

} // namespace View

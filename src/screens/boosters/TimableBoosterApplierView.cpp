#include "screens/boosters/TimableBoosterApplierView.h"

COMPONENT(View::TimableBoosterApplierView)

namespace View {

void TimableBoosterApplierView::Show(const Asset<Texture>& icon) {
    boosterIcon->sprite = icon;
    animationPlayer.Show(showHideAnimations);
}

void TimableBoosterApplierView::HideAndDestroy() {
    animationPlayer.Hide(showHideAnimations, false, [this] { GetObject().Destroy(); });
}

void TimableBoosterApplierView::UpdateTime(float leftTime, float allTime) {
    sliderImage->SetValue(leftTime / allTime);
    const int seconds = int(leftTime);
    if (seconds == std::exchange(shownSeconds, seconds)) return;
    const std::string rest = std::to_string(seconds % 60);
    timerText->text = std::to_string(seconds / 60) + (rest.size() < 2 ? ":0" : ":") + rest;
}

} // namespace View

/*
 * Fills a card with an icon, a bar and a time text, and keeps its object until the hide animation
 * has ended.
 */
#include "screens/boosters/TimableBoosterApplierView.h"

#include "foundation/extensions/TimeConvertExtensions.h"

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
    // The bar gets the share that is left: 15 of 60 seconds give 0.25. allTime must be above 0.
    sliderImage->SetValue(leftTime / allTime);
    timerText->text =
        ToTimeFormat(double(leftTime), {.convertType = TimeConvert::Minutes | TimeConvert::Seconds,
                                        .totalsValues = TimeConvert::Minutes,
                                        .singleDigitTimes = TimeConvert::Minutes});
}

} // namespace View

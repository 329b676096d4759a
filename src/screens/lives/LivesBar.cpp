/*
 * Shows the number of lives or the infinite icon, together with a text that is either the "full"
 * message or a countdown. `UpdateLives` redraws everything after a change of the model, while
 * `Update` only keeps the time running.
 */
#include "screens/lives/LivesBar.h"

#include "foundation/service/ApiService.h"
#include "screens/lives/LifeTime.h"

COMPONENT(View::LivesBar)

namespace View {

void LivesBar::CanTapOnBar(bool canTap) {
    if (canTap)
        clickButton->Unlock();
    else
        clickButton->Lock();
    plusIcon->SetActive(canTap);
}

void LivesBar::UpdateLives() {
    SetCount(float(model->Lives()));
    countText->SetEnabled(!model->IsInfiniteLives());
    infiniteLivesIcon->SetEnabled(model->IsInfiniteLives());
    // The message is written once here and stays, because `Update` leaves early in this state.
    if (model->IsMaxLives() && !model->IsInfiniteLives())
        livesRecoveringTime->text = ApiService::Instance()->GetLocalizedString(FULL_LIVES_KEY);
    else
        Update(0);
}

void LivesBar::Update(float) {
    if (!model || (model->IsMaxLives() && !model->IsInfiniteLives())) return;
    const TimeSpan left = model->IsInfiniteLives() ? model->LeftInfiniteLivesTime : model->LeftRecoveringTime;
    // The hour itself belongs to the short form, since 59:59.5 is rounded up to "60:00".
    if (left <= TimeSpan(0, 1, 0, 0))
        return ShowLifeTime(*livesRecoveringTime, left, timeConvertLessThanHour);
    ShowLifeTime(*livesRecoveringTime, left,
                 {.convertType = timeConvertMoreThanHour,
                  .useLetters = true,
                  .separator = ' ',
                  .allowZero = timeMoreThanHourAllowZero,
                  .depth = 2,
                  .singleDigitTimes = TimeConvert::All});
}

} // namespace View

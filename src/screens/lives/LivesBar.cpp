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
    if (model->IsMaxLives() && !model->IsInfiniteLives())
        livesRecoveringTime->text = ApiService::Instance()->GetLocalizedString(FULL_LIVES_KEY);
    else
        Update(0);
}

void LivesBar::Update(float) {
    if (!model || (model->IsMaxLives() && !model->IsInfiniteLives())) return;
    ShowLifeTime(*livesRecoveringTime,
                 model->IsInfiniteLives() ? model->LeftInfiniteLivesTime : model->LeftRecoveringTime);
}

} // namespace View

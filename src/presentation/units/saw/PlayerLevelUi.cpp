/*
 * Shows and hides the badge, writes the level as text and fills the bar. UpdateSizeFactor mostly
 * sets just a target, and Update moves the shown value towards it frame by frame.
 */
#include "presentation/units/saw/PlayerLevelUi.h"

#include "engine/scene/ComponentType.h"
#include "foundation/extensions/FloatExtensions.h"
#include "foundation/service/ApiService.h"
#include "ui/texts/FormatText.h"
#include "units/components/UnitLevelComponent.h"

COMPONENT(View::Units::PlayerLevelUi)

namespace View::Units {

void PlayerLevelUi::Show() { animationPlayer.Show(showHideAnimation); }

void PlayerLevelUi::Hide() { animationPlayer.Hide(showHideAnimation, true); }

void PlayerLevelUi::UpdateSize(const UnitLevelComponent& level) {
    ApiService* texts = ApiService::Instance();
    // Without the service there are no texts, and the label keeps what it says.
    if (!texts) return;
    levelText->text = level.IsMaxLevel() ? texts->GetLocalizedString(MAX_SIZE_KEY)
                                         : FormatText(texts->GetLocalizedString(SIZE_FORMAT_KEY),
                                                      {std::to_string(level.Level())});
}

void PlayerLevelUi::UpdateSizeFactor(float factor, bool isImmediate) {
    targetFillingValue = factor;
    // Both values become equal, so Update has nothing left to do.
    if (isImmediate) levelFilling->SetValue(currentFillingValue = factor);
}

void PlayerLevelUi::Update(float deltaTime) {
    if (Approximately(currentFillingValue, targetFillingValue)) return;
    const float step = fillingSpeed * deltaTime;
    // At speed 1 a frame of 0.1 s takes 0.2 to 0.3 on the way to 0.5. The clamp lets the last step
    // end on the target, and works downwards as well.
    currentFillingValue += std::clamp(targetFillingValue - currentFillingValue, -step, step);
    levelFilling->SetValue(currentFillingValue);
}

} // namespace View::Units

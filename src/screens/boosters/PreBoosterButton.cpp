/*
 * Draws the states of a pre-booster button: an amount or a plus, a check mark, a free badge or a
 * lock. These states share the green marker and the amount object, so a later call overrides what
 * an earlier one showed, and the caller's order matters. Clicks are passed on until Lock sets
 * lockedInfo; after that they shake the lock instead.
 */
#include "screens/boosters/PreBoosterButton.h"

#include "ui/animations/Shake.h"
#include "ui/texts/FormatText.h"
#include "ui/texts/UniversalTexts.h"

COMPONENT(View::PreBoosterLockedInfoBehaviour)
COMPONENT(View::PreBoosterButton)

namespace View {

void PreBoosterLockedInfoBehaviour::SetLevel(int level) {
    lockedLevelText->text = FormatText(UniversalTexts::lvlNameContainer.Name(), {std::to_string(level)});
}

void PreBoosterLockedInfoBehaviour::DoShake() {
    if (shakeTween) return;
    shakeTween = ShakeRotation(*locker, shakeDuration, shakeStrength, shakeVibrato, randomness);
}

void PreBoosterButton::Initialize(const Asset<Texture>& icon) {
    boosterIcon->sprite = icon;
    clicks = button->OnClick.Subscribe([this](CustomButton&) {
        // Asked at each click and not when subscribing, so that a Lock call after Initialize still
        // takes effect.
        if (lockedInfo)
            lockedInfo->DoShake();
        else
            OnClicked.Raise();
    });
}

/// Null for no marker at all.
void PreBoosterButton::ShowMarker(Ref<SceneObject> mark) {
    // The green marker is on with either mark. Passing plusMarkObject turns the plus on and the
    // check mark off; null turns off all three.
    greenMarkerObject->SetActive(bool(mark));
    checkMarkObject->SetActive(mark == checkMarkObject);
    plusMarkObject->SetActive(mark == plusMarkObject);
}

void PreBoosterButton::UpdateAmount(int amount) {
    ShowMarker(amount > 0 ? nullptr : plusMarkObject);
    amountObject->SetActive(amount > 0);
    amountText->text = std::to_string(amount);
}

void PreBoosterButton::SetSelected(bool isSelected) {
    backgroundImage->sprite = isSelected ? selectedSprite : defaultSprite;
    // Deselecting clears the marker and does not bring back a plus; only UpdateAmount shows that.
    ShowMarker(isSelected ? checkMarkObject : nullptr);
    if (!selectedEffectHandler) return;
    if (isSelected)
        selectedEffectHandler->PlayLoopingEffect(true);
    else
        selectedEffectHandler->StopEffect();
}

void PreBoosterButton::SetFree() {
    // The badge must exist before the children are counted below: four children become five, and
    // the marker moves to index 4, behind the badge in the order.
    GetWorld().Instantiate(freeObjectPrefab->GetRoot(), &GetObject());
    greenMarkerObject->SetActive(false);
    greenMarkerObject->SetSiblingIndex(GetObject().GetChildCount() - 1); // it lies on top when it comes back
    amountObject->SetActive(false);
}

void PreBoosterButton::Lock(int levelToOpen) {
    lockedInfo = GetWorld()
                     .Instantiate(lockedInfoPrefab->GetRoot(), &GetObject())
                     .Get<PreBoosterLockedInfoBehaviour>();
    lockedInfo->SetLevel(levelToOpen);
    ShowMarker(nullptr);
    amountObject->SetActive(false);
    boosterIconParent->alpha = LOCKED_ICON_ALPHA;
    backgroundImage->sprite = lockedSprite;
}

} // namespace View

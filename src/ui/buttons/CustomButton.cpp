/*
 * Joins a clickable, a picture, a text and optional animations into one button. Created fills the
 * references left out, applies a starting lock and then passes the clickable's clicks to
 * ButtonClicked. Locking changes the look, the press animation and one switch of the clickable.
 * Hiding turns the clickable off without marking the button as locked, so that Show can tell the
 * two apart.
 */
#include "ui/buttons/CustomButton.h"

#include "foundation/sound/SoundManager.h"

COMPONENT(QorCommon::CustomButton)

namespace QorCommon {

void CustomButton::ObjectSwitch::Work() const {
    if (enabledObject) enabledObject->SetActive(true);
    if (disabledObject) disabledObject->SetActive(false);
}

void CustomButton::Created() {
    // This comes before Lock, which needs the clickable and would otherwise overwrite the sprite
    // and text look that are to be remembered as normal.
    TakeDefaults();
    if (isLockedOnStart) Lock();
    clicks = button->OnClick.Subscribe([this] { ButtonClicked(); });
    if (!shouldUsePressedScaleAnimation) return;
    pressedButtonAnimationController = std::make_unique<PressedButtonAnimationController>(*this);
    // A lock made above came before the controller existed and did not reach it, so the state is
    // handed over now.
    SetAnimationLocked(isLocked);
}

void CustomButton::TakeDefaults() {
    SceneObject& object = GetObject();
    if (!button) button = object.GetOrAdd<Clickable>();
    if (!buttonImage) buttonImage = object.Get<Image>();
    if (!showHideAnimation) showHideAnimation = object.Get<BaseAnimation>();
    if (!buttonText) buttonText = object.GetBelow<Label>();
    // A sprite without a name counts as not authored, here as in the lock and unlock looks.
    if (buttonImage && normalSprite.GetName().empty()) normalSprite = buttonImage->sprite;
    if (!buttonText) return;
    if (!normalTextColor) normalTextColor = buttonText->color;
    if (!normalTextMaterial) normalTextMaterial = {buttonText->outlineColor, buttonText->outlineWidth};
}

void CustomButton::Lock(bool changeInteractable) {
    LockOnlyVisual();
    SetAnimationLocked(true);
    if (changeInteractable)
        button->isInteractable = false;
    else
        button->SetEnabled(false);
    isLocked = true;
}

// Pass the flag that Lock was given: after Lock(true), Unlock(false) enables the clickable but
// leaves isInteractable false.
void CustomButton::Unlock(bool changeInteractable) {
    UnlockOnlyVisual();
    SetAnimationLocked(false);
    if (changeInteractable)
        button->isInteractable = true;
    else
        button->SetEnabled(true);
    isLocked = false;
}

void CustomButton::LockOnlyVisual() {
    if (!lockedSprite.GetName().empty()) SetSprite(lockedSprite);
    for (const auto& lockable : additionalLockables)
        if (lockable) lockable->Lock();
    if (buttonText && isNeedChangeTextStyle) {
        if (lockedTextColor != Color{0, 0, 0, 0}) buttonText->color = lockedTextColor;
        if (lockedTextMaterial) lockedTextMaterial->Apply(*buttonText);
    }
    if (shouldChangeObjectsOnLock) objectsOnLock.Work();
}

void CustomButton::UnlockOnlyVisual() {
    if (!normalSprite.GetName().empty()) SetSprite(normalSprite);
    for (const auto& lockable : additionalLockables)
        if (lockable) lockable->Unlock();
    if (buttonText && isNeedChangeTextStyle) {
        // Both optionals are filled by TakeDefaults, so with a text to restyle this needs Created
        // to have run.
        buttonText->color = *normalTextColor;
        normalTextMaterial->Apply(*buttonText);
    }
    if (shouldChangeObjectsOnUnlock) objectsOnUnlock.Work();
}

void CustomButton::SetSprite(const Asset<Texture>& sprite) {
    if (!buttonImage) return;
    buttonImage->sprite = sprite;
    if (shouldSetNativeSize) buttonImage->SetNativeSize();
}

void CustomButton::SetAnimationLocked(bool isAnimationLocked) {
    if (pressedButtonAnimationController)
        pressedButtonAnimationController->SetAnimationLocked(isAnimationLocked);
}

void CustomButton::Show(bool isImmediately, Callback callback, bool isNeedUnlock) {
    // The callback runs first and may lock the button; isLocked is read after it, so such a lock
    // holds. With isNeedUnlock false the clickable stays as Hide left it.
    const auto complete = [this, callback = std::move(callback), isNeedUnlock] {
        if (callback) callback();
        if (!button || !isNeedUnlock || isLocked) return;
        button->SetEnabled(true);
        SetAnimationLocked(false);
    };
    // Without an animation, or when already shown, completion runs at once, so the callback is
    // still called.
    if (showHideAnimation && !showHideAnimation->IsShow())
        showHideAnimation->Show(isImmediately, complete);
    else
        complete();
}

void CustomButton::Hide(bool isImmediate, Callback callback) {
    // Clicks stop before the animation starts, not when it ends. isLocked is left alone, and a
    // later Show can enable the button again.
    button->SetEnabled(false);
    SetAnimationLocked(true);
    if (showHideAnimation && showHideAnimation->IsShow())
        showHideAnimation->Hide(isImmediate, std::move(callback));
    else if (callback)
        callback();
}

void CustomButton::SetText(const std::string& text) {
    if (buttonText) buttonText->text = text;
}

void CustomButton::ButtonClicked() {
    OnClick.Raise(*this);
    PlaySound(soundKey);
    if (hapticType != HapticType::None) HapticsManager::Haptic(hapticType);
}

} // namespace QorCommon

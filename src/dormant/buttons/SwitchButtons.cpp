/*
 * Ties clicks to a swap of two pictures, to a vibration and to the switch for haptics. Three of
 * the components use the Clickable of their object, adding one if needed, and hold the
 * subscription as a member; the sprite button builds on CustomButton instead. The picture toggle
 * and the haptics switch share no state after creation: both simply answer the same click.
 */
#include "dormant/buttons/SwitchButtons.h"

COMPONENT(QorCommon::ChangeImageButtonComponent)
COMPONENT(QorCommon::HapticButton)
COMPONENT(QorCommon::HapticSettingsButton)
COMPONENT(QorCommon::SpriteChangeHapticSettingsButton)

namespace QorCommon {

void ChangeImageButtonComponent::Created() {
    clicks = GetObject().GetOrAdd<Clickable>().OnClick.Subscribe([this] { ChangeImage(); });
    // A choice made earlier, such as the one by HapticSettingsButton, isn't overwritten by the
    // authored default, so the two components may be created in either order.
    if (!isImageSelected) ChangeImage(isFirstImage);
}

void ChangeImageButtonComponent::ChangeImage(bool useFirstImage) {
    isImageSelected = true;
    if (firstImage) firstImage->SetActive(useFirstImage);
    if (secondImage) secondImage->SetActive(!useFirstImage);
}

// The first picture itself holds the state: if it is active the second is shown next, and if it is
// hidden or absent the first is asked for.
void ChangeImageButtonComponent::ChangeImage() { ChangeImage(!(firstImage && firstImage->IsActiveSelf())); }

void HapticButton::Created() {
    clicks =
        GetObject().GetOrAdd<Clickable>().OnClick.Subscribe([this] { HapticsManager::Haptic(hapticType); });
}

void HapticSettingsButton::Created() {
    // Only the starting picture is set here; later clicks reach the toggle through its own
    // subscription.
    if (auto* toggle = GetObject().Get<ChangeImageButtonComponent>())
        toggle->ChangeImage(HapticsManager::IsHapticEnable());
    clicks = GetObject().GetOrAdd<Clickable>().OnClick.Subscribe(
        [] { HapticsManager::SetHapticEnable(!HapticsManager::IsHapticEnable()); });
}

void SpriteChangeHapticSettingsButton::Created() {
    CustomButton::Created();
    UpdateSprite();
}

void SpriteChangeHapticSettingsButton::ButtonClicked() {
    CustomButton::ButtonClicked();
    HapticsManager::SetHapticEnable(!HapticsManager::IsHapticEnable());
    // Comes after the switch has been turned, since the sprite is chosen from its new state.
    UpdateSprite();
}

void SpriteChangeHapticSettingsButton::UpdateSprite() {
    if (image) image->sprite = HapticsManager::IsHapticEnable() ? hapticOnSprite : hapticOffSprite;
}

} // namespace QorCommon

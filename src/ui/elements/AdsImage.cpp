/*
 * Switches between an icon and a waiting group, depending on whether a rewarded advertisement is
 * available. While none is, CheckAvailability calls itself again after a delay, and Update turns
 * the spinner and counts down. Closing a rewarded advertisement restarts the countdown and checks
 * at once.
 */
#include "ui/elements/AdsImage.h"

#include "foundation/service/ApiService.h"

COMPONENT(QorCommon::AdsImage)

namespace QorCommon {

void AdsImage::Created() {
    if (!ApiService::Instance()) return;
    rewardClosing = ApiService::Instance()->OnRewardClose.Subscribe([this](bool) {
        deltaTimeAmount = 0;
        CheckAvailability();
    });
}

void AdsImage::Enabled() {
    // Sets a known state, so that the check after it switches only if nothing is available.
    Show(true);
    CheckAvailability();
}

void AdsImage::Show(bool isAvailable) {
    isAdsAvailable = isAvailable;
    if (adsImage) adsImage->SetEnabled(isAvailable);
    if (noAdsGroup) noAdsGroup->SetActive(!isAvailable);
}

void AdsImage::CheckAvailability(bool shouldForceCheckAvailable) {
    ApiService* service = ApiService::Instance();
    const bool isAvailable = service && service->IsRewardedAvailable(adsPlaceName);
    if (isAvailable != isAdsAvailable || shouldForceCheckAvailable) Show(isAvailable);
    // Checks also come from outside the timer; without this, each would start a further chain of
    // repeats.
    if (waitingTween) waitingTween->Kill();
    if (isAvailable) return;
    waitingTween =
        GetWorld().tweens.Call(checkDelay, [this] { CheckAvailability(); }).SetUnscaled().Link(GetObject());
}

void AdsImage::Update(float deltaTime) {
    if (isAdsAvailable) return;
    if (loadImageRectTransform) {
        Transform& spinner = loadImageRectTransform->GetTransform();
        spinner.SetLocalRotation(spinner.GetLocalRotation() * FromEuler({0, 0, rotationSpeed * deltaTime}));
    }
    deltaTimeAmount += deltaTime;
    // After 2.4 seconds it shows 7. Past 9 seconds the text is empty, but the checks go on.
    const bool isCounting = deltaTimeAmount <= SECONDS_COUNT;
    if (timerText)
        timerText->text = isCounting ? std::to_string(RoundToInt(SECONDS_COUNT - deltaTimeAmount)) : "";
}

} // namespace QorCommon

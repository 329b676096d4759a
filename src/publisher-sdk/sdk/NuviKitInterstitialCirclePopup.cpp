/*
 * Runs a countdown in front of an interstitial and asks for the interstitial when it ends.
 * GetInstance makes the one popup, inactive; ShowPopup stores the place, callback and time and
 * activates it; Update drains the time until ShowInterstitial hides it. remainingTime doubles as
 * the busy flag: above zero, a new request is refused.
 */
#include "publisher-sdk/sdk/NuviKitInterstitialCirclePopup.h"

#include "engine/scene/ComponentType.h"
#include "engine/scene/Template.h"
#include "engine/scene/World.h"
#include "foundation/device/TabletCanvasScaler.h"
#include "publisher-sdk/sdk/NuviKit.h"

#include <cmath>

COMPONENT(NuviKitInterstitialCirclePopup)

NuviKitInterstitialCirclePopup* NuviKitInterstitialCirclePopup::GetInstance() {
    // Stays empty when the world or the prefab is missing, so a later call tries again.
    static Engine::Ref<NuviKitInterstitialCirclePopup> instance;
    if (instance) return instance.Get();
    const Engine::TemplateAsset prefab("native/countdown");
    const NuviKitConfig& config = NuviKit::Instance()->config;
    if (!config.world || !prefab) return nullptr;
    Engine::SceneObject& object = config.world->Instantiate(prefab->GetRoot());
    object.OutliveScenes();
    object.SetActive(false);
    auto& canvas = *object.Get<Engine::Canvas>();
    canvas.sortingOrder = config.canvasSortingOrder;
    QorCommon::TabletCanvasScaler::Process(canvas);
    instance = object.Get<NuviKitInterstitialCirclePopup>();
    return instance.Get();
}

bool NuviKitInterstitialCirclePopup::ShowPopup(const std::string& newPlace, std::function<void()> onClosed,
                                               int countdown) {
    NuviKit& kit = *NuviKit::Instance();
    if (remainingTime > 0) {
        kit.TrackEvent("nk_interstitial_popup_skip", {.extra1 = newPlace, .extra2 = place});
        return false;
    }
    place = newPlace;
    interstitialCloseCallback = std::move(onClosed);
    const int delay = kit.remoteConfig().ads_settings.nk_interstitial_popup_delay;
    // At least one second, because ShowTime divides by duration and a remaining time of 0 counts
    // as idle. A countdown of 0 with a delay of 5 gives 5; with a delay of 0 it gives 1.
    duration = remainingTime = float(std::max(countdown > 0 ? countdown : delay, 1));
    kit.TrackEvent("nk_interstitial_popup_show", {.param1 = countdown, .extra1 = place});
    ShowTime();
    GetObject().SetActive(true);
    return true;
}

void NuviKitInterstitialCirclePopup::Update(float) {
    // Real time, so a slowed game doesn't stretch the countdown. The clamp makes the comparison
    // with 0 below exact.
    remainingTime = std::max(remainingTime - GetWorld().clock.UnscaledDelta(), 0.0f);
    ShowTime();
    if (remainingTime == 0) ShowInterstitial();
}

void NuviKitInterstitialCirclePopup::ShowTime() {
    progressBar->fill = remainingTime / duration;
    timerText->text = std::to_string(int(std::ceil(remainingTime)));
}

void NuviKitInterstitialCirclePopup::ShowInterstitial() {
    GetObject().SetActive(false);
    NuviKit& kit = *NuviKit::Instance();
    kit.TrackEvent("nk_interstitial_popup_hide", {.extra1 = place});
    // Emptied before the call, so that a callback which starts the next countdown doesn't lose its
    // new callback here. When showInterstitial returns false, the caller is told at once.
    const auto onClosed = std::exchange(interstitialCloseCallback, nullptr);
    if (!kit.showInterstitial(place, onClosed) && onClosed) onClosed();
}

/*
 * Turns the player's settings into switches and wires up the buttons around them. The controller
 * lays out the window, gives each switch the present state of its setting and a callback that
 * writes a new state back. A click flips the switch, which reports at once while its knob still
 * slides. The button subscriptions stay with the controller until it is disposed.
 */
#include "screens/windows/SettingsWindow.h"

#include "foundation/app/QorCommonProjectSettings.h"
#include "foundation/service/ApiService.h"
#include "foundation/sound/SoundManager.h"

COMPONENT(View::SettingsSwitch)
COMPONENT(View::SettingsWindow)

namespace View {

void SettingsSwitch::Initialize(bool isOnAtFirst, std::function<void(bool)> changed) {
    // Comes before the callback is stored, so that Set finds none to call; otherwise opening the
    // window would write each setting back.
    Set(isOnAtFirst, 0);
    onValueChanged = std::move(changed);
    clicks = clickButton->OnClick.Subscribe([this](CustomButton&) { Set(!isOn, duration); });
}

void SettingsSwitch::Set(bool newIsOn, float seconds) {
    isOn = newIsOn;
    track->color = isOn ? onColor : offColor;
    const Vec2 place = isOn ? onLocalPosition : offLocalPosition;
    // Starts from where the knob is now, so a click during a slide does not make it jump. Unscaled
    // time keeps it moving while the game's time stands still.
    if (seconds > 0)
        GetWorld()
            .tweens
            .To(knob->GetAnchoredPosition(), place, seconds,
                [this](Vec2 position) { knob->SetAnchoredPosition(position); })
            .SetUnscaled()
            .Link(GetObject());
    else
        knob->SetAnchoredPosition(place);
    if (onValueChanged) onValueChanged(isOn);
}

void SettingsWindow::SetupView(const std::string& titleKey, bool isWithHome, bool isWithConsent) {
    title->text = ApiService::Instance()->GetLocalizedString(titleKey);
    revokeGdprButton->GetObject().SetActive(isWithConsent);
    if (!isWithConsent) {
        // With the consent button gone, the support button goes to x 0 and keeps its height.
        RectTransform& support = supportButton->GetRectTransform();
        support.SetAnchoredPosition({0, support.GetAnchoredPosition().y});
    }
    homeButton->GetObject().SetActive(isWithHome);
    // Taken off the present size, so this may run only once for a window: with a heightOfHome of
    // 120, a height of 600 becomes 480, and a second call would make it 360.
    if (!isWithHome) card->SetSizeDelta(card->GetSizeDelta() - Vec2(0, heightOfHome));
}

SettingsWindowController::SettingsWindowController(WindowManager& windowManager,
                                                   QualityManager& qualityManager,
                                                   std::function<void()> onHomeClicked)
    : WindowController(windowManager) {
    ApiService& service = *ApiService::Instance();
    window->SetupView(onHomeClicked ? "settingswindow_gamepaused" : "settingswindow_settings",
                      bool(onHomeClicked), service.IsNeedShowGdpr());
    // Without a sound manager these two switches are not initialized, so they have no click
    // subscription and do not react.
    if (auto* sounds = SoundManager::Instance()) {
        window->soundSwitch->Initialize(sounds->IsSoundEnabled(),
                                        [sounds](bool isOn) { sounds->SetSoundEnabled(isOn); });
        window->musicSwitch->Initialize(sounds->IsMusicEnabled(),
                                        [sounds](bool isOn) { sounds->SetMusicEnabled(isOn); });
    }
    window->hapticSwitch->Initialize(HapticsManager::IsHapticEnable(), HapticsManager::SetHapticEnable);
    // Held by reference, so the quality manager must outlive the switch.
    window->qualitySwitch->Initialize(qualityManager.IsHighQuality(),
                                      [&qualityManager](bool isOn) { qualityManager.SetHighQuality(isOn); });
    window->versionText->text = VERSION_TEXT_PREFIX + QorCommonProjectSettings::BuildVersion();

    const auto onClick = [this](const Ref<CustomButton>& button, std::function<void()> action) {
        clicks.push_back(
            button->OnClick.Subscribe([action = std::move(action)](CustomButton&) { action(); }));
    };
    onClick(window->closeButton, [this] { Hide(); });
    onClick(window->supportButton, [&service] { service.OpenSupportPage(); });
    onClick(window->revokeGdprButton, [&service] { service.RevokeGdprConsent(); });
    // Moved from here, so the checks for a way home have to come earlier.
    if (onHomeClicked) onClick(window->homeButton, std::move(onHomeClicked));
}

void SettingsWindowController::Dispose() {
    WindowController::Dispose();
    clicks.clear();
}

} // namespace View

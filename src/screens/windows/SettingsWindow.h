#pragma once

#include "screens/windows/QualityManager.h"
#include "ui/buttons/CustomButton.h"
#include "ui/windows/WindowController.h"

namespace View {

/// A row with a switch.
class SettingsSwitch final : public Component {
public:
    Ref<CustomButton> clickButton;
    Ref<Graphic> track;
    Color onColor, offColor;
    Ref<RectTransform> knob;
    Vec2 onLocalPosition{0}, offLocalPosition{0}; // of the knob
    float duration = 0.12f;                       // seconds

    /// What it is at first is told to nobody.
    void Initialize(bool isOn, std::function<void(bool)> onValueChanged);

private:
    void Set(bool newIsOn, float seconds);

    bool isOn = false;
    std::function<void(bool)> onValueChanged;
    Subscription clicks;
    BOOST_DESCRIBE_CLASS(SettingsSwitch, (),
                         (clickButton, track, onColor, offColor, knob, onLocalPosition, offLocalPosition,
                          duration),
                         (), ())
};

/// The player's switches; in a level it is the pause, too.
class SettingsWindow final : public BaseWindow {
public:
    Ref<CustomButton> closeButton, supportButton, revokeGdprButton, homeButton;
    Ref<Label> title, versionText;
    Ref<SettingsSwitch> soundSwitch, musicSwitch, hapticSwitch, qualitySwitch;
    /// Everything on it hangs from its top.
    Ref<RectTransform> card;
    float heightOfHome = 0;

    bool ShouldStopLevel() const override { return true; }
    void SetupView(const std::string& titleKey, bool isWithHome, bool isWithConsent);

private:
    BOOST_DESCRIBE_CLASS(SettingsWindow, (BaseWindow),
                         (closeButton, supportButton, revokeGdprButton, homeButton, title, versionText,
                          soundSwitch, musicSwitch, hapticSwitch, qualitySwitch, card, heightOfHome),
                         (), ())
};

class SettingsWindowController final : public WindowController<SettingsWindow> {
public:
    static constexpr char VERSION_TEXT_PREFIX[] = "v ";

    /// Without a way home it is that of the menu. The window stays open when home is pressed.
    SettingsWindowController(WindowManager& windowManager, QualityManager& qualityManager,
                             std::function<void()> onHomeClicked = nullptr);

    void Dispose() override;

private:
    std::vector<Subscription> clicks;
};

} // namespace View

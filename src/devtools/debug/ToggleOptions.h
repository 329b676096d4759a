/*
 * Binds toggles to settings. ToggleOption reads the setting once, when it is created, and from
 * then on passes changes of the toggle to Write; its subclasses only say where the setting is
 * kept. ShouldDisableUiOption stands apart: it gets its state and its handler from outside,
 * through Initialize.
 */
#pragma once

#include "foundation/prefs/CommonPlayerPrefs.h"
#include "foundation/service/ApiService.h"
#include "ui/controls/Toggle.h"

namespace DebugElements {

using namespace QorCommon;

/// Shows a setting in the toggle beside it, and changes it with that.
class ToggleOption : public Component {
public:
    void Created() override {
        // The Toggle must be on the same object.
        Toggle& toggle = *GetObject().Get<Toggle>();
        // The state is set before anyone listens, so merely showing it can't call Write. For
        // IsFromNuviKitOption that would load the game anew.
        toggle.SetOn(Read());
        changes = toggle.OnChanged.Subscribe([this](bool isOn) { Write(isOn); });
    }

private:
    virtual bool Read() const = 0;
    virtual void Write(bool isOn) = 0;

    Subscription changes;
    BOOST_DESCRIBE_CLASS(ToggleOption, (), (), (), ())
};

class IsAdsEnabledOption final : public ToggleOption {
    bool Read() const override { return ApiService::Instance()->IsAdsEnabledInDebug(); }
    void Write(bool isOn) override { ApiService::Instance()->SetAdsEnabledInDebug(isOn); }
    BOOST_DESCRIBE_CLASS(IsAdsEnabledOption, (ToggleOption), (), (), ())
};

/// Whether the delivered configuration counts, or the local one.
class IsFromNuviKitOption final : public ToggleOption {
    bool Read() const override { return ApiService::Instance()->IsFromNuviKit(); }
    void Write(bool isOn) override;
    BOOST_DESCRIBE_CLASS(IsFromNuviKitOption, (ToggleOption), (), (), ())
};

// FpsDisplay reads this setting too, and picks up a change by itself.
class IsNeedShowFpsOption final : public ToggleOption {
    bool Read() const override { return CommonPlayerPrefs::IsNeedShowFps(); }
    void Write(bool isOn) override { CommonPlayerPrefs::SetNeedShowFps(isOn); }
    BOOST_DESCRIBE_CLASS(IsNeedShowFpsOption, (ToggleOption), (), (), ())
};

/// Hides the game's whole UI; whoever owns it says what happens.
class ShouldDisableUiOption final : public Component {
public:
    // Until this is called the toggle has no effect here. As above, the state comes before the
    // subscription, so onClicked isn't called for it.
    void Initialize(bool shouldDisableUi, std::function<void(bool)> onClicked) {
        Toggle& toggle = *GetObject().Get<Toggle>();
        toggle.SetOn(shouldDisableUi);
        changes = toggle.OnChanged.Subscribe(std::move(onClicked));
    }

private:
    Subscription changes;
    BOOST_DESCRIBE_CLASS(ShouldDisableUiOption, (), (), (), ())
};

} // namespace DebugElements

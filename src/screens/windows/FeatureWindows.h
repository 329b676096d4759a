/*
 * Defines the bonus level window and two feature windows, together with the controllers that drive
 * them. The feature windows differ only in type, so one controller template serves both: it
 * subscribes to the close button, fills in picture and name, and ends its subscription on
 * disposal. The bonus level controller takes a callback as well, for the play button.
 */
#pragma once

#include "ui/buttons/CustomButton.h"
#include "ui/windows/WindowController.h"

namespace View {

/// Explains the bonus level before it is played.
class BonusLevelInfoWindow final : public BaseWindow {
public:
    Ref<CustomButton> closeButton, playButton;

    // The feature windows below answer true here.
    bool ShouldStopLevel() const override { return false; }

private:
    BOOST_DESCRIBE_CLASS(BonusLevelInfoWindow, (BaseWindow), (closeButton, playButton), (), ())
};

class BonusLevelInfoWindowController final : public WindowController<BonusLevelInfoWindow> {
public:
    BonusLevelInfoWindowController(WindowManager& windowManager, std::function<void()> onPlayClicked);
    void Dispose() override;

private:
    // Their handlers capture the controller, so Dispose ends both.
    Subscription closeClicks, playClicks;
};

/// Shows a feature by its picture and name.
class FeatureWindow : public BaseWindow {
public:
    Ref<CustomButton> closeButton;
    Ref<Image> iconImage;
    Ref<Label> featureNameText;

    bool ShouldStopLevel() const override { return true; }
    // Needs iconImage and featureNameText to be assigned, since neither is checked.
    void SetupView(const Asset<Texture>& icon, const std::string& name) {
        iconImage->sprite = icon;
        featureNameText->text = name;
    }

private:
    BOOST_DESCRIBE_CLASS(FeatureWindow, (BaseWindow), (closeButton, iconImage, featureNameText), (), ())
};

/// It works from now on.
class FeatureActiveWindow final : public FeatureWindow {
    BOOST_DESCRIBE_CLASS(FeatureActiveWindow, (FeatureWindow), (), (), ())
};

/// There is something new.
class FeaturePromotionalWindow final : public FeatureWindow {
    BOOST_DESCRIBE_CLASS(FeaturePromotionalWindow, (FeatureWindow), (), (), ())
};

// T must offer closeButton and SetupView, which holds for whatever derives from FeatureWindow.
template <class T> class FeatureWindowController final : public WindowController<T> {
public:
    FeatureWindowController(const Asset<Texture>& icon, const std::string& name, WindowManager& windowManager)
        : WindowController<T>(windowManager),
          closeClicks(this->window->closeButton->OnClick.Subscribe([this](CustomButton&) { this->Hide(); })) {
        this->window->SetupView(icon, name);
    }
    void Dispose() override {
        WindowController<T>::Dispose();
        closeClicks.End();
    }

private:
    Subscription closeClicks;
};
using FeatureActiveWindowController = FeatureWindowController<FeatureActiveWindow>;
using FeaturePromotionalWindowController = FeatureWindowController<FeaturePromotionalWindow>;

} // namespace View

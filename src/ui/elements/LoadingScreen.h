#pragma once

#include "engine/scene/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "ui/buttons/CustomButton.h"
#include "ui/elements/FilledImage.h"

namespace View {

/// What is seen while the game starts: logo, version, a bar that fills, and a way to the support page.
class LoadingScreen final : public Component {
public:
    Ref<Label> versionText, progressText;
    Ref<CustomButton> supportButton;
    Ref<CanvasGroup> group;
    Ref<FilledImage> progressImage;
    bool shouldUseTabletCanvasScaler = true;
    // In seconds.
    float delayBeforeLoad = 1; // before anything is waited for
    float minLoadTime = 2;     // how long the bar runs
    Ref<Image> logoImage;
    Asset<Texture> chinaLogoSprite; // where the system speaks Chinese; none keeps the logo as it is

    /// "zh_CN", as the system names it.
    void FitLogoTo(std::string_view systemLanguage);
    void SetVersion(const std::string& version);
    /// From 0 to 1, also as a whole percentage.
    void SetVisualProgress(float progressAmount);
    /// Lets what lies behind shine through, and calls back when it alone is seen.
    void FadeOut(float duration, std::function<void()> callback);

    void Created() override;

private:
    BOOST_DESCRIBE_CLASS(LoadingScreen, (),
                         (versionText, progressText, supportButton, group, progressImage,
                          shouldUseTabletCanvasScaler, delayBeforeLoad, minLoadTime, logoImage,
                          chinaLogoSprite),
                         (), ())
};

} // namespace View

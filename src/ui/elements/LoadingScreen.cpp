/*
 * Drives the picture shown during start: Created prepares the canvas, the support button and the
 * logo, while progress, version and fading are set from outside. The support button, logo and
 * progress text are optional; the version text, the bar and the group are needed by the methods
 * that use them.
 */
#include "ui/elements/LoadingScreen.h"

#include "engine/run/Desktop.h"
#include "engine/scene/World.h"
#include "foundation/device/TabletCanvasScaler.h"
#include "foundation/service/ApiService.h"

COMPONENT(View::LoadingScreen)

namespace View {

void LoadingScreen::Created() {
    if (shouldUseTabletCanvasScaler) TabletCanvasScaler::Process(*GetObject().Get<Canvas>());
    if (supportButton)
        supportButton->OnClick.Subscribe([](CustomButton&) { ApiService::Instance()->OpenSupportPage(); })
            .Detach();
    const auto languages = Desktop::GetLanguages();
    if (!languages.empty()) FitLogoTo(languages.front());
}

void LoadingScreen::FitLogoTo(std::string_view systemLanguage) {
    // The prefix takes in each Chinese locale, such as "zh_CN" and "zh_TW".
    if (!systemLanguage.starts_with("zh") || !logoImage || !chinaLogoSprite) return;
    logoImage->sprite = chinaLogoSprite;
    logoImage->SetNativeSize();
}

void LoadingScreen::SetVersion(const std::string& version) { versionText->text = version; }

void LoadingScreen::SetVisualProgress(float progressAmount) {
    progressImage->SetValue(progressAmount);
    // Rounded, not cut off: 0.456 reads "46%".
    if (progressText) progressText->text = std::to_string(RoundToInt(progressAmount * 100)) + "%";
}

void LoadingScreen::FadeOut(float duration, std::function<void()> callback) {
    // Starts from the present alpha, so a group that is already half transparent doesn't flash up
    // first.
    GetWorld()
        .tweens.To(group->alpha, 0.0f, duration, [this](float alpha) { group->alpha = alpha; })
        .Link(GetObject())
        .OnComplete(std::move(callback));
}

} // namespace View

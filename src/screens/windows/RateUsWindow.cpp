/*
 * Lets the player pick a number of stars and opens the address for high ratings only. Show
 * subscribes the buttons, a star click restarts the lighting and reveals the rate button, and
 * rating hides the window first.
 */
#include "screens/windows/RateUsWindow.h"

#include "engine/run/Desktop.h"

COMPONENT(View::RateUsWindow)

namespace View {

void RateUsWindow::Show(const std::string& shownWindowPlacement) {
    for (int i = 0; i < int(starsButton.size()); ++i)
        clicks.push_back(
            starsButton[std::size_t(i)]->OnClick.Subscribe([this, i](CustomButton&) { ChangeStar(i); }));
    clicks.push_back(rateButton->OnClick.Subscribe([this](CustomButton&) { Rate(); }));
    clicks.push_back(laterButton->OnClick.Subscribe([this](CustomButton&) { Hide(); }));
    for (const auto& button : {laterButton, rateButton})
        button->Hide(true); // no clicks while they still grow
    BaseWindow::Show(shownWindowPlacement);
    laterButton->Show();
}

void RateUsWindow::OnHideStarted() {
    for (const auto& button : {laterButton, rateButton}) button->Hide();
}

void RateUsWindow::ChangeStar(int number) {
    // Calls still pending from an earlier pick would light stars beyond a new, lower one.
    for (const auto& tween : std::exchange(lighting, {}))
        if (tween) tween->Kill();
    for (const auto& animation : starsButtonAnimation) animation->Hide(true);
    if (currentRate == 0) rateButton->Show();
    currentRate = number + 1;
    for (int i = 0; i <= number; ++i) {
        const auto light = [this, i] { starsButtonAnimation[std::size_t(i)]->Show(); };
        // With a delay of 0.07, picking index 2 lights three stars after 0.07, 0.14 and 0.21
        // seconds.
        lighting.emplace_back(
            GetWorld().tweens.Call(delayBetweenStar * float(i + 1), light).SetUnscaled().Link(GetObject()));
    }
}

void RateUsWindow::Rate() {
    // Four stars or more lead to the address; three or fewer just close the window.
    const std::string url = currentRate > 3 ? rateUsUrl : "";
    Hide();
    if (!url.empty()) Desktop::OpenAddress(url);
}

} // namespace View

/*
 * Redraws the bar on each event it listens to in the lives model, and opens a refill window on a
 * tap. The constructor gives the bar its model before the first `UpdateBar`, which reads the lives
 * through the bar.
 */
#include "screens/lives/LivesBarController.h"

namespace View {

LivesBarController::LivesBarController(LivesBar& livesBar, std::string placement,
                                       const VortaConfigs::Lives::LivesViewConfig& livesViewConfig,
                                       const Services& services, bool canTapOnBar)
    : livesBar(livesBar), placement(std::move(placement)), services(services), canTapOnBar(canTapOnBar) {
    Core::Lives::Model& lives = services.livesManager.GetModel();
    livesBar.SetIcon(livesViewConfig.lifeBarIcon);
    livesBar.SetModel(lives);
    const auto listen = [this](auto& event, auto handler) {
        subscriptions.push_back(event.Subscribe(std::move(handler)));
    };
    // Takes whatever arguments an event passes and ignores them, because `UpdateBar` reads the
    // state afresh from the model.
    const auto update = [this](auto&&...) { UpdateBar(); };
    listen(lives.OnLivesAdded, update);
    listen(lives.OnLivesRemoved, update);
    listen(lives.OnInfiniteStateChanged, update);
    listen(livesBar.clickButton->OnClick, [this](CustomButton&) { LivesBar_OnClick(); });
    UpdateBar();
}

void LivesBarController::UpdateBar() {
    // The bar can be destroyed before `Dispose` ends the subscriptions.
    if (!livesBar) return;
    const Core::Lives::Model& lives = services.livesManager.GetModel();
    livesBar->UpdateLives();
    // With full or infinite lives there is nothing to refill, so the tap and the plus go together.
    livesBar->CanTapOnBar(canTapOnBar && !lives.IsMaxLives() && !lives.IsInfiniteLives());
}

void LivesBarController::LivesBar_OnClick() {
    if (!refillWindow.IsOpen())
        refillWindow.Open(
            std::make_unique<LivesRefillWindowController>(services, placement + "_lives_bar", true));
}

} // namespace View

/*
 * Asks for a turn in the menu's queue if the player has no lives, and opens the refill window when
 * the turn comes. The turn lasts until the callback given to `Show` is called.
 */
#pragma once

#include "foundation/conditions/InverseCondition.h"
#include "meta/lives/HasLivesCondition.h"
#include "screens/lives/LivesRefillWindowController.h"
#include "screens/menu/IMainMenuAnimationController.h"
#include "ui/windows/OpenedWindow.h"

namespace View {

/// Who comes to the menu without lives is offered some.
class LivesRefillWindowAutoShowController final : public IMainMenuAnimationController {
public:
    explicit LivesRefillWindowAutoShowController(const LivesRefillWindowController::Services& services)
        : services(services), hasLives(services.livesManager.GetModel()) {}

    // An animation would have touches disabled and be skipped by a tap, but this window needs its
    // buttons.
    bool IsAnimation() const override { return false; }
    void Initialize() override { MenuSceneLoaded(); }
    void MenuSceneLoaded() override {
        if (showCondition.IsPassed()) OnAddToQueue.Raise(*this);
    }
    void Show(std::function<void()> callback) override {
        // Lives may have come back while the request was waiting. The callback still has to be
        // called, or the queue would stop here.
        if (!showCondition.IsPassed()) return callback();
        openedWindow.Open(std::make_unique<LivesRefillWindowController>(
            services, "lives_refill_auto_show_controller", false, std::move(callback)));
    }
    void ForceHide() override { openedWindow.Close(); }

private:
    const LivesRefillWindowController::Services services;
    Core::Lives::HasLivesCondition hasLives;
    // Built from `hasLives`, which therefore has to be declared above it.
    InverseCondition showCondition{hasLives};
    OpenedWindow openedWindow;
};

} // namespace View

/*
 * Completes after a set time through a tween, with the game window's buttons blocked meanwhile if
 * one is given; put before another lesson, it holds that one back. Reset and Dispose do the same:
 * they free the buttons and stop the tween.
 */
#pragma once

#include "screens/hud/GameWindowController.h"
#include "screens/tutorials/ITutorial.h"
#include "screens/tutorials/TutorialWindow.h"

namespace View {

/// Waits, in the game's own time, before the next hint.
class DelayTutorial final : public ITutorial {
public:
    /// With a game window the settings stay closed meanwhile.
    DelayTutorial(float delayForStart, bool shouldDisableInputOn,
                  GameWindowController* disableButtonsGameWindowController = nullptr)
        : delayForStart(delayForStart), shouldDisableInputOn(shouldDisableInputOn),
          disableButtonsGameWindowController(disableButtonsGameWindowController) {}

    bool ShouldDisableInputOn() const override { return shouldDisableInputOn; }
    void Prepare(TutorialWindow& tutorialWindow) override {
        if (disableButtonsGameWindowController)
            buttonsBlock = disableButtonsGameWindowController->DisableButtonsClick();
        // The callback captures this lesson, which is why Dispose kills the tween. The link ties
        // it to the window's object as well.
        delayTween = tutorialWindow.GetWorld()
                         .tweens.Call(delayForStart, [this] { OnCompleted.Raise(*this); })
                         .Link(tutorialWindow.GetObject());
    }
    void Reset(TutorialWindow&) override { Dispose(); }
    void Dispose() override {
        buttonsBlock.Lift();
        // Empty when Prepare hasn't run.
        if (delayTween) delayTween->Kill();
    }

private:
    const float delayForStart;
    const bool shouldDisableInputOn;
    // May be null; then no buttons are blocked.
    GameWindowController* const disableButtonsGameWindowController;
    Token buttonsBlock;
    Ref<Tween> delayTween;
};

} // namespace View

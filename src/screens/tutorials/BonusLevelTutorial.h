/*
 * Declares a lesson that ends with a tap and holds its changes to the game window in tokens, so
 * that they can be taken back.
 */
#pragma once

#include "screens/hud/GameWindowController.h"
#include "screens/tutorials/ITutorial.h"
#include "screens/tutorials/TutorialWindow.h"

namespace View {

/// Tells what a bonus level is about. A tap leads on.
class BonusLevelTutorial final : public ITutorial {
public:
    explicit BonusLevelTutorial(GameWindowController& gameWindowController)
        : gameWindowController(gameWindowController) {}

    void Prepare(TutorialWindow& tutorialWindow) override;
    void Reset(TutorialWindow& tutorialWindow) override;
    void Dispose() override;

    static void Explain(TutorialWindow& tutorialWindow);

private:
    // Held by reference, so it has to outlive the lesson.
    GameWindowController& gameWindowController;
    Token raisedCounters, buttonsBlock;
    Subscription clicks;
};

} // namespace View

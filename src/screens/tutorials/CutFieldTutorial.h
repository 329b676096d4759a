#pragma once

#include "app/level/CutUnitsGoal.h"
#include "screens/hud/GameWindowController.h"
#include "screens/tutorials/ITutorial.h"
#include "screens/tutorials/TutorialWindow.h"

namespace View {

/// Keeps the saw where the first goal of a level can be met, until that is done.
class CutFieldTutorial final : public ITutorial {
public:
    /// The area is larger than the field by this much.
    CutFieldTutorial(Game::Level& currentLevel, GameWindowController& gameWindowController,
                     float additionalXSize, float additionalZSize)
        : currentLevel(currentLevel), gameWindowController(gameWindowController),
          additionalSize(additionalXSize, 0, additionalZSize) {}

    void Prepare(TutorialWindow& tutorialWindow) override;
    void Reset(TutorialWindow& tutorialWindow) override;
    void Dispose() override;

    /// The arrow below a counter, whose lower edge is here on the screen, and the text beside it.
    static void PointAtCounter(TutorialWindow& tutorialWindow, Vec2 bottomOfCounter);

private:
    Bounds FindArea(const Game::CutUnitsGoal& goal) const;

    Game::Level& currentLevel;
    GameWindowController& gameWindowController;
    const Vec3 additionalSize;
    OverlayItemInfo joystickInfo;
    Token border, raisedCounters, buttonsBlock;
    std::vector<Subscription> subscriptions;
};

} // namespace View

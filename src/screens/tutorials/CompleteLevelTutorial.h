/*
 * Shows a text beside the counters and completes when the level manager reports the win, through a
 * subscription that Reset and Dispose both end.
 */
#pragma once

#include "app/flow/ILevelManager.h"
#include "foundation/service/ApiService.h"
#include "screens/tutorials/ITutorial.h"
#include "screens/tutorials/TutorialWindow.h"

namespace View {

/// Reminds of what is left to do, until the level is won.
class CompleteLevelTutorial final : public ITutorial {
public:
    explicit CompleteLevelTutorial(Game::ILevelManager& levelManager) : levelManager(levelManager) {}

    void Prepare(TutorialWindow& tutorialWindow) override {
        // The handler captures this lesson, so the subscription is kept in a member and must not
        // outlast it.
        win = levelManager.OnWin.Subscribe([this] { OnCompleted.Raise(*this); });
        tutorialWindow.ShowDescriptionBesideCounters(
            ApiService::Instance()->GetLocalizedString("collect_all_goals_tutorial"),
            LESS_THAN_SETTING_DESCRIPTION_TUTORIAL_SORTING);
    }
    void Reset(TutorialWindow&) override { win.End(); }
    void Dispose() override { win.End(); }

private:
    // Not owned; it has to outlive the lesson.
    Game::ILevelManager& levelManager;
    Subscription win;
};

} // namespace View

/*
 * Takes a life for a failed level, and for one that was left by closing the game. A pause after a
 * level has started saves the life count and the time; a win or a failure removes that time again.
 * If the constructor still finds one, the game didn't come back to finish the level, and
 * PayForExit charges for it.
 */
#include "meta/lives/LivesLoseController.h"

#include "app/flow/ILevelManager.h"
#include "foundation/extensions/StringExtensions.h"

namespace Core::Lives {

LivesLoseController::LivesLoseController(IApplicationPauseHandler& applicationPauseHandler,
                                         const ICurrentDateGetter& currentDateGetter,
                                         Game::Savings::LivesSavings& livesLossSavings,
                                         Game::IGameManager& gameManager, LivesManager& livesManager)
    : currentDateGetter(currentDateGetter), livesLossSavings(livesLossSavings), gameManager(gameManager),
      livesManager(livesManager) {
    PayForExit();
    pauses = applicationPauseHandler.OnPause.Subscribe([this] { ApplicationPauseHandler_OnPause(); });
}

void LivesLoseController::PayForExit() {
    const auto exitTime = livesLossSavings.ExitTime();
    if (!exitTime) return;
    if (gameManager.CanGoToMenuCondition().IsPassed())
        livesManager.SetLivesCountAndCustomRecoveringTime(
            std::max(livesLossSavings.LivesCountOnExit() - 1, 0), LifeChangeType::Auto, EXIT_GAME_KEY,
            std::max(*exitTime, livesManager.GetModel().LoseInfiniteLivesDate()));
    // Cleared even when no life was taken, or the next start would look at the same exit again.
    livesLossSavings.SetExitTime(std::nullopt);
}

void LivesLoseController::Initialize() {
    enteredLevels = gameManager.AddLevelEnteredListener([this](auto& levelManager) { Follow(levelManager); });
    exitedLevels = gameManager.AddLevelExitedListener([this](auto&) { levelEvents.clear(); });
}

void LivesLoseController::Follow(Game::ILevelManager& levelManager) {
    isLevelStarted = false;
    levelEvents.clear();
    levelEvents.push_back(levelManager.OnLevelStarted.Subscribe([this] { isLevelStarted = true; }));
    levelEvents.push_back(levelManager.OnWin.Subscribe([this] { EndLevel(); }));
    levelEvents.push_back(levelManager.OnFailed.Subscribe([this](FailType failType) {
        // Drops the time saved by an earlier pause; otherwise this failure would cost a second
        // life at the next start.
        EndLevel();
        livesManager.RemoveLife(ToSnakeCase(failType));
    }));
}

void LivesLoseController::EndLevel() {
    isLevelStarted = false;
    livesLossSavings.SetExitTime(std::nullopt);
}

void LivesLoseController::ApplicationPauseHandler_OnPause() {
    if (!isLevelStarted) return;
    // The count goes before the time: each setter saves at once, and PayForExit goes by the time,
    // so it finds the matching count.
    livesLossSavings.SetLivesCountOnExit(livesManager.GetModel().Lives());
    livesLossSavings.SetExitTime(currentDateGetter.Now());
}

} // namespace Core::Lives

/*
 * Ties the model to its controllers and offers the operations that the game uses on lives. The
 * constructor loads the save; Initialize then catches up with the time that has passed. Initialize
 * also creates the condition behind RemoveLife and DecreaseLivesAvailable, so neither may be used
 * before it.
 */
#include "meta/lives/LivesManager.h"

namespace Core::Lives {

// The savings controller is built before the recovery one listens for losses, so loading a lower
// count doesn't restart the recovery.
LivesManager::LivesManager(Config config, Game::Savings::LivesSavings& livesSaving, const Timing& timing,
                           const IConditionCreator& decreaseLivesAvailable)
    : model(std::move(config)), livesSavingsController(model, livesSaving),
      livesInfiniteController(model, timing), livesRecoveryController(model, timing),
      decreaseLivesAvailable(decreaseLivesAvailable), timing(timing),
      clockChanges(QorDateTime::OnDateTimeChanged().Subscribe(this, &LivesManager::MoveDates)) {}

void LivesManager::Initialize() {
    decreaseLivesCondition = decreaseLivesAvailable.Create();
    livesInfiniteController.Initialize();
    livesRecoveryController.Initialize();
}

void LivesManager::AddLives(LifeChangeType type, const std::string& placement, int count) {
    if (model.IsMaxLives()) return;
    model.AddLives(count, type, placement);
    livesRecoveryController.RestartNow();
}

void LivesManager::RefillAllLives(LifeChangeType type, const std::string& placement) {
    if (model.IsMaxLives()) return;
    model.SetLives(model.MaxLives(), type, placement);
    livesRecoveryController.Restart(timing.currentDate.Now());
}

void LivesManager::RemoveLife(const std::string& placement) {
    if (decreaseLivesCondition->IsPassed() && !model.IsInfiniteLives()) model.TryRemoveLife(placement);
}

void LivesManager::SetLivesCountAndCustomRecoveringTime(int livesCount, LifeChangeType type,
                                                        const std::string& placement,
                                                        DateTime lastRecoveringDateTime) {
    // The count must go first. If it doesn't rise, OnLivesRemoved makes the recovery controller
    // restart from now, and the next line then puts the given date in place.
    model.SetLives(livesCount, type, placement);
    livesRecoveryController.Restart(lastRecoveringDateTime);
    livesRecoveryController.CheckRecovering();
}

void LivesManager::MoveDates(TimeSpan change) {
    // Both dates move by the same span, which keeps the distance between them. After each move the
    // values derived from that date are worked out again.
    model.SetLoseInfiniteLivesDate(model.LoseInfiniteLivesDate() - change);
    livesInfiniteController.UpdateInfiniteLives();
    model.SetLastRecoveryStartTime(model.LastRecoveryStartTime() - change);
    livesRecoveryController.CheckRecovering();
}

} // namespace Core::Lives

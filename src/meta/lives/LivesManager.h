#pragma once

#include "foundation/conditions/ICondition.h"
#include "meta/lives/LivesControllers.h"

namespace Core::Lives {

/// The player's lives: they are lost with levels, and come back with time, for coins or for advertisements.
class LivesManager final {
public:
    /// All must outlive it.
    LivesManager(Config config, Game::Savings::LivesSavings& livesSaving, const Timing& timing,
                 const IConditionCreator& decreaseLivesAvailable);
    void Initialize();

    Model& GetModel() { return model; }
    /// Until it is passed, no life is lost.
    IReadOnlyCondition& DecreaseLivesAvailable() { return *decreaseLivesCondition; }

    /// Nothing when there is no room for any.
    void AddLives(LifeChangeType type, const std::string& placement, int count = 1);
    void RefillAllLives(LifeChangeType type, const std::string& placement);
    void RemoveLife(const std::string& placement);
    /// No life is lost meanwhile.
    void AddInfiniteLivesTime(float seconds, const std::string& placement) {
        livesInfiniteController.AddTime(seconds, placement);
    }
    /// The next life has been coming back since that date.
    void SetLivesCountAndCustomRecoveringTime(int livesCount, LifeChangeType type,
                                              const std::string& placement, DateTime lastRecoveringDateTime);

private:
    void MoveDates(TimeSpan change);

    Model model;
    LivesSavingsController livesSavingsController;
    LivesInfiniteController livesInfiniteController;
    LivesRecoveryController livesRecoveryController;
    const IConditionCreator& decreaseLivesAvailable;
    std::unique_ptr<ICondition> decreaseLivesCondition;
    const Timing timing;
    Subscription clockChanges;
};

} // namespace Core::Lives

#pragma once

#include "meta/race/DaduvivorUvavazControllers.h"

namespace Core::Events::DaduvivorUvavaz {

/// The race: who wins ten levels in a row before its time is over shares a heap of coins with the last
/// opponents.
class DaduvivorUvavazEventManager final {
public:
    /// All must outlive it.
    struct Services {
        Items::PlayerCurrencyStorage& wallet;
        IApplicationPauseHandler& applicationPauseHandler;
        Game::StreakManager& streakManager;
        const ICurrentDateGetter& currentDateGetter;
        IUpdateManager& updateManager;
    };

    DaduvivorUvavazEventManager(Config config, const Services& services);
    /// When those who show the race listen to it.
    void Initialize();

    Model& GetModel() { return model; }
    /// There will be no race, however far the player comes.
    bool IsSwitchedOff() const;
    const ICurrentDateGetter& CurrentDateGetter() const { return currentDateGetter; }

private:
    const Config config;
    const ICurrentDateGetter& currentDateGetter;
    Model model;
    DaduvivorUvavazEventSavings savings = DaduvivorUvavazEventSavings::Load();
    // They hear of each change in this order.
    SavingsController savingsController;
    RewardController rewardController;
    JoiningController joiningController;
    EventController eventController;
    Subscription resuming, clockChanges;
};

} // namespace Core::Events::DaduvivorUvavaz

#pragma once

#include "app/flow/StreakManager.h"
#include "foundation/items/PlayerCurrencyStorage.h"
#include "foundation/modules/Controller.h"
#include "foundation/update/IApplicationPauseHandler.h"
#include "foundation/update/IUpdateManager.h"
#include "meta/race/DaduvivorUvavazConfig.h"
#include "meta/race/DaduvivorUvavazEventSavings.h"

namespace Core::Events::DaduvivorUvavaz {

using Game::Savings::DaduvivorUvavazEventSavings;

/// Gives the model the state that was saved, and saves what changes in it.
class SavingsController final : public ModelController<Model> {
public:
    SavingsController(Model& model, const ICurrentDateGetter& currentDateGetter,
                      IApplicationPauseHandler& applicationPauseHandler,
                      DaduvivorUvavazEventSavings& savings);

private:
    void Restore();
    void Save();

    const ICurrentDateGetter& currentDateGetter;
    DaduvivorUvavazEventSavings& savings;
    std::vector<Subscription> changes;
};

/// Pays the player's share of the bank.
class RewardController final : public ModelController<Model> {
public:
    static constexpr char PLACEMENT[] = "daduvivor_uvavaz_event";

    RewardController(Model& model, Items::PlayerCurrencyStorage& wallet);

private:
    Subscription wins;
};

/// Opens each race, and decides from when on the next one can be joined.
class JoiningController final : public ModelController<Model> {
public:
    JoiningController(Model& model, const Config& config, const ICurrentDateGetter& currentDateGetter);
    void Initialize();

    /// After a clock that was set back, the player waits no longer than without that.
    void KeepDateInReach();

private:
    DateTime GetDateIn(int seconds) const;
    void WaitUntil(DateTime joinAfter) { model.ChangeState(WaitingToJoinState{joinAfter}); }
    void Start();

    const Config& config;
    const ICurrentDateGetter& currentDateGetter;
    std::vector<Subscription> changes;
};

/// Levels won in a row lead through the race; one that is lost ends it, and so does its last moment.
class EventController final : public ModelController<Model>, public IUpdate {
public:
    EventController(Model& model, Game::StreakManager& streakManager, IUpdateManager& updateManager,
                    const ICurrentDateGetter& currentDateGetter, DaduvivorUvavazEventSavings& savings);
    ~EventController() override { updateManager.RemoveFromUpdate(*this); }
    /// Ends a race that was lost while the game was closed.
    void Initialize();

    void CustomUpdate(float deltaTime) override;

private:
    void TakeStep();
    void LoseNow(LoseType loseType);
    /// Another one at the next start tells that a level was lost meanwhile.
    void NoteStreak();

    Game::StreakManager& streakManager;
    IUpdateManager& updateManager;
    const ICurrentDateGetter& currentDateGetter;
    DaduvivorUvavazEventSavings& savings;
    Subscription winStreakUp, winStreakReset, starts;
};

} // namespace Core::Events::DaduvivorUvavaz

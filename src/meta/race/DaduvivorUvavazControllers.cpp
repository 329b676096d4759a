/*
 * Runs the race through four controllers that share one Model and talk through its events.
 * SavingsController restores and saves it, JoiningController opens, starts and delays it,
 * EventController turns won and lost levels into steps and defeats, and RewardController pays the
 * prize. The savings have to be restored before EventController is built: it notes the current
 * streak whenever Playing begins, and would overwrite the one by which it recognises a loss from
 * the last session.
 */
#include "meta/race/DaduvivorUvavazControllers.h"

#include <algorithm>
#include <cmath>

namespace Core::Events::DaduvivorUvavaz {

SavingsController::SavingsController(Model& model, const ICurrentDateGetter& currentDateGetter,
                                     IApplicationPauseHandler& applicationPauseHandler,
                                     DaduvivorUvavazEventSavings& savings)
    : ModelController(model), currentDateGetter(currentDateGetter), savings(savings) {
    // Comes before the subscriptions, so that restoring doesn't save. A save would move closeTime
    // to now, and EventController still needs the old one.
    Restore();
    changes.push_back(model.OnStateChanged.Subscribe(this, &SavingsController::Save));
    changes.push_back(model.OnProgressChanged.Subscribe([this](const auto&) { Save(); }));
    changes.push_back(model.OnDateChanged.Subscribe(this, &SavingsController::Save));
    changes.push_back(applicationPauseHandler.OnPause.Subscribe(this, &SavingsController::Save));
}

// Only waiting and playing are brought back; with another saved state the model stays as it was
// made.
void SavingsController::Restore() {
    if (savings.currentState == int(State::WaitingToJoin))
        model.ChangeState(WaitingToJoinState{DateTime::FromBinary(savings.joinAfter)});
    if (savings.currentState != int(State::Playing)) return;
    // Clamped first, as it is the lower bound for the players still in the race. Progress stops
    // one short of the maximum, so that a win is still to come; TakeStep looks for exactly the
    // maximum.
    const int winners = std::clamp(savings.leftPlayersCount, 1, Model::PLAYERS_COUNT);
    model.ChangeState(PlayingState{std::max(savings.playerWonAmount, 0), winners,
                                   DateTime::FromBinary(savings.playUntil),
                                   std::clamp(savings.currentPlayersCount, winners, Model::PLAYERS_COUNT),
                                   std::clamp(savings.currentProgress, 0, Model::MAX_PROGRESS - 1)});
}

void SavingsController::Save() {
    // Fields of the other states keep their old values, which does no harm, since Restore reads
    // only those that belong to the saved state.
    savings.currentState = int(model.CurrentState());
    if (const auto* playing = model.TryGet<PlayingState>()) {
        savings.currentPlayersCount = playing->currentLeftPlayersCount;
        savings.currentProgress = playing->currentProgress;
        savings.leftPlayersCount = playing->playersLeftOnEndCount;
        savings.playerWonAmount = playing->playerWinAmount;
        savings.playUntil = playing->playUntil.ToBinary();
    }
    if (const auto* waiting = model.TryGet<WaitingToJoinState>())
        savings.joinAfter = waiting->joinAfter.ToBinary();
    // The last save stands for the moment the game was closed, which is why a pause saves, too.
    savings.closeTime = currentDateGetter.Now().ToBinary();
    savings.Save();
}

// The wallet is captured by reference and must outlive this controller.
RewardController::RewardController(Model& model, Items::PlayerCurrencyStorage& wallet)
    : ModelController(model), wins(model.OnWin.Subscribe([&wallet](int winAmount, int) {
          wallet.AddItem(Currency::CurrencyKey::Coins.key, PLACEMENT, float(winAmount));
      })) {}

JoiningController::JoiningController(Model& model, const Config& config,
                                     const ICurrentDateGetter& currentDateGetter)
    : ModelController(model), config(config), currentDateGetter(currentDateGetter) {
    changes.push_back(model.OnRequestToJoin.Subscribe([this] {
        if (this->model.CanJoin()) Start();
    }));
    changes.push_back(
        model.OnAfterWin.Subscribe([this] { WaitUntil(GetDateIn(this->config.rechargeAfterWonSeconds)); }));
    // The wait runs from the end of the race if that is given. If time ran out two hours ago and
    // the recharge takes three, one hour is left. A loss during play gives no end and counts from
    // now.
    changes.push_back(model.OnLoseInternal.Subscribe([this](std::optional<DateTime> end) {
        WaitUntil(end.value_or(this->currentDateGetter.Now()) +
                  TimeSpan(0, 0, 0, this->config.rechargeAfterLoseSeconds));
    }));
}

void JoiningController::Initialize() {
    // The state is asked again when the condition passes, as it may have changed by then.
    if (model.CurrentState() == State::Locked)
        changes.push_back(config.availableCondition->OnPassed.Subscribe([this](ICondition&) {
            if (model.CurrentState() == State::Locked) WaitUntil(currentDateGetter.Now());
        }));
    else if (model.CurrentState() == State::None)
        WaitUntil(currentDateGetter.Now());
    KeepDateInReach();
}

// A clock that was set back leaves the saved date too far ahead. If the longer recharge is two
// hours, a wait of two days is cut to two hours from now. Which of the two recharges is running
// isn't known here, so the longer one is the limit.
void JoiningController::KeepDateInReach() {
    const int longestWait = std::max(config.rechargeAfterWonSeconds, config.rechargeAfterLoseSeconds);
    const DateTime latest =
        GetDateIn(model.CurrentState() == State::Playing ? config.eventDuration : longestWait);
    if (model.GetDate() > latest) model.ChangeDate(latest);
}

DateTime JoiningController::GetDateIn(int seconds) const {
    return currentDateGetter.Now() + TimeSpan(0, 0, 0, seconds);
}

void JoiningController::Start() {
    const int winners = config.winPlayersRange.RandomValue();
    // Rounded up: 1000 coins for 3 winners make 334 each, so all together may get slightly more
    // than the bank.
    const int prize = (config.rewardAmount + winners - 1) / winners;
    model.ChangeState(PlayingState{prize, winners, GetDateIn(config.eventDuration), Model::PLAYERS_COUNT});
}

/// After the next step. The fewer steps are left, the more players each of them costs.
static int GetNextLeftPlayersCount(const PlayingState& race) {
    const int stepsLeft = Model::MAX_PROGRESS - race.currentProgress;
    // The last step lands exactly on the number of winners, whatever chance did before.
    if (stepsLeft <= 1) return race.playersLeftOnEndCount;
    const float share = Random::Shared().Float(0.6f, 1.7f);
    const float surplus = float(race.currentLeftPlayersCount - race.playersLeftOnEndCount);
    // With 100 players, 10 winners and 5 steps left, an even step costs 18; a share of 1.7 makes
    // 30.6, rounded up to 31, and leaves 69. Rounding up removes at least one player while there
    // is a surplus. With two or more steps left at most 85 percent of it goes before rounding, so
    // the count can't fall below the winners.
    return race.currentLeftPlayersCount - int(std::ceil(surplus / float(stepsLeft) * share));
}

EventController::EventController(Model& model, Game::StreakManager& streakManager,
                                 IUpdateManager& updateManager, const ICurrentDateGetter& currentDateGetter,
                                 DaduvivorUvavazEventSavings& savings)
    : ModelController(model), streakManager(streakManager), updateManager(updateManager),
      currentDateGetter(currentDateGetter), savings(savings),
      winStreakUp(streakManager.OnWinStreakUp.Subscribe(this, &EventController::TakeStep)),
      winStreakReset(streakManager.OnWinStreakReset.Subscribe([this] { LoseNow(LoseType::Fail); })),
      starts(model.OnStateChanged.Subscribe([this] {
          if (this->model.CurrentState() == State::Playing) NoteStreak();
      })) {
    updateManager.AddToUpdate(*this);
}

void EventController::Initialize() {
    const auto* playing = model.TryGet<PlayingState>();
    if (!playing) return;
    const DateTime now = currentDateGetter.Now();
    // Asked before the time, so a lost level counts as a fail even if the race has run out since.
    // Both cases pass the end of the race, so that the recharge also runs while the game is
    // closed.
    if (streakManager.CurrentWinStreak() != savings.lastWinStreakOnEvent)
        model.Lose(playing->playersLeftOnEndCount, LoseType::Fail,
                   std::min(DateTime::FromBinary(savings.closeTime), now)); // the clock may be set back
    else if (playing->playUntil <= now)
        model.Lose(playing->playersLeftOnEndCount, LoseType::Timeout, playing->playUntil);
}

void EventController::CustomUpdate(float) {
    const auto* playing = model.TryGet<PlayingState>();
    if (playing && playing->playUntil <= currentDateGetter.Now()) LoseNow(LoseType::Timeout);
}

void EventController::TakeStep() {
    const auto* playing = model.TryGet<PlayingState>();
    if (!playing) return;
    // Without this the next start would see a streak other than the saved one and take the win for
    // a loss.
    NoteStreak();
    // The players are worked out before the call, still from the old progress, so the step that
    // reaches the maximum is the one with one step left.
    model.ChangeProgress(playing->currentProgress + 1, GetNextLeftPlayersCount(*playing));
    if (playing->currentProgress == Model::MAX_PROGRESS) model.Win();
}

void EventController::LoseNow(LoseType loseType) {
    // The others take one more step as the player drops out, hence the count after the next step.
    if (const auto* playing = model.TryGet<PlayingState>())
        model.Lose(GetNextLeftPlayersCount(*playing), loseType);
}

void EventController::NoteStreak() {
    savings.lastWinStreakOnEvent = streakManager.CurrentWinStreak();
    savings.Save();
}

} // namespace Core::Events::DaduvivorUvavaz

#pragma once

#include "engine/core/Event.h"
#include "foundation/conditions/ICondition.h"
#include "foundation/types/CurrentDateGetter.h"

#include <boost/describe/enum.hpp>
#include <optional>
#include <variant>

namespace Core::Events::DaduvivorUvavaz {

/// There is no race yet, or none at all.
struct LockedState {
    IReadOnlyCondition* availableAfter = nullptr;
};
/// The next race can be joined from that date on.
struct WaitingToJoinState {
    DateTime joinAfter;
};
struct PlayingState {
    int playerWinAmount = 0;       // coins, if the player wins
    int playersLeftOnEndCount = 1; // those who win
    DateTime playUntil;
    int currentLeftPlayersCount = 0; // the player is one of them
    int currentProgress = 0;         // levels won
};

/// Saved by its number.
enum class State { None = 0, WaitingToJoin = 1, Playing = 2, Locked = 3 };
enum class LoseType { None = 0, Timeout = 1, Fail = 2 };
BOOST_DESCRIBE_ENUM(LoseType, None, Timeout, Fail)

/// A race against opponents who exist as numbers only. Its controllers drive it; all others watch.
class Model final {
public:
    static constexpr int PLAYERS_COUNT = 100, MAX_PROGRESS = 10;

    struct ChangeProgressData {
        int wasPlayersCount = 0, newPlayersCount = 0, newProgress = 0;
    };

    Event<> OnStateChanged;
    Event<const ChangeProgressData&> OnProgressChanged;
    // The race still counts as played while these two are told.
    Event<LoseType, const ChangeProgressData& /*of the step that failed*/, DateTime /*end*/> OnLose;
    Event<int /*winAmount*/, int /*playersWonCount*/> OnWin;
    /// Only the date of the present state has changed.
    Event<> OnDateChanged;
    // For the controllers.
    Event<> OnRequestToJoin, OnAfterWin;
    Event<std::optional<DateTime> /*when it ended, if that wasn't now*/> OnLoseInternal;

    /// The clock must outlive it.
    Model(int bankAmount, const ICurrentDateGetter& currentDateGetter)
        : bankAmount(bankAmount), currentDateGetter(currentDateGetter) {}

    const int bankAmount; // coins, for all winners together

    State CurrentState() const { return State(currentState.index()); }
    /// Null in any other state; good until the state changes.
    template <class T> const T* TryGet() const { return std::get_if<T>(&currentState); }
    bool CanJoin() const;
    /// Where the player can't join, nothing happens.
    void RequestToJoin() { OnRequestToJoin.Raise(); }

    void ChangeState(std::variant<std::monostate, WaitingToJoinState, PlayingState, LockedState> state);
    /// Until when the race is played, or from when on it can be joined.
    std::optional<DateTime> GetDate() const;
    void ChangeDate(DateTime date);
    // Only while the race is played.
    void ChangeProgress(int newProgress, int leftPlayersCount);
    void Lose(int leftPlayersCount, LoseType loseType, std::optional<DateTime> customEndTime = {});
    void Win();

private:
    const ICurrentDateGetter& currentDateGetter;
    std::variant<std::monostate, WaitingToJoinState, PlayingState, LockedState> currentState; // as in State
};

} // namespace Core::Events::DaduvivorUvavaz

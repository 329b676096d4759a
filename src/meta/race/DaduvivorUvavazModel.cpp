/*
 * Holds the state of the race as a variant and raises an event for each change to it. ChangeState
 * replaces the state, while ChangeDate and ChangeProgress edit the present one in place. Lose and
 * Win leave it untouched and only raise events, first for those who watch and then for the
 * controllers.
 */
#include "meta/race/DaduvivorUvavazModel.h"

#include <algorithm>

namespace Core::Events::DaduvivorUvavaz {

// The date itself already counts: a race with joinAfter equal to now can be joined.
bool Model::CanJoin() const {
    const auto* waiting = TryGet<WaitingToJoinState>();
    return waiting && waiting->joinAfter <= currentDateGetter.Now();
}

// Listeners already find the new state; pointers taken from TryGet before this call must not be
// used after it.
void Model::ChangeState(decltype(currentState) state) {
    currentState = state;
    OnStateChanged.Raise();
}

std::optional<DateTime> Model::GetDate() const {
    if (const auto* waiting = TryGet<WaitingToJoinState>()) return waiting->joinAfter;
    if (const auto* playing = TryGet<PlayingState>()) return playing->playUntil;
    return std::nullopt;
}

// In a state without a date nothing is written, yet OnDateChanged is still raised.
void Model::ChangeDate(DateTime date) {
    if (auto* waiting = std::get_if<WaitingToJoinState>(&currentState)) waiting->joinAfter = date;
    if (auto* playing = std::get_if<PlayingState>(&currentState)) playing->playUntil = date;
    OnDateChanged.Raise();
}

// Throws std::bad_variant_access unless the race is played. Progress stops at 10, so 12 is stored
// and told as 10, while the number of players is taken as given.
void Model::ChangeProgress(int newProgress, int leftPlayersCount) {
    auto& playing = std::get<PlayingState>(currentState);
    const int before = std::exchange(playing.currentLeftPlayersCount, leftPlayersCount);
    playing.currentProgress = std::min(newProgress, MAX_PROGRESS);
    OnProgressChanged.Raise({before, leftPlayersCount, playing.currentProgress});
}

// Works on a copy, so a listener that changes the state can't alter what is told. The progress
// names the step that failed: after 3 levels won it is 4. Without customEndTime the watchers get
// playUntil, but OnLoseInternal still gets the empty value.
void Model::Lose(int leftPlayersCount, LoseType loseType, std::optional<DateTime> customEndTime) {
    const auto playing = std::get<PlayingState>(currentState);
    OnLose.Raise(loseType, {playing.currentLeftPlayersCount, leftPlayersCount, playing.currentProgress + 1},
                 customEndTime.value_or(playing.playUntil));
    OnLoseInternal.Raise(customEndTime);
}

void Model::Win() {
    const auto playing = std::get<PlayingState>(currentState);
    OnWin.Raise(playing.playerWinAmount, playing.playersLeftOnEndCount);
    OnAfterWin.Raise();
}

} // namespace Core::Events::DaduvivorUvavaz

/*
 * Holds the state of the lives and tells listeners about changes. The methods store the new value
 * before they raise, so a handler can read it from the model.
 */
#include "meta/lives/LivesModel.h"

#include <algorithm>

namespace Core::Lives {

TimeSpan Model::GetRecoveryTime() const {
    // Looks up the count that the next life would make. With entries for 1 and 2, a player with 4
    // lives asks for 5 and gets the time of 2. The map must not be empty.
    const float* seconds = config.RecoveryTimes.Find(lives + 1);
    return TimeSpan::FromSeconds(seconds ? *seconds : (config.RecoveryTimes.end() - 1)->second);
}

void Model::SetLives(int newLives, LifeChangeType type, const std::string& placement) {
    const int before = std::exchange(lives, std::max(newLives, 0));
    if (lives > before)
        OnLivesAdded.Raise(lives - before, type, placement);
    else
        OnLivesRemoved.Raise(before - lives, placement);
}

void Model::AddLives(int count, LifeChangeType type, const std::string& placement) {
    // At 4 of 5 lives, adding 3 gives 1. Callers rule out a full count first, since above the
    // maximum the difference is negative.
    const int added = std::min(count, config.MaxLives - lives);
    lives += added;
    OnLivesAdded.Raise(added, type, placement);
}

void Model::TryRemoveLife(const std::string& placement) {
    if (lives <= 0) return;
    --lives;
    OnLivesRemoved.Raise(1, placement);
}

void Model::SetLastRecoveryStartTime(DateTime time) {
    lastRecoveryStartTime = time;
    OnLastRecoveryStartTimeChanged.Raise();
}

void Model::SetLoseInfiniteLivesDate(DateTime date) {
    loseInfiniteLivesDate = date;
    OnLoseInfiniteLivesDateChanged.Raise();
}

void Model::SetInfiniteLives(bool isInfinite) {
    if (std::exchange(isInfiniteLives, isInfinite) != isInfinite) OnInfiniteStateChanged.Raise(isInfinite);
}

} // namespace Core::Lives

/*
 * Works out the seconds that coins buy, growing with the lose streak up to an optional limit.
 */
#include "app/level/ReviveConfig.h"

#include <algorithm>

namespace Game {

int TimerReviveRemoteInfo::CalculateSecondsByCoins(int loseStreak) const {
    int seconds = addedSecondsByCoins;
    // With 10 seconds, 5 more per lose and a start at streak 3, streak 4 gives 10 + 5 * 2 = 20.
    if (increaseSecondsByCoinsPerLose > 0 && loseStreak >= increaseSecondsFromLoseStreak)
        seconds += increaseSecondsByCoinsPerLose * (loseStreak - increaseSecondsFromLoseStreak + 1);
    return maxAddedSecondsByCoins > 0 ? std::min(seconds, maxAddedSecondsByCoins) : seconds;
}

} // namespace Game

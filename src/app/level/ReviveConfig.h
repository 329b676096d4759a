#pragma once

#include "foundation/Vocabulary.h"

#include <boost/describe/class.hpp>

namespace Game {

struct ReviveInfo {
    int coinsPrice = 0;
    int adsRevivesPerDay = 0;

    BOOST_DESCRIBE_CLASS(ReviveInfo, (), (coinsPrice, adsRevivesPerDay), (), ())
};

/// The time that goes on after the time has run out. Coins buy more of it from a certain lose streak on.
struct TimerReviveRemoteInfo : ReviveInfo {
    int addedSecondsByAds = 0;
    int addedSecondsByCoins = 0;
    int increaseSecondsFromLoseStreak = 0;
    int increaseSecondsByCoinsPerLose = 0;
    int maxAddedSecondsByCoins = 0; // 0 for no limit

    int CalculateSecondsByCoins(int loseStreak) const;

    BOOST_DESCRIBE_CLASS(TimerReviveRemoteInfo, (ReviveInfo),
                         (addedSecondsByAds, addedSecondsByCoins, increaseSecondsFromLoseStreak,
                          increaseSecondsByCoinsPerLose, maxAddedSecondsByCoins),
                         (), ())
};

/// What it takes to go on with a lost level.
struct RevivesRemoteConfig {
    TimerReviveRemoteInfo timerReviveInfo;
    ReviveInfo bombReviveInfo;

    BOOST_DESCRIBE_CLASS(RevivesRemoteConfig, (), (timerReviveInfo, bombReviveInfo), (), ())
};

} // namespace Game

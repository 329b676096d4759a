/*
 * Holds the numbers that can be set remotely for the six boosters, as plain data with defaults.
 * The common fields sit in a base struct, and each booster adds its own. The BOOST_DESCRIBE_CLASS
 * lists make the fields visible by name to code that walks through them, so a new field has to be
 * added there as well. Config::Parse reads the result and does the checking; nothing is checked
 * here.
 */
#pragma once

#include "foundation/Vocabulary.h"

#include <boost/describe/class.hpp>

namespace Game::Remote {

/// What every booster of "boosters_remote_config" has.
struct BaseBoosterRemoteConfig {
    // Off by default, so a booster that the record doesn't mention isn't offered.
    bool isEnabled = false;
    int priority = 0;       // the highest comes first
    int availableAfter = 0; // from this level on
    int freeAmount = 0;     // everybody's, once
    // Parse lifts a negative price to 0, which is free, and a buyAmount below 1 to 1. With these
    // defaults a booster would come singly and cost nothing.
    int coinsPrice = 0, buyAmount = 0;
    BOOST_DESCRIBE_CLASS(BaseBoosterRemoteConfig, (),
                         (isEnabled, priority, availableAfter, freeAmount, coinsPrice, buyAmount), (), ())
};

struct CompassBoosterRemoteConfig : BaseBoosterRemoteConfig {
    // The default of 0 makes Parse leave the compass out, so switching it on isn't enough; a
    // duration has to come with it. The other two have usable defaults.
    float duration = 0;
    int maxGoalsCountAtTime = 7;
    float minDistanceBetweenGrassGoal = 1;
    BOOST_DESCRIBE_CLASS(CompassBoosterRemoteConfig, (BaseBoosterRemoteConfig),
                         (duration, maxGoalsCountAtTime, minDistanceBetweenGrassGoal), (), ())
};

struct ClockBoosterRemoteConfig : BaseBoosterRemoteConfig {
    // Called addSeconds here but addedSeconds in the pre-booster; both end up in an
    // ExtraTimeBooster. The described names follow the fields, so renaming one changes what it is
    // known by.
    int addSeconds = 0;
    BOOST_DESCRIBE_CLASS(ClockBoosterRemoteConfig, (BaseBoosterRemoteConfig), (addSeconds), (), ())
};

struct PowerUpBoosterRemoteConfig : BaseBoosterRemoteConfig {
    int upOnLevelsCount = 0;
    // Of these only the duration decides whether Parse keeps the booster, and its default of 0
    // doesn't.
    float sizeCoefficient = 1, speedMultiplier = 1, resizeDuration = 0;
    BOOST_DESCRIBE_CLASS(PowerUpBoosterRemoteConfig, (BaseBoosterRemoteConfig),
                         (upOnLevelsCount, sizeCoefficient, speedMultiplier, resizeDuration), (), ())
};

struct ExtraTimePreBoosterRemoteConfig : BaseBoosterRemoteConfig {
    int addedSeconds = 0;
    BOOST_DESCRIBE_CLASS(ExtraTimePreBoosterRemoteConfig, (BaseBoosterRemoteConfig), (addedSeconds), (), ())
};

struct InstanceXpPreBoosterRemoteConfig : BaseBoosterRemoteConfig {
    int addedExperience = 0;
    BOOST_DESCRIBE_CLASS(InstanceXpPreBoosterRemoteConfig, (BaseBoosterRemoteConfig), (addedExperience), (),
                         ())
};

struct XpBoostPreBoosterRemoteConfig : BaseBoosterRemoteConfig {
    // Parse leaves the booster out unless both are above 0.
    int additionalExperience = 0, duration = 0;
    BOOST_DESCRIBE_CLASS(XpBoostPreBoosterRemoteConfig, (BaseBoosterRemoteConfig),
                         (additionalExperience, duration), (), ())
};

/// The remote value "boosters_remote_config".
struct BoostersRemoteConfig {
    CompassBoosterRemoteConfig compassBooster;
    ClockBoosterRemoteConfig clockBooster;
    PowerUpBoosterRemoteConfig powerUpBooster;
    ExtraTimePreBoosterRemoteConfig extraTimePreBooster;
    InstanceXpPreBoosterRemoteConfig instanceXpPreBooster;
    XpBoostPreBoosterRemoteConfig xpBoostPreBooster;
    BOOST_DESCRIBE_CLASS(BoostersRemoteConfig, (),
                         (compassBooster, clockBooster, powerUpBooster, extraTimePreBooster,
                          instanceXpPreBooster, xpBoostPreBooster),
                         (), ())
};

} // namespace Game::Remote

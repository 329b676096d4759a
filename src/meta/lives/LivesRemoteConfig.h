/*
 * Describes the remote settings for lives, with defaults that also hold for the model built from
 * them.
 */
#pragma once

#include "meta/lives/LivesModel.h"

#include <boost/describe/class.hpp>

namespace Game::Remote {

/// The remote value "lives_remote_config"; what it lacks is as here.
struct LivesRemoteConfig {
    int maxLivesCount = 5;
    float secondsToRecoverLive = 1800;
    int refillLivesCoinsCount = 10;
    // Parse sets no bounds for adsRefillsPerDay, so -1 passes through unchanged.
    int addedLivesByAds = 1, adsRefillsPerDay = -1;

    static LivesRemoteConfig Parse(const std::string& json);
    Core::Lives::Config CreateConfig() const;

    // Boost.Describe sees just the members named here, so a new setting must be added to the list
    // as well.
    BOOST_DESCRIBE_CLASS(LivesRemoteConfig, (),
                         (maxLivesCount, secondsToRecoverLive, refillLivesCoinsCount, addedLivesByAds,
                          adsRefillsPerDay),
                         (), ())
};

} // namespace Game::Remote

/*
 * Reads the remote settings for lives, brings numbers that are out of range back to usable ones,
 * and makes the model's Config from them.
 */
#include "meta/lives/LivesRemoteConfig.h"

#include "foundation/json/QorJson.h"
#include "publisher-sdk/native/GameRecords.h"

#include <algorithm>

GAME_RECORD(lives_remote_config, Game::Remote::LivesRemoteConfig)

namespace Game::Remote {

LivesRemoteConfig LivesRemoteConfig::Parse(const std::string& json) {
    auto config = QorJson::GetFromJson<LivesRemoteConfig>(json);
    config.maxLivesCount = std::clamp(config.maxLivesCount, 1, 99); // two figures fit into a heart
    // With 0 seconds CheckRecovering would fill up all lives in one go.
    config.secondsToRecoverLive = std::max(config.secondsToRecoverLive, 1.0f);
    config.refillLivesCoinsCount = std::max(config.refillLivesCoinsCount, 0);
    config.addedLivesByAds = std::max(config.addedLivesByAds, 1);
    return config;
}

Core::Lives::Config LivesRemoteConfig::CreateConfig() const {
    // One entry is enough, as GetRecoveryTime uses the last one for higher counts.
    return {maxLivesCount, {{1, secondsToRecoverLive}}};
}

} // namespace Game::Remote

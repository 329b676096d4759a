#pragma once

#include "app/config/LevelSequenceType.h"
#include "app/config/RewardCoinsByDifficulty.h"
#include "foundation/items/CurrencyData.h"

#include <map>
#include <vector>

namespace Game::General {

/// Values of the remote configuration that several features read. They are written while the application is
/// composed, before anybody reads them.
struct GlobalRemoteData {
    static inline int AddedLivesByAds = 0;
    static inline int LivesAdsRefillsPerDay = 0;
    static inline Core::Currency::CurrencyData RefillAllLivesPrice;
    static inline int GardenerBagExtraTime = -1;  // seconds
    static inline int GardenerBagInstanceXp = -1; // experience
    static inline float GardenerBagXpBoostBoosterTime = -1;
    static inline float TurboSawAddedSpeed = -1;
    static inline bool IsSaveBombsEnabled = false;
    static inline bool IsNewSawVisual = false;
    static inline std::map<LevelSequenceType, std::vector<RewardCoinsByDifficulty>> CoinsReward;

    /// Before the application is composed again.
    static void Clear() {
        AddedLivesByAds = LivesAdsRefillsPerDay = -1;
        RefillAllLivesPrice = {Core::Currency::CurrencyKey::Coins, 10};
        IsSaveBombsEnabled = IsNewSawVisual = false;
        CoinsReward.clear();
    }
};

} // namespace Game::General

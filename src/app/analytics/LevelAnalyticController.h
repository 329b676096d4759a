#pragma once

#include "app/analytics/MetaContextCalculator.h"
#include "app/flow/ILevelManager.h"
#include "app/flow/StreakManager.h"
#include "engine/core/OrderedMap.h"
#include "engine/data/RecordCodec.h"
#include "foundation/update/IApplicationPauseHandler.h"

namespace Game {

/// Reports the start and the end of every level. One that the game was left in is reported as lost when the
/// level scene is next entered.
class LevelAnalyticController final {
public:
    static constexpr char ON_PAUSE_DATA[] = "analytics:on_pause_data";
    static constexpr char CURRENT_LEVEL_DATA[] = "analytics:current_level_data";

    /// The report of a level that the player went away from.
    struct PauseData {
        int levelNumber = -1;
        std::string levelKey, failInfo, metaContextJson;
        BOOST_DESCRIBE_CLASS(PauseData, (), (levelNumber, levelKey, failInfo, metaContextJson), (), ())
    };
    /// What was paid for since the last report of a level's end; outlives the game.
    struct CurrentLevelData {
        int timeRevivesByAdsCount = 0, timeRevivesByCoinsCount = 0;
        int bombRevivesByAdsCount = 0, bombRevivesByCoinsCount = 0;
        int livesRefillByAdsCount = 0, livesRefillByCoinsCount = 0;
        BOOST_DESCRIBE_CLASS(CurrentLevelData, (),
                             (timeRevivesByAdsCount, timeRevivesByCoinsCount, bombRevivesByAdsCount,
                              bombRevivesByCoinsCount, livesRefillByAdsCount, livesRefillByCoinsCount),
                             (), ())
    };

    /// All must outlive it.
    LevelAnalyticController(ILevelManager& levelManager, IApplicationEventsTracker& applicationEventsTracker,
                            const StreakManager& streakManager, PlayerProgress& playerProgress);

private:
    void SendAbandonedLevel();
    void LevelManager_OnLevelStarted();
    void LevelManager_OnWin();
    void LevelManager_OnAfterFailed(FailType failType);
    void LevelManager_OnRevive(FailType failType, bool isByAds);
    void PlayerProgress_OnLivesRefilled(int amount, bool isByAds);
    void SavePauseData() const;
    void EndLevel();
    void SaveCurrentLevelData() const;

    Json CreateGeneralInfo() const;
    Json CreateInfoWithBoosters() const;
    std::string CreateFailInfo(FailType failType, FailType additionalFailType = FailType::None) const;

    ILevelManager& levelManager;
    const StreakManager& streakManager;
    const PlayerProgress& playerProgress;
    MetaContextCalculator metaContextCalculator{playerProgress};

    CurrentLevelData currentLevelLoadedData;
    OrderedMap<std::string, int> usedBoostersInLevel;
    int levelStreakOnStartLevel = 0;
    bool isLevelReportDue = false;                   // from a level's start to the report of its end
    FailType currentActiveFailType = FailType::None; // for which a revive is offered
    std::vector<Subscription> subscriptions;
};

} // namespace Game

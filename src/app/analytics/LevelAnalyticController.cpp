/*
 * Turns the events of a level into reports of its start, win or failure, each with JSON built from
 * counters kept here and from the player's progress. Paid revives and refills go into a record
 * that is saved at every change, so that it survives a restart, and is emptied once an end is
 * reported. A pause or quit during an unreported level stores a ready fail report, which the next
 * construction sends if it is still there. Reports must be built before EndLevel, which clears the
 * counts they read.
 */
#include "app/analytics/LevelAnalyticController.h"

#include "app/level/CutUnitsGoal.h"
#include "app/level/LevelTimerController.h"
#include "engine/data/RecordWriting.h"
#include "foundation/extensions/StringExtensions.h"
#include "foundation/prefs/SavedObjects.h"
#include "foundation/service/ApiService.h"
#include "units/core/UnitConfig.h"

#include <algorithm>

namespace Game {

namespace {

/// The kind and the variants of what is to be cut, and how much of it was.
Json DescribeGoal(const CutUnitsGoal& goal) {
    Json info{{"total", goal.Required()}, {"cutted", goal.Current()}};
    // A goal whose unit is not a UnitType still gets an entry, with its totals but without config
    // and parameters.
    const auto* type = dynamic_cast<const Core::Units::UnitType*>(&goal.unitType);
    if (type && type->Config()) info["config"] = type->Config()->Name().SnakeCaseName();
    // Keyed by category, so of two variants in the same category the later one stays. Without
    // variants there is no "parameters" at all.
    if (type)
        for (const auto* variant : type->UnitOverrides())
            info["parameters"][ToSnakeCase(variant->Category())] = variant->ShortName().SnakeCaseName();
    const auto* view = goal.unitType.UnitViewPrefab();
    return {{view ? view->Name().SnakeCaseName() : "", info}};
}

Json DescribeOpenGoals(const Level& level) {
    // Made an array at once, so that a level without the goal controller gives [] and not null.
    Json goals = Json::array();
    if (const auto* controller = level.GetLevelController<CutUnitsLevelGoalController>())
        for (const CutUnitsGoal* goal : controller->CutGoals()) goals.push_back(DescribeGoal(*goal));
    return goals;
}

/// Seconds; -1 when the player may take as long as he likes.
Json GetLeftTime(const Level& level) {
    const auto* timer = level.GetLevelController<LevelTimerController>();
    // A level that has no timer controller counts as unlimited too.
    return ToJson(timer && timer->IsTimeLimited() ? timer->CurrentTime() : -1.0f);
}

} // namespace

// The saved record is loaded before anything is subscribed, so revives and refills counted before
// a restart are carried on instead of being overwritten by the first save.
LevelAnalyticController::LevelAnalyticController(ILevelManager& levelManager,
                                                 IApplicationEventsTracker& applicationEventsTracker,
                                                 const StreakManager& streakManager,
                                                 PlayerProgress& playerProgress)
    : levelManager(levelManager), streakManager(streakManager), playerProgress(playerProgress),
      currentLevelLoadedData(CustomPlayerPrefs::GetObjectValue<CurrentLevelData>(CURRENT_LEVEL_DATA)) {
    const auto listen = [this](auto& event, auto handler) {
        subscriptions.push_back(event.Subscribe(std::move(handler)));
    };
    listen(levelManager.OnLevelStarted, [this] { LevelManager_OnLevelStarted(); });
    listen(levelManager.OnWin, [this] { LevelManager_OnWin(); });
    listen(levelManager.OnAfterFailed, [this](FailType type) { LevelManager_OnAfterFailed(type); });
    // Nothing is reported yet, since the player may still revive. The type is kept for
    // SavePauseData, in case the game is left while the offer stands.
    listen(levelManager.OnFailWithRevive, [this](FailType type) { currentActiveFailType = type; });
    listen(levelManager.OnRevive,
           [this](FailType type, bool isByAds) { LevelManager_OnRevive(type, isByAds); });
    listen(playerProgress.OnLivesRefilled,
           [this](int amount, bool isByAds) { PlayerProgress_OnLivesRefilled(amount, isByAds); });
    listen(playerProgress.OnBoosterUsed, [this](const std::string& key) { ++usedBoostersInLevel[key]; });
    // Coming back deletes the stored report: the level goes on and will report its own end, so
    // keeping it would count the level twice.
    listen(applicationEventsTracker.OnPause, [this](bool isPaused) {
        isPaused ? SavePauseData() : CustomPlayerPrefs::DeleteKey(ON_PAUSE_DATA);
    });
    listen(applicationEventsTracker.OnApplicationQuitEvent, [this] { SavePauseData(); });
    SendAbandonedLevel();
}

void LevelAnalyticController::SendAbandonedLevel() {
    const auto left = CustomPlayerPrefs::GetObjectValue<std::optional<PauseData>>(ON_PAUSE_DATA);
    if (!left) return;
    ApiService::Instance()->TrackLevelFailed(left->levelNumber, left->levelKey, left->failInfo, 0,
                                             left->metaContextJson);
    // The counts loaded from the last run are already inside failInfo. Clearing them keeps them
    // out of the next level's reports.
    EndLevel();
    CustomPlayerPrefs::DeleteKey(ON_PAUSE_DATA);
}

void LevelAnalyticController::LevelManager_OnLevelStarted() {
    currentActiveFailType = FailType::None;
    // Taken once, so that the reports of the start and the end name the same streak even if the
    // manager's count moves in between.
    levelStreakOnStartLevel = streakManager.CurrentWinStreak();
    isLevelReportDue = true;
    // This moves the perk counters, so it may run only once for a level. The later reports use
    // GetJson, which just reads them.
    const std::string metaContext = metaContextCalculator.SetLevelStartedJson();
    // The paid counts are not cleared at a start: lives refilled between two levels show up in the
    // next level's start report and again in the report of its end.
    ApiService::Instance()->TrackLevelStarted(levelManager.CurrentLevelNumber(), true,
                                              levelManager.CurrentLevel()->LevelKey(), 0,
                                              WriteJson(CreateGeneralInfo()), 0, metaContext);
    // Emptied here and not in EndLevel. The start report above does not read it.
    usedBoostersInLevel.clear();
}

void LevelAnalyticController::LevelManager_OnWin() {
    ApiService::Instance()->TrackLevelCompleted(
        levelManager.CurrentLevelNumber(), levelManager.CurrentLevel()->LevelKey(), 0,
        WriteJson(CreateInfoWithBoosters()), 0, metaContextCalculator.GetJson());
    EndLevel();
}

void LevelAnalyticController::LevelManager_OnAfterFailed(FailType failType) {
    ApiService::Instance()->TrackLevelFailed(levelManager.CurrentLevelNumber(),
                                             levelManager.CurrentLevel()->LevelKey(),
                                             CreateFailInfo(failType), 0, metaContextCalculator.GetJson());
    EndLevel();
}

// Only running out of time and bombs have counters. A revive after another kind of failure just
// withdraws the remembered type and saves the record unchanged.
void LevelAnalyticController::LevelManager_OnRevive(FailType failType, bool isByAds) {
    currentActiveFailType = FailType::None;
    CurrentLevelData& data = currentLevelLoadedData;
    if (failType == FailType::OutOfTime)
        ++(isByAds ? data.timeRevivesByAdsCount : data.timeRevivesByCoinsCount);
    else if (failType == FailType::Bomb)
        ++(isByAds ? data.bombRevivesByAdsCount : data.bombRevivesByCoinsCount);
    SaveCurrentLevelData();
}

// Counts lives, not refills: 5 and then 1 by ads make 6.
void LevelAnalyticController::PlayerProgress_OnLivesRefilled(int amount, bool isByAds) {
    CurrentLevelData& data = currentLevelLoadedData;
    (isByAds ? data.livesRefillByAdsCount : data.livesRefillByCoinsCount) += amount;
    SaveCurrentLevelData();
}

/// A level whose end was reported is over, though its last windows may still be open.
void LevelAnalyticController::SavePauseData() const {
    const Level* level = levelManager.CurrentLevel();
    if (!isLevelReportDue || !level) return;
    // The whole report is written now, because the level, its goals and its timer are gone when it
    // is sent. One life is taken off for leaving, so a player with 3 lives is reported with 2.
    CustomPlayerPrefs::SetObjectValue(ON_PAUSE_DATA,
                                      PauseData{levelManager.CurrentLevelNumber(), level->LevelKey(),
                                                CreateFailInfo(FailType::ExitGame, currentActiveFailType),
                                                metaContextCalculator.GetJson(-1)});
}

void LevelAnalyticController::EndLevel() {
    isLevelReportDue = false;
    currentLevelLoadedData = {};
    // Saved at once, or a restart would bring back counts that were already reported.
    SaveCurrentLevelData();
}

void LevelAnalyticController::SaveCurrentLevelData() const {
    CustomPlayerPrefs::SetObjectValue(CURRENT_LEVEL_DATA, currentLevelLoadedData);
}

Json LevelAnalyticController::CreateGeneralInfo() const {
    const CurrentLevelData& data = currentLevelLoadedData;
    return {{"revive_usage",
             {{"rw_revive", data.bombRevivesByAdsCount},
              {"coin_revive", data.bombRevivesByCoinsCount},
              {"rw_add_time", data.timeRevivesByAdsCount},
              {"coin_add_time", data.timeRevivesByCoinsCount}}},
            {"lives_refill",
             {{"rw_lifes", data.livesRefillByAdsCount}, {"coin_lifes", data.livesRefillByCoinsCount}}},
            {"level_info",
             {{"mode", ToSnakeCase(levelManager.CurrentLevel()->Difficulty())},
              {"streak", levelStreakOnStartLevel}}}};
}

Json LevelAnalyticController::CreateInfoWithBoosters() const {
    Json ofPerks = Json::array(), chosenBefore = Json::array();
    for (const auto& items : playerProgress.GardenersItems(*levelManager.CurrentLevel()))
        ofPerks.push_back({{"feature", "gardeners_bag"},
                           {"name", items.name},
                           {"number", items.placed},
                           {"left_boosters", items.left}});
    const auto preBoosters = playerProgress.PreBoosters(levelManager.GetLevelLoadout());
    // A booster chosen before the level is listed with amount 1, whether or not a use of it was
    // counted.
    for (const std::string& key : preBoosters) chosenBefore.push_back({{"name", key}, {"amount", 1}});

    Json usage{{"feature_boosters", ofPerks}, {"preboosters", chosenBefore}};
    // Boosters chosen beforehand are skipped, as they are listed above. With uses a: 1 and b: 2
    // and a chosen before, only b: 2 is added.
    for (const auto& [key, count] : usedBoostersInLevel)
        if (std::ranges::find(preBoosters, key) == preBoosters.end()) usage[key] = count;
    Json info = CreateGeneralInfo();
    info["boosters_usage"] = usage;
    return info;
}

// Needs a current level. SavePauseData checks for one before it calls this.
std::string LevelAnalyticController::CreateFailInfo(FailType failType, FailType additionalFailType) const {
    const Level& level = *levelManager.CurrentLevel();
    std::string reason = ToSnakeCase(failType);
    // Leaving the game while a revive for OutOfTime is offered gives exit_game_out_of_time. A
    // plain failure keeps its single name.
    if (additionalFailType != FailType::None) reason += '_' + ToSnakeCase(additionalFailType);
    // A fail report holds all that a win report does, with the reason, the time and the goals
    // added.
    Json info = CreateInfoWithBoosters();
    info["fail_info"] = {{"fail_type", reason}, {"left_time", GetLeftTime(level)}};
    info["grass_mowed"] = DescribeOpenGoals(level);
    return WriteJson(info);
}

} // namespace Game

/*
 * Builds a running level with its view, input and windows, and leads it from start to win, loss,
 * revival or restart. StartLevel keeps what it was given in `start`, from which a restart makes
 * the level anew; RecreateLevel destroys the old one and creates the next. CreateLevel ties the
 * LevelManager's win and fail events to the windows, whose callbacks come back here. A loss has
 * two stages: OnFailWithRevive when it happens, OnFailed and OnAfterFailed when it becomes final.
 */
#include "app/level/LevelManagerBehaviour.h"

#include "app/config/AllLevelsConfig.h"
#include "app/config/GeneralLevelConfig.h"
#include "app/config/NuviKitDefaultConfig.h"
#include "app/level/RunningLevel.h"
#include "app/shell/GlobalRemoteData.h"
#include "engine/core/OrderedMap.h"
#include "engine/scene/Pools.h"
#include "foundation/json/QorJson.h"
#include "foundation/prefs/CustomPlayerPrefs.h"
#include "foundation/service/ApiService.h"
#include "level-content/templates/LevelBehaviourConfig.h"
#include "publisher-sdk/native/GameRecords.h"

#include <cmath>

GAME_RECORD(revives_remote_config, Game::RevivesRemoteConfig)

namespace Game {

using General::GlobalRemoteData;
using NuviKitAppConfig::NuviKitDefaultConfig;

namespace {

/// From the first time on the game may show advertisements.
void EnableAds() {
    ApiService::Instance()->ShowCustomRateUs();
    ApiService::Instance()->ShowBanner();
}

} // namespace

// The revive settings are read once, here; a remote config that changes later does not reach them.
LevelManagerBehaviour::LevelManagerBehaviour(Services services)
    : revivesRemoteConfig(
          QorJson::GetFromJson<RevivesRemoteConfig>(NuviKitDefaultConfig::Config().revives_remote_config)),
      services(std::move(services)) {}

void LevelManagerBehaviour::Started() { ApiService::Instance()->ShowBanner(); }

Level* LevelManagerBehaviour::CurrentLevel() const {
    return running ? &running->levelManager->GetLevel() : nullptr;
}

LevelManager* LevelManagerBehaviour::GetLevelManager() const {
    return running ? &*running->levelManager : nullptr;
}

ILevelView* LevelManagerBehaviour::GetLevelView() const { return running ? running->view.get() : nullptr; }

void LevelManagerBehaviour::StartLevel(const GeneratorLevelData& entry, const RandomLevelData& variant,
                                       ILevelSaver& levelSaver, LevelSequenceType type, int levelNumber,
                                       const LevelLoadout& loadout) {
    start = Start{entry, variant, &levelSaver, type, levelNumber, loadout};
    RecreateLevel();
    // Without a level nothing is announced or saved.
    if (!running) return;
    OnLevelStarted.Raise();
    CustomPlayerPrefs::Save(); // now, not a second later while somebody mows
    const int enablingLevelNumber = NuviKitDefaultConfig::Config().rate_us_after_level_number;
    // Looks at the general sequence, whatever sequence this level is from. With a setting of 5 it
    // begins at level 6, while LevelManager_OnWin may ask for a rating from level 5 on.
    if (services.gameManager.GetLevelNumber(LevelSequenceType::General) > enablingLevelNumber) EnableAds();
}

void LevelManagerBehaviour::RestartCurrentLevel(const LevelLoadout& loadout) {
    ApiService::Instance()->ShowBanner();
    // A copy, because StartLevel overwrites `start` while its arguments would refer into it.
    const Start again = start;
    StartLevel(again.entry, again.variant, *again.levelSaver, again.type, again.levelNumber, loadout);
}

void LevelManagerBehaviour::RecreateLevel() {
    DestroyCurrentLevel();
    if (CreateLevel()) OnLevelCreated.Raise();
}

void LevelManagerBehaviour::RestartCurrentLevelDebug(const RandomLevelData& variant) {
    // Kept in `start`, so later restarts use this variant too. Neither OnLevelStarted nor the save
    // follows.
    start.variant = variant;
    RecreateLevel();
}

void LevelManagerBehaviour::ForceLoseLikePlayerDeath() {
    // Ignored once the level has ended. No killer is named, so a revival has no unit to destroy.
    if (running) running->levelManager->TryFail({FailType::Bomb});
}

void LevelManagerBehaviour::ForceWinFromDebug() {
    if (running) running->levelManager->TryWin();
}

void LevelManagerBehaviour::DestroyCurrentLevel() {
    // The windows' callbacks use the running level, so the windows go before it.
    services.levelUiManager.HideAllWindows();
    if (running) running->GetObject().Destroy();
}

/// The view comes before the units, the windows after everything that they show.
bool LevelManagerBehaviour::CreateLevel() {
    const auto level = services.allLevelsConfig.GetLevelByKey(start.entry.levelKey);
    // With an unknown key OnLevelCreated is not raised, though the former level has already been
    // told to go.
    if (!level) return false;
    const bool isBonusLevel = start.entry.difficulty == DifficultyType::Bonus;
    const bool isNewSawVisual = GlobalRemoteData::IsNewSawVisual;
    const auto& general = services.generalLevelConfig;

    // Made before the config, which takes its bonus items from the perks, and handed to the new
    // level afterwards.
    auto perks = services.createPerks(!isBonusLevel);
    LevelConfig levelConfig =
        CreateLevelConfig(*level, start.entry, start.variant,
                          general.CreatePlayerConfig(*level, isNewSawVisual), *perks, general.goalsPriority);

    RunningLevel& created = GetWorld().Create("Level").Add<RunningLevel>();
    running = created;
    created.perks = std::move(perks);
    // Reads the variant from `levelConfig`, so it must come before the config is moved into the
    // LevelManager, which in turn needs the view's unit factory.
    created.view = services.createView(
        {*level, *created.levelUpdateManager, *created.perks, levelConfig.variant, isNewSawVisual});
    created.joystick.emplace(services.windowManager, *created.levelUpdateManager);
    LevelManager& levelManager =
        created.levelManager.emplace(std::move(levelConfig), start.loadout, CreateLevelManagerConfig(),
                                     LevelManager::Services{*created.levelUpdateManager,
                                                            created.view->GetUnitFactory(),
                                                            created.areaDetectorFactory,
                                                            {&*created.joystick},
                                                            services.playerCurrencyStorage,
                                                            services.playerBoosters,
                                                            *created.perks,
                                                            *start.levelSaver,
                                                            services.createCurrencyGoalView});
    levelManager.InitializeLevel();
    // Counts the units of the level, so it has to wait for InitializeLevel.
    PrewarmViews();
    created.view->Initialize(levelManager.GetLevel());
    levelManager.OnWin.Subscribe(this, &LevelManagerBehaviour::LevelManager_OnWin).Detach();
    levelManager.OnFail.Subscribe(this, &LevelManagerBehaviour::LevelManager_OnFail).Detach();
    created.pauseByWindows.emplace(levelManager, services.windowManager);
    services.levelUiManager.CreateMainWindows(
        isBonusLevel,
        [this] {
            // Reported while the old level still exists; the restart destroys it.
            CompleteFail(FailType::Restart);
            RestartCurrentLevel();
        },
        [this] { GoHome(); });
    return true;
}

LevelManagerConfig LevelManagerBehaviour::CreateLevelManagerConfig() const {
    const auto& general = services.generalLevelConfig;
    LevelManagerConfig config;
    config.autoCutGrassAfterPercent = general.autoCutGrassAfterPercent;
    // With a count of 3, level 3 still gets it and level 4 does not.
    config.shouldCustomAutoCutMissionUnits =
        start.levelNumber <= general.firstLevelsCountWithAutoCutMissionGrass;
    config.rewardCoinsByDifficulty = GlobalRemoteData::CoinsReward[start.type];
    config.addedSecondsByReviveAds = revivesRemoteConfig.timerReviveInfo.addedSecondsByAds;
    // Depends on the lose streak at the time of creation, and then stays the same for the whole
    // level.
    config.addedSecondsByReviveCoins = revivesRemoteConfig.timerReviveInfo.CalculateSecondsByCoins(
        services.streakManager.CurrentLoseStreak());
    config.starsConfigByDifficulty = general.starsConfigByDifficulty;
    config.isSaveBombsEnabled = GlobalRemoteData::IsSaveBombsEnabled;
    return config;
}

/// Views that come and go while the player moves are made before he does.
void LevelManagerBehaviour::PrewarmViews() {
    OrderedMap<const Template*, int> counts;
    for (const Unit* unit : running->view->GetUnitFactory().GetUnitsCashed()) {
        const IUnitViewTemplate* view = unit->ViewPrefab();
        // Views that stay when they are hidden are left out, as they do not come and go.
        if (view && view->CanBeOccluded() && view->ShouldDespawnOnOcclusion())
            ++counts[unit->UnitType().ViewTemplate().Get()];
    }
    // 25 units at 0.5 give 13 views, since the half is rounded up. A share above 0 makes at least
    // one of each counted view, and a share above 1 counts as 1.
    const float percent = Clamp01(services.generalLevelConfig.poolPrewarmPercent);
    for (const auto& [view, count] : counts)
        GetWorld().pools.Prewarm(*view, int(std::ceil(float(count) * percent)));
}

void LevelManagerBehaviour::LevelManager_OnWin() {
    OnWin.Raise();
    OnPostWin.Raise();
    // A second stop beside the LevelManager's own, kept with the running level.
    running->endStop = running->levelManager->StopLevel();
    running->view->Win();
    const bool isRateUsDue = start.levelNumber >= NuviKitDefaultConfig::Config().rate_us_after_level_number;
    // The win window comes at once when no rating is asked for, otherwise from the callback below.
    if (!isRateUsDue || !services.levelUiManager.ShouldShowRateUs()) return ShowWinWindow();
    services.levelUiManager.ShowRateUs([this] {
        EnableAds();
        ShowWinWindow();
    });
}

void LevelManagerBehaviour::ShowWinWindow() {
    const NuviKitGameConfig& remote = NuviKitDefaultConfig::Config();
    const LevelManager& levelManager = *running->levelManager;
    // The reward is worked out again from a level that stands still, and so matches what TryWin
    // has paid.
    const LevelWin win{levelManager.CalculateCurrentStarsCount(),
                       levelManager.CalculateLeftTime(),
                       levelManager.CalculateWinRewardAmount(),
                       start.levelNumber >= remote.win_window_ads_coins_from_level_number,
                       remote.win_level_coins_by_ads,
                       start.entry.difficulty == DifficultyType::Bonus};
    // The window gives the extra coins alone: 20 of them and a reward of 62 are handed on as 82.
    // The reward is copied, as `win` ends with this method.
    services.levelUiManager.ShowWinWindow(win, [this, reward = win.levelRewardAmount](int additionalCoins) {
        const MainMenuLoadData earned{{{CurrencyKey::Coins, additionalCoins + reward}}};
        services.gameManager.TryGoToMenuOrCreateLevel(true, LevelLoadout(), &earned, {});
    });
}

void LevelManagerBehaviour::LevelManager_OnFail(const FailInfo& failInfo) {
    // Not yet the final loss: a revival leads back to play without OnFailed or OnAfterFailed.
    OnFailWithRevive.Raise(failInfo.failType);
    running->view->Lose();
    ApiService::Instance()->HideBanner();

    // The seconds offered in the window are the same ones that ReviveLevel adds.
    const LevelManagerConfig& config = running->levelManager->config;
    IReadOnlyCondition& canPlay = services.gameManager.CanPlayLevelCondition();
    const LevelLoss loss{failInfo.failType,
                         revivesRemoteConfig,
                         config.addedSecondsByReviveAds,
                         config.addedSecondsByReviveCoins,
                         NuviKitDefaultConfig::Config().should_enable_pre_boosters_and_speedster == 1,
                         &canPlay};
    services.levelUiManager.ShowReviveWindow(
        loss, [this, type = failInfo.failType] { CompleteFail(type); },
        [this, &canPlay](bool isTryAgain, const LevelLoadout& loadout) {
            // Asked when the player chooses, not when the window opens: who may no longer play
            // goes to the menu even after choosing to try again. The loadout is copied for the
            // restart, which runs behind the transition.
            if (isTryAgain && canPlay.IsPassed())
                services.sceneLoader.ChangeBehindTransition(
                    [this, loadout] { RestartCurrentLevel(loadout); });
            else
                services.gameManager.GoToMenu();
        },
        [this, failInfo](bool isByAds) { return Revive(failInfo, isByAds); });
}

Token LevelManagerBehaviour::Revive(const FailInfo& failInfo, bool isByAds) {
    ApiService::Instance()->ShowBanner();
    // Taken before ReviveLevel lifts the level's own stop, so that the level rests on until the
    // caller lets this token go.
    Token rest = running->levelManager->StopLevel();
    const FailType restored = running->levelManager->ReviveLevel(failInfo, isByAds);
    running->view->Revive();
    OnRevive.Raise(restored, isByAds);
    return rest;
}

void LevelManagerBehaviour::CompleteFail(FailType failType) {
    OnFailed.Raise(failType);
    OnAfterFailed.Raise(failType);
}

void LevelManagerBehaviour::GoHome() {
    // TryFail is not called, so no revive window opens; the token keeps the level still while the
    // menu is on its way.
    running->endStop = running->levelManager->StopLevel();
    CompleteFail(FailType::GoToMenu);
    services.gameManager.GoToMenu();
}

} // namespace Game

/*
 * Puts together the systems and rules of a level and keeps its state: playing, won or failed. The
 * constructor builds, InitializeLevel sets up the level, its end handler and its boosters, and
 * ApplyPreBoosters needs those boosters. The end handler's events run into TryWin and TryFail,
 * which end a level that is being played; ReviveLevel leads from a loss back to play. Stops are
 * counted in `stops`, so the level can rest for its own end and for other reasons at the same
 * time.
 */
#include "app/level/LevelManager.h"

#include "app/level/CutUnitsGoal.h"
#include "app/level/KinematicPlayerOnPauseLevelController.h"
#include "app/level/LevelCompassController.h"
#include "app/level/LevelTimerController.h"
#include "app/level/SavePlayerKillersLevelController.h"
#include "app/level/UnitsSpawnerController.h"
#include "foundation/extensions/FloatExtensions.h"
#include "units/components/Currency.h"
#include "units/components/HealthComponent.h"
#include "units/grass/GrassZoneCuttingBendingSystem.h"
#include "units/grass/GrassesSystem.h"
#include "units/systems/AddExperienceOnCuttingSystem.h"
#include "units/systems/CollectCurrencySystem.h"
#include "units/systems/ConnectedToInsidePointUnitSystem.h"
#include "units/systems/DestroyAfterAllCuttedSystem.h"
#include "units/systems/GrassUnitsCuttingSystem.h"
#include "units/systems/MoveSystem.h"
#include "units/systems/PlayerMovementSystem.h"
#include "units/systems/SlowDownZoneSystem.h"
#include "units/systems/UpgradeSystem.h"

#include <algorithm>

namespace Game {

namespace {

/// Makes a T, adds it to the list, and tells where it is.
template <class T, class Base, class... Args>
T* Append(std::vector<std::unique_ptr<Base>>& list, Args&&... args) {
    auto made = std::make_unique<T>(std::forward<Args>(args)...);
    // The object stays where it is when the list grows or is moved, so this pointer holds as long
    // as the object lives.
    T* appended = made.get();
    list.push_back(std::move(made));
    return appended;
}

} // namespace

LevelManager::LevelManager(LevelConfig levelConfig, LevelLoadout levelLoadout, LevelManagerConfig config,
                           Services given)
    : config(std::move(config)), services(std::move(given)), levelLoadout(std::move(levelLoadout)) {
    // Read before the config is moved into the level below; CreateSystems needs it before that,
    // too.
    const bool isBonusLevel = levelConfig.difficulty == DifficultyType::Bonus;
    services.levelUpdateManager.AddToUpdate(*this);
    auto controllers = CreateControllers(isBonusLevel);
    systemsContainer.emplace(CreateSystems(levelConfig));
    level.emplace(std::move(levelConfig), services.levelUpdateManager, *systemsContainer,
                  std::move(controllers));
    unitsToSystemAdder.emplace(services.unitFactory, *systemsContainer);

    if (isBonusLevel)
        levelEndHandler = std::make_unique<BonusLevelEndHandler>(*levelTimerController);
    else
        levelEndHandler =
            std::make_unique<SimpleLevelEndHandler>(*levelGoalController, *levelTimerController);
    levelEndHandler->OnWin.Subscribe(this, &LevelManager::TryWin).Detach();
    levelEndHandler->OnFail.Subscribe(this, &LevelManager::TryFail).Detach();
    // `ownStop` and the tokens given out by StopLevel meet here, so lifting one of them does not
    // wake a level that another still holds.
    stopping = stops.OnChanged.Subscribe(
        [this](bool isStopped) { isStopped ? level->StopLevel() : level->ResumeLevel(); });
}

// Both orders count. The rules are initialised after the systems, so that in every frame the last blade is
// cut before the time runs out.
std::vector<std::unique_ptr<ILevelController>> LevelManager::CreateControllers(bool isBonusLevel) {
    std::vector<std::unique_ptr<ILevelController>> list;
    Append<UnitsSpawnerController>(list, services.unitFactory);
    Append<LevelCompassController>(list);
    levelTimerController = Append<LevelTimerController>(list);
    if (isBonusLevel)
        levelGoalController =
            Append<CollectCurrencyLevelGoalController>(list, services.createCurrencyGoalView);
    else
        levelGoalController = Append<CutUnitsLevelGoalController>(list);
    Append<KinematicPlayerOnPauseLevelController>(list);
    for (auto& controller : services.perks.CreateLevelControllers(services.unitFactory))
        list.push_back(std::move(controller));
    if (config.isSaveBombsEnabled)
        Append<SavePlayerKillersLevelController>(list, services.levelSaver, services.unitFactory);
    return list;
}

std::vector<std::unique_ptr<ISystem>> LevelManager::CreateSystems(const LevelConfig& levelConfig) {
    IUpdateManager& updates = services.levelUpdateManager;
    std::vector<std::unique_ptr<ISystem>> list;
    Append<SlowDownZoneSystem>(list, updates);
    Append<PlayerMovementSystem>(list, services.inputHandlers, updates);
    Append<GrassUnitsCuttingSystem>(list, services.areaDetectorFactory, updates);
    Append<GrassesSystem>(list, config.autoCutGrassAfterPercent, config.shouldCustomAutoCutMissionUnits);
    Append<GrassZoneCuttingBendingSystem>(list, updates);
    Append<AddExperienceOnCuttingSystem>(list);
    Append<UpgradeSystem>(list);
    Append<DestroyAfterAllCuttedSystem>(list, services.unitFactory, updates);
    Append<ConnectedToInsidePointUnitSystem>(list, updates, levelConfig.isLand);
    Append<CollectCurrencySystem>(list);
    Append<MoveSystem>(list, updates);
    return list;
}

void LevelManager::InitializeLevel() {
    level->InitializeLevel();
    // The handler looks for the player's unit, so the level must be set up by now.
    levelEndHandler->Initialize(*level);
    boosters = services.playerBoosters.CreateLevelApplierManager(*level);
    services.perks.SetBoosters(*boosters);
}

void LevelManager::ApplyPreBoosters() {
    for (const auto* booster : levelLoadout.preBoosters)
        boosters->TryApplyBooster(*booster, levelLoadout.preBoosterSelectPlacement);
}

void LevelManager::TryWin() {
    // Remembers a win that comes after a loss. Say the time runs out and then the last goal is
    // met: the state is Failed, so the flag is set and nothing else happens. After ReviveLevel the
    // state is Playing, CustomUpdate calls this again, the flag goes back to false and the win is
    // given.
    isWinMissed = levelState == LevelState::Failed;
    if (levelState != LevelState::Playing) return;
    services.playerCurrencyStorage.AddItem(CurrencyKey::Coins.key, WIN_PLACEMENT,
                                           float(CalculateWinRewardAmount()));
    ownStop = StopLevel();
    levelState = LevelState::Won;
    OnWin.Raise();
}

void LevelManager::TryFail(const FailInfo& failInfo) {
    // The first end counts: a bomb that goes off after the time ran out brings no second loss.
    if (levelState != LevelState::Playing) return;
    ownStop = StopLevel();
    levelState = LevelState::Failed;
    OnFail.Raise(failInfo);
}

FailType LevelManager::ReviveLevel(const FailInfo& failInfo, bool isByAds) {
    const bool isTimeOut = failInfo.failType == FailType::OutOfTime;
    const bool isDeath = failInfo.failType == FailType::Bomb;
    if (isTimeOut)
        levelTimerController->ReviveWithTime(isByAds ? config.addedSecondsByReviveAds
                                                     : config.addedSecondsByReviveCoins);
    // A time-out names no killer. One that stayed could strike the revived player again.
    if (failInfo.killer) services.unitFactory.DestroyUnit(*failInfo.killer);
    // Bombs go off after the time has run out, too.
    auto* health = level->GetPlayerUnit()->GetUnitComponent<HealthComponent>();
    // A time-out can thus find the player dead as well; health is then restored, but the result
    // still says OutOfTime.
    if (health && (isDeath || health->IsKilled())) health->AddHealth(health->DefaultHealthCount(), nullptr);
    systemsContainer->GetSystem<GrassUnitsCuttingSystem>()->RestartBombs();

    // Set before the stop is lifted, since an end reported on resuming would be ignored in the
    // Failed state. If another token lives, the level rests on.
    levelState = LevelState::Playing;
    ownStop.Lift();
    return isTimeOut || isDeath ? failInfo.failType : FailType::None;
}

void LevelManager::CustomUpdate(float) {
    if (isWinMissed) TryWin();
}

float LevelManager::CalculateLeftTime() const { return levelTimerController->CurrentTime(); }

int LevelManager::CalculateCurrentStarsCount() const {
    if (level->IsBonusLevel()) return 3;
    const auto stars = config.starsConfigByDifficulty.find(level->Difficulty());
    if (stars == config.starsConfigByDifficulty.end()) return 0;
    const LevelTimerController& timer = *levelTimerController;
    // Without a time limit it counts as if all time were left. With 30 of 120 seconds left the
    // share is 0.25; factors of 0.5 and 0.2 then give two stars.
    const float leftShare = timer.IsTimeLimited() ? timer.CurrentTime() / timer.FullTime() : 1;
    if (leftShare >= stars->second.threeStarsFactor) return 3;
    return leftShare >= stars->second.twoStarsFactor ? 2 : 1;
}

int LevelManager::CalculateWinRewardAmount() const {
    auto* collect = level->GetPlayerUnit()->GetUnitComponent<CollectCurrencyComponent>();
    // No collecting component, or no coins in it, counts as 0. 12 collected coins and a reward of
    // 50 give 62; a difficulty without a reward leaves the 12.
    const float* coins = collect ? collect->CollectedCurrency().Find(CurrencyKey::Coins) : nullptr;
    const int collected = coins ? ToInt(*coins) : 0;
    const auto& rewards = config.rewardCoinsByDifficulty;
    const auto reward = std::ranges::find(rewards, level->Difficulty(), &RewardCoinsByDifficulty::difficulty);
    return reward == rewards.end() ? collected : collected + reward->amount;
}

void LevelManager::Dispose() {
    // Ended first, so that a token released during the cleanup or later does not resume a level
    // that is being taken down.
    stopping.End();
    services.levelUpdateManager.RemoveFromUpdate(*this);
    // Missing when InitializeLevel has not run.
    if (boosters) boosters->Dispose();
    systemsContainer->Dispose();
    // This one is destroyed, while the other objects are disposed but kept, so that a second call
    // still finds them.
    unitsToSystemAdder.reset();
    levelEndHandler->Dispose();
    level->Dispose();
}

} // namespace Game

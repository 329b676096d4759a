#pragma once

#include "app/config/RewardCoinsByDifficulty.h"
#include "app/config/StarsConfig.h"
#include "app/flow/ILevelSaver.h"
#include "app/flow/LevelLoadout.h"
#include "app/level/CollectCurrencyGoal.h"
#include "app/level/LevelBoosters.h"
#include "app/level/LevelEndHandler.h"
#include "app/level/LevelPerks.h"
#include "foundation/items/PlayerCurrencyStorage.h"
#include "units/detectors/IAreaDetector.h"
#include "units/systems/IInputHandler.h"
#include "units/systems/SystemsContainer.h"

#include <map>
#include <optional>

namespace Game {

struct LevelManagerConfig {
    float autoCutGrassAfterPercent = 0.95f;
    bool shouldCustomAutoCutMissionUnits = false;
    std::vector<RewardCoinsByDifficulty> rewardCoinsByDifficulty;
    int addedSecondsByReviveAds = 0, addedSecondsByReviveCoins = 0;
    std::map<DifficultyType, StarsConfig> starsConfigByDifficulty;
    bool isSaveBombsEnabled = false;
};

/// Builds a level with its systems and rules, and decides how it ends.
class LevelManager final : private IUpdate {
public:
    /// So many frames after the start of a level its pre-boosters take effect.
    static constexpr int APPLY_PRE_BOOSTERS_DELAY = 2;
    /// Under which the wallet gets the reward of a win.
    static constexpr char WIN_PLACEMENT[] = "win_level";

    /// The level is stopped by then, and the coins of a win are in the wallet.
    Event<> OnWin;
    Event<const FailInfo&> OnFail;

    /// What a level works with; all must outlive it.
    struct Services {
        IUpdateManager& levelUpdateManager;
        IUnitFactory& unitFactory;
        IAreaDetectorFactory& areaDetectorFactory;
        std::vector<IInputHandler*> inputHandlers;
        Core::Items::PlayerCurrencyStorage& playerCurrencyStorage;
        IPlayerBoosters& playerBoosters;
        LevelPerks& perks;
        ILevelSaver& levelSaver;
        CollectCurrencyLevelGoalController::CreateGoalView createCurrencyGoalView;
    };

    LevelManager(LevelConfig levelConfig, LevelLoadout levelLoadout, LevelManagerConfig levelManagerConfig,
                 Services services);

    const LevelManagerConfig config;

    Level& GetLevel() { return *level; }
    /// Null while the units are still being made.
    IBoostersLevelApplierManager* GetBoosters() const { return boosters.get(); }

    void InitializeLevel();
    void ApplyPreBoosters();

    /// The level rests while any such token lives.
    Token StopLevel() { return stops.Block(); }
    /// What has ended can neither be won nor lost.
    void TryWin();
    void TryFail(const FailInfo& failInfo);
    /// Goes on after a loss; tells what was restored. A goal that fell after the loss counts from then on.
    FailType ReviveLevel(const FailInfo& failInfo, bool isByAds);

    float CalculateLeftTime() const;
    /// 0 to 3
    int CalculateCurrentStarsCount() const;
    int CalculateWinRewardAmount() const;

    /// May run twice.
    void Dispose();

private:
    enum class LevelState { Playing, Won, Failed };

    std::vector<std::unique_ptr<ILevelController>> CreateControllers(bool isBonusLevel);
    std::vector<std::unique_ptr<ISystem>> CreateSystems(const LevelConfig& levelConfig);
    void CustomUpdate(float deltaTime) override;

    Services services;
    LevelLoadout levelLoadout;
    LevelState levelState = LevelState::Playing;
    bool isWinMissed = false; // it came after the loss

    std::optional<SystemsContainer> systemsContainer;
    LevelTimerController* levelTimerController = nullptr; // the level's, as the next
    ILevelGoalsController* levelGoalController = nullptr;
    std::optional<Level> level;
    std::optional<UnitsToSystemAdder> unitsToSystemAdder;
    std::unique_ptr<ILevelEndHandler> levelEndHandler;
    std::unique_ptr<IBoostersLevelApplierManager> boosters;

    Blocks stops;
    Subscription stopping;
    Token ownStop;
};

} // namespace Game

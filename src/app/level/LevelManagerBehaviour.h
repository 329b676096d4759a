#pragma once

#include "app/flow/GameManager.h"
#include "app/flow/StreakManager.h"
#include "app/level/ILevelView.h"
#include "app/level/LevelManager.h"
#include "app/level/LevelUiManager.h"

namespace VortaConfigs {
class AllLevelsConfig;
struct GeneralLevelConfig;
} // namespace VortaConfigs

namespace Game {

class RunningLevel;

/// The level scene: turns an entry of the sequence into a running level, and leads the player through its end
/// to whatever comes next.
class LevelManagerBehaviour final : public Component, public ILevelManager {
public:
    /// All must outlive it.
    struct Services {
        GameManager& gameManager;
        ISceneLoader& sceneLoader;
        const VortaConfigs::AllLevelsConfig& allLevelsConfig;
        StreakManager& streakManager;
        const VortaConfigs::GeneralLevelConfig& generalLevelConfig;
        Core::Items::PlayerCurrencyStorage& playerCurrencyStorage;
        IPlayerBoosters& playerBoosters;
        WindowManager& windowManager;
        LevelUiManager& levelUiManager;
        /// The perks of one level, switched off on bonus levels.
        std::function<std::unique_ptr<LevelPerks>(bool isEnabled)> createPerks;
        CreateLevelView createView;
        CollectCurrencyLevelGoalController::CreateGoalView createCurrencyGoalView;
    };

    explicit LevelManagerBehaviour(Services services);

    /// What it takes to go on after a loss; counts from the next level on.
    RevivesRemoteConfig revivesRemoteConfig;

    Level* CurrentLevel() const override;
    int CurrentLevelNumber() const override { return start.levelNumber; }
    LevelManager* GetLevelManager() const override;
    ILevelView* GetLevelView() const override;
    LevelSequenceType GetLevelSequenceType() const override { return start.type; }
    const LevelLoadout& GetLevelLoadout() const override { return start.loadout; }

    void StartLevel(const GeneratorLevelData& entry, const RandomLevelData& variant, ILevelSaver& levelSaver,
                    LevelSequenceType type, int levelNumber, const LevelLoadout& loadout) override;
    void RestartCurrentLevel(const LevelLoadout& loadout = {});
    void RecreateLevel() override;
    void DestroyCurrentLevel() override;

    // For the debug menu; nothing happens where no level is played.
    void RestartCurrentLevelDebug(const RandomLevelData& variant);
    void ForceLoseLikePlayerDeath();
    void ForceWinFromDebug();

    void Started() override;
    void Destroyed() override { DestroyCurrentLevel(); }

private:
    struct Start {
        GeneratorLevelData entry;
        RandomLevelData variant;
        ILevelSaver* levelSaver = nullptr;
        LevelSequenceType type = LevelSequenceType::None;
        int levelNumber = 0;
        LevelLoadout loadout;
    };

    /// False when there is no such level.
    bool CreateLevel();
    LevelManagerConfig CreateLevelManagerConfig() const;
    void PrewarmViews();

    void LevelManager_OnWin();
    void ShowWinWindow();
    void LevelManager_OnFail(const FailInfo& failInfo);
    /// The level rests for as long as the token lives.
    Token Revive(const FailInfo& failInfo, bool isByAds);
    void CompleteFail(FailType failType);
    void GoHome();

    Services services;
    Start start;
    Ref<RunningLevel> running;
};

} // namespace Game

#pragma once

#include "app/flow/IGameManager.h"
#include "app/flow/ISceneLoader.h"
#include "app/flow/LevelLauncherController.h"
#include "app/flow/MainMenuLoadData.h"

#include <optional>

namespace Game {

/// Leads from level to level and to the main menu, and keeps the progress of each level sequence.
class GameManager final : public IGameManager {
public:
    static constexpr char SEQUENCE_SAVING_PREFIX[] = "sequence_saving_";

    /// The menu is about to open, after a won level with what it earned.
    Event<const MainMenuLoadData*> OnMainMenuLoading;

    /// Turns or mirrors the next level that is launched, whatever the sequence says.
    std::optional<RandomLevelData> nextVariant;

    /// The scene loader must outlive it. While `hasLives` is not passed, no level is played.
    GameManager(ISceneLoader& sceneLoader, std::unique_ptr<ICondition> hasLives,
                std::map<LevelSequenceType, GeneratorConfig> generatorConfigs);
    ~GameManager() override;

    const Generators& LevelGenerators() const override { return generators; }
    int GetLevelNumber(LevelSequenceType type) const override;
    void SetLevelNumber(LevelSequenceType type, int number);
    LevelSequenceType CurrentLevelSequenceType() const override;
    /// Null while no level is launched.
    ILevelManager* CurrentLevelManager() const;
    IReadOnlyCondition& CanPlayLevelCondition() override { return *canPlayLevelCondition; }
    IReadOnlyCondition& CanGoToMenuCondition() override { return *canGoToMenuCondition; }

    Subscription AddLevelEnteredListener(LevelListener listener) override;
    Subscription AddLevelExitedListener(LevelListener listener) override;

    void TryPlayCurrentLevel(LevelSequenceType type, const LevelLoadout& loadout,
                             Callback callback = {}) override;
    /// Without lives it leads to the menu instead, unless that is open.
    bool TryPlayCurrentLevel(LoadSceneMode mode, bool isWithTransition, LevelSequenceType type,
                             const LevelLoadout& loadout, Callback callback);
    /// Outside the level scene, and without asking for lives.
    void PlayCurrentLevel(LoadSceneMode mode, bool isWithTransition, LevelSequenceType type,
                          const LevelLoadout& loadout, Callback callback);
    void GoToMenu(Callback callback = {}) override;
    /// Does nothing, not even call back, where the menu is open.
    void GoToMenu(LoadSceneMode mode, bool isWithTransition, const MainMenuLoadData* data, Callback callback);

    /// What follows a won level.
    void TryGoToMenuOrCreateLevel(bool isWithTransition, const LevelLoadout& loadout,
                                  const MainMenuLoadData* data, Callback callback);
    /// What the game starts with; the loading screen stays until it leaves by itself.
    void TryGoToMenuOrCreateLevelAdditive(bool isWithTransition, const LevelLoadout& loadout,
                                          Callback callback);

private:
    void GoToMenuOrCreateLevel(LoadSceneMode mode, bool isWithTransition, const LevelLoadout& loadout,
                               const MainMenuLoadData* data, Callback callback);
    void Launch(LevelSequenceType type, const LevelLoadout& loadout);
    void SceneLoader_OnNewScene(SceneType type);
    void SceneLoader_OnUnloadScene(SceneType type);

    ISceneLoader& sceneLoader;
    std::map<LevelSequenceType, SequenceSavings> savings;
    Generators generators;
    std::unique_ptr<ICondition> canPlayLevelCondition, canGoToMenuCondition;
    std::optional<LevelLauncherController> levelLauncherController;
    Event<ILevelManager&> onLevelEntered, onLevelExited;
    Subscription newScenes, unloadedScenes;
};

} // namespace Game

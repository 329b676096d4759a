/*
 * Decides whether the player goes to a level or to the menu, and starts the levels. Each sequence
 * type has a SequenceSavings for its progress and a Generator that works on that saving. The
 * public ways to play end in Launch, which builds a new LevelLauncherController and passes its
 * events on under the sequence type. That controller exists from Launch until the level scene is
 * unloaded, and CurrentLevelManager and CurrentLevelSequenceType answer from it.
 */
#include "app/flow/GameManager.h"

#include "app/config/NuviKitDefaultConfig.h"
#include "app/flow/LevelReachedCondition.h"
#include "app/shell/GameExtensions.h"
#include "foundation/extensions/StringExtensions.h"

namespace Game {

namespace {
ILevelManager& GetCurrentLevelManager() { return *Extensions::GameExtensions::Resolve<ILevelManager>(); }
} // namespace

GameManager::GameManager(ISceneLoader& sceneLoader, std::unique_ptr<ICondition> hasLives,
                         std::map<LevelSequenceType, GeneratorConfig> generatorConfigs)
    : sceneLoader(sceneLoader), canPlayLevelCondition(std::move(hasLives)),
      newScenes(sceneLoader.OnNewScene.Subscribe(this, &GameManager::SceneLoader_OnNewScene)),
      unloadedScenes(sceneLoader.OnUnloadScene.Subscribe(this, &GameManager::SceneLoader_OnUnloadScene)) {
    for (auto& [type, config] : generatorConfigs) {
        const std::string key = SEQUENCE_SAVING_PREFIX + ToSnakeCase(type);
        // The generator is given a reference to this saving. A std::map doesn't move its entries
        // when others are added, so the reference stays good as the loop goes on.
        SequenceSavings& saving = savings.try_emplace(type, key, type).first->second;
        generators[type] = std::make_unique<Generator>(saving, std::move(config));
    }
    // The number is read once, here; a configuration delivered later doesn't change the condition.
    const int menuLevelNumber = NuviKitAppConfig::NuviKitDefaultConfig::Config().open_menu_level_number;
    canGoToMenuCondition =
        std::make_unique<LevelReachedCondition>(LevelSequenceType::General, *this, menuLevelNumber);
}

GameManager::~GameManager() = default;

int GameManager::GetLevelNumber(LevelSequenceType type) const {
    // A type that was not among the given configurations, such as None, makes at() throw.
    return savings.at(type).GetCurrentLevelNumber();
}

void GameManager::SetLevelNumber(LevelSequenceType type, int number) {
    savings.at(type).SetCurrentLevelNumber(number);
    // Listeners get the number as the saving now reports it, not the argument.
    OnLevelNumberChanged.Raise(type, GetLevelNumber(type));
}

LevelSequenceType GameManager::CurrentLevelSequenceType() const {
    return levelLauncherController ? levelLauncherController->GetLevelSequenceType()
                                   : LevelSequenceType::None;
}

ILevelManager* GameManager::CurrentLevelManager() const {
    return levelLauncherController ? &levelLauncherController->GetLevelManager() : nullptr;
}

// A listener that comes while the level scene is already open would have missed the event, so it
// is called at once. It is therefore copied into the event, not moved, as it is still needed
// afterwards.
Subscription GameManager::AddLevelEnteredListener(LevelListener listener) {
    Subscription subscription = onLevelEntered.Subscribe(listener);
    if (sceneLoader.CurrentSceneType() == SceneType::Level) listener(GetCurrentLevelManager());
    return subscription;
}

Subscription GameManager::AddLevelExitedListener(LevelListener listener) {
    return onLevelExited.Subscribe(std::move(listener));
}

void GameManager::TryPlayCurrentLevel(LevelSequenceType type, const LevelLoadout& loadout,
                                      Callback callback) {
    TryPlayCurrentLevel(LoadSceneMode::Single, true, type, loadout, std::move(callback));
}

// There are four cases. In a level without lives the menu is loaded; elsewhere with lives the
// level scene is loaded. In a level with lives the next level is launched in the same scene,
// behind a transition if wanted. Elsewhere without lives just the callback runs. The result tells
// whether a level could be played, not that it has already started.
bool GameManager::TryPlayCurrentLevel(LoadSceneMode mode, bool isWithTransition, LevelSequenceType type,
                                      const LevelLoadout& loadout, Callback callback) {
    const bool isInLevelScene = sceneLoader.CurrentSceneType() == SceneType::Level;
    const bool canPlay = canPlayLevelCondition->IsPassed();
    if (isInLevelScene && !canPlay)
        sceneLoader.LoadScene(SceneType::MainMenu, mode, isWithTransition, std::move(callback));
    else if (!isInLevelScene && canPlay)
        PlayCurrentLevel(mode, isWithTransition, type, loadout, std::move(callback));
    else {
        // Type and loadout are captured by copy, since the transition may run this after the
        // caller's references have ended.
        const auto play = [=, this, callback = std::move(callback)] {
            if (canPlay) Launch(type, loadout);
            if (callback) callback();
        };
        if (canPlay && isWithTransition)
            sceneLoader.ChangeBehindTransition(play);
        else
            play();
    }
    return canPlay;
}

void GameManager::PlayCurrentLevel(LoadSceneMode mode, bool isWithTransition, LevelSequenceType type,
                                   const LevelLoadout& loadout, Callback callback) {
    // Launch is handed over to the scene loader instead of being called here, with its own copy of
    // the loadout.
    sceneLoader.LoadScene(SceneType::Level, mode, isWithTransition, std::move(callback),
                          [this, type, loadout] { Launch(type, loadout); });
}

void GameManager::GoToMenu(Callback callback) {
    GoToMenu(LoadSceneMode::Single, true, nullptr, std::move(callback));
}

void GameManager::GoToMenu(LoadSceneMode mode, bool isWithTransition, const MainMenuLoadData* data,
                           Callback callback) {
    if (sceneLoader.CurrentSceneType() == SceneType::MainMenu) return;
    // Raised before the load is requested. The data is null unless a caller gave some, so
    // listeners must expect that.
    OnMainMenuLoading.Raise(data);
    sceneLoader.LoadScene(SceneType::MainMenu, mode, isWithTransition, std::move(callback));
}

void GameManager::TryGoToMenuOrCreateLevel(bool isWithTransition, const LevelLoadout& loadout,
                                           const MainMenuLoadData* data, Callback callback) {
    GoToMenuOrCreateLevel(LoadSceneMode::Single, isWithTransition, loadout, data, std::move(callback));
}

void GameManager::TryGoToMenuOrCreateLevelAdditive(bool isWithTransition, const LevelLoadout& loadout,
                                                   Callback callback) {
    GoToMenuOrCreateLevel(LoadSceneMode::Additive, isWithTransition, loadout, nullptr, std::move(callback));
}

void GameManager::GoToMenuOrCreateLevel(LoadSceneMode mode, bool isWithTransition,
                                        const LevelLoadout& loadout, const MainMenuLoadData* data,
                                        Callback callback) {
    // Until the menu level is reached, a player with lives goes straight on to the next level of
    // the General sequence. Missing lives lead to the menu even before that.
    if (canGoToMenuCondition->IsPassed() || !canPlayLevelCondition->IsPassed())
        GoToMenu(mode, isWithTransition, data, std::move(callback));
    else
        TryPlayCurrentLevel(mode, isWithTransition, LevelSequenceType::General, loadout, std::move(callback));
}

void GameManager::Launch(LevelSequenceType type, const LevelLoadout& loadout) {
    // The old level is destroyed while its controller still exists; emplace below then replaces
    // the controller.
    if (levelLauncherController) levelLauncherController->DestroyCurrentLevel();
    auto& launcher =
        levelLauncherController.emplace(GetCurrentLevelManager(), savings.at(type), *generators.at(type));
    // These events belong to the launcher and end with it, so no Subscription is kept. Both are
    // connected before StartLevel, so that nothing raised during the start is missed.
    launcher.OnLevelNumberChanged
        .Subscribe([this, type](int number) { OnLevelNumberChanged.Raise(type, number); })
        .Detach();
    launcher.OnWin.Subscribe([this, type] { OnWin.Raise(type); }).Detach();
    // The exchange empties nextVariant, so a chosen variant counts for one launch and the
    // following level is back to normal.
    launcher.StartLevel(loadout, std::exchange(nextVariant, {}));
}

void GameManager::SceneLoader_OnNewScene(SceneType type) {
    if (type == SceneType::Level) onLevelEntered.Raise(GetCurrentLevelManager());
}

void GameManager::SceneLoader_OnUnloadScene(SceneType type) {
    if (type != SceneType::Level || !levelLauncherController) return;
    // Listeners get the manager before the controller is reset; afterwards CurrentLevelManager
    // returns null. A level scene in which nothing was launched raises no exit.
    onLevelExited.Raise(levelLauncherController->GetLevelManager());
    levelLauncherController.reset();
}

} // namespace Game

#pragma once

#include "app/config/AllLevelsConfig.h"
#include "app/config/GeneralLevelConfig.h"
#include "app/flow/GameManager.h"
#include "app/flow/StreakManager.h"
#include "app/level/LevelManagerBehaviour.h"
#include "app/shell/ApplicationPauseHandler.h"
#include "app/shell/GameEventLog.h"
#include "app/shell/GameExtensions.h"
#include "engine/run/Program.h"
#include "foundation/items/CurrenciesConfig.h"
#include "foundation/prefs/CustomPlayerPrefs.h"
#include "foundation/service/LocalApiService.h"
#include "presentation/icons/IconsPool.h"
#include "screens/feedback/HapticController.h"

namespace Game {

/// Leads from any scene to any other at once. There is no menu yet: whoever goes there comes back to the
/// level.
class DirectSceneLoader final : public ISceneLoader {
public:
    std::function<void()> onMenu;

    SceneType CurrentSceneType() const override { return current; }
    void LoadScene(SceneType type, LoadSceneMode mode, bool isWithTransition, std::function<void()> callback,
                   std::function<void()> onSceneLoaded = {}) override;

private:
    SceneType current = SceneType::None;
};

/// The game: its services in the order in which they need each other, and the level scene that it is played
/// in.
class LevelScene final : public Component {
public:
    explicit LevelScene(Program& program);

    void Created() override;
    void Destroyed() override;

private:
    void SetUpCollisions();
    void CreateLevelManager();

    Program& program;
    Core::ApplicationPauseHandler pauseHandler;
    Core::ApplicationEventsTracker eventsTracker;
    std::optional<LocalApiService> apiService;

    VortaConfigs::AllLevelsConfig allLevelsConfig;
    VortaConfigs::GeneralLevelConfig generalLevelConfig;
    Savings::PlayerCurrencySavings currencySavings;
    std::optional<Core::Items::PlayerCurrencyStorage> playerCurrencyStorage;
    VortaConfigs::Currency::CurrenciesConfig currenciesConfig;
    std::optional<View::Units::IconsPool> iconsPool;
    std::optional<WindowManager> windowManager;
    DirectSceneLoader sceneLoader;
    std::optional<GameManager> gameManager;
    StreakSavings streakSavings;
    std::optional<StreakManager> streakManager;
    NoBoosters playerBoosters;

    Extensions::ServiceContainer services;
    Token installed;
    Ref<LevelManagerBehaviour> levelManager;
    std::optional<View::HapticController> hapticController;
    std::optional<GameEventLog> eventLog;
    Subscription quitting;
};

} // namespace Game

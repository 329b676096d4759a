#pragma once

#include "app/analytics/CurrencyAnalyticController.h"
#include "app/analytics/LiveOpsAnalyticController.h"
#include "app/analytics/UiAnalyticController.h"
#include "app/config/AllLevelsConfig.h"
#include "app/config/GeneralLevelConfig.h"
#include "app/flow/GameManager.h"
#include "app/flow/StreakManager.h"
#include "app/shell/ApplicationPauseHandler.h"
#include "app/shell/GameEventLog.h"
#include "app/shell/SceneLoader.h"
#include "app/shell/SharedServices.h"
#include "app/shell/UpdateDispatcher.h"
#include "composition/Services.h"
#include "foundation/items/CurrenciesConfig.h"
#include "foundation/items/PlayerCurrencyStorage.h"
#include "meta/analytics/BoostersAnalyticController.h"
#include "presentation/icons/IconsPool.h"
#include "screens/boosters/BuyBoosterWindow.h"

namespace Game {

/// All that lives as long as the application, each after what it needs. A new service is a new line.
struct ApplicationScope final {
    ApplicationScope(Program& program, SharedServices& shared);
    /// Ends the open scenes first.
    ~ApplicationScope();

    Program& program;
    SharedServices& shared;
    Services services;
    SceneObject& object; // outlives the scenes
    Token installed;

    // Time
    Single<Core::ApplicationPauseHandler, IApplicationPauseHandler> pauseHandler{services, program};
    Single<Core::ApplicationEventsTracker, IApplicationEventsTracker> eventsTracker{services, program};
    UpdateManager& updateManager = Keep<UpdateManager, IUpdateManager>();

    // Progress
    View::TransitionManager& transitionManager = CreateTransitionManager();
    Single<SceneLoader, ISceneLoader> sceneLoader{services, shared.touches, transitionManager,
                                                  CreateScenes()};
    Single<VortaConfigs::AllLevelsConfig> allLevelsConfig{services};
    Single<GameManager, IGameManager> gameManager{services, *sceneLoader, CreateCanPlay(),
                                                  CreateGenerators()};
    StreakSavings streakSavings;
    Single<StreakManager> streakManager{services, *gameManager, streakSavings,
                                        CreateLogger("[WinStreakManager]")};

    // Belongings
    Savings::PlayerCurrencySavings currencySavings;
    Single<Core::Items::PlayerCurrencyStorage> playerCurrencyStorage{services, currencySavings};
    Savings::BoosterItemsSavings boosterSavings;
    Single<Core::Boosters::PlayerBoostersManager> playerBoostersManager{
        services, CreateBoosters(), boosterSavings, *playerCurrencyStorage};

    // What is seen
    VortaConfigs::GeneralLevelConfig generalLevelConfig = VortaConfigs::GeneralLevelConfig::Load();
    VortaConfigs::Currency::CurrenciesConfig currenciesConfig =
        VortaConfigs::Currency::CurrenciesConfig::Load();
    Core::Boosters::BoosterViewConfigsStorage boosterViewConfigs =
        Core::Boosters::BoosterViewConfigsStorage::Load();
    Single<View::Units::IconsPool> iconsPool{services, shared.world, "icons/studio"};
    Single<WindowManager> windowManager{services, shared.world};

    WindowEventLog windowEventLog{program.events, *windowManager};

    // What is reported
    Single<CurrencyAnalyticController> currencyAnalyticController{services, *playerCurrencyStorage};
    Single<UiAnalyticController> uiAnalyticController{services, *windowManager};
    Single<BoostersAnalyticController> boostersAnalyticController{services, boosterViewConfigs,
                                                                  *playerBoostersManager};
    Single<LiveOpsAnalyticController> liveOpsAnalyticController{services};

    /// For the screens that show boosters.
    View::BoostersServices GetBoostersServices() {
        return {*windowManager, *playerBoostersManager, boosterViewConfigs, *playerCurrencyStorage,
                currenciesConfig};
    }

private:
    /// A component that there is once, and through all scenes.
    template <class T, class... Contracts> T& Keep() {
        return services.Bind<T, Contracts...>(object.Add<T>());
    }
    /// What everybody begins with, once.
    void GrantStartAmount();
    View::TransitionManager& CreateTransitionManager();
    SceneSettings CreateScenes();
    std::unique_ptr<ICondition> CreateCanPlay();
    std::map<LevelSequenceType, GeneratorConfig> CreateGenerators();
    Core::Boosters::Config CreateBoosters();
    static LoggerPtr CreateLogger(const std::string& prefix);
};

} // namespace Game

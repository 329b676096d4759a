/*
 * Holds the application's services as fields, so that the order of declaration is also the order
 * of construction, and the reverse is the order of destruction. Most of them register in the
 * shared container as they are built and receive the earlier ones through their constructors.
 * Moving a field above something it uses would hand it an object that does not exist yet. Scenes
 * get this scope by reference and take from it what they need, partly through the small bundles
 * that the Get functions put together.
 */
#pragma once

#include "app/analytics/CurrencyAnalyticController.h"
#include "app/analytics/LiveOpsAnalyticController.h"
#include "app/analytics/UiAnalyticController.h"
#include "app/config/AllLevelsConfig.h"
#include "app/config/GeneralLevelConfig.h"
#include "app/config/LivesViewConfig.h"
#include "app/config/NuviKitDefaultConfig.h"
#include "app/flow/GameManager.h"
#include "app/flow/MainMenuAvailableCondition.h"
#include "app/flow/StreakManager.h"
#include "app/shell/ApplicationPauseHandler.h"
#include "app/shell/GameEventLog.h"
#include "app/shell/SceneLoader.h"
#include "app/shell/SharedServices.h"
#include "app/shell/UpdateDispatcher.h"
#include "composition/Services.h"
#include "devtools/debug/ConfigReloader.h"
#include "devtools/debug/DebugController.h"
#include "foundation/items/CurrenciesConfig.h"
#include "foundation/items/PlayerCurrencyStorage.h"
#include "meta/analytics/BoostersAnalyticController.h"
#include "meta/analytics/HealthAnalyticController.h"
#include "meta/analytics/LivesAnalyticController.h"
#include "meta/lives/LivesLoseController.h"
#include "meta/perks/StreakPerks.h"
#include "presentation/icons/IconsPool.h"
#include "screens/boosters/BuyBoosterWindow.h"
#include "screens/lives/LivesRefillWindowController.h"
#include "screens/menu/AnimationsOnMainMenuAutoShowManager.h"
#include "screens/perks/PerksServices.h"
#include "screens/race/RaceServices.h"
#include "screens/tutorials/GlobalTutorialManager.h"
#include "screens/windows/NotEnoughCoinsWindow.h"
#include "screens/windows/QualityManager.h"
#include "ui/windows/WindowManager.h"

namespace Game {

/// All that lives as long as the application, each after what it needs. A new service is a new line.
struct ApplicationScope final {
    // The program and the shared services are kept by reference, so both must outlive this scope.
    ApplicationScope(Program& program, SharedServices& shared);
    /// Ends the open scenes first.
    ~ApplicationScope();

    Program& program;
    SharedServices& shared;
    // Stands before the fields that register in it, so it is built ahead of them and destroyed
    // after them.
    Services services;
    // Must come before the first use of Keep, which adds components to it.
    SceneObject& object; // outlives the scenes
    // Taken once the container exists and before the first service is built; it is held until the
    // services below are gone.
    Token installed;

    // Time
    Single<Core::ApplicationPauseHandler, IApplicationPauseHandler> pauseHandler{services, program};
    Single<Core::ApplicationEventsTracker, IApplicationEventsTracker> eventsTracker{services, program};
    // Built early, since the lives, the race and the menu's notices are all given it to run with
    // the frames.
    UpdateManager& updateManager = Keep<UpdateManager, IUpdateManager>();
    Single<CurrentDateTimeGetter, ICurrentDateGetter> currentDate{services};

    // Lives; the first of them decide whether a level may be played
    Savings::LivesSavings livesSavings;
    // Made before the game manager exists, because the lives manager already needs it as an
    // argument.
    MainMenuAvailableConditionCreator mainMenuAvailable;
    // CreateLives also fills global data with the refill settings, so building this field has an
    // effect beyond the field itself.
    Single<Core::Lives::LivesManager> livesManager{
        services, CreateLives(), livesSavings,
        Core::Lives::Timing{*currentDate, *pauseHandler, updateManager}, mainMenuAvailable};
    HealthAnalyticController healthAnalyticController{livesManager->GetModel()};

    // Progress
    View::TransitionManager& transitionManager = CreateTransitionManager();
    // Gets the makers of the scenes, not the scenes: a menu or level scope needs fields that are
    // declared further down.
    Single<SceneLoader, ISceneLoader> sceneLoader{services, shared.touches, transitionManager,
                                                  CreateScenes()};
    Single<VortaConfigs::AllLevelsConfig> allLevelsConfig{services};
    // CreateCanPlay reads livesManager and CreateGenerators reads allLevelsConfig, so both must
    // stay above this line.
    Single<GameManager, IGameManager> gameManager{services, *sceneLoader, CreateCanPlay(),
                                                  CreateGenerators()};
    // Works on the same livesSavings object as the lives manager, so the two share one saved
    // state.
    Single<Core::Lives::LivesLoseController> livesLoseController{services,     *pauseHandler, *currentDate,
                                                                 livesSavings, *gameManager,  *livesManager};
    // Passed to the streak manager on the next line, so it has to exist first and go last.
    StreakSavings streakSavings;
    Single<StreakManager> streakManager{services, *gameManager, streakSavings,
                                        CreateLogger("[WinStreakManager]")};

    // What levels won or lost in a row bring
    Single<GardenersBagManager> gardenersBagManager{
        services, *streakManager,
        GardenersBagConfig::Create(NuviKitAppConfig::NuviKitDefaultConfig::Config(), *gameManager)};
    // Not a service: LevelScope passes it on when it makes the perks of a level.
    GardenersItemsByLoseStreakConfig loseStreakItems = GardenersItemsByLoseStreakConfig::Create(
        NuviKitAppConfig::NuviKitDefaultConfig::Config(), *gameManager);
    Single<TurboSawManager> turboSawManager{
        services, *streakManager,
        TurboSawConfig::Create(NuviKitAppConfig::NuviKitDefaultConfig::Config(), *gameManager),
        CreateLogger("[TurboSawManager]")};
    Asset<View::GardenersBagViewConfig> gardenersBagViewConfig = "config/gardeners_bag";
    View::TurboSawViewConfig turboSawViewConfig = View::TurboSawViewConfig::Load();

    // Belongings
    Savings::PlayerCurrencySavings currencySavings;
    Single<Core::Items::PlayerCurrencyStorage> playerCurrencyStorage{services, currencySavings};
    Savings::BoosterItemsSavings boosterSavings;
    // CreateBoosters dereferences gameManager, so this cannot move above it.
    Single<Core::Boosters::PlayerBoostersManager> playerBoostersManager{
        services, CreateBoosters(), boosterSavings, *playerCurrencyStorage};

    // The race; who shows it listens before it begins
    View::DaduvivorUvavazViewConfig raceViewConfig = View::DaduvivorUvavazViewConfig::Load();
    // Its rewards go to the currency storage and its progress hangs on the streaks, which is why
    // both are built earlier.
    Single<View::Race::DaduvivorUvavazEventManager> raceManager{
        services, View::Race::Config::Create(NuviKitAppConfig::NuviKitDefaultConfig::Config(), *gameManager),
        View::Race::DaduvivorUvavazEventManager::Services{*playerCurrencyStorage, *pauseHandler,
                                                          *streakManager, *currentDate, updateManager}};
    Single<View::DaduvivorUvavazUiManager> raceUiManager{services, *raceManager, raceViewConfig};

    // What is seen
    VortaConfigs::GeneralLevelConfig generalLevelConfig = VortaConfigs::GeneralLevelConfig::Load();
    VortaConfigs::Currency::CurrenciesConfig currenciesConfig =
        VortaConfigs::Currency::CurrenciesConfig::Load();
    Core::Boosters::BoosterViewConfigsStorage boosterViewConfigs =
        Core::Boosters::BoosterViewConfigsStorage::Load();
    VortaConfigs::Lives::LivesViewConfig livesViewConfig = VortaConfigs::Lives::LivesViewConfig::Load();
    Single<View::Units::IconsPool> iconsPool{services, shared.world, "icons/studio"};
    Single<WindowManager> windowManager{services, shared.world};
    Single<View::QualityManager> qualityManager{services, shared.world.graphics};
    // Captures the whole scope and ends in OfferCoins, which uses notEnoughCoinsWindow, the last
    // field. It may therefore be stored while the fields are being built, but must not be called
    // until they all exist.
    const std::function<void()> onNotEnoughCoins = [this] { OfferCoins(); }; // for whoever sells something
    // Gathered once, because both the menu's notice about lives and the window of a failed level
    // are opened with it.
    const View::LivesRefillWindowController::Services refills{
        *windowManager, *livesManager, *playerCurrencyStorage, currenciesConfig, onNotEnoughCoins};
    // Still without notices here; AddMenuNotices adds them in the constructor's body, when the
    // managers they refer to are complete.
    Single<View::AnimationsOnMainMenuAutoShowManager> menuNotices{services, shared.touches, *sceneLoader,
                                                                  updateManager};

    // GetBoostersServices is called in the middle of construction, so everything it returns must
    // be declared above this field: the windows, the boosters and their views, the currencies and
    // onNotEnoughCoins.
    Single<View::GlobalTutorialManager> globalTutorialManager{
        services, View::GlobalTutorialManager::Services{*sceneLoader, GetBoostersServices(),
                                                        gardenersBagManager->AvailableCondition(),
                                                        turboSawManager->AvailableCondition()}};

    WindowEventLog windowEventLog{program.events, *windowManager};

    // For developers
    DebugElements::ConfigReloader& configReloader = Keep<DebugElements::ConfigReloader>();
    DebugElements::DebugController& debugController = Keep<DebugElements::DebugController>();

    // What is reported
    Single<CurrencyAnalyticController> currencyAnalyticController{services, *playerCurrencyStorage};
    Single<UiAnalyticController> uiAnalyticController{services, *windowManager};
    Single<BoostersAnalyticController> boostersAnalyticController{services, boosterViewConfigs,
                                                                  *playerBoostersManager};
    Single<LivesAnalyticController> livesAnalyticController{services, livesManager->GetModel()};
    // CreateLiveOps asks raceManager whether the race is switched off and may hand out
    // raceUiManager, so both must be built before.
    Single<LiveOpsAnalyticController> liveOpsAnalyticController{services, CreateLiveOps()};

    /// For the screens that show boosters.
    View::BoostersServices GetBoostersServices() {
        // The order of the values must match the fields of BoostersServices, since they are filled
        // by position. The same holds for the two bundles below.
        return {*windowManager,         *playerBoostersManager, boosterViewConfigs,
                *playerCurrencyStorage, currenciesConfig,       onNotEnoughCoins};
    }
    /// For the screens that show what was won in a row.
    View::PerksServices GetPerksServices() {
        return {*windowManager, *gardenersBagManager, *gardenersBagViewConfig, *turboSawManager,
                turboSawViewConfig};
    }

    /// For the screens that show the race.
    View::RaceServices GetRaceServices() { return {*windowManager, *raceUiManager}; }

private:
    /// A component that there is once, and through all scenes.
    template <class T, class... Contracts> T& Keep() {
        // The component is added to the lasting object and then registered under its own type and
        // each contract, so Keep<UpdateManager, IUpdateManager> can be found under either.
        return services.Bind<T, Contracts...>(object.Add<T>());
    }
    /// In a window, of which there is one at a time.
    void OfferCoins();
    /// What the menu shows by itself; the lowest number comes first.
    void AddMenuNotices();
    /// What everybody begins with, once.
    void GrantStartAmount();
    // This function and those below supply the initialisers of fields while the scope is only
    // partly built. Each may use only fields declared above the one it serves; CreateCanPlay, for
    // example, may read livesManager, but not gameManager.
    View::TransitionManager& CreateTransitionManager();
    SceneSettings CreateScenes();
    Core::Lives::Config CreateLives();
    std::unique_ptr<ICondition> CreateCanPlay();
    std::map<LevelSequenceType, GeneratorConfig> CreateGenerators();
    Core::Boosters::Config CreateBoosters();
    std::vector<std::unique_ptr<LiveOpsAnalytic>> CreateLiveOps();
    static LoggerPtr CreateLogger(const std::string& prefix);

    // Empty until coins are first offered. Being declared last, it is destroyed first, while the
    // window manager and the currency storage still exist.
    std::optional<View::NotEnoughCoinsWindowController> notEnoughCoinsWindow; // the last one
};

} // namespace Game

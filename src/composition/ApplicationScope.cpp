/*
 * Carries out the steps that bring up the application's services and takes them down again. The
 * fields are built first, in the order of their declaration, and several functions here run during
 * that time to supply a field with its settings or its parts. Only then does the constructor's
 * body fill the menu's list, initialise the container and hand out the starting coins. Remote
 * settings are read from one shared config, and some of them are copied into GlobalRemoteData on
 * the way.
 */
#include "composition/ApplicationScope.h"

#include "app/config/NuviKitDefaultConfig.h"
#include "app/shell/GlobalRemoteData.h"
#include "app/shell/StaticInitializer.h"
#include "composition/LevelScope.h"
#include "composition/MenuScope.h"
#include "foundation/items/GlobalSavings.h"
#include "foundation/json/QorJson.h"
#include "foundation/logging/Logging.h"
#include "meta/analytics/DaduvivorUvavazAnalytic.h"
#include "meta/boosters/BoostersRemoteConfig.h"
#include "meta/lives/HasLivesCondition.h"
#include "meta/lives/LivesRemoteConfig.h"
#include "screens/lives/LivesRefillWindowAutoShowController.h"
#include "screens/menu/PlayCoinAnimationOnMainMenu.h"
#include "screens/perks/TurboSawNotices.h"
#include "screens/race/RaceNotices.h"
#include "screens/windows/FeatureWindows.h"

namespace Game {

using General::GlobalRemoteData;
using NuviKitAppConfig::NuviKitDefaultConfig;

static SceneObject& CreateLasting(World& world) {
    SceneObject& object = world.Create("Application");
    object.OutliveScenes();
    return object;
}

// Every field exists by the time the body runs, so the body may use them all, unlike the functions
// that serve the fields' initialisers.
ApplicationScope::ApplicationScope(Program& program, SharedServices& shared)
    : program(program), shared(shared), object(CreateLasting(shared.world)),
      installed(Extensions::GameExtensions::Install(services.container)) {
    const NuviKitGameConfig& remote = NuviKitDefaultConfig::Config();
    // Only the value 1 switches a flag on; 0, 2 and -1 all leave it off.
    GlobalRemoteData::IsSaveBombsEnabled = remote.is_save_bombs_enabled == 1;
    GlobalRemoteData::IsNewSawVisual = remote.is_new_saw_visual == 1;
    AddMenuNotices();
    services.Initialize();
    GrantStartAmount();
}

ApplicationScope::~ApplicationScope() {
    // This runs before any field is destroyed, so the scopes of open scenes, which refer to this
    // one, end while the services they use still exist.
    sceneLoader->Close();
    object.Destroy();
}

void ApplicationScope::OfferCoins() {
    if (notEnoughCoinsWindow && notEnoughCoinsWindow->IsOpen()) return;
    // The earlier window, if there was one, is no longer open; emplace destroys its controller and
    // builds the new one in the same place.
    notEnoughCoinsWindow.emplace(*windowManager, *playerCurrencyStorage,
                                 NuviKitDefaultConfig::Config().win_level_coins_by_ads);
}

void ApplicationScope::AddMenuNotices() {
    menuNotices->AddController(std::make_unique<View::EventProgressAutoShowController>(GetRaceServices()),
                               -1);
    menuNotices->AddController(std::make_unique<View::LivesRefillWindowAutoShowController>(refills), 1);
    menuNotices->AddController(std::make_unique<View::PlayCoinAnimationOnMainMenu>(*gameManager), 2);
    // This maker and the one below are passed on and may be called after this function has
    // returned, so they capture this and no local variable.
    const auto promote = [this](const Asset<Texture>& icon, const std::string& name) {
        return std::make_unique<View::FeaturePromotionalWindowController>(icon, name, *windowManager);
    };
    menuNotices->AddController(std::make_unique<View::TurboSawPromotionAutoShowController>(
                                   *turboSawManager, turboSawViewConfig, promote),
                               3);
    const auto tellActive = [this](const Asset<Texture>& icon, const std::string& name) {
        return std::make_unique<View::FeatureActiveWindowController>(icon, name, *windowManager);
    };
    menuNotices->AddController(std::make_unique<View::TurboSawActiveAutoShowController>(
                                   *turboSawManager, turboSawViewConfig, tellActive),
                               4);
    menuNotices->AddController(std::make_unique<View::EventAutoShowJoinWindowController>(GetRaceServices()),
                               10);
}

void ApplicationScope::GrantStartAmount() {
    const int amount = NuviKitDefaultConfig::Config().default_coins_count;
    // The history alone is not enough, since it leaves out the running build and stays empty when
    // that build starts a second time; the saved mark covers that case. With an amount of 50, the
    // first start adds 50 and sets the mark, and the next start adds nothing. With an amount of 0
    // the function returns before the mark is set, so a later start can still grant coins.
    const bool isNewPlayer =
        StaticInitializer::previousVersions.empty() && !Savings::GlobalSavings::WasPlayerGetDefaultCoins();
    if (!isNewPlayer || amount < 1) return;
    playerCurrencyStorage->AddItem(Core::Currency::CurrencyKey::Coins.key, "start_amount", float(amount));
    Savings::GlobalSavings::SetPlayerGotDefaultCoins();
}

View::TransitionManager& ApplicationScope::CreateTransitionManager() {
    // As a child of the lasting object, the overlay stays when scenes change. The template must
    // have a TransitionManager below its root, because the result is dereferenced at once.
    SceneObject& overlay = shared.world.Instantiate(TemplateAsset("windows/transition")->GetRoot(), &object);
    return services.Bind(*overlay.GetBelow<View::TransitionManager>());
}

SceneSettings ApplicationScope::CreateScenes() {
    // The makers capture this scope while it is still being built, which works because they only
    // name it here; the MenuScope or LevelScope is made when one of them is called.
    return {{{SceneType::MainMenu, [this] { return std::make_shared<MenuScope>(*this); }},
             {SceneType::Level, [this] { return std::make_shared<LevelScope>(*this); }}}};
}

Core::Lives::Config ApplicationScope::CreateLives() {
    const auto remote = Remote::LivesRemoteConfig::Parse(NuviKitDefaultConfig::Config().lives_remote_config);
    // Besides returning the config, this publishes the refill settings, so they hold the remote
    // values only once livesManager is being built.
    GlobalRemoteData::AddedLivesByAds = remote.addedLivesByAds;
    GlobalRemoteData::LivesAdsRefillsPerDay = remote.adsRefillsPerDay;
    GlobalRemoteData::RefillAllLivesPrice = {Core::Currency::CurrencyKey::Coins,
                                             float(remote.refillLivesCoinsCount)};
    return remote.CreateConfig();
}

std::unique_ptr<ICondition> ApplicationScope::CreateCanPlay() {
    // Dereferences livesManager, so it may be called only after that field is built.
    return std::make_unique<Core::Lives::HasLivesCondition>(livesManager->GetModel());
}

std::map<LevelSequenceType, GeneratorConfig> ApplicationScope::CreateGenerators() {
    std::map<LevelSequenceType, GeneratorConfig> generators;
    generators[LevelSequenceType::General] =
        allLevelsConfig->CreateGeneratorConfig(NuviKitDefaultConfig::Config().levels_general_sequence,
                                               GlobalRemoteData::CoinsReward[LevelSequenceType::General]);
    return generators;
}

Core::Boosters::Config ApplicationScope::CreateBoosters() {
    return Core::Boosters::Config::Parse(QorJson::GetFromJson<Remote::BoostersRemoteConfig>(
                                             NuviKitDefaultConfig::Config().boosters_remote_config),
                                         *gameManager);
}

std::vector<std::unique_ptr<LiveOpsAnalytic>> ApplicationScope::CreateLiveOps() {
    std::vector<std::unique_ptr<LiveOpsAnalytic>> liveOps;
    // A race that is switched off reports nothing, and the list then stays empty.
    if (!raceManager->IsSwitchedOff())
        liveOps.push_back(
            std::make_unique<DaduvivorUvavazAnalytic>(*raceUiManager, *gameManager, updateManager));
    return liveOps;
}

LoggerPtr ApplicationScope::CreateLogger(const std::string& prefix) {
    return std::make_shared<PrefixLoggerDecorator>(nullptr, prefix);
}

} // namespace Game

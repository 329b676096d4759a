/*
 * Builds what one level needs and connects it with the services of the application, which it
 * borrows and must not outlive. The level manager receives functions that make windows, views and
 * perks, so these come into being only when they are asked for. What a player stands to lose is
 * worked out in one place and shown both when he leaves and when he may revive. A lost race is
 * noted when the race reports it and shown later, when its window is requested.
 */
#include "composition/LevelScope.h"

#include "app/config/NuviKitDefaultConfig.h"
#include "engine/scene/RecordFile.h"
#include "foundation/app/QorCommonProjectSettings.h"
#include "presentation/level/LevelViewController.h"
#include "screens/boosters/BoostersWindowController.h"
#include "screens/hud/CurrencyGoalViewCreator.h"
#include "screens/hud/GameWindowController.h"
#include "screens/windows/LeaveWindow.h"
#include "screens/windows/LevelFailedWindow.h"
#include "screens/windows/RateUsWindow.h"
#include "screens/windows/ReviveWindowController.h"
#include "screens/windows/SettingsWindow.h"
#include "screens/windows/WinWindowController.h"
#include "units/core/Layers.h"

namespace Game {

using NuviKitAppConfig::NuviKitDefaultConfig;

namespace {

// A missing template does not stop the level: a plain object takes its place, and GetOrAdd
// supplies whichever of the two components is not there yet.
View::Level::CameraController& CreateCamera(World& world) {
    const TemplateAsset rig("config/level_camera");
    SceneObject& object = rig ? world.Instantiate(rig->GetRoot()) : world.Create("Camera");
    if (!rig) object.transform.SetRotation(FromEuler({50, 0, 0})); // without its settings it still looks down
    object.GetOrAdd<Camera>();
    return object.GetOrAdd<View::Level::CameraController>();
}

/// What follows things in the world lies below all windows, but above the joystick.
View::UiElementsShower& CreateUiElementsShower(World& world) {
    // Made in code and not from a template, so the order and the refusal of touches have to be set
    // here. Without the latter, marks could take touches meant for the joystick beneath them.
    SceneObject& object = world.Create("WorldMarks");
    auto& canvas = object.Add<Canvas>();
    canvas.sortingOrder = -1;
    canvas.receivesTouches = false;
    return object.Add<View::UiElementsShower>();
}

/// The saw meets units, what has broken off them, and the borders of islands; pieces fall to the ground
/// through all else.
void SetUpCollisions(Physics& physics) {
    using Core::Utilities::Layers;
    // Goes through all 32 layers and writes both yes and no for debris and for the player, so that
    // no earlier setting for these two survives by accident.
    for (int layer = 0; layer < 32; ++layer) {
        physics.SetLayersCollide(Layers::Debris, layer, layer == Layers::Islands);
        const bool isMetBySaw =
            layer == Layers::UnitsCollisions || layer == Layers::IslandBorders || layer == Layers::Debris;
        physics.SetLayersCollide(Layers::Player, layer, isMetBySaw);
    }
}

} // namespace

// The camera and the marks are created from the shared world, and the body then sets up collisions
// before the services are initialised.
LevelScope::LevelScope(ApplicationScope& application)
    : application(application), camera(CreateCamera(application.shared.world)),
      uiElementsShower(services.Bind(CreateUiElementsShower(application.shared.world))) {
    World& world = application.shared.world;
    SetUpCollisions(world.physics);
    services.Initialize();
    raceLosses = application.raceManager->GetModel().OnLose.Subscribe(
        [this](auto, const View::Race::Model::ChangeProgressData& step, DateTime end) {
            // Only noted here, because the loss can be reported before its window is wanted. The
            // step shown begins one below the new progress: with a new progress of 3 it goes from
            // 2 to 3. A later report replaces an earlier one that was not shown.
            lostRace = {true, 0,
                        View::PlayersTransitionData{step.newProgress - 1, step.newProgress, true,
                                                    step.newPlayersCount, step.wasPlayersCount},
                        end};
        });
    // Scores advance when the frame is over, by the length of that frame.
    frames =
        world.OnFrameOver.Subscribe([this, &world] { scoreManager->ProcessUpdate(world.clock.Delta()); });
}

VortaConfigs::ScoreConfig LevelScope::LoadScoreConfig() {
    const auto config = LoadRecord<VortaConfigs::ScoreConfig>("score config", "config/score_config");
    // Without a readable record the level goes on with the defaults of ScoreConfig.
    return config ? *config : VortaConfigs::ScoreConfig();
}

// Returns functions that capture this scope and read its fields only when called. That matters
// because CreateLevelManager calls this before the level manager exists, while the game and
// booster windows refer to it.
LevelUiManager::Openers LevelScope::CreateWindows() {
    LevelUiManager::Openers windows;
    windows.game = [this](auto, auto onSettings) {
        const View::GameWindowController::Services needed{
            *application.windowManager,   levelManager,     *application.playerCurrencyStorage,
            application.currenciesConfig, uiElementsShower, camera};
        return std::make_unique<View::GameWindowController>(needed, onSettings);
    };
    windows.win = [this](const LevelWin& win, auto onClosed) {
        return std::make_unique<View::WinWindowController>(*application.windowManager,
                                                           *application.playerCurrencyStorage, win, onClosed);
    };
    // The result may be null, which means that there is no revive window for this loss; the same
    // is true of raceLoss.
    windows.revive = [this](const LevelLoss& loss, auto onDecline, auto onRevive) {
        return CreateReviveWindow(loss, onDecline, onRevive);
    };
    windows.raceLoss = [this] { return CreateRaceLossWindow(); };
    windows.levelFailed = [this](const LevelLoss& loss, auto onTryAgain) {
        // Infinite lives are tested first, since IsLifeAtStake is false for them too and would
        // otherwise lead to the whole heart. With limited lives, the heart is lost if the menu can
        // be reached, and whole if not.
        const auto heart = application.livesManager->GetModel().IsInfiniteLives()
                               ? View::LevelFailedHeart::Infinite
                           : IsLifeAtStake() ? View::LevelFailedHeart::Lost
                                             : View::LevelFailedHeart::Whole;
        return std::make_unique<View::LevelFailedWindowController>(
            View::LevelFailedWindowController::Services{application.refills,
                                                        application.GetBoostersServices()},
            heart, loss.isPreBoostersEnabled, *loss.canPlayLevelCondition, onTryAgain);
    };
    windows.settings = [this](auto onHome) {
        return std::make_unique<View::SettingsWindowController>(*application.windowManager,
                                                                *application.qualityManager, onHome);
    };
    windows.leave = [this](auto onLeave) {
        // The stakes are gathered at the moment the window opens, so they reflect the streaks and
        // lives of that moment.
        return std::make_unique<View::LeaveWindowController>(
            *application.windowManager, GetStakes(), application.livesManager->GetModel().IsInfiniteLives(),
            onLeave);
    };
    windows.rateUs = [this] {
        return std::make_unique<View::RateUsWindowController>(
            *application.windowManager, QorCommonProjectSettings::Instance()->storePageUrl);
    };
    windows.boosters = [this] {
        auto boosters =
            std::make_unique<View::BoostersWindowController>(application.GetBoostersServices(), levelManager);
        // The shower is told about the bar of this very window, so it has to be set again each
        // time a new one is made.
        uiElementsShower.cornerColumn = boosters->GetBar();
        return boosters;
    };
    return windows;
}

LevelUiManager::Controller LevelScope::CreateReviveWindow(const LevelLoss& loss,
                                                          LevelUiManager::Callback onDecline,
                                                          LevelUiManager::OnRevive onRevive) {
    const bool isTimeOut = loss.failType == FailType::OutOfTime;
    // Only running out of time and a bomb can be revived from; any other cause gives null, and no
    // window is made.
    if (!isTimeOut && loss.failType != FailType::Bomb) return nullptr;
    // A time-out offers seconds, with separate amounts for ads and for coins, while a bomb needs
    // only its own revive info.
    auto type = isTimeOut ? View::LoseWindowType::Time(loss.revives.timerReviveInfo, loss.addedSecondsByAds,
                                                       loss.addedSecondsByCoins)
                          : View::LoseWindowType::Death(loss.revives.bombReviveInfo);
    // Starts with the view that belongs to the cause. If something is at stake, a second view
    // follows that shows it, so there are either one or two. The view type is copied here, before
    // type is moved into the controller below.
    View::ReviveWindowController::ReviveViewTypes views{type.reviveViewType};
    if (auto stakes = GetStakes(); !stakes.empty())
        views.push_back({View::ReviveViewType::Kind::LoseItems, AdsPlaces::AD_REWARDED_REVIVE_LOSE_ITEMS, 0,
                         std::move(stakes)});
    return std::make_unique<View::ReviveWindowController>(
        View::ReviveWindowController::Services{*application.windowManager, *application.playerCurrencyStorage,
                                               application.currenciesConfig, application.onNotEnoughCoins},
        std::move(type), std::make_unique<LoseWindowSavings>(), std::move(views), onDecline, onRevive);
}

LevelUiManager::Controller LevelScope::CreateRaceLossWindow() {
    // Takes the note and empties it in one step, so each lost race is shown once: a second call
    // without a new loss finds nothing and returns null.
    const auto lost = std::exchange(lostRace, std::nullopt);
    if (!lost) return nullptr;
    return std::make_unique<View::SunflowerEventWindowController>(application.GetRaceServices(), *lost);
}

/// Before there is a menu no life is ever taken.
bool LevelScope::IsLifeAtStake() const {
    // Both conditions are read anew at each call, so the answer can change during a level, for
    // instance when lives become infinite.
    return !application.livesManager->GetModel().IsInfiniteLives() &&
           application.gameManager->CanGoToMenuCondition().IsPassed();
}

// Collects in a fixed order what a loss would cost: bag, life, saw, race. Nothing at stake gives
// an empty list, and CreateReviveWindow then leaves out its second view.
View::LoseItemTypes LevelScope::GetStakes() const {
    View::LoseItemTypes stakes;
    const GardenersBagManager& bag = *application.gardenersBagManager;
    // The icon depends on the bag's current level; the empty text means that there is no count to
    // show, unlike for the race below.
    if (bag.CanLoseProgressOnCurrentLevel())
        stakes.push_back({application.gardenersBagViewConfig->GetIconForLevel(bag.CurrentLevel()), ""});
    if (IsLifeAtStake()) stakes.push_back({application.livesViewConfig.loseItemIcon, ""});
    if (application.turboSawManager->CanLoseProgressOnCurrentLevel())
        stakes.push_back({application.turboSawViewConfig.Icon(), ""});
    // Null unless the race is in its playing state, so it must be tested before the progress is
    // read. The race also counts only if this level can change the streak.
    const auto* race = application.raceManager->GetModel().TryGet<View::Race::PlayingState>();
    if (race && application.streakManager->CanChangeStreakOnCurrentLevel())
        stakes.push_back(
            {application.raceViewConfig.loseItemSprite,
             std::to_string(race->currentProgress) + "/" + std::to_string(View::Race::Model::MAX_PROGRESS)});
    // With a progress of 3, the text for the race reads 3, a slash and then MAX_PROGRESS.
    return stakes;
}

LevelManagerBehaviour& LevelScope::CreateLevelManager() {
    SceneObject& object = application.shared.world.Create("LevelManager");
    // Comes first, because the level manager is given a reference to it. Both components sit on
    // the same object.
    auto& levelUiManager = object.Add<LevelUiManager>(CreateWindows(), LevelUiConfig::Load());
    // The view config and the camera overrides are read once, here, and kept inside the function;
    // every view it makes later uses these same values, even if the remote config has changed
    // since.
    auto createView =
        [this, config = View::Level::LevelViewConfig::Load(),
         overrides = View::Level::CameraRemote::CameraOverrides::Parse(
             NuviKitDefaultConfig::Config().camera_overrides)](const LevelViewSettings& settings) {
            return std::make_unique<View::Level::LevelViewController>(application.shared.world, settings,
                                                                      config, camera, overrides);
        };
    // Registered under both its class and ILevelManager, so that services can ask for either. The
    // values in the braces are matched by position and must keep the order of the fields in
    // Services.
    return services.Bind<LevelManagerBehaviour, ILevelManager>(
        object.Add<LevelManagerBehaviour>(LevelManagerBehaviour::Services{
            *application.gameManager, *application.sceneLoader, *application.allLevelsConfig,
            *application.streakManager, application.generalLevelConfig, *application.playerCurrencyStorage,
            *application.playerBoostersManager, *application.windowManager, levelUiManager,
            [this](bool hasPresents) {
                // Made anew for each call, since hasPresents is known only to the caller; the
                // managers behind it belong to the application and carry the streaks from level to
                // level.
                return std::make_unique<StreakPerks>(
                    StreakPerks::Services{*application.gardenersBagManager, application.loseStreakItems,
                                          *application.turboSawManager, *application.streakManager,
                                          application.gardenersBagViewConfig},
                    hasPresents);
            },
            std::move(createView),
            [this](const Core::Currency::CurrencyKey& key) {
                // The key decides which currency the goal shows, so a creator is made for each
                // request and not shared.
                return std::make_unique<View::CurrencyGoalViewCreator>(application.currenciesConfig, key);
            }}));
}

} // namespace Game

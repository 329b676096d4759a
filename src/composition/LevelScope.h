/*
 * Builds what a level needs as members, in the order of their lines, because later ones are given
 * references to earlier ones: the container first, then the level manager, then the services that
 * work on it. Each Single binds itself into `services` while it is constructed, but an Initialize
 * that it has waits until Services::Initialize is called. Destruction runs the other way, from the
 * subscriptions up to the container, so moving a member changes both orders.
 */
#pragma once

#include "app/analytics/LevelAnalyticController.h"
#include "app/analytics/LevelInterstitialsController.h"
#include "app/level/LevelManagerBehaviour.h"
#include "app/level/ScoreManager.h"
#include "composition/ApplicationScope.h"
#include "meta/analytics/MetaProgress.h"
#include "presentation/level/CameraController.h"
#include "screens/feedback/HapticController.h"
#include "screens/race/SunflowerEventWindow.h"
#include "screens/tutorials/TutorialsManager.h"
#include "screens/windows/LoseItems.h"
#include "ui/world/UiElementsShower.h"

namespace Game {

/// What a level scene adds to the application.
struct LevelScope final {
    explicit LevelScope(ApplicationScope& application);

    ApplicationScope& application;
    // The application's container becomes the parent of this one, so the application's scope has
    // to outlive the level's.
    Services services{&application.services.container};
    // Stands below `services` so that the token is destroyed while the container still exists.
    Token installed = Extensions::GameExtensions::Install(services.container);

    View::Level::CameraController& camera;
    View::UiElementsShower& uiElementsShower;
    MetaProgress playerProgress{*application.playerBoostersManager, application.livesManager->GetModel(),
                                *application.gardenersBagManager, *application.turboSawManager};
    // A member function called in the midst of construction: it may use the members above this
    // line, but not the Singles below, nor `lostRace` and the subscriptions, which don't exist
    // yet.
    LevelManagerBehaviour& levelManager = CreateLevelManager();
    Single<LevelAnalyticController> levelAnalyticController{
        services, levelManager, *application.eventsTracker, *application.streakManager, playerProgress};
    Single<LevelInterstitialsController> levelInterstitialsController{
        services, *levelManager.GetObject().Get<LevelUiManager>()};
    Single<View::HapticController> hapticController{services, View::HapticsConfigs::Load(),
                                                    application.updateManager, levelManager};
    Single<ScoreManager> scoreManager{services, LoadScoreConfig()};
    Single<View::TutorialsManager> tutorialsManager{
        services, View::TutorialsManager::Services{*application.windowManager, levelManager,
                                                   *levelManager.GetObject().Get<LevelUiManager>(), camera,
                                                   application.GetBoostersServices()}};
    LevelEventLog levelEventLog{application.program.events, levelManager};

private:
    // Static, so it can't depend on members that are still to be made when `scoreManager` calls
    // it.
    static VortaConfigs::ScoreConfig LoadScoreConfig();
    LevelManagerBehaviour& CreateLevelManager();
    /// What opens each window of a level.
    LevelUiManager::Openers CreateWindows();
    /// Null after a loss that can't be revived.
    LevelUiManager::Controller CreateReviveWindow(const LevelLoss& loss, LevelUiManager::Callback onDecline,
                                                  LevelUiManager::OnRevive onRevive);
    bool IsLifeAtStake() const;
    /// What the player loses by giving up now.
    View::LoseItemTypes GetStakes() const;

    /// A race that was lost in this level is seen once.
    LevelUiManager::Controller CreateRaceLossWindow();

    std::optional<View::SunflowerEventWindowController::Settings> lostRace;
    // Last of the members and so the first to be destroyed, while the services above still exist.
    Subscription frames, raceLosses;
};

} // namespace Game

/*
 * Opens the first scene behind a loading screen, and hides that screen once the scene is loaded,
 * the progress tween has ended and ApiService is initialized. Started schedules StartLoading after
 * a delay; Update then polls the flags and calls HideCanvas. Input is disabled from the loading of
 * the scene until the fade-out ends.
 */
#include "dormant/splash/SplashScreen.h"

#include "app/shell/ApplicationLoadingManager.h"
#include "engine/scene/Template.h"
#include "engine/scene/World.h"
#include "foundation/device/TouchManager.h"
#include "foundation/prefs/CustomPlayerPrefs.h"
#include "foundation/service/ApiService.h"

namespace QorCommon::SplashScreenLoading {

using Steps = Game::ApplicationLoadingManager; // both tell the same steps

void SplashScreen::Started() {
    IsLoaded = false;
    screen.SetVisualProgress(0);
    // Only the presence of the key counts: the 0 that HideCanvas stores makes later launches not
    // the first.
    isFirstLoading = !CustomPlayerPrefs::HasKey(Steps::IS_FIRST_LOADING);
    GetWorld().tweens.Call(screen.delayBeforeLoad, [this] { StartLoading(); }).Link(GetObject());
}

void SplashScreen::StartLoading() {
    isStarted = true;
    // Without this flag the scene loads at once; with it, Update loads it when ApiService is
    // ready.
    if (!isNeedLoadSceneAfterNuviKit) {
        OnNuviKitFetched.Raise();
        LoadScenes();
    }
    // The bar follows time alone and stops at 0.96, however long the scene takes.
    GetWorld()
        .tweens
        .To(0.0f, 0.96f, screen.minLoadTime, [this](float progress) { screen.SetVisualProgress(progress); })
        .SetId(Steps::HIDE_CANVAS_TWEEN_ID)
        .Link(GetObject())
        .OnComplete([this] { isEnded = true; });
}

void SplashScreen::Update(float) {
    // isHiding keeps later frames from starting the fade again.
    if (!isStarted || isHiding || !ApiService::Instance()->IsInitialized()) return;
    if (!isFetched) {
        isFetched = true;
        if (isFirstLoading)
            ApiService::Instance()->TrackTutorialStep(Steps::TUTORIAL_NAME, Steps::START_LOADING);
        if (isNeedLoadSceneAfterNuviKit) {
            OnNuviKitFetched.Raise();
            LoadScenes();
        }
    }
    if (scenesLoaded && isEnded) HideCanvas();
}

void SplashScreen::LoadScenes() {
    GetWorld().OpenScene();
    // The index must have an entry in the map, as at throws otherwise.
    LoadFirstSceneController::scenes.at(LoadFirstSceneController::firstSceneIndex)(GetWorld());
    scenesLoaded = true;
    TouchManager::DisableInputStatic(this);
}

void SplashScreen::HideCanvas() {
    isHiding = true;
    if (isFirstLoading) {
        ApiService::Instance()->TrackTutorialStep(Steps::TUTORIAL_NAME, Steps::FINISH_LOADING);
        CustomPlayerPrefs::GetStore().SetInt(Steps::IS_FIRST_LOADING, 0);
    }
    OnSplashEndLoading.Raise();
    OnSplashStartHide.Raise();
    screen.FadeOut(0.5f, [this] {
        IsLoaded = true;
        GetObject().SetActive(false);
        OnGameSceneLoad.Raise();
        TouchManager::EnableInputStatic(this);
        ApiService::Instance()->TrackAppLoaded();
    });
}

void SplashScreenController::Created() {
    SceneObject& copy = GetWorld().Instantiate(TemplateAsset("windows/loading")->GetRoot(), &GetObject());
    copy.Add<SplashScreen>(*copy.Get<View::LoadingScreen>());
}

} // namespace QorCommon::SplashScreenLoading

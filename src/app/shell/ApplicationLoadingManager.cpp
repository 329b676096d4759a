/*
 * Takes the program from its start to the first scene as a queue of steps. Started sets up the
 * screen and, after a delay, AddSteps fills the queue; Update asks the front step and drops it
 * when it answers true. The steps that start the bar and the opening of the scene return at once,
 * and the step after each waits for the flag that its callback sets.
 */
#include "app/shell/ApplicationLoadingManager.h"

#include "app/shell/StaticInitializer.h"
#include "engine/scene/World.h"
#include "foundation/app/QorCommonProjectSettings.h"
#include "foundation/prefs/CustomPlayerPrefs.h"
#include "foundation/service/ApiService.h"

namespace Game {

ApplicationLoadingManager::ApplicationLoadingManager(View::LoadingScreen& screen,
                                                     std::function<GameManager&()> compose,
                                                     std::function<void()> end)
    : screen(screen), compose(std::move(compose)), end(std::move(end)) {}

void ApplicationLoadingManager::Started() {
    isLoaded = false;
    screen.SetVersion(QorCommonProjectSettings::BuildVersion());
    screen.SetVisualProgress(0);
    isFirstLoading = !CustomPlayerPrefs::HasKey(IS_FIRST_LOADING);
    GetWorld().tweens.Call(screen.delayBeforeLoad, [this] { AddSteps(); }).Link(GetObject());
}

// Steps that are over at once run in the same frame, until one answers false or the queue is
// empty.
void ApplicationLoadingManager::Update(float) {
    while (!steps.empty() && steps.front()()) steps.pop_front();
}

void ApplicationLoadingManager::AddSteps() {
    // With 1, the first call answers false and counts down to 0, and the second answers true.
    const auto waitFrames = [](int frames) { return [frames]() mutable { return frames-- <= 0; }; };
    const float until = GetWorld().clock.UnscaledTime() + StaticInitializer::LONGEST_WAIT;
    steps = {[this, until] {
                 return ApiService::Instance()->IsInitialized() || GetWorld().clock.UnscaledTime() >= until;
             },
             [this] {
                 screen.SetVersion(QorCommonProjectSettings::BuildVersion());
                 // The wait before this step also ends by time, so the event depends on the
                 // services really being there.
                 if (ApiService::Instance()->IsInitialized()) OnNuviKitFetched.Raise();
                 TrackFirstLoading(START_LOADING);
                 return true;
             },
             [] { return StaticInitializer::AreServicesInitialized; },
             [this] { return RunProgress(), true; },
             [this] { return isEnded; },
             waitFrames(1), // the full bar is seen while the application is composed
             [this] { return OpenScene(compose()), true; },
             [this] { return isSceneOpen; },
             waitFrames(2), // the first pictures of a scene take long, and the fade would jump
             [this] { return FadeOut(), true; }};
}

void ApplicationLoadingManager::RunProgress() {
    GetWorld()
        .tweens
        .To(0.0f, 0.96f, screen.minLoadTime, [this](float progress) { screen.SetVisualProgress(progress); })
        .SetId(HIDE_CANVAS_TWEEN_ID)
        .Link(GetObject())
        .OnComplete([this] { isEnded = true; });
}

void ApplicationLoadingManager::OpenScene(GameManager& gameManager) {
    gameManager.TryGoToMenuOrCreateLevelAdditive(false, LevelLoadout(), [this] { isSceneOpen = true; });
}

void ApplicationLoadingManager::FadeOut() {
    TrackFirstLoading(FINISH_LOADING);
    // Started looks at whether the key exists, not at its value. As it is written this late, a
    // start that was broken off earlier still counts as the first.
    if (isFirstLoading) CustomPlayerPrefs::GetStore().SetInt(IS_FIRST_LOADING, 0);
    OnSplashEndLoading.Raise();
    OnSplashStartHide.Raise();
    screen.FadeOut(fadeTime, [this] {
        isLoaded = true;
        OnGameSceneLoad.Raise();
        ApiService::Instance()->TrackAppLoaded();
        end();
    });
}

void ApplicationLoadingManager::TrackFirstLoading(const char* step) const {
    if (isFirstLoading) ApiService::Instance()->TrackTutorialStep(TUTORIAL_NAME, step);
}

} // namespace Game

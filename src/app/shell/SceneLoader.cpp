/*
 * Replaces or adds scenes, one change at a time. TryBegin locks the loader and switches input off;
 * the change then runs at once, behind the transition or between frames, and undoes both.
 * `waiting` holds a single postponed step, so a new one takes the place of the one before.
 */
#include "app/shell/SceneLoader.h"

#include "engine/core/Log.h"

namespace Game {

SceneLoader::SceneLoader(TouchManager& touchManager, View::TransitionManager& transitionManager,
                         SceneSettings sceneSettings)
    : touchManager(touchManager), transitionManager(transitionManager),
      sceneSettings(std::move(sceneSettings)), world(touchManager.GetWorld()) {}

void SceneLoader::LoadScene(SceneType type, LoadSceneMode mode, bool isWithTransition,
                            std::function<void()> callback, std::function<void()> onSceneLoaded) {
    // Checked before TryBegin, since returning after it would leave the loader locked and the
    // input off.
    if (!sceneSettings.sceneBuilders.contains(type))
        return Log::Error("[SceneLoader] there is no such scene");
    if (!TryBegin()) return;
    OnUnloadScene.Raise(CurrentSceneType());

    const auto finish = [=, this, callback = std::move(callback), onSceneLoaded = std::move(onSceneLoaded)] {
        Build(type);
        // Unlocked before the event and the callbacks, so that they can ask for another scene.
        isLoading = false;
        touchManager.ForceEnableInput();
        OnNewScene.Raise(type);
        if (onSceneLoaded) onSceneLoaded();
        if (callback) callback();
        if (!isWithTransition) return OnNewSceneShown.Raise(type);
        // The first frames of a scene take long: the overlay opens when they are over, or it would jump.
        CallBetweenFrames(
            2, [this, type] { transitionManager.Hide([this, type] { OnNewSceneShown.Raise(type); }); });
    };
    const auto load = [this, mode, finish] {
        if (mode == LoadSceneMode::Additive) return finish();
        CallBetweenFrames(0, [this, finish] {
            CloseScenes();
            finish();
        });
    };
    if (isWithTransition)
        transitionManager.Show(load);
    else
        load();
}

void SceneLoader::ChangeBehindTransition(std::function<void()> change) {
    if (!TryBegin()) return;
    transitionManager.Show([this, change = std::move(change)] {
        CallBetweenFrames(0, [this, change] {
            isLoading = false;
            touchManager.ForceEnableInput();
            change();
            // If the change has itself asked for a scene, that load may still be under way, and a
            // step from here could push its own out of `waiting`.
            if (!isLoading) CallBetweenFrames(2, [this] { transitionManager.Hide(); });
        });
    });
}

bool SceneLoader::TryBegin() {
    if (isLoading) return Log::Error("[SceneLoader] another scene is still being loaded"), false;
    isLoading = true;
    touchManager.DisableInput(this);
    return true;
}

void SceneLoader::Build(SceneType type) {
    // Listed before its builder runs, so CurrentSceneType already gives the new type in there.
    scenes.push_back({type, world.OpenScene(), nullptr});
    scenes.back().content = sceneSettings.sceneBuilders.at(type)();
}

void SceneLoader::Close() {
    waiting.End();
    if (!scenes.empty()) OnUnloadScene.Raise(CurrentSceneType());
    CloseScenes();
}

void SceneLoader::CloseScenes() {
    for (; !scenes.empty(); scenes.pop_back()) world.CloseScene(scenes.back().number);
}

void SceneLoader::CallBetweenFrames(int frames, std::function<void()> action) {
    waiting = world.OnFrameOver.Subscribe([this, frames, action = std::move(action)]() mutable {
        if (frames-- > 0) return;
        // Moved out first, so that the action can put a next step into `waiting`. With 2 frames,
        // two ends of a frame pass and the third runs the action.
        const Subscription done = std::move(waiting);
        action();
    });
}

} // namespace Game

#pragma once

#include "app/flow/ISceneLoader.h"
#include "engine/scene/World.h"
#include "foundation/device/TouchManager.h"
#include "ui/transitions/TransitionManager.h"

#include <map>
#include <memory>
#include <vector>

namespace Game {

/// What makes each scene. What such a function gives lives as long as its scene, and ends after its objects.
struct SceneSettings {
    std::map<SceneType, std::function<std::shared_ptr<void>()>> sceneBuilders;
};

/// Opens scenes: one that joins others at once, one that replaces them between two frames, since whoever asks
/// for it mostly belongs to the scene that ends.
class SceneLoader final : public ISceneLoader {
public:
    /// All must outlive it.
    SceneLoader(TouchManager& touchManager, View::TransitionManager& transitionManager,
                SceneSettings sceneSettings);

    SceneType CurrentSceneType() const override {
        return scenes.empty() ? SceneType::None : scenes.back().type;
    }
    /// Refused until a scene that was asked for before is there.
    void LoadScene(SceneType type, LoadSceneMode mode, bool isWithTransition, std::function<void()> callback,
                   std::function<void()> onSceneLoaded = {}) override;
    /// Refused as well.
    void ChangeBehindTransition(std::function<void()> change) override;
    /// Ends all scenes that it has opened, before those whom they need end.
    void Close();

private:
    struct Scene {
        SceneType type;
        int number; // in the world
        std::shared_ptr<void> content;
    };

    /// False while a change is still under way.
    bool TryBegin();
    void Build(SceneType type);
    void CloseScenes();
    /// After so many whole frames.
    void CallBetweenFrames(int frames, std::function<void()> action);

    TouchManager& touchManager;
    View::TransitionManager& transitionManager;
    SceneSettings sceneSettings;
    World& world;
    std::vector<Scene> scenes;
    bool isLoading = false;
    Subscription waiting;
};

} // namespace Game

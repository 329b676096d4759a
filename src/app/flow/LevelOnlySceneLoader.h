#pragma once

#include "app/flow/ISceneLoader.h"

namespace Game {

/// Stands in until there is a main menu: the level scene is always open.
class LevelOnlySceneLoader final : public ISceneLoader {
public:
    /// Somebody wants the menu; whoever hears it may start the current level instead.
    Event<> OnMenuWanted;

    SceneType CurrentSceneType() const override { return SceneType::Level; }
    void LoadScene(SceneType, LoadSceneMode, bool, std::function<void()> callback,
                   std::function<void()>) override {
        OnMenuWanted.Raise();
        if (callback) callback();
    }
};

} // namespace Game

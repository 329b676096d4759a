#pragma once

#include "app/flow/ISceneLoader.h"
#include "foundation/device/TouchManager.h"
#include "foundation/logging/Logging.h"
#include "foundation/update/IUpdateManager.h"
#include "screens/menu/IMainMenuAnimationController.h"

#include <memory>
#include <vector>

namespace View {

/// Lets whatever the main menu shows by itself take its turn: one at a time, the lowest number first, and
/// only while the menu is open. What is asked for in a level waits for the next menu.
class AnimationsOnMainMenuAutoShowManager final : public IUpdate {
public:
    static constexpr float DELAY_TO_SKIP_AVAILABLE = 0.1f; // seconds

    /// All must outlive it.
    AnimationsOnMainMenuAutoShowManager(TouchManager& touchManager, Game::ISceneLoader& sceneLoader,
                                        IUpdateManager& updateManager);
    ~AnimationsOnMainMenuAutoShowManager() override;

    /// Before `Initialize`. The lowest priority is shown first.
    void AddController(std::unique_ptr<IMainMenuAnimationController> controller, int priority);
    void Initialize();

    void CustomUpdate(float deltaTime) override;
    bool IsIndependenceUpdate() const override { return true; }

private:
    struct ControllerEntry {
        std::unique_ptr<IMainMenuAnimationController> controller;
        int priority = 0;
        Subscription requests;
    };

    void Enqueue(ControllerEntry& entry);
    void TryStartQueue();
    void ShowNext();
    /// Nothing is current from then on.
    IMainMenuAnimationController* LetGoOfCurrent();
    void Log(const std::string& before, const ControllerEntry& entry, const std::string& after = "") const;
    void SceneLoader_OnNewScene(Game::SceneType type);
    void SceneLoader_OnUnloadScene(Game::SceneType type);

    const LoggerPtr logger = std::make_shared<PrefixLoggerDecorator>(nullptr, "[MMA:] ");
    TouchManager& touchManager;
    Game::ISceneLoader& sceneLoader;
    IUpdateManager& updateManager;
    std::vector<std::unique_ptr<ControllerEntry>> allControllers; // by priority, as the next ones
    std::vector<ControllerEntry*> waitingControllers;
    ControllerEntry* currentActiveController = nullptr;
    int turn = 0; // tells a late callback from that of the current one
    float currentSkipDelay = 0;
    bool isBlocked = true;
    Subscription newScenes, unloadedScenes;
};

} // namespace View

#pragma once

#include "app/flow/ILevelManager.h"
#include "engine/run/EventLog.h"
#include "ui/windows/WindowManager.h"

namespace Game {

/// Writes down what happens in the game, for people and tests that watch it from outside.
class GameEventLog final {
public:
    /// All must outlive it.
    GameEventLog(EventLog& events, ILevelManager& levelManager, WindowManager& windowManager);

private:
    void Write(std::string_view event, Json fields = Json::object());
    void LevelManager_OnLevelCreated();
    void LevelManager_OnWin();
    void WindowManager_OnWindowShown(BaseWindow& window);

    EventLog& events;
    ILevelManager& levelManager;
    std::vector<Subscription> gameEvents, levelEvents;
    Subscription firstInput;
};

} // namespace Game

#pragma once

#include "app/flow/ILevelManager.h"
#include "engine/run/EventLog.h"
#include "ui/windows/WindowManager.h"

namespace Game {

/// Writes down which windows come and go, for people and tests that watch the game from outside.
class WindowEventLog final {
public:
    /// Both must outlive it.
    WindowEventLog(EventLog& events, WindowManager& windowManager);

private:
    Subscription windowShown;
};

/// Writes down what happens in levels.
class LevelEventLog final {
public:
    /// Both must outlive it.
    LevelEventLog(EventLog& events, ILevelManager& levelManager);

private:
    void Write(std::string_view event, Json fields);
    void LevelManager_OnLevelCreated();
    void LevelManager_OnWin();

    EventLog& events;
    ILevelManager& levelManager;
    std::vector<Subscription> gameEvents, levelEvents;
    Subscription firstInput;
};

} // namespace Game

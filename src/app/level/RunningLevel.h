#pragma once

#include "app/level/ILevelView.h"
#include "app/level/PauseLevelByWindowsHandler.h"
#include "app/shell/JoystickInputHandler.h"
#include "app/shell/UpdateDispatcher.h"
#include "units/detectors/AreaDetectorFactory.h"

#include <optional>

namespace Game {

/// Everything that one level is made of. A level is often ended by something of its own, such as a button of
/// its windows: it stops at once, and its memory goes with its object, at the end of the frame.
class RunningLevel final : public Component {
public:
    /// On an object of its own, so that it outlives what is registered with it.
    LevelUpdateManager* levelUpdateManager = nullptr;
    std::unique_ptr<LevelPerks> perks;
    std::unique_ptr<ILevelView> view;
    AreaDetectorFactory areaDetectorFactory;
    std::optional<JoystickInputHandler> joystick;
    std::optional<LevelManager> levelManager;
    std::optional<PauseLevelByWindowsHandler> pauseByWindows;
    /// After its end the level rests for good.
    Token endStop;

    void Created() override {
        levelUpdateManager = &GetObject().AddChild("LevelUpdateManager").Add<LevelUpdateManager>();
        startFrame = GetWorld().clock.Frame();
    }
    void Update(float) override {
        const int framesCount = GetWorld().clock.Frame() - startFrame;
        if (framesCount == LevelManager::APPLY_PRE_BOOSTERS_DELAY) levelManager->ApplyPreBoosters();
    }
    /// Lets go of everything, in an order in which nobody misses anybody.
    void Destroyed() override {
        levelManager->Dispose();
        pauseByWindows->Dispose();
        joystick->Dispose();
        view->Dispose();
    }

private:
    int startFrame = 0;
};

} // namespace Game

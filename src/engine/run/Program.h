#pragma once

#include "engine/core/Event.h"
#include "engine/data/Files.h"
#include "engine/data/SavedValues.h"
#include "engine/render/Display.h"
#include "engine/run/EventLog.h"
#include "engine/run/Options.h"
#include "engine/run/TouchPlayback.h"
#include "engine/scene/World.h"

#include <functional>
#include <memory>
#include <vector>

namespace Engine {

/// The running program: one world, the window that shows it, and the loop that moves it on.
class Program final {
public:
    explicit Program(Options options);

    const Options options;
    /// The player's profile, which no other program has meanwhile; a sample keeps nothing.
    SavedValues savedValues;
    World world;
    EventLog events{world.clock};

    /// The player went away from the game, or came back to it; the loop rests in between.
    Event<bool /*paused*/> OnPaused;
    /// Another window came in front of it, or went; the game goes on.
    Event<bool /*focused*/> OnFocused;
    /// Real seconds; also runs when game time is scaled.
    Event<float> OnFrameEnded;
    Event<> OnQuit;

    void Quit() { isQuitting = true; }
    void Rumble(float strength, float seconds);

    /// Sets up the world with `start` and plays until it ends; gives the exit code: 1 when something couldn't
    /// be written, 2 when it couldn't start.
    int Run(const std::function<void(Program&)>& start);

private:
    bool Prepare();
    bool OpenProfile();
    bool OpenDisplay();
    float WaitForFrame();
    void ShowFrame();
    void SetPaused(bool paused);

    FolderLock profileLock;
    std::unique_ptr<Display> display;
    Subscription focus;
    TouchPlayback touches;
    std::vector<Options::Shot> shots; // still to take, the next one last
    bool isQuitting = false, isPaused = false;
    int exitCode = 0;
};

} // namespace Engine

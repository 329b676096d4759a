#pragma once

#include "engine/audio/Recording.h"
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
    /// Where the player's things lie, which no other program has meanwhile. Empty: nothing is kept.
    std::filesystem::path profile;
    SavedValues savedValues;
    World world;
    /// The program's own time, which runs on while the game rests behind another world.
    Clock clock;
    EventLog events{clock};

    /// The player went away from the game, or came back to it; the loop rests in between.
    Event<bool /*paused*/> OnPaused;
    /// Another window came in front of it, or went; the game goes on.
    Event<bool /*focused*/> OnFocused;
    /// Real seconds; also runs when game time is scaled.
    Event<float> OnFrameEnded;
    Event<> OnQuit;

    /// From the end of this frame on another world is seen and touched, and the game's rests as if nobody saw
    /// the window. False while there is one already.
    bool ShowInFront(std::function<void(World&)> build);
    /// Ends that world with its frame. First the game goes on, then it hears `callback`.
    void EndFront(std::function<void()> callback);

    /// A second; a slower one saves the battery.
    float wantedFrameRate = 60;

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
    bool HasShownAll() const;
    void RecordFrame(float seconds);
    void SetPaused(bool paused);
    void ChangeFront();
    World& GetShown() { return front ? *front : world; }

    std::unique_ptr<World> front;
    std::function<void(World&)> buildFront;
    std::function<void()> afterFront;

    FolderLock profileLock;
    std::unique_ptr<Display> display;
    Subscription focus;
    TouchPlayback touches;
    std::unique_ptr<Recording> recording;
    std::vector<Options::Shot> shots; // still to take, the next one last
    bool isQuitting = false, isPaused = false;
    int exitCode = 0;
};

} // namespace Engine

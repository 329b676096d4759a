#pragma once

#include "engine/run/Program.h"
#include "foundation/update/IApplicationPauseHandler.h"

namespace Core {

/// The player went away from the game or came back: another window in front is enough. A trip to the
/// background is told twice.
class ApplicationPauseHandler final : public IApplicationPauseHandler {
public:
    explicit ApplicationPauseHandler(Program& program)
        : pause(program.OnPaused.Subscribe([this](bool isPaused) { Tell(isPaused); })),
          focus(program.OnFocused.Subscribe([this](bool isFocused) { Tell(!isFocused); })) {}

private:
    void Tell(bool isPaused) { (isPaused ? OnPause : OnResume).Raise(); }

    Subscription pause, focus;
};

/// Hears of real pauses only, and of the end.
class ApplicationEventsTracker final : public IApplicationEventsTracker {
public:
    explicit ApplicationEventsTracker(Program& program)
        : pause(program.OnPaused.Subscribe([this](bool isPaused) { OnPause.Raise(isPaused); })),
          quit(program.OnQuit.Subscribe([this] { OnApplicationQuitEvent.Raise(); })) {}

private:
    Subscription pause, quit;
};

} // namespace Core

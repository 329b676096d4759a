/*
 * Raises focus and pause events on a program by hand and compares what two listeners make of them:
 * the handler answers to both kinds, the tracker to real pauses and to quitting.
 */
#include "app/shell/ApplicationPauseHandler.h"

#include <gmock/gmock.h>

using namespace Engine;
using testing::ElementsAre;

TEST(ApplicationPause, IsToldByTheFocusTooButNotToWhoAsksForRealPauses) {
    Program program{Options()};
    Core::ApplicationPauseHandler handler(program);
    Core::ApplicationEventsTracker tracker(program);
    std::vector<std::string> heard;
    // The generic parameter list lets one note fit events with and without arguments.
    const auto note = [&](const char* text) { return [&heard, text](auto...) { heard.push_back(text); }; };
    handler.OnPause.Subscribe(note("away")).Detach();
    handler.OnResume.Subscribe(note("back")).Detach();
    tracker.OnPause.Subscribe([&](bool isPaused) { heard.push_back(isPaused ? "paused" : "resumed"); })
        .Detach();
    tracker.OnApplicationQuitEvent.Subscribe(note("quit")).Detach();

    program.OnFocused.Raise(false); // a message of the system came in front
    program.OnFocused.Raise(true);
    // The exchange empties the list, so each check sees just its own step.
    EXPECT_THAT(std::exchange(heard, {}), ElementsAre("away", "back"));

    program.OnFocused.Raise(false); // the player changes to another application
    program.OnPaused.Raise(true);
    program.OnPaused.Raise(false);
    program.OnFocused.Raise(true);
    // Losing the focus and the pause each give an "away": the handler doesn't merge them, so its
    // listeners must bear being told twice.
    EXPECT_THAT(std::exchange(heard, {}), ElementsAre("away", "away", "paused", "back", "resumed", "back"));

    program.OnQuit.Raise();
    EXPECT_THAT(heard, ElementsAre("quit"));
}

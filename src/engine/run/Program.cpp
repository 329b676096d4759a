/*
 * Runs the game from its setup to its exit code. Run prepares everything, then repeats one order
 * of steps: wait, play touches, advance the clock, step the shown world, draw, record, and only
 * then change worlds. A second world may stand in front; the game's own is paused meanwhile, and
 * GetShown decides which one gets input and steps. Without a display, which is how offscreen runs
 * without pictures work, the pointer stays null and is checked before use.
 */
#include "engine/run/Program.h"

#include "engine/audio/Audio.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/run/Input.h"
#include "engine/scene/Content.h"
#include "engine/ui/UiInput.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <csignal>
#include <cstdio>
#include <thread>

namespace Engine {

namespace {

// The steady clock never goes back, even when the computer's time is set.
double Now() {
    using namespace std::chrono;
    return duration<double>(steady_clock::now().time_since_epoch()).count();
}

// A signal handler may interrupt anything, so it only leaves a number of this type for the loop to
// find.
volatile std::sig_atomic_t heardSignal = 0;

void HandleSignals(void (*handler)(int)) {
    for (const int number : {SIGINT, SIGTERM}) std::signal(number, handler);
}

/// Ctrl+C and its like end the game with the frame, so that all is saved; a second one ends it at once.
void HearSignals() {
    HandleSignals([](int number) {
        heardSignal = number;
        HandleSignals(SIG_DFL);
    });
}

} // namespace

Program::Program(Options given) : options(std::move(given)) {
    world.graphics.SetScreen({options.width, options.height});
}

void Program::Rumble(float strength, float seconds) {
    if (display) display->Rumble(strength, seconds);
}

// The order matters: the profile is locked before files are opened for writing, so a second game
// that is refused hasn't emptied the events file of the first.
bool Program::Prepare() {
    if (!std::filesystem::is_directory(Content::File(""))) {
        std::fprintf(stderr, "The folder content/ is missing: start the game where it lies.\n");
        return false;
    }
    std::string fault;
    if (!options.touchFile.empty() && !touches.Load(options.touchFile, fault)) {
        std::fprintf(stderr, "%s\n", fault.c_str());
        return false;
    }
    if (!OpenProfile()) return false;
    if (!options.eventsFile.empty() && !events.Open(options.eventsFile)) {
        std::fprintf(stderr, "%s: can't be written\n", options.eventsFile.c_str());
        return false;
    }
    if (!options.recordingFile.empty()) {
        if (!world.audio.OpenRecorder()) {
            std::fprintf(stderr, "%s: sound can't be recorded here\n", options.recordingFile.c_str());
            return false;
        }
        recording = std::make_unique<Recording>(options.recordingFile, 2, Audio::RecordingRate);
    }
    shots = options.shots;
    // The next picture lies at the back, where it is cheap to remove: 1, 3, 2 becomes 3, 2, 1.
    std::stable_sort(shots.begin(), shots.end(), [](auto& a, auto& b) { return a.seconds > b.seconds; });
    // Offscreen runs without a seed all use 1, so that they can be repeated.
    Random::Shared().Seed(options.seed.value_or(options.isOffscreen ? 1 : std::random_device{}()));
    return OpenDisplay();
}

bool Program::OpenProfile() {
    profile = !options.profile.empty() ? options.profile
              : options.sample         ? UserDataFolder("Vorta") / "samples"
                                       : UserDataFolder("Vorta");
    if (profileLock.Take(profile)) {
        savedValues.Open(profile);
        return true;
    }
    // The folder belongs to another program, so nothing may be written there.
    profile.clear();
    if (options.sample) return true; // there may be several at a time; the later ones keep nothing
    std::fprintf(stderr, "The game is already running.\n");
    return false;
}

bool Program::OpenDisplay() {
    if (options.isOffscreen && shots.empty()) return true; // nobody looks: no graphics card is asked for
    std::string reason;
    display = Display::Open({"Vorta", options.width, options.height, options.isOffscreen}, reason);
    if (!display) {
        std::fprintf(stderr, "%s%s\n", reason.c_str(),
                     options.isOffscreen
                         ? ""
                         : "\nWithout a display, draw into pictures: --offscreen --shot 1 picture.png");
        return false;
    }
    focus = display->OnFocused.Subscribe([this](bool isFocused) {
        OnFocused.Raise(isFocused);
        savedValues.Flush();
    });
    world.graphics.renderer = &display->GetRenderer();
    if (!options.isOffscreen) world.audio.OpenDevice();
    return true;
}

// Called on every pass of the wait, so it does nothing unless the state changes.
void Program::SetPaused(bool paused) {
    if (paused == isPaused) return;
    isPaused = paused;
    if (paused) {
        world.uiInput.ForgetFingers();
        world.input.ForgetKeys();
    }
    world.audio.SetResting(paused);
    OnPaused.Raise(paused);
    savedValues.Flush(); // also what the game has changed because the player goes away
}

/// How long the frame to come lasts; rests while nobody sees the window.
float Program::WaitForFrame() {
    if (options.isOffscreen) return 1.0f / 60;
    // Lives on between calls and starts with the first one, so the time spent on loading isn't
    // part of a frame.
    static double last = Now();
    while (!isQuitting) {
        if (!display->Poll(GetShown())) isQuitting = true;
        // Only the world in front is polled, so its size is passed on to the one behind.
        if (front && world.graphics.screenSize != front->graphics.screenSize)
            world.graphics.SetScreen(front->graphics.screenSize);
        SetPaused(display->IsHidden() || front);
        if (!display->IsHidden()) break;
        std::this_thread::sleep_for(std::chrono::milliseconds(50));
        // The time spent hidden must not arrive as one huge step.
        last = Now();
    }
    // At 60 frames a second this is 15 ms after the last frame.
    const double shortest = last + 0.9 / wantedFrameRate; // no faster than the eye: it only warms the phone
    if (Now() < shortest) {
        display->ShowPainted();
        std::this_thread::sleep_for(std::chrono::duration<double>(shortest - Now()));
    }
    const double now = Now();
    return float(now - std::exchange(last, now));
}

// Only notes the wish; ChangeFront builds the world once the frame is over. A world still waiting
// to be built counts as one, too.
bool Program::ShowInFront(std::function<void(World&)> build) {
    if (front || buildFront) return false;
    buildFront = std::move(build);
    return true;
}

// The first callback stays; later ones are dropped until it has run.
void Program::EndFront(std::function<void()> callback) {
    if (!afterFront) afterFront = std::move(callback);
}

void Program::ChangeFront() {
    // The wish is cleared before it is carried out, so a callback may itself ask for the next
    // world.
    if (const auto build = std::exchange(buildFront, nullptr)) {
        SetPaused(true);
        front = std::make_unique<World>();
        front->graphics.renderer = world.graphics.renderer;
        front->graphics.quality = world.graphics.quality;
        front->graphics.SetScreen(world.graphics.screenSize);
        build(*front);
    } else if (const auto callback = std::exchange(afterFront, nullptr)) {
        front.reset();
        SetPaused(display && display->IsHidden());
        callback();
    }
}

void Program::ShowFrame() {
    // Times added up from sixtieths may fall a hair short; the small margin keeps a picture from
    // coming one frame late.
    const bool isShotDue = !shots.empty() && shots.back().seconds <= clock.UnscaledTime() + 1e-6;
    if (!display || (options.isOffscreen && !isShotDue)) return;
    display->Show(GetShown(), isShotDue);
    // Pictures due at the same time are all saved from this one frame.
    while (!shots.empty() && shots.back().seconds <= clock.UnscaledTime() + 1e-6) {
        if (!display->GetRenderer().Capture().Save(shots.back().file)) {
            Log::Error(shots.back().file + ": can't be written");
            exitCode = 1;
        }
        shots.pop_back();
    }
}

/// Offscreen it was started for its pictures.
bool Program::HasShownAll() const {
    return options.isOffscreen && !options.shots.empty() && shots.empty() && touches.IsOver();
}

void Program::RecordFrame(float seconds) {
    // Nothing is written during a pause, so the recording is shorter than the run by that time.
    if (!recording || isPaused) return;
    recording->Write(world.audio.Record(int(std::lround(seconds * Audio::RecordingRate))));
    if (recording->IsFine()) return;
    Log::Error(options.recordingFile + ": can't be written");
    recording = nullptr;
    exitCode = 1;
}

int Program::Run(const std::function<void(Program&)>& start) {
    const int faults = Content::GetFaultCount();
    if (options.isOffscreen) HearSignals(); // where there is a window, its library does
    if (!Prepare()) return 2;
    start(*this);
    while (!isQuitting && !heardSignal) {
        const float seconds = WaitForFrame();
        if (isQuitting) break;
        World& shown = GetShown();
        touches.Play(clock.UnscaledTime(), shown.graphics.screenSize, shown.input);
        clock.Advance(seconds);
        shown.Step(seconds);
        ShowFrame();
        RecordFrame(seconds);
        shown.EndFrame();
        // May destroy the world that `shown` refers to, so nothing may use it after this.
        ChangeFront();
        OnFrameEnded.Raise(seconds);
        savedValues.EndFrame(seconds);
        // A given end time replaces the rule about pictures and touches.
        if (options.quitAfter ? clock.UnscaledTime() >= *options.quitAfter : HasShownAll()) isQuitting = true;
    }
    front.reset();
    SetPaused(true); // what is saved when the player goes away is saved now, too
    OnQuit.Raise();
    recording = nullptr; // is complete only now, and a signal ends the program below
    for (const Options::Shot& shot : shots) {
        Log::Error(shot.file + ": the game ended before that picture");
        exitCode = 1;
    }
    if (!events.IsFine()) {
        Log::Error(options.eventsFile + ": can't be written");
        exitCode = 1;
    }
    const bool isSaved = savedValues.Flush();
    if (options.isOffscreen) HandleSignals(SIG_DFL);
    // With the default handler back in place, this ends the process by the signal itself.
    if (heardSignal) std::raise(heardSignal); // so that a script with many runs ends, too
    return isSaved && Content::GetFaultCount() == faults ? exitCode : 1;
}

} // namespace Engine

#pragma once

#include <algorithm>

namespace Engine {

/// The times of the running frame, in seconds.
class Clock final {
public:
    static constexpr float FixedStep = 0.02f;
    static constexpr float LongestFrame = 0.1f;

    /// How fast game time runs. A paused level locks its update manager and leaves this alone.
    float scale = 1;

    float Delta() const { return delta; }
    float UnscaledDelta() const { return unscaledDelta; }
    /// Since the start, scaled; the wind's clock too.
    double Time() const { return time; }
    double UnscaledTime() const { return unscaledTime; }
    int Frame() const { return frame; }
    /// How far the frame lies between the last fixed step (0) and the next (1).
    float BetweenSteps() const { return float(stepRest / FixedStep); }

    /// Begins a frame; gives the number of fixed steps that are due in it.
    int Advance(float seconds) {
        unscaledDelta = std::clamp(seconds, 0.0f, LongestFrame);
        delta = unscaledDelta * scale;
        time += delta;
        unscaledTime += unscaledDelta;
        ++frame;
        stepRest += delta;
        int steps = 0;
        for (; stepRest >= FixedStep; ++steps) stepRest -= FixedStep;
        return steps;
    }

private:
    float delta = 0, unscaledDelta = 0;
    double time = 0, unscaledTime = 0, stepRest = 0;
    int frame = 0;
};

} // namespace Engine

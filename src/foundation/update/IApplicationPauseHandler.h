#pragma once

#include "engine/core/Event.h"
#include "foundation/Vocabulary.h"

namespace QorCommon {

/// Tells when the player goes away from the application and comes back. Both may come several times in a row.
class IApplicationPauseHandler {
public:
    virtual ~IApplicationPauseHandler() = default;
    Event<> OnPause, OnResume;
};

/// Pauses and resumes by hand.
class ManualApplicationPauseHandler final : public IApplicationPauseHandler {
public:
    void Pause() { OnPause.Raise(); }
    void Resume() { OnResume.Raise(); }
};

/// Tells when the application is paused or resumed, whatever has the focus, and when it ends.
class IApplicationEventsTracker {
public:
    virtual ~IApplicationEventsTracker() = default;
    Event<bool /*isPaused*/> OnPause;
    Event<> OnApplicationQuitEvent;
};

} // namespace QorCommon

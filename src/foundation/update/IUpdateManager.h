#pragma once

#include "engine/core/Token.h"
#include "foundation/Vocabulary.h"

#include <cstdint>
#include <functional>

namespace Core::Updater {

/// Remembers the step in which an item last ran: one that leaves and comes back meanwhile still runs only
/// once.
class StepMark {
    template <class T> friend class Registrations;
    std::uint64_t lastStep = 0;
};

/// Runs once a frame.
class IUpdate : public StepMark {
public:
    virtual ~IUpdate() = default;
    virtual void CustomUpdate(float deltaTime) = 0;
    /// Whether it also runs while its manager is locked.
    virtual bool IsIndependenceUpdate() const { return false; }
};

/// Runs once a frame, after all frame updates.
class ILateUpdate : public StepMark {
public:
    virtual ~ILateUpdate() = default;
    virtual void CustomLateUpdate(float deltaTime) = 0;
};

/// Runs once a physics step.
class IFixedUpdate : public StepMark {
public:
    virtual ~IFixedUpdate() = default;
    virtual void CustomFixedUpdate(float fixedDeltaTime) = 0;
};

/// Where game logic registers to be run, in the order of registration. An item may come and go at any time,
/// also while items run, and must have left before it dies. Adding it twice, or removing what isn't there,
/// does nothing.
class IUpdateManager {
public:
    virtual ~IUpdateManager() = default;

    /// The first lock has come (true), or the last one has gone (false).
    virtual Event<IUpdateManager&, bool /*isLocked*/>& OnLock() = 0;

    virtual void AddToUpdate(IUpdate& item) = 0;
    virtual void RemoveFromUpdate(IUpdate& item) = 0;
    virtual void AddToLateUpdate(ILateUpdate& item) = 0;
    virtual void RemoveFromLateUpdate(ILateUpdate& item) = 0;
    virtual void AddToFixedUpdate(IFixedUpdate& item) = 0;
    virtual void RemoveFromFixedUpdate(IFixedUpdate& item) = 0;

    /// While any such token lives, only independent frame updates run.
    virtual Token LockUpdate() = 0;
    /// False while it is locked.
    virtual bool CanUpdate() const = 0;
    /// Runs once, after the items of this frame's update (or the next one's), locked or not.
    virtual void CallInEndOfUpdate(std::function<void()> action) = 0;
};

} // namespace Core::Updater

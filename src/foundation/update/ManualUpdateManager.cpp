/*
 * Drives a frame in three steps: queued actions that are due, registered items, then end-of-update
 * actions. The lock counter holds back items but neither kind of queued action. Both queues are
 * moved into a local list before they run, so an action that queues another can't upset the loop.
 */
#include "foundation/update/ManualUpdateManager.h"

#include <utility>

namespace Core::Updater {

void ManualUpdateManager::Update(float deltaTime, int frameCount) {
    if (nextUpdateFrame != NoFrame && nextUpdateFrame == frameCount) RunNextUpdateActions(deltaTime);
    updates.Run([&](IUpdate& item) {
        // Asked anew for each item: a lock that one item takes stops the dependent ones after it
        // in the same frame.
        if (CanUpdate() || item.IsIndependenceUpdate()) item.CustomUpdate(deltaTime);
    });
    RunEndOfUpdateActions();
}

void ManualUpdateManager::LateUpdate(float deltaTime) {
    if (CanUpdate()) lateUpdates.Run([&](ILateUpdate& item) { item.CustomLateUpdate(deltaTime); });
}

void ManualUpdateManager::FixedUpdate(float fixedDeltaTime) {
    if (CanUpdate()) fixedUpdates.Run([&](IFixedUpdate& item) { item.CustomFixedUpdate(fixedDeltaTime); });
}

Token ManualUpdateManager::LockUpdate() {
    const bool isFirst = ++*locks == 1;
    OnLockersUpdated.Raise();
    if (isFirst) onLock.Raise(*this, !CanUpdate());
    // The token holds the counter weakly: once the manager is gone it finds no counter and leaves
    // the dead `this` alone.
    return Token([this, locks = std::weak_ptr(locks)] {
        const auto living = locks.lock();
        if (!living) return;
        const bool isLast = --*living == 0;
        OnLockersUpdated.Raise();
        if (isLast) onLock.Raise(*this, !CanUpdate());
    });
}

void ManualUpdateManager::CallInNextUpdate(std::function<void(float)> action, int currentFrameCount) {
    nextUpdateActions.push_back(std::move(action));
    nextUpdateFrame = currentFrameCount + 1;
}

void ManualUpdateManager::CallInEndOfUpdate(std::function<void()> action) {
    endOfUpdateActions.push_back(std::move(action));
}

void ManualUpdateManager::RunNextUpdateActions(float deltaTime) {
    const auto due = std::exchange(nextUpdateActions, {});
    for (const auto& action : due) action(deltaTime);
    nextUpdateFrame = NoFrame;
}

void ManualUpdateManager::RunEndOfUpdateActions() {
    const auto due = std::exchange(endOfUpdateActions, {});
    for (const auto& action : due) action();
    endOfUpdateActions.clear();
}

} // namespace Core::Updater

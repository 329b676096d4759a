#pragma once

#include "foundation/update/IUpdateManager.h"
#include "foundation/update/Registrations.h"

#include <memory>
#include <vector>

namespace Core::Updater {

/// Runs registered game logic when its owner says so: per frame `Update`, then `LateUpdate`; `FixedUpdate`
/// for each physics step. It doesn't own what it runs.
class ManualUpdateManager : public IUpdateManager {
public:
    /// A lock has come or gone.
    Event<> OnLockersUpdated;

    void Update(float deltaTime, int frameCount);
    void LateUpdate(float deltaTime);
    void FixedUpdate(float fixedDeltaTime);

    Event<IUpdateManager&, bool>& OnLock() override { return onLock; }
    void AddToUpdate(IUpdate& item) override { updates.Add(item); }
    void RemoveFromUpdate(IUpdate& item) override { updates.Remove(item); }
    void AddToLateUpdate(ILateUpdate& item) override { lateUpdates.Add(item); }
    void RemoveFromLateUpdate(ILateUpdate& item) override { lateUpdates.Remove(item); }
    void AddToFixedUpdate(IFixedUpdate& item) override { fixedUpdates.Add(item); }
    void RemoveFromFixedUpdate(IFixedUpdate& item) override { fixedUpdates.Remove(item); }

    Token LockUpdate() override;
    bool CanUpdate() const override { return *locks == 0; }
    int LocksCount() const { return *locks; }

    /// Runs all actions queued so far, before any item, in the frame that follows `currentFrameCount`. When
    /// that frame never comes, they wait for the next call.
    void CallInNextUpdate(std::function<void(float deltaTime)> action, int currentFrameCount);
    /// One queued by such an action itself is dropped.
    void CallInEndOfUpdate(std::function<void()> action) override;

private:
    static constexpr int NoFrame = -1;

    void RunNextUpdateActions(float deltaTime);
    void RunEndOfUpdateActions();

    Event<IUpdateManager&, bool> onLock;
    Registrations<IUpdate> updates;
    Registrations<ILateUpdate> lateUpdates;
    Registrations<IFixedUpdate> fixedUpdates;
    std::vector<std::function<void(float)>> nextUpdateActions;
    std::vector<std::function<void()>> endOfUpdateActions;
    int nextUpdateFrame = NoFrame;
    std::shared_ptr<int> locks = std::make_shared<int>(0); // tokens may outlive the manager
};

} // namespace Core::Updater

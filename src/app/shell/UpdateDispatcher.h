#pragma once

#include "engine/scene/World.h"
#include "foundation/update/ManualUpdateManager.h"

namespace Core::Updater {

/// Runs registered game logic with the frames of the world.
class UpdateDispatcher : public Component, public IUpdateManager {
public:
    Event<IUpdateManager&, bool>& OnLock() final { return manualUpdateManager.OnLock(); }
    void AddToUpdate(IUpdate& item) final { manualUpdateManager.AddToUpdate(item); }
    void RemoveFromUpdate(IUpdate& item) final { manualUpdateManager.RemoveFromUpdate(item); }
    void AddToLateUpdate(ILateUpdate& item) final { manualUpdateManager.AddToLateUpdate(item); }
    void RemoveFromLateUpdate(ILateUpdate& item) final { manualUpdateManager.RemoveFromLateUpdate(item); }
    void AddToFixedUpdate(IFixedUpdate& item) final { manualUpdateManager.AddToFixedUpdate(item); }
    void RemoveFromFixedUpdate(IFixedUpdate& item) final { manualUpdateManager.RemoveFromFixedUpdate(item); }
    Token LockUpdate() final { return manualUpdateManager.LockUpdate(); }
    bool CanUpdate() const final { return manualUpdateManager.CanUpdate(); }
    void CallInEndOfUpdate(std::function<void()> action) final {
        manualUpdateManager.CallInEndOfUpdate(std::move(action));
    }

    void Update(float deltaTime) final { manualUpdateManager.Update(deltaTime, GetWorld().clock.Frame()); }
    void LateUpdate(float deltaTime) final { manualUpdateManager.LateUpdate(deltaTime); }
    void FixedUpdate(float step) final { manualUpdateManager.FixedUpdate(step); }

private:
    ManualUpdateManager manualUpdateManager;
};

/// Runs what lives as long as the application; first in every frame.
class UpdateManager final : public UpdateDispatcher {
public:
    static constexpr int UpdateOrder = -200;
};

/// Runs one level, and goes with it; after the application, before everything else.
class LevelUpdateManager final : public UpdateDispatcher {
public:
    static constexpr int UpdateOrder = -100;
};

} // namespace Core::Updater

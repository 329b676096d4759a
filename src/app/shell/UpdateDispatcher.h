#pragma once

#include "engine/scene/World.h"
#include "foundation/update/ManualUpdateManager.h"

namespace Core::Updater {

/// Runs registered game logic with the frames of the world.
class UpdateDispatcher : public Component, public ManualUpdateManager {
public:
    void Update(float deltaTime) final { ManualUpdateManager::Update(deltaTime, GetWorld().clock.Frame()); }
    void LateUpdate(float deltaTime) final { ManualUpdateManager::LateUpdate(deltaTime); }
    void FixedUpdate(float step) final { ManualUpdateManager::FixedUpdate(step); }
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

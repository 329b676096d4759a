#pragma once

#include "dormant/tentacles/HandTentacleController.h"
#include "engine/scene/Component.h"

namespace Game::HandTentacles {

/// A tentacle in the world, drawn by the `MeshRenderer` of its object. The object lies where the tentacle
/// begins, and is not turned: the start's own turn is given to each update.
class HandTentacleBehaviour final : public Component {
public:
    /// The updater must last until its object is destroyed.
    void Initialize(const Settings& settings, TentaclesMeshUpdater& tentaclesMeshUpdater);

    /// For all that needs no place in the world.
    HandTentacleController& Controller() { return *handTentacleController; }

    void UpdateToIdleAnimation(const Transform& start, float deltaTime, float lerpSplineFactor,
                               bool isImmediate = false);
    void UpdateCatchPositions(const Transform& start, Vec3 to, float deltaTime, bool isImmediate = false);
    void StartFinalCatchAnimation(const Transform& start, Vec3 to);
    /// How far it is; 1 at its end.
    float UpdateFinalCatchAnimation(const Transform& start, float deltaTime);

    /// Where its tip is now.
    Vec3 TipPosition();

    void Destroyed() override { handTentacleController.reset(); }

private:
    std::optional<HandTentacleController> handTentacleController;
};

} // namespace Game::HandTentacles

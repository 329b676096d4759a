#pragma once

#include "engine/scene/Component.h"
#include "presentation/level/ILevelViewController.h"

namespace View::Level {

/// Something that only looks on, and yet is alive: it drifts to and fro, bobs, and turns to the saw or goes a
/// little way after it. All of it happens around the place that the obstacle of a level gives it.
class MovingScenery final : public Component {
public:
    Vec3 drift{0};            // how far to either side
    float driftDuration = 20; // there and back
    float bobHeight = 0, bobDuration = 3;
    /// Degrees a second, with its front (−z) to the saw; 0 keeps it as it was set.
    float turnSpeed = 0;
    /// Turns to whoever plays, not to the saw: what lies before the island would show its back otherwise. It
    /// looks the same in mirrored levels, so that it may show something written.
    bool isTurnedToPlayer = false;
    float followDistance = 0, followSpeed = 1;
    /// Degrees a second around the axis that its front looks along, as a mill's sails turn.
    float rollSpeed = 0;

    /// Whom it looks at. Without one it drifts and bobs only.
    Ref<SceneObject> watched;

    void Created() override;
    void Update(float deltaTime) override;

private:
    void Watch(float deltaTime);

    Vec3 restPosition{0}, followed{0};
    float angle = 0, time = 0;
    BOOST_DESCRIBE_CLASS(MovingScenery, (),
                         (drift, driftDuration, bobHeight, bobDuration, turnSpeed, isTurnedToPlayer,
                          followDistance, followSpeed, rollSpeed),
                         (), ())
};

/// Lets the scenery of a level watch its saw.
class MovingSceneryController final : public ILevelViewController {
public:
    explicit MovingSceneryController(SceneObject& root) : root(root) {}
    void Initialize(Game::Level& level) override;

private:
    SceneObject& root;
};

} // namespace View::Level

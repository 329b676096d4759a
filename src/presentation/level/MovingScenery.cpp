/*
 * Moves scenery around its authored place. Created stores that place, and each Update adds a drift
 * and a bob to it, both sine waves over time. While something is watched, Watch first shifts and
 * turns the scenery towards it at limited speed. The controller sets that target once, when the
 * level is initialised.
 */
#include "presentation/level/MovingScenery.h"

#include "app/level/Level.h"
#include "engine/scene/ComponentType.h"

#include <cmath>

COMPONENT(View::Level::MovingScenery)

namespace View::Level {

void MovingScenery::Created() {
    Transform& transform = GetTransform();
    restPosition = transform.GetLocalPosition();
    // Only the turn around Up is kept: Update builds the rotation anew from this angle and the
    // roll.
    angle = ToEuler(transform.GetLocalRotation()).y;
    const Vec3 place = transform.GetPosition();
    time = std::abs(place.x + place.z); // neighbours don't move in step

    // In a mirrored level, writing would be mirrored as well.
    if (isTurnedToPlayer && glm::determinant(transform.GetMatrix()) < 0)
        transform.SetLocalScale(transform.GetLocalScale() * Vec3(-1, 1, 1));
}

void MovingScenery::Update(float deltaTime) {
    time += deltaTime;
    if (watched) Watch(deltaTime);
    // With a driftDuration of 20 the drift is widest after 5 seconds, back in the middle at 10 and
    // widest on the other side at 15.
    const Vec3 moved = drift * std::sin(time / driftDuration * 2 * Pi) +
                       Up * (bobHeight * std::sin(time / bobDuration * 2 * Pi));
    Transform& transform = GetTransform();
    const Quat rotation = AngleAxis(angle, Up) * AngleAxis(rollSpeed * time, Forward);
    transform.SetLocal(restPosition + followed + moved, rotation, transform.GetLocalScale());
}

void MovingScenery::Watch(float deltaTime) {
    // The obstacle above it may be mirrored, and then all of this is.
    const SceneObject* obstacle = GetObject().GetParent();
    const Vec3 place = GetTransform().GetPosition();
    const Vec3 aim = isTurnedToPlayer ? place - Forward * 100.0f : watched->transform.GetPosition();
    Vec3 way = (obstacle ? obstacle->transform.ToLocal(aim) : aim) - restPosition;
    way.y = 0;
    // With a followDistance of 2 and a target 10 away, the goal lies 2 from the rest position;
    // followed nears it by at most followSpeed a second.
    const Vec3 step = Normalized(way) * std::min(followDistance, glm::length(way)) - followed;
    followed += Normalized(step) * std::min(followSpeed * deltaTime, glm::length(step));

    const Vec3 look = way - followed;
    // The remainder picks the shorter way round: from 170 to −170 the plain difference is −340,
    // which becomes 20.
    const float off = std::remainder(std::atan2(-look.x, -look.z) * RadiansToDegrees - angle, 360.0f);
    angle += std::clamp(off, -turnSpeed * deltaTime, turnSpeed * deltaTime);
}

void MovingSceneryController::Initialize(Game::Level& level) {
    const Unit* player = level.GetPlayerUnit();
    if (!player || !player->View()) return;
    for (auto* scenery : root.GetAllBelow<MovingScenery>()) scenery->watched = player->View()->Object();
}

} // namespace View::Level

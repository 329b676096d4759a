/*
 * Steers a physics body with the keys that are held, and turns its model the way it walks.
 */
#include "devtools/authoring/SimpleCharacterController.h"

#include "engine/run/Input.h"
#include "engine/scene/World.h"

namespace IslandMesher {

using namespace Engine;

void SimpleCharacterController::Started() {
    landing = body->GetObject().Get<Collider>()->OnCollisionEnter.Subscribe(
        [this](const Contact&) { isOnGround = true; });
}

void SimpleCharacterController::Update(float) {
    const Input& input = GetWorld().input;
    const Vec2 wanted{float(input.IsHeld("D") - input.IsHeld("A")),
                      float(input.IsHeld("W") - input.IsHeld("S"))};
    const Vec2 way = Normalized(wanted) * moveSpeed;
    // The vertical speed is kept, or walking would cancel falls and jumps.
    body->SetVelocity({way.x, body->GetVelocity().y, way.y});
    body->SetAngularVelocity(Vec3(0)); // it would roll
    if (isOnGround && input.WentDown("Space")) {
        body->AddVelocity(Up * (jumpForce / body->mass));
        isOnGround = false;
    }
    // A quarter turn off the way, since the model looks along its own +x. Standing still keeps the
    // last rotation.
    if (way != Vec2(0)) model->transform.SetRotation(LookRotation({-way.y, 0, way.x}));
}

} // namespace IslandMesher

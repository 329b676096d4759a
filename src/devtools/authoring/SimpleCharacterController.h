#pragma once

#include "engine/physics/Physics.h"

namespace IslandMesher {

/// Somebody to walk about an island with: W, A, S and D, and Space to jump. To see how large and how firm
/// things are.
class SimpleCharacterController final : public Engine::Component {
public:
    float moveSpeed = 1, jumpForce = 10;
    Engine::Ref<Engine::Body> body;         // its collider stands on the same object
    Engine::Ref<Engine::SceneObject> model; // looks along its own +x

    void Started() override;
    void Update(float deltaTime) override;

private:
    bool isOnGround = true;
    Engine::Subscription landing;
};

} // namespace IslandMesher

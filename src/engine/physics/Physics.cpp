/*
 * Runs one step of the world and tells colliders what they have touched or left. Step brings scene
 * changes into Bullet, advances it, compares the contacts with those of the step before and only
 * then raises events, exits before enters. Interpolate moves objects between steps for display
 * without being taken for a move by hand.
 */
#include "engine/physics/Simulation.h"
#include "engine/scene/World.h"

#include <algorithm>

namespace Engine {

Physics::Physics(World&) : simulation(std::make_unique<Simulation>(gravity)) {}
Physics::~Physics() = default;

void Physics::SetLayersCollide(int layerA, int layerB, bool collide) {
    const auto set = [&](int layer, int other) {
        // Each layer holds a mask of its partners. Parting 3 and 5 clears bit 5 of layer 3 and bit
        // 3 of layer 5. Layers must lie from 0 to 31.
        std::uint32_t& others = simulation->layers[layer];
        others = collide ? others | 1u << other : others & ~(1u << other);
    };
    set(layerA, layerB);
    set(layerB, layerA);
    // No object has layer -1, so the next Refresh sees every collider as changed and gives Bullet
    // the new masks.
    for (Collider* collider : simulation->colliders) collider->simulated->layer = -1;
}

bool Physics::DoLayersCollide(int layerA, int layerB) const {
    return simulation->layers[layerA] >> layerB & 1;
}

void Physics::Step(float step) {
    Simulation& s = *simulation;
    if (s.colliders.empty() && s.bodies.empty()) return;
    // Objects may stand between two poses; Refresh must measure colliders from the simulated ones.
    Interpolate(1);
    s.Refresh();
    s.Advance(step);

    // All is known before anybody hears of it: handlers may change whatever they like.
    const auto collisions = Simulation::Replace(s.colliding, s.FindColliding());
    const auto triggers = Simulation::Replace(s.triggered, s.FindTriggered());
    for (const auto& pair : triggers.ended) {
        // Asked again before each call, since the first handler may have disabled either collider.
        if (pair.IsValid()) pair.a->OnTriggerExit.Raise(*pair.b);
        if (pair.IsValid()) pair.b->OnTriggerExit.Raise(*pair.a);
    }
    for (const auto& pair : triggers.begun) {
        if (pair.IsValid()) pair.a->OnTriggerEnter.Raise(*pair.b);
        if (pair.IsValid()) pair.b->OnTriggerEnter.Raise(*pair.a);
    }
    for (const auto& pair : collisions.ended) {
        if (pair.IsValid()) pair.a->OnCollisionExit.Raise(*pair.b);
        if (pair.IsValid()) pair.b->OnCollisionExit.Raise(*pair.a);
    }
    for (const auto& pair : collisions.begun) {
        if (pair.IsValid()) pair.a->OnCollisionEnter.Raise({*pair.b, pair.point, pair.normal});
        if (pair.IsValid()) pair.b->OnCollisionEnter.Raise({*pair.a, pair.point, -pair.normal});
    }
}

void Physics::Interpolate(float share) {
    for (Body* body : simulation->bodies) {
        Body::Simulated& known = *body->simulated;
        // A body at rest was already put on its final pose by the call in Step, so its transform
        // can be left alone.
        const bool rests = known.lastPosition == known.position && known.lastRotation == known.rotation;
        if (!body->interpolates || rests || known.WasMovedByHand(body->GetTransform())) continue;
        known.Show(body->GetTransform(), glm::mix(known.lastPosition, known.position, share),
                   glm::slerp(known.lastRotation, known.rotation, share));
    }
}

std::vector<Collider*> Physics::Overlap(Vec3 center, float radius, std::uint32_t layers) const {
    // Takes in what has changed since the last step, so that the search does not see old poses.
    simulation->Refresh();
    return simulation->FindTouching({center, NoRotation, Vec3(0), radius}, layers);
}

} // namespace Engine

/*
 * Finds which colliders touch and turns that into beginnings and endings. Solid contacts are read
 * from Bullet's manifolds, while triggers are tested against the solids that each collider keeps.
 * Both give lists of pairs, which Replace compares with the sorted list of the step before.
 * Serials give a pair one fixed order and show whether both sides are still the ones it was made
 * for.
 */
#include "engine/physics/Simulation.h"

#include <algorithm>

namespace Engine {

// The lower serial always becomes a, so a touch found from either side gives the same pair. With
// serials 7 and 3 the two swap, and the normal flips to keep pointing at a.
Physics::Simulation::Pair::Pair(Collider& one, Collider& other, Vec3 point, Vec3 normalToOne)
    : a(&one), b(&other), point(point), normal(normalToOne) {
    if (a->simulated->serial > b->simulated->serial) {
        std::swap(a, b);
        normal = -normal;
    }
    serialA = a->simulated->serial;
    serialB = b->simulated->serial;
}

// Disabling sets the serial to 0 and enabling draws a new one, so a collider that was switched off
// and on again no longer matches.
bool Physics::Simulation::Pair::IsValid() const {
    return a->simulated->serial == serialA && b->simulated->serial == serialB;
}

Physics::Simulation::Changes Physics::Simulation::Replace(Pairs& known, Pairs found) {
    // set_difference needs both lists sorted; the known one is, as it came from here. With P, Q
    // known and Q, R, Q found, P has ended and R has begun. The stable sort keeps the first
    // contact found for a pair.
    std::stable_sort(found.begin(), found.end());
    found.erase(std::unique(found.begin(), found.end()), found.end());
    Changes changes;
    std::set_difference(known.begin(), known.end(), found.begin(), found.end(),
                        std::back_inserter(changes.ended));
    std::set_difference(found.begin(), found.end(), known.begin(), known.end(),
                        std::back_inserter(changes.begun));
    known = std::move(found);
    return changes;
}

Physics::Simulation::Pairs Physics::Simulation::FindColliding() {
    const auto colliderAt = [](const btCollisionObject* object, int part) -> Collider& {
        if (!btRigidBody::upcast(object)) return *static_cast<Collider*>(object->getUserPointer());
        // Build adds the child shapes in the order of this list, so Bullet's part number is also
        // the index here.
        return *static_cast<Body*>(object->getUserPointer())->simulated->colliders[std::size_t(part)];
    };
    Pairs found;
    for (int i = 0; i < dispatcher.getNumManifolds(); ++i) {
        const btPersistentManifold& contacts = *dispatcher.getManifoldByIndexInternal(i);
        for (int j = 0; j < contacts.getNumContacts(); ++j) {
            const btManifoldPoint& contact = contacts.getContactPoint(j);
            const Pair pair(colliderAt(contacts.getBody0(), contact.m_index0),
                            colliderAt(contacts.getBody1(), contact.m_index1),
                            FromBullet(contact.getPositionWorldOnB()), FromBullet(contact.m_normalWorldOnB));
            // Things at rest hover a hair's breadth apart: what touched goes on doing so.
            if (contact.getDistance() <= 0 || contact.getAppliedImpulse() > 0 ||
                std::binary_search(colliding.begin(), colliding.end(), pair))
                found.push_back(pair);
        }
    }
    return found;
}

Physics::Simulation::Pairs Physics::Simulation::FindTriggered() {
    // Bodies have just carried their triggers along. All are brought up to date before the search,
    // because triggers are also tested against each other.
    for (Collider* trigger : triggers)
        if (trigger->simulated->version != trigger->GetTransform().GetVersion()) Refresh(*trigger);
    Pairs found;
    for (Collider* trigger : triggers) {
        const Collider::Simulated& known = *trigger->simulated;
        for (Collider* other : FindTouching(known.solid, layers[known.layer])) {
            const bool isOwn = other == trigger || (known.body && known.body == other->simulated->body);
            if (!isOwn) found.emplace_back(*trigger, *other);
        }
    }
    return found;
}

std::vector<Collider*> Physics::Simulation::FindTouching(const Solid& solid, std::uint32_t onLayers) {
    struct Search final : btBroadphaseAabbCallback {
        const Solid& solid;
        std::uint32_t layers;
        std::vector<Collider*> found;

        Search(const Solid& solid, std::uint32_t layers) : solid(solid), layers(layers) {}
        void Test(Collider* collider) {
            const Collider::Simulated& known = *collider->simulated;
            // Bit n of the mask lets layer n through: 6 admits layers 1 and 2.
            if (layers >> known.layer & 1 && solid.Touches(known.solid)) found.push_back(collider);
        }
        bool process(const btBroadphaseProxy* proxy) override {
            const auto* object = static_cast<const btCollisionObject*>(proxy->m_clientObject);
            if (!btRigidBody::upcast(object))
                Test(static_cast<Collider*>(object->getUserPointer()));
            else
                for (Collider* collider : static_cast<Body*>(object->getUserPointer())->simulated->colliders)
                    Test(collider);
            return true;
        }
    } search(solid, onLayers);
    const Bounds bounds = solid.GetBounds();
    // The broadphase only compares boxes, so Test makes the exact check, for each collider of a
    // body on its own.
    broadphase.aabbTest(ToBullet(bounds.Min()), ToBullet(bounds.Max()), search);
    // Triggers have no Bullet object, so the broadphase cannot find them.
    for (Collider* trigger : triggers) search.Test(trigger);
    return std::move(search.found);
}

} // namespace Engine

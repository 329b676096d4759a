#pragma once

#include "engine/physics/Physics.h"
#include "engine/physics/Solid.h"

#include <btBulletDynamicsCommon.h>

#include <optional>
#include <tuple>

// How the physics looks from the inside. Only the .cpp files of this folder include this.
namespace Engine {

inline btVector3 ToBullet(Vec3 v) { return {v.x, v.y, v.z}; }
inline Vec3 FromBullet(const btVector3& v) { return {v.x(), v.y(), v.z()}; }
inline Quat FromBullet(const btQuaternion& q) { return Quat(q.w(), q.x(), q.y(), q.z()); }
inline btTransform ToBullet(Vec3 position, const Quat& rotation) {
    return btTransform(btQuaternion(rotation.x, rotation.y, rotation.z, rotation.w), ToBullet(position));
}

struct Collider::Simulated {
    /// Counts up each time a collider is enabled; 0 while it is not. Contacts are told in this order.
    std::uint32_t serial = 0;

    // What it was when it was last looked at; version 0 asks for another look.
    std::uint32_t version = 0;
    int layer = -1;
    bool isTrigger = false;
    Solid solid;
    Body* body = nullptr;

    // Solid ones only. The shape was made for `shaped`, which is in the space of the body where there is one.
    Solid shaped;
    std::unique_ptr<btCollisionShape> shape;
    std::unique_ptr<btCollisionObject> standing; // without a body
};

struct Body::Simulated {
    Simulated();

    btCompoundShape shape;
    btRigidBody rigid;
    btTransform centre = btTransform::getIdentity(); // of mass, in the object's space
    std::vector<Collider*> colliders;                // the solid ones, in the order of the shape's children
    bool isInWorld = false, isStale = true;
    float mass = 0; // that `rigid` was made with

    Vec3 position{0}, lastPosition{0};
    Quat rotation = NoRotation, lastRotation = NoRotation;
    std::optional<Vec3> target;

    // What the object showed when it was last read or written here.
    Vec3 shownPosition{0};
    Quat shownRotation = NoRotation;
    std::uint32_t version = 0;

    btTransform GetCentreOfMass() const { return ToBullet(position, rotation) * centre; }
    bool WasMovedByHand(const Transform& transform) const;
    void Show(Transform& transform, Vec3 newPosition, const Quat& newRotation);
    void Stop();
};

struct Physics::Simulation {
    explicit Simulation(const Vec3& gravity);
    ~Simulation();

    /// Takes over what has changed in the scene since it was last called.
    void Refresh();
    void Refresh(Collider& collider);
    void Refresh(Body& body);
    void Stand(Collider& collider, bool isNew);
    void Build(Body& body);
    /// Takes a solid collider out of its body, or out of the world.
    void Release(Collider& collider);
    void Remove(btCollisionObject& object);
    /// What rests on something that moves or goes has to look again.
    void WakeTouching(const btCollisionObject& object);
    void Advance(float step);

    /// Two colliders that touch, the one that was enabled first in front.
    struct Pair {
        Pair(Collider& one, Collider& other, Vec3 point = Vec3(0), Vec3 normalToOne = Vec3(0));

        Collider *a, *b;
        std::uint32_t serialA, serialB;
        Vec3 point, normal; // leads from b to a

        /// Neither was disabled since.
        bool IsValid() const;
        bool operator<(const Pair& o) const {
            return std::tie(serialA, serialB) < std::tie(o.serialA, o.serialB);
        }
        bool operator==(const Pair& o) const { return serialA == o.serialA && serialB == o.serialB; }
    };
    using Pairs = std::vector<Pair>; // sorted, each one once
    struct Changes {
        Pairs ended, begun;
    };
    static Changes Replace(Pairs& known, Pairs found);
    Pairs FindColliding();
    Pairs FindTriggered();
    std::vector<Collider*> FindTouching(const Solid& solid, std::uint32_t onLayers);

    const Vec3& gravity;
    std::uint32_t layers[32]; // the layers that each one collides with
    std::uint32_t lastSerial = 0;
    std::vector<Collider*> colliders, triggers;
    std::vector<Body*> bodies;
    Pairs colliding, triggered;

    btDefaultCollisionConfiguration configuration;
    btCollisionDispatcher dispatcher{&configuration};
    btDbvtBroadphase broadphase;
    btSequentialImpulseConstraintSolver solver;
    btDiscreteDynamicsWorld world{&dispatcher, &broadphase, &solver, &configuration};
};

} // namespace Engine

#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <limits>
#include <memory>
#include <vector>

namespace Engine {

class Body;
class Collider;
struct Solid;

/// Where two things touch, as the collider that hears of it sees it.
struct Contact {
    Collider& other;
    Vec3 point, normal; // the normal leads away from the other
};

/// Bodies and contacts of a world. Contacts are reported within the step that finds them, to both sides.
///
/// Triggers see every kind of collider, other triggers too, but none that moves with the same body; they need
/// no body themselves. Solid colliders collide when at least one of them belongs to a dynamic body. A pair
/// that ends because a collider is disabled, deactivated or destroyed sends no exit.
///
/// Whatever code does to an object (its pose, scale, layer, parent) reaches the physics with the next step.
class Physics final {
public:
    explicit Physics(World& world);
    ~Physics();

    Vec3 gravity{0, -9.81f, 0};
    /// All layers collide with each other until told otherwise.
    void SetLayersCollide(int layerA, int layerB, bool collide);
    bool DoLayersCollide(int layerA, int layerB) const;

    void Step(float step);
    /// Puts the objects of interpolating bodies between the last two steps; 0 is the one before last. With 1,
    /// before fixed updates, these see the simulated poses.
    void Interpolate(float share);

    /// Colliders of these layers that touch the sphere.
    std::vector<Collider*> Overlap(Vec3 center, float radius, std::uint32_t layers = 0xFFFFFFFF) const;

private:
    friend class Body;
    friend class Collider;
    struct Simulation;
    std::unique_ptr<Simulation> simulation;
};

/// Makes the colliders on its object and below it move as one.
class Body final : public Component {
public:
    bool isKinematic = false;
    float mass = 1, drag = 0, angularDrag = 0.05f;
    bool usesGravity = true;
    /// Keeps its height and never turns, whatever it runs into.
    bool glides = false;
    /// Between steps its object glides from one pose to the next, for the eye; `GetPosition` does not.
    bool interpolates = false;

    void SetKinematic(bool kinematic);
    /// Zero for kinematic bodies.
    Vec3 GetVelocity() const;
    Vec3 GetAngularVelocity() const; // degrees a second
    void SetVelocity(Vec3 velocity);
    void SetAngularVelocity(Vec3 degreesPerSecond);
    /// At once, whatever the mass.
    void AddVelocity(Vec3 change);
    void AddVelocityAt(Vec3 change, Vec3 worldPoint);
    void AddAngularVelocity(Vec3 degreesPerSecond);
    /// The simulated pose, also between steps.
    Vec3 GetPosition() const;
    void SetPosition(Vec3 position);
    /// Gets there in the next step, pushing what is in the way.
    void MovePosition(Vec3 position);
    bool IsSleeping() const;

    void Enabled() override;
    void Disabled() override;

private:
    friend class Physics;
    struct Simulated;
    std::unique_ptr<Simulated> simulated;
    BOOST_DESCRIBE_CLASS(Body, (), (isKinematic, mass, drag, angularDrag, usesGravity, glides, interpolates),
                         (), ())

public:
    Body();
    ~Body() override;
};

/// A shape that others touch. Scales with its object. As a trigger it lets everything through and only
/// reports.
class Collider : public Component {
public:
    bool isTrigger = false;

    Event<Collider& /*other*/> OnTriggerEnter, OnTriggerExit;
    Event<const Contact&> OnCollisionEnter;
    Event<Collider& /*other*/> OnCollisionExit;

    /// The body that moves it; null for what stands still.
    Body* GetBody() const;
    /// The point itself when it lies inside.
    Vec3 GetClosestPoint(Vec3 worldPoint) const;
    Bounds GetBounds() const;

    void Enabled() override;
    void Disabled() override;

    Collider();
    ~Collider() override;

protected:
    /// Before its object's pose and scale.
    virtual Solid GetShape() const = 0;
    /// After its shape was changed.
    void Reshape();

private:
    friend class Body;
    friend class Physics;
    Solid GetSolid() const; // in the world
    struct Simulated;
    std::unique_ptr<Simulated> simulated;
    BOOST_DESCRIBE_CLASS(Collider, (), (isTrigger), (), ())
};

class BoxCollider final : public Collider {
public:
    BoxCollider() = default;
    BoxCollider(Vec3 center, Vec3 size) : center(center), size(size) {}
    void SetSize(Vec3 newCenter, Vec3 newSize);
    Vec3 GetCenter() const { return center; }
    Vec3 GetSize() const { return size; }

private:
    Solid GetShape() const override;
    Vec3 center{0}, size{1};
    BOOST_DESCRIBE_CLASS(BoxCollider, (Collider), (), (), (center, size))
};

/// Under an uneven scale it stays round, as large as the largest side asks.
class SphereCollider final : public Collider {
public:
    SphereCollider() = default;
    explicit SphereCollider(float radius, Vec3 center = Vec3(0)) : center(center), radius(radius) {}
    /// What is inside by then enters or exits in the next step. Triggers leave out what lies below the floor,
    /// a height over its object.
    void SetSize(Vec3 newCenter, float newRadius, float newFloor = NoFloor);
    Vec3 GetCenter() const { return center; }
    float GetRadius() const { return radius; }

private:
    Solid GetShape() const override;
    static constexpr float NoFloor = -std::numeric_limits<float>::infinity();
    Vec3 center{0};
    float radius = 0.5f, floor = NoFloor;
    BOOST_DESCRIBE_CLASS(SphereCollider, (Collider), (), (), (center, radius))
};

} // namespace Engine

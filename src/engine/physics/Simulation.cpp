/*
 * Keeps a Bullet world in line with the scene and carries the results back. Refresh goes through
 * the colliders first, giving each a standing object, a part in a body's compound shape or, for
 * triggers, just a remembered solid; then it rebuilds or moves the bodies that this left stale.
 * Advance sends bodies to their targets, steps Bullet and writes the poses to the transforms.
 * Remembered versions, layers and shapes keep unchanged things from being rebuilt, which would
 * wake them.
 */
#include "engine/physics/Simulation.h"

#include "engine/scene/World.h"

#include <BulletCollision/CollisionDispatch/btCompoundCompoundCollisionAlgorithm.h>

#include <algorithm>

namespace Engine {

namespace {

// A body collides when any of its colliders may; the one that really does is sorted out here.
bool DoShapesCollide(const btCollisionShape* a, const btCollisionShape* b) {
    const auto* one = static_cast<const Collider*>(a->getUserPointer());
    const auto* other = static_cast<const Collider*>(b->getUserPointer());
    // Only shapes made for a collider carry a user pointer. The compound of a body has none and
    // passes, leaving the choice to its parts.
    if (!one || !other) return true;
    return one->GetWorld().physics.DoLayersCollide(one->GetObject().layer, other->GetObject().layer);
}

bool IsDynamic(const btBroadphaseProxy* proxy) {
    return !static_cast<const btCollisionObject*>(proxy->m_clientObject)->isStaticOrKinematicObject();
}

// Both layers must accept each other, and one side must be dynamic: standing and kinematic things
// never push one another.
struct PairFilter final : btOverlapFilterCallback {
    bool needBroadphaseCollision(btBroadphaseProxy* a, btBroadphaseProxy* b) const override {
        return (a->m_collisionFilterGroup & b->m_collisionFilterMask) &&
               (b->m_collisionFilterGroup & a->m_collisionFilterMask) && (IsDynamic(a) || IsDynamic(b));
    }
} pairFilter;

std::unique_ptr<btCollisionShape> MakeShape(const Solid& solid) {
    // Keeps flat or empty shapes from having no thickness: half sizes (1, 0, 1) become (1, 0.001,
    // 1).
    constexpr float Least = 0.001f;
    if (solid.IsSphere()) return std::make_unique<btSphereShape>(std::max(solid.radius, Least));
    return std::make_unique<btBoxShape>(ToBullet(glm::max(solid.extents, Vec3(Least))));
}

bool AreAlmostEqual(float a, float b) { return std::abs(a - b) < 1e-4f; }
bool AreAlmostEqual(Vec3 a, Vec3 b) { return glm::distance(a, b) < 1e-4f; }
bool HaveSameSize(const Solid& a, const Solid& b) {
    return AreAlmostEqual(a.extents, b.extents) && AreAlmostEqual(a.radius, b.radius);
}
bool HaveSamePose(const Solid& a, const Solid& b) {
    // The absolute value makes q and -q equal. The limit lets through turns of up to about 0.16
    // degrees.
    return AreAlmostEqual(a.center, b.center) && std::abs(glm::dot(a.rotation, b.rotation)) > 1 - 1e-6f;
}

btDefaultCollisionConstructionInfo SmallPools() {
    btDefaultCollisionConstructionInfo info; // grow on the heap where a pile needs more
    info.m_defaultMaxPersistentManifoldPoolSize = 256;
    info.m_defaultMaxCollisionAlgorithmPoolSize = 256;
    return info;
}

} // namespace

Physics::Simulation::Simulation(const Vec3& gravity) : gravity(gravity), configuration(SmallPools()) {
    std::fill(std::begin(layers), std::end(layers), 0xFFFFFFFF);
    // Bullet then refreshes the boxes of active objects only, so whatever is moved by hand here
    // needs updateSingleAabb.
    world.setForceUpdateAllAabbs(false);
    world.getPairCache()->setOverlapFilterCallback(&pairFilter);
    // These callbacks are global to Bullet and shared by all worlds, so DoShapesCollide finds the
    // world through the collider.
    gCompoundChildShapePairCallback = gCompoundCompoundChildShapePairCallback = DoShapesCollide;
}

Physics::Simulation::~Simulation() = default;

void Physics::Simulation::Refresh() {
    triggers.clear();
    for (Collider* collider : colliders) {
        const Collider::Simulated& known = *collider->simulated;
        if (known.version != collider->GetTransform().GetVersion() ||
            known.layer != collider->GetObject().layer || known.isTrigger != collider->isTrigger)
            Refresh(*collider);
        if (collider->isTrigger) triggers.push_back(collider);
    }
    // Bodies come after the colliders, whose refresh fills their lists and marks them stale.
    for (Body* body : bodies) Refresh(*body);
}

void Physics::Simulation::Refresh(Collider& collider) {
    Collider::Simulated& known = *collider.simulated;
    const bool isRelayered = known.layer != collider.GetObject().layer;
    known.layer = collider.GetObject().layer;
    known.solid = collider.GetSolid();
    known.version = collider.GetTransform().GetVersion();

    Body* const body = collider.GetBody();
    // A trigger has no shape, so one that turns solid counts as new.
    const bool isNew = !known.shape || known.body != body;
    // Must come before the new body is stored: Release takes the collider out of the list of the
    // old one.
    if (isNew || collider.isTrigger) Release(collider);
    known.isTrigger = collider.isTrigger;
    known.body = body;
    if (known.isTrigger) return;
    if (!body) return Stand(collider, isNew || isRelayered);

    // The pose as seen from the body. With the body at (5, 0, 0) and turned 90 degrees about y, a
    // centre at (7, 0, 0) becomes (0, 0, 2). The size stays that of the world, as compound parts
    // are not scaled again.
    const Quat unturn = glm::inverse(body->GetTransform().GetRotation());
    Solid inBody = known.solid;
    inBody.center = unturn * (inBody.center - body->GetTransform().GetPosition());
    inBody.rotation = unturn * inBody.rotation;
    // A collider that merely travels with its body ends here, without a rebuild. As shaped is not
    // updated then, small drifts add up until they pass the limit. A new layer goes on, because
    // the masks of the body must change.
    if (isNew)
        body->simulated->colliders.push_back(&collider);
    else if (!isRelayered && HaveSameSize(inBody, known.shaped) && HaveSamePose(inBody, known.shaped))
        return;
    known.shaped = inBody;
    known.shape = MakeShape(inBody);
    known.shape->setUserPointer(&collider);
    body->simulated->isStale = true;
}

void Physics::Simulation::Stand(Collider& collider, bool isNew) {
    Collider::Simulated& known = *collider.simulated;
    const btTransform pose = ToBullet(known.solid.center, known.solid.rotation);
    // A change of place alone keeps the object. A new size or layer needs another, since shape and
    // masks are set when it is added.
    if (!isNew && HaveSameSize(known.solid, known.shaped)) {
        if (HaveSamePose(known.solid, known.shaped)) return;
        known.shaped = known.solid;
        known.standing->setWorldTransform(pose);
        world.updateSingleAabb(known.standing.get());
        // Sleeping bodies that lay on it would otherwise stay hanging where they were.
        return WakeTouching(*known.standing);
    }
    Release(collider);
    known.shaped = known.solid;
    known.shape = MakeShape(known.solid);
    known.shape->setUserPointer(&collider);
    known.standing = std::make_unique<btCollisionObject>();
    known.standing->setCollisionShape(known.shape.get());
    known.standing->setWorldTransform(pose);
    known.standing->setFriction(0.8f);
    known.standing->setUserPointer(&collider);
    world.addCollisionObject(known.standing.get(), int(1u << known.layer), int(layers[known.layer]));
}

void Physics::Simulation::Release(Collider& collider) {
    Collider::Simulated& known = *collider.simulated;
    if (known.standing) {
        Remove(*known.standing);
        known.standing.reset();
    } else if (known.shape && known.body) {
        // The shape shows that the collider is in this list. A trigger may remember a body but has
        // no shape, so its body is not touched.
        std::erase(known.body->simulated->colliders, &collider);
        known.body->simulated->isStale = true;
    }
    known.shape.reset();
}

void Physics::Simulation::Refresh(Body& body) {
    Body::Simulated& known = *body.simulated;
    btRigidBody& rigid = known.rigid;
    const Transform& transform = body.GetTransform();
    const bool wasMoved = known.WasMovedByHand(transform);
    if (wasMoved) {
        // The last pose is set as well, so that interpolation does not sweep from the old place to
        // the new.
        known.position = known.lastPosition = known.shownPosition = transform.GetPosition();
        known.rotation = known.lastRotation = known.shownRotation = transform.GetRotation();
    }
    known.version = transform.GetVersion();

    const bool isRebuilt =
        known.isStale || known.mass != body.mass || rigid.isKinematicObject() != body.isKinematic;
    if (isRebuilt) Build(body);
    if (isRebuilt || wasMoved) {
        rigid.setWorldTransform(known.GetCentreOfMass());
        // Bullet takes a kinematic body's speed from the gap between these two transforms; making
        // them equal turns the move into a jump without speed.
        rigid.setInterpolationWorldTransform(rigid.getWorldTransform());
        rigid.updateInertiaTensor();
        rigid.activate(true);
    }
    if (isRebuilt) {
        int own = 0, others = 0;
        for (const Collider* collider : known.colliders) {
            // A body stands on the layers of all its colliders at once: 1 and 4 give the mask 18.
            // DoShapesCollide then sorts out the single parts.
            own |= int(1u << collider->simulated->layer);
            others |= int(layers[collider->simulated->layer]);
        }
        world.addRigidBody(&rigid, own, others);
        known.isInWorld = true;
    }
    if (body.isKinematic) return;
    // Bullet keeps (1 - damping) to the power of the time, so speed falls by exp(-drag * time). A
    // drag of 2 gives a damping of about 0.86, and no drag, however large, goes past 1.
    rigid.setDamping(1 - std::exp(-body.drag), 1 - std::exp(-body.angularDrag));
    const btVector3 pull = body.usesGravity ? ToBullet(gravity) : btVector3(0, 0, 0);
    // Setting it every time would wake each sleeping body at every Refresh.
    if (pull == rigid.getGravity()) return;
    rigid.setGravity(pull);
    rigid.activate();
}

void Physics::Simulation::Build(Body& body) {
    Body::Simulated& known = *body.simulated;
    if (known.isInWorld) Remove(known.rigid);
    known.isStale = false;
    known.mass = body.mass;
    btCompoundShape& shape = known.shape;
    while (shape.getNumChildShapes()) shape.removeChildShapeByIndex(shape.getNumChildShapes() - 1);
    known.centre.setIdentity();
    btVector3 inertia(body.mass, body.mass, body.mass);
    if (!known.colliders.empty()) {
        std::vector<btScalar> masses; // as if all were of the same material
        float whole = 0;
        for (const Collider* collider : known.colliders) {
            const Solid& solid = collider->simulated->shaped;
            shape.addChildShape(ToBullet(solid.center, solid.rotation), collider->simulated->shape.get());
            // Half sizes multiplied stand in for the volume; a sphere counts like the box around
            // it. With a mass of 6, parts of 1 and 2 weigh 2 and 4.
            const Vec3 size = glm::max(solid.extents + solid.radius, Vec3(0.001f));
            whole += masses.emplace_back(size.x * size.y * size.z);
        }
        for (btScalar& part : masses) part *= body.mass / whole;
        // Bullet wants the origin of a rigid body at its centre of mass. Masses 2 at x = 0 and 4
        // at x = 3 put it at x = 2, and the loop below shifts the parts to -2 and 1. The centre
        // also holds the turn to the principal axes.
        shape.calculatePrincipalAxisTransform(masses.data(), known.centre, inertia);
        for (int i = 0; i < shape.getNumChildShapes(); ++i)
            shape.updateChildTransform(i, known.centre.inverse() * shape.getChildTransform(i), false);
    }
    // Once for all parts, as the loop above passes false to put this off.
    shape.recalculateLocalAabb();
    known.rigid.setMassProps(body.isKinematic ? 0 : body.mass, inertia);
    known.rigid.setLinearFactor(btVector3(1, body.glides ? 0 : 1, 1));
    known.rigid.setAngularFactor(body.glides ? 0 : 1);
    // Must follow setMassProps, which marks a body of mass 0 as static; this replaces that mark.
    known.rigid.setCollisionFlags(body.isKinematic ? btCollisionObject::CF_KINEMATIC_OBJECT : 0);
}

void Physics::Simulation::Remove(btCollisionObject& object) {
    // Must come first: removing the object also drops the manifolds that name its neighbours.
    WakeTouching(object);
    world.removeCollisionObject(&object);
}

void Physics::Simulation::WakeTouching(const btCollisionObject& object) {
    for (int i = 0; i < dispatcher.getNumManifolds(); ++i) {
        const btPersistentManifold& contacts = *dispatcher.getManifoldByIndexInternal(i);
        // Without force, activate leaves standing and kinematic objects as they are.
        if (contacts.getBody0() == &object) contacts.getBody1()->activate();
        if (contacts.getBody1() == &object) contacts.getBody0()->activate();
    }
}

void Physics::Simulation::Advance(float step) {
    for (Body* body : bodies) {
        Body::Simulated& known = *body->simulated;
        known.lastPosition = known.position;
        known.lastRotation = known.rotation;
        if (!known.target) continue;
        known.position = *known.target;
        known.rigid.setWorldTransform(known.GetCentreOfMass());
        // A kinematic body pushes with the speed that takes it there.
        if (!body->isKinematic) known.rigid.setInterpolationWorldTransform(known.rigid.getWorldTransform());
        // Forced, because a plain activate ignores kinematic bodies, and Bullet works out no speed
        // for a sleeping one.
        known.rigid.activate(true);
    }
    // With 0 substeps Bullet makes a single step of exactly this length instead of cutting it into
    // fixed ones.
    world.stepSimulation(step, 0);
    for (Body* body : bodies) {
        Body::Simulated& known = *body->simulated;
        const bool wasSent = known.target.has_value();
        known.target.reset();
        // A kinematic body moves only when sent, and a sleeping one not at all, so their
        // transforms are left alone.
        if (body->isKinematic ? !wasSent : !known.rigid.isActive()) continue;
        // Takes the centre of mass out again, which leaves the pose of the object itself.
        const btTransform pose = known.rigid.getWorldTransform() * known.centre.inverse();
        known.position = FromBullet(pose.getOrigin());
        known.rotation = FromBullet(pose.getRotation());
        known.Show(body->GetTransform(), known.position, known.rotation);
        // Bullet updates its boxes before it moves the bodies, and the search for triggers that
        // follows needs the new places.
        world.updateSingleAabb(&known.rigid);
        for (Collider* collider : known.colliders) {
            // Keeps the solids right for that search, and the stored version spares the next
            // Refresh the same work.
            collider->simulated->solid = collider->GetSolid();
            collider->simulated->version = collider->GetTransform().GetVersion();
        }
    }
}

} // namespace Engine

/*
 * Breaks single parts and makes them whole again for another use. A piece notes its place once, on
 * creation, and Initialize stops its physics, puts it back there, shows it and resets its
 * renderer. When broken it either vanishes or is handed over to physics with a push.
 */
#include "presentation/units/breaking/BreakParts.h"

#include "engine/scene/ComponentType.h"

COMPONENT(View::Units::PhysicsBreakPart)
COMPONENT(View::Units::ConnectedUnitBreakPart)

namespace View::Units {

void PhysicsBreakPart::Created() {
    // Relative to the parent, so Initialize finds the right place only if the piece hangs below
    // that parent again.
    localPosition = GetTransform().GetLocalPosition();
    localRotation = GetTransform().GetLocalRotation();
}

SimpleRendererObject* PhysicsBreakPart::RendererObject() const {
    auto* renderer = GetObject().Get<MeshRenderer>();
    return renderer ? &SimpleRendererObject::Of(*renderer) : nullptr;
}

void PhysicsBreakPart::Initialize() {
    BaseBreakPart::Initialize();
    DisablePhysics();
    GetTransform().SetLocal(localPosition, localRotation, Vec3(1));
    GetObject().SetActive(true);
    if (auto* renderer = RendererObject()) renderer->Reset();
}

void PhysicsBreakPart::BrokeImmediate() {
    BaseBreakPart::BrokeImmediate();
    GetObject().SetActive(false);
}

void PhysicsBreakPart::DisablePhysics() {
    GetObject().Get<Body>()->SetKinematic(true);
    GetObject().Get<Collider>()->SetEnabled(false);
}

void PhysicsBreakPart::Broke(Vec3 force, Vec3 torque, std::optional<Vec3> atPosition) {
    if (isDisableOnBreak) {
        GetObject().SetActive(false);
    } else {
        auto& body = *GetObject().Get<Body>();
        body.SetKinematic(false);
        GetObject().Get<Collider>()->SetEnabled(true);
        if (atPosition)
            body.AddVelocityAt(force * forceCoefficient, *atPosition);
        else
            body.AddVelocity(force * forceCoefficient);
        body.AddAngularVelocity(torque * torqueCoefficient);
    }
    breakEffect.CreateAndPlayEffect(GetTransform().GetPosition(), {}, GetObject().GetParent());
    // Names the base version, since the override would also switch off the piece that is now
    // flying.
    BaseBreakPart::BrokeImmediate();
}

} // namespace View::Units

/*
 * While a body is connected, reads and writes go to it, and otherwise to kept values; Connect
 * hands those values over, and Disconnect takes them back.
 */
#include "units/core/RigidbodyComponent.h"

namespace Core::Units {

bool RigidbodyComponent::IsKinematic() const {
    const auto* body = connected.Get();
    return body ? body->isKinematic : isKinematic.value_or(true);
}

void RigidbodyComponent::SetKinematic(bool value) {
    if (auto* body = connected.Get())
        body->SetKinematic(value);
    else
        isKinematic = value;
}

void RigidbodyComponent::Connect(Body& body) {
    // The flag goes first, because the check below must see the body as it will be from now on.
    if (isKinematic) body.SetKinematic(*isKinematic);
    if (!body.isKinematic) {
        if (velocity) body.SetVelocity(*velocity);
        if (angularVelocity) body.SetAngularVelocity(*angularVelocity);
    }
    connected = body;
}

void RigidbodyComponent::Disconnect() {
    if (const auto* body = connected.Get()) {
        velocity = body->GetVelocity();
        angularVelocity = body->GetAngularVelocity();
        isKinematic = body->isKinematic;
    }
    connected = nullptr;
}

} // namespace Core::Units

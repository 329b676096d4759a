/*
 * Breaks parts, throws the pieces off and collects them again. Initialize has to run before
 * anything breaks, as it makes the parts whole and sets the config and the debris object for this
 * use. A flying piece is moved below the debris and tracked in brokenParts, where Update first
 * waits, then shrinks it, then hangs it back, switched off. Once an end has been requested, the
 * object goes to its pool when that list is empty.
 */
#include "presentation/units/breaking/BreakableObject.h"

#include "engine/core/Random.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Pools.h"

COMPONENT(View::Units::BreakableObject)

namespace View::Units {

namespace {

float DrawSign(bool isRandom) { return isRandom && Random::Shared().Int(0, 2) ? -1.0f : 1.0f; }

} // namespace

void BreakableObject::Initialize(const std::optional<BreakConfig>& overridenConfig, SceneObject* newDebris) {
    currentBreakConfig = overridenConfig.value_or(breakConfig);
    debris = newDebris;
    for (BaseBreakPart* part : parts) part->Initialize();
    shouldDespawnOnEnd = false;
}

void BreakableObject::SetLayerToPhysics(int layer) {
    for (BaseBreakPart* part : parts) part->GetObject().layer = layer;
}

void BreakableObject::BrokeAllParts(Vec3 invokerPosition) {
    // Parts that are already broken are passed over, and raise no second event.
    for (BaseBreakPart* part : parts)
        if (TryBroke(*part, invokerPosition)) Tell(*part);
}

void BreakableObject::TryBrokeCuttingPart(Vec3 invokerPosition) {
    // Breaks at most one part a call, the first in the list that is still whole.
    for (const auto& part : partsToBreakWhileCutting)
        if (part && TryBroke(*part, invokerPosition)) return Tell(*part);
}

void BreakableObject::TryBrokeCuttingPartImmediate() {
    for (const auto& part : partsToBreakWhileCutting)
        if (part && !part->IsBroken()) return part->BrokeImmediate();
}

void BreakableObject::Tell(BaseBreakPart& part) {
    // Looks in the list taken on creation, so the number stays the same while pieces hang below
    // the debris.
    OnBroke.Raise(part, int(std::ranges::find(parts, &part) - parts.begin()));
}

bool BreakableObject::TryBroke(BaseBreakPart& part, Vec3 invokerPosition) {
    if (part.IsBroken()) return false;
    auto* piece = dynamic_cast<PhysicsBreakPart*>(&part);
    // A part that is no physics piece has nothing to throw; it is marked, and the listeners do the
    // rest.
    if (!piece) {
        part.BrokeImmediate();
        return true;
    }
    if (!piece->isDisableOnBreak) {
        // Moved before the push, so that the break effect, which is created below the piece's
        // parent, lands in the debris too. The scale is read after the move, because Step shrinks
        // the piece below that parent.
        piece->GetObject().SetParent(debris.Get());
        brokenParts.push_back({piece, piece->GetTransform().GetLocalScale(),
                               currentBreakConfig.timeToHidePart, currentBreakConfig.hidePartDuration});
    }
    Push(*piece, invokerPosition);
    return true;
}

void BreakableObject::Push(PhysicsBreakPart& part, Vec3 invokerPosition) const {
    const BreakConfig& config = currentBreakConfig;
    // None and Simple both come here, and where the invoker stands plays no part.
    if (config.forceType != ForceType::RelativePoint) {
        const Vec3 force = config.partForce.RandomValue(), torque = config.partTorque.RandomValue();
        return part.Broke(force, torque, {});
    }
    const Vec3 position = GetTransform().GetPosition();
    // Heights are ignored. With the object at the origin and the invoker at (0, 0, -2), away is
    // (0, 0, 1) and aside (1, 0, 0). The forward force acts along aside, while away is the axis of
    // the forward spin.
    const Vec3 away = Normalized(Vec3(position.x - invokerPosition.x, 0, position.z - invokerPosition.z));
    const Vec3 aside(away.z, 0, -away.x);
    const float forward = config.forwardForce.RandomValue() * DrawSign(config.isRandomSignForwardForce);
    const float up = config.upForce.RandomValue();
    const float forwardSpin = config.forwardTorque.RandomValue();
    const float side = invokerPosition.z >= position.z ? 1.0f : -1.0f;
    const float upSpin = config.upTorque.RandomValue() * side * DrawSign(config.isRandomSignUpTorque);
    // Without a place the push acts at the piece's middle, otherwise at the position of the whole
    // object.
    part.Broke(aside * forward + Up * up, away * forwardSpin + Up * upSpin,
               config.shouldAddForceToCenterMass ? std::nullopt : std::optional(position));
}

bool BreakableObject::DespawnOnEnd() {
    shouldDespawnOnEnd = true;
    if (!brokenParts.empty()) return false;
    Despawn();
    return true;
}

void BreakableObject::Despawn() {
    // Flying pieces hang below the debris, so they must return before the pool takes the object,
    // or they would stay behind.
    for (const BrokenPartInfo& info : std::exchange(brokenParts, {})) TakeBack(info);
    shouldDespawnOnEnd = false;
    GetWorld().pools.Despawn(GetObject());
}

void BreakableObject::Update(float deltaTime) {
    std::erase_if(brokenParts, [&](BrokenPartInfo& info) {
        if (Step(info, deltaTime)) return false;
        TakeBack(info);
        return true;
    });
    // Waits until the erasing is over, since Despawn empties the same list.
    if (shouldDespawnOnEnd && brokenParts.empty()) Despawn();
}

// Waits first, then shrinks. With a duration of 1 and 0.25 left, progress is 0.75, and the default
// tween gives a quarter of the starting scale.
bool BreakableObject::Step(BrokenPartInfo& info, float deltaTime) const {
    if (!info.isHiding) {
        info.timeToDisable -= deltaTime;
        if (info.timeToDisable > 0) return true;
        info.isHiding = true;
        info.breakPart->DisablePhysics();
        return true;
    }
    info.hideDuration -= deltaTime;
    // Returning here also keeps a hiding duration of 0 from reaching the division below.
    if (info.hideDuration <= 0) return false;
    const float progress = 1 - info.hideDuration / currentBreakConfig.hidePartDuration;
    info.breakPart->GetTransform().SetLocalScale(info.startScale * currentBreakConfig.hideTween.At(progress));
    return true;
}

void BreakableObject::TakeBack(const BrokenPartInfo& info) const {
    info.breakPart->GetObject().SetParent(&GetObject());
    // Stays switched off and shrunk until Initialize restores it.
    info.breakPart->GetObject().SetActive(false);
}

} // namespace View::Units

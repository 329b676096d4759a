/*
 * Holds units at the inside points of a breakable unit and lets them go when their point breaks.
 * Sitting units and breakables may come in either order: TryAddUnit connects a unit at once if the
 * breakable's id is known, and otherwise leaves it in waitingToConnect for AddBreakable. From then
 * on the late update copies the point's place and rotation to the unit. A broken point arrives
 * through OnBroken at BreakPoint, which disconnects the units there, moves them over land and
 * throws them outwards.
 */
#include "units/systems/ConnectedToInsidePointUnitSystem.h"

#include "engine/core/Log.h"

#include <algorithm>
#include <ranges>

namespace Core::Units {

namespace {

using Sitting = ConnectedToInsidePointsUnitComponent;

// Sets both pointers or neither. Callers put the component into connectedComponents only when this
// returns true, because CustomLateUpdate dereferences connectedTransform without a check.
bool TryConnect(Sitting& component, BreakableInSidePointsUnitComponent& breakable) {
    const auto point = breakable.InsidePoints().find(component.connectedPointIndex);
    if (point == breakable.InsidePoints().end()) {
        Log::Error("ConnectedToInsidePointUnitSystem: Can't find inside point with index " +
                   std::to_string(component.connectedPointIndex) + " in unit " +
                   breakable.GetUnit().UniqueId());
        return false;
    }
    component.connectedComponent = &breakable;
    component.connectedTransform = point->second.get();
    return true;
}

void Disconnect(Sitting& component) {
    component.connectedComponent = nullptr;
    component.connectedTransform = nullptr;
}

void ThrowOut(Body& body, Vec3 center, const BreakOffForces& forces) {
    Vec3 outward = body.GetPosition() - center;
    // Height is dropped before normalizing, so a unit high above the center is still pushed
    // sideways with the full force; lift is added separately.
    outward.y = 0;
    outward = Normalized(outward);
    const float push = forces.disconnectForwardFromCenterToOutsideForce.RandomValue();
    const float lift = forces.disconnectUpForce.RandomValue();
    body.AddVelocity(outward * push + Up * lift);
    const float roll = forces.disconnectForwardFromCenterToOutsideTorqueForce.RandomValue();
    const float spin = forces.disconnectUpTorqueForce.RandomValue();
    // The cross product gives a level axis at right angles to the flight, so the body rolls the
    // way it flies: with Up (0, 1, 0) and outward (1, 0, 0) the axis is (0, 0, -1), which carries
    // the top of the body towards +x.
    body.AddAngularVelocity(glm::cross(Up, outward) * roll + Up * spin);
}

} // namespace

void ConnectedToInsidePointUnitSystem::TryAddUnit(Unit& unit) {
    if (auto* breakable = unit.GetUnitComponent<BreakableInSidePointsUnitComponent>())
        AddBreakable(*breakable);

    auto* component = unit.GetUnitComponent<Sitting>();
    if (!component) return;
    const auto found = insidePointsById.find(component->connectedUnitId);
    if (found == insidePointsById.end())
        waitingToConnect.push_back(component);
    else if (TryConnect(*component, *found->second.insidePoints))
        found->second.connectedComponents.push_back(component);
    // Done for waiting units too, so that physics doesn't carry them off before their breakable
    // comes.
    unit.rigidbody.SetKinematic(true);
}

void ConnectedToInsidePointUnitSystem::AddBreakable(BreakableInSidePointsUnitComponent& breakable) {
    const std::string& id = breakable.GetUnit().UniqueId();
    const auto [entry, isNew] = insidePointsById.try_emplace(id, InsideUnitData{&breakable, {}, {}});
    // The first unit keeps the id. The second gets no entry and no subscription, and Find tells
    // the two apart by address.
    if (!isNew) return Log::Error("Two units with inside points share the id " + id);

    auto& data = entry->second;
    data.breaking = breakable.OnBroken.Subscribe(this, &ConnectedToInsidePointUnitSystem::BreakPoint);
    // Connected entries are set to null and erased after the loop, since erasing inside it would
    // upset the iteration. A unit whose point index isn't found stays in the list.
    for (auto*& waiting : waitingToConnect | std::views::reverse)
        if (waiting->connectedUnitId == id && TryConnect(*waiting, breakable))
            data.connectedComponents.push_back(std::exchange(waiting, nullptr));
    std::erase(waitingToConnect, nullptr);
}

void ConnectedToInsidePointUnitSystem::TryRemoveUnit(Unit& unit) {
    if (auto* breakable = unit.GetUnitComponent<BreakableInSidePointsUnitComponent>())
        RemoveBreakable(*breakable);
    if (auto* component = unit.GetUnitComponent<Sitting>()) {
        std::erase(waitingToConnect, component);
        // A unit that is still waiting has no connectedComponent, so only the waiting list needs
        // clearing for it.
        if (auto* data = component->connectedComponent ? Find(*component->connectedComponent) : nullptr)
            std::erase(data->connectedComponents, component);
    }
}

void ConnectedToInsidePointUnitSystem::RemoveBreakable(BreakableInSidePointsUnitComponent& breakable) {
    auto* data = Find(breakable);
    if (!data) return;
    // The pointers lead into the breakable, so they are cleared before it goes. Units are only
    // disconnected here, not thrown out. Erasing the entry also ends the subscription to OnBroken.
    for (auto* component : data->connectedComponents) Disconnect(*component);
    insidePointsById.erase(breakable.GetUnit().UniqueId());
}

void ConnectedToInsidePointUnitSystem::CustomLateUpdate(float) {
    for (const auto& [id, data] : insidePointsById)
        for (const auto* component : data.connectedComponents) {
            const auto& point = *component->connectedTransform;
            // Without a connected transform the point gives no place to follow, and the unit stays
            // where it was.
            if (!point.ConnectedTransform()) continue;
            auto& transform = component->GetUnit().transform;
            transform.SetPosition(point.Position());
            transform.SetRotation(point.Rotation());
        }
}

void ConnectedToInsidePointUnitSystem::BreakPoint(int pointIndex,
                                                  BreakableInSidePointsUnitComponent& breakable) {
    auto* data = Find(breakable);
    if (!data) return;
    // Several units may share one point, so the loop goes on after the first match. Handled
    // entries become null and are erased together afterwards.
    for (auto*& component : data->connectedComponents | std::views::reverse) {
        if (component->connectedPointIndex != pointIndex) continue;
        Disconnect(*component);
        BringAshore(component->GetUnit().transform, breakable.GetUnit().transform.Position());
        auto& rigidbody = component->GetUnit().rigidbody;
        rigidbody.SetKinematic(false);
        // A unit may have no body at the moment; it is then moved ashore but gets no push.
        if (auto* body = rigidbody.Connected())
            ThrowOut(*body, breakable.GetUnit().transform.Position(), breakable.forces);
        component = nullptr;
    }
    std::erase(data->connectedComponents, nullptr);
    // Once nobody sits inside any more, the breakable needs no entry. A unit that names its id
    // later goes to the waiting list.
    if (data->connectedComponents.empty()) RemoveBreakable(breakable);
}

/// What hangs over the water falls beside it, on the side where its breakable unit stands.
void ConnectedToInsidePointUnitSystem::BringAshore(TransformComponent& transform, Vec3 foot) const {
    constexpr int Steps = 8;
    Vec3 place = transform.Position();
    // The factor (1, 0, 1) keeps the height. With the unit at x = 8 and the foot at x = 0 each
    // step is -1; if only x <= 5 is land, the unit stops at 5 after three steps. If no land is
    // met, it ends at the foot after all eight.
    const Vec3 step = (foot - place) * Vec3(1, 0, 1) / float(Steps);
    for (int i = 0; i < Steps && !isLand(place); ++i) place += step;
    transform.SetPosition(place);
}

ConnectedToInsidePointUnitSystem::InsideUnitData*
ConnectedToInsidePointUnitSystem::Find(const BreakableInSidePointsUnitComponent& breakable) {
    const auto found = insidePointsById.find(breakable.GetUnit().UniqueId());
    // The address is compared as well, so that removing a unit with a duplicate id doesn't drop
    // the entry of the one that was registered first.
    return found != insidePointsById.end() && found->second.insidePoints == &breakable ? &found->second
                                                                                       : nullptr;
}

} // namespace Core::Units

/*
 * Turns the collider events of a trigger into units that enter and leave, and keeps the list of
 * those inside. ConnectArea starts listening to a tracker and DisconnectArea ends it; in between,
 * FindUnit drops the colliders that stand for no unit. Radius and enabled state live in the
 * trigger's collider, so changes made without one are lost.
 */
#include "units/detectors/TriggerAreaDetector.h"

#include <algorithm>

namespace Core::Units {

namespace {

/// The unit that a collider stands for; null for anything else.
Unit* FindUnit(const Collider& collider) {
    const auto* view = collider.GetObject().GetAbove<IUnitGameObject>();
    if (!view) return nullptr;
    const auto& stand = view->MainColliders();
    return std::ranges::find(stand, &collider) != stand.end() ? view->ConnectedUnit() : nullptr;
}

} // namespace

float TriggerAreaDetector::Radius() const {
    const auto* sphere = FindSphere();
    return sphere ? sphere->GetRadius() : 0;
}

void TriggerAreaDetector::ChangeRadius(float radius) {
    if (auto* sphere = FindSphere()) sphere->SetSize(sphere->GetCenter(), radius);
}

bool TriggerAreaDetector::IsEnabled() const {
    const auto* collider = FindCollider();
    return collider && collider->IsEnabledSelf();
}

void TriggerAreaDetector::SetEnabled(bool isEnabled) {
    if (auto* collider = FindCollider()) collider->SetEnabled(isEnabled);
}

void TriggerAreaDetector::ConnectArea(TriggerEventsTracker& newTracker) {
    DisconnectArea();
    tracker = newTracker;
    entering = newTracker.OnEnter.Subscribe([this](Collider&, Collider& other) {
        if (Unit* entered = FindUnit(other)) {
            // Listed before the event is raised, so that listeners already find the unit inside.
            inZoneUnits.push_back(entered);
            OnEnter.Raise(*this, *entered);
        }
    });
    leaving = newTracker.OnExit.Subscribe([this](Collider&, Collider& other) {
        if (Unit* left = FindUnit(other)) {
            // Takes out one entry: when a unit with two main colliders inside loses one, A, B, A
            // becomes B, A.
            if (const auto entry = std::ranges::find(inZoneUnits, left); entry != inZoneUnits.end())
                inZoneUnits.erase(entry);
            OnExit.Raise(*this, *left);
        }
    });
}

void TriggerAreaDetector::DisconnectArea() {
    entering.End();
    leaving.End();
    tracker = nullptr;
    inZoneUnits.clear();
}

} // namespace Core::Units

#pragma once

#include "foundation/colliders/ColliderEventsTracker.h"
#include "units/core/Unit.h"
#include "units/detectors/IAreaDetector.h"

namespace Core::Units {

/// Listens to a trigger around a unit, and finds out which units enter and leave it.
class TriggerAreaDetector : public IAreaDetector {
public:
    Unit& ConnectedUnit() const final { return unit; }
    const std::vector<Unit*>& InZoneUnits() const final { return inZoneUnits; }
    float Radius() const final;
    void ChangeRadius(float radius) final;
    bool IsEnabled() const final;
    void SetEnabled(bool isEnabled) final;
    void Destroy() override { DisconnectArea(); }

    /// Null while there is no trigger.
    TriggerEventsTracker* EventsTracker() const { return tracker.Get(); }

protected:
    explicit TriggerAreaDetector(Unit& connectedUnit) : unit(connectedUnit) {}
    void ConnectArea(TriggerEventsTracker& tracker);
    /// Nobody is inside any more; no exits are reported.
    void DisconnectArea();

private:
    Collider* FindCollider() const { return tracker ? tracker->mainCollider.Get() : nullptr; }
    SphereCollider* FindSphere() const { return dynamic_cast<SphereCollider*>(FindCollider()); }

    Unit& unit;
    std::vector<Unit*> inZoneUnits;
    Ref<TriggerEventsTracker> tracker;
    Subscription entering, leaving;
};

/// Uses a trigger that belongs to the view.
class ConnectedTriggerAreaDetector final : public TriggerAreaDetector {
public:
    explicit ConnectedTriggerAreaDetector(Unit& connectedUnit) : TriggerAreaDetector(connectedUnit) {}
    void SetEventsTracker(TriggerEventsTracker& tracker) { ConnectArea(tracker); }
    void DisconnectTriggerArea() { DisconnectArea(); }
};

} // namespace Core::Units

/*
 * Gives a unit a sphere trigger while it has a view, and reuses the trigger objects instead of
 * making new ones each time. When a view connects, the detector takes a trigger from the pool,
 * hangs it under the view's object and listens to it; when the view goes or the detector ends, the
 * trigger goes back. Factory and detectors share the pool, so it lives until the last of them is
 * gone.
 */
#include "units/detectors/AreaDetectorFactory.h"

#include "engine/scene/World.h"
#include "units/detectors/TriggerAreaDetector.h"

#include <deque>

namespace Core::Units {

/// Idle triggers; the first to come is the first to go.
class TriggerPool final {
public:
    ~TriggerPool() {
        for (const auto& tracker : idle)
            if (tracker) tracker->GetObject().Destroy();
    }

    // Prefers the idle trigger that has waited longest. Old or new, it comes with a
    // SphereCollider, which CreateTrigger uses without a check.
    TriggerEventsTracker& Take(World& world) {
        while (!idle.empty()) {
            const auto tracker = idle.front();
            idle.pop_front();
            if (!tracker) continue; // gone with its scene
            tracker->GetObject().SetActive(true);
            return *tracker;
        }
        SceneObject& object = world.Create("TriggerAreaDetector");
        object.Add<SphereCollider>().isTrigger = true;
        return object.Add<TriggerEventsTracker>();
    }
    void Return(TriggerEventsTracker& tracker) {
        // Without a parent the trigger no longer follows the view that borrowed it.
        tracker.GetObject().SetParent(nullptr);
        tracker.GetObject().SetActive(false);
        idle.push_back(tracker);
    }

private:
    std::deque<Ref<TriggerEventsTracker>> idle;
};

namespace {

/// Has a sphere of its own while its unit has a view.
class RuntimeTriggerAreaDetector final : public TriggerAreaDetector {
public:
    RuntimeTriggerAreaDetector(Unit& unit, float radius, int layer, std::shared_ptr<TriggerPool> pool)
        : TriggerAreaDetector(unit), pool(std::move(pool)), radius(radius), layer(layer) {
        viewConnected = unit.OnUnitViewConnected.Subscribe(this, &RuntimeTriggerAreaDetector::CreateTrigger);
        viewDisconnected =
            unit.OnUnitViewDisconnected.Subscribe([this](IUnitGameObject*) { ReturnTrigger(); });
        if (unit.View()) CreateTrigger(*unit.View());
    }
    ~RuntimeTriggerAreaDetector() override { Destroy(); }

    void Destroy() override {
        ReturnTrigger();
        viewConnected.End();
        viewDisconnected.End();
    }

private:
    void CreateTrigger(IUnitGameObject& view) {
        // If a trigger is still held, it goes back first; ConnectArea alone would just forget it.
        ReturnTrigger();
        SceneObject& parent = view.Object();
        TriggerEventsTracker& tracker = pool->Take(*parent.GetWorld());
        SceneObject& object = tracker.GetObject();
        object.SetParent(&parent, false);
        object.transform.SetLocal(Vec3(0), NoRotation, Vec3(1));
        object.layer = layer;
        // An earlier borrower may have resized the sphere or switched it off, so both are set
        // again.
        auto& sphere = *object.Get<SphereCollider>();
        sphere.SetSize(Vec3(0), radius);
        sphere.SetEnabled(true);
        ConnectArea(tracker);
    }
    void ReturnTrigger() {
        // Has to come before DisconnectArea, which forgets the tracker.
        if (auto* tracker = EventsTracker()) pool->Return(*tracker);
        DisconnectArea();
    }

    std::shared_ptr<TriggerPool> pool;
    float radius;
    int layer;
    Subscription viewConnected, viewDisconnected;
};

} // namespace

AreaDetectorFactory::AreaDetectorFactory() : pool(std::make_shared<TriggerPool>()) {}

std::unique_ptr<IAreaDetector> AreaDetectorFactory::Create(Unit& unit, float radius, int physicsLayer) {
    return std::make_unique<RuntimeTriggerAreaDetector>(unit, radius, physicsLayer, pool);
}

} // namespace Core::Units

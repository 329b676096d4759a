#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/World.h"
#include "units/core/Unit.h"

namespace View::Units {

class UnitBehaviour;

/// A part of a view: it shows or sounds something that its unit does. Views are pooled, so that it serves
/// many units, one after the other, and takes nothing of one to the next.
class UnitComponentBehaviour : public Component, public IUnitViewComponent {
public:
    /// Null in the pool.
    Unit* ConnectedUnit() const { return connectedUnit; }
    /// The view that it belongs to.
    Units::UnitBehaviour& UnitBehaviour() const { return *unitBehaviour; }

    void TryConnect(Unit& unit, Units::UnitBehaviour& view);
    void TryDisconnect();
    /// The view goes back to its pool.
    virtual void OnDespawn() {}
    virtual void OnOcclusionChanged(bool isOccluded) {}

protected:
    virtual void TryConnectUnitInternal() = 0;
    virtual void TryDisconnectUnitInternal() {}
    /// Keeps a subscription for as long as the unit is connected.
    void Listen(Subscription subscription) { subscriptions.push_back(std::move(subscription)); }

private:
    Unit* connectedUnit = nullptr;
    Units::UnitBehaviour* unitBehaviour = nullptr;
    std::vector<Subscription> subscriptions;
};

/// Serves only units that have a T, a component or a contract.
template <class T> class TUnitComponentBehaviour : public UnitComponentBehaviour {
public:
    T& ConnectedUnitComponent() const { return *connectedUnitComponent; }

protected:
    virtual void OnInitialize() = 0;
    virtual void OnDeitilitalize() {}

private:
    void TryConnectUnitInternal() final {
        connectedUnitComponent = ConnectedUnit()->template GetUnitComponent<T>();
        if (connectedUnitComponent) OnInitialize();
    }
    void TryDisconnectUnitInternal() final {
        if (connectedUnitComponent) OnDeitilitalize();
        connectedUnitComponent = nullptr;
    }

    T* connectedUnitComponent = nullptr;
};

} // namespace View::Units

#pragma once

#include "units/core/IUnitFactory.h"
#include "units/systems/ISystem.h"

#include <memory>
#include <vector>

namespace Core::Units {

/// The rules of a level, each called in the order of the list.
class SystemsContainer final {
public:
    explicit SystemsContainer(std::vector<std::unique_ptr<ISystem>> systems) : systems(std::move(systems)) {}

    void Initialize() {
        for (const auto& system : systems) system->Initialize();
    }
    void TryAddUnit(Unit& unit) {
        for (const auto& system : systems) system->TryAddUnit(unit);
    }
    void TryRemoveUnit(Unit& unit) {
        for (const auto& system : systems) system->TryRemoveUnit(unit);
    }
    void Dispose() {
        for (const auto& system : systems) system->Dispose();
    }

    /// The first that is a T; null without one.
    template <class T> T* GetSystem() const {
        for (const auto& system : systems)
            if (auto* found = dynamic_cast<T*>(system.get())) return found;
        return nullptr;
    }
    template <class T> std::vector<T*> GetSystems() const {
        std::vector<T*> all;
        for (const auto& system : systems)
            if (auto* found = dynamic_cast<T*>(system.get())) all.push_back(found);
        return all;
    }

private:
    std::vector<std::unique_ptr<ISystem>> systems;
};

/// Offers the units of a factory to the systems of a level, for as long as it lives.
class UnitsToSystemAdder final {
public:
    UnitsToSystemAdder(IUnitFactory& unitFactory, SystemsContainer& systems)
        : created(unitFactory.OnUnitCreated.Subscribe(&systems, &SystemsContainer::TryAddUnit)),
          preDestroyed(unitFactory.OnUnitPreDestroyed.Subscribe(&systems, &SystemsContainer::TryRemoveUnit)) {
    }

private:
    Subscription created, preDestroyed;
};

} // namespace Core::Units

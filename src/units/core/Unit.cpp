/*
 * Builds a unit from its config: all creators fill one list, then its components join and are
 * initialised in that order. Lookups by class go through the answers, which start with one entry
 * for each component that joined.
 */
#include "units/core/Unit.h"

#include "units/core/UnitConfig.h"

namespace Core::Units {

Unit::Unit(const UnitConfig& config)
    : uniqueId(config.UniqueId()), category(config.UnitCategory()), type(config.UnitType()),
      viewPrefab(config.UnitViewPrefab()), container(config.CreateDiContainer()) {
    UnitComponentList created;
    for (const auto& creator : config.ComponentConfigs())
        creator->CreateComponents(container, config.ComponentsOverrides(), created);
    for (auto& component : created) {
        // Taken before the move empties the pointer; a refused component is never touched through
        // it.
        IUnitComponent& added = *component;
        if (TryAddUnitComponent(std::move(component))) added.Initialize(*this);
    }
}

const std::vector<int>& Unit::OverridesIndexes() const { return type->OverridesIndexes(); }

void Unit::ConnectView(IUnitGameObject& newView) {
    view = &newView;
    OnUnitViewConnected.Raise(newView);
}

void Unit::DisconnectView() {
    // Raised before the view is cleared, so that listeners can still reach it through View().
    OnUnitViewDisconnected.Raise(view);
    view = nullptr;
}

bool Unit::TryAddUnitComponent(std::unique_ptr<IUnitComponent> component) {
    const std::type_info& kind = typeid(*component);
    if (Find(kind)) return false;
    // The address of the whole object, not of its virtual base, so that GetUnitComponent can cast
    // it straight to its class.
    answers.push_back({&kind, dynamic_cast<void*>(component.get())});
    components.push_back(std::move(component));
    return true;
}

void* Unit::Find(const std::type_info& kind) const {
    // The program is linked as one, so that each type has one description and its address will do.
    for (const Answer& answer : answers)
        if (answer.kind == &kind) return answer.component;
    return nullptr;
}

} // namespace Core::Units

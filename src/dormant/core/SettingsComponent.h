#pragma once

#include "units/core/IUnitComponentCreator.h"

namespace Core::Units {

/// A component that is made from a record of authored settings.
template <class TConfig> class SettingsComponent : public UnitComponent {
public:
    explicit SettingsComponent(TConfig config) : config(std::move(config)) {}
    const TConfig config;
};

/// Makes such a component.
template <class TComponent, class TConfig>
class BehaviourUnitComponentCreator final : public IUnitComponentCreator {
public:
    explicit BehaviourUnitComponentCreator(TConfig config) : config(std::move(config)) {}
    void CreateComponents(const UnitContainer&, const ComponentsOverrides&,
                          UnitComponentList& components) const override {
        components.push_back(std::make_unique<TComponent>(config));
    }

private:
    TConfig config;
};

} // namespace Core::Units

#pragma once

#include "engine/scene/Content.h"
#include "foundation/types/NameContainer.h"
#include "units/core/IUnitComponentCreator.h"
#include "units/core/Unit.h"
#include "units/core/UnitType.h"

#include <functional>

namespace Core::Units {

using ComponentCreatorList = std::vector<std::shared_ptr<const IUnitComponentCreator>>;

/// A kind of unit, `content/units/NAME.json`: what units of this kind can do, in the order in which their
/// components are made.
///
///     {"name": "Default", "creators": [{"type": "CuttableUnitComponentCreator", "minLevelToCut": 2}, …]}
///
/// The name goes into the keys of unit types, unless it is "Default"; when empty it is that of the file.
class UnitConfigBehaviour final {
public:
    static constexpr const char* DEFAULT_CONFIG_NAME = "Default";

    explicit UnitConfigBehaviour(ComponentCreatorList creators = {}, std::string name = DEFAULT_CONFIG_NAME)
        : name(std::move(name)), creators(std::move(creators)) {}

    const NameContainer& Name() const { return name; }
    const ComponentCreatorList& ComponentConfigs() const { return creators; }
    /// The first creator of this class, for those who want to read its settings; null without one.
    template <class T> const T* GetCreator() const {
        for (const auto& creator : creators)
            if (const auto* found = dynamic_cast<const T*>(creator.get())) return found;
        return nullptr;
    }

private:
    NameContainer name;
    ComponentCreatorList creators;
};

using UnitConfigAsset = Asset<UnitConfigBehaviour>;

/// The recipe for any number of units: a kind, a look, and what its builder changes. Build it up before the
/// first unit is made.
class UnitConfig final {
public:
    /// Missing overrides are skipped. They win over those of the look's variants where neither has priority.
    UnitConfig(std::string uniqueId, const UnitConfigAsset& config, const UnitTypeSerialized& type,
               const ComponentOverrideList& additionalOverrides = {});

    /// Its creator runs after the earlier ones.
    void AddComponentCreator(std::shared_ptr<const IUnitComponentCreator> creator) {
        componentConfigs.push_back(std::move(creator));
    }
    void AddComponentCreatorOverride(std::shared_ptr<const IComponentCreatorOverride> added) {
        componentsOverrides.Add(std::move(added));
    }
    /// Runs for the container of every new unit, after the earlier ones.
    void AddDiContainerCreateAction(std::function<void(UnitContainer&)> action) {
        diContainerCreateActions.push_back(std::move(action));
    }
    /// Units of this config then never wait for the player to come near, whatever their template says.
    void ForceDisableEnableDynamicComponent();

    const std::string& UniqueId() const { return uniqueId; }
    const std::vector<int>& OverridesIndexes() const { return type->OverridesIndexes(); }
    const ComponentCreatorList& ComponentConfigs() const { return componentConfigs; }
    /// Null when nothing shows the units.
    IUnitViewTemplate* UnitViewPrefab() const { return type->UnitViewPrefab(); }
    const std::shared_ptr<const Units::UnitType>& UnitType() const { return type; }
    Units::UnitCategory UnitCategory() const { return Units::UnitCategory::None; }
    UnitContainer CreateDiContainer() const;
    const Units::ComponentsOverrides& ComponentsOverrides() const { return componentsOverrides; }

private:
    std::string uniqueId;
    std::shared_ptr<const Units::UnitType> type;
    std::shared_ptr<class CustomComponentsCreator> customComponentsCreator;
    ComponentCreatorList componentConfigs;
    Units::ComponentsOverrides componentsOverrides;
    std::vector<std::function<void(UnitContainer&)>> diContainerCreateActions;
};

} // namespace Core::Units

/// Reads the file of a kind of unit.
template <> struct Engine::ContentLoader<Core::Units::UnitConfigBehaviour> {
    static std::shared_ptr<Core::Units::UnitConfigBehaviour> Load(const std::string& name);
};

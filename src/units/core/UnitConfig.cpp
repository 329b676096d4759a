/*
 * Assembles the recipe from which units are built, and loads the authored kinds behind it. The
 * constructor gathers creators from the kind, then the custom one, then those among the template's
 * view components, and after them the overrides. Each new unit reads these lists, so later changes
 * reach only units made afterwards.
 */
#include "units/core/UnitConfig.h"

#include "engine/scene/RecordFile.h"
#include "units/core/ComponentCreators.h"
#include "units/core/EnableDynamicIfPlayerNearComponent.h"

namespace Core::Units {

/// Makes what every view template may ask for.
class CustomComponentsCreator final : public IUnitComponentCreator {
public:
    explicit CustomComponentsCreator(const IUnitViewTemplate* viewTemplate) : viewTemplate(viewTemplate) {}

    // Read each time a unit is made, so that it can still be set after the creator has joined the
    // list.
    bool shouldForceDisableEnableDynamicComponent = false;

    void CreateComponents(const UnitContainer&, const ComponentsOverrides&,
                          UnitComponentList& components) const override {
        if (viewTemplate && viewTemplate->ShouldEnableDynamicIfNear() &&
            !shouldForceDisableEnableDynamicComponent)
            components.push_back(std::make_unique<EnableDynamicIfPlayerNearComponent>());
    }

private:
    const IUnitViewTemplate* viewTemplate;
};

UnitConfig::UnitConfig(std::string uniqueId, const UnitConfigAsset& config,
                       const UnitTypeSerialized& serialized, const ComponentOverrideList& additionalOverrides)
    : uniqueId(std::move(uniqueId)), type(serialized.ToUnitType(config.Share())) {
    // A copy, so that creators added to this config do not reach the shared kind. Without a kind
    // the list starts empty.
    if (config) componentConfigs = config->ComponentConfigs();
    const IUnitViewTemplate* viewTemplate = type->UnitViewPrefab();
    // Kept by its own class as well as in the list, since the list gives only const access and the
    // flag must stay reachable.
    customComponentsCreator = std::make_shared<CustomComponentsCreator>(viewTemplate);
    AddComponentCreator(customComponentsCreator);
    if (viewTemplate) // which outlives this config: its type keeps it
        for (const auto* creator : viewTemplate->GetViewComponentsAs<IUnitComponentCreator>())
            AddComponentCreator({std::shared_ptr<void>(), creator});

    for (const auto& added : additionalOverrides) AddComponentCreatorOverride(added);
    for (const auto* variant : type->UnitOverrides())
        for (auto& added : variant->CreateComponentsOverrides())
            AddComponentCreatorOverride(std::move(added));
}

void UnitConfig::ForceDisableEnableDynamicComponent() {
    customComponentsCreator->shouldForceDisableEnableDynamicComponent = true;
}

UnitContainer UnitConfig::CreateDiContainer() const {
    // Every call starts from an empty container, so a later action may replace what an earlier one
    // put in.
    UnitContainer container;
    for (const auto& action : diContainerCreateActions) action(container);
    return container;
}

} // namespace Core::Units

namespace Engine {

using namespace Core::Units;

namespace {

struct UnitConfigFile {
    std::string name = UnitConfigBehaviour::DEFAULT_CONFIG_NAME;
    ComponentCreatorList creators;
    BOOST_DESCRIBE_CLASS(UnitConfigFile, (), (name, creators), (), ())
};

} // namespace

std::shared_ptr<UnitConfigBehaviour> ContentLoader<UnitConfigBehaviour>::Load(const std::string& name) {
    auto file = LoadRecord<UnitConfigFile>("unit", name);
    if (!file) return nullptr;
    // Units call each creator without checking for null, so empty entries must go here.
    std::erase(file->creators, nullptr); // those that could not be read
    // "trees/Oak" gives "Oak"; without a slash rfind returns npos, npos + 1 wraps to 0, and the
    // whole name stays.
    if (file->name.empty()) file->name = name.substr(name.rfind('/') + 1);
    return std::make_shared<UnitConfigBehaviour>(std::move(file->creators), std::move(file->name));
}

} // namespace Engine

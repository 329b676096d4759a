/*
 * Turns an authored choice of a view and variant names into a type that can be compared, counted
 * and named. FindOverrides looks the names up in the view template, and the constructor keeps the
 * variants found, their places and the icon data, so that later calls need no search by name.
 * Without a template there are no variants, and the numbers fall back to 1.
 */
#include "units/core/UnitType.h"

#include "foundation/extensions/StringExtensions.h"
#include "units/core/UnitConfig.h"

#include <algorithm>

namespace Core::Units {

IUnitViewTemplate* UnitTypeSerialized::ViewTemplate() const {
    Template* loaded = view.Get();
    // Also null when the root of a loaded template has no component that answers to the contract.
    return loaded ? loaded->GetRoot().Get<IUnitViewTemplate>() : nullptr;
}

std::vector<const IUnitOverrides*> UnitTypeSerialized::FindOverrides() const {
    std::vector<const IUnitOverrides*> found;
    const auto* viewTemplate = ViewTemplate();
    if (!viewTemplate) return found;
    const auto& available = viewTemplate->AvailableOverrides();
    // The result follows the order of the authored names, not that of the template; unknown names
    // are reported and skipped.
    for (const std::string& name : unitOverrides) {
        const auto isNamed = [&](const IUnitOverrides* variant) {
            return variant->ShortName().Name() == name;
        };
        if (const auto variant = std::ranges::find_if(available, isNamed); variant != available.end())
            found.push_back(*variant);
        else
            Content::ReportMissing("variant of " + view.GetName(), name);
    }
    return found;
}

std::shared_ptr<const UnitType>
UnitTypeSerialized::ToUnitType(std::shared_ptr<const UnitConfigBehaviour> config) const {
    return std::make_shared<UnitType>(*this, std::move(config));
}

UnitType::UnitType(const UnitTypeSerialized& serialized, std::shared_ptr<const UnitConfigBehaviour> config)
    : config(std::move(config)), keptTemplate(serialized.view), viewTemplate(serialized.ViewTemplate()),
      unitOverrides(serialized.FindOverrides()) {
    for (const auto* variant : unitOverrides) {
        // The template cannot be null here: without one FindOverrides returns nothing and the loop
        // does not run.
        const auto& available = viewTemplate->AvailableOverrides();
        overridesIndexes.push_back(int(std::ranges::find(available, variant) - available.begin()));
        // The first variant with icon data wins; the template's own is used only when no variant
        // has some.
        if (!uiData) uiData = variant->OverrideUiData();
    }
    if (!uiData && viewTemplate) uiData = viewTemplate->UnitUiData();
}

Asset<Texture> UnitType::CreateIcon() const {
    return IIconsPool::current ? IIconsPool::current->CreateSprite(*this) : Asset<Texture>();
}

float UnitType::GoalIconScaleFactor() const { return uiData ? uiData->GoalIconScaleFactor() : 1; }

float UnitType::AmountViewCoefficient() const {
    return viewTemplate ? viewTemplate->GoalAmountViewCoefficient().TryGetValue().value_or(1) : 1;
}

const std::string& UnitType::CreateKey() const {
    // Built on the first call and then kept, which works because the parts of the key do not
    // change.
    if (!createdKey.empty()) return createdKey;
    auto sorted = unitOverrides;
    // Sorted by the category numbers, so a Size variant (3) listed before a Color one (1) still
    // comes after it in the key. Variants of one category keep their authored order.
    std::ranges::stable_sort(sorted, {}, &IUnitOverrides::Category);
    std::string variants;
    for (const auto* variant : sorted) variants += (variants.empty() ? "" : "_") + variant->FullName();
    variants = RemoveIgnoringCase(variants, "Override");

    createdKey = viewTemplate ? viewTemplate->Name().Name() : "";
    const std::string configName = config ? config->Name().Name() : "NO_CONFIG";
    // Case does not matter, so "default" is left out of the key, too. A type without a config gets
    // "_NO_CONFIG".
    if (ToLower(configName) != ToLower(UnitConfigBehaviour::DEFAULT_CONFIG_NAME))
        createdKey += "_" + configName;
    if (!variants.empty()) createdKey += "_" + variants;
    return createdKey;
}

bool UnitType::IsSame(const IUnitType& other) const {
    const auto* type = dynamic_cast<const UnitType*>(&other);
    // The order of the variants does not count: red and tall is the same as tall and red.
    return type && IsOfSameKind(*type) && unitOverrides.size() == type->unitOverrides.size() &&
           type->HasAllOf(*this);
}

bool UnitType::IsParentFor(const IUnitType& other) const {
    const auto* type = dynamic_cast<const UnitType*>(&other);
    // A red and tall type is a parent for a red one, but not the other way round. One without
    // variants has every type of its kind as a parent, itself included.
    return type && IsOfSameKind(*type) && HasAllOf(*type);
}

bool UnitType::HasAllOf(const UnitType& other) const {
    return std::ranges::all_of(other.unitOverrides, [&](const IUnitOverrides* variant) {
        // Variants are compared by address, not by name.
        return std::ranges::find(unitOverrides, variant) != unitOverrides.end();
    });
}

} // namespace Core::Units

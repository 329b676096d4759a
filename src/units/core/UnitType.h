#pragma once

#include "engine/scene/Template.h"
#include "units/core/IUnitType.h"
#include "units/core/IUnitViewTemplate.h"

#include <boost/describe/class.hpp>

namespace Core::Units {

class UnitConfigBehaviour;

/// A look, as levels and configs author it: {"view": "views/tree", "unitOverrides": ["Red", "Tall"]}, where
/// "views/tree" is a template with an IUnitViewTemplate on its root, and the others are variants that it
/// offers, by their short names.
struct UnitTypeSerialized {
    TemplateAsset view;
    std::vector<std::string> unitOverrides;

    /// Null without a view template.
    IUnitViewTemplate* ViewTemplate() const;
    /// In the order in which they are named; what the template doesn't offer is logged and left out.
    std::vector<const IUnitOverrides*> FindOverrides() const;
    /// The first change of this kind that its variants bring to its units; null without one.
    template <class T> std::shared_ptr<const T> GetComponentOverride() const {
        for (const auto* variant : FindOverrides())
            for (const auto& change : variant->CreateComponentsOverrides())
                if (auto found = std::dynamic_pointer_cast<const T>(change)) return found;
        return nullptr;
    }
    template <class T> bool HasComponentOverride() const { return GetComponentOverride<T>() != nullptr; }
    std::shared_ptr<const UnitType> ToUnitType(std::shared_ptr<const UnitConfigBehaviour> config) const;

    BOOST_DESCRIBE_CLASS(UnitTypeSerialized, (), (view, unitOverrides), (), ())
};

/// The type of the units of one config template that look the same.
class UnitType final : public IUnitType {
public:
    UnitType(const UnitTypeSerialized& serialized, std::shared_ptr<const UnitConfigBehaviour> config);

    Asset<Texture> CreateIcon() const override;
    float GoalIconScaleFactor() const override;
    float AmountViewCoefficient() const override;
    const std::vector<int>& OverridesIndexes() const override { return overridesIndexes; }
    IUnitViewTemplate* UnitViewPrefab() const override { return viewTemplate; }
    const TemplateAsset& ViewTemplate() const override { return keptTemplate; }
    const std::string& CreateKey() const override;
    bool IsSame(const IUnitType& other) const override;
    bool IsParentFor(const IUnitType& other) const override;

    /// What its units can do; null for a type that is only looked at.
    const UnitConfigBehaviour* Config() const { return config.get(); }
    /// The icon of the first variant that has one, else the template's; null without any.
    const IUnitUiData* UnitUiData() const { return uiData; }
    const std::vector<const IUnitOverrides*>& UnitOverrides() const { return unitOverrides; }
    /// Calls the action for each change of its variants that is a T.
    template <class T, class Action> void ForeachByOverrideBehaviours(Action action) const {
        for (const auto* variant : unitOverrides)
            for (auto* behaviour : variant->OverrideBehaviours())
                if (auto* found = dynamic_cast<T*>(behaviour)) action(*found);
    }

private:
    bool IsOfSameKind(const UnitType& other) const {
        return config == other.config && viewTemplate == other.viewTemplate;
    }
    bool HasAllOf(const UnitType& other) const;

    std::shared_ptr<const UnitConfigBehaviour> config;
    TemplateAsset keptTemplate; // what the pointers lead into
    IUnitViewTemplate* viewTemplate;
    std::vector<const IUnitOverrides*> unitOverrides;
    std::vector<int> overridesIndexes;
    const IUnitUiData* uiData = nullptr;
    mutable std::string createdKey;
};

} // namespace Core::Units

#pragma once

#include "presentation/units/BaseUiData.h"

#include <functional>

namespace View::Units {

class UnitBehaviour;

/// One change that a variant makes: to the view, to the components of the unit, or to both.
class IViewOverrideBehaviour : public IOverrideBehaviour {
public:
    /// On a view that is about to connect its parts. Gives the way back; none when there was nothing to
    /// change.
    virtual std::function<void()> Apply(UnitBehaviour& view) const { return nullptr; }
    virtual void CreateComponentOverrides(ComponentOverrideList& overrides) const {}
};

/// A variant that a view template offers:
///
///     {"overrideName": "Red", "overrideCategory": "Color",
///      "behaviours": [{"type": "SingleUnitMaterialOverridesBehaviour", "replacedMaterials": {…}}]}
class UnitOverridesBehaviour final : public IUnitOverrides {
public:
    OverrideCategory overrideCategory = OverrideCategory::None;
    std::string overrideName;
    std::shared_ptr<const BaseUiData> overrideUiData;
    std::vector<std::shared_ptr<IViewOverrideBehaviour>> behaviours;

    const NameContainer& ShortName() const override;
    /// RED for a colour, BigSize for others.
    std::string FullName() const override;
    OverrideCategory Category() const override { return overrideCategory; }
    const IUnitUiData* OverrideUiData() const override { return overrideUiData.get(); }
    const std::vector<IOverrideBehaviour*>& OverrideBehaviours() const override;
    ComponentOverrideList CreateComponentsOverrides() const override;

private:
    mutable std::optional<NameContainer> shortName;
    mutable std::vector<IOverrideBehaviour*> behavioursCache;
    BOOST_DESCRIBE_CLASS(UnitOverridesBehaviour, (),
                         (overrideCategory, overrideName, overrideUiData, behaviours), (), ())
};

} // namespace View::Units

template <> struct Engine::RecordCodec<std::shared_ptr<View::Units::UnitOverridesBehaviour>> {
    using Variant = std::shared_ptr<View::Units::UnitOverridesBehaviour>;
    static Json Write(const Variant&);
    static void Read(const Json& json, Variant& variant, RecordReading& reading);
};

template <> struct Engine::RecordCodec<std::shared_ptr<View::Units::IViewOverrideBehaviour>> {
    using Change = std::shared_ptr<View::Units::IViewOverrideBehaviour>;
    static Json Write(const Change&);
    static void Read(const Json& json, Change& change, RecordReading& reading);
};

/*
 * Turns a variant's list of changes into what others ask of it: names, plain pointers to the
 * changes, and overrides for the unit's components. The second half reads and writes variants and
 * their changes as JSON, choosing the class of a change by its registered name. Names and pointers
 * are cached on first use, so a variant should be complete before it is asked.
 */
#include "presentation/units/overrides/UnitOverridesBehaviour.h"

#include "engine/data/RecordKinds.h"
#include "engine/data/RecordWriting.h"
#include "presentation/units/overrides/ViewOverrides.h"

namespace View::Units {

const NameContainer& UnitOverridesBehaviour::ShortName() const {
    // Made once; a later change of overrideName does not show.
    if (!shortName) shortName.emplace(overrideName);
    return *shortName;
}

std::string UnitOverridesBehaviour::FullName() const {
    if (overrideCategory == OverrideCategory::Color) return ShortName().UpperCaseName();
    return overrideName + boost::describe::enum_to_string(overrideCategory, "");
}

const std::vector<IOverrideBehaviour*>& UnitOverridesBehaviour::OverrideBehaviours() const {
    // The pointers are owned by behaviours and last only as long as it keeps them. Changes added
    // after the first call are missing here.
    if (behavioursCache.empty())
        for (const auto& change : behaviours) behavioursCache.push_back(change.get());
    return behavioursCache;
}

ComponentOverrideList UnitOverridesBehaviour::CreateComponentsOverrides() const {
    ComponentOverrideList overrides;
    // The changes append to one list in their order, and one that has nothing for the components
    // adds nothing.
    for (const auto& change : behaviours) change->CreateComponentOverrides(overrides);
    return overrides;
}

} // namespace View::Units

namespace Engine {

using namespace View::Units;
using VariantCodec = RecordCodec<std::shared_ptr<UnitOverridesBehaviour>>;
using ChangeCodec = RecordCodec<std::shared_ptr<IViewOverrideBehaviour>>;

namespace {

const RecordKinds<IViewOverrideBehaviour>& KindsOfOverrides() {
    // These names stand in the data, so renaming one makes existing records unreadable, while the
    // class itself may be renamed.
    static const auto kinds =
        RecordKinds<IViewOverrideBehaviour>()
            .Add<CutEffectOverrideBehaviour>("CutEffectOverrideBehaviour")
            .Add<GrassFieldOverridesBehaviour>("GrassFieldOverridesBehaviour")
            .Add<TipOfPlantOverrideBehaviour>("TipOfPlantOverrideBehaviour")
            .Add<SingleUnitMaterialOverridesBehaviour>("SingleUnitMaterialOverridesBehaviour");
    return kinds;
}

} // namespace

Json VariantCodec::Write(const Variant& variant) { return variant ? ToJson(*variant) : Json(); }
void VariantCodec::Read(const Json& json, Variant& variant, RecordReading& reading) {
    // A new object is made, so others who share the former one keep it as it was.
    variant = std::make_shared<UnitOverridesBehaviour>();
    FromJson(json, *variant, reading);
    // The methods above call through these pointers without a check, so nulls must go before the
    // variant is used.
    std::erase(variant->behaviours, nullptr); // those that could not be read
}

Json ChangeCodec::Write(const Change& change) { return KindsOfOverrides().Write(change.get()); }
void ChangeCodec::Read(const Json& json, Change& change, RecordReading& reading) {
    KindsOfOverrides().Read(json, change, reading);
}

} // namespace Engine

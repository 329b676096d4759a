/*
 * Turns the settings of a preset into the objects that place its units: a spawner, getters for
 * rotation and scale, distances and a figure. Values are looked up in layers: overrides of the
 * union or the preset come first, and the placement data of the unit's view is the fallback.
 * HasErrors builds the spawner as well and lets it check itself. The spawner for places inside
 * another unit has its checks here too, as they read the host preset.
 */
#include "level-content/presets/GeneralUnitPreset.h"

#include "engine/core/Log.h"
#include "level-content/presets/PresetsUtilities.h"
#include "level-content/presets/ViewContracts.h"
#include "units/core/ComponentCreators.h"
#include "units/core/CreatorOverrides.h"

#include <boost/describe/enum_to_string.hpp>

namespace View::Level::Presets {

using namespace Core::Units;

bool GeneralUnitPreset::IsField() const {
    return unitConfig && unitConfig->GetCreator<FieldUnitComponentCreator>();
}

// Without a config or a damage creator the answer is no.
bool GeneralUnitPreset::IsKillOnCutComponent() const {
    const auto* creator = unitConfig ? unitConfig->GetCreator<DamageComponentCreator>() : nullptr;
    return creator && creator->isKillOnCollision;
}

// Only a field whose unit type carries a GrassFieldDistanceOverride says no.
bool GeneralUnitPreset::CanOverrideDistance() const {
    return !IsField() || !unitType.HasComponentOverride<GrassFieldDistanceOverride>();
}

const UnitPlacementData& GeneralUnitPreset::Placement() const {
    // Static, so that the returned reference stays valid; without a view, callers get default data
    // and need no check for null.
    static const UnitPlacementData defaults;
    const IUnitViewTemplate* view = unitType.ViewTemplate();
    return view ? view->PlacementData() : defaults;
}

std::unique_ptr<ISpawner> GeneralUnitPreset::CreateSpawner() const {
    switch (spawnType) {
    case SpawnType::Single: return std::make_unique<SingleSpawner>();
    case SpawnType::ByPoints: return std::make_unique<ByPointsSpawner>(spawnPoints);
    case SpawnType::ByFigure: return std::make_unique<FigureSpawner>(figureCreator, placeType);
    case SpawnType::ByImage: return std::make_unique<ByImageSpawner>(imagePlacement);
    case SpawnType::InOtherUnit:
        return std::make_unique<InSideOtherFigureSpawner>(insideOtherUnitPlacementConfig);
    // An unknown type is logged and treated as Single, so the result is never null and HasErrors
    // can use it unchecked.
    default:
        Log::Error(std::string("Unsupported spawn type ") + boost::describe::enum_to_string(spawnType, "?") +
                   " in " + id);
        return std::make_unique<SingleSpawner>();
    }
}

std::unique_ptr<IRotationGetter> GeneralUnitPreset::CreateRotationGetter(bool isForGrassChild) const {
    const UnitPlacementData& look = Placement();
    // A grass child ignores the preset's override and turns as its view says.
    const bool isOverridden = shouldOverrideYRotation && !isForGrassChild;
    const RotateType type = isOverridden ? rotateType : look.rotateType;
    switch (type) {
    case RotateType::None: return std::make_unique<ZeroRotationGetter>();
    case RotateType::LikeParent: return std::make_unique<ParentRotationGetter>();
    case RotateType::Random:
        // The override replaces only the angles around y; those around x and z still come from the
        // view.
        return std::make_unique<RandomYRotationGetter>(isOverridden ? angles : look.yAngles, look.xAngles,
                                                       look.zAngles);
    default:
        Log::Error(std::string("Unsupported rotate type ") + boost::describe::enum_to_string(type, "?") +
                   " in " + id);
        return std::make_unique<ZeroRotationGetter>();
    }
}

std::unique_ptr<IScaleGetter> GeneralUnitPreset::CreateScaleGetter() const {
    // Scale has no override in the preset; the range is the view's.
    return std::make_unique<RandomScaleGetter>(Placement().minMaxSpawnScale);
}

Vec3 GeneralUnitPreset::GetDistanceBetweenUnits() const {
    // In a union the preset's own override is not looked at: if the union does not override the
    // distance, the view's value counts, even when the preset has shouldOverrideDistance set.
    if (weightablePresetUnion && weightablePresetUnion->shouldOverrideDistance)
        return Vec3(weightablePresetUnion->distance);
    if (!weightablePresetUnion && shouldOverrideDistance)
        return isDistanceVector ? distanceVector : Vec3(distance);
    return Placement().distanceBetweenUnitsOnField;
}

Vec3 GeneralUnitPreset::GetRandomDistance() const {
    // The same layers as for the distance, but each override has its own switch, so one may come
    // from the union and the other from the view.
    if (weightablePresetUnion && weightablePresetUnion->shouldOverrideRandomDistance)
        return weightablePresetUnion->randomDistance;
    if (!weightablePresetUnion && shouldOverrideRandomDistance) return randomDistance;
    return Placement().randomDistanceBetweenUnitsOnField;
}

std::unique_ptr<Figure> GeneralUnitPreset::CreateResultFigure(const LevelVariant& variant) const {
    // The union's figure takes the place of the preset's own, even when the union has none, but it
    // is still placed by this preset.
    const auto& creator = weightablePresetUnion ? weightablePresetUnion->figureCreator : figureCreator;
    auto figure = creator ? creator->Create() : nullptr;
    return figure ? PlaceInVariant(std::move(figure), *this, variant) : nullptr;
}

bool GeneralUnitPreset::HasErrors(std::string& errorMessage) const {
    // Messages are added to what the caller passes in, so only growth of the text counts as an
    // error.
    const auto length = errorMessage.size();
    const IUnitViewTemplate* view = unitType.ViewTemplate();
    if (!unitConfig) errorMessage += "Unit config is missing..\n";
    if (!view) errorMessage += "Unit behaviour is missing..\n";
    // In a union the spawner settings are not checked.
    if (!weightablePresetUnion) {
        const auto spawner = CreateSpawner();
        std::string error;
        if (!spawner->IsValid(error))
            errorMessage += std::string("Spawner ") +
                            boost::describe::enum_to_string(spawner->GetSpawnType(), "?") +
                            " has errors: " + error + "\n";
    }
    // A missing view has been reported above and is not reported again here.
    if (IsField() && view && !view->GetViewComponent<IGrassFieldView>())
        errorMessage +=
            "Has FieldUnitComponentCreator in config but prefab has not GrassFieldViewComponent.\n";
    return errorMessage.size() > length;
}

std::string InSideOtherFigureSpawner::GetInfo() const {
    const GeneralUnitPreset* host = placementConfig.inUnitPreset;
    return "Spawn in other unit: " + (host ? host->id : "null");
}

bool InSideOtherFigureSpawner::IsValid(std::string& error) const {
    const auto length = error.size();
    const GeneralUnitPreset* host = placementConfig.inUnitPreset;
    const IUnitViewTemplate* view = host ? host->unitType.ViewTemplate() : nullptr;
    // Each test needs the one before it to have passed, so at most one message is added.
    if (!host)
        error += "Connected unit is null\n";
    else if (!view)
        error += "Connected unit has null prefab\n";
    else if (!PresetsUtilities::HasAvailableInsideSpawnPoints(*view))
        error += "Connected unit has no available inside spawn points\n";
    // True means valid, the opposite sense of HasErrors; text that was already in the string does
    // not matter.
    return error.size() == length;
}

} // namespace View::Level::Presets

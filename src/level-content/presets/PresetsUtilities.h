#pragma once

#include "level-content/presets/PresetUnitsCreator.h"

/// How a preset becomes units: a field of grass, units inside others, or single ones.
namespace View::Level::Presets::PresetsUtilities {

/// The places that a union gives to one of its members.
struct PregeneratedPositions {
    std::vector<Vec3> positions;
    Bounds bounds;
};

/// Empty where nothing is left of a field.
CreatedUnits SpawnUnits(const std::string& uniquePresetPostfix, const CreatorsData& creatorsData,
                        const GeneralUnitPreset& unitPreset,
                        const Core::Units::ComponentOverrideList& additionalOverrides,
                        const std::optional<PregeneratedPositions>& pregenerated);

/// The blades of a field before anything is cut away. They have colours only where the field's look takes
/// those of a painted picture.
SpawnResult GetFieldSpawnInfo(const Core::Units::UnitConfig& config, const ISpawner& spawner,
                              const GeneralUnitPreset& unitPreset, const CreatorsData& creatorsData);

/// Whether others can stand inside units of this look.
bool HasAvailableInsideSpawnPoints(const Core::Units::IUnitViewTemplate& viewTemplate);

} // namespace View::Level::Presets::PresetsUtilities

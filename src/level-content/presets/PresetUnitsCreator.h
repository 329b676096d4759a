#pragma once

#include "level-content/presets/GeneralUnitPreset.h"
#include "level-content/presets/WeightablePositions.h"

#include <unordered_map>

namespace Game {
class GrassGround;
}

namespace View::Level::Presets {

class CreatorsData;

struct CreatedUnit {
    std::shared_ptr<Core::Units::UnitConfig> unitConfig;
    SpawnInfo place;
};

struct CreatedUnits {
    std::vector<CreatedUnit> units;
    /// A box around what the preset places.
    Bounds bounds;
};

/// Turns a preset into its units, and keeps them for the presets that come after it.
class PresetUnitsCreator final {
public:
    explicit PresetUnitsCreator(const GeneralUnitPreset& preset,
                                Core::Units::ComponentOverrideList additionalOverrides = {})
        : preset(preset), additionalOverrides(std::move(additionalOverrides)) {}

    /// The postfix makes the ids of the units unique in their level.
    void CreateAndLocalSave(const std::string& presetUniquePostfix, CreatorsData& creatorsData);
    /// Empty until then.
    const std::vector<CreatedUnit>& Result() const { return created.units; }
    const Bounds& ResultBounds() const { return created.bounds; }

    struct DefaultExperience {
        int experiences = 0, divideBy = 1;
    };
    /// What the units of a preset are worth together, and by how many shares that is paid.
    static DefaultExperience CalculateDefaultExperiences(const GeneralUnitPreset& preset);

private:
    const GeneralUnitPreset& preset;
    const Core::Units::ComponentOverrideList additionalOverrides;
    CreatedUnits created;
};

/// One conversion of a level: how the level is changed, and what has been laid out so far.
class CreatorsData final {
public:
    LevelVariant variant;
    /// Replaces the random offsets of all presets.
    std::optional<Vec3> randomDistance;
    /// Where grass can grow; null for everywhere.
    const Game::GrassGround* ground = nullptr;

    std::unordered_map<const GeneralUnitPreset*, PresetUnitsCreator> allCreators;
    std::unordered_map<const WeightablePresetUnion*, WeightablePositions> unions;

    /// Null for a preset that is no part of this conversion.
    const PresetUnitsCreator* Find(const GeneralUnitPreset& preset) const;
    Vec3 RandomDistanceOf(const GeneralUnitPreset& preset) const {
        return randomDistance.value_or(preset.GetRandomDistance());
    }
};

} // namespace View::Level::Presets

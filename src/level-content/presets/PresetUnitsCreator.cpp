/*
 * Lays out one preset, keeps its units and works out what they are worth. A layout takes the
 * preset's places from its union, if it has one, and leaves the rest to SpawnUnits. The worth
 * comes from a trial layout with a CreatorsData of its own, and is then counted by unit, by blade
 * or by ground.
 */
#include "level-content/presets/PresetUnitsCreator.h"

#include "engine/core/Log.h"
#include "level-content/figures/SquareFigure.h"
#include "level-content/presets/PresetsUtilities.h"
#include "units/core/ComponentCreators.h"
#include "units/core/CreatorOverrides.h"

#include <cmath>

namespace View::Level::Presets {

using namespace Core::Units;

namespace {

/// How much ground a field covers.
float CalculateArea(const GeneralUnitPreset& field, const UnitConfig& config, int bladesCount) {
    // Members of a union split its figure by weight: with weights 1 and 3 on 100 of ground, the
    // first covers 25.
    if (const auto* shared = field.weightablePresetUnion) {
        const float weights = shared->SummaryWeight();
        return weights > 0 ? FigureSpawner(shared->figureCreator).CalculateSquare() *
                                 shared->WeightOf(field) / weights
                           : 0;
    }
    if (field.spawnType == SpawnType::ByFigure) return FigureSpawner(field.figureCreator).CalculateSquare();
    if (field.spawnType != SpawnType::ByImage || !field.imagePlacement.creator) return 0;
    // The share of the picture that is painted, as far as blades can tell.
    const Vec2 size = field.imagePlacement.creator->GetSize();
    // A full square of the picture's size is filled for comparison: if it takes 400 blades and the
    // field has 100, a picture of 10 by 10 counts as 25.
    const auto square = std::make_shared<QorCommon::CustomTypes::Figures::SquareFigureCreator>();
    square->size = size;
    square->SetModifierXyToXZ();
    const auto whole = PresetsUtilities::GetFieldSpawnInfo(config, FigureSpawner(square), field, {});
    return size.x * size.y * float(bladesCount) / float(whole.places.size());
}

} // namespace

void PresetUnitsCreator::CreateAndLocalSave(const std::string& presetUniquePostfix,
                                            CreatorsData& creatorsData) {
    // Emptied first, so that a layout that fails leaves no units of an earlier one.
    created = {};
    if (!preset.unitConfig || !preset.unitType.ViewTemplate())
        return Log::Error("UnitConfig or unitTypeSerialized.prefab is null in " + preset.id);
    std::optional<PresetsUtilities::PregeneratedPositions> pregenerated;
    if (const auto* shared = preset.weightablePresetUnion) {
        // The first member laid out creates the shared positions; the others find them here.
        auto& positions = creatorsData.unions.try_emplace(shared, *shared, creatorsData).first->second;
        auto share = positions.CalculatePositions(preset, creatorsData);
        pregenerated = {std::move(share), positions.GetBounds()};
    }
    created = PresetsUtilities::SpawnUnits(presetUniquePostfix, creatorsData, preset, additionalOverrides,
                                           pregenerated);
}

PresetUnitsCreator::DefaultExperience
PresetUnitsCreator::CalculateDefaultExperiences(const GeneralUnitPreset& preset) {
    if (!preset.unitConfig) return {};
    const auto* field = preset.unitConfig->GetCreator<FieldUnitComponentCreator>();
    const auto* cuttable = preset.unitConfig->GetCreator<CuttableUnitComponentCreator>();
    if (!field && !cuttable) return {};

    // No other preset is laid out here, so the units that a field makes room for take no blades
    // away; its void areas still do.
    CreatorsData alone;
    PresetUnitsCreator creator(preset);
    creator.CreateAndLocalSave("", alone);
    const int unitsCount = int(creator.Result().size());
    if (!field) return {cuttable->defaultExperienceByUnit * unitsCount, unitsCount};
    if (unitsCount == 0) return {0, 0};

    // A field is a single unit, so its blades are counted in its zone.
    const UnitConfig& config = *creator.Result().front().unitConfig;
    const int bladesCount =
        int(config.ComponentsOverrides().TryGetOverride<CuttableZoneOverride>()->positions.size());
    if (field->isExperienceByUnit) return {bladesCount * field->defaultAddedExperienceBySquare, bladesCount};
    const float area = CalculateArea(preset, config, bladesCount);
    // Rounded up: 12.3 of ground at 2 each is 24.6, which gives 25, paid in 25 shares.
    const int experience = RoundToInt(std::ceil(area * float(field->defaultAddedExperienceBySquare)));
    return {experience, experience};
}

// The key is the address, so a copy of a preset is not found.
const PresetUnitsCreator* CreatorsData::Find(const GeneralUnitPreset& preset) const {
    const auto found = allCreators.find(&preset);
    return found == allCreators.end() ? nullptr : &found->second;
}

} // namespace View::Level::Presets

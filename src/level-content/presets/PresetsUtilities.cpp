/*
 * Lays out the units of a preset in one of three ways, chosen by SpawnUnits. A field gets its
 * blades from a spawner or a union, loses those that stand where they may not, and becomes one
 * unit whose zone lists the rest. Units inside others take their places from the points of each
 * host, and single units get a config for each place. CreatorsData is only read here: it gives the
 * variant, the ground and the presets laid out so far, so a field makes room only for those that
 * came before it.
 */
#include "level-content/presets/PresetsUtilities.h"

#include "engine/core/Log.h"
#include "level-content/islands/GrassGround.h"
#include "level-content/presets/ImageColorsComponent.h"
#include "level-content/presets/PositionSpatialGrid.h"
#include "level-content/presets/ViewContracts.h"
#include "units/core/ComponentCreators.h"
#include "units/core/CreatorOverrides.h"

namespace View::Level::Presets::PresetsUtilities {

using namespace Core::Units;

namespace {

std::unique_ptr<IScaleGetter> GetFieldsScaleGetter(const UnitConfig& config,
                                                   const GeneralUnitPreset& preset) {
    // The range of the field's look goes before the scale of the preset. The height coefficient
    // then works on whichever was chosen: a scale of 2 with a coefficient of 0.5 gives (2, 1, 2).
    const auto* variant = config.ComponentsOverrides().TryGetOverride<GrassScaleOverride>();
    auto getter = variant && variant->scale ? std::make_unique<RandomScaleGetter>(*variant->scale)
                                            : preset.CreateScaleGetter();
    if (!variant || !variant->yScaleCoefficient) return getter;
    return std::make_unique<YScaleCoefficientGetter>(*variant->yScaleCoefficient, std::move(getter));
}

/// Where a blade may not stand: nearer to the centre than the radius.
struct ExclusionCircle {
    // In the same space as the blades' positions, with the zone's offset already turned and
    // scaled.
    Vec3 center;
    float radius;
};

void AddCircles(std::vector<ExclusionCircle>& circles, const std::vector<DeadZoneConfig>& zones,
                Vec3 position, const Quat& rotation, float scale) {
    // For a unit at (10, 0, 0), not turned and scaled by 2, a zone with offset (1, 0, 0) and
    // radius 0.5 becomes a circle around (12, 0, 0) with radius 1. Zones without a radius would
    // exclude nothing and are left out.
    for (const DeadZoneConfig& zone : zones)
        if (zone.radius > 0)
            circles.push_back({position + rotation * zone.offset * scale, zone.radius * scale});
}

void AddCirclesOf(const GeneralUnitPreset& preset, const CreatorsData& creatorsData,
                  std::vector<ExclusionCircle>& circles) {
    // A preset that is not laid out yet, or that placed nothing, takes no room.
    const PresetUnitsCreator* creator = creatorsData.Find(preset);
    if (!creator || creator->Result().empty()) return;
    const std::vector<CreatedUnit>& units = creator->Result();
    // The template needs no test: CreateAndLocalSave leaves the result empty where there is none.
    const auto& zones = preset.unitType.ViewTemplate()->PlacementData().deadCuttingZonesConfigs;
    if (!preset.IsField()) {
        for (const CreatedUnit& unit : units)
            AddCircles(circles, zones, unit.place.position, unit.place.rotation, unit.place.scale.x);
        return;
    }
    // A field's only unit stands for all its blades, so the circles come from the zone, where the
    // same index in the three lists means the same blade.
    const auto& field =
        *units.front().unitConfig->ComponentsOverrides().TryGetOverride<CuttableZoneOverride>();
    for (std::size_t i = 0; i < field.positions.size(); ++i)
        AddCircles(circles, zones, field.positions[i], field.rotations[i], field.scales[i].x);
}

/// What stands where a field may not grow. Those that share a union count together.
std::vector<ExclusionCircle> FindCircles(const GeneralUnitPreset& field, const CreatorsData& creatorsData) {
    // A set, because two entries may lead to the same union; each preset then adds its circles
    // once.
    std::set<const GeneralUnitPreset*> presets;
    for (const GeneralUnitPreset* preset : field.cutPositionsFromUnits) {
        if (const auto* shared = preset->weightablePresetUnion)
            for (const auto& info : shared->weightInfos) presets.insert(info.preset);
        else
            presets.insert(preset);
    }
    std::vector<ExclusionCircle> circles;
    for (const GeneralUnitPreset* preset : presets) AddCirclesOf(*preset, creatorsData, circles);
    return circles;
}

/// Which blades have to go.
std::vector<bool> MarkBlades(const std::vector<SpawnInfo>& blades, const GeneralUnitPreset& field,
                             const CreatorsData& creatorsData) {
    // Nothing is removed yet: marks and blades share their indices, so each test below can add to
    // the same marks.
    std::vector<bool> marks(blades.size());
    const auto circles = FindCircles(field, creatorsData);
    if (!circles.empty()) {
        // The grid keeps a reference to this list, so the list has to live as long as the grid.
        std::vector<Vec3> positions(blades.size());
        std::transform(blades.begin(), blades.end(), positions.begin(),
                       [](const SpawnInfo& blade) { return blade.position; });
        // The widest circle sets the cell size, so that even this one touches few cells.
        float reach = 0;
        for (const ExclusionCircle& circle : circles) reach = std::max(reach, circle.radius);
        const PositionSpatialGrid grid(positions, reach);
        for (const ExclusionCircle& circle : circles)
            grid.MarkWithinRadius(circle.center, circle.radius, marks);
    }
    // Blades that are already marked are skipped, which saves the tests of figures and ground for
    // them.
    const auto markWhere = [&](const auto& isExcluded) {
        for (std::size_t i = 0; i < blades.size(); ++i)
            if (!marks[i] && isExcluded(blades[i].position)) marks[i] = true;
    };
    for (const ICutFigureCreator* area : field.cutPositionsFromVoid)
        if (const auto figure = area->CreateResultFigure(creatorsData.variant))
            markWhere([&](Vec3 blade) { return figure->Contains(blade); });
    // Blades stand in the level as the variant has changed it, while the ground is asked about the
    // unchanged one, so the change is undone first.
    if (const auto* ground = creatorsData.ground)
        markWhere([&](Vec3 blade) { return !ground->Contains(creatorsData.variant.Undo(blade)); });
    return marks;
}

// Moves the kept items forward in their order: a, b, c with only b marked becomes a, c. Places and
// colours that go through the same marks therefore still match. An empty list stays empty, but a
// list must not be longer than the marks.
template <class T> void RemoveMarked(std::vector<T>& items, const std::vector<bool>& marks) {
    std::size_t kept = 0;
    for (std::size_t i = 0; i < items.size(); ++i)
        if (!marks[i]) items[kept++] = items[i];
    items.resize(kept);
}

// The union has fixed the positions, so only scale and rotation are drawn here. Colours stay
// empty, as the positions bring none.
SpawnResult GrowAt(const PregeneratedPositions& pregenerated, const UnitConfig& config,
                   const GeneralUnitPreset& preset) {
    const auto scaleGetter = GetFieldsScaleGetter(config, preset);
    const auto rotationGetter = preset.CreateRotationGetter(true);
    SpawnResult blades{{}, pregenerated.bounds, {}};
    blades.places.reserve(pregenerated.positions.size());
    for (const Vec3 position : pregenerated.positions) {
        // Drawn on a line of its own, because C++ does not fix the order in which arguments are
        // evaluated; the scale thus comes before the rotation for each blade.
        const Vec3 scale = scaleGetter->GetScale();
        blades.places.emplace_back(position, rotationGetter->GetRotation(preset.Rotation()), scale);
    }
    return blades;
}

// The three lists are filled together and must keep the same length and order, since AddCirclesOf
// reads them by one index.
std::shared_ptr<CuttableZoneOverride> MakeZone(const SpawnResult& blades, bool isGrass) {
    auto zone = std::make_shared<CuttableZoneOverride>();
    zone->isGrass = isGrass;
    zone->bounds = blades.bounds;
    for (const SpawnInfo& blade : blades.places) {
        zone->positions.push_back(blade.position);
        zone->scales.push_back(blade.scale);
        zone->rotations.push_back(blade.rotation);
        // Where the figure's own box is too small, the blade could neither be seen nor cut.
        zone->bounds.Include(blade.position);
    }
    return zone;
}

CreatedUnits SpawnField(const std::string& postfix, const CreatorsData& creatorsData,
                        const GeneralUnitPreset& preset, const ComponentOverrideList& additionalOverrides,
                        const std::optional<PregeneratedPositions>& pregenerated) {
    // Made before the blades, because the scale and distance that the look overrides are read from
    // it.
    const auto config = std::make_shared<UnitConfig>("unit_" + postfix, preset.unitConfig, preset.unitType,
                                                     additionalOverrides);
    SpawnResult blades = pregenerated
                             ? GrowAt(*pregenerated, *config, preset)
                             : GetFieldSpawnInfo(*config, *preset.CreateSpawner(), preset, creatorsData);
    // Worked out once, before either list shrinks; marks made after the first removal would no
    // longer fit the colours.
    const auto marks = MarkBlades(blades.places, preset, creatorsData);
    RemoveMarked(blades.places, marks);
    RemoveMarked(blades.colors, marks);
    // No unit is made without blades, so whoever reads the zone of a field's unit finds at least
    // one. The bounds are still handed on.
    if (blades.places.empty()) {
        Log::Warning("Nothing is left of the field " + preset.id);
        return {{}, blades.bounds};
    }
    if (!blades.colors.empty())
        config->AddComponentCreator(std::make_shared<ImageColorsComponentCreator>(std::move(blades.colors)));
    const bool isGrass = preset.unitType.ViewTemplate()->PlacementData().isGrass;
    // The zone is made after the cutting, so it lists only the blades that are left; later presets
    // and the count of experience rely on that.
    config->AddComponentCreatorOverride(MakeZone(blades, isGrass));
    return {{{config, PlaceInVariant(preset.Matrix(), creatorsData.variant)}}, blades.bounds};
}

// Index 3 with the postfix "a" gives "unit_3_a". A field needs no index, as it makes one unit for
// each preset.
std::string UnitId(std::size_t index, const std::string& postfix) {
    return "unit_" + std::to_string(index) + "_" + postfix;
}

CreatedUnits SpawnInsideOthers(const std::string& postfix, const CreatorsData& creatorsData,
                               const GeneralUnitPreset& preset,
                               const ComponentOverrideList& additionalOverrides) {
    const auto& [host, usePointsCount] = preset.insideOtherUnitPlacementConfig;
    CreatedUnits created;
    if (!host) return created;
    const PresetUnitsCreator* hostCreator = creatorsData.Find(*host);
    PresetUnitsCreator ownHost(*host);
    // A host outside this conversion is laid out just for its places, under the same variant. Its
    // units are not added to the result, and ownHost keeps them alive until the end of this
    // method.
    if (!hostCreator) {
        CreatorsData alone;
        alone.variant = creatorsData.variant;
        ownHost.CreateAndLocalSave("", alone);
        hostCreator = &ownHost;
    }
    created.bounds = hostCreator->ResultBounds();
    if (hostCreator->Result().empty()) return created;
    const IInsidePoints* points = host->unitType.ViewTemplate()->GetViewComponent<IInsidePoints>();
    if (!points) return created;
    for (const CreatedUnit& unit : hostCreator->Result()) {
        // Takes over the host's position and rotation but not its scale, so the points lie as far
        // from the host's origin as in its prefab.
        const Mat4 hostPlace = Compose(unit.place.position, unit.place.rotation, Vec3(1));
        points->GoByAllPointsInPrefab(
            [&](int index, const Mat4& place) {
                // The number in the id runs on over all hosts, since the index of a point repeats
                // with each host: two hosts with three points each give 0 to 5.
                const auto config =
                    std::make_shared<UnitConfig>(UnitId(created.units.size(), postfix), preset.unitConfig,
                                                 preset.unitType, additionalOverrides);
                // Ties the unit to its host by the host's id and the index of the point.
                config->AddComponentCreator(std::make_shared<ConnectedToInsidePointsUnitComponentCreator>(
                    unit.unitConfig->UniqueId(), index));
                config->ForceDisableEnableDynamicComponent();
                created.units.push_back({config, SpawnInfo(hostPlace * place)});
            },
            usePointsCount);
    }
    return created;
}

SpawnResult SpawnAt(const PregeneratedPositions& pregenerated, const GeneralUnitPreset& preset) {
    const auto rotationGetter = preset.CreateRotationGetter(false);
    const auto scaleGetter = preset.CreateScaleGetter();
    SpawnResult result{{}, pregenerated.bounds, {}};
    for (const Vec3 position : pregenerated.positions) {
        // Rotation first, then scale, as separate statements for a fixed order of draws; GrowAt
        // draws them the other way round.
        const Quat rotation = rotationGetter->GetRotation(preset.Rotation());
        result.places.emplace_back(position, rotation, scaleGetter->GetScale());
    }
    return result;
}

CreatedUnits SpawnSingleUnits(const std::string& postfix, const CreatorsData& creatorsData,
                              const GeneralUnitPreset& preset,
                              const ComponentOverrideList& additionalOverrides,
                              const std::optional<PregeneratedPositions>& pregenerated) {
    // The spawner and both getters are temporaries that live until CalculatePositions returns, so
    // the result must not refer to them.
    const SpawnResult result =
        pregenerated
            ? SpawnAt(*pregenerated, preset)
            : preset.CreateSpawner()->CalculatePositions(
                  preset, preset.GetDistanceBetweenUnits(), creatorsData.RandomDistanceOf(preset),
                  *preset.CreateRotationGetter(false), *preset.CreateScaleGetter(), creatorsData.variant);
    CreatedUnits created{{}, result.bounds};
    created.units.reserve(result.places.size());
    // The number of units so far is the index in the id, so ids follow the order of the places.
    for (const SpawnInfo& place : result.places)
        created.units.push_back(
            {std::make_shared<UnitConfig>(UnitId(created.units.size(), postfix), preset.unitConfig,
                                          preset.unitType, additionalOverrides),
             place});
    return created;
}

} // namespace

CreatedUnits SpawnUnits(const std::string& uniquePresetPostfix, const CreatorsData& creatorsData,
                        const GeneralUnitPreset& unitPreset, const ComponentOverrideList& additionalOverrides,
                        const std::optional<PregeneratedPositions>& pregenerated) {
    // Asked first, so a field stays a field whatever its spawn type says.
    if (unitPreset.IsField())
        return SpawnField(uniquePresetPostfix, creatorsData, unitPreset, additionalOverrides, pregenerated);
    // Places from a union are not passed on here, as the host's points decide.
    if (unitPreset.spawnType == SpawnType::InOtherUnit)
        return SpawnInsideOthers(uniquePresetPostfix, creatorsData, unitPreset, additionalOverrides);
    return SpawnSingleUnits(uniquePresetPostfix, creatorsData, unitPreset, additionalOverrides, pregenerated);
}

SpawnResult GetFieldSpawnInfo(const UnitConfig& config, const ISpawner& spawner,
                              const GeneralUnitPreset& unitPreset, const CreatorsData& creatorsData) {
    // A distance from the field's look goes before that of the preset, and holds for all three
    // axes.
    const auto* distance = config.ComponentsOverrides().TryGetOverride<GrassFieldDistanceOverride>();
    SpawnResult blades = spawner.CalculatePositions(
        unitPreset, distance ? Vec3(distance->distance) : unitPreset.GetDistanceBetweenUnits(),
        creatorsData.RandomDistanceOf(unitPreset), *unitPreset.CreateRotationGetter(true),
        *GetFieldsScaleGetter(config, unitPreset), creatorsData.variant);
    // One behaviour of the look that takes the picture's colours is enough. Without any, the list
    // is emptied, and SpawnField then adds no colours to the unit.
    bool isPainted = false;
    config.UnitType()->ForeachByOverrideBehaviours<IGrassFieldVariant>(
        [&](const auto& variant) { isPainted |= variant.CanApplyColorFromImagePreset(); });
    if (!isPainted) blades.colors.clear();
    return blades;
}

// A look can have the component and still no points, so the points themselves are visited; one is
// enough.
bool HasAvailableInsideSpawnPoints(const IUnitViewTemplate& viewTemplate) {
    bool hasPoints = false;
    if (const auto* points = viewTemplate.GetViewComponent<IInsidePoints>())
        points->GoByAllPointsInPrefab([&](int, const Mat4&) { hasPoints = true; });
    return hasPoints;
}

} // namespace View::Level::Presets::PresetsUtilities

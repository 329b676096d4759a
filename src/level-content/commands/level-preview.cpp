/*
 * Draws a level into one picture and prints a legend of its groups. Draw first finds the area that
 * the start and all islands take up, then paints layer upon layer: water, land, fields and units,
 * obstacles, free cells, placement lines and the start. The order matters, since later layers
 * cover earlier ones. The chosen variant has to reach each layer exactly once, either through the
 * call that creates the data or by applying it to finished points.
 */
#include "app/level/LevelConfig.h"
#include "engine/physics/Physics.h"
#include "engine/render/InstanceBatch.h"
#include "engine/scene/World.h"
#include "level-content/commands/GroundMap.h"
#include "level-content/figures/ByFigurePlacer.h"
#include "level-content/islands/EnvironmentBuilder.h"
#include "level-content/placement/OccupiedPositionsGrid.h"
#include "level-content/presets/ImageColorsComponent.h"
#include "level-content/templates/LevelBehaviourConfig.h"
#include "units/core/CreatorOverrides.h"

#include <cstdio>

using namespace Engine;
using namespace Game;
using namespace Core::Units;
using View::Level::LevelBehaviourConfig;

namespace {

constexpr char Help[] = R"(Draws a level from above: islands, grass, fences, units with their dead zones, the
start, and where bonus items find a free place. Lines show what things are placed by: blue for figures, red for
areas without grass, violet for painted pictures, and white for the bounds of each field.
  level-preview FILE OUT.png
  --variant NAME    turned or mirrored: MirrorByX, MirrorByZ, MirrorByXZ or, with any angle, RotateByY_90
)";

struct Options {
    std::vector<std::string> files;
    RandomLevelData variant;

    bool Read(int argc, char** argv) {
        for (int i = 1; i < argc; ++i) {
            const std::string name = argv[i];
            if (!name.starts_with("--")) {
                files.push_back(name);
                continue;
            }
            // The value is taken from the next argument. An unknown option, a missing value and an
            // unknown variant name all end up empty and are refused.
            const auto named = name == "--variant" && ++i < argc ? FindVariant(argv[i]) : std::nullopt;
            if (!named) return false;
            variant = *named;
        }
        return files.size() == 2;
    }
};

// Zone and FieldBounds are translucent, so that what they cover still shows through.
const Color Water{0.25f, 0.72f, 0.78f}, Land{0.78f, 0.86f, 0.45f}, Dark{0.1f, 0.15f, 0.2f},
    Gold{1, 0.8f, 0.1f}, Zone{1, 1, 1, 0.35f}, FreeCell{1, 1, 1}, Figure{0.1f, 0.3f, 0.7f},
    Void{0.9f, 0.1f, 0.1f}, PictureFrame{0.75f, 0.15f, 0.75f}, FieldBounds{1, 1, 1, 0.5f};

// The name is what the printed legend calls the colour.
struct NamedColor {
    const char* name;
    Color color;
};
constexpr NamedColor UnitColors[] = {{"red", {0.9f, 0.25f, 0.2f}},     {"blue", {0.2f, 0.4f, 0.9f}},
                                     {"white", {0.95f, 0.95f, 0.95f}}, {"violet", {0.6f, 0.3f, 0.8f}},
                                     {"orange", {1, 0.55f, 0.1f}},     {"brown", {0.5f, 0.32f, 0.18f}},
                                     {"pink", {1, 0.6f, 0.75f}},       {"black", {0.15f, 0.15f, 0.15f}}};

constexpr NamedColor GrassColors[] = {{"green", {0.3f, 0.6f, 0.2f}},  {"teal", {0.05f, 0.5f, 0.45f}},
                                      {"lilac", {0.6f, 0.5f, 0.8f}},  {"straw", {0.85f, 0.65f, 0.15f}},
                                      {"mint", {0.45f, 0.85f, 0.6f}}, {"olive", {0.5f, 0.5f, 0.1f}}};

std::vector<Vec3> Outline(const IslandGenerator& island, const std::vector<Vec3>& corners,
                          const LevelVariant& variant) {
    const auto spline = island.RoundCorners(corners);
    // The island's own place comes first and the variant second, since the variant turns or
    // mirrors the level as a whole.
    const Mat4 place = Compose(island.position, FromEuler(island.rotation), Vec3(1));
    std::vector<Vec3> outline;
    // Stops short of factor 1, as Fill joins the last point to the first. Without knots the
    // outline stays empty and nothing is filled.
    for (int i = 0; i < 400 && !spline.Knots().empty(); ++i)
        outline.push_back(variant.Apply(TransformPoint(place, spline.Evaluate(float(i) / 400))));
    return outline;
}

/// The colours of blades that a picture paints, one each; null for others.
View::Level::Presets::ImageColorsComponent::Colors FindPaint(const UnitSpawnInfo& field) {
    const Unit unit(*field.unitConfig);
    const auto* painted = unit.GetUnitComponent<View::Level::Presets::ImageColorsComponent>();
    return painted ? painted->colors : nullptr;
}

/// How many blades there are; nothing when the group is none of fields.
std::optional<int> DrawFields(GroundMap& map, const UnitsGroupConfig& group, const Color& color) {
    int count = 0;
    for (const UnitSpawnInfo& spawn : group.unitSpawns) {
        const auto* field = spawn.unitConfig->ComponentsOverrides().TryGetOverride<CuttableZoneOverride>();
        // One spawn without a field makes the whole group count as units; the caller then draws it
        // with DrawGroup.
        if (!field) return std::nullopt;
        // Colours go with blades by index, so a painted field needs at least as many colours as
        // positions.
        const auto paint = FindPaint(spawn);
        for (std::size_t i = 0; i < field->positions.size(); ++i)
            map.Disc(field->positions[i], 0.13f, paint ? (*paint)[i] : color);
        count += int(field->positions.size());
        const Vec3 min = field->bounds.Min(), max = field->bounds.Max();
        // The corners go round the field in order; any other order would draw diagonals.
        map.Frame({min, {min.x, 0, max.z}, max, {max.x, 0, min.z}}, FieldBounds);
    }
    return count;
}

void DrawGroup(GroundMap& map, const UnitsGroupConfig& group, const NamedColor& color) {
    // Zones of all units come before the first marker, so that no zone tints a neighbour's marker.
    // An offset of 1 and a radius of 0.5 at scale 2 give a disc of radius 1, 2 units away.
    for (const UnitSpawnInfo& unit : group.unitSpawns)
        for (const DeadZoneConfig& zone :
             unit.unitConfig->UnitViewPrefab()->PlacementData().deadCuttingZonesConfigs)
            map.Disc(unit.position + unit.rotation * zone.offset * unit.scale.x, zone.radius * unit.scale.x,
                     Zone);
    for (const UnitSpawnInfo& unit : group.unitSpawns) {
        // The smaller disc on top leaves a rim 0.1 wide, gold for goals and dark for others.
        map.Disc(unit.position, 0.38f, group.goal ? Gold : Dark);
        map.Disc(unit.position, 0.28f, color.color);
        map.Disc(unit.position + unit.rotation * Vec3(0, 0, 0.2f), 0.07f, Dark); // where it looks
    }
}

/// What the saw runs into that is no unit.
void DrawObstacles(GroundMap& map, const LevelEnvironment& environment, const LevelVariant& variant) {
    World world;
    LevelEnvironment obstacles;
    // Only obstacles are copied over, so that no other part of the environment is built and taken
    // for one.
    obstacles.obstacles = environment.obstacles;
    const SceneObject& built = BuildEnvironment(world.Create("Level"), obstacles, {}, variant);
    // The colliders belong to the local world and must be used before it goes. They were built
    // with the variant, so their corners need no further turning.
    for (const BoxCollider* box : built.GetAllBelow<BoxCollider>()) {
        std::vector<Vec3> outline;
        // Corners of -1 and 1 are scaled by half the size: a box 4 by 2 reaches 2 and 1 from its
        // centre. They go round in order, or Fill would leave the shape crossed.
        for (const Vec3 corner : {Vec3(-1, 0, -1), Vec3(1, 0, -1), Vec3(1, 0, 1), Vec3(-1, 0, 1)})
            outline.push_back(box->GetTransform().ToWorld(box->GetCenter() + corner * box->GetSize() * 0.5f));
        map.Fill(Dark, outline);
    }
}

/// What presets are placed by.
void DrawPlacements(GroundMap& map, const LevelBehaviourConfig& level, const LevelVariant& variant) {
    const auto drawFigure = [&](const View::Level::Presets::ICutFigureCreator& creator, const Color& color) {
        using QorCommon::CustomTypes::Figures::Helpers::ByFigurePlacer;
        // The figure is created with the variant already, so its points are drawn as they are. A
        // creator may yield none.
        if (const auto figure = creator.CreateResultFigure(variant))
            map.Line(ByFigurePlacer::GetPositionsByBorderUniform(*figure, Vec3(0.05f)), color);
    };
    for (const auto& preset : level.presets) {
        using enum View::Level::Presets::SpawnType;
        // A preset with a union is drawn as a figure whatever its spawn type, and never gets a
        // picture frame.
        if (preset.weightablePresetUnion || preset.spawnType == ByFigure) drawFigure(preset, Figure);
        if (preset.weightablePresetUnion || preset.spawnType != ByImage || !preset.imagePlacement.creator)
            continue;
        const Vec2 half = preset.imagePlacement.creator->GetSize() * 0.5f;
        std::vector<Vec3> corners{
            {-half.x, 0, -half.y}, {half.x, 0, -half.y}, {half.x, 0, half.y}, {-half.x, 0, half.y}};
        // Corners start around the preset's own origin, are placed by its matrix, and only then
        // get the variant.
        for (Vec3& corner : corners) corner = variant.Apply(TransformPoint(preset.Matrix(), corner));
        map.Frame(corners, PictureFrame);
    }
    for (const auto& area : level.voids) drawFigure(area, Void);
}

void DrawFreeCells(GroundMap& map, const LevelBehaviourConfig& level,
                   const std::vector<UnitsGroupConfig>& groups, const LevelVariant& variant) {
    // The groups already carry the variant, while the start is still as stored and gets it here.
    const OccupiedPositionsGrid grid(0.5f, 14, 5, variant.Apply(level.playerPosition), groups,
                                     level.environment, variant);
    for (int x = 0; x < grid.GridDimension(); ++x)
        for (int y = 0; y < grid.GridDimension(); ++y)
            if (grid.At({x, y}) == OccupiedPositionsGrid::OccupiedType::Free)
                map.Disc(grid.CellToWorldCenter({x, y}), 0.11f, FreeCell);
}

/// Prints what each colour stands for.
void DrawGroups(GroundMap& map, const LevelBehaviourConfig& level,
                const std::vector<UnitsGroupConfig>& groups) {
    std::size_t grassCount = 0, unitsCount = 0;
    for (std::size_t i = 0; i < groups.size(); ++i) {
        // Also makes sure that the first spawn, read for the legend below, exists.
        if (groups[i].unitSpawns.empty()) continue;
        // Chosen on trial: the count moves on only if the group proves to be fields, so units use
        // up no grass colour. The seventh group of fields starts again with the first colour.
        const NamedColor* color = &GrassColors[grassCount % std::size(GrassColors)];
        const auto bladesCount = DrawFields(map, groups[i], color->color);
        if (bladesCount)
            ++grassCount;
        else {
            color = &UnitColors[unitsCount++ % std::size(UnitColors)];
            DrawGroup(map, groups[i], *color);
        }
        // The key comes from the level's own list by the same index, so both lists must have the
        // same order and length.
        std::printf("%-7s %5d %s%s\n", FindPaint(groups[i].unitSpawns[0]) ? "painted" : color->name,
                    bladesCount.value_or(int(groups[i].unitSpawns.size())), level.groups[i].key.c_str(),
                    groups[i].goal ? ", a goal" : "");
    }
    for (const auto& picture : level.byImagePositionsCreators) {
        std::printf("%s is painted in", picture.texture.GetName().c_str());
        for (const Color& color : picture.ScanColors()) {
            const std::uint32_t packed = PackColor(color);
            // The lowest byte is printed first: a packed 0xFF332211 becomes #112233, and the
            // highest byte is left out.
            std::printf(" #%02X%02X%02X", packed & 255, packed >> 8 & 255, packed >> 16 & 255);
        }
        std::printf("\n");
    }
}

bool Draw(const LevelBehaviourConfig& level, const LevelVariant& variant, const std::string& file) {
    Bounds area{variant.Apply(level.playerPosition), Vec3(1)};
    // Only outer outlines are needed, since holes lie within them.
    for (const IslandGenerator& island : level.environment.generators)
        for (const Vec3 point : Outline(island, island.GetPoints(), variant)) area.Include(point);
    // Leaves a margin, which also gives room to the disc of radius 1 at the start.
    area.extents += 1.5f;
    // Aims at 1000 pixels for the longer side: an area of 40 by 25 gets 25 pixels per unit. A tiny
    // one of 5 by 5 would get 200 and is held at 100.
    GroundMap map(area, std::clamp(1000 / std::max(area.Size().x, area.Size().z), 1.0f, 100.0f));
    const Vec3 min = area.Min(), max = area.Max();
    // Reaches past the area in z, so that the first and last rows surely lie inside.
    map.Fill(Water,
             {{min.x, 0, min.z - 1}, {max.x, 0, min.z - 1}, {max.x, 0, max.z + 1}, {min.x, 0, max.z + 1}});
    for (const IslandGenerator& island : level.environment.generators) {
        map.Fill(Land, Outline(island, island.GetPoints(), variant));
        // Holes are painted as water over the land, so they must follow their island's outline.
        for (const auto& hole : island.GetCutoutPoints()) map.Fill(Water, Outline(island, hole, variant));
    }
    const auto groups = level.CreateUnitsGroupAndGoalIds(true, variant).unitsGroups;
    DrawGroups(map, level, groups);
    DrawObstacles(map, level.environment, variant);
    DrawFreeCells(map, level, groups, variant);
    DrawPlacements(map, level, variant);
    const Vec3 start = variant.Apply(level.playerPosition);
    map.Disc(start, 1, Dark);
    map.Disc(start, 0.85f, Gold);
    return map.Save(file);
}

} // namespace

// Returns 2 for wrong arguments and 1 when there is no level or the picture can't be written.
// Problems in a level that could still be read are printed, but don't stop the drawing.
int main(int argc, char** argv) {
    Options options;
    if (!options.Read(argc, argv)) {
        std::fputs(Help, stderr);
        return 2;
    }
    std::vector<std::string> problems;
    const auto level = View::Level::ReadLevelFile(options.files[0], problems);
    for (const std::string& problem : problems)
        std::fprintf(stderr, "%s: %s\n", options.files[0].c_str(), problem.c_str());
    if (!level) return 1;
    if (Draw(*level, CreateVariant(options.variant), options.files[1])) return 0;
    std::fprintf(stderr, "%s can't be written\n", options.files[1].c_str());
    return 1;
}

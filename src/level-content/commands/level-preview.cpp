#include "app/level/LevelConfig.h"
#include "engine/physics/Physics.h"
#include "engine/render/Texture.h"
#include "engine/scene/World.h"
#include "level-content/islands/EnvironmentBuilder.h"
#include "level-content/placement/OccupiedPositionsGrid.h"
#include "level-content/presets/ImageColorsComponent.h"
#include "level-content/templates/LevelBehaviourConfig.h"
#include "units/core/CreatorOverrides.h"

#include <cmath>
#include <cstdio>

using namespace Engine;
using namespace Game;
using namespace Core::Units;
using View::Level::LevelBehaviourConfig;

namespace {

constexpr char Help[] = R"(Draws a level from above: islands, grass, fences, units with their dead zones, the
start, and where bonus items find a free place.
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
            const auto named = name == "--variant" && ++i < argc ? FindVariant(argv[i]) : std::nullopt;
            if (!named) return false;
            variant = *named;
        }
        return files.size() == 2;
    }
};

/// A picture of the ground, drawn at twice its size so that edges come out smooth.
class Map final {
public:
    Map(const Bounds& area, float pixelsPerUnit)
        : area(area), scale(pixelsPerUnit * 2),
          picture(int(area.Size().x * scale) / 2 * 2, int(area.Size().z * scale) / 2 * 2) {}

    void Fill(const Color& color, const std::vector<Vec3>& outline) {
        for (int y = 0; y < picture.height; ++y) {
            const float z = area.Min().z + (float(y) + 0.5f) / scale;
            std::vector<float> crossings;
            for (std::size_t i = 0; i < outline.size(); ++i) {
                const Vec3 a = outline[i], b = outline[(i + 1) % outline.size()];
                if ((a.z <= z) != (b.z <= z))
                    crossings.push_back(a.x + (z - a.z) / (b.z - a.z) * (b.x - a.x));
            }
            std::sort(crossings.begin(), crossings.end());
            for (std::size_t i = 0; i + 1 < crossings.size(); i += 2)
                for (int x = PixelX(crossings[i]); x < PixelX(crossings[i + 1]); ++x) Blend(x, y, color);
        }
    }

    void Disc(Vec3 center, float radius, const Color& color) {
        const int reach = int(std::ceil(radius * scale)), middleX = PixelX(center.x),
                  middleY = PixelY(center.z);
        for (int y = -reach; y <= reach; ++y)
            for (int x = -reach; x <= reach; ++x)
                if (float(x * x + y * y) < radius * radius * scale * scale)
                    Blend(middleX + x, middleY + y, color);
    }

    bool Save(const std::string& file) const {
        Picture half(picture.width / 2, picture.height / 2);
        for (int y = 0; y < half.height; ++y)
            for (int x = 0; x < half.width; ++x)
                for (int channel = 0; channel < 4; ++channel)
                    half.At(x, y)[channel] = std::uint8_t(
                        (picture.At(2 * x, 2 * y)[channel] + picture.At(2 * x + 1, 2 * y)[channel] +
                         picture.At(2 * x, 2 * y + 1)[channel] + picture.At(2 * x + 1, 2 * y + 1)[channel]) /
                        4);
        return half.Save(file);
    }

private:
    int PixelX(float x) const { return RoundToInt((x - area.Min().x) * scale); }
    int PixelY(float z) const { return RoundToInt((z - area.Min().z) * scale); }
    void Blend(int x, int y, const Color& color) {
        if (x < 0 || y < 0 || x >= picture.width || y >= picture.height) return;
        std::uint8_t* pixel = picture.At(x, y);
        const float channels[] = {color.r, color.g, color.b};
        for (int i = 0; i < 3; ++i)
            pixel[i] = std::uint8_t(Lerp(float(pixel[i]), channels[i] * 255, color.a));
        pixel[3] = 255;
    }

    const Bounds area;
    const float scale;
    Picture picture;
};

const Color Water{0.25f, 0.72f, 0.78f}, Land{0.78f, 0.86f, 0.45f}, Grass{0.3f, 0.6f, 0.2f},
    Dark{0.1f, 0.15f, 0.2f}, Gold{1, 0.8f, 0.1f}, Zone{1, 1, 1, 0.35f}, FreeCell{1, 1, 1};

struct NamedColor {
    const char* name;
    Color color;
};
constexpr NamedColor UnitColors[] = {{"red", {0.9f, 0.25f, 0.2f}},     {"blue", {0.2f, 0.4f, 0.9f}},
                                     {"white", {0.95f, 0.95f, 0.95f}}, {"violet", {0.6f, 0.3f, 0.8f}},
                                     {"orange", {1, 0.55f, 0.1f}},     {"brown", {0.5f, 0.32f, 0.18f}},
                                     {"pink", {1, 0.6f, 0.75f}},       {"black", {0.15f, 0.15f, 0.15f}}};

std::vector<Vec3> Outline(const IslandGenerator& island, const std::vector<Vec3>& corners,
                          const LevelVariant& variant) {
    const auto spline = island.RoundCorners(corners);
    const Mat4 place = Compose(island.position, FromEuler(island.rotation), Vec3(1));
    std::vector<Vec3> outline;
    for (int i = 0; i < 400 && !spline.Knots().empty(); ++i)
        outline.push_back(variant.Apply(TransformPoint(place, spline.Evaluate(float(i) / 400))));
    return outline;
}

/// False when the group is none of fields.
bool DrawFields(Map& map, const UnitsGroupConfig& group, int& bladesCount) {
    for (const UnitSpawnInfo& spawn : group.unitSpawns) {
        const auto* field = spawn.unitConfig->ComponentsOverrides().TryGetOverride<CuttableZoneOverride>();
        if (!field) return false;
        const Unit unit(*spawn.unitConfig);
        const auto* painted = unit.GetUnitComponent<View::Level::Presets::ImageColorsComponent>();
        for (std::size_t i = 0; i < field->positions.size(); ++i)
            map.Disc(field->positions[i], 0.13f, painted ? (*painted->colors)[i] : Grass);
        bladesCount += int(field->positions.size());
    }
    return true;
}

void DrawGroup(Map& map, const UnitsGroupConfig& group, const NamedColor& color) {
    for (const UnitSpawnInfo& unit : group.unitSpawns)
        for (const DeadZoneConfig& zone :
             unit.unitConfig->UnitViewPrefab()->PlacementData().deadCuttingZonesConfigs)
            map.Disc(unit.position + unit.rotation * zone.offset * unit.scale.x, zone.radius * unit.scale.x,
                     Zone);
    for (const UnitSpawnInfo& unit : group.unitSpawns) {
        map.Disc(unit.position, 0.38f, group.goal ? Gold : Dark);
        map.Disc(unit.position, 0.28f, color.color);
        map.Disc(unit.position + unit.rotation * Vec3(0, 0, 0.2f), 0.07f, Dark); // where it looks
    }
}

/// What the saw runs into that is no unit.
void DrawObstacles(Map& map, const LevelEnvironment& environment, const LevelVariant& variant) {
    World world;
    LevelEnvironment obstacles;
    obstacles.obstacles = environment.obstacles;
    const SceneObject& built = BuildEnvironment(world.Create("Level"), obstacles, {}, variant);
    for (const BoxCollider* box : built.GetAllBelow<BoxCollider>()) {
        std::vector<Vec3> outline;
        for (const Vec3 corner : {Vec3(-1, 0, -1), Vec3(1, 0, -1), Vec3(1, 0, 1), Vec3(-1, 0, 1)})
            outline.push_back(box->GetTransform().ToWorld(box->GetCenter() + corner * box->GetSize() * 0.5f));
        map.Fill(Dark, outline);
    }
}

void DrawFreeCells(Map& map, const LevelBehaviourConfig& level, const std::vector<UnitsGroupConfig>& groups,
                   const LevelVariant& variant) {
    const OccupiedPositionsGrid grid(0.5f, 14, 5, variant.Apply(level.playerPosition), groups,
                                     level.environment, variant);
    for (int x = 0; x < grid.GridDimension(); ++x)
        for (int y = 0; y < grid.GridDimension(); ++y)
            if (grid.At({x, y}) == OccupiedPositionsGrid::OccupiedType::Free)
                map.Disc(grid.CellToWorldCenter({x, y}), 0.11f, FreeCell);
}

bool Draw(const LevelBehaviourConfig& level, const LevelVariant& variant, const std::string& file) {
    Bounds area{variant.Apply(level.playerPosition), Vec3(1)};
    for (const IslandGenerator& island : level.environment.generators)
        for (const Vec3 point : Outline(island, island.GetPoints(), variant)) area.Include(point);
    area.extents += 1.5f;
    Map map(area, std::clamp(1000 / std::max(area.Size().x, area.Size().z), 1.0f, 100.0f));
    const Vec3 min = area.Min(), max = area.Max();
    map.Fill(Water,
             {{min.x, 0, min.z - 1}, {max.x, 0, min.z - 1}, {max.x, 0, max.z + 1}, {min.x, 0, max.z + 1}});
    for (const IslandGenerator& island : level.environment.generators) {
        map.Fill(Land, Outline(island, island.GetPoints(), variant));
        for (const auto& hole : island.GetCutoutPoints()) map.Fill(Water, Outline(island, hole, variant));
    }

    const auto groups = level.CreateUnitsGroupAndGoalIds(true, variant).unitsGroups;
    const NamedColor* color = UnitColors;
    for (std::size_t i = 0; i < groups.size(); ++i) {
        if (groups[i].unitSpawns.empty()) continue;
        int count = 0;
        const bool isGrass = DrawFields(map, groups[i], count);
        if (!isGrass) DrawGroup(map, groups[i], *color);
        std::printf("%-7s %5d %s%s\n", isGrass ? "grass" : color->name,
                    isGrass ? count : int(groups[i].unitSpawns.size()), level.groups[i].key.c_str(),
                    groups[i].goal ? ", a goal" : "");
        if (!isGrass && ++color == std::end(UnitColors)) color = UnitColors;
    }
    DrawObstacles(map, level.environment, variant);
    DrawFreeCells(map, level, groups, variant);
    const Vec3 start = variant.Apply(level.playerPosition);
    map.Disc(start, 1, Dark);
    map.Disc(start, 0.85f, Gold);
    return map.Save(file);
}

} // namespace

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

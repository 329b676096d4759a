/*
 * Turns a level's description into scene objects under one root. Each island is mirrored in its
 * own coordinates, then placed, and leaves behind its shoreline, from which the sea is made once
 * all islands are done. Obstacles are mirrored through position, yaw and scale. The turn of the
 * whole level is applied to the finished root, so nothing built before needs to know of it.
 */
#include "level-content/islands/EnvironmentBuilder.h"

#include "engine/core/Log.h"
#include "engine/physics/Physics.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/World.h"
#include "level-content/islands/IslandMesh.h"
#include "level-content/islands/OutlineMath.h"
#include "level-content/islands/OutlineSampling.h"
#include "level-content/islands/SeaMesh.h"

#include <algorithm>

namespace Game {

namespace {

using namespace IslandMesher::Utilities;
using Points = std::vector<Vec3>;

/// Moves every edge outwards by the offset.
Points GetPointsWithOffset(const Points& points, float offset) {
    // The direction of the outline decides the sign, so a positive offset goes outwards either way
    // round and a negative one inwards.
    const float side = ComputeSignedArea(points) >= 0 ? 1 : -1;
    const auto getNormal = [&](std::size_t edge) {
        const Vec3 along = Normalized(points[(edge + 1) % points.size()] - points[edge]);
        return side * Vec3(along.z, 0, -along.x);
    };
    Points moved = points;
    // A corner moves along the sum of its two normals, stretched so that both edges shift by the
    // full offset. At a right angle the normals' product is 0, so the corner moves by the offset
    // along each. The normals are read from the unmoved points, so corners already shifted have no
    // influence.
    for (std::size_t i = 0; i < points.size(); ++i) {
        // Adding the size before subtracting keeps the unsigned index from wrapping below 0 at the
        // first corner.
        const Vec3 before = getNormal((i + points.size() - 1) % points.size()), after = getNormal(i);
        // Sharp corners would go too far.
        moved[i] += (before + after) * offset / std::max(1 + glm::dot(before, after), 0.5f);
    }
    return moved;
}

/// Places and angles in a mirrored level.
struct Mirror {
    // Only a reference, so the variant must outlive this.
    const std::optional<MirrorLevelInfo>& info;

    // Mirroring on just one of x and z reverses the sense of a turn, so a yaw of 30 becomes -30.
    // On both it equals a half turn, and yaw stays.
    bool IsOdd() const { return info && (info->mirrorAxis.x != 0) != (info->mirrorAxis.z != 0); }
    Vec3 Point(Vec3 p) const { return info ? info->MirrorPoint(p) : p; }
    Vec3 Angles(Vec3 degrees) const { return IsOdd() ? Vec3(degrees.x, -degrees.y, degrees.z) : degrees; }
    Points Local(Points points) const {
        if (info)
            for (Vec3& point : points) point = info->MirrorLocalPoint(point);
        return points;
    }
};

/// One island: its mesh, the slab under its top, and thin walls that keep everybody on it.
class IslandBuilder {
public:
    IslandBuilder(const IslandGenerator& generator, const Mirror& mirror)
        : config(generator.GetConfig()), corners(mirror.Local(generator.GetPoints())),
          outline(generator.RoundCorners(corners)) {
        for (const Points& hole : generator.GetCutoutPoints())
            holes.push_back(generator.RoundCorners(mirror.Local(hole)));
    }

    // When no mesh comes back, the island stays without renderer, layer and colliders.
    void Build(SceneObject& island, const LevelVisualPreset& preset) const {
        const auto mesh = IslandMesher::IslandMesh::GenerateStatic(
            outline, config.surfaceSettings, config.samplerSettings, config.wallSettings, holes);
        if (!mesh) return;
        const bool isDressed = config.canOverrideMaterialsPreset;
        auto& renderer = island.Add<MeshRenderer>(
            std::make_shared<Mesh>(mesh->combined),
            std::vector<Asset<Material>>{isDressed ? preset.surfaceMaterial : config.surfaceMaterial,
                                         isDressed ? preset.wallMaterial : config.wallMaterial});
        renderer.castsShadow = false;
        island.layer = config.islandLayer;
        AddColliders(island);
    }

    /// Where the walls meet the water.
    Land GetLand(const Mat4& place) const {
        // A wall that leans away from the land goes outwards at the outline but into the opening
        // at a hole, hence the opposite sides.
        std::vector<Land::Shore> shores{GetShore(outline, place, 1)};
        for (const Spline& hole : holes) shores.push_back(GetShore(hole, place, -1));
        return Land(std::move(shores));
    }

private:
    Land::Shore GetShore(const Spline& spline, const Mat4& place, float side) const {
        const IslandMesher::RimProfile profile(config.surfaceSettings, config.wallSettings);
        // Depth counts downwards from the top, so a sea level of -1.5 asks for the wall's offset
        // at 1.5.
        const float outwards = profile.GetOffsetAt(-SeaLevel) * side;
        Land::Shore shore;
        for (const Vec3 point :
             SampleSplinePoints(spline, config.samplerSettings, IsSplineCW(spline) ? -outwards : outwards)) {
            // The place is relative to the root, which the sea shares, so the shores fit the sea
            // without further change.
            const Vec3 placed = TransformPoint(place, point);
            shore.emplace_back(placed.x, placed.z);
        }
        return shore;
    }

    /// A few points along the rounded outline: nobody drives beyond a rounded corner.
    static Points GetWallLine(const Spline& spline) {
        // The modulo closes the line from the last knot back to the first.
        const auto& knots = spline.Knots();
        Points line;
        for (std::size_t i = 0; i < knots.size(); ++i) {
            const auto &from = knots[i], &to = knots[(i + 1) % knots.size()];
            line.push_back(from.position);
            if (from.tangentOut == Vec3(0)) continue; // straight on to the next
            // The middle of a cubic curve: half of each end plus three eighths of each tangent,
            // which are relative to their knots.
            line.push_back((from.position + to.position) * 0.5f + (from.tangentOut + to.tangentIn) * 0.375f);
        }
        return line;
    }

    // The slab is a plain box around the sharp corners, widened by the bevel on each side, and
    // spans the cutouts too. Its top lies at the corners' middle height: a wall height of 0.4 is
    // raised to 1, and the box's centre sits 0.5 below.
    void AddColliders(SceneObject& island) const {
        if (config.shouldGenerateSurfaceCollider) {
            Bounds bounds;
            for (const Vec3 corner : corners) bounds.Include(corner);
            const float height = std::max(config.wallSettings.height, 1.0f);
            island.Add<BoxCollider>(Vec3(bounds.center.x, bounds.center.y - height / 2, bounds.center.z),
                                    Vec3(2 * (bounds.extents.x + config.GetBevel()), height,
                                         2 * (bounds.extents.z + config.GetBevel())));
        }
        if (!config.shouldGenerateBorderColliders) return;
        for (const auto& wall : config.wallsColliders) {
            // Walls stand beyond the bevel. For a hole the offset is negated, which moves its line
            // into the opening.
            const float offset = config.GetBevel() + wall.boundColliderOffset;
            AddWalls(island, GetPointsWithOffset(GetWallLine(outline), offset), wall, "BorderCollider",
                     false);
            for (std::size_t i = 0; i < holes.size(); ++i)
                AddWalls(island, GetPointsWithOffset(GetWallLine(holes[i]), -offset), wall,
                         "CutoutCollider_" + std::to_string(i), true);
        }
    }
    /// Outside of an outline, inside of a hole.
    void AddWalls(SceneObject& island, const Points& line,
                  const IslandGeneratorConfig::WallColliderSettings& wall, const std::string& name,
                  bool isFacingInward) const {
        // Chooses the side on which the thickness lies, so that the face towards the island stays
        // on the line and the box takes no room from it.
        const float side = (ComputeSignedArea(line) >= 0) != isFacingInward ? 1 : -1;
        for (std::size_t i = 0; i < line.size(); ++i) {
            const Vec3 a = line[i], b = line[(i + 1) % line.size()], edge{b.x - a.x, 0, b.z - a.z};
            SceneObject& object = island.AddChild(name + "_" + std::to_string(i));
            object.layer = wall.islandBordersLayer;
            // Looking along the edge and then turning by 90 degrees lays the box's x along the
            // wall and its z across it. The height is dropped, so walls are centred on the
            // island's own zero level.
            object.transform.SetLocal((a + b) * 0.5f * Vec3(1, 0, 1), LookRotation(edge) * AngleAxis(90, Up),
                                      Vec3(1));
            object.Add<BoxCollider>(
                Vec3(0, 0, side * wall.boundColliderThickness / 2),
                Vec3(glm::length(b - a), wall.boundColliderHeight, wall.boundColliderThickness));
        }
    }

    // Members are initialised in this order, and the outline is rounded from the corners, so
    // corners must stay before it. The config is a reference and has to outlive the builder.
    const IslandGeneratorConfig& config;
    const Points corners;
    const Spline outline;
    std::vector<Spline> holes;
};

void AddObstacle(SceneObject& parent, const ObstacleLevelEnvironmentObject& obstacle, const Mirror& mirror) {
    SceneObject& object = parent.AddChild(obstacle.visual);
    // Mirroring a turned model equals mirroring the model first and turning it the other way. So
    // the mirroring goes into the sign of the scale, while Angles reverses the yaw.
    Vec3 scale = obstacle.scale;
    if (mirror.info) {
        if (mirror.info->mirrorAxis.x) scale.x = -scale.x;
        if (mirror.info->mirrorAxis.z) scale.z = -scale.z;
    }
    object.transform.SetLocal(mirror.Point(obstacle.position), FromEuler(mirror.Angles(obstacle.rotation)),
                              scale);
    // The prefab hangs below the object and takes its place, turn and scale from it. This path
    // needs a parent that stands in a world.
    if (obstacle.prefab) {
        parent.GetWorld()->Instantiate(obstacle.prefab->GetRoot(), &object);
        return;
    }
    // A mirrored model turns its inner faces to the eye, so that both sides have to be drawn.
    object.Add<MeshRenderer>("models/" + obstacle.visual, std::vector<Asset<Material>>{"obstacle", "light"});
}

void AddSea(SceneObject& parent, const std::vector<Land>& lands, const LevelVisualPreset& preset) {
    SceneObject& sea = parent.AddChild("Sea");
    sea.transform.SetLocalPosition({0, SeaLevel, 0});
    auto& renderer = sea.Add<MeshRenderer>(std::make_shared<Mesh>(IslandMesher::MakeSea(lands)),
                                           std::vector<Asset<Material>>{preset.waterMaterial});
    renderer.castsShadow = false;
}

} // namespace

SceneObject& BuildEnvironment(SceneObject& parent, const LevelEnvironment& environment,
                              const LevelVisualPreset& preset, const LevelVariant& variant) {
    const Mirror mirror{variant.mirror};
    SceneObject& root = parent.AddChild("Environment");
    std::vector<Land> lands;
    for (const IslandGenerator& generator : environment.generators) {
        // Skipped islands add no land either, so the sea ignores them.
        if (generator.GetPoints().size() < 3) {
            Log::Warning("An island needs three corners at least");
            continue;
        }
        SceneObject& island = root.AddChild("Island");
        const Vec3 position = mirror.Point(generator.position);
        const Quat rotation = FromEuler(mirror.Angles(generator.rotation));
        island.transform.SetLocal(position, rotation, Vec3(1));
        const IslandBuilder builder(generator, mirror);
        builder.Build(island, preset);
        // Built from the same position and rotation as the island's transform; the two must stay
        // alike or the shore would part from the walls.
        lands.push_back(builder.GetLand(Compose(position, rotation, Vec3(1))));
    }
    for (const auto& obstacle : environment.obstacles) AddObstacle(root, obstacle, mirror);
    // Comes after the loop because it needs all lands, and before the turn so that the sea turns
    // along.
    AddSea(root, lands, preset);
    // What is turned first and then mirrored is the mirror image turned the other way.
    if (const auto& turn = variant.rotateAround)
        root.transform.RotateAround(mirror.Point(turn->pivot), Up, mirror.Angles({0, turn->yAngle, 0}).y);
    if (parent.GetWorld()) parent.GetWorld()->graphics.atmosphere = preset.atmosphere;
    return root;
}

} // namespace Game

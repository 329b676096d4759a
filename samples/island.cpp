/*
 * Shows one generated island in five looks on a grid of tiles, with an island from a template in
 * the sixth place. For each look the sample builds the same description with another turn or
 * mirroring, moves it to its tile, trims the sea to the tile and drops a ball. The template island
 * makes its own mesh first, and its sea is shaped from the points of that mesh. Trimming works in
 * world space, so an island has to be in place before it.
 */
#include "samples/Island.h"

#include "dormant/islands/CellBehaviour.h"
#include "dormant/islands/Gates.h"
#include "dormant/islands/IslandMeshBehaviour.h"
#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "engine/render/MeshRenderer.h"
#include "engine/run/Sample.h"
#include "level-content/islands/EnvironmentBuilder.h"
#include "level-content/islands/SeaMesh.h"

using namespace Engine;

namespace {

/// An island with an L-shaped pond, and a ball that can't leave it.
Game::LevelEnvironment MakePlace() {
    Game::IslandGenerator island;
    island.config = "main";
    island.isRect = true;
    island.size = {10, 6};
    island.cornerSmooth = 1;
    island.tangentScale = 1;
    island.cornerRadius = 1.2f;
    // The outline of the L: a bar from x -3 to 1 and z -1.5 to 0, with a leg at its left end that
    // reaches up to z 1.7.
    island.cutouts = {
        {{{-3, 0, -1.5f}, {1, 0, -1.5f}, {1, 0, 0}, {-1.5f, 0, 0}, {-1.5f, 0, 1.7f}, {-3, 0, 1.7f}}}};
    Game::LevelEnvironment place;
    place.generators.push_back(island);
    place.obstacles = {{{4, Game::SeaLevel, -4}, {0, 40, 0}, Vec3(0.6f), "sea_rock"}};
    return place;
}

/// Cuts the sea around a place down to a tile, so that each look can show its own water.
void CutSea(SceneObject& sea, Vec3 middle, Vec3 halfSize) {
    auto& renderer = *sea.Get<MeshRenderer>();
    const Mat4 toWorld = sea.transform.GetMatrix(), toSea = glm::inverse(toWorld);
    MeshData water = renderer.mesh->GetData();
    // No triangle is removed: points outside are pushed to the border, where triangles wholly
    // beyond it become flat. In a tile with middle x -7.5 and half width 7.5, a point at x 4 moves
    // to 0.
    for (Vec3& position : water.positions) {
        const Vec3 way = TransformPoint(toWorld, position) - middle;
        position = TransformPoint(toSea, middle + glm::clamp(way, -halfSize, halfSize));
    }
    // A new mesh for this renderer; the one it had may be in use elsewhere and stays as it was.
    renderer.mesh = std::make_shared<Mesh>(std::move(water));
}

// The push to the side sends the ball against the borders, which shows that they hold. The
// collider is raised by its own radius, so the origin of the ball is at its foot.
void DropBall(World& world, Vec3 where) {
    SceneObject& ball = AddModel(world, "beach_ball", where + Up * 1.2f, 0.9f);
    ball.Add<SphereCollider>(0.5f, Vec3(0, 0.5f, 0));
    auto& body = ball.Add<Body>();
    body.SetVelocity({5, 0, 3});
}

/// A picture on the ground, in nine pieces that were laid with more care than skill.
void LayPuzzle(SceneObject& ground, Vec3 middle) {
    for (int i = 0; i < 9; ++i) {
        // Column and row of the piece, from 0 to 2. They choose the part of the picture and, less
        // 1, the place around the middle.
        const Vec2 place(i % 3, i / 3);
        SceneObject& piece = ground.AddChild("Piece");
        auto& sprite = piece.Add<SpriteRenderer>();
        sprite.sprite = "pictures/paint_sun";
        auto& cell = piece.Add<Game::CellBehaviour>();
        cell.cellSprite = sprite;
        cell.SetUVOffset(place, 3, 3);
        const Vec3 offset(place.x - 1, 0, place.y - 1);
        // Laid flat by the 90 degrees, then turned by an uneven-looking but fixed angle between
        // -10 and 10: piece 4 gets (28 % 11 - 5) * 2 = 2. Dividing by the size of the cell makes a
        // piece 1.15 wide whatever the picture measures, which leaves a gap of 0.1 in steps of
        // 1.25.
        piece.transform.SetLocal(middle + offset * 1.25f, FromEuler({90, float(i * 7 % 11 - 5) * 2, 0}),
                                 Vec3(1.15f / cell.Size().x));
    }
}

/// An island that is a template, with gates that open.
void AddHeart(World& world, const Game::LevelVisualPreset& look, Vec3 middle, Vec3 halfSize) {
    const TemplateAsset heart = "samples/heart_island";
    if (!heart) return;
    SceneObject& island = world.Instantiate(heart->GetRoot(), middle, NoRotation);
    auto& mesh = *island.Get<IslandMesher::IslandMeshBehaviour>();
    // Has to run before the sampled points are read below.
    mesh.Generate();
    Game::Land::Shore shore;
    for (const auto& point : mesh.GetMeshData()->sampledPoints) {
        // The shore of the sea is the outline of the island, moved by 0.6 along the normals.
        const Vec3 foot = point.position + point.normal * 0.6f;
        shore.emplace_back(foot.x, foot.z);
    }
    SceneObject& sea = island.AddChild("Sea");
    sea.transform.SetLocalPosition({0, Game::SeaLevel, 0});
    sea.Add<MeshRenderer>(std::make_shared<Mesh>(IslandMesher::MakeSea({Game::Land({shore})})),
                          std::vector<Asset<Material>>{look.waterMaterial});
    CutSea(sea, middle, halfSize);
    LayPuzzle(island, {0, 0.02f, 1.2f});
    island.Get<View::Level::Gates>()->OpenGates();
}

} // namespace

SAMPLE(island, "one island in five looks, turned and mirrored, and one that is a template of its own") {
    const Asset<Game::LevelVisualPresetsStorage> looks = "islands/looks";
    if (!looks) return;
    const char* const names[] = {"meadow", "autumn", "beach", "winter", "moor"};
    const Game::LevelEnvironment place = MakePlace();
    const Vec3 halfTile(7.5f, 9, 6);
    Atmosphere light;
    // The first island stays as described, the second and fourth are mirrored, the third is turned
    // by 180 degrees and the fifth by 20.
    for (int i = 0; i < 5; ++i) {
        SceneObject& spot = world.Create(names[i]);
        Game::LevelVariant variant;
        if (i % 2)
            variant.mirror = Game::MirrorLevelInfo{Vec3(0), {i == 1, 0, i == 3}};
        else if (i)
            variant.rotateAround = Game::MatrixRotateAroundInfo{Vec3(0), i == 2 ? 180.0f : 20.0f};
        SceneObject& built = Game::BuildEnvironment(spot, place, looks->GetVisualPreset(names[i]), variant);
        // The light of the first look is kept and put back at the end, so that the islands built
        // later don't decide it for the whole picture.
        if (i == 0) light = world.graphics.atmosphere;
        // Tiles lie 15 apart in x and 12 in z, twice the half tile, so they meet edge to edge. i =
        // 3 gives (7.5, 0, 0); the free place at (7.5, 0, -12) goes to the heart.
        const Vec3 middle(i % 2 ? 7.5f : -7.5f, 0, 12 - 12 * float(i / 2));
        spot.transform.SetPosition(middle);
        CutSea(*built.Find("Sea"), middle, halfTile);
        DropBall(world, middle + Vec3(3, 0, 1));
    }
    AddHeart(world, looks->GetVisualPreset("beach"), {7.5f, 0, -12}, halfTile);
    world.graphics.atmosphere = light;

    SceneObject& eye = world.Create("Camera");
    eye.transform.SetPose({0, 52, -33}, FromEuler({62, 0, 0}));
    eye.Add<Camera>().fieldOfView = 50;
}

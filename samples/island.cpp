#include "samples/Island.h"

#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "engine/render/MeshRenderer.h"
#include "engine/run/Sample.h"
#include "level-content/islands/EnvironmentBuilder.h"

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
    island.cutouts = {
        {{{-3, 0, -1.5f}, {1, 0, -1.5f}, {1, 0, 0}, {-1.5f, 0, 0}, {-1.5f, 0, 1.7f}, {-3, 0, 1.7f}}}};
    Game::LevelEnvironment place;
    place.generators.push_back(island);
    return place;
}

void DropBall(World& world, Vec3 where) {
    SceneObject& ball = AddModel(world, "beach_ball", where + Up * 1.2f, 0.9f);
    ball.Add<SphereCollider>(0.5f, Vec3(0, 0.5f, 0));
    auto& body = ball.Add<Body>();
    body.SetVelocity({5, 0, 3});
}

} // namespace

SAMPLE(island, "one island in five looks, turned and mirrored") {
    const Asset<Game::LevelVisualPresetsStorage> looks = "islands/looks";
    if (!looks) return;
    const char* const names[] = {"meadow", "autumn", "beach", "winter", "moor"};
    const Game::LevelEnvironment place = MakePlace();
    Atmosphere light;
    for (int i = 0; i < 5; ++i) {
        SceneObject& spot = world.Create(names[i]);
        Game::LevelVariant variant;
        if (i % 2)
            variant.mirror = Game::MirrorLevelInfo{Vec3(0), {i == 1, 0, 1}};
        else if (i)
            variant.rotateAround = Game::MatrixRotateAroundInfo{Vec3(0), i == 2 ? 180.0f : 20.0f};
        SceneObject& built = Game::BuildEnvironment(spot, place, looks->GetVisualPreset(names[i]), variant);
        if (i == 0)
            light = world.graphics.atmosphere;
        else
            built.Find("Sea")->Destroy(); // one sea is enough for all
        spot.transform.SetPosition({i == 4 ? 0 : i % 2 ? 6 : -6.0f, 0, 11.0f - 10 * float(i / 2)});
        DropBall(world, spot.transform.GetPosition() + Vec3(3, 0, 1));
    }
    world.graphics.atmosphere = light;

    SceneObject& eye = world.Create("Camera");
    eye.transform.SetPose({0, 36, -29}, FromEuler({50, 0, 0}));
    eye.Add<Camera>().fieldOfView = 50;
}

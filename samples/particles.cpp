/*
 * Shows several particle effects and a ribbon together on a small island. Each effect starts from
 * Add, which makes a looping, upward-facing system, and then sets only what differs from the
 * defaults. Comet instead equips its own object with a trail and sparks, and moves it along a
 * closed path. The effects with a fixed source are placed over models, and the lawn is kept clear
 * of grass beneath them.
 */
#include "engine/render/Particles.h"

#include "engine/render/Camera.h"
#include "engine/render/MeshRenderer.h"
#include "engine/run/Sample.h"
#include "samples/Island.h"

#include <cmath>

using namespace Engine;

namespace {

/// Looping, and turned so that cones open upwards.
ParticleSystem& Add(World& world, const char* name, Vec3 place) {
    SceneObject& object = world.Create(name);
    object.transform.SetPose(place, FromEuler({-90, 0, 0}));
    auto& system = object.Add<ParticleSystem>();
    system.isLooping = true;
    return system;
}

/// Meshes that tumble, fall and bounce.
void AddChips(World& world, Vec3 place) {
    auto& chips = Add(world, "Chips", place);
    chips.mesh = "models/chip_wood";
    chips.material = "model";
    chips.emissionPerSecond = 30;
    chips.speed = {5, 8};
    chips.size = {0.8f, 1.6f};
    chips.turn = {0, 360};
    chips.spin = {-500, 500};
    chips.lifetime = {1.6f, 2.2f};
    // Chips keep their full size for 85 % of their life and then shrink to nothing, so that none
    // vanishes at a stroke.
    chips.sizeOverLife = Curve::Smooth({{0, 1}, {0.85f, 1}, {1, 0}});
    chips.gravity = 1;
    chips.collisionPlane = world.Create("Floor");
}

/// Light that rises, shrinks and reddens.
void AddFire(World& world, Vec3 place) {
    auto& fire = Add(world, "Fire", place);
    fire.emissionPerSecond = 70;
    // The narrow cone and the starting speed carry the flames up; no gravity or force is set here.
    fire.shapeAngle = 6;
    fire.shapeRadius = 0.5f;
    fire.speed = {1.5f, 3.5f};
    fire.size = {0.7f, 1.3f};
    fire.lifetime = {0.5f, 1.1f};
    fire.sizeOverLife = Curve::Smooth({{0, 0.6f}, {0.2f, 1}, {1, 0}});
    // The last colour has an alpha of 0, so a flame is gone from sight before it is removed.
    fire.colorOverLife = {
        {{0, {1, 0.9f, 0.45f, 0.9f}}, {0.5f, {1, 0.5f, 0.1f, 0.8f}}, {1, {0.85f, 0.15f, 0.05f, 0}}}};
}

/// Drops, drawn long by their flight.
void AddFountain(World& world, Vec3 place) {
    auto& fountain = Add(world, "Fountain", place);
    // Room to spare: 160 drops a second that live 1.6 seconds at most make about 256 at once.
    // Raise this along with the rate or the lifetime.
    fountain.maxParticles = 400;
    fountain.emissionPerSecond = 160;
    fountain.shapeAngle = 12;
    fountain.shapeRadius = 0.1f;
    fountain.speed = {7, 9};
    fountain.size = {0.1f, 0.2f};
    fountain.lifetime = {1.5f, 1.6f};
    fountain.gravity = 1.1f;
    fountain.stretch = 0.05f;
    fountain.startColor = {0.75f, 0.95f, 1, 0.9f};
    fountain.startColorTo = {0.4f, 0.8f, 1, 0.9f};
}

/// Petals that sail down over everything.
void AddPetals(World& world) {
    auto& petals = Add(world, "Petals", {0, 7, 2});
    petals.mesh = "models/petal";
    petals.material = "piece";
    petals.emissionPerSecond = 14;
    petals.shape = ParticleSystem::Shape::Box;
    // Measured in the system's own axes. Add has turned it by 90 degrees, so the thin third side
    // is the vertical one and the petals start in a flat sheet above the scene.
    petals.shapeBox = {12, 12, 0.1f};
    // Petals start at rest; the weak gravity, the force and the drag alone shape their fall.
    petals.speed = {0, 0};
    petals.size = {1.2f, 2};
    petals.turn = {0, 360};
    petals.spin = {-120, 120};
    petals.lifetime = {6, 7};
    petals.gravity = 0.05f;
    petals.drag = 0.4f;
    petals.force = {0.4f, 0, 0.1f};
    petals.startColor = {1, 0.6f, 0.75f, 1};
    petals.startColorTo = {1, 0.85f, 0.9f, 1};
}

/// Flies in loops, draws a ribbon and strews sparks.
class Comet final : public Component {
public:
    void Created() override {
        auto& trail = GetObject().Add<Trail>();
        trail.lifetime = 0.9f;
        trail.width = 0.5f;
        trail.color = {1, 0.95f, 0.6f, 0.95f};
        trail.endColor = {1, 0.4f, 0.7f, 0};
        auto& sparks = GetObject().Add<ParticleSystem>();
        sparks.isLooping = true;
        // Sparks come from the distance flown and not from time, so they lie evenly along the path
        // however fast the comet moves.
        sparks.emissionPerSecond = 0;
        sparks.emissionPerDistance = 5;
        sparks.shape = ParticleSystem::Shape::Sphere;
        sparks.speed = {0.2f, 1};
        sparks.size = {0.12f, 0.3f};
        sparks.gravity = 0.15f;
        sparks.startColor = {1, 0.95f, 0.6f, 1};
        sparks.startColorTo = {1, 0.6f, 0.8f, 1};
        sparks.sizeOverLife = Curve::Linear(1, 0);
        // Puts the comet at the start of its path, (4.2, 3, 3), before its first frame. Otherwise
        // the ribbon and the sparks could begin with a leap from where the object was created.
        Update(0);
    }
    void Update(float deltaTime) override {
        // In radians: one round takes 2 * Pi / 2.2, or about 2.9 seconds.
        turn += deltaTime * 2.2f;
        // The height swings twice in each round, between 2 and 4, while x and z go around once;
        // this bends the ellipse into a saddle.
        GetTransform().SetPosition(
            {4.2f * std::cos(turn), 3 + std::sin(turn * 2), 3 + 3.5f * std::sin(turn)});
    }

private:
    float turn = 0;
};

} // namespace

SAMPLE(particles, "chips, fire, water, petals and a trail") {
    auto& lawn = world.Create("Lawn").Add<Lawn>();
    lawn.island.halfSize = {6.5f, 7.5f};
    lawn.island.Make(world);
    // Each entry is x, z and radius, and matches the stump, the ring of rocks and the barrel
    // placed below. Move them together.
    lawn.taken = {{-3.4f, -1.6f, 1.5f}, {0, -4.2f, 1.6f}, {3.4f, -1.6f, 1.5f}};
    AddModel(world, "stump", {-3.4f, 0, -1.6f}, 1.2f);
    AddChips(world, {-3.4f, 0.9f, -1.6f});
    // Seven rocks in a ring of radius 1.1 around the fire. The last one stops a seventh short of
    // the full turn, where the first one stands. The factor 200 only makes them face different
    // ways.
    for (int i = 0; i < 7; ++i) {
        const float turn = float(i) / 7 * 2 * Pi;
        AddModel(world, "rock", {1.1f * std::cos(turn), 0, -4.2f + 1.1f * std::sin(turn)}, 0.35f, turn * 200);
    }
    AddFire(world, {0, 0.2f, -4.2f});
    AddModel(world, "barrel", {3.4f, 0, -1.6f}, 1.2f);
    AddFountain(world, {3.4f, 1.2f, -1.6f});
    AddModel(world, "tree_pink", {-3.6f, 0, 4.4f}, 1.2f);
    AddModel(world, "tree_pink", {3.9f, 0, 4.9f}, 1, 90);
    AddPetals(world);
    world.Create("Comet").Add<Comet>();
    auto& camera = world.Create("Camera").Add<Camera>();
    camera.fieldOfView = 47;
    camera.GetTransform().SetPose({0, 15, -17.5f}, FromEuler({38, 0, 0}));
}

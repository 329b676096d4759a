/*
 * Builds an island scene with mown grass, props, flowers, a turning saw and a card with a picture
 * of a model. The lawn is given Mow as its shaping function and a list of circles to keep free of
 * grass. GetWayToTrack serves both the mowing and the scattering of flowers, so the two agree on
 * where the track runs. Portrait takes its picture with a temporary camera on a layer that the
 * main camera leaves out.
 */
#include "engine/core/Random.h"
#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "engine/render/MeshRenderer.h"
#include "engine/run/Sample.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "samples/Island.h"

#include <cmath>

using namespace Engine;

namespace {

// A place on the ground: its y is the world's z, as for the other two-part places on the lawn.
constexpr Vec2 SawPlace{0.6f, -3.2f};
constexpr float SawRadius = 1.75f;

/// Turns its object about the vertical.
class Spin final : public Component {
public:
    float speed = 250;
    void Update(float deltaTime) override {
        GetTransform().RotateAround(GetTransform().GetPosition(), Up, speed * deltaTime);
    }
};

/// How near a place is to the track that the saw has mown.
float GetWayToTrack(Vec2 place) {
    // Larger than any distance that matters on the lawn, so the first sample replaces it there.
    float nearest = 100;
    // The curve is measured at 61 points instead of being solved. At t = 1 both offsets are zero
    // and the track ends exactly at the saw; at t = 0 it begins at about (-3.19, -10.2).
    for (int i = 0; i <= 60; ++i) {
        const float t = float(i) / 60, back = 1 - t;
        const Vec2 track =
            SawPlace + Vec2(-5.2f * back - 1.6f * (std::sin(5.2f) - std::sin(5.2f * t)), -7 * back);
        nearest = std::min(nearest, glm::distance(place, track));
    }
    return nearest;
}

/// The track is mown; around the saw the grass leans away from it.
void Mow(Vec2 place, const Quat& turn, Instance& tuft) {
    if (GetWayToTrack(place) < SawRadius) tuft.bend.y = 0;
    const Vec2 off = place - SawPlace;
    // The push is 1.2 at the saw's edge and fades to nothing 1.2 further out, at 2.95 from its
    // middle. At a distance of 2.35 it is 0.6, which gives a lean of 0.48 after the factor 0.8.
    const float push = 1.2f - (glm::length(off) - SawRadius);
    if (push <= 0) return;
    // The direction away from the saw is in world axes; the inverse turn brings it into the tuft's
    // own, or every tuft would lean a different way.
    const Vec3 lean = glm::inverse(turn) * Vec3(off.x, 0, off.y) * (push / glm::length(off)) * 0.8f;
    tuft.bend.x = lean.x;
    tuft.bend.z = lean.z;
}

/// A second camera's picture of one model, on a card of its own.
class Portrait final : public Component {
public:
    static constexpr int Layer = 20; // which only the second camera sees
    std::string model;

    void Started() override {
        World& world = GetWorld();
        // Without a renderer there is nothing to take the picture with, so the card stays as it is
        // and no temporary objects are made.
        if (!world.graphics.renderer) return;
        SceneObject& sitter = AddModel(world, model.c_str(), Vec3(0), 1, 30);
        sitter.layer = Layer;
        SceneObject& stand = world.Create("Portrait camera");
        stand.transform.SetPose({0, 5.2f, -6.6f}, FromEuler({27, 0, 0}));
        auto& camera = stand.Add<Camera>();
        camera.SetEnabled(false); // it takes one picture and never shows the world
        camera.fieldOfView = 33;
        camera.aspect = 1;
        // The mask has one bit for each layer, so this camera sees the sitter and none of the lawn
        // behind it.
        camera.layers = 1u << Layer;
        // The picture has to be taken while the sitter and the camera still exist; both are
        // destroyed right after. The object must already carry an Image.
        GetObject().Get<Image>()->sprite =
            std::make_shared<Texture>(world.graphics.renderer->Photograph(world, camera, 512, 512));
        sitter.Destroy();
        stand.Destroy();
    }
};

Image& AddImage(SceneObject& parent, Vec2 place, float size) {
    SceneObject& object = parent.AddChild("Image");
    auto& rect = object.Add<RectTransform>();
    // Anchor and pivot are both the top left corner, so the place is the offset between the two
    // corners and a negative y leads downwards.
    rect.SetAnchors({0, 1}, {0, 1});
    rect.SetPivot({0, 1});
    rect.SetAnchoredPosition(place);
    rect.SetSizeDelta(Vec2(size));
    return object.Add<Image>();
}

} // namespace

struct Prop {
    const char* model;
    float x, z, size = 1, turn = 0;
    float radius = 0; // without grass
};

const Prop Props[] = {
    {"tree_big", -6.3f, 9.2f, 0.95f, 30, 0.6f},
    {"shed", 4.9f, 9.4f, 1.25f, 200, 1.35f},
    {"tree_pink", 7.3f, 5.2f, 1.05f, 0, 0.5f},
    {"tree_apple", -7.2f, 0.4f, 1.05f, 60, 0.5f},
    {"tree_orange", 6.9f, -8.6f, 1.05f, 120, 0.5f},
    {"pine", -7.1f, 5.2f, 0.85f, 0, 0.5f},
    {"bush", 1.2f, 11.3f, 1.1f, 0, 0.8f},
    {"bush_pink", -3.3f, 11.2f, 1, 40, 0.8f},
    {"bush", -6.5f, -9.4f, 1.05f, 90, 0.8f},
    {"bush_orange", 7.3f, -3.9f, 0.9f, 10, 0.7f},
    {"rock", 3.9f, 3.1f, 1.05f, 20, 1},
    {"boulder", -5.6f, -5.6f, 0.65f, 70, 0.9f},
    {"crate", -2.9f, 4.6f, 1.15f, 15, 0.7f},
    {"crate", -1.3f, 5.5f, 1, -20, 0.6f},
    {"crate", -2.3f, 4.9f, 0.85f, 50, 0},
    {"hay_bale", 1.7f, 6.9f, 0.9f, 65, 0.9f},
    {"mushroom", 5.7f, 0.6f, 1.1f, 0, 0.3f},
    {"mushroom", -3.9f, 8.3f, 0.9f, 140, 0.3f},
    {"stump", 5.6f, -11.2f, 1, 0, 0.8f},
    {"signpost", 1.8f, -11.9f, 1, 170, 0.3f},
    {"sea_rock", -10.7f, -8.5f, 1.1f, 0, 0},
    {"sail_boat", 2.6f, 20.5f, 1.6f, 70, 0},
    {"lily_pad", 10.6f, -12.2f, 1.2f, 0, 0},
    {"buoy", 9.8f, 14.4f, 1.1f, 0, 0},
};

SAMPLE(light, "models, sun and shadow, fog, water, a picture taken by a second camera") {
    auto& lawn = world.Create("Lawn").Add<Lawn>();
    lawn.island.Make(world);
    lawn.shape = Mow;
    for (const Prop& prop : Props) {
        const bool isInSea = !lawn.island.Contains({prop.x, prop.z}, 0);
        // What lies off the island is sunk to the water. The one crate without a radius is raised
        // to rest on the other two, and takes no grass since it does not touch the ground. The
        // model is compared as a string_view because comparing bare pointers would compare
        // addresses.
        const float height = isInSea                                                       ? -1.25f
                             : std::string_view(prop.model) == "crate" && prop.radius == 0 ? 1.24f
                                                                                           : 0;
        AddModel(world, prop.model, {prop.x, height, prop.z}, prop.size, prop.turn);
        // The radius is given for size 1 and grows with the model: the shed keeps 1.35 * 1.25 =
        // 1.69 free.
        if (prop.radius > 0) lawn.taken.emplace_back(prop.x, prop.z, prop.radius * prop.size);
    }
    Random random(3);
    for (int i = 0; i < 80; ++i) {
        // All three numbers are drawn before a place is refused, so a change to the refusal rule
        // does not shift the places of later flowers.
        const float x = random.Float(-8, 8), z = random.Float(-12, 12);
        // Indexes both tables below, so it must stay from 0 to 3.
        const int kind = random.Int(0, 4);
        // The limit is wider than the saw's radius of 1.75, which keeps flowers 0.45 clear of the
        // mown edge.
        if (!lawn.island.Contains({x, z}, 1.2f) || GetWayToTrack({x, z}) < 2.2f) continue;
        const char* const flowers[] = {"flower_daisy", "flower_daisy", "flower_poppy", "flower_tulip"};
        const Color petals[] = {{1, 1, 1, 1}, {1, 0.85f, 0.25f, 1}, {1, 0.35f, 0.3f, 1}, {1, 0.5f, 0.75f, 1}};
        SceneObject& flower = AddModel(world, flowers[kind], {x, 0.35f, z}, 1.3f, x * 90);
        flower.Get<MeshRenderer>()->look.tint = petals[kind];
    }
    AddModel(world, "saw_1", {SawPlace.x, 0, SawPlace.y}, 1.6f).Add<Spin>();

    SceneObject& canvas = world.Create("Canvas");
    canvas.Add<Canvas>();
    Image& card = AddImage(canvas, {36, -36}, 230);
    card.sprite = "pictures/panel";
    card.kind = Image::Kind::Sliced;
    // Started reads the model's name, so it is set as soon as the component is added.
    AddImage(card.GetObject(), {22, -17}, 186).GetObject().Add<Portrait>().model = "tree_pink";

    auto& camera = world.Create("Camera").Add<Camera>();
    camera.layers = ~(1u << Portrait::Layer);
    camera.fieldOfView = 40;
    const float tilt = 52 * DegreesToRadians, away = 41;
    // The camera stands 41 away from the point (0, 0, 0.3), at about (0, 32.3, -24.9). Its pitch
    // equals the tilt, which keeps that point in the middle of the view; change both together.
    camera.GetTransform().SetPose({0, std::sin(tilt) * away, 0.3f - std::cos(tilt) * away},
                                  FromEuler({52, 0, 0}));
}

#include "engine/core/Random.h"
#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "engine/render/InstanceBatch.h"
#include "engine/render/MeshRenderer.h"
#include "engine/run/Sample.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "samples/Island.h"

#include <cmath>

using namespace Engine;

namespace {

constexpr Vec2 SawPlace{0.6f, -3.2f};
constexpr float SawRadius = 1.75f;

SceneObject& Place(World& world, const char* model, Vec3 place, float size = 1, float turn = 0) {
    SceneObject& object = world.Create(model);
    object.Add<MeshRenderer>(std::string("models/") + model, std::vector<Asset<Material>>{"model"});
    object.transform.SetLocal(place, AngleAxis(turn, Up), Vec3(size));
    return object;
}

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
    float nearest = 100;
    for (int i = 0; i <= 60; ++i) {
        const float t = float(i) / 60, back = 1 - t;
        const Vec2 track =
            SawPlace + Vec2(-5.2f * back - 1.6f * (std::sin(5.2f) - std::sin(5.2f * t)), -7 * back);
        nearest = std::min(nearest, glm::distance(place, track));
    }
    return nearest;
}

/// Standing and mown grass on the whole island.
class Lawn final : public Component {
public:
    Island island;
    std::vector<Vec3> taken; // x, z, radius

    void Started() override {
        grass = std::make_unique<InstanceBatch>(GetWorld().graphics, "models/grass_tuft",
                                                std::vector<Asset<Material>>{"grass"});
        Random random(5);
        constexpr float Step = 0.24f;
        for (float z = -island.halfSize.y; z < island.halfSize.y; z += Step)
            for (float x = -island.halfSize.x; x < island.halfSize.x; x += Step) {
                const float offX = random.Float(0, Step), offZ = random.Float(0, Step);
                const Vec2 place{x + offX, z + offZ};
                const float turn = random.Float(0, 360), size = random.Float(0.6f, 0.85f);
                if (island.Contains(place, 0.85f) && IsFree(place)) Add(place, turn, size);
            }
        grass->RecalculateBounds();
    }

private:
    bool IsFree(Vec2 place) const {
        return std::ranges::none_of(taken, [&](Vec3 t) { return glm::distance(place, Vec2(t)) < t.z; });
    }

    void Add(Vec2 place, float turn, float size) {
        grass->Resize(grass->GetCount() + 1);
        Instance& blade = grass->Change(grass->GetCount() - 1);
        const Quat rotation = AngleAxis(turn, Up);
        blade.SetPose(Compose({place.x, 0, place.y}, rotation, Vec3(size)));
        if (GetWayToTrack(place) < SawRadius) blade.bend.y = 0;
        const Vec2 off = place - SawPlace;
        const float push = 1.2f - (glm::length(off) - SawRadius);
        if (push <= 0) return;
        const Vec3 lean = glm::inverse(rotation) * Vec3(off.x, 0, off.y) * (push / glm::length(off)) * 0.8f;
        blade.bend.x = lean.x;
        blade.bend.z = lean.z;
    }

    std::unique_ptr<InstanceBatch> grass;
};

/// A second camera's picture of one model, on a card of its own.
class Portrait final : public Component {
public:
    static constexpr int Layer = 20; // which only the second camera sees
    std::string model;

    void Started() override {
        World& world = GetWorld();
        if (!world.graphics.renderer) return;
        SceneObject& sitter = Place(world, model.c_str(), Vec3(0), 1, 30);
        sitter.layer = Layer;
        SceneObject& stand = world.Create("Portrait camera");
        stand.transform.SetPose({0, 5.2f, -6.6f}, FromEuler({27, 0, 0}));
        auto& camera = stand.Add<Camera>();
        camera.SetEnabled(false); // it takes one picture and never shows the world
        camera.fieldOfView = 33;
        camera.aspect = 1;
        camera.layers = 1u << Layer;
        GetObject().Get<Image>()->sprite =
            std::make_shared<Texture>(world.graphics.renderer->Photograph(world, camera, 512, 512));
        sitter.Destroy();
        stand.Destroy();
    }
};

Image& AddImage(SceneObject& parent, Vec2 place, float size) {
    SceneObject& object = parent.AddChild("Image");
    auto& rect = object.Add<RectTransform>();
    rect.SetAnchors({0, 1}, {0, 1});
    rect.SetPivot({0, 1});
    rect.SetAnchoredPosition(place);
    rect.SetSizeDelta(Vec2(size));
    return object.Add<Image>();
}

} // namespace

SAMPLE(light, "models, sun and shadow, fog, water, a picture taken by a second camera") {
    auto& lawn = world.Create("Lawn").Add<Lawn>();
    lawn.island.Make(world);
    const auto plant = [&](const char* model, float x, float z, float size, float radius) {
        Place(world, model, {x, 0, z}, size, x * 100);
        lawn.taken.emplace_back(x, z, radius * size);
    };
    plant("tree", -6.6f, 9.6f, 1.1f, 0.3f);
    plant("tree", -4.1f, 11.3f, 0.9f, 0.3f);
    plant("tree_pink", 6.4f, 8.8f, 1.05f, 0.3f);
    plant("tree_orange", 7.0f, -8.9f, 1, 0.3f);
    plant("tree", -7.1f, -1.4f, 1, 0.3f);
    plant("tree", 6.9f, 2.4f, 0.95f, 0.3f);
    plant("bush", 3.9f, 10.8f, 1, 0.7f);
    plant("bush_pink", -7.4f, 5, 0.9f, 0.7f);
    plant("bush", 5, -11.3f, 0.95f, 0.7f);
    plant("bush_orange", -3.2f, 7.6f, 0.8f, 0.7f);
    plant("rock", 4.6f, 5.6f, 0.95f, 0.8f);
    plant("rock", 5.9f, 5.1f, 0.5f, 0.8f);
    plant("rock", -6.7f, -7.9f, 0.9f, 0.8f);
    plant("crate", -1.9f, 2.9f, 1.05f, 0.6f);
    plant("crate", -0.5f, 3.7f, 0.95f, 0.6f);
    Random random(3);
    for (int i = 0; i < 60; ++i) {
        const float x = random.Float(-8, 8), z = random.Float(-12, 12);
        if (lawn.island.Contains({x, z}, 1.2f) && GetWayToTrack({x, z}) > 2.2f)
            Place(world, "flower_daisy", {x, 0.3f, z}, 1.4f, x * 90);
    }
    Place(world, "saw_1", {SawPlace.x, 0, SawPlace.y}, 1.6f).Add<Spin>();

    SceneObject& canvas = world.Create("Canvas");
    canvas.Add<Canvas>();
    Image& card = AddImage(canvas, {48, -48}, 250);
    card.color = {1, 1, 1, 0.85f};
    AddImage(card.GetObject(), {15, -15}, 220).GetObject().Add<Portrait>().model = "tree_pink";

    auto& camera = world.Create("Camera").Add<Camera>();
    camera.layers = ~(1u << Portrait::Layer);
    camera.fieldOfView = 44;
    const float tilt = 56 * DegreesToRadians, away = 38;
    camera.GetTransform().SetPose({0.15f, std::sin(tilt) * away, -1 - std::cos(tilt) * away},
                                  FromEuler({56, 0, 0}));
}

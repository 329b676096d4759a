/*
 * Builds a small fenced garden with plants and a bench, and lets one walk a snowman through it.
 * The sample lays the lawn and the ground, gives the props of a table their colliders, and then
 * joins walker and camera: Follow needs the object that AddWalker returns before its first
 * LateUpdate. Garden places both the fence and the mown grass, so the two move together.
 */
#include "devtools/authoring/SimpleCharacterController.h"
#include "engine/render/Camera.h"
#include "engine/render/MeshRenderer.h"
#include "engine/run/Sample.h"
#include "engine/scene/Template.h"
#include "samples/Island.h"

#include <algorithm>

using namespace Engine;

namespace {

constexpr Vec3 Garden{-6.3f, 0, -3.4f}; // its front left corner
constexpr Vec2 GardenSize{12.6f, 8.4f};

/// How far inside the fence a place is; below 0 outside.
float GetDepth(Vec2 place) {
    // The smallest of the distances to the four sides. The place (0, 0) has 6.3 and 3.4 on one
    // side and 6.3 and 5 on the other, so its depth is 3.4.
    const Vec2 in = place - Vec2(Garden.x, Garden.z), rest = GardenSize - in;
    return std::min({in.x, in.y, rest.x, rest.y});
}

/// The lawn behind the fence is mown, and so is the way through the gate.
void Mow(Vec2 place, const Quat&, Instance& tuft) {
    // The way reaches to z = -3.1, just past -3.15 where the depth exceeds 0.25, so no strip of
    // tufts stays across the gate.
    const bool isOnWay = std::abs(place.x) < 1.2f && place.y < Garden.z + 0.3f;
    if (GetDepth(place) > 0.25f || isOnWay) tuft.bend.y = 0;
}

struct Prop {
    const char* model;
    float x, z, size = 1, turn = 0;
    float trunk = 0; // of a tree: one can walk below its crown
};
const Prop Props[] = {{"hedge", -4.9f, 3.9f},
                      {"hedge", -2.9f, 3.9f},
                      {"hedge", 2.9f, 3.9f},
                      {"hedge", 4.9f, 3.9f},
                      {"rose_bush", -5, -1.9f},
                      {"rose_bush", 5, -1.9f},
                      {"bench", 0, 3.7f, 1.1f},
                      {"tree_apple", -4.4f, 1.2f, 0.8f, 0, 0.3f},
                      {"tree_pink", 4.5f, 1.2f, 0.8f, 0, 0.3f},
                      {"tree", -6.4f, 9.6f, 1.1f, 0, 0.3f},
                      {"tree_big", 5.8f, 9.4f, 0.9f, 40, 0.4f},
                      {"bush", -1.2f, 10.6f, 1.1f},
                      {"bush_orange", 7.2f, -8.2f},
                      {"bush", -7, -7.4f},
                      {"signpost", 2.2f, -6.2f, 1, 160}};

void AddProp(World& world, const Prop& prop) {
    SceneObject& object = AddModel(world, prop.model, {prop.x, 0, prop.z}, prop.size, prop.turn);
    Bounds box = object.Get<MeshRenderer>()->mesh->GetBounds();
    // The mesh's own box would take in the crown and bar the way below it.
    if (prop.trunk > 0) box = {{0, 1, 0}, {prop.trunk, 1, prop.trunk}};
    object.Add<BoxCollider>(box.center, box.Size());
}

SceneObject& AddWalker(World& world) {
    SceneObject& walker = world.Create("Walker");
    walker.transform.SetPosition({0, 0.6f, -8});
    walker.Add<SphereCollider>(0.6f);
    auto& controller = walker.Add<IslandMesher::SimpleCharacterController>();
    controller.body = &walker.Add<Body>();
    controller.moveSpeed = 4;
    controller.jumpForce = 5;
    SceneObject& way = walker.AddChild("Model");
    way.transform.SetLocalRotation(LookRotation(-Right)); // into the garden
    controller.model = &way;
    // The sphere's centre starts 0.6 above the ground, so the snowman is lowered by as much. Its
    // turn of -90 stays its own, below the object that the controller gets as its model.
    SceneObject& snowman = AddModel(world, "snowman", Vec3(0), 1, -90);
    snowman.SetParent(&way, false);
    snowman.transform.SetLocalPosition({0, -0.6f, 0});
    return walker;
}

/// Looks at somebody from behind, always from the same side.
class Follow final : public Component {
public:
    Ref<SceneObject> whom;
    Vec3 from{0, 9.5f, -11};

    void LateUpdate(float deltaTime) override {
        // The height is dropped, so a jump doesn't move the camera, and sideways it goes 0.7 of
        // the way: a walker at (5, 1, 0) gives (3.5, 9.5, -11).
        const Vec3 wanted = whom->transform.GetPosition() * Vec3(0.7f, 0, 1) + from;
        const Vec3 now = GetTransform().GetPosition();
        // Without the limit of 1, a frame longer than 0.2 seconds would carry the camera past its
        // goal.
        GetTransform().SetPosition(now + (wanted - now) * std::min(1.0f, 5 * deltaTime));
    }
};

} // namespace

SAMPLE(walk, "W, A, S and D lead a snowman into a fenced garden; with Space he jumps") {
    auto& lawn = world.Create("Lawn").Add<Lawn>();
    lawn.island.Make(world);
    lawn.shape = Mow;
    world.Create("Ground").Add<BoxCollider>(Vec3(0, -0.5f, 0), Vec3(17, 1, 25));
    world.Instantiate(TemplateAsset("obstacles/garden")->GetRoot()).transform.SetPosition(Garden);
    for (const Prop& prop : Props) AddProp(world, prop);

    auto& camera = world.Create("Camera").Add<Camera>();
    auto& follow = camera.GetObject().Add<Follow>();
    follow.whom = &AddWalker(world);
    camera.fieldOfView = 50;
    camera.GetTransform().SetPose(follow.whom->transform.GetPosition() + follow.from, FromEuler({38, 0, 0}));
}

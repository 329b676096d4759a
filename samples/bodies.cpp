/*
 * Drops crates and boulders in a tall column onto a box-shaped ground, with beach balls after them
 * that pass through the pile, while a ring circles at the bottom and makes what enters it glow.
 * Drop gives an object its model, layer and body; the sample then adds a collider that fits the
 * mesh. Two layers decide who collides, and the trigger events of the ring switch the glow on and
 * off.
 */
#include "engine/core/Random.h"
#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "engine/render/MeshRenderer.h"
#include "engine/run/Sample.h"
#include "samples/Island.h"

#include <cmath>

using namespace Engine;

namespace {

constexpr int Things = 1, Ghosts = 2; // layers

/// Drifts round and round, and lights up what is inside its sphere.
class Lantern final : public Component {
public:
    // Takes the radius from the mesh, so the object needs its MeshRenderer before this component
    // is added.
    void Created() override {
        auto& area =
            GetObject().Add<SphereCollider>(GetObject().Get<MeshRenderer>()->mesh->GetBounds().extents.x);
        area.isTrigger = true;
        entered = area.OnTriggerEnter.Subscribe([](Collider& other) { Light(other, {0.75f, 0.5f, 0, 0}); });
        left = area.OnTriggerExit.Subscribe([](Collider& other) { Light(other, {0, 0, 0, 0}); });
    }

    void FixedUpdate(float step) override {
        // 50 degrees per second, so a round takes 7.2 seconds. It moves in the fixed step, in time
        // with the bodies it has to meet.
        turn += 50 * step;
        GetTransform().SetPose(AngleAxis(turn, Up) * Vec3(3.2f, 0.05f, 0), AngleAxis(turn, Up));
    }

private:
    // Things without a renderer, such as the ground, which is a bare collider, are passed over.
    static void Light(Collider& other, Color glow) {
        if (auto* renderer = other.GetObject().Get<MeshRenderer>()) renderer->look.emission = glow;
    }

    float turn = 0;
    Subscription entered, left;
};

// Leaves the object without a collider: the caller adds one, because a crate needs a box and a
// ball a sphere.
SceneObject& Drop(World& world, const char* model, Vec3 from, float size, Random& random) {
    SceneObject& object = AddModel(world, model, from, size);
    // Drawn in two separate steps, so that their order is certain and a seed gives the same angles
    // with each compiler.
    const float x = random.Float(0, 360), y = random.Float(0, 360);
    object.transform.SetEulerAngles({x, y, 0});
    object.layer = Things;
    auto& body = object.Add<Body>();
    body.interpolates = true;
    body.angularDrag = 1;
    return object;
}

} // namespace

SAMPLE(bodies, "a pile that tumbles, a sphere that lights up what it touches, balls that fall through all") {
    Island island;
    island.halfSize = {7, 8};
    island.Make(world);
    for (const auto& [model, place] : {std::pair{"tree", Vec3(-5, 0, 5)},
                                       {"tree_pink", Vec3(4.6f, 0, 5.6f)},
                                       {"bush", Vec3(-2.6f, 0, 6.4f)},
                                       {"bush_orange", Vec3(5.6f, 0, -3)}})
        AddModel(world, model, place, 1);
    world.Create("Ground").Add<BoxCollider>(Vec3(0, -0.5f, 0), Vec3(12, 1, 14));
    // This switches off one pair of layers. The beach balls miss the pile but can still land on
    // the ground, which is put on neither layer.
    world.physics.SetLayersCollide(Things, Ghosts, false);

    // A fixed seed: the pile starts alike in each run. Another draw added in between would shift
    // all that follow.
    Random random(4);
    for (int i = 0; i < 36; ++i) {
        const float x = random.Float(-1.2f, 1.2f), z = random.Float(-1.2f, 1.2f),
                    size = random.Float(0.8f, 1.1f);
        const bool isCrate = i % 3 != 0;
        // Each thing starts 0.8 above the one before, from 2 up to 30 for i = 35. Each third one,
        // from i = 0 on, is a boulder.
        SceneObject& object = Drop(world, isCrate ? "crate" : "boulder", {x, 2 + 0.8f * float(i), z},
                                   isCrate ? size : 0.4f * size, random);
        const Bounds bounds = object.Get<MeshRenderer>()->mesh->GetBounds();
        if (isCrate)
            object.Add<BoxCollider>(bounds.center, bounds.Size());
        else
            object.Add<SphereCollider>(bounds.extents.y, bounds.center);
    }
    for (int i = 0; i < 5; ++i) {
        const float x = random.Float(-2, 2), z = random.Float(-2, 2);
        SceneObject& ball = Drop(world, "beach_ball", {x, 12 + 3 * float(i), z}, 1, random);
        // Replaces the layer that Drop has set.
        ball.layer = Ghosts;
        const Bounds bounds = ball.Get<MeshRenderer>()->mesh->GetBounds();
        ball.Add<SphereCollider>(bounds.extents.y, bounds.center);
    }
    AddModel(world, "bomb_ring", Vec3(0), 1.8f).Add<Lantern>();

    auto& camera = world.Create("Camera").Add<Camera>();
    camera.fieldOfView = 45;
    camera.GetTransform().SetPose({0, 12.5f, -14}, FromEuler({39, 0, 0}));
}

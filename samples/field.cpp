/*
 * Fills an island with grass drawn as one instanced batch, and sets a few models and clouds behind
 * it. Meadow scatters random places over the island, sorts them from front to back and writes a
 * pose for each into the batch once; there is no Update.
 */
#include "engine/core/Random.h"
#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "engine/render/InstanceBatch.h"
#include "engine/render/MeshRenderer.h"
#include "engine/run/Sample.h"
#include "samples/Island.h"

#include <algorithm>

using namespace Engine;

namespace {

/// 50,000 tufts in one batch. Nothing moves them but the wind, which lives in the shader.
class Meadow final : public Component {
public:
    // Has its size from the start, since Created reads it to place the grass. The sample makes the
    // ground from this same object, so the two agree.
    Island island{{27, 34}};

    void Created() override {
        constexpr std::size_t Count = 50000;
        grass = std::make_unique<InstanceBatch>(GetWorld().graphics, "models/grass_tuft",
                                                std::vector<Asset<Material>>{"grass"});
        grass->Resize(Count);
        Random random(5);
        std::vector<Vec2> places;
        // Draws from the whole rectangle and throws away what misses the island, so the loop runs
        // until enough have hit. The island must be wider than the margin of 1, or it would never
        // end.
        while (places.size() < Count) {
            const Vec2 place = Vec2(random.Float(-1, 1), random.Float(-1, 1)) * island.halfSize;
            if (island.Contains(place, 1)) places.push_back(place);
        }
        // From the front: what is near hides what is behind it, and that needs no painting.
        std::ranges::sort(places, {}, &Vec2::y);
        for (std::size_t i = 0; i < Count; ++i) {
            const float turn = random.Float(0, 360), size = random.Float(0.7f, 1.1f);
            const Vec3 place(places[i].x, 0, places[i].y);
            grass->Change(i).SetPose(Compose(place, AngleAxis(turn, Up), Vec3(size)));
        }
        // Must follow the last pose, because the bounds have to enclose all the tufts.
        grass->RecalculateBounds();
    }

private:
    std::unique_ptr<InstanceBatch> grass;
};

} // namespace

SAMPLE(field, "50,000 blades of grass in the wind") {
    world.Create("Meadow").Add<Meadow>().island.Make(world);
    AddModel(world, "tree_big", {-9, 0, 9}, 1.6f, 40);
    AddModel(world, "shed", {9, 0, 22}, 1.6f, 160);
    AddModel(world, "tree", {14, 0, 17}, 1.4f);
    AddModel(world, "sail_boat", {-3, -1.2f, 46}, 2.6f, 110);
    // These hang beyond the far shore, which ends at z 34, and are kept out of the shadows.
    for (const Vec3 place : {Vec3(-13, 9, 55), Vec3(4, 12, 62), Vec3(19, 8, 60)})
        AddModel(world, "cloud", place, 3.2f).Get<MeshRenderer>()->castsShadow = false;
    auto& camera = world.Create("Camera").Add<Camera>();
    camera.fieldOfView = 50;
    // What is far away fades into the fog colour; the same colour behind it hides the edge.
    camera.background = world.graphics.atmosphere.fogColor;
    camera.GetTransform().SetPose({0, 11, -36}, FromEuler({22, 0, 0}));
}

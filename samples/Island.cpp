/*
 * Builds the island, its sea and its grass from code. One wavy outline shapes both the land and
 * the inner edge of the water, so the two fit each other. The lawn walks a jittered grid over the
 * island and plants a tuft wherever there is enough land and nothing else stands. It plants once,
 * in Started, so its island, taken places and shape callback must be set before that.
 */
#include "samples/Island.h"

#include "engine/core/Random.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Shapes.h"
#include "engine/scene/World.h"

#include <algorithm>
#include <cmath>

using namespace Engine;

namespace {

constexpr float Corners = 3.2f; // 2 would be an ellipse, more is ever squarer

MeshRenderer& Add(World& world, const char* name, MeshData mesh, const char* material) {
    auto& renderer = world.Create(name).Add<MeshRenderer>(std::make_shared<Mesh>(std::move(mesh)),
                                                          std::vector<Asset<Material>>{material});
    renderer.castsShadow = false;
    return renderer;
}

} // namespace

SceneObject& AddModel(World& world, const char* model, Vec3 place, float size, float turn) {
    SceneObject& object = world.Create(model);
    object.Add<MeshRenderer>(std::string("models/") + model, std::vector<Asset<Material>>{"model"});
    object.transform.SetLocal(place, AngleAxis(turn, Up), Vec3(size));
    return object;
}

std::vector<Vec2> Island::GetOutline() const {
    std::vector<Vec2> outline;
    constexpr int Count = 128;
    for (int i = 0; i < Count; ++i) {
        const float turn = float(i) / Count * 2 * Pi, c = std::cos(turn), s = std::sin(turn);
        // Distance from the centre to the rounded rectangle in this direction. At turn 0 it is
        // halfSize.x, 9.2, and the wave below adds 0.25 * sin(0.5), about 0.12.
        const float away = std::pow(std::pow(std::abs(c / halfSize.x), Corners) +
                                        std::pow(std::abs(s / halfSize.y), Corners),
                                    -1 / Corners);
        // Whole multiples of the turn make the wave meet itself where the outline closes. It moves
        // the edge by less than 0.37 either way.
        const float wave = 0.25f * std::sin(3 * turn + 0.5f) + 0.12f * std::sin(5 * turn);
        outline.push_back(Vec2(c, s) * (away + wave));
    }
    return outline;
}

bool Island::Contains(Vec2 place, float margin) const {
    // The wave is not taken into account, so the margin should cover it. A margin of 0.85 tests
    // against 8.35 by 12.65. It must stay below both half sizes, since abs would hide a negative
    // size.
    const Vec2 size = halfSize - margin;
    return std::pow(std::abs(place.x / size.x), Corners) + std::pow(std::abs(place.y / size.y), Corners) < 1;
}

void Island::Make(World& world) const {
    const Color turf{0.50f, 0.85f, 0.27f}, rim{0.62f, 0.90f, 0.32f}, earth{0.80f, 0.55f, 0.31f},
        deep{0.60f, 0.38f, 0.25f};
    const auto outline = GetOutline();
    Add(world, "Island",
        MakePlateau(outline, {{-0.75f, 0, turf},
                              {-0.55f, 0.01f, rim},
                              {-0.2f, 0, rim},
                              {-0.05f, -0.06f, rim},
                              {0, -0.2f, rim},
                              {0, -0.42f, rim},
                              {-0.08f, -0.5f, rim},
                              {-0.08f, -0.5f, earth},
                              {0, -0.58f, earth},
                              {0, -0.95f, earth},
                              {-0.05f, -1.0f, deep},
                              {0.05f, -1.6f, deep}}),
        "model");
    // Starts inside the outline and above the island's lowest ring, -1.2 against -1.6, so that no
    // gap shows along the shore.
    Add(world, "Sea",
        MakeBands(outline, {{-0.3f, -1.2f, {}, -0.3f},
                            {1, -1.2f, {}, 1},
                            {2.5f, -1.2f, {}, 2.5f},
                            {6, -1.2f, {}, 6},
                            {200, -1.2f, {}, 200}}),
        "water");
}

void Lawn::Started() {
    grass = std::make_unique<InstanceBatch>(GetWorld().graphics, "models/grass_tuft",
                                            std::vector<Asset<Material>>{"grass"});
    // A fixed seed grows the same lawn each time.
    Random random(5);
    constexpr float Step = 0.27f;
    for (float z = -island.halfSize.y; z < island.halfSize.y; z += Step)
        for (float x = -island.halfSize.x; x < island.halfSize.x; x += Step) {
            // All four numbers are drawn before a place can be skipped, so a change to the taken
            // places doesn't shift the tufts that come later.
            const float offX = random.Float(0, Step), offZ = random.Float(0, Step);
            const float turn = random.Float(0, 360), size = random.Float(0.75f, 1.0f);
            const Vec2 place{x + offX, z + offZ};
            const auto covers = [&](Vec3 spot) { return glm::distance(place, Vec2(spot)) < spot.z; };
            if (!island.Contains(place, 0.85f) || std::ranges::any_of(taken, covers)) continue;
            grass->Resize(grass->GetCount() + 1);
            Instance& tuft = grass->Change(grass->GetCount() - 1);
            const Quat rotation = AngleAxis(turn, Up);
            tuft.SetPose(Compose({place.x, 0, place.y}, rotation, Vec3(size)));
            // Called after the pose is set, so that the callback can still change it.
            if (shape) shape(place, rotation, tuft);
        }
    grass->RecalculateBounds();
}

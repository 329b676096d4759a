#include "engine/core/Random.h"
#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "engine/render/InstanceBatch.h"
#include "engine/render/MeshRenderer.h"
#include "engine/run/Sample.h"

using namespace Engine;

namespace {

/// A meadow of 50,000 tufts, in one batch.
class Meadow final : public Component {
public:
    void Created() override {
        constexpr int Columns = 200, Rows = 250;
        constexpr float Step = 0.26f;
        Random random(5);
        grass = std::make_unique<InstanceBatch>(GetWorld().graphics, "models/grass_tuft",
                                                std::vector<Asset<Material>>{"grass"});
        grass->Resize(Columns * Rows);
        for (int i = 0; i < Columns * Rows; ++i) {
            const float x = (float(i % Columns) - Columns / 2 + random.Float()) * Step;
            const float z = (float(i / Columns) + random.Float()) * Step;
            const float turn = random.Float(0, 360), size = random.Float(0.55f, 0.8f);
            grass->Change(std::size_t(i)).SetPose(Compose({x, 0, z}, AngleAxis(turn, Up), Vec3(size)));
        }
        grass->RecalculateBounds();
    }

private:
    std::unique_ptr<InstanceBatch> grass;
};

} // namespace

SAMPLE(field, "50,000 blades of grass in the wind") {
    world.Create("Meadow").Add<Meadow>();
    auto& camera = world.Create("Camera").Add<Camera>();
    camera.fieldOfView = 44;
    camera.GetTransform().SetPose({0, 12, -6}, FromEuler({30, 0, 0}));
}

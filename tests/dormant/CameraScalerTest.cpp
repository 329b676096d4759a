/*
 * Checks how a camera's field of view is scaled for screens of different shapes, in two scaling
 * modes, once the authored object is instantiated and again after a multiplier is set.
 */
#include "dormant/world/CameraScaler.h"

#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"

#include <gtest/gtest.h>

namespace View {
namespace {

TEST(CameraScalerTest, TallScreensSeeMore) {
    World world;
    using Mode = CameraScaler::ScalingMode;
    struct Case {
        Vec2 screen;
        Mode mode;
        float factor;
    };
    // Height over width is compared with 1920 / 1080: for 2400 the ratio is 1.25, and the
    // logarithm mode gives 1 + log2(1.25) = 1.3219. For 1536 x 2048 the ratio is 0.75, which that
    // mode holds at 1.
    for (const auto& [screen, mode, factor] : {Case{{1080, 1920}, Mode::LogarithmScaling, 1},
                                               {{1080, 2400}, Mode::LinearScaling, 1.25f},
                                               {{1080, 2400}, Mode::LogarithmScaling, 1.3219f},
                                               {{1536, 2048}, Mode::LinearScaling, 0.75f},
                                               {{1536, 2048}, Mode::LogarithmScaling, 1}}) {
        world.graphics.screenSize = screen;
        SceneObject original("Scaler");
        auto& authored = original.Add<CameraScaler>();
        authored.scalingMode = mode;
        Camera& camera = original.Add<Camera>();
        camera.fieldOfView = 40;
        authored.mainCameras = {{camera}};
        SceneObject& copy = world.Instantiate(original);
        // The authored reference names the original's camera, yet the copy's own camera must be
        // the one that is scaled.
        EXPECT_NEAR(copy.Get<Camera>()->fieldOfView, 40 * factor, 0.01f);
        copy.Get<CameraScaler>()->SetScaleMultiplier(0.5f);
        EXPECT_NEAR(copy.Get<Camera>()->fieldOfView, 20 * factor, 0.01f);
    }
}

} // namespace
} // namespace View

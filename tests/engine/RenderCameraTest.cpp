/*
 * Checks a camera's conversions between world and screen, its culling, the choice of the main
 * camera and the aim of the shadow map. The tests share one tilted camera, so a mix-up of axes
 * shows in the numbers. Most expectations are built from the camera's own transform or by going to
 * the viewport and back, rather than from fixed world coordinates.
 */
#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "engine/render/gl/ShadowMap.h"
#include "engine/scene/World.h"

#include <gmock/gmock.h>

using namespace Engine;

namespace {

struct RenderCamera : testing::Test {
    World world;
    Camera& camera = world.Create("Camera").Add<Camera>();

    RenderCamera() {
        world.graphics.screenSize = {1000, 2000};
        // The aspect is set by hand and has to agree with the screen size: 1000 / 2000 is 0.5.
        camera.aspect = 0.5f;
        camera.GetTransform().SetPose({3, 10, -8}, FromEuler({50, 30, 0}));
    }
    void ExpectNear(Vec3 a, Vec3 b) {
        EXPECT_LT(glm::distance(a, b), 0.002f) << a.x << " " << a.y << " " << a.z;
    }
};

TEST_F(RenderCamera, PlacesOnScreenLeadBackToTheWorld) {
    for (const bool isFlat : {false, true}) {
        camera.isOrthographic = isFlat;
        const Transform& t = camera.GetTransform();
        const Vec3 ahead = t.GetPosition() + t.GetForward() * 12.0f;
        // The third number is the distance ahead of the camera, not a depth between 0 and 1.
        // Straight ahead is the middle, which is 500, 1000 on the screen.
        ExpectNear(camera.WorldToViewport(ahead), {0.5f, 0.5f, 12});
        ExpectNear(camera.WorldToScreen(ahead), {500, 1000, 12});
        // Right and up on the screen are the camera's own right and up.
        const Vec3 aside = camera.WorldToViewport(ahead + t.GetRight() + t.GetUp());
        EXPECT_GT(aside.x, 0.5f);
        EXPECT_GT(aside.y, 0.5f);
        EXPECT_LT(camera.WorldToViewport(t.GetPosition() - t.GetForward()).z, 0);
        // The second place lies outside the view on purpose: the way there and back must hold
        // beyond the edges too.
        for (const Vec3 place : {Vec3(0.1f, 0.9f, 5), Vec3(1.4f, -0.2f, 30)})
            ExpectNear(camera.WorldToViewport(camera.ViewportToWorld(place)), place);
    }
}

TEST_F(RenderCamera, SeesWhatReachesIntoTheView) {
    const auto boxAt = [&](float x, float y) {
        return Bounds{camera.ViewportToWorld({x, y, 20}), Vec3(0.5f)};
    };
    EXPECT_TRUE(camera.Sees(boxAt(0.5f, 0.5f)));
    // The centre is just off the left edge, but the box still reaches in. At -0.3 it no longer
    // does.
    EXPECT_TRUE(camera.Sees(boxAt(-0.01f, 0.5f)));
    EXPECT_FALSE(camera.Sees(boxAt(-0.3f, 0.5f)));
    EXPECT_FALSE(camera.Sees(boxAt(0.5f, 1.2f)));
    const Transform& t = camera.GetTransform();
    EXPECT_FALSE(camera.Sees({t.GetPosition() - t.GetForward() * 20.0f, Vec3(0.5f)}));

    // The normals point into the view, so the left plane's looks right and the bottom one's looks
    // up.
    const auto planes = camera.GetSidePlanes(); // left, right, bottom, top
    EXPECT_GT(glm::dot(planes[0].normal, t.GetRight()), 0);
    EXPECT_LT(glm::dot(planes[1].normal, t.GetRight()), 0);
    EXPECT_GT(glm::dot(planes[2].normal, t.GetUp()), 0);
    EXPECT_LT(glm::dot(planes[3].normal, t.GetUp()), 0);
}

TEST_F(RenderCamera, TheRunningOneWithTheHighestPriorityShowsTheWorld) {
    auto& second = world.Create("Second").Add<Camera>();
    // Both have the same priority here, and the one created first shows the world.
    EXPECT_EQ(Camera::Main(world), &camera);
    second.priority = 1;
    EXPECT_EQ(Camera::Main(world), &second);
    second.SetEnabled(false);
    EXPECT_EQ(Camera::Main(world), &camera);
    // The destroyed camera drops out at once, without the end of a frame, and the second is still
    // disabled, so none is left.
    camera.GetObject().Destroy();
    EXPECT_EQ(Camera::Main(world), nullptr);
}

TEST_F(RenderCamera, TheShadowMapHoldsAllThatCanCastAShadowIntoTheView) {
    camera.GetTransform().SetPose({0, 20, -12}, FromEuler({55, 0, 0}));
    const Bounds trees{{0, 2, 0}, {9, 2, 13}};
    const Mat4 toMap = ShadowMap::Aim(camera, glm::normalize(Vec3(-0.4f, 1, -0.3f)), trees);
    for (const Vec2 corner : {Vec2(0.1f), Vec2(0.9f), Vec2(0.1f, 0.9f), Vec2(0.5f)}) {
        const Vec3 from = camera.GetTransform().GetPosition(),
                   ray = camera.ViewportToWorld({corner, 1}) - from;
        // Follows the ray down to height 0. From a height of 20, a ray that falls 0.8 per step
        // takes 25 steps, so its length does not matter.
        const Vec3 ground = from + ray * (from.y / -ray.y);
        // Spots outside the trees' bounds are skipped, because the map is aimed for what stands
        // within them.
        if (!trees.Contains({ground.x, 1, ground.z})) continue;
        for (const float height : {0.0f, 4.0f}) {
            const Vec3 place = TransformPoint(toMap, ground + Up * height);
            // All three axes must lie within 0 and 1, so the depth is checked as well as the place
            // on the map.
            for (int i = 0; i < 3; ++i) EXPECT_TRUE(place[i] >= 0 && place[i] <= 1) << i << ": " << place[i];
        }
    }
}

} // namespace

/*
 * Draws small scenes into an offscreen display and reads the dots back, to check crowds, smooth
 * edges, textures, shader faults and the gaps that open a view. Tests place the fixture's squares
 * and set up their white material, then Draw shows the world and captures the picture. The display
 * may fail to open, so each test asserts it before it draws. The view is 10 units in 200 dots, so
 * 20 dots make a unit in the checks.
 */
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/render/Camera.h"
#include "engine/render/Display.h"
#include "engine/render/InstanceBatch.h"
#include "engine/render/gl/GlObjects.h"
#include "engine/scene/World.h"

#include <gmock/gmock.h>

#include <algorithm>

using namespace Engine;

namespace {

/// Flat white squares before a black background, 10 units wide in 200 dots.
struct RenderPicture : testing::Test {
    std::string reason;
    // Declared before the world and the squares, so it is destroyed after them. On failure it is
    // null and the reason tells why.
    std::unique_ptr<Display> display = Display::Open({"", 200, 200, true}, reason);
    World world;
    std::shared_ptr<Material> white = std::make_shared<Material>();
    // Stands after the world and the material because it is built from both.
    InstanceBatch squares{
        world.graphics,
        std::make_shared<Mesh>(MeshData{.positions = {{0, 0, 0}, {0, 1, 0}, {1, 0, 0}, {1, 1, 0}},
                                        .uvs = {{0, 0}, {0, 1}, {1, 0}, {1, 1}},
                                        .parts = {{0, 1, 2, 2, 1, 3}}}),
        {white}};

    RenderPicture() {
        white->shading = Shading::Unlit;
        white->isTwoSided = true;
        world.graphics.screenSize = {200, 200};
        auto& camera = world.Create("Camera").Add<Camera>();
        camera.isOrthographic = true;
        camera.background = {0, 0, 0, 1};
        // From 5, 5 the view covers 0 to 10 both ways, so the world's x, y is the dot 20x, 20y,
        // and row 0 of a picture is at the bottom.
        camera.GetTransform().SetPosition({5, 5, -5});
    }
    Picture Draw() {
        // The tests move squares freely, so the bounds are brought up to date before the world is
        // shown.
        squares.RecalculateBounds();
        display->Show(world);
        return display->GetRenderer().Capture();
    }
};

TEST_F(RenderPicture, ACrowdIsDrawnWholeHoweverLargeItIs) {
    ASSERT_TRUE(display) << reason;
    world.graphics.quality = Quality::Low;
    Random random(1);
    std::vector<bool> isLight(2500);
    squares.Resize(isLight.size());
    // Fifty to a row: square 137 is in column 37 of row 2, at 7.4, 0.4.
    const auto getPlace = [](std::size_t i) { return Vec2(i % 50, i / 50) * 0.2f; };
    for (std::size_t i = 0; i < isLight.size(); ++i) {
        isLight[i] = random.Float() < 0.5f;
        squares.Change(i).SetPose(Compose(Vec3(getPlace(i), 0), Quat(1, 0, 0, 0), Vec3(0.2f)));
        squares.Change(i).tint = isLight[i] ? 0xFFFFFFFF : 0xFF000000;
    }
    // The smaller count comes second, so squares left over from the larger crowd would show up as
    // wrong.
    for (const std::size_t count : {std::size_t(2500), std::size_t(700)}) {
        squares.Resize(count);
        const Picture picture = Draw();
        int wrong = 0;
        for (std::size_t i = 0; i < isLight.size(); ++i) {
            // A square is 4 dots wide, and 2 more dots lead to its middle: 7.4, 0.4 becomes 150,
            // 10.
            const Vec2 dot = getPlace(i) * 20.0f + 2.0f;
            wrong += (picture.At(int(dot.x), int(dot.y))[0] > 128) != (i < count && isLight[i]);
        }
        EXPECT_EQ(wrong, 0) << "of " << count;
    }
}

TEST_F(RenderPicture, EdgesAreSmooth) {
    ASSERT_TRUE(display) << reason;
    squares.Resize(1);
    for (const float turn : {4.0f, 30.0f}) { // long steps and short ones
        squares.Change(0).SetPose(Compose({3, 2, 0}, FromEuler({0, 0, turn}), Vec3(5)));
        for (const Quality quality : {Quality::High, Quality::Low}) {
            world.graphics.quality = quality;
            const Picture picture = Draw();
            int between = 0;
            for (std::size_t i = 0; i < picture.pixels.size(); i += 4)
                between += picture.pixels[i] > 0 && picture.pixels[i] < 255;
            // Four edges of 5 units make about 400 dots of edge, and more than 200 dots must be
            // neither black nor white.
            EXPECT_GT(between, 200) << turn << " degrees";
            EXPECT_EQ(picture.At(95, 90)[0], 255);
            EXPECT_EQ(picture.At(5, 5)[0], 0);
        }
    }
}

TEST_F(RenderPicture, AFinePatternSeenFromAfarIsAnEvenTone) {
    ASSERT_TRUE(display) << reason;
    Picture pattern(96, 60);
    for (int y = 0; y < pattern.height; ++y)
        for (int x = 0; x < pattern.width; ++x)
            std::fill_n(pattern.At(x, y), 4, std::uint8_t((x + y) % 2 ? 0 : 255));
    // The fill above wrote all four channels, which left the black dots transparent, so alpha is
    // made full again.
    for (std::size_t i = 3; i < pattern.pixels.size(); i += 4) pattern.pixels[i] = 255;
    white->texture = std::make_shared<Texture>(std::move(pattern));
    squares.Resize(1);
    // One unit is 20 dots, so a dot covers nearly 5 by 3 dots of the pattern and has to blend
    // them.
    squares.Change(0).SetPose(Compose({4.5f, 4.5f, 0}, NoRotation, Vec3(1)));
    const Picture picture = Draw();
    // Half the light comes to 186 with a gamma of 2.2 (255 * 0.5^(1/2.2)), while averaging the
    // stored bytes would give about 128. The range keeps clear of the square's edges at 90 and
    // 110.
    for (int y = 94; y < 106; ++y)
        for (int x = 94; x < 106; ++x) EXPECT_NEAR(picture.At(x, y)[0], 186, 6) << x << ", " << y;
}

TEST_F(RenderPicture, OnlyTheWrittenPartsOfATextureAreBroughtAnew) {
    ASSERT_TRUE(display) << reason;
    Picture paper(10, 10);
    paper.pixels.assign(paper.pixels.size(), 255);
    const auto texture = std::make_shared<Texture>(paper);
    texture->hasMipmaps = false;
    white->texture = texture;
    squares.Resize(1);
    squares.Change(0).SetPose(Compose(Vec3(0), NoRotation, Vec3(10)));
    const auto expectBlack = [&](std::initializer_list<std::pair<int, int>> places) {
        const Picture picture = Draw();
        for (int y = 0; y < 10; ++y)
            for (int x = 0; x < 10; ++x) {
                const bool isBlack = std::ranges::find(places, std::pair(x, y)) != places.end();
                // A dot of the paper is 20 dots wide on the screen, and 10 more lead to its
                // middle.
                EXPECT_EQ(picture.At(x * 20 + 10, y * 20 + 10)[0] < 128, isBlack) << x << ", " << y;
            }
    };
    const auto paint = [&](int x, int y) {
        // Change is told the one dot that will be written. Three channels are set, so alpha stays
        // full.
        std::fill_n(texture->Change({x, y, 1, 1}).At(x, y), 3, std::uint8_t(0));
    };
    // The first drawing brings the whole white paper, so the later ones depend on the changes
    // alone.
    expectBlack({});
    paint(2, 7);
    paint(5, 1);
    // Two separate places are written between drawings, and neither may be lost. The next step
    // then checks that bringing a third leaves them as they were.
    expectBlack({{2, 7}, {5, 1}});
    paint(9, 9);
    expectBlack({{2, 7}, {5, 1}, {9, 9}});
}

TEST_F(RenderPicture, AShaderThatDoesNotCompileIsNamed) {
    ASSERT_TRUE(display) << reason;
    std::string heard;
    const auto log = Log::OnWritten().Subscribe([&](LogLevel, const std::string& text) { heard += text; });
    // The count is shared by the whole process, so it is compared with its value before.
    const int faults = Content::GetFaultCount();
    GlProgram("Sky", "void main() { gl_Position = nowhere; }", "void main() {}");
    EXPECT_THAT(heard, testing::AllOf(testing::HasSubstr("Sky"), testing::HasSubstr("nowhere")));
    EXPECT_EQ(Content::GetFaultCount(), faults + 1); // and so the exit code is 1
}

TEST_F(RenderPicture, WhatStandsInFrontOfThePlaceInSightIsSeenThrough) {
    ASSERT_TRUE(display) << reason;
    world.graphics.quality = Quality::Low;
    white->shading = Shading::Lit;
    auto& camera = *Camera::Main(world);
    // The place is straight ahead, so it falls on the middle dot, 100, 100. The camera is at depth
    // -5, which puts depth 0 between the two and 24 behind the place.
    camera.inSight = {5, 5, 20};
    camera.inSightRadius = 2;
    squares.Resize(1);
    const struct {
        const char* what;
        float depth;
        bool stands, hasGaps;
    } cases[] = {{"a thing in front", 0, true, true},
                 {"a thing behind", 24, true, false},
                 {"the saw itself", 19, true, false},
                 {"the ground", 0, false, false}};
    for (const auto& [what, depth, stands, hasGaps] : cases) {
        squares.castsShadow = stands;
        squares.Change(0).SetPose(Compose({0, 0, depth}, NoRotation, Vec3(10)));
        const Picture picture = Draw();
        // A lit square need not be fully white, so a dot far from the middle serves as the measure
        // of an unbroken surface.
        const float whole = picture.At(15, 15)[0];
        float open = 0, openAside = 0;
        for (int y = 10; y < 190; ++y)
            for (int x = 10; x < 190; ++x) {
                const float aside = glm::distance(Vec2(x, y), Vec2(100)) / 20;
                // A whole dot gives 0 and a black one 1, so the sums count missing dots, with
                // partly dark ones as fractions.
                const float missing = 1 - float(picture.At(x, y)[0]) / whole;
                if (aside < 1) open += missing;
                if (aside > 2.1f) openAside += missing;
            }
        // Divides by the dots in a circle of one unit, about 1257. Three quarters of them are open
        // in front of the place.
        const float share = open / (Pi * 20 * 20);
        EXPECT_NEAR(share, hasGaps ? 0.75f : 0, 0.05f) << what;
        // This is a sum and not a share: beyond 2.1 units, just outside the radius, no more than
        // one dot in total may be missing.
        EXPECT_NEAR(openAside, 0, 1) << what;
    }
}

} // namespace

/*
 * Makes icons for unit types and checks how they are taken, trimmed, kept and coloured. A fake
 * renderer stands in for the real one, counts the photographs and returns a picture of known
 * shape, so sizes and cache hits can be checked exactly. Grass goes another way and is coloured
 * from pictures without a photograph. The last tests call the two picture functions directly on a
 * few pixels.
 */
#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "engine/scene/World.h"
#include "presentation/icons/IconPictures.h"
#include "presentation/icons/IconsPool.h"
#include "presentation/units/UnitBehaviour.h"

#include <gtest/gtest.h>

namespace View::Units {
namespace {

/// Every photograph is a lit square in the middle of nothing.
struct FakeRenderer final : Renderer {
    // The first number adds up over a whole test, while the second starts again with each
    // photograph.
    int photographs = 0, renderersSeen = 0;

    void Draw(World&) override {}
    Picture Capture() override { return {}; }
    Picture Photograph(World& world, const Camera& camera, int width, int height) override {
        ++photographs;
        renderersSeen = 0;
        // Counts the renderers that the camera could see. The shift binds tighter than the &, so
        // each one adds the bit of its own layer: 1 if the camera draws it, otherwise 0.
        for (const auto* renderer : world.graphics.meshes)
            renderersSeen += camera.layers >> renderer->GetObject().layer & 1;
        Picture picture(width, height);
        // Rows 100 to 149 and columns 80 to 179 become opaque, which leaves 100 × 50 after
        // trimming. The picture asked for must be at least 180 wide and 150 high.
        for (int y = 100; y < 150; ++y)
            for (int x = 80; x < 180; ++x) picture.At(x, y)[3] = 255;
        return picture;
    }
};

struct IconsTest : testing::Test {
    World world;
    FakeRenderer renderer;
    // Declared after the world and the renderer, so it is destroyed before them.
    IconsPool pool{world, "icons/studio"};

    IconsTest() { world.graphics.renderer = &renderer; }

    static UnitType Type(const std::string& view, std::vector<std::string> variants = {}) {
        return {UnitTypeSerialized{TemplateAsset("views/" + view), std::move(variants)}, nullptr};
    }
    static UnitType Type(int index) {
        // Distinct views, so that each index is an icon of its own. Valid indices run from 0 to
        // 17.
        static const char* const Views[] = {"tree",  "bush",     "crate", "barrel", "rock",  "boulder",
                                            "stump", "mushroom", "bench", "fence",  "shed",  "pine",
                                            "palm",  "cactus",   "coin",  "bomb",   "apple", "hay_bale"};
        return Type(Views[index]);
    }
};

TEST_F(IconsTest, APhotographShowsTheModelAloneAndIsTrimmed) {
    // A stranger in the same world that must not get into the photograph. The count of 1 below is
    // the crate alone.
    world.Create("Somebody else").Add<MeshRenderer>("models/tree", std::vector<Asset<Material>>{"model"});
    const Asset<Texture> icon = Type("crate").CreateIcon();
    ASSERT_TRUE(icon);
    EXPECT_EQ(icon->GetWidth(), 100);
    EXPECT_EQ(icon->GetHeight(), 50);
    EXPECT_EQ(renderer.renderersSeen, 1);
    // The studio's objects leave at the end of the frame. The one mesh that remains is the
    // stranger.
    world.EndFrame();
    EXPECT_EQ(world.graphics.meshes.size(), 1u) << "the studio is cleared away";
}

TEST_F(IconsTest, FifteenAreKeptAndWhatIsShownOutlivesThem) {
    const Asset<Texture> shown = Type(0).CreateIcon();
    for (int i = 1; i < 15; ++i) Type(i).CreateIcon();
    // Types 0 to 14 fill the pool with 15 photographs. Asking twice more for the last one must
    // give the same texture and take no new picture.
    EXPECT_EQ(Type(14).CreateIcon().Get(), Type(14).CreateIcon().Get());
    EXPECT_EQ(renderer.photographs, 15);
    // The sixteenth photograph pushes out type 0, the oldest. Asking for type 0 again then takes
    // the seventeenth and gives another texture than the one still held.
    Type(15).CreateIcon();
    EXPECT_EQ(shown->GetWidth(), 100) << "the oldest has gone from the pool, not from the screen";
    EXPECT_NE(Type(0).CreateIcon().Get(), shown.Get());
    EXPECT_EQ(renderer.photographs, 17);
}

TEST_F(IconsTest, WithoutARendererThereIsNoneYet) {
    world.graphics.renderer = nullptr;
    EXPECT_FALSE(Type("crate").CreateIcon());
    world.graphics.renderer = &renderer;
    EXPECT_TRUE(Type("crate").CreateIcon()) << "a failure is not remembered";
}

TEST_F(IconsTest, GrassIsPaintedInItsColours) {
    const Asset<Texture> green = Type("grass_field").CreateIcon(),
                         autumn = Type("grass_field", {"Autumn"}).CreateIcon();
    ASSERT_TRUE(green && autumn);
    EXPECT_EQ(renderer.photographs, 0);
    EXPECT_NE(green->GetPicture().pixels, autumn->GetPicture().pixels);
}

TEST(IconPicturesTest, AMaskLeadsFromOneColourToTheOther) {
    Picture mask(3, 1);
    // Red runs over 100, 150, 200 and alpha over 0, 100, 200.
    for (int x = 0; x < 3; ++x) {
        mask.At(x, 0)[0] = std::uint8_t(100 + x * 50);
        mask.At(x, 0)[3] = std::uint8_t(x * 100);
    }
    // The mask's own range is stretched from 0 to 1, so 150 lies halfway between 100 and 200 and
    // gives 127 of each colour, rounded down. Alpha passes through unchanged.
    const std::vector<std::uint8_t> expected{255, 0, 0, 0, 127, 0, 127, 100, 0, 0, 255, 200};
    EXPECT_EQ(ColorByMask(mask, {1, 0, 0}, {0, 0, 1}).pixels, expected);
    // Lowest and highest are now equal, so there is no range to divide by, and the first colour is
    // taken.
    for (int x = 0; x < 3; ++x) mask.At(x, 0)[0] = 7;
    EXPECT_EQ(ColorByMask(mask, {1, 0, 0}, {0, 0, 1}).At(2, 0)[0], 255) << "an even mask has one colour";
}

TEST(IconPicturesTest, BordersAreCutOffByNumberToo) {
    Picture picture(4, 3);
    picture.At(1, 2)[0] = 9;
    // Of 4 columns 1 and 2 are cut off, and of 3 rows 0 and 1, which leaves 1 × 2. The marked
    // pixel at (1, 2) moves to (0, 1), so the one row goes from the side where y is 0.
    const Picture inner = CutBorders(picture, {false, 1, 2, 0, 1});
    EXPECT_EQ(inner.width, 1);
    EXPECT_EQ(inner.height, 2);
    EXPECT_EQ(inner.At(0, 1)[0], 9);
    // The marked pixel has red but no alpha, and the automatic cut goes by what is visible.
    EXPECT_TRUE(CutBorders(picture, {.isAutoCutEmptyBorders = true}).pixels.empty()) << "nothing to see";
}

} // namespace
} // namespace View::Units

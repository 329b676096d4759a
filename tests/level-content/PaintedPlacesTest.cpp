/*
 * Checks how a picture becomes places in a rectangle around the origin. Paint makes a small
 * picture of letters and a creator that holds it as a texture. Asked with a distance and a config,
 * the creator gives positions with the colours found there and leaves out clear pixels.
 */
#include "engine/core/Random.h"
#include "level-content/placement/ByImagePositionsCreator.h"

#include <gmock/gmock.h>

using namespace View::Level;
using namespace Engine;
using testing::ElementsAre;

namespace {

const Color Red{1, 0, 0, 1}, Green{0, 1, 0, 1}, Nothing{0, 0, 0, 0};

/// Rows from the smallest z on: 'r' and 'g' are colours, everything else is clear.
ByImagePositionsCreator Paint(const std::vector<std::string>& rows) {
    // The first row sets the width, so there has to be one, and the others must be at least as
    // long.
    Picture picture(int(rows.front().size()), int(rows.size()));
    for (int y = 0; y < picture.height; ++y)
        for (int x = 0; x < picture.width; ++x) {
            const char paint = rows[std::size_t(y)][std::size_t(x)];
            const Color color = paint == 'r' ? Red : paint == 'g' ? Green : Nothing;
            std::uint8_t* pixel = picture.At(x, y);
            for (float channel : {color.r, color.g, color.b, color.a}) *pixel++ = std::uint8_t(channel * 255);
        }
    ByImagePositionsCreator creator;
    creator.texture = std::make_shared<Texture>(std::move(picture));
    creator.aspectSize = float(rows.size()); // a pixel is a unit
    return creator;
}

/// The places as "x z", from a start half a pixel inside the rectangle's corner.
std::vector<std::pair<float, float>> Places(const ByImagePositionsCreator& creator,
                                            const ImagePlacementConfig& config, float distance = 1) {
    std::vector<std::pair<float, float>> places;
    for (const PaintedPlace& place : creator.GetLocalPositions(Vec3(distance), Vec3(0), config))
        places.emplace_back(place.position.x, place.position.z);
    return places;
}

} // namespace

// Two pixels a side make a rectangle from -1 to 1, with three places a side at a distance of 1.
// Two of the nine read the clear pixel and drop out. The order is by x first, then by z.
TEST(PaintedPlaces, StandColumnByColumnWithTheirColours) {
    const auto creator = Paint({"r.", "gg"});
    const auto places = creator.GetLocalPositions(Vec3(1), Vec3(0), {});
    std::vector<std::pair<Vec3, Color>> found;
    for (const PaintedPlace& place : places) found.emplace_back(place.position, place.color);
    // The rectangle's far sides read the last pixels.
    EXPECT_THAT(found, ElementsAre(std::pair(Vec3(-1, 0, -1), Red), std::pair(Vec3(-1, 0, 0), Green),
                                   std::pair(Vec3(-1, 0, 1), Green), std::pair(Vec3(0, 0, 0), Green),
                                   std::pair(Vec3(0, 0, 1), Green), std::pair(Vec3(1, 0, 0), Green),
                                   std::pair(Vec3(1, 0, 1), Green)));
}

TEST(PaintedPlaces, AColourMayGrowAndShrink) {
    const auto creator = Paint({".....", ".rrr.", ".rrr.", ".rrr.", "....."});
    ImagePlacementConfig config;
    config.useColorFilter = true;
    config.targetColor = Red;
    // The patch of 3 by 3 gains or loses a pixel at each side: 3 + 2 * spread gives sides of 3, 5,
    // 7 and 1, and at -2 nothing is left.
    const auto count = [&](int spread) {
        config.colorSpreadPixels = spread;
        return Places(creator, config).size();
    };
    EXPECT_EQ(count(0), 9u);
    EXPECT_EQ(count(1), 25u);
    EXPECT_EQ(count(2), 49u); // a ring beyond the picture
    EXPECT_EQ(count(-1), 1u);
    EXPECT_EQ(count(-2), 0u);
    config.targetColor = Green;
    EXPECT_EQ(count(0), 0u);
}

TEST(PaintedPlaces, FaintPaintIsNone) {
    auto creator = Paint({"r"});
    Picture picture = creator.texture->GetPicture();
    // 127 / 255 is just below a half and still counts, so the limit is not an exact 0.5.
    for (const auto& [alpha, isThere] : {std::pair(127, true), std::pair(126, false)}) {
        picture.pixels[3] = std::uint8_t(alpha);
        creator.texture->SetPicture(picture);
        EXPECT_EQ(!Places(creator, {}).empty(), isThere) << alpha;
    }
}

TEST(PaintedPlaces, QualityAndDistanceSetTheStep) {
    const auto creator = Paint({"rr", "rr"});
    ImagePlacementConfig config;
    // Twice the quality halves the step: 2 / 0.5 + 1 = 5 places a side.
    config.quality = 2;
    EXPECT_EQ(Places(creator, config).size(), 25u);
    EXPECT_EQ(Places(creator, {}, 0).size(), 40u * 40u); // never less than 0.05
}

TEST(PaintedPlaces, NeitherAnEmptyRectangleNorAHugeOneHangs) {
    auto creator = Paint({"rr", "rr"});
    creator.shouldPreserveAspect = false;
    EXPECT_TRUE(Places(creator, {}).empty());
    // In floats -5e8 + 1 is -5e8 again, so a walk in steps of 1 from the edge would not get ahead,
    // let alone end.
    creator.worldSize = {1e9f, 1e9f};
    EXPECT_TRUE(Places(creator, {}).empty());
    creator.worldSize = {1e-30f, 1e-30f};
    EXPECT_LE(Places(creator, {}).size(), 4u);
}

TEST(PaintedPlaces, TheColoursOfAPictureAreListed) {
    EXPECT_THAT(Paint({"rrg", "rr."}).ScanColors(), ElementsAre(Red, Green));
    auto creator = Paint({"rrg", "rr."});
    // Red fills 4 of the 6 pixels and green 1, so a limit of a half keeps red alone.
    creator.minFrequency = 0.5f;
    EXPECT_THAT(creator.ScanColors(), ElementsAre(Red));
}

/*
 * Checks where spawners put things when a level is turned, mirrored or both. The variants below go
 * through one Spawn helper, and the places it returns are compared with hand-worked positions or
 * with the plain result passed through Apply. Single things and preset points gain the level's
 * turn in their own yaw, while things that fill a figure keep the preset's yaw and only change
 * position.
 */
#include "level-content/spawners/Spawners.h"

#include "level-content/figures/SquareFigure.h"
#include "tests/level-content/Figures.h"

using namespace Engine;
using namespace View::Level;
using namespace View::Level::Presets;

namespace {

// Turns about the vertical through x 10 and takes +z to +x: (10, 0, 5) becomes (15, 0, 0).
const Game::MatrixRotateAroundInfo QuarterTurn{{10, 0, 0}, 90};
// Reflects x about 10, so 12 becomes 8, and leaves y and z alone.
const Game::MirrorLevelInfo MirrorByX{{10, 0, 0}, {1, 0, 0}};
// Both turns first and mirrors second: (10, 0, 5) goes to (15, 0, 0) and then to (5, 0, 0).
const LevelVariant Plain, Turned{QuarterTurn, {}}, Mirrored{{}, MirrorByX}, Both{QuarterTurn, MirrorByX};

SpawnResult Spawn(const ISpawner& spawner, const LevelPlace& parent, const LevelVariant& variant,
                  float distance = 1) {
    return spawner.CalculatePositions(parent, Vec3(distance), Vec3(0), ParentRotationGetter(),
                                      CustomScaleGetter(Vec3(1)), variant);
}

float Yaw(const SpawnInfo& place) { return ToEuler(place.rotation).y; }

std::shared_ptr<IFigureCreator> Square(Vec2 size) {
    auto creator = std::make_shared<QorCommon::CustomTypes::Figures::SquareFigureCreator>();
    creator->size = size;
    creator->SetModifierXyToXZ();
    return creator;
}

} // namespace

TEST(Spawners, ASingleThingMovesWithTheLevel) {
    const LevelPlace parent{{10, 0, 5}, {0, 30, 0}};
    const std::tuple<const LevelVariant&, Vec3, float> cases[] = {{Plain, {10, 0, 5}, 30},
                                                                  {Turned, {15, 0, 0}, 120},
                                                                  {Mirrored, {10, 0, 5}, 30},
                                                                  {Both, {5, 0, 0}, 120}};
    // An empty list has to act like the single spawner: one thing at the preset itself.
    const std::vector<SpawnPoint> noPoints;
    for (const auto& [variant, position, yaw] : cases)
        for (const SpawnResult& result :
             {Spawn(SingleSpawner(), parent, variant), Spawn(ByPointsSpawner(noPoints), parent, variant)}) {
            ASSERT_EQ(result.places.size(), 1u);
            ExpectNear(result.places[0].position, position);
            EXPECT_NEAR(Yaw(result.places[0]), yaw, 1e-3f);
            ExpectNear(result.bounds.Size(), {0, 1, 0});
        }
}

TEST(Spawners, PointsStandAgainstTheirPresetAndAreTurnedRatherThanMirrored) {
    const LevelPlace parent{{10, 0, 0}, {0, 90, 0}};
    const std::vector<SpawnPoint> points{{{{0, 0, 2}, {0, 45, 0}}}, {{{1, 0, 0}, {}}}};
    // Offsets turn with the preset: (0, 0, 2) at yaw 90 becomes (2, 0, 0), hence (12, 0, 0), and
    // the yaws add up to 90 + 45. In the last row the turn wins over the mirror: the second point
    // is at (9, 0, 0), as in Turned, and not at (11, 0, 0).
    const std::tuple<const LevelVariant&, Vec3, Vec3, float> cases[] = {
        {Plain, {12, 0, 0}, {10, 0, -1}, 135},
        {Turned, {10, 0, -2}, {9, 0, 0}, 225},
        {Mirrored, {8, 0, 0}, {10, 0, -1}, 135},
        {Both, {10, 0, -2}, {9, 0, 0}, 225}};
    for (const auto& [variant, first, second, yaw] : cases) {
        const SpawnResult result = Spawn(ByPointsSpawner(points), parent, variant);
        ASSERT_EQ(result.places.size(), 2u);
        ExpectNear(result.places[0].position, first);
        ExpectNear(result.places[1].position, second);
        EXPECT_NEAR(Yaw(result.places[0]), yaw, 1e-3f);
        ExpectNear(result.bounds.Size(), glm::abs(first - second) + Vec3(0, 1, 0));
    }
}

TEST(Spawners, AFilledFigureMovesWithTheLevelButThingsKeepTheirTurn) {
    const LevelPlace parent{{12, 0, 0}, {0, 90, 0}};
    const FigureSpawner spawner(Square({2, 4}));
    const SpawnResult plain = Spawn(spawner, parent, Plain);
    // A step of 1 over 2 by 4, with both edges taken, gives 3 * 5 places.
    ASSERT_EQ(plain.places.size(), 15u);
    for (const LevelVariant& variant : {Turned, Mirrored, Both}) {
        const SpawnResult result = Spawn(spawner, parent, variant);
        ASSERT_EQ(result.places.size(), plain.places.size());
        for (std::size_t i = 0; i < result.places.size(); ++i) {
            ExpectNear(result.places[i].position, variant.Apply(plain.places[i].position));
            EXPECT_NEAR(Yaw(result.places[i]), 90, 1e-3f);
        }
    }
}

TEST(Spawners, WithoutAnyPlaceThereIsOneThingAtThePreset) {
    const LevelPlace parent{{12, 0, 3}, {}};
    ImagePlacementConfig noPicture;
    // With no figure or no picture the variant is not applied: the thing stays at (12, 0, 3) even
    // in a turned level.
    ExpectNear(Spawn(FigureSpawner(nullptr), parent, Turned).places.at(0).position, parent.position);
    ExpectNear(Spawn(ByImageSpawner(noPicture), parent, Turned).places.at(0).position, parent.position);

    // A picture that yields no places still goes through the variant: (12, 0, 3) turns to (13, 0,
    // -2).
    ByImagePositionsCreator clear;
    clear.texture = std::make_shared<Texture>(Picture(2, 2));
    ImagePlacementConfig clearPicture;
    clearPicture.creator = &clear;
    ExpectNear(Spawn(ByImageSpawner(clearPicture), parent, Turned).places.at(0).position,
               Turned.Apply(parent.position));
}

TEST(Spawners, APictureMovesWithTheLevel) {
    Picture picture(2, 1);
    picture.At(1, 0)[0] = picture.At(1, 0)[3] = 255; // the right half is red
    ByImagePositionsCreator creator;
    creator.texture = std::make_shared<Texture>(picture);
    ImagePlacementConfig placement;
    placement.creator = &creator;
    const LevelPlace parent{{12, 0, 3}, {0, 90, 0}};
    const SpawnResult plain = Spawn(ByImageSpawner(placement), parent, Plain, 0.5f);
    // The red half covers 1 by 1, so a step of 0.5 gives 3 * 3 places. The first is (0, 0, -0.5)
    // from the preset, which yaw 90 turns to (-0.5, 0, 0).
    ASSERT_EQ(plain.places.size(), 9u);
    EXPECT_EQ(plain.colors, std::vector<Color>(9, {1, 0, 0, 1}));
    ExpectNear(plain.places[0].position, {11.5f, 0, 3});
    for (const LevelVariant& variant : {Turned, Mirrored, Both}) {
        const SpawnResult result = Spawn(ByImageSpawner(placement), parent, variant, 0.5f);
        for (std::size_t i = 0; i < plain.places.size(); ++i)
            ExpectNear(result.places.at(i).position, variant.Apply(plain.places[i].position));
    }
}

// Undo has to take the mirror off before the turn: with Both, (1, 2, 3) goes to (13, 2, 9) and
// then to (7, 2, 9).
TEST(LevelVariant, ItCanBeUndone) {
    for (const LevelVariant& variant : {Plain, Turned, Mirrored, Both})
        ExpectNear(variant.Undo(variant.Apply({1, 2, 3})), {1, 2, 3});
}

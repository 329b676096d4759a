/*
 * Checks how a level read from JSON becomes groups of units: which places are cut, how presets
 * share places, what units carry, and whether a turned or mirrored level matches the plain one.
 * Small helpers put the text together, Read makes a level of it, and CreateUnitsGroupAndGoalIds
 * makes groups and goal ids of that. Groups keep the order of the text, which the indices rely on.
 * A field is one unit with its blades in an override, so it is counted through Blades, other units
 * through unitSpawns.
 */
#include "level-content/presets/ImageColorsComponent.h"
#include "level-content/templates/LevelSummary.h"
#include "tests/level-content/LevelTest.h"
#include "tests/level-content/TestView.h"
#include "units/components/CuttableUnitComponent.h"
#include "units/components/InsidePoints.h"

COMPONENT(::TestView)

using namespace Engine;
using namespace Game;
using namespace testing;
using Core::Units::Unit;

namespace {

std::string TreesAt(const std::string& points) {
    return R"({"id": "trees", "unitConfig": "units/plant", "unitType": {"view": "views/tree"},
        "spawnType": "ByPoints", "spawnPoints": )" +
           points + "}";
}
const std::string Trees = TreesAt("[[4, 0, 2], [-1.5, 0, -3]]");

// What is added follows the last member of the object, so it has to bring its own leading comma.
std::string Field(const std::string& more) {
    return R"({"id": "meadow", "unitConfig": "units/field", "unitType": {"view": "views/grass"},
        "spawnType": "ByFigure", "figureCreator": {"type": "Square", "size": [10, 20]})" +
           more + "}";
}

std::vector<Color> Colors(const UnitsGroupConfig& group) {
    // The component is looked up in a built unit, so one is made for the length of the call and
    // the colours go out by value. Without the component the list is empty.
    const Unit unit(*group.unitSpawns.at(0).unitConfig);
    const auto* component = unit.GetUnitComponent<View::Level::Presets::ImageColorsComponent>();
    return component ? *component->colors : std::vector<Color>();
}

using LevelConversion = LevelTest;

} // namespace

TEST_F(LevelConversion, GrassStaysAwayFromWhatItSparesAndFromItsRim) {
    // The field comes first, yet the trees have to stand before it grows.
    const auto level = Read(R"({"presets": [)" + Field(R"(, "cutPositionsFromUnits": ["trees"])") + "," +
                            Trees + R"(], "groups": [{"presets": ["meadow"]}, {"presets": ["trees"]}]})");
    const auto groups = level->CreateUnitsGroupAndGoalIds(true).unitsGroups;
    // Before cutting there are 11 by 21 places, both rims included. Around (4, 2) a block of 3 by
    // 3 is nearer than 2. Around (-1.5, -3) the four columns 0.5 and 1.5 away lose three blades
    // each.
    const auto& blades = Blades(groups.at(0)).positions;
    EXPECT_EQ(groups.at(1).unitSpawns.size(), 2u);
    // A radius of 1 at scale 2: blades stand on whole numbers, 9 of them too near to the first tree and 12 to
    // the other, which stands between two columns.
    EXPECT_EQ(blades.size(), 11u * 21u - 9u - 12u);
    // Exactly 2 away from the tree is far enough, 1 is not.
    EXPECT_THAT(blades, Contains(Vec3(2, 0, 2)));
    EXPECT_THAT(blades, Not(Contains(Vec3(3, 0, 2))));
}

// The field is larger than the island, whose shore is at 4. Blades at 4 would stand on the shore
// itself and go, while those at 2, half a unit from the pond's rim, stay.
TEST_F(LevelConversion, GrassKeepsAStepAwayFromEveryShore) {
    const auto level = Read(R"({
        "playerPosition": [3, 0, 3],
        "environment": {"generators": [{"config": "main", "isRect": true, "size": [8, 8], "cornerRadius": 0,
            "cutouts": [{"points": [[-1.5, 0, -1.5], [1.5, 0, -1.5], [1.5, 0, 1.5], [-1.5, 0, 1.5]]}]}]},
        "presets": [)" + Field("") +
                            R"(], "groups": [{"presets": ["meadow"]}]})");
    // Blades stand on whole numbers: 7 by 7 between the shores, 3 by 3 of them over the pond.
    EXPECT_THAT(Blades(level->CreateUnitsGroupAndGoalIds(true).unitsGroups.at(0)).positions, SizeIs(49 - 9));
}

// The level is created plain and once for each variant, then compared unit by unit and blade by
// blade. That asks for the same order and the same choice of blades, so cutting may not depend on
// which way the level is turned.
TEST_F(LevelConversion, ATurnedAndMirroredLevelIsThePlainOneTurnedAndMirrored) {
    // The trees and the patch lie off whole numbers: a blade exactly on the limit of a cut could
    // fall to either side by rounding once it is turned.
    const auto level = Read(R"({
        "environment": {"generators": [{"config": "main", "isRect": true, "size": [12, 22],
            "cutouts": [{"points": [[-4.5, 0, 5.5], [-1.5, 0, 5.5], [-1.5, 0, 8.5], [-4.5, 0, 8.5]]}]}]},
        "voids": [{"id": "patch", "position": [3, 0, -6], "rotation": [0, 30, 0],
            "figureCreator": {"type": "Square", "size": [2.2, 4.4]}}],
        "byImagePositionsCreators": [{"id": "picture", "texture": "pictures/quarters", "aspectSize": 8}],
        "presets": [)" + Field(R"(, "cutPositionsFromUnits": ["trees", "painted"],
            "cutPositionsFromVoid": ["patch"])") +
                            "," + TreesAt("[[4.1, 0, 2.2], [-1.3, 0, -3]]") + R"(,
            {"id": "painted", "unitConfig": "units/field", "position": [1, 0, 1],
             "unitType": {"view": "views/grass", "unitOverrides": ["Painted"]},
             "spawnType": "ByImage", "imagePlacement": {"creator": "picture"},
             "cutPositionsFromVoid": ["patch"], "cutPositionsFromUnits": ["trees"]},
            {"id": "flowers", "unitConfig": "units/plant", "unitType": {"view": "views/tree"}}],
        "weightablePresets": [{"id": "mix", "position": [2, 0, 2], "weightInfos": [{"preset": "flowers"}],
            "figureCreator": {"type": "Circle", "radius": 2}}],
        "groups": [{"presets": ["meadow"]}, {"presets": ["trees"]}, {"presets": ["painted"]},
            {"presets": ["flowers"]}]})");
    const auto plain = level->CreateUnitsGroupAndGoalIds(true).unitsGroups;
    // The bounds show that something was cut and something is left. Uncut, the meadow has 231
    // places and the painted field 9 by 9 = 81.
    ASSERT_THAT(Blades(plain.at(0)).positions, SizeIs(AllOf(Gt(120u), Lt(210u))));
    ASSERT_THAT(Blades(plain.at(2)).positions, SizeIs(AllOf(Gt(20u), Lt(81u))));

    const MatrixRotateAroundInfo turn{{1, 0, 2}, 90};
    const MirrorLevelInfo mirror{{1, 0, 2}, {1, 0, 1}};
    for (const LevelVariant& variant : {LevelVariant{turn, {}}, LevelVariant{{}, mirror}}) {
        const auto changed = level->CreateUnitsGroupAndGoalIds(true, variant).unitsGroups;
        for (std::size_t i = 0; i < plain.size(); ++i) {
            ASSERT_EQ(changed.at(i).unitSpawns.size(), plain[i].unitSpawns.size());
            for (std::size_t k = 0; k < plain[i].unitSpawns.size(); ++k)
                ExpectNear(changed[i].unitSpawns[k].position, variant.Apply(plain[i].unitSpawns[k].position));
        }
        // These two groups are fields, single units whose blades the loop above does not look at.
        for (const std::size_t field : {0, 2}) {
            const auto &before = Blades(plain[field]).positions, &after = Blades(changed[field]).positions;
            ASSERT_EQ(after.size(), before.size());
            for (std::size_t k = 0; k < before.size(); ++k) ExpectNear(after[k], variant.Apply(before[k]));
        }
        EXPECT_EQ(Colors(changed[2]), Colors(plain[2]));
    }
}

// Colours and positions are two lists matched by index, so a blade that is cut has to take its
// colour along. Otherwise the colours behind it would shift.
TEST_F(LevelConversion, PaintedBladesKeepTheirColourWhenOthersAreCutAway) {
    const auto level = Read(R"({
        "voids": [{"id": "patch", "position": [-2, 0, -2], "figureCreator": {"type": "Circle", "radius": 1.5}}],
        "byImagePositionsCreators": [{"id": "picture", "texture": "pictures/quarters", "aspectSize": 8}],
        "presets": [{"id": "painted", "unitConfig": "units/field",
            "unitType": {"view": "views/grass", "unitOverrides": ["Painted"]},
            "spawnType": "ByImage", "imagePlacement": {"creator": "picture"}, "cutPositionsFromVoid": ["patch"]}],
        "groups": [{"presets": ["painted"]}]})");
    const auto groups = level->CreateUnitsGroupAndGoalIds(true).unitsGroups;
    const auto& blades = Blades(groups[0]).positions;
    const auto colors = Colors(groups[0]);
    // The circle of radius 1.5 around (-2, -2) takes a block of 3 by 3, whose corners are 1.41
    // away.
    ASSERT_EQ(colors.size(), 81u - 9u);
    ASSERT_EQ(blades.size(), colors.size());
    for (std::size_t i = 0; i < blades.size(); ++i) {
        EXPECT_EQ(colors[i].r, blades[i].x >= 0 ? 1 : 0) << i;
        EXPECT_EQ(colors[i].g, blades[i].z >= 0 ? 1 : 0) << i;
    }
}

// The weights are 1, 1 and 2, the first two by default. Of ten places that makes 2.5, 2.5 and 5.
// Both halves go down to 2, and the place left over falls to the last member, which gets 6.
TEST_F(LevelConversion, MembersOfAUnionShareItsPositions) {
    const auto member = [](const std::string& id) {
        return R"({"id": ")" + id + R"(", "unitConfig": "units/plant", "unitType": {"view": "views/tree"}})";
    };
    const auto level =
        Read(R"({"presets": [)" + member("daisy") + "," + member("poppy") + "," + member("tulip") +
             R"(], "weightablePresets": [{"id": "flowers", "position": [0, 0, 7],
            "spawnPoints": [[0,0,0], [1,0,0], [2,0,0], [3,0,0], [4,0,0], [5,0,0], [6,0,0], [7,0,0], [8,0,0], [9,0,0]],
            "weightInfos": [{"preset": "daisy"}, {"preset": "poppy"}, {"preset": "tulip", "weight": 2}]}],
        "groups": [{"presets": ["daisy"]}, {"presets": ["poppy"]}, {"presets": ["tulip"]}]})");
    const auto groups = level->CreateUnitsGroupAndGoalIds(true).unitsGroups;
    EXPECT_THAT(groups[0].unitSpawns, SizeIs(2)); // a quarter of 10 is rounded to the even number
    EXPECT_THAT(groups[1].unitSpawns, SizeIs(2));
    EXPECT_THAT(groups[2].unitSpawns, SizeIs(6));
    // Ten different x show that no place was given out twice.
    std::set<float> places;
    for (const auto& group : groups)
        for (const UnitSpawnInfo& unit : group.unitSpawns) {
            EXPECT_EQ(unit.position.z, 7);
            places.insert(unit.position.x);
        }
    EXPECT_THAT(places, SizeIs(10));
}

TEST_F(LevelConversion, BombsCanBeLeftOutAndTheirGroupStays) {
    const auto level = Read(R"({"presets": [)" + Trees + R"(,
            {"id": "bombs", "unitConfig": "units/bomb", "unitType": {"view": "views/tree"}, "spawnType": "Single"}],
        "groups": [{"presets": ["bombs"], "isGoal": true}, {"presets": ["trees"], "isGoal": true,
                    "isProgressBarGoal": true}]})");
    // Without bombs the first group is empty but keeps its index, so goal id 1 still belongs to
    // the trees.
    const auto [groups, goals] = level->CreateUnitsGroupAndGoalIds(false);
    EXPECT_THAT(goals, ElementsAre("0", "1"));
    EXPECT_THAT(groups[0].unitSpawns, IsEmpty());
    EXPECT_FALSE(groups[0].goal->shouldUseProgressBar);
    EXPECT_TRUE(groups[1].goal->shouldUseProgressBar);
    EXPECT_THAT(level->CreateUnitsGroupAndGoalIds(true).unitsGroups[0].unitSpawns, SizeIs(1));

    const UnitSpawnInfo& tree = groups[1].unitSpawns.at(1);
    EXPECT_EQ(tree.subGroupId, "1g_0p");
    EXPECT_EQ(tree.unitConfig->UniqueId(), "unit_1_1g_0p");
    const Unit unit(*tree.unitConfig);
    EXPECT_TRUE(unit.GetUnitComponent<Core::Units::GoalUnitComponent>());
    // Two trees, each worth 5, pay as one group.
    const auto& zone = *unit.GetUnitComponent<Core::Units::AddExperienceAfterCutComponent>()->zoneConfig;
    EXPECT_EQ(zone.addExperience, 10);
    EXPECT_EQ(zone.divideBy, 2);
}

// Fruits come tree by tree with two points in each, so index 3 is 1 * 2 + 1, the second point of
// the second tree. It hangs (0, 1, -1) from that tree at (-1.5, 0, -3).
TEST_F(LevelConversion, FruitsHangInEachTree) {
    const auto level = Read(R"({"presets": [)" + Trees + R"(,
            {"id": "fruits", "unitConfig": "units/plant", "unitType": {"view": "views/tree"},
             "spawnType": "InOtherUnit",
             "insideOtherUnitPlacementConfig": {"inUnitPreset": "trees", "usePointsCount": 2}}],
        "groups": [{"presets": ["fruits"]}, {"presets": ["trees"]}]})");
    const auto groups = level->CreateUnitsGroupAndGoalIds(true).unitsGroups;
    ASSERT_THAT(groups[0].unitSpawns, SizeIs(4));
    const UnitSpawnInfo& last = groups[0].unitSpawns[3];
    ExpectNear(last.position, {-1.5f, 1, -4});
    const Unit unit(*last.unitConfig);
    const auto* connected = unit.GetUnitComponent<Core::Units::ConnectedToInsidePointsUnitComponent>();
    EXPECT_EQ(connected->connectedUnitId, groups[1].unitSpawns[1].unitConfig->UniqueId());
    EXPECT_EQ(connected->connectedPointIndex, 1);
}

// The field's corners are about 11.2 from its middle, well within the radius of 30. No unit may
// appear, not even one with an empty list of blades.
TEST_F(LevelConversion, AFieldWithoutBladesIsNoUnit) {
    const auto level = Read(R"({"presets": [)" + Field(R"(, "cutPositionsFromVoid": ["all"])") + R"(],
        "voids": [{"id": "all", "figureCreator": {"type": "Circle", "radius": 30}}],
        "groups": [{"presets": ["meadow"], "isGoal": true}]})");
    EXPECT_THAT(level->CreateUnitsGroupAndGoalIds(true).unitsGroups[0].unitSpawns, IsEmpty());
    std::vector<std::string> problems;
    EXPECT_EQ(View::Level::Summarize(*level, problems).blades, 0);
    EXPECT_THAT(problems, Contains("groups[0] (meadow): a goal without units"));
}

TEST_F(LevelConversion, ReadingALevelLeavesTheDrawsOfTheGameAlone) {
    // Seeding comes before reading: if Read took a number from the shared source, Next would give
    // a later one of the sequence and not the first.
    Random::Shared().Seed(5);
    const auto expected = Random(5).Next();
    Read(R"({"presets": [)" + Trees + R"(], "groups": [{"presets": ["trees"]}]})");
    EXPECT_EQ(Random::Shared().Next(), expected);
}

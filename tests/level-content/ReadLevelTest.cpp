/*
 * Checks what reading does with a level beyond parsing it: it tells mistakes with the path of the
 * field at fault, puts presets that no group names into groups, orders presets by what they depend
 * on, and works out what groups are worth. The test of mistakes uses the Read that hands over the
 * problems, the others the Read that fails on any. Order shows in createPriority, worth in
 * experiences and divideBy.
 */
#include "tests/level-content/LevelTest.h"

using namespace testing;

namespace {

using ReadLevelTest = LevelTest;

// What is added takes the place of the default, so a caller who passes a position alone gets a
// preset without a spawnType. The comma before it is here already, so it must not bring one.
std::string PresetText(const std::string& id, const std::string& more = R"("spawnType": "Single")") {
    return R"({"id": ")" + id + R"(", "unitConfig": "units/plant", "unitType": {"view": "views/tree"}, )" +
           more + "}";
}

} // namespace

// Reads one broken level after the other and looks for a message among at most two. Places are
// paths such as groups[0].presets[1], with indices from 0 in the order of the text.
TEST_F(ReadLevelTest, EachMistakeIsToldOnceWithItsPlace) {
    // Neither ends in a comma, so they can close a level, and what is put behind them has to bring
    // its own.
    const std::string one = R"("groups": [{"presets": ["a"]}])",
                      both = R"("groups": [{"presets": ["a", "b"]}])";
    // Ends in a comma, so another member has to follow, be it the groups or the unions.
    const auto presets = [](const std::string& list) { return R"("presets": [)" + list + "], "; };
    // Some messages hold worked numbers. A tree is worth 5 in one share and a field of 2 by 2 is
    // worth 8 in 8 shares, which makes 13 in 9. A player at 9 is off an island that ends at 5. In
    // the case with the union, "a" spares "b" and "b" spares nothing, yet it is a circle: members
    // of a union get their places together, so "a" would have to wait for itself.
    const std::pair<std::string, std::string> cases[] = {
        {presets(PresetText("a", R"("spawntype": "Single")")) + one, "presets[0].spawntype: unknown field"},
        {presets(PresetText("a", R"("spawnType": "Twice")")) + one,
         "presets[0].spawnType: unknown name \"Twice\""},
        {presets(PresetText("a", R"("position": [1, 0, 0])")) + one, "presets[0].spawnType: missing"},
        {presets(PresetText("a", R"("spawnType": "ByPoints")")) + one,
         "presets[0]: Spawner ByPoints has errors: Spawn points list is empty."},
        {presets(R"({"id": "a", "unitConfig": "units/none", "unitType": {"view": "views/tree"},
                     "spawnType": "Single"})") +
             one,
         "presets[0].unitConfig: there is no \"units/none\""},
        {presets(R"({"id": "a", "unitConfig": "units/plant", "spawnType": "Single"})") + one,
         "presets[0].unitType: there is no \"\""},
        {presets(PresetText("a") + "," + PresetText("a")) + one, "presets[1].id: there is another \"a\""},
        {presets(PresetText("a")) + R"("groups": [{"presets": ["a"]}, {"presets": ["b"]}])",
         "groups[1].presets[0]: there is no \"b\""},
        {presets(PresetText("a")) + R"("groups": [{"presets": ["a", "a"]}])",
         "groups[0].presets[1]: \"a\" belongs to a group already"},
        {presets(PresetText("a", R"("spawnType": "Single", "angles": {"minValue": 0, "maxValue": 9})")) + one,
         "presets[0].angles: has no effect without \"shouldOverrideYRotation\": true"},
        {presets(PresetText("a")) + R"("groups": [{"presets": ["a"], "experiences": 7}])",
         "groups[0].experiences: has no effect without \"shouldOverrideExperience\": true"},
        {presets(R"({"id": "a", "unitConfig": "units/plant", "spawnType": "Single",
                     "unitType": {"view": "views/tree", "unitOverrides": ["Sparse", "Pink"]}})") +
             one,
         "presets[0].unitType.unitOverrides[1]: there is no \"Pink\", but Painted, Sparse"},
        {presets(R"({"id": "a", "unitConfig": "units/field", "spawnType": "ByFigure",
                     "unitType": {"view": "views/grass", "unitOverrides": ["Sparse"]},
                     "figureCreator": {"type": "Square"}, "shouldOverrideDistance": true, "distance": 1})") +
             one,
         "presets[0].distance: has no effect: the variant brings its own"},
        {presets(PresetText("a")) + R"("groups": [{"presets": ["a"]}, {"isGoal": true}])",
         "groups[1]: has no presets"},
        {presets(PresetText("a", R"("spawnType": "Single", "cutPositionsFromUnits": ["b"])") + "," +
                 PresetText("b", R"("spawnType": "Single", "cutPositionsFromUnits": ["a"])")) +
             both,
         "presets[0].cutPositionsFromUnits[0]: \"b\" depends on \"a\" itself"},
        {presets(PresetText("a", R"("spawnType": "Single", "cutPositionsFromUnits": ["b"])") + "," +
                 PresetText("b")) +
             R"("weightablePresets": [{"id": "mix", "weightInfos": [{"preset": "a"}, {"preset": "b"}]}], )" +
             both,
         "presets[0].cutPositionsFromUnits[0]: \"b\" depends on \"a\" itself"},
        {presets(PresetText("a", R"("spawnType": "Single", "cutPositionsFromVoid": ["pond"])")) + one,
         "presets[0].cutPositionsFromVoid[0]: there is no \"pond\""},
        {presets(PresetText("a", R"("spawnType": "ByFigure", "figureCreator": {"type": "Square"},
                              "shouldOverrideDistance": true)")) +
             one,
         "presets[0].distance: it must be above 0"},
        {presets(PresetText("a", R"("spawnType": "ByFigure", "figureCreator": {"type": "Blob"})")) + one,
         "Blob"},
        {presets(PresetText("a", R"("spawnType": "InOtherUnit",
                              "insideOtherUnitPlacementConfig": {"inUnitPreset": "b"})") +
                 R"(, {"id": "b", "unitConfig": "units/plant", "spawnType": "Single"})") +
             both,
         "presets[0]: Spawner InOtherUnit has errors: Connected unit has null prefab"},
        {presets(PresetText("a")) + R"("weightablePresets": [{"id": "mix"}], )" + one,
         "weightablePresets[0]: WeightablePresetUnion should contain at least 1 preset"},
        {presets(PresetText("a")) + R"("groups": [{"presets": ["a"], "shouldOverrideExperience": true,
                                             "experiences": 10, "divideBy": 3}])",
         "groups[0].experiences: 10 in 3 equal shares: the rest is lost"},
        {presets(PresetText("a") + R"(, {"id": "b", "unitConfig": "units/field", "spawnType": "ByFigure",
                     "unitType": {"view": "views/grass"}, "figureCreator": {"type": "Square", "size": [2, 2]}})") +
             both,
         "groups[0].experiences: 13 in 9 equal shares: the rest is lost; "
         "shouldOverrideExperience lets you name both numbers"},
        {presets(R"({"id": "a", "unitConfig": "units/field", "unitType": {"view": "views/grass"},
                     "spawnType": "ByFigure", "figureCreator": {"type": "Square", "size": [900, 900]}})") +
             one,
         "presets[0].figureCreator: an area of 810000 with one every 1 holds too many"},
        {presets(PresetText("a")) + R"("groups": [{"presets": ["a"], "shouldOverrideExperience": true,
                                             "experiences": 2000000}])",
         "groups[0].experiences: nobody can gather that much"},
        {presets(PresetText("a")) + one + R"(, "environment": {"overrideMaterialsPresetKey": "wintr"})",
         "environment.overrideMaterialsPresetKey: there is no \"wintr\", but winter"},
        {presets(PresetText("a")) + one + R"(, "playerPosition": [9, 0, 0],
            "environment": {"generators": [{"config": "main", "isRect": true, "size": [10, 10]}]})",
         "environment: the player does not start on the island"},
        {presets(PresetText("a")) + one +
             R"(, "environment": {"generators": [{"config": "mian", "isRect": true}]})",
         "environment.generators[0].config: there is no \"mian\""},
        {presets(PresetText("a")) + one + R"(, "environment": {"obstacles": [{"prefab": "scenery/cano"}]})",
         "environment.obstacles[0].prefab: there is no \"scenery/cano\""},
        {presets(PresetText("a")) + one + R"(, "environment": {"generators": [{"config": "main"}]})",
         "environment.generators[0].pointOffsets: an island needs 3 corners or more"},
        {presets(PresetText("a")) + one +
             R"(, "environment": {"generators": [{"config": "main", "isRect": true, "size": [8, 1e21]}]})",
         "environment.generators[0].size: number out of range"},
        {presets(PresetText(
             "a", R"("spawnType": "ByFigure", "figureCreator": {"type": "Circle", "radius": -1e21})")) +
             one,
         "presets[0].figureCreator.radius: number out of range"},
        {presets(PresetText("a")) + one + R"(, "key": "Other")", "key: the file is named \"Test\""},
        {presets(PresetText("a")) + one + R"(, "tags": ["snow", "nihgt"])",
         "tags[1]: there is no \"nihgt\", but night, snow"},
    };
    for (const auto& [text, expected] : cases) {
        std::vector<std::string> problems;
        // The cases leave out the outer braces, which are added here. The Read without a list
        // would fail at any problem.
        const auto level = Read("{" + text + "}", problems);
        EXPECT_THAT(problems, Contains(HasSubstr(expected))) << text;
        // A mistake may bring one more problem with it, as a misspelt spawntype can be both an
        // unknown field and a missing spawnType, but not a whole trail of them.
        EXPECT_THAT(problems, SizeIs(Le(2u))) << text;
        level->CreateUnitsGroupAndGoalIds(true); // what is left can be played
    }
}

// "a" and "c" look like grass, "b" and "d" like trees, and their unitConfig is the same, so it is
// the view that tells them apart here. The group of "b" takes in "d". "a" and "c" find no group of
// their kind and form one, which is no goal.
TEST_F(ReadLevelTest, WhatNoGroupNamesJoinsItsKindOrFormsAGroup) {
    const auto bush = [](const std::string& id) {
        return R"({"id": ")" + id +
               R"(", "unitConfig": "units/plant", "unitType": {"view": "views/grass"}, "spawnType": "Single"})";
    };
    const auto level = Read("{\"presets\": [" + bush("a") + "," + PresetText("b") + "," + bush("c") + "," +
                            PresetText("d") + R"(], "groups": [{"presets": ["b"], "isGoal": true}]})");
    ASSERT_EQ(level->groups.size(), 2u);
    EXPECT_EQ(level->groups[0].presets.at(1)->id, "d");
    // The worth counts "d" as well, which joined without being named: two plants at 5 each.
    EXPECT_EQ(level->groups[0].experiences, 10);
    EXPECT_EQ(level->groups[1].presets.size(), 2u);
    EXPECT_FALSE(level->groups[1].isGoal);
    EXPECT_EQ(level->groups[1].experiences, 10);
}

// The presets are written in the reverse of the order they need. The list stays as it was written,
// and createPriority alone carries the order of creation.
TEST_F(ReadLevelTest, WhatNeedsOthersComesAfterThem) {
    const auto level =
        Read("{\"presets\": [" +
             PresetText("last", R"("spawnType": "Single", "cutPositionsFromUnits": ["middle"])") + "," +
             PresetText("middle", R"("spawnType": "Single", "cutPositionsFromUnits": ["first"])") + "," +
             PresetText("first") + "], \"groups\": [{\"presets\": [\"last\", \"middle\", \"first\"]}]}");
    // The greater number is created later: "last" waits for "middle", and "middle" for "first".
    EXPECT_GT(level->presets[0].createPriority, level->presets[1].createPriority);
    EXPECT_GT(level->presets[1].createPriority, level->presets[2].createPriority);
}

// The meadow names the daisy alone, but the daisy shares the places of a union with the poppy, and
// the poppy waits for the tree. The union as a whole therefore comes after the tree, and the
// meadow after the union. Going by the daisy itself, which waits for nothing, the meadow could end
// up ahead of the poppy.
TEST_F(ReadLevelTest, AFieldComesAfterAllThatShareTheirPlacesWithWhatItSpares) {
    const auto level = Read(
        "{\"presets\": [" +
        PresetText("meadow", R"("spawnType": "Single", "cutPositionsFromUnits": ["daisy"])") + "," +
        PresetText("daisy") + "," +
        PresetText("poppy", R"("spawnType": "Single", "cutPositionsFromUnits": ["tree"])") + "," +
        PresetText("tree") +
        R"(], "weightablePresets": [{"id": "mix", "weightInfos": [{"preset": "daisy"}, {"preset": "poppy"}]}],
            "groups": [{"presets": ["meadow", "daisy", "poppy", "tree"]}]})");
    EXPECT_GT(level->presets[0].createPriority, level->presets[2].createPriority);
}

// The worth is known once the level is read; no units are created here. For fields it follows the
// area they cover: 3 * 4.5 * 2 = 27 for the meadow.
TEST_F(ReadLevelTest, GroupsKnowWhatTheirUnitsAreWorth) {
    const auto level = Read(R"({"presets": [
            {"id": "meadow", "unitConfig": "units/field", "unitType": {"view": "views/grass"},
             "spawnType": "ByFigure", "figureCreator": {"type": "Square", "size": [3, 4.5]}},
            {"id": "painted", "unitConfig": "units/field", "unitType": {"view": "views/grass"},
             "spawnType": "ByImage", "imagePlacement": {"creator": "picture", "useColorFilter": true,
                "targetColor": "#FFFF80"}},
            {"id": "clover", "unitConfig": "units/field", "unitType": {"view": "views/grass"}},
            {"id": "moss", "unitConfig": "units/field", "unitType": {"view": "views/grass"}}],
        "weightablePresets": [{"id": "mixed", "figureCreator": {"type": "Square", "size": [8, 6]},
            "weightInfos": [{"preset": "clover", "weight": 1}, {"preset": "moss", "weight": 3}]}],
        "byImagePositionsCreators": [{"id": "picture", "texture": "pictures/quarters", "aspectSize": 8}],
        "groups": [{"presets": ["meadow"]}, {"presets": ["painted"]}, {"presets": ["clover"]}, {"presets": ["moss"]}]})");
    EXPECT_EQ(level->groups[0].experiences, 27); // 2 for each square unit
    // As many shares as experience, so one share is worth 1.
    EXPECT_EQ(level->groups[0].divideBy, 27);
    // The key is the name that Read passes on.
    EXPECT_EQ(level->groups[0].key, "Test");
    // A quarter of the picture is yellow: 25 of 81 places, on 64 square units.
    EXPECT_EQ(level->groups[1].experiences, 40);
    // What is shared is worth as much as its weight.
    EXPECT_EQ(level->groups[2].experiences, 24);
    EXPECT_EQ(level->groups[3].experiences, 72);
}

/*
 * Checks the problems told about levels that can be read but play badly, such as goals out of
 * reach, ways too narrow, or things that hang beside the land. Cases pair a piece of level text
 * with part of the expected problem, where null asks for no problem at all. The first test goes
 * through a file and CheckLevel, the second through ReadLevel and Summarize.
 */
#include "level-content/templates/LevelSummary.h"

#include "engine/data/Files.h"
#include "tests/level-content/LevelTest.h"

using namespace testing;

namespace {

using LevelSummaryTest = LevelTest;

/// A goal of trees, from which a saw of radius 1 grows to one of radius 3.
constexpr char GoalTrees[] =
    R"({"id": "trees", "unitConfig": "units/plant", "unitType": {"view": "views/tree"},
    "spawnType": "ByPoints", "spawnPoints": [[-6, 0, 2], [6, 0, 2], [6, 0, 4]]})";

// Starts with a comma, as it is put behind the goal's trees in the list of presets. As a field,
// the square of 2 by 2 holds 3 by 3 blades.
std::string Patch(const std::string& id, const std::string& kind, const std::string& view,
                  const std::string& place = "[0, 0, 0]") {
    return R"(, {"id": ")" + id + R"(", "unitConfig": "units/)" + kind +
           R"(", "unitType": {"view": "views/)" + view +
           R"("}, "spawnType": "ByFigure", "figureCreator": {"type": "Square", "size": [2, 2]}, "position": )" +
           place + "}";
}

// The islet reaches from x 26 to 34 and the main island of default size ends at 10, so no land
// joins them, and a saw that starts at (-5, 0, 0) cannot get there.
std::string MakeLevel(const std::string& more = "",
                      const std::string& groups = R"({"presets": ["trees"], "isGoal": true})",
                      const std::string& island = R"("isRect": true, "size": [20, 20])",
                      const std::string& config = "main") {
    return R"({"playerPosition": [-5, 0, 0], "environment": {"generators": [{"config": ")" + config +
           R"(", )" + island +
           R"(}, {"config": "islet", "isRect": true, "size": [8, 8], "position": [30, 0, 0]}]},
           "presets": [)" +
           GoalTrees + more + R"(], "groups": [)" + groups + "]}";
}

} // namespace

TEST_F(LevelSummaryTest, TellsWhatKeepsALevelFromBeingWon) {
    const std::string goal = R"({"presets": ["trees"], "isGoal": true})";
    std::string many, manyGoals = goal;
    for (const char* id : {"b", "c", "d", "e", "f"}) {
        many += Patch(id, "plant", "tree");
        manyGoals += std::string(R"(, {"presets": [")") + id + R"("], "isGoal": true})";
    }
    // Two halves of an island joined by a strip from x -2 to 2, twice the given half wide. The
    // half is text because a minus goes in front of it. One tree stands on the player's side and
    // two on the other, so the saw has to cross.
    const auto neck = [](const std::string& half) {
        return R"("pointOffsets": [[-9, 0, -5], [-2, 0, -5], [-2, 0, -)" + half + "], [2, 0, -" + half +
               "], [2, 0, -5], [9, 0, -5], [9, 0, 5], [2, 0, 5], [2, 0, " + half + "], [-2, 0, " + half +
               "], [-2, 0, 5], [-9, 0, 5]]";
    };
    // A strip 4.8 wide is enough with the main config and too narrow with the fenced one; 3 is too
    // narrow for main as well. The dense field has about 18 / 0.1 + 1 = 181 blades a side, nearly
    // 33000 in all. The torn view stands here twice because one level brings both problems.
    const std::pair<std::string, const char*> cases[] = {
        {MakeLevel(), nullptr},
        {MakeLevel("", goal, neck("2.4")), nullptr},
        {MakeLevel("", goal, neck("2.4"), "fenced"), "environment: the way at "},
        {MakeLevel("", goal, neck("1.5")), "environment: the way at "},
        {MakeLevel(Patch("bombs", "bomb", "bomb", "[3, 0, 3]"), goal), nullptr},
        {MakeLevel(Patch("bombs", "bomb", "bomb", "[-5, 0, 0]"), goal), "touches the saw where it starts"},
        {MakeLevel(Patch("bombs", "bomb", "bomb", "[3, 0, 3]"),
                   goal + R"(, {"presets": ["bombs"], "isGoal": true})"),
         "groups[1] (bombs): a goal of bombs"},
        {MakeLevel(Patch("meadow", "field", "grass", "[30, 0, 0]"),
                   goal + R"(, {"presets": ["meadow"], "isGoal": true})"),
         "groups[1] (meadow): 9 of 9 are out of reach for a saw of size 1"},
        {MakeLevel(Patch("meadow", "field", "grass"), R"({"presets": ["trees", "meadow"], "isGoal": true,
                                                     "shouldOverrideExperience": true, "experiences": 20})"),
         "groups[0] (trees): a goal of several kinds"},
        {MakeLevel(R"(, {"id": "dense", "unitConfig": "units/field", "unitType": {"view": "views/grass"},
             "spawnType": "ByFigure", "figureCreator": {"type": "Square", "size": [18, 18]},
             "shouldOverrideDistance": true, "distance": 0.1})"),
         "and may have 10000: their distance is too small"},
        {MakeLevel(many, manyGoals), "groups: 6 goals, and room for 5 counters"},
        {MakeLevel(Patch("torn", "plant", "torn"), goal + R"(, {"presets": ["torn"]})"),
         "template views/torn: Torn: unknown component \"Sparkle\""},
        {MakeLevel(Patch("torn", "plant", "torn"), goal + R"(, {"presets": ["torn"]})"),
         "template views/torn: Torn: MeshRenderer.mesh: there is no \"models/none\""},
    };
    for (const auto& [text, expected] : cases) {
        const std::string file = TempDir() + "Checked1.json";
        Engine::WriteFile(file, text);
        std::vector<std::string> problems;
        // The answer is true for the cases with problems too, so a caller has to look at the list.
        EXPECT_TRUE(View::Level::CheckLevel(file, problems));
        if (expected)
            EXPECT_THAT(problems, Contains(HasSubstr(expected))) << text;
        else
            EXPECT_THAT(problems, IsEmpty()) << text;
    }
}

TEST(LevelSummary, TellsWhatLiesBesideTheLand) {
    // The main shore is at 10. A towel at 10.5 has its middle 0.5 beyond it, and at a tenth of its
    // size reaches about 0.1 further, hence the 0.6. A rock at height -1.5 may stand at 12, where
    // a sheep at height 0 may not.
    const std::pair<std::string, const char*> cases[] = {
        {R"("visual": "beach_towel", "position": [6, 0.02, 0])", nullptr},
        {R"("visual": "beach_towel", "position": [30, 0.02, 0])", nullptr}, // on the islet
        {R"("visual": "beach_towel", "position": [10.5, 0.02, 0])",
         "environment: beach_towel at 10.5, 0 hangs in"},
        {R"("visual": "beach_towel", "position": [10.5, 0.02, 0], "scale": [0.1, 1, 0.1])",
         "0.6 beyond the shore"},
        {R"("visual": "sea_rock", "position": [12, -1.5, 0])", nullptr},
        {R"("prefab": "scenery/sheep", "position": [8, 0, 0])", nullptr},
        {R"("prefab": "scenery/sheep", "position": [12, 0, 0])",
         "environment: scenery/sheep at 12, 0 hangs in"},
    };
    for (const auto& [thing, expected] : cases) {
        SCOPED_TRACE(thing);
        std::string error;
        std::vector<std::string> problems;
        // Reading and summing up add to the same list, and the cases allow one entry at most, so
        // an extra problem from reading fails them as well.
        const auto level = View::Level::ReadLevel(
            Engine::ParseJson(R"({"environment": {"obstacles": [{)" + thing + R"(}], "generators": [
                {"config": "main", "isRect": true, "size": [20, 20]},
                {"config": "islet", "isRect": true, "size": [8, 8], "position": [30, 0, 0]}]}})",
                              error),
            "Test", problems);
        View::Level::Summarize(*level, problems);
        if (expected)
            EXPECT_THAT(problems, ElementsAre(HasSubstr(expected)));
        else
            EXPECT_THAT(problems, IsEmpty());
    }
}

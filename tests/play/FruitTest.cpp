/*
 * Plays a small level of apple trees at the water's edge and demands that it can be won, with a
 * small saw and with a grown one. The fixture swaps the content folder for one that links to the
 * real files but has its own first level, and swaps it back at the end. After each frame the saw
 * is set beside the next tree until none is left; then it is steered by touches to the fruits in
 * turn until the level reports a win.
 */
#include "app/flow/ILevelManager.h"
#include "app/level/Level.h"
#include "app/shell/GameExtensions.h"
#include "composition/StartGame.h"
#include "engine/run/Input.h"
#include "engine/run/Program.h"
#include "engine/scene/Content.h"
#include "tests/play/Playthrough.h"
#include "units/components/UnitLevelComponent.h"

#include <gtest/gtest.h>

using namespace Engine;
using Core::Units::Unit;
namespace fs = std::filesystem;

namespace {

/// Apple trees whose crowns hang over the sea and over a pond.
constexpr char Orchard[] = R"({
    "environment": {"generators": [{"config": "main", "isRect": true, "size": [26, 26],
        "cutouts": [{"points": [[-4, 0, -4], [4, 0, -4], [4, 0, 4], [-4, 0, 4]]}]}]},
    "playerPosition": [0, 0, -8],
    "presets": [
        {"id": "trees", "unitConfig": "units/tree", "unitType": {"view": "views/tree_apple"},
         "spawnType": "ByPoints",
         "spawnPoints": [[-4.6, 0, -1], [4.6, 0, 3], [-3, 0, -4.6], [0, 0, 4.6], [3.5, 0, -4.6], [-12.4, 0, -5],
                         [-12.4, 0, 3], [12.4, 0, 0], [-7, 0, 12.4], [3, 0, 12.4], [0, 0, -12.4]]},
        {"id": "apples", "unitConfig": "units/fruit", "unitType": {"view": "views/apple"},
         "spawnType": "InOtherUnit",
         "insideOtherUnitPlacementConfig": {"inUnitPreset": "trees", "usePointsCount": 4}}],
    "groups": [{"presets": ["apples"], "isGoal": true}, {"presets": ["trees"]}]})";

/// The nearest place halfway between pond and sea.
Vec3 InlandOf(Vec3 place) {
    // The larger coordinate becomes 8.5, halfway between the pond's edge at 4 and the sea at 13:
    // (4.6, 0, 3) gives about (8.5, 0, 5.5). The centre itself has no such place.
    return Vec3(place.x, 0, place.z) * (8.5f / std::max(std::abs(place.x), std::abs(place.z)));
}

/// The game with that level alone; the parameter is the saw's experience.
struct Fruit : testing::TestWithParam<int> {
    const Playthrough run;
    const fs::path content = Content::File("");

    Fruit() {
        const fs::path own = run.folder / "content";
        fs::create_directories(own / "levels");
        // The targets are made absolute, since a relative one would be resolved from the link's
        // own folder.
        for (const auto& entry : fs::directory_iterator(content))
            if (entry.path().filename() != "levels")
                fs::create_symlink(fs::absolute(entry), own / entry.path().filename());
        std::ofstream(own / "levels/FirstCut1.json") << Orchard;
        Content::SetFolder(own);
        Content::Clear();
    }
    ~Fruit() override {
        Content::SetFolder(content);
        Content::Clear();
    }

    static void Fell(const Unit& tree, Unit& saw) {
        const Vec3 foot = tree.transform.Position();
        // One unit from the trunk on its inland side, so that the saw stands on land.
        saw.transform.SetPosition(foot + Normalized(InlandOf(foot) - foot));
    }
    /// Begins inland with frame 0, and drives straight to the fruit.
    static void Reach(const Unit& fruit, Unit& saw, int frame, Input& input) {
        const Vec3 place = fruit.transform.Position(), way = Normalized(place - saw.transform.Position());
        const Vec2 thumb(270, 300);
        // Lifting the thumb and laying it down again starts a new drag; the later frames hold it
        // 70 units from that point, in the direction of the fruit.
        if (frame == 0) {
            input.Add({0, Touch::Phase::Up, thumb});
            input.Add({0, Touch::Phase::Down, thumb});
            saw.transform.SetPosition(InlandOf(place));
        } else
            input.Add({0, Touch::Phase::Move, thumb + Vec2(way.x, way.z) * 70.0f});
    }
};

TEST_P(Fruit, CanBeReachedWhereverItsTreeStood) {
    Options options;
    options.isOffscreen = true;
    options.profile = run.Path("profile");
    options.level = 1;
    // Ends the run when a fruit can't be reached, which leaves isWon false.
    options.quitAfter = 200;
    Program program(options);
    bool isWon = false;
    Subscription playing;
    program.Run([&](Program&) {
        StartGame(program);
        auto& levels = *Game::Extensions::GameExtensions::Resolve<Game::ILevelManager>();
        levels.OnWin.Subscribe([&] { isWon = true; }).Detach();
        const Game::Level& level = *levels.CurrentLevel();
        Unit& saw = *level.GetPlayerUnit();
        saw.GetUnitComponent<Core::Units::UnitLevelComponent>()->AddExperience(GetParam());
        playing = program.OnFrameEnded.Subscribe([&, frame = 0](float) mutable {
            if (isWon) return program.Quit();
            // The order of groups in Orchard: apples first, then trees.
            const auto &fruits = level.unitsGroups[0]->LeftUnits(),
                       &trees = level.unitsGroups[1]->LeftUnits();
            if (!trees.empty()) return Fell(*trees.front(), saw);
            // Each fruit gets 60 frames: frame 130 is step 10 towards fruit 2, if at least three
            // are left.
            Reach(*fruits[std::size_t(frame / 60) % fruits.size()], saw, frame % 60, program.world.input);
            ++frame;
        });
    });
    EXPECT_TRUE(isWon);
}

INSTANTIATE_TEST_SUITE_P(SmallAndBigSaw, Fruit, testing::Values(0, 4000));

} // namespace

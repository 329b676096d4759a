/*
 * Runs the whole game in the test's own process and checks that ended levels, visits to the menu
 * and reloads leave nothing behind. Each test hangs a script on OnFrameEnded that counts frames,
 * acts at fixed ones, waits for things to settle and then gives the text of TellAll to Compare.
 * The first text is the measure for all later ones, so a single tween or handler too many fails.
 * The script ends the run itself, and the count checked after Run proves that it got through all
 * its rounds.
 */
#include "app/config/NuviKitDefaultConfig.h"
#include "app/flow/GameManager.h"
#include "app/level/LevelManager.h"
#include "app/shell/GameExtensions.h"
#include "app/shell/StaticInitializer.h"
#include "composition/StartGame.h"
#include "devtools/bot/WayOn.h"
#include "engine/audio/Audio.h"
#include "engine/render/Graphics.h"
#include "engine/run/Program.h"
#include "engine/ui/UiInput.h"
#include "screens/menu/HomeWindow.h"
#include "screens/menu/PlayerLevelWindow.h"
#include "tests/play/Playthrough.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

// An inactive object counts 0, which also stops the loop, so its whole branch is left out. An
// active root with one active child and one inactive child that has three of its own gives 2.
int CountActive(const SceneObject& object) {
    int count = object.IsActive();
    for (int i = 0; count && i < object.GetChildCount(); ++i) count += CountActive(object.GetChild(i));
    return count;
}

/// Also those that come later in the game.
void ApplyAllBoosters(const Game::LevelManager& level) {
    using Core::Boosters::BoosterType;
    // Counts the boosters that have an applier, whether or not applying works. The loop takes
    // FreezeTimer for the last type, so one added behind it would not be tried.
    int applied = 0;
    for (int type = 0; type <= int(BoosterType::FreezeTimer); ++type)
        if (auto* applier = level.GetBoosters()->GetApplier(BoosterType(type))) {
            applier->TryApply("test");
            ++applied;
        }
    EXPECT_EQ(applied, 6);
}

/// What there is; pooled things that rest don't count.
std::string TellAll(const World& world, std::size_t handlers) {
    int objects = 0;
    for (const auto& root : world.GetRoots()) objects += CountActive(*root);
    const Graphics& shown = world.graphics;
    const int drawn = int(shown.meshes.size() + shown.batches.size() + shown.particles.size() +
                          shown.trails.size() + shown.canvases.size());
    // Text and not numbers, so that a failure shows both states in full. Input that is still
    // blocked makes a difference too.
    std::ostringstream text;
    text << objects << " objects, " << drawn << " drawn things, " << world.tweens.Count() << " tweens, "
         << world.audio.CountActive() << " sounds, " << handlers << " handlers, "
         << (world.uiInput.blocks.IsBlocked() ? "no input" : "input");
    return text.str();
}

// The whole game, in this process, so that what is left of a level can be counted.
struct LevelsInARow : testing::Test {
    // Must stand before the program: MakeOptions asks it for the profile's path, and its folder
    // may go only after the program is destroyed.
    const Playthrough run;
    Program program{MakeOptions()};
    std::string first;
    // Members, since they have to last beyond the callback that makes them; declared last, they
    // are destroyed before the program they listen to.
    Subscription starting, playing;

    Options MakeOptions() const {
        Options options;
        options.isOffscreen = true;
        options.profile = run.Path("profile");
        options.level = 1;
        // Ends a run whose script never comes to Quit; the count after Run then fails.
        options.quitAfter = 200;
        return options;
    }
    void Compare(const std::string& left, int round) {
        // The first text is compared with itself and passes.
        if (first.empty()) first = left;
        EXPECT_EQ(left, first) << "after " << round;
    }
};

TEST_F(LevelsInARow, LeaveNothingBehind) {
    Game::ILevelManager* levels = nullptr;
    int level = 0, frame = 0; // of that level
    // A reference into the config that the whole process shares, so the change reaches the game
    // and has to be undone after the run.
    int& menuLevelNumber = NuviKitAppConfig::NuviKitDefaultConfig::Config().open_menu_level_number;
    const int shipped = std::exchange(menuLevelNumber, 1000); // the menu would end the level scene
    program.Run([&](Program&) {
        StartGame(program);
        levels = Game::Extensions::GameExtensions::Resolve<Game::ILevelManager>();
        // Each level that starts sets the frames back, so the numbers below are frames of the
        // current level.
        starting = levels->OnLevelStarted.Subscribe([&] { ++level, frame = 0; });
        playing = program.OnFrameEnded.Subscribe([&](float) {
            ++frame;
            if (SceneObject* next = Game::Bots::FindWayOn(program.world)) program.world.uiInput.Click(*next);
            // Cuts short the win or loss that was asked for together with this level. The 80
            // frames that follow are for everything to come to rest before the count.
            if (frame == 10) levels->DestroyCurrentLevel();
            if (frame != 90) return;
            Compare(TellAll(program.world, levels->OnWin.Count() + levels->OnLevelCreated.Count()), level);
            if (level == 20) return program.Quit();
            levels->RecreateLevel();
            // Every fourth is lost and the others are won, so both endings are cut short.
            if (level % 4)
                levels->GetLevelManager()->TryWin();
            else
                levels->GetLevelManager()->TryFail({QorCommon::FailType::OutOfTime});
        });
    });
    menuLevelNumber = shipped;
    EXPECT_EQ(level, 20);
}

TEST_F(LevelsInARow, LeaveNothingBehindWhereverTheirEndIsCutShort) {
    using QorCommon::FailType;
    int round = 0, frame = 0;
    program.Run([&](Program&) {
        StartGame(program);
        auto& levels = *Game::Extensions::GameExtensions::Resolve<Game::ILevelManager>();
        playing = program.OnFrameEnded.Subscribe([&](float) {
            // Runs from frame 10 in round 0 to frame 263 in round 23, while the end itself always
            // begins at frame 5.
            const int cut = 10 + 11 * round; // from the first confetti to the last star
            if (++frame == 5) {
                // Applied before the end, so that their effects are also under way when the level
                // is destroyed.
                ApplyAllBoosters(*levels.GetLevelManager());
                // Takes turns between a win, a loss by time and a loss by a bomb: eight of each in
                // 24 rounds.
                if (round % 3 == 0)
                    levels.GetLevelManager()->TryWin();
                else
                    levels.GetLevelManager()->TryFail(
                        {round % 3 == 1 ? FailType::OutOfTime : FailType::Bomb});
            }
            if (frame == cut) levels.DestroyCurrentLevel();
            if (frame != cut + 200) return;
            Compare(TellAll(program.world, levels.OnWin.Count()), round);
            if (++round == 24) return program.Quit();
            levels.RecreateLevel();
            // Nothing listens for the start of a level here, so the script sets its frames back by
            // hand.
            frame = 0;
        });
    });
    EXPECT_EQ(round, 24);
}

TEST_F(LevelsInARow, LeaveNothingBehindInTheMenu) {
    int visits = 0, frame = 0;
    program.Run([&](Program&) {
        StartGame(program);
        auto& game = *Game::Extensions::GameExtensions::Resolve<Game::GameManager>();
        auto& scenes = *Game::Extensions::GameExtensions::Resolve<Game::ISceneLoader>();
        // Frames count from the scene shown last, so both the level and the menu get their 90
        // frames.
        starting = scenes.OnNewSceneShown.Subscribe([&](Game::SceneType) { frame = 0; });
        playing = program.OnFrameEnded.Subscribe([&](float) {
            ++frame;
            const auto* asking = program.world.FindFirst<View::PlayerLevelWindow>();
            // The play button pressed at frame 90 may bring this window and no new scene. The
            // frames then run on, and at 150 the window's own button leads to the level.
            if (frame == 150 && asking) program.world.uiInput.Click(asking->playButton->GetObject());
            if (frame != 90) return;
            const auto* home = program.world.FindFirst<View::HomeWindow>();
            // No home window means that this is the level scene: go back to the menu, where the
            // next count is made.
            if (!home) return game.GoToMenu();
            Compare(TellAll(program.world, game.OnMainMenuLoading.Count() +
                                               game.OnLevelNumberChanged.Count() + scenes.OnNewScene.Count() +
                                               scenes.OnUnloadScene.Count()),
                    ++visits);
            if (visits == 20) return program.Quit();
            EXPECT_TRUE(program.world.uiInput.Click(home->playGeneralButton->GetObject()));
        });
    });
    EXPECT_EQ(visits, 20);
}

TEST_F(LevelsInARow, LeaveNothingBehindWhenTheGameIsLoadedAnew) {
    int reloads = 0, frame = 0; // since the level scene is there
    program.Run([&](Program&) {
        StartGame(program);
        playing = program.OnFrameEnded.Subscribe([&](float) {
            // Asked for anew in each frame, because a reload replaces it. While there is none the
            // frame stays 0, so the lines below that use it are not reached with null.
            auto* levels = Game::Extensions::GameExtensions::Resolve<Game::ILevelManager>();
            frame = levels ? frame + 1 : 0;
            if (frame == 20) levels->DestroyCurrentLevel();
            if (frame != 90) return;
            Compare(TellAll(program.world, levels->OnWin.Count()), reloads);
            // The tenth count ends the run, so there are ten counts with nine reloads between
            // them.
            if (++reloads == 10) return program.Quit();
            Game::StaticInitializer::ReloadGame();
        });
    });
    EXPECT_EQ(reloads, 10);
}

} // namespace

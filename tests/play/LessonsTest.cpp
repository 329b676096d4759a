/*
 * Runs the whole game in this process and lets a function steer it after each frame, to see that
 * lessons come once, wait for the right tap, place their text well and leave nothing behind.
 * CutOff ends levels at ever later moments, Pupil plays on and notes what is said, and
 * RestlessFinger taps beside what is lit. The game may be between two loads when they look, so the
 * level manager can be missing. Runs within one test share a profile, and so what an earlier one
 * has learnt.
 */
#include "app/flow/GameManager.h"
#include "app/level/LevelManager.h"
#include "app/shell/GameExtensions.h"
#include "app/shell/StaticInitializer.h"
#include "composition/StartGame.h"
#include "devtools/bot/Bot.h"
#include "devtools/bot/WayOn.h"
#include "engine/render/Graphics.h"
#include "engine/run/Program.h"
#include "foundation/items/PlayerCurrencyStorage.h"
#include "foundation/prefs/CustomPlayerPrefs.h"
#include "screens/hud/GameWindow.h"
#include "screens/menu/HomeWindow.h"
#include "screens/tutorials/TutorialWindow.h"
#include "screens/windows/ReviveWindow.h"
#include "tests/play/Playthrough.h"
#include "units/systems/MoveSystem.h"
#include "units/systems/SystemsContainer.h"

#include <gtest/gtest.h>

using namespace Engine;
using Game::Extensions::GameExtensions;

namespace {

/// What a lesson has left behind; empty when the player is free.
std::string FindRest(const World& world) {
    std::string rest;
    if (world.FindFirst<View::TutorialWindow>()) rest += "its window, ";
    if (world.uiInput.blocks.IsBlocked()) rest += "the input lock, ";
    if (const auto* hud = world.FindFirst<View::GameWindow>()) {
        // The untouched template gives the sorting orders to compare with; static, so that it is
        // looked up once for all rounds.
        static const TemplateAsset authored("windows/game_window");
        const auto* original = authored->GetRoot().Get<View::GameWindow>();
        const auto order = [](const Component& part) { return part.GetObject().Get<Canvas>()->sortingOrder; };
        if (hud->settingsButton->IsLocked()) rest += "a locked button, ";
        if (order(*hud->goalsView) != order(*original->goalsView)) rest += "raised goals, ";
        if (order(*hud->levelInfoWithTimerGroup) != order(*original->levelInfoWithTimerGroup))
            rest += "a raised clock, ";
        if (order(*hud->floatingJoystick) != order(*original->floatingJoystick))
            rest += "a raised joystick, ";
    }
    const auto* levels = GameExtensions::Resolve<Game::ILevelManager>();
    if (const Game::Level* level = levels ? levels->CurrentLevel() : nullptr)
        if (level->systemsContainer.GetSystem<Core::Units::MoveSystem>()->BorderBounds())
            rest += "a border, ";
    return rest;
}

/// The game from one of its levels on, in this process, led by a function that runs after each frame.
struct Lessons : testing::Test {
    const Playthrough run;

    void Play(int level, const std::function<void(Program&, int frame)>& lead) const {
        Options options;
        options.isOffscreen = true;
        options.profile = run.Path("profile");
        options.level = level;
        options.quitAfter = 1000;
        Program program(options);
        Subscription playing;
        program.Run([&](Program&) {
            StartGame(program);
            // The count lives in the callback itself, so lead sees 1 on the first frame of every
            // Play.
            playing =
                program.OnFrameEnded.Subscribe([&, frame = 0](float) mutable { lead(program, ++frame); });
        });
    }
};

// Count stays last, as it is the number of ways that CutOff goes through.
enum class End { Won, Revived, TornDown, LeftForTheMenu, Reloaded, Count };

/// Plays one level again and again, and ends it each time half a second later, in all ways in turn.
class CutOff final {
public:
    int round = 0;

    void Step(Program& program) {
        auto* levels = GameExtensions::Resolve<Game::ILevelManager>();
        // Frame 2 in round 0, 32 in round 1, and so on to 422 in round 14. With five ways to end,
        // each is tried at three moments: a win at frames 2, 152 and 302.
        const int cut = 30 * round + 2;
        ++frame;
        if (frame <= cut) {
            if (!levels || !levels->CurrentLevel()) frame = 0; // the game is still being loaded
            Steer(program.world, cut);
            // cut is at least 2 and a frame without a level counts as 0, so a level exists here.
            if (frame == cut) Cut(*levels);
        } else if (frame > cut + 30 && IsOver(program.world, levels))
            Restart(program.world, levels);
        else if (frame > cut + 900) {
            ADD_FAILURE() << "nothing leads on in round " << round;
            program.Quit();
        }
    }

private:
    /// With a finger that lies on the glass from early on.
    void Steer(World& world, int cut) const {
        const Vec2 screen = world.graphics.screenSize, place = screen * Vec2(0.55f, 0.3f);
        // The finger is lifted on the very frame of the cut, before Cut is called. In round 0 the
        // cut comes at frame 2, so it never goes down.
        if (frame == 20) world.input.Add({0, Touch::Phase::Down, screen * Vec2(0.5f, 0.25f)});
        if (frame == 25) world.input.Add({0, Touch::Phase::Move, place});
        if (frame == cut) world.input.Add({0, Touch::Phase::Up, place});
    }
    void Cut(Game::ILevelManager& levels) {
        end = End(round % int(End::Count));
        if (end == End::Won) levels.GetLevelManager()->TryWin();
        if (end == End::Revived) levels.GetLevelManager()->TryFail({QorCommon::FailType::OutOfTime});
        if (end == End::TornDown) levels.DestroyCurrentLevel();
        if (end == End::LeftForTheMenu) GameExtensions::Resolve<Game::GameManager>()->GoToMenu();
        if (end == End::Reloaded) Game::StaticInitializer::ReloadGame();
    }
    // Not a mere question: in a round that revives, it clicks on the offer on each frame while
    // that is open. Step therefore asks only once 30 frames have passed since the cut.
    bool IsOver(World& world, const Game::ILevelManager* levels) const {
        if (end == End::Won) return Game::Bots::FindWayOn(world);
        if (end == End::LeftForTheMenu) return world.FindFirst<View::HomeWindow>() && !IsBlocked(world);
        // After a teardown or a reload it is enough that a level manager is there.
        if (end != End::Revived) return levels;
        if (const auto* offer = world.FindFirst<View::ReviveWindow>())
            world.uiInput.Click(offer->reviveCurrencyButton->GetObject());
        return !levels->CurrentLevel()->IsStopped();
    }
    void Restart(const World& world, Game::ILevelManager* levels) {
        // After a reload the level has begun anew and may already show a lesson of its own, so it
        // isn't searched.
        if (end != End::Reloaded) { EXPECT_EQ(FindRest(world), "") << "in round " << round; }
        // With these marks gone the lessons can come again in the next round.
        for (const char* key : {"is_bomb_tutorial_completed", "is_bonus_level_tutorial_completed",
                                "is_booster_tutorial_shown_freeze_timer"})
            QorCommon::CustomPlayerPrefs::DeleteKey(key);
        GameExtensions::Resolve<Core::Items::PlayerCurrencyStorage>()->AddItem("coins", "test", 1000);
        if (end == End::LeftForTheMenu)
            Game::StaticInitializer::ReloadGame();
        else
            levels->RecreateLevel();
        ++round;
        frame = end == End::LeftForTheMenu ? -5 : 0;
    }
    static bool IsBlocked(const World& world) { return world.uiInput.blocks.IsBlocked(); }

    int frame = 0; // since the level began
    End end = End::Won;
};

TEST_F(Lessons, LeaveNothingBehindWhereverTheLevelEnds) {
    for (const int level : {1, 2, 4, 5, 6}) {
        SCOPED_TRACE("level " + std::to_string(level));
        CutOff cutOff;
        Play(level, [&](Program& program, int) {
            cutOff.Step(program);
            if (cutOff.round == 15) program.Quit();
        });
    }
}

TEST_F(Lessons, ExplainSteeringAboveTheSawAlsoInAWindowThatWasResized) {
    Play(1, [](Program& program, int frame) {
        // The layout gets twenty frames to follow each change of size.
        if (frame == 240) program.world.graphics.SetScreen({1280, 720});
        if (frame == 260) program.world.graphics.SetScreen({480, 1040});
        if (frame < 280) return;
        const auto& lesson = *program.world.FindFirst<View::TutorialWindow>();
        // Corner 0 is at the bottom of the text's background and corner 1 at the top of the saw's
        // area: with the saw reaching up to 500, the text has to begin between 500 and 520.
        const float text = lesson.descriptionBackground->GetRectTransform().GetWorldCorners()[0].y,
                    saw = lesson.uiAreaSelector->CurrentSelectVisualRect().GetWorldCorners()[1].y;
        EXPECT_GT(text, saw);
        EXPECT_LT(text, saw + 20);
        program.Quit();
    });
}

/// Plays on with a finger, through levels and menu, and notes what lessons say and light.
class Pupil final {
public:
    std::string notes; // each with the number of the level in which, or before which, it came

    void Step(Program& program) {
        auto* levels = GameExtensions::Resolve<Game::ILevelManager>();
        World& world = program.world;
        // The bot is made for one level manager, so it goes as soon as another one, or none, is
        // found.
        if (levels != played) {
            bot.reset();
            played = levels;
            if (levels) bot.emplace(world, *levels, 1, "");
            level = nullptr;
        }
        // Before any tap, which could close the lesson before it was noted.
        TakeNotes(world);
        if (!levels) {
            if (SceneObject* button = Game::Bots::FindWayOn(world)) world.uiInput.Click(*button);
            return;
        }
        bot->Play();
        // Counted from 0 for each level, so the win below is called once per level.
        frame = levels->CurrentLevel() == level ? frame + 1 : 0;
        level = levels->CurrentLevel();
        // The first level is played to its end, since its lessons are.
        if (frame == 500 && levels->CurrentLevelNumber() > 1) levels->GetLevelManager()->TryWin();
    }

private:
    void TakeNotes(const World& world) {
        const auto* lesson = world.FindFirst<View::TutorialWindow>();
        if (!lesson) return;
        const RectTransform* lit = lesson->uiAreaSelector->CurrentItem();
        std::string seen = lesson->descriptionText->text;
        // A lesson without words is noted by the parent of what it lights, as with GardenersBag at
        // level 11.
        if (seen.empty() && lit) seen = lit->GetObject().GetParent()->name;
        const auto* game = GameExtensions::Resolve<Game::GameManager>();
        if (seen != last && !seen.empty())
            notes +=
                std::to_string(game->GetLevelNumber(Game::LevelSequenceType::General)) + ": " + seen + '\n';
        last = seen;
    }

    Game::ILevelManager* played = nullptr;
    const Game::Level* level = nullptr;
    std::optional<Game::Bots::Bot> bot;
    std::string last;
    int frame = 0;
};

TEST_F(Lessons, ComeOnceEachToWhoeverTouchesOnlyWhatIsBright) {
    const auto playFrom = [&](int first, int last) {
        Pupil pupil;
        Play(first, [&](Program& program, int frame) {
            pupil.Step(program);
            const auto* game = GameExtensions::Resolve<Game::GameManager>();
            if (game->GetLevelNumber(Game::LevelSequenceType::General) > last || frame > 60 * 900)
                program.Quit();
        });
        return pupil.notes;
    };
    EXPECT_EQ(playFrom(1, 16), R"(1: Drag to steer
1: Mow the marked grass
1: Now the rest!
2: Reach size 3!
4: <sprite=0> Keep away from bombs!
5: Grab all the coins!
6: Running late? Tap for 15 more seconds!
7: Tap, and your saw is huge for 10 seconds!
8: Take 15 more seconds along!
9: Can't find the last ones? Tap, and arrows show the way!
11: GardenersBag
12: Content
13: Begin with a bigger saw!
16: Grow faster from the first blade on!
)");
    // The profile is that of the first run, where these lessons were done; the pupil is new and
    // remembers nothing.
    EXPECT_EQ(playFrom(4, 11), "") << "after a restart";
}

/// Taps all over the screen but where it is bright, as soon as a lesson waits for something.
class RestlessFinger final {
public:
    // Holds for exactly one value, so the caller must stop stepping once it is true.
    bool IsDone() const { return place == Columns * Rows; }

    void Step(World& world) {
        const auto* lesson = world.FindFirst<View::TutorialWindow>();
        // waited grows only while a text is shown, as the conditions before it end the line
        // otherwise; the finger starts at the 60th such frame.
        if (!lesson || lesson->descriptionText->text.empty() || ++waited < 60) return;
        const RectTransform* lit = lesson->uiAreaSelector->CurrentItem();
        // The middle of a cell in a grid of 9 by 16: place 10 is column 1, row 1, which is (180,
        // 180) on a screen of 1080 by 1920.
        const Vec2 point =
            (Vec2(place % Columns, place / Columns) + 0.5f) / Vec2(Columns, Rows) * world.graphics.screenSize;
        const auto phase = isDown ? Touch::Phase::Up : Touch::Phase::Down;
        if (!lit || !lit->ContainsScreenPoint(point)) world.input.Add({0, phase, point});
        isDown = !isDown;
        // Goes on by one after the finger was lifted, so each cell takes two frames, and cells
        // within the lit area are passed without a touch.
        place += !isDown;
    }

private:
    static constexpr int Columns = 9, Rows = 16;
    int waited = 0, place = 0;
    bool isDown = false;
};

TEST_F(Lessons, WaitForTheRightTap) {
    std::filesystem::create_directories(run.Path("profile"));
    std::ofstream(run.Path("profile/values.json")) << R"({"is_bomb_tutorial_completed": 1})";
    for (const int level : {1, 6, 8}) {
        SCOPED_TRACE("level " + std::to_string(level));
        RestlessFinger finger;
        std::string said;
        std::vector<std::string> opened;
        Subscription openings;
        Play(level, [&](Program& program, int frame) {
            World& world = program.world;
            // The lesson at level 8 is reached by way of the menu, so the game is led there first.
            if (level == 8 && frame == 5) GameExtensions::Resolve<Game::GameManager>()->GoToMenu();
            if (level == 8 && !world.FindFirst<View::TutorialWindow>())
                if (SceneObject* button = Game::Bots::FindWayOn(world)) world.uiInput.Click(*button);
            finger.Step(world);
            const auto* lesson = world.FindFirst<View::TutorialWindow>();
            if (lesson && said.empty() && !lesson->descriptionText->text.empty()) {
                said = lesson->descriptionText->text;
                // Listens only from the first words on, so that the lesson's own window isn't
                // among those opened.
                openings = GameExtensions::Resolve<QorCommon::WindowManager>()->OnWindowShown.Subscribe(
                    [&](QorCommon::BaseWindow& window) { opened.push_back(window.GetObject().name); });
            }
            if (!finger.IsDone() && frame < 3000) return;
            EXPECT_TRUE(finger.IsDone());
            EXPECT_TRUE(lesson && lesson->descriptionText->text == said &&
                        lesson->descriptionText->IsRunning());
            // front() is evaluated only when the expectation fails, and then there is an element.
            EXPECT_TRUE(opened.empty()) << opened.front();
            // The lesson of level 1 asks for a drag, not a tap.
            if (level > 1) { EXPECT_TRUE(Game::Bots::IsAskedToTap(world)); }
            program.Quit();
        });
    }
}

} // namespace

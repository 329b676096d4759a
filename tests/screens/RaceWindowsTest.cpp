/*
 * Plays through the sunflower race as the player sees it: the offer, the join, the search for
 * players, the progress, the prize and the button on the menu. StartGame acts as a launch of the
 * game over the same store, so what was saved earlier still counts. Notices are shown by hand, and
 * ends counts how often they report that the menu may go on. The world's time and the race's clock
 * are separate: RunWorld moves animations, while deadlines are reached by setting clock.now.
 */
#include "engine/ui/UiInput.h"
#include "foundation/prefs/CustomPlayerPrefs.h"
#include "screens/race/MainMenuEventButton.h"
#include "screens/race/RaceNotices.h"
#include "screens/race/SunflowerEventFindingWindow.h"
#include "screens/race/SunflowerEventJoinWindow.h"
#include "screens/race/SunflowerEventWinWindow.h"
#include "tests/RunWorld.h"
#include "tests/TextService.h"
#include "tests/app/FakeGameManager.h"
#include "tests/screens/ShownRace.h"
#include "ui/texts/UniversalTexts.h"

#include <gtest/gtest.h>

namespace View {
namespace {

struct RaceWindowsTest : testing::Test {
    SavedValues store;
    TextService service;
    World world;
    WindowManager windows{world};
    Game::FakeGameManager game;
    std::optional<ShownRace> race;
    std::optional<EventAutoShowJoinWindowController> offer;
    std::optional<EventProgressAutoShowController> progress;
    int offers = 0, ends = 0;
    std::vector<Subscription> requests;

    RaceWindowsTest() {
        CustomPlayerPrefs::SetStore(&store);
        ApiService::Initialize(&service);
        StartGame(14);
    }
    ~RaceWindowsTest() override {
        EndGame();
        ApiService::Initialize(nullptr);
        CustomPlayerPrefs::SetStore(nullptr);
    }
    // The notices go before the race, since they were built on its services.
    void EndGame() {
        offer.reset();
        progress.reset();
        race.reset();
    }
    // The level has to be set before the race and the offer are built, because the offer may
    // already ask while it initializes.
    void StartGame(int levelNumber) {
        EndGame();
        game.levelNumber = levelNumber;
        race.emplace(windows, game);
        offer.emplace(race->services);
        progress.emplace(race->services);
        // Subscribed before Initialize for the same reason: at level 14 the first request comes
        // from within that call.
        requests.push_back(offer->OnAddToQueue.Subscribe([this](auto&) { ++offers; }));
        offer->Initialize();
    }
    void Join() { race->race.GetModel().RequestToJoin(); }
    void Win(int levels) {
        while (levels-- > 0) race->streaks.AddWinStreak();
    }
    void Show(IMainMenuAnimationController& notice) {
        notice.Show([this] { ++ends; });
    }
    template <class Window> Window* Find() { return world.FindFirst<Window>(); }
    /// Waits until the button of the only window of that kind can be pressed.
    template <class Window> void Press(Ref<CustomButton> Window::*button) {
        // Tries for up to 100 steps of 0.1 seconds, ten in all. A missing window, a locked button
        // or a click that doesn't get through each lead to another try, so callers needn't know
        // how long the animations take.
        for (int tries = 0; tries < 100; ++tries) {
            RunWorld(world, 0.1f);
            const Window* window = Find<Window>();
            if (!window || (window->*button)->IsLocked()) continue;
            if (world.uiInput.Click((window->*button)->GetObject())) return;
        }
        ADD_FAILURE() << "the button never comes";
    }
};

TEST_F(RaceWindowsTest, TheOfferLeadsIntoTheRaceAndComesOnce) {
    EXPECT_EQ(offers, 1);
    Show(*offer);
    Press(&SunflowerEventJoinWindow::joinButton);
    EXPECT_EQ(race->race.GetModel().CurrentState(), Race::State::Playing);
    Press(&SunflowerEventFindingWindow::closeButton);
    // The offer isn't over with the join. It leads through the search to the sunflowers, and the
    // callback comes when that last window is closed.
    EXPECT_EQ(ends, 0);
    Press(&SunflowerEventWindow::tapToContinueButton);
    EXPECT_EQ(ends, 1);
    RunWorld(world, 2);
    EXPECT_FALSE(Find<BaseWindow>());
    // Forgets the race but not that the offer was made, which is saved elsewhere in the store. The
    // race can be joined again, yet the offer doesn't return.
    store.Delete("daduvivor_uvavaz_event");
    StartGame(14);
    EXPECT_TRUE(race->race.GetModel().CanJoin());
    EXPECT_EQ(offers, 1);
}

TEST_F(RaceWindowsTest, TheOfferWaitsForItsLevelAndEndsWhereNothingCanBeJoined) {
    // Clears the request counted when the fixture started at level 14.
    offers = 0;
    StartGame(13);
    EXPECT_EQ(offers, 0);
    game.levelNumber = 14;
    // The fake doesn't tell of a new level by itself, so the number is set and the event raised by
    // hand.
    game.OnLevelNumberChanged.Raise(Game::LevelSequenceType::General, 14);
    EXPECT_EQ(offers, 1);
    Join(); // in the window before a level
    // Nothing is left to join, so the offer must call back at once without a window, or the queue
    // would wait for good.
    Show(*offer);
    EXPECT_EQ(ends, 1);
    EXPECT_FALSE(Find<BaseWindow>());
}

TEST_F(RaceWindowsTest, TheOfferClosesAtNoon) {
    race->clock.now = DateTime(2026, 6, 1, 11, 59, 59, DateTime::Kind::Local);
    // The clock stands at one second to noon while the world runs, so the offer stays open until
    // the clock itself is set to 12:00.
    Show(*offer);
    RunWorld(world, 1);
    EXPECT_EQ(ends, 0);
    race->clock.now = DateTime(2026, 6, 1, 12, 0, 0, DateTime::Kind::Local);
    RunWorld(world, 1);
    EXPECT_EQ(ends, 1);
    EXPECT_FALSE(Find<BaseWindow>());
    const DateTime noon = race->clock.now;
    EXPECT_EQ(SunflowerEventJoinWindowController::GetClosingTime(noon - TimeSpan(0, 0, 0, 30)), noon);
    // Noon itself already belongs to the next day: 11:59:30 closes at 12:00 the same day, but
    // 12:00:00 closes a day later.
    EXPECT_EQ(SunflowerEventJoinWindowController::GetClosingTime(noon), noon.AddDays(1));
}

TEST_F(RaceWindowsTest, TheTenthWinShowsTheSunflowersThenThePrize) {
    Join();
    Win(10);
    // The prize is in the wallet before any window appears, so the windows just report it and must
    // not pay it again.
    EXPECT_EQ(race->wallet.GetAmount("coins"), 334);
    Show(*progress);
    EXPECT_EQ(Find<SunflowerEventWindow>()->currentProgressText->text, "10/10");
    EXPECT_FALSE(Find<SunflowerEventWinWindow>());
    Press(&SunflowerEventWindow::tapToContinueButton);
    EXPECT_EQ(Find<SunflowerEventWinWindow>()->prizeAmountText->text, "334");
    EXPECT_EQ(ends, 0);
    Press(&SunflowerEventWinWindow::closeButton);
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(race->wallet.GetAmount("coins"), 334) << "it was paid with the win";
    // The same result isn't told twice: the callback comes directly, raising ends from 1 to 2.
    Show(*progress);
    EXPECT_EQ(ends, 2) << "there is nothing more to tell";
}

TEST_F(RaceWindowsTest, OnlyTheLastStepIsShownAndALostOneCountsNothing) {
    Join();
    Win(3);
    Show(*progress);
    // Three wins came before the notice was shown, and it goes straight to 3/10 instead of telling
    // of each one.
    EXPECT_EQ(Find<SunflowerEventWindow>()->currentProgressText->text, "3/10");
    Press(&SunflowerEventWindow::tapToContinueButton);
    // Lets the first window go, so the lookups below find the one of the lost step.
    RunWorld(world, 1);
    // Of the pairs 3, 4 and 50, 60 the window must still show 3 and 50 after five seconds: a loss
    // adds no sunflower.
    const PlayersTransitionData lost{3, 4, true, 50, 60};
    SunflowerEventWindowController window(race->services, {true, 0, lost, race->clock.now});
    RunWorld(world, 5);
    EXPECT_EQ(Find<SunflowerEventWindow>()->currentProgressText->text, "3/10");
    EXPECT_EQ(Find<SunflowerEventWindow>()->leftPlayersCount->text, "50/100");
}

TEST_F(RaceWindowsTest, TheMenusButtonFollowsTheRace) {
    UniversalTexts::Initialize(service);
    StartGame(13);
    SceneObject& menu = world.Create("Menu");
    menu.Add<Canvas>();
    auto& button =
        *world.Instantiate(TemplateAsset("windows/race/button")->GetRoot(), &menu).Get<MainMenuEventButton>();
    button.Initialize(race->services);
    // Checks the four views together, so the expected one has to be active and the other three off
    // at each step.
    const auto expectView = [&](const char* step, const Ref<SceneObject>& expected) {
        RunWorld(world, 0.1f);
        for (const auto& view : {button.lockedView, button.waitingView, button.joinView, button.playingView})
            EXPECT_EQ(view->IsActive(), view.Get() == expected.Get()) << step << ": " << view->name;
    };
    expectView("too early", button.lockedView);
    EXPECT_EQ(button.openOnLevel->text, "lvl 14");
    game.levelNumber = 14;
    game.OnLevelNumberChanged.Raise(Game::LevelSequenceType::General, 14);
    expectView("unlocked", button.joinView);
    Join();
    Win(3);
    expectView("three levels won", button.playingView);
    // Three of the ten wins needed fill 0.3 of the bar.
    EXPECT_FLOAT_EQ(button.progressImage->fill, 0.3f);
    Press(&MainMenuEventButton::button);
    EXPECT_TRUE(Find<SunflowerEventWindow>());
    button.HideWindows(true);
    RunWorld(world, 0.1f);
    EXPECT_FALSE(Find<BaseWindow>());
    race->streaks.ResetWinStreak();
    expectView("lost", button.waitingView);
    // After a loss the button waits for the next race, which can be joined once four hours have
    // passed.
    race->clock.now = race->clock.now + TimeSpan(0, 4, 0, 0);
    expectView("the next one", button.joinView);
}

TEST_F(RaceWindowsTest, ACountdownEndsOnceAndNeverBeforeAllCanHearOfIt) {
    SceneObject& object = world.Create("Timer");
    object.Add<Label>();
    auto& timer = object.Add<RaceTimer>();
    int timerEnds = 0;
    const Subscription end = timer.OnTimerZero.Subscribe([&] { ++timerEnds; });
    // The end is already reached here, but the event waits for a later frame, so a listener that
    // subscribes right after Start would still hear it. It then comes once, however many frames
    // follow.
    timer.Start(race->clock.now, race->clock);
    EXPECT_EQ(timerEnds, 0);
    RunWorld(world, 1);
    EXPECT_EQ(timerEnds, 1);
}

TEST_F(RaceWindowsTest, ACountdownAlwaysShowsTwoUnits) {
    SceneObject& object = world.Create("Timer");
    const Label& label = object.Add<Label>();
    auto& timer = object.Add<RaceTimer>();
    // The four numbers are days, hours, minutes and seconds. Days are turned into hours, so 1 day
    // and 20 hours read 44h, and the seconds are dropped. Under an hour the units become minutes
    // and seconds.
    const std::pair<TimeSpan, const char*> cases[]{{{2, 0, 0, 0}, "48h 00m"},
                                                   {{1, 20, 5, 9}, "44h 05m"},
                                                   {{0, 23, 59, 59}, "23h 59m"},
                                                   {{0, 0, 5, 7}, "05m 07s"}};
    for (const auto& [left, text] : cases) {
        timer.Start(race->clock.now + left, race->clock);
        // No frame has run since Start, so the label must be right at once, also when a timer is
        // started again.
        EXPECT_EQ(label.text, text);
    }
}

TEST_F(RaceWindowsTest, NothingOfItOutlivesTheMenu) {
    // Each opening stops at a different point of the two notices: the offer, the search, the
    // sunflowers after joining, the progress, and the prize.
    const std::function<void()> openings[] = {
        [&] { Show(*offer); },
        [&] {
            Show(*offer);
            Press(&SunflowerEventJoinWindow::joinButton);
        },
        [&] {
            Show(*offer);
            Press(&SunflowerEventJoinWindow::joinButton);
            Press(&SunflowerEventFindingWindow::closeButton);
        },
        [&] {
            Join();
            Win(1);
            Show(*progress);
        },
        [&] {
            Join();
            Win(10);
            Show(*progress);
            Press(&SunflowerEventWindow::tapToContinueButton);
        },
    };
    for (std::size_t i = 0; i < std::size(openings); ++i)
        for (const float moment : {0.0f, 0.02f, 0.3f, 1.2f, 2.0f, 3.0f, 5.0f}) {
            SCOPED_TRACE("opening " + std::to_string(i) + ", left after " + std::to_string(moment));
            // Without an empty store the race or the offer of an earlier round would be remembered
            // and the opening would go differently.
            store.DeleteAll();
            StartGame(14);
            ends = 0;
            openings[i]();
            RunWorld(world, moment);
            // Both notices are told, although just one was shown, so ForceHide must also do
            // nothing harmful on an idle one.
            offer->ForceHide();
            progress->ForceHide();
            RunWorld(world, 1);
            EXPECT_FALSE(Find<BaseWindow>());
            // A forced end must not call back, because the queue would take that as its sign to
            // show the next notice.
            EXPECT_EQ(ends, 0) << "the queue has gone on by itself";
        }
}

} // namespace
} // namespace View

/*
 * Runs the main menu and the windows it opens in a simulated world, pressing buttons through the
 * UI input and letting frames pass in between. The fixture's Open builds a controller for level 7,
 * whose play callback counts into plays and keeps the boosters in chosen. What a press on play
 * leads to depends on the difficulty, on canPlay and on whether boosters may be chosen beforehand,
 * and the tests walk through these paths. Others check the coin counter, the tabs, unusual screens
 * and the perk views.
 */
#include "app/flow/Generator.h"
#include "engine/render/Graphics.h"
#include "engine/ui/UiInput.h"
#include "foundation/conditions/InvokedCondition.h"
#include "screens/menu/MainMenuWindowController.h"
#include "screens/windows/FeatureWindows.h"
#include "screens/windows/SettingsWindow.h"
#include "tests/RunWorld.h"
#include "tests/SomeLives.h"
#include "tests/TextService.h"
#include "tests/screens/ShownPerks.h"
#include "tests/screens/ShownRace.h"
#include "tests/screens/SomeBoosters.h"
#include "ui/texts/UniversalTexts.h"

#include <gmock/gmock.h>

namespace View {
namespace {

using Core::Currency::CurrencyKey;
using Game::DifficultyType, Game::LevelSequenceType;

// Stands in for the game behind the menu. The tests steer it through canPlay, which acts as having
// lives; its own play request does nothing, because started levels are counted by the callback
// given in Open.
struct Flow final : Game::IGameManager {
    Generators generators;
    InvokedCondition canPlay, canGoToMenu;

    const Generators& LevelGenerators() const override { return generators; }
    int GetLevelNumber(LevelSequenceType) const override { return 7; }
    LevelSequenceType CurrentLevelSequenceType() const override { return LevelSequenceType::None; }
    IReadOnlyCondition& CanPlayLevelCondition() override { return canPlay; }
    IReadOnlyCondition& CanGoToMenuCondition() override { return canGoToMenu; }
    Subscription AddLevelEnteredListener(LevelListener) override { return {}; }
    Subscription AddLevelExitedListener(LevelListener) override { return {}; }
    void TryPlayCurrentLevel(LevelSequenceType, const Game::LevelLoadout&, Callback) override {}
    void GoToMenu(Callback) override {}
};

struct MenuWindowsTest : testing::Test {
    TextService service;
    World world;
    WindowManager windows{world};
    Flow flow;
    Core::Items::ItemsStorage wallet;
    const VortaConfigs::Currency::CurrenciesConfig currencies =
        VortaConfigs::Currency::CurrenciesConfig::Load();
    const VortaConfigs::Lives::LivesViewConfig pictures = VortaConfigs::Lives::LivesViewConfig::Load();
    SomeLives lives;
    ShownPerks perks{windows, flow};
    ShownRace race{windows, flow};
    SomeBoosters boosters{windows};
    QualityManager quality{world.graphics};
    int plays = 0;
    HomeWindowController::PreBoosters chosen;
    // Declared last so that it is destroyed first, while the windows, flow and services it was
    // given references to still exist.
    std::optional<MainMenuWindowController> menu;

    MenuWindowsTest() {
        ApiService::Initialize(&service);
        UniversalTexts::Initialize(service);
        flow.canPlay.SetPassed(true);
    }
    ~MenuWindowsTest() override { ApiService::Initialize(nullptr); }

    // A second call replaces the controller, but plays goes on counting across both. Windows of
    // the earlier one that could still be found are hidden by the tests before they call this
    // again.
    void Open(DifficultyType difficulty, bool shouldEnablePreBoosters = false) {
        menu.emplace(HomeWindowController::Services{{windows, *lives, wallet, currencies},
                                                    flow,
                                                    pictures,
                                                    boosters.services,
                                                    perks.services,
                                                    race.services,
                                                    quality},
                     HomeWindowController::NextLevel{7, difficulty, shouldEnablePreBoosters},
                     [this](LevelSequenceType, const auto& preBoosters) {
                         ++plays;
                         chosen = preBoosters;
                     });
    }
    HomeWindow& Home() { return *world.FindFirst<HomeWindow>(); }
    void Wait(float seconds) { RunWorld(world, seconds); }
};

TEST_F(MenuWindowsTest, CoinsFlyIntoTheCounterAsSoonAsThereIsOne) {
    // The wallet already holds the full 140 when the animation is asked for. The counter must
    // therefore start at 140 - 40 = 100 and reach 140 as the coins land.
    wallet.AddItem("coins", "test", 140);
    Open(DifficultyType::Easy);
    int landed = 0;
    // With no coins to fly the callback comes at once, so a caller waiting for it isn't stuck.
    menu->TryPlayFlyCoinsAnimation({}, [&] { ++landed; });
    EXPECT_EQ(landed, 1) << "nothing flies";
    // Asked before a frame has run since Open, so the request has to wait for the counter to
    // appear.
    menu->TryPlayFlyCoinsAnimation({{{CurrencyKey::Coins, 40}}}, [&] { ++landed; });
    Wait(0.1f);
    // A reference to the label's text, so the later comparison sees the new value without another
    // lookup.
    const std::string& counter = Home().currencyBar->countText->text;
    EXPECT_EQ(counter, "100");
    Wait(4);
    EXPECT_EQ(counter, "140");
    EXPECT_EQ(landed, 2);
    EXPECT_EQ(world.FindFirst<Level::AmountAnnouncer>(), nullptr);
}

TEST_F(MenuWindowsTest, TellsWhichTabIsOpen) {
    Open(DifficultyType::Easy);
    int changes = 0;
    // When the change is told, the window must already exist and CurrentTabType must already give
    // the new tab, since listeners may use both.
    const auto tabs = menu->OnTabTypeChanged.Subscribe([&](TapSectionType type) {
        ++changes;
        EXPECT_EQ(type, TapSectionType::Home);
        EXPECT_EQ(menu->CurrentTabType(), type);
        EXPECT_TRUE(world.FindFirst<HomeWindow>());
    });
    Wait(0.1f);
    // Home is the open tab by now, so asking for it again must not be told as a second change.
    menu->TryChangeTab(TapSectionType::Home);
    EXPECT_EQ(changes, 1);
}

TEST_F(MenuWindowsTest, PlayStartsTheLevelOrAsksWhatToTakeAlong) {
    // The second before the click gives earlier windows time to come or go, since the click has to
    // reach the button.
    const auto play = [this] {
        Wait(1);
        EXPECT_TRUE(world.uiInput.Click(Home().playGeneralButton->GetObject()));
    };
    // A bonus level with boosters allowed doesn't start at the first press: the info window comes
    // up, and its own play button starts the level.
    Open(DifficultyType::Bonus, true);
    play();
    EXPECT_EQ(plays, 0) << "first it is explained";
    Wait(1);
    EXPECT_EQ(Home().playGeneralButton->GetTransform().GetLocalScale().x, 0) << "half of it would look out";
    world.uiInput.Click(world.FindFirst<BonusLevelInfoWindow>()->playButton->GetObject());
    EXPECT_EQ(plays, 1);
    EXPECT_EQ(Home().withDifficultyPlayText->text, "LEVEL 7");
    EXPECT_EQ(Home().difficultyText->text, "Bonus");
    EXPECT_FALSE(Home().noDifficultyPlayText->GetObject().IsActive());
    flow.canPlay.SetPassed(false);
    // Both rounds press play with canPlay false and get the refill window. In the first it stays
    // false and closing leads nowhere; in the second it turns true before the close, and the press
    // that was held up continues to the bonus window.
    for (const bool hasLives : {false, true}) {
        play();
        EXPECT_EQ(plays, 1) << "without lives";
        Wait(1);
        // Has to be set while the refill window is open, because its closing decides whether play
        // goes on.
        flow.canPlay.SetPassed(hasLives);
        world.uiInput.Click(world.FindFirst<LivesRefillWindow>()->closeButton->GetObject());
        Wait(1);
        EXPECT_FALSE(world.FindFirst<LivesRefillWindow>());
        EXPECT_EQ(bool(world.FindFirst<BonusLevelInfoWindow>()), hasLives) << "play goes on by itself";
    }
    world.FindFirst<BonusLevelInfoWindow>()->Hide(nullptr, "", true);

    // The windows of the first controller are hidden before the next Open, so that Home() finds
    // the new one.
    Home().Hide(nullptr, "", true);
    world.FindFirst<MainMenuWindow>()->Hide(nullptr, "", true);
    Open(DifficultyType::Hard, true);
    // The booster is picked in both rounds. Closing the window in the first starts nothing, so
    // plays is still 1 when the second opens; playing then makes it 2 and hands over one
    // ExtraTime.
    for (const bool isPlayed : {false, true}) {
        play();
        auto& window = *world.FindFirst<PlayerLevelWindow>();
        Wait(1);
        EXPECT_EQ(plays, 1);
        EXPECT_EQ(window.GetObject().GetBelow<PopupDifficultyPanel>()->difficultyText->text, "Hard");
        world.uiInput.Click(window.GetObject().GetBelow<PreBoosterButton>()->GetObject());
        world.uiInput.Click((isPlayed ? window.playButton : window.closeButton)->GetObject());
    }
    EXPECT_EQ(plays, 2);
    EXPECT_THAT(chosen, testing::ElementsAre(boosters.ExtraTime()));
}

TEST_F(MenuWindowsTest, AHomeTabThatIsLeftTakesAlongWhatItHasOpened) {
    // Counts kinds of windows rather than windows, as FindFirst gives at most one of each. The
    // array type turns the four pointer types into one that can be compared with null.
    const auto countWindows = [this] {
        return std::ranges::count_if(std::array<Component*, 4>{world.FindFirst<SettingsWindow>(),
                                                               world.FindFirst<LivesRefillWindow>(),
                                                               world.FindFirst<BonusLevelInfoWindow>(),
                                                               world.FindFirst<PlayerLevelWindow>()},
                                     [](const Component* window) { return window != nullptr; });
    };
    // The rows lead in turn to the settings, the window before a level, the bonus window and the
    // refill window, so each kind is left behind once by the tab change.
    for (const auto& [difficulty, hasLives, opensSettings] : {std::tuple(DifficultyType::Easy, true, true),
                                                              {DifficultyType::Easy, true, false},
                                                              {DifficultyType::Bonus, true, false},
                                                              {DifficultyType::Easy, false, false}})
        for (const bool isHiding : {false, true}) {
            flow.canPlay.SetPassed(hasLives);
            Open(difficulty, true);
            Wait(1);
            // first is the button that opens this row's window and second is its rival. No frame
            // runs between the two clicks, so the second must be refused or two windows would
            // open.
            auto *first = Home().playGeneralButton.Get(), *second = Home().settingsButton.Get();
            if (opensSettings) std::swap(first, second);
            EXPECT_TRUE(world.uiInput.Click(first->GetObject()));
            EXPECT_FALSE(world.uiInput.Click(second->GetObject())) << "another finger in the same frame";
            Wait(1);
            EXPECT_EQ(countWindows(), 1);
            if (isHiding && !hasLives) {
                world.uiInput.Click(world.FindFirst<LivesRefillWindow>()->closeButton->GetObject());
                flow.canPlay.SetPassed(true);
            }
            menu->TryChangeTab(TapSectionType::None);
            Wait(1);
            EXPECT_EQ(countWindows(), 0);
            // A window that is taken away midway must also give back its block on the input, or
            // the menu would stay dead to touches.
            EXPECT_FALSE(world.uiInput.blocks.IsBlocked());
            world.FindFirst<MainMenuWindow>()->Hide(nullptr, "", true);
        }
    EXPECT_EQ(plays, 0);
}

TEST_F(MenuWindowsTest, FitScreensOfEveryShape) {
    world.graphics.screenSize = {1620, 2160};
    // The safeArea begins 90 pixels above the bottom edge, which the tab bar has to make up for
    // below.
    world.graphics.safeArea = {{0, 90}, {1620, 2160}};
    Open(DifficultyType::Easy);
    // Looks 18 times over 90 seconds, because the clouds move and a gap might show up just when
    // one of them is moved round to the other side.
    for (int second = 0; second < 90; second += 5) {
        Wait(5);
        const RectTransform& sky = *Home().cloudsGroupParent;
        float covered = 0, left = 1e9f, right = -1e9f;
        for (int i = 0; i < sky.GetObject().GetChildCount(); ++i) {
            const auto corners = sky.GetObject().GetChild(i).Get<RectTransform>()->GetWorldCorners();
            // Corner 0 is the lower left and corner 2 the upper right. If the clouds join exactly,
            // their widths add up to the whole span: two of 1000 side by side span 2000, while a
            // gap of 10 would make it 2010.
            covered += corners[2].x - corners[0].x;
            left = std::min(left, corners[0].x);
            right = std::max(right, corners[2].x);
        }
        EXPECT_NEAR(covered, right - left, 0.1f) << "no gap between the clouds";
        EXPECT_LE(left, 0.1f);
        EXPECT_GE(right, 1619.9f);
    }
    const auto& bar = *world.FindFirst<MainMenuWindow>()->tabsParent;
    const float scale = Home().mainCanvas->GetScaleFactor();
    // The 90 pixels are divided by the scale to get canvas units. At a scale of 1.5, for example,
    // the bar would be 176 + 60 = 236 high.
    EXPECT_NEAR(bar.GetSize().y, 176 + 90 / scale, 0.01f);
}

TEST_F(MenuWindowsTest, PerksAreLockedOrOnTheirWay) {
    auto& window = *windows.Show<PlayerLevelWindow>();
    window.LockGardenersBag(0);
    EXPECT_EQ(window.unlockText->text, "Unlocks at lvl 0");
    EXPECT_FALSE(window.progressBarParent->IsActive());
    window.SetGardenersBagProgress(5, 5);
    EXPECT_EQ(window.gardenersBagProgressFillingImage->fill, 1);
    EXPECT_EQ(window.gardenersBagProgressText->text, "5/5");
    // The fill is progress divided by 10 and held between 0 and 1: -1 gives 0, 5 gives 0.5 and 12
    // gives 1.
    for (const auto& [progress, fill] : {std::pair(-1, 0.0f), {5, 0.5f}, {12, 1.0f}}) {
        window.turboSawView->SetProgress(progress, 10);
        EXPECT_EQ(window.turboSawView->progressBarFillingImage->fill, fill) << progress;
    }
}

} // namespace
} // namespace View

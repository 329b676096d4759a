/*
 * Checks how the two perks, the gardener's bag and the turbo saw, are shown before a level,
 * explained in their info windows and announced on the menu. OpenAt brings up the window for a
 * chosen level, while wins are fed straight into perks->streaks. The announcements run without the
 * menu's queue: the tests subscribe to OnAddToQueue, call Show themselves and count the callbacks.
 * The store and the text service are global, so they are set before the objects under test are
 * built and cleared after those are gone.
 */
#include "engine/ui/UiInput.h"
#include "foundation/prefs/CustomPlayerPrefs.h"
#include "screens/menu/PlayLevelWindowController.h"
#include "screens/perks/PerksInfoWindows.h"
#include "screens/perks/TurboSawNotices.h"
#include "tests/RunWorld.h"
#include "tests/TextService.h"
#include "tests/app/FakeGameManager.h"
#include "tests/screens/ShownPerks.h"
#include "tests/screens/ShownRace.h"
#include "tests/screens/SomeBoosters.h"
#include "ui/texts/UniversalTexts.h"

#include <gtest/gtest.h>

namespace View {
namespace {

struct PerksScreensTest : testing::Test {
    struct Popup final : IWindowController {
        void Hide(bool = false) override { OnHidden.Raise(*this); }
        void Dispose() override {}
    };

    SavedValues store;
    TextService service;
    World world;
    WindowManager windows{world};
    Game::FakeGameManager game;
    // Optional because members are built before the constructor's body runs, and these have to
    // wait until the store and the texts are set there.
    std::optional<ShownPerks> perks;
    std::optional<ShownRace> race;
    std::optional<SomeBoosters> boosters;
    std::optional<PlayLevelWindowController> play;
    Popup* popup = nullptr;
    const TurboSawNotice::OpenPopup openPopup = [this](const Asset<Texture>&, const std::string&) {
        auto opened = std::make_unique<Popup>();
        // The notice becomes the owner of the popup. This pointer just lets the test close it, and
        // is valid as long as the notice keeps it.
        popup = opened.get();
        return opened;
    };

    PerksScreensTest() {
        CustomPlayerPrefs::SetStore(&store);
        ApiService::Initialize(&service);
        UniversalTexts::Initialize(service);
        perks.emplace(windows, game);
        race.emplace(windows, game);
        boosters.emplace(windows);
    }
    ~PerksScreensTest() override {
        // Taken down in the reverse order of building, as play holds the services of the other
        // three.
        play.reset();
        boosters.reset();
        race.reset();
        perks.reset();
        ApiService::Initialize(nullptr);
        CustomPlayerPrefs::SetStore(nullptr);
    }
    // Hides the window of the previous call first, so FindFirst can't return it. Use the returned
    // reference before the next call.
    PlayerLevelWindow& OpenAt(int levelNumber) {
        if (auto* old = world.FindFirst<PlayerLevelWindow>()) old->Hide(nullptr, "", true);
        game.levelNumber = levelNumber;
        play.emplace(boosters->services, perks->services, race->services, levelNumber,
                     Game::DifficultyType::Easy, [](const auto&) {});
        RunWorld(world, 1);
        return *world.FindFirst<PlayerLevelWindow>();
    }
};

TEST_F(PerksScreensTest, TheWindowBeforeALevelTellsHowFarTheyAre) {
    PlayerLevelWindow& early = OpenAt(9);
    EXPECT_TRUE(early.lockOverlay->IsActive());
    EXPECT_FALSE(early.turboSawView->GetObject().IsActive());
    // The bag is open from level 10 while the saw still shows its lock; one level earlier the
    // overlay covers them.
    PlayerLevelWindow& later = OpenAt(10);
    EXPECT_FALSE(later.lockOverlay->IsActive());
    EXPECT_TRUE(later.turboSawView->lockerImage->IsEnabledSelf());
    game.levelNumber = 12;
    // The level is set to 12 before the win, so it falls where both perks count it: 1 of 5 for the
    // bag and 1 of 10 for the saw.
    perks->streaks.AddWinStreak();
    PlayerLevelWindow& won = OpenAt(12);
    EXPECT_EQ(won.gardenersBagProgressText->text, "1/5");
    EXPECT_EQ(won.turboSawView->progressText->text, "1/10");
}

TEST_F(PerksScreensTest, OneInfoWindowAtATime) {
    PlayerLevelWindow& window = OpenAt(12);
    EXPECT_TRUE(world.uiInput.Click(window.gardenersBagInfoButton->GetObject()));
    // Raises the event directly instead of clicking, which gets past any block on the input and
    // tests that the handler itself refuses a second window.
    window.turboSawView->infoButton->OnClick.Raise(*window.turboSawView->infoButton);
    EXPECT_FALSE(world.FindFirst<TurboSawInfoWindow>());
    RunWorld(world, 1);
    auto& info = *world.FindFirst<GardenersBagInfoWindow>();
    const auto& presents = info.bag2->preBoostersLayout->GetItems();
    ASSERT_EQ(presents.size(), 2u);
    EXPECT_EQ(presents[0]->GetObject().GetBelow<Label>()->text, "2");
    EXPECT_EQ(presents[0]->GetObject().GetBelow<Image>()->sprite.GetName(), "pictures/icon_hourglass");
    EXPECT_TRUE(world.uiInput.Click(info.playButton->GetObject()));
    RunWorld(world, 1);
    EXPECT_FALSE(world.FindFirst<GardenersBagInfoWindow>());
    EXPECT_TRUE(world.uiInput.Click(window.turboSawView->infoButton->GetObject()));
    EXPECT_TRUE(world.FindFirst<TurboSawInfoWindow>());
}

TEST_F(PerksScreensTest, TheTurboSawIsPromotedOnce) {
    TurboSawPromotionAutoShowController promotion(perks->saw, perks->sawLooks, openPopup);
    int requests = 0, ends = 0;
    const Subscription asking = promotion.OnAddToQueue.Subscribe([&](auto&) { ++requests; });
    game.levelNumber = 11;
    promotion.Initialize();
    EXPECT_EQ(requests, 0);
    game.levelNumber = 12;
    promotion.MenuSceneLoaded();
    EXPECT_EQ(requests, 1);
    promotion.Show([&] { ++ends; });
    // The promotion is saved when it is shown, not when it is closed, so a game that ends in
    // between won't show it again.
    EXPECT_EQ(store.GetString("features_promotion"), R"({"promoted":["turbo_saw"]})");
    EXPECT_EQ(ends, 0);
    popup->Hide();
    EXPECT_EQ(ends, 1);
    promotion.MenuSceneLoaded();
    EXPECT_EQ(requests, 1);
}

TEST_F(PerksScreensTest, EachTurboSawIsCelebrated) {
    TurboSawActiveAutoShowController notice(perks->saw, perks->sawLooks, openPopup);
    int requests = 0, ends = 0;
    const Subscription asking = notice.OnAddToQueue.Subscribe([&](auto&) { ++requests; });
    game.levelNumber = 12;
    for (int saw = 1; saw <= 2; ++saw) {
        // Eleven wins, one more than the ten that fill the bar, still make one request. After the
        // reset the next saw can be earned, which brings the count to 2.
        for (int win = 0; win < 11; ++win) perks->streaks.AddWinStreak();
        EXPECT_EQ(requests, saw);
        perks->streaks.ResetWinStreak();
    }
    notice.Show([&] { ++ends; });
    notice.ForceHide();
    EXPECT_EQ(ends, 0) << "the menu is gone, and its queue with it";
}

} // namespace
} // namespace View

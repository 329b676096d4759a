/*
 * Tests the window that refills lives, the bar that counts them and the notice in the menu, all on
 * one set of lives and one wallet. The clock belongs to the test, so half an hour or a day passes
 * in a single call. Advertisements end when the test calls close, which lets it play out answers
 * that come after the window is gone. Open, Click and RunWorld let a second of animation pass
 * between steps, and closed counts how often a window reported its end.
 */
#include "app/shell/GlobalRemoteData.h"
#include "engine/ui/UiInput.h"
#include "foundation/types/QorDateTime.h"
#include "screens/lives/LivesBarController.h"
#include "screens/lives/LivesRefillWindowAutoShowController.h"
#include "tests/RunWorld.h"
#include "tests/SomeLives.h"
#include "tests/TextService.h"

#include <gmock/gmock.h>

namespace View {
namespace {

using Game::General::GlobalRemoteData;

/// Shows advertisements that end when the test says so.
struct AdsService final : TextService {
    std::function<void(bool)> close;
    void ShowRewarded(Text, std::function<void(bool)> onCloseCallback) override { close = onCloseCallback; }
    bool IsRewardedAvailable(Text) override { return true; }
};

struct LivesWindowsTest : testing::Test {
    SavedValues store;
    AdsService service;
    World world;
    WindowManager windows{world};
    Core::Items::ItemsStorage wallet;
    const VortaConfigs::Currency::CurrenciesConfig currencies =
        VortaConfigs::Currency::CurrenciesConfig::Load();
    // Optional, so that it is built in the constructor body, after the store and the service are
    // set.
    std::optional<SomeLives> lives;
    std::optional<LivesRefillWindowController> refill;
    int closed = 0;

    LivesWindowsTest() {
        CustomPlayerPrefs::SetStore(&store);
        ApiService::Initialize(&service);
        lives.emplace();
        // Dates follow the same clock as the lives, so moving it changes both. The lambda captures
        // this, which is why the destructor puts DateTime::Now back.
        QorDateTime::Clock = [this] { return lives->clock.now; };
        // The tests count on these values: one life per advertisement, three advertisements a day,
        // and 100 coins for all lives.
        GlobalRemoteData::AddedLivesByAds = 1;
        GlobalRemoteData::LivesAdsRefillsPerDay = 3;
        GlobalRemoteData::RefillAllLivesPrice = {Core::Currency::CurrencyKey::Coins, 100};
    }
    ~LivesWindowsTest() override {
        GlobalRemoteData::Clear();
        QorDateTime::Clock = DateTime::Now;
        ApiService::Initialize(nullptr);
        CustomPlayerPrefs::SetStore(nullptr);
    }

    LivesRefillWindowController::Services Services() { return {windows, **lives, wallet, currencies}; }
    void Lose(int count) {
        while (count-- > 0) (*lives)->RemoveLife("test");
    }
    int Lives() { return (*lives)->GetModel().Lives(); }
    LivesRefillWindow& Open() {
        // Replaces the controller of an earlier call, so a test may open the window again and
        // again.
        refill.emplace(Services(), "test", false, [this] { ++closed; });
        RunWorld(world, 1);
        return *world.FindFirst<LivesRefillWindow>();
    }
    void Click(const CustomButton& button) {
        // The result is dropped, so a refused click passes silently here and the tests check its
        // effect instead.
        world.uiInput.Click(button.GetObject());
        RunWorld(world, 1);
    }
};

TEST_F(LivesWindowsTest, CoinsFillUpAllLivesOrNothingChanges) {
    Lose(5);
    wallet.AddItem("coins", "test", 99);
    LivesRefillWindow& window = Open();
    EXPECT_EQ(window.timerTexts.at(0)->text, "30:00");
    Click(*window.purchaseRefillButton->button);
    // 99 coins are one short of the price: no life is added and no coin is taken. One more coin
    // makes exactly 100, which is enough.
    EXPECT_EQ(Lives(), 0);
    EXPECT_EQ(wallet.GetAmount("coins"), 99);
    wallet.AddItem("coins", "test", 1);
    Click(*window.purchaseRefillButton->button);
    EXPECT_EQ(Lives(), 5);
    EXPECT_EQ(wallet.GetAmount("coins"), 0);
    EXPECT_EQ(closed, 1);

    Lose(1);
    // The wallet is empty by now, so this works only if a price of 0 passes without coins.
    GlobalRemoteData::RefillAllLivesPrice.amount = 0;
    Click(*Open().purchaseRefillButton->button);
    EXPECT_EQ(Lives(), 5) << "what costs nothing needs no wallet";
}

TEST_F(LivesWindowsTest, AdvertisementsBringThreeLivesADay) {
    Lose(5);
    for (int count = 1; count <= 3; ++count) {
        Click(*Open().adsRefillButton);
        // Breaking off must neither close the window nor use up one of the three, so each round
        // tries again in the same window.
        service.close(false);
        RunWorld(world, 1);
        Click(*world.FindFirst<LivesRefillWindow>()->adsRefillButton);
        service.close(true);
        RunWorld(world, 1);
        EXPECT_EQ(Lives(), count);
        EXPECT_EQ(closed, count);
    }
    EXPECT_FALSE(Open().adsRefillButton->GetObject().IsActive());
    refill->Hide(true);
    // The allowance belongs to a day, so moving the clock on by one brings the button back.
    lives->clock.now = lives->clock.now.AddDays(1);
    EXPECT_TRUE(Open().adsRefillButton->GetObject().IsActive());
}

TEST_F(LivesWindowsTest, AnAdvertisementMayAnswerLate) {
    Lose(1);
    Click(*Open().adsRefillButton);
    lives->Pass(30); // the life came back by itself, and the window has closed
    RunWorld(world, 1);
    service.close(true);
    // The window was already closed when the advertisement ended: no second report follows, and
    // none of the day's three is used up.
    EXPECT_EQ(closed, 1);
    EXPECT_EQ(LivesRefillWindowSavings::AdsRefillsLeft(), 3);

    Lose(2);
    Click(*Open().adsRefillButton);
    refill.reset();
    // With both controller and window gone, the callback has to add the life by itself: 5 - 2 + 1
    // = 4.
    world.FindFirst<LivesRefillWindow>()->GetObject().Destroy();
    service.close(true);
    EXPECT_EQ(Lives(), 4) << "earned is earned";
}

TEST_F(LivesWindowsTest, TheBarTellsWhenTheNextLifeComes) {
    SceneObject& canvas = world.Create("Canvas");
    canvas.Add<Canvas>();
    const TemplateAsset prefab("windows/lives/lives_bar");
    LivesBar& bar = *world.Instantiate(prefab->GetRoot(), &canvas).Get<LivesBar>();
    LivesBarController controller(bar, "home", VortaConfigs::Lives::LivesViewConfig::Load(), Services());
    const auto shown = [&] {
        RunWorld(world, 0.1f);
        // Joins count, plus sign and time into one string, so "3+ 30:00" means three lives, a
        // visible plus and half an hour to go.
        return bar.countText->text + (bar.plusIcon->IsActive() ? "+ " : " ") + bar.livesRecoveringTime->text;
    };
    EXPECT_EQ(shown(), "5 Full");
    Lose(2);
    EXPECT_EQ(shown(), "3+ 30:00");
    (*lives)->AddInfiniteLivesTime(3600, "test");
    EXPECT_EQ(shown(), "3 60:00");
    (*lives)->AddInfiniteLivesTime(300, "test");
    // 3600 s still read as 60:00. Adding 300 makes 3900 s, more than an hour, and the format
    // changes to 1h 5m, or to 65m when set to minutes.
    EXPECT_EQ(shown(), "3 1h 5m");
    bar.timeConvertMoreThanHour = TimeConvert::Minutes;
    EXPECT_EQ(shown(), "3 65m");
    Click(*bar.clickButton);
    // While lives are infinite, a click on the bar opens nothing. The 65 minutes passed below use
    // that time up.
    EXPECT_FALSE(world.FindFirst<LivesRefillWindow>());
    lives->Pass(65);
    Click(*bar.clickButton);
    EXPECT_EQ(world.FindFirst<LivesRefillWindow>()->titleText->text, "Refill lives");
}

TEST_F(LivesWindowsTest, TheMenuOffersLivesToWhoHasNone) {
    LivesRefillWindowAutoShowController notice(Services());
    int asked = 0;
    const Subscription asking = notice.OnAddToQueue.Subscribe([&](auto&) { ++asked; });
    notice.MenuSceneLoaded();
    EXPECT_EQ(asked, 0);
    Lose(5);
    notice.MenuSceneLoaded();
    EXPECT_EQ(asked, 1);
    notice.Show([&] { ++closed; });
    RunWorld(world, 1);
    EXPECT_EQ(closed, 0);
    notice.ForceHide();
    RunWorld(world, 1);
    EXPECT_EQ(closed, 1);
    lives->Pass(30);
    notice.Show([&] { ++closed; });
    // Checked without running the world: with a life back, Show must report its end at once
    // instead of opening a window.
    EXPECT_EQ(closed, 2) << "a life came back meanwhile";
}

} // namespace
} // namespace View

/*
 * Opens the windows that follow a won or lost level and presses their buttons as a player would,
 * checking what is paid, what is answered and when the window goes away. Advertisements do not
 * run: the fake service keeps the callback, and the test calls close with true or false whenever
 * it likes, even after the window or its controller is gone. Controllers report through callbacks
 * that append to answers, so order and repetition show up there. Windows open and close with
 * animations, which is why a Wait stands between most steps. The last tests cover the quality
 * setting and the area effect.
 */
#include "engine/render/EffectBatches.h"
#include "engine/render/Graphics.h"
#include "engine/ui/UiInput.h"
#include "foundation/conditions/InvokedCondition.h"
#include "foundation/types/QorDateTime.h"
#include "screens/hud/RadiusArea.h"
#include "screens/windows/LevelFailedWindow.h"
#include "screens/windows/NotEnoughCoinsWindow.h"
#include "screens/windows/QualityManager.h"
#include "screens/windows/RateUsWindow.h"
#include "screens/windows/ReviveWindowController.h"
#include "screens/windows/WinWindowController.h"
#include "tests/RunWorld.h"
#include "tests/SomeLives.h"
#include "tests/TextService.h"
#include "tests/screens/SomeBoosters.h"

#include <gmock/gmock.h>

namespace View {
namespace {

using testing::ElementsAre;

/// Its advertisements end when the test says so.
struct AdvertisingService final : TextService {
    std::vector<std::string> offers;
    std::function<void(bool)> close;

    void TrackRewardedOffer(Text place) override { offers.push_back(place); }
    // The callback stays here until the next advertisement replaces it, so a test may call it
    // late.
    void ShowRewarded(Text, std::function<void(bool)> onClose) override { close = std::move(onClose); }
};

// The service is registered as a bare pointer. The destructor body takes it back before the
// members, the service among them, are destroyed.
struct LevelEndWindowsTest : testing::Test {
    AdvertisingService service;
    World world;
    WindowManager windows{world};
    Core::Items::ItemsStorage wallet;
    std::vector<std::string> answers;

    LevelEndWindowsTest() { ApiService::Initialize(&service); }
    ~LevelEndWindowsTest() override { ApiService::Initialize(nullptr); }

    void Wait(float seconds) { RunWorld(world, seconds); }
    bool Click(const Ref<CustomButton>& button) { return world.uiInput.Click(button->GetObject()); }
    float Coins() const { return wallet.GetAmount("coins"); }
};

struct WinWindowTest : LevelEndWindowsTest {
    // Hands over ownership, so a test can destroy the controller while an advertisement is still
    // running.
    std::unique_ptr<WinWindowController> Open(const Game::LevelWin& win) {
        auto opened = std::make_unique<WinWindowController>(
            windows, wallet, win, [this](int coins) { answers.push_back(std::to_string(coins)); });
        Wait(0.7f);
        return opened;
    }
    WinWindow& Window() { return *world.FindFirst<WinWindow>(); }
};

TEST_F(WinWindowTest, GoesOnOnceWhateverIsPressed) {
    const auto controller =
        Open({.starsCount = 2, .leftTime = 65, .isAdsCoinsEnabled = true, .coinsByAds = 20});
    EXPECT_EQ(Window().leftTimeText->text, "1:05");
    EXPECT_TRUE(Click(Window().adsCoinsButton));
    // An advertisement that was broken off pays nothing and gives no answer, so the window stays
    // usable.
    service.close(false);
    EXPECT_THAT(answers, ElementsAre());
    EXPECT_TRUE(Click(Window().adsCoinsButton)) << "it can be tried again";
    // Raising the event directly skips the input system, so the button reacts although an
    // advertisement is pending.
    Window().withAdsNextButton->OnClick.Raise(
        *Window().withAdsNextButton); // another finger, in the same frame
    EXPECT_THAT(answers, ElementsAre("0"));
    service.close(true);
    // The late success adds no second answer, yet the 20 coins still reach the wallet.
    EXPECT_THAT(answers, ElementsAre("0"));
    EXPECT_EQ(Coins(), 20) << "promised is promised";
}

TEST_F(WinWindowTest, PaysForAnAdvertisementThatLastsLongerThanTheLevel) {
    auto controller = Open({.isAdsCoinsEnabled = true, .coinsByAds = 20});
    Click(Window().adsCoinsButton);
    controller->Hide(true);
    controller->Dispose();
    // The callback kept by the service outlives the controller, so it must pay without touching
    // it. The answer is dropped, since nobody waits for it.
    controller.reset();
    service.close(true);
    EXPECT_EQ(Coins(), 20);
    EXPECT_THAT(answers, ElementsAre());
}

TEST_F(WinWindowTest, ShowsOnlyWhatThereIs) {
    const auto controller = Open({.leftTime = -1, .levelRewardAmount = 7});
    EXPECT_FALSE(Window().timerGroup->GetObject().IsActive()) << "no time limit";
    EXPECT_FALSE(Window().adsCoinsButton->GetObject().IsActive());
    // An offer that is not shown must not be tracked as one either.
    EXPECT_THAT(service.offers, ElementsAre());
    EXPECT_TRUE(Click(Window().singleNextButton));
    EXPECT_THAT(answers, ElementsAre("0"));
}

/// Keeps the allowance for the test.
struct KeptSavings final : Game::ILoseWindowSavings {
    // A reference, because the controller owns this object while the test reads the allowance from
    // outside. The string key is ignored, as there is just one allowance.
    Game::AdsReviveInfo& kept;
    explicit KeptSavings(Game::AdsReviveInfo& kept) : kept(kept) {}
    Game::AdsReviveInfo GetAdsReviveInfo(const std::string&) const override { return kept; }
    void SetAdsReviveInfo(const std::string&, const Game::AdsReviveInfo& info) override { kept = info; }
};

struct ReviveWindowTest : LevelEndWindowsTest {
    const VortaConfigs::Currency::CurrenciesConfig currencies =
        VortaConfigs::Currency::CurrenciesConfig::Load();
    Game::AdsReviveInfo allowance;
    Blocks rests;
    // Declared after allowance and rests, so it is destroyed before them; it holds savings that
    // refer to the first and may still hold a block from the second.
    std::unique_ptr<ReviveWindowController> controller;

    // Opens the window for a level lost by time, at a price of 60 coins. With stakes, a second
    // view is added that has to be passed before the player can decline.
    void Open(int adsRevivesPerDay = 3, bool isWithStakes = false) {
        auto type = LoseWindowType::Time({60, adsRevivesPerDay}, 15, 20);
        ReviveWindowController::ReviveViewTypes views{type.reviveViewType};
        if (isWithStakes)
            views.push_back({ReviveViewType::Kind::LoseItems, "stakes", 0, {{"pictures/icon_heart", ""}}});
        controller = std::make_unique<ReviveWindowController>(
            ReviveWindowController::Services{windows, wallet, currencies,
                                             [this] { answers.push_back("not enough"); }},
            type, std::make_unique<KeptSavings>(allowance), views, [this] { answers.push_back("declined"); },
            [this](bool isByAds) {
                answers.push_back(isByAds ? "revived by ads" : "revived by coins");
                // The returned token keeps rests blocked for as long as the controller holds on to
                // it.
                return rests.Block();
            });
        Wait(0.8f);
        // After 0.8 s a click is still refused; after 1.2 s in all, the tests expect it to work.
        EXPECT_FALSE(Click(Window().reviveCurrencyButton->button)) << "the finger may still steer";
        Wait(0.4f);
    }
    ReviveWindow& Window() { return *world.FindFirst<ReviveWindow>(); }
};

TEST_F(ReviveWindowTest, TakesCoinsOnceAndRestsUntilItIsGone) {
    Open();
    EXPECT_TRUE(Click(Window().reviveCurrencyButton->button));
    EXPECT_THAT(answers, ElementsAre("not enough"));
    // 130 coins would pay for two revivals at 60 each, so the 70 left over prove that the second
    // press took nothing.
    wallet.AddItem("coins", "test", 130);
    auto& buy = *Window().reviveCurrencyButton->button;
    buy.OnClick.Raise(buy);
    buy.OnClick.Raise(buy);
    EXPECT_THAT(answers, ElementsAre("not enough", "revived by coins"));
    EXPECT_EQ(Coins(), 70);
    EXPECT_TRUE(rests.IsBlocked()) << "nobody can steer yet";
    // The block has to end with the closing window, not with the payment.
    Wait(0.6f);
    EXPECT_FALSE(rests.IsBlocked());
}

TEST_F(ReviveWindowTest, OffersAFewAdvertisementsEachDay) {
    // The first value is the day of the year, the second the revivals left. Since the day differs
    // from today, opening must refill the 0 to the daily number, here 1.
    allowance = {1, 0}; // of another day, whatever today is
    if (QorDateTime::Today().DayOfYear() == 1) allowance.dayOfTheYear = 2;
    Open(1, true);
    EXPECT_EQ(allowance.adsRevivesLeft, 1);
    // With stakes the first press on exit leads to the second view, so there is no "declined" in
    // answers yet.
    EXPECT_TRUE(Click(Window().exitButton)) << "what that would cost is shown first";
    EXPECT_THAT(service.offers, ElementsAre("ad_rewarded_revive_time", "stakes"));
    EXPECT_TRUE(Click(Window().reviveAdsButton));
    service.close(true);
    EXPECT_THAT(answers, ElementsAre("revived by ads"));
    // The allowance goes down once the advertisement was watched to its end.
    EXPECT_EQ(allowance.adsRevivesLeft, 0);
    Wait(0.6f);
    // On the same day nothing is refilled, so the button for advertisements is hidden. Without
    // stakes, one press on exit declines at once.
    Open(1);
    EXPECT_FALSE(Window().reviveAdsButton->GetObject().IsActive());
    EXPECT_TRUE(Click(Window().exitButton));
    EXPECT_THAT(answers, ElementsAre("revived by ads", "declined"));
}

TEST_F(ReviveWindowTest, ALateAdvertisementRevivesNothing) {
    Open();
    Click(Window().reviveAdsButton);
    controller->Hide(true);
    controller->Dispose();
    service.close(true);
    EXPECT_THAT(answers, ElementsAre());
    // Still the 3 that Open allows per day: an advertisement that revives nobody is not counted.
    // Coins for a win differ, as those are paid even when late.
    EXPECT_EQ(allowance.adsRevivesLeft, 3);
}

TEST_F(ReviveWindowTest, TheIslandCanBeSeenWhileAFingerHolds) {
    Open();
    // Of the dark behind the window, and of what it shows.
    const auto alphas = [this] {
        const SceneObject& object = Window().GetObject();
        return std::pair(object.GetBelow<Image>()->color.a, object.GetBelow<CanvasGroup>()->alpha);
    };
    const auto usual = alphas();
    CustomButton& ground = *Window().holdToSeeBoardButton;
    // The handlers are called directly, so the test decides how long the finger stays down.
    ground.PointerDown({});
    Wait(0.1f);
    EXPECT_EQ(alphas(), usual) << "a tap changes nothing";
    ground.PointerUp({});
    Wait(0.1f);
    // Checked again after the release, in case the short press sets off a fade with a delay.
    EXPECT_EQ(alphas(), usual);
    ground.PointerDown({});
    Wait(0.8f);
    EXPECT_EQ(alphas(), std::pair(0.0f, 0.0f));
    // A cancelled touch must bring the window back too, or it would stay invisible.
    ground.PointerUp({.isCancelled = true});
    Wait(0.3f);
    EXPECT_EQ(alphas(), usual);
}

TEST_F(LevelEndWindowsTest, CoinsForAnAdvertisementArePaidOnce) {
    NotEnoughCoinsWindowController controller(windows, wallet, 20);
    Wait(0.5f);
    auto& window = *world.FindFirst<NotEnoughCoinsWindow>();
    EXPECT_TRUE(Click(window.getButton));
    service.close(false);
    EXPECT_EQ(Coins(), 0);
    EXPECT_TRUE(Click(window.getButton));
    service.close(true);
    Wait(0.5f);
    EXPECT_EQ(Coins(), 20);
    EXPECT_FALSE(controller.IsOpen());
    // Two presses but one entry: the offer is tracked for the window, not for each press.
    EXPECT_THAT(service.offers, ElementsAre("ad_rewarded_not_enough_coins"));
}

TEST_F(LevelEndWindowsTest, AnotherTryNeedsALifeAndTakesAlongWhatWasChosen) {
    SomeLives lives;
    SomeBoosters boosters(windows);
    InvokedCondition canPlay;
    Game::LevelLoadout loadout;
    const auto note = [&](bool isTryAgain, const Game::LevelLoadout& chosen) {
        answers.push_back(isTryAgain ? "again" : "menu");
        // Copied, so the choice can still be checked after the controller is done with it.
        loadout = chosen;
    };
    LevelFailedWindowController controller(
        {{windows, *lives, wallet, boosters.currencies}, boosters.services}, LevelFailedHeart::Lost, true,
        canPlay, note);
    Wait(1.5f);
    auto& window = *world.FindFirst<LevelFailedWindow>();
    EXPECT_EQ(window.heartIcon->sprite, window.brokenHeartSprite);
    EXPECT_TRUE(Click(window.preBoostersLayout->GetObject().GetBelow<PreBoosterButton>()->button));
    EXPECT_TRUE(Click(window.tryAgainButton));
    Wait(1);
    // The press does not answer yet, because the window for refilling lives comes first. Closing
    // that one goes on to "again", with the booster chosen earlier still in the loadout.
    EXPECT_THAT(answers, ElementsAre());
    EXPECT_TRUE(Click(world.FindFirst<LivesRefillWindow>()->closeButton));
    Wait(1);
    EXPECT_THAT(answers, ElementsAre("again"));
    EXPECT_THAT(loadout.preBoosters, ElementsAre(boosters.ExtraTime()));
    EXPECT_FALSE(world.FindFirst<LevelFailedWindow>());
}

TEST_F(LevelEndWindowsTest, TheChosenStarsLightUpAndAllowToRate) {
    RateUsWindowController controller(windows, "");
    Wait(1);
    auto& window = *world.FindFirst<RateUsWindow>();
    // Pressed while the window is still growing, so it must have no effect.
    Click(window.laterButton);
    Wait(0.5f);
    ASSERT_TRUE(world.FindFirst<RateUsWindow>()) << "it still grew";
    const auto countLit = [&] {
        return std::ranges::count_if(window.starsButtonAnimation, [](auto& star) { return star->IsShow(); });
    };
    EXPECT_FALSE(window.rateButton->IsShow());
    // Index 3 is the fourth star, and those before it light up as well. Choosing index 0
    // afterwards has to put three out again.
    EXPECT_TRUE(Click(window.starsButton[3]));
    Wait(1);
    EXPECT_EQ(countLit(), 4);
    EXPECT_TRUE(Click(window.starsButton[0]));
    Wait(1);
    EXPECT_EQ(countLit(), 1);
    EXPECT_TRUE(Click(window.rateButton));
    Wait(0.5f);
    EXPECT_FALSE(world.FindFirst<RateUsWindow>());
}

TEST_F(LevelEndWindowsTest, QualityIsRemembered) {
    SavedValues values;
    CustomPlayerPrefs::SetStore(&values);
    QualityManager(world.graphics).SetHighQuality(false);
    // Changed behind the manager's back, so the new one below has to take Low from the store and
    // apply it to the graphics.
    world.graphics.quality = Quality::High;
    EXPECT_FALSE(QualityManager(world.graphics).IsHighQuality());
    EXPECT_EQ(world.graphics.quality, Quality::Low);
    // The store is a local variable, so the static pointer must not outlive this test.
    CustomPlayerPrefs::SetStore(nullptr);
}

TEST_F(LevelEndWindowsTest, AnAreaOnTheGroundHasTheRadiusThatItIsGiven) {
    auto& area = *world.Instantiate(TemplateAsset("effects/radius_area")->GetRoot()).Get<RadiusArea>();
    const float shown = area.spriteRenderer->color.a;
    area.SetRadius(3);
    const Vec2 size = GetSpriteSize(*area.spriteRenderer);
    // Takes the right edge of the sprite, half its width from the centre, into world space. The
    // area stands at the origin, so x is the radius.
    EXPECT_NEAR(area.spriteRenderer->GetTransform().ToWorld({size / 2.0f, 0}).x, 3, 0.001f);
    EXPECT_EQ(area.GetTransform().GetLocalScale().y, 1);
    area.Hide();
    Wait(0.15f);
    // Caught in the middle of fading out. Showing it again must continue from this value and not
    // jump to either end.
    const float halfWay = area.spriteRenderer->color.a;
    EXPECT_LT(halfWay, shown);
    area.Show();
    Wait(0.02f);
    EXPECT_NEAR(area.spriteRenderer->color.a, halfWay, 0.2f) << "from where it was";
    Wait(0.5f);
    EXPECT_FLOAT_EQ(area.spriteRenderer->color.a, shown);
}

} // namespace
} // namespace View

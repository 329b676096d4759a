/*
 * Taps through the bar of boosters in a level and the choice of pre-boosters before it, with real
 * windows, a wallet and the boosters' own stock. Open starts a level, points the progress at it
 * and then builds the bar, which reads both. Taps go through the UI input and are followed by some
 * running time, so tests see the state after the reactions. Owned boosters are used up first, and
 * an empty button leads to the purchase window.
 */
#include "engine/ui/UiInput.h"
#include "meta/boosters/BoosterAppliers.h"
#include "screens/boosters/BoostersWindowController.h"
#include "screens/boosters/PreBoostersSelectionController.h"
#include "tests/TextService.h"
#include "tests/meta/BoostersGame.h"
#include "ui/layouts/CustomHorizontalLayout.h"
#include "ui/texts/UniversalTexts.h"

#include <gmock/gmock.h>

namespace View {
namespace {

using namespace Core::Boosters;

struct BoostersWindowTest : BoostersGame {
    TextService service;
    WindowManager windows{world, {{"windows/boosters_window", "windows/buy_booster_window"}}};
    const BoosterViewConfigsStorage views = BoosterViewConfigsStorage::Load();
    const VortaConfigs::Currency::CurrenciesConfig currencies =
        VortaConfigs::Currency::CurrenciesConfig::Load();
    std::optional<BoostersWindowController> bar;
    int refusals = 0;

    // The compass is kept back until level 9 while play is at 6, so the bar has one button that is
    // locked.
    BoostersWindowTest() {
        ApiService::Initialize(&service);
        UniversalTexts::Initialize(service);
        remote.compassBooster.availableAfter = 9;
        levelConfig.unitsGroups = {Group(Tree(), 3)};
        progress.levelNumber = progress.level.levelNumber = 6;
    }
    ~BoostersWindowTest() override {
        // Done by hand because members are destroyed after this body, when the service would
        // already be gone.
        bar.reset();
        ApiService::Initialize(nullptr);
    }
    BoostersServices Services() {
        // The last entry is called when a purchase can't be paid; here it just counts.
        return {windows, *owned, views, wallet, currencies, [this] { ++refusals; }};
    }
    void Open() {
        boosters = &StartGame();
        Start();
        // Both pointers lead into the running manager, so this must follow Start and come before
        // the bar is built.
        progress.level.level = &manager->GetLevel();
        progress.level.outcome = &*manager;
        bar.emplace(Services(), progress.level);
        Run(1);
    }
    BoosterButton* Button(BoosterType type) const {
        // A locked booster has no button, and the result is null then.
        const auto* place = bar->GetBoosterButtonTransform(type);
        return place ? place->GetObject().Get<BoosterButton>() : nullptr;
    }
    void Tap(Component& element) {
        // Click returns whether something answered, so a tap on a dead element fails right here.
        EXPECT_TRUE(world.uiInput.Click(element.GetObject()));
        Run(0.7f);
    }
    BuyBoosterWindow* BuyWindow() const { return world.FindFirst<BuyBoosterWindow>(); }
    float Time() {
        return manager->GetLevel().GetLevelController<Game::LevelTimerController>()->CurrentTime();
    }
};

TEST_F(BoostersWindowTest, TheBarUsesWhatThereIsAndThenSellsMore) {
    Open();
    EXPECT_FALSE(Button(BoosterType::Compass));
    EXPECT_EQ(world.FindFirst<BoosterLockedView>()->levelNumberText->text, "9");
    BoosterButton& clock = *Button(BoosterType::Clock);
    const float time = Time();
    Tap(clock);
    EXPECT_EQ(clock.amountText->text, "1");
    // The clock gives 15 seconds. Even if the 0.7 seconds of the tap are taken off, 14.3 remain.
    EXPECT_GT(Time(), time + 14);
    Tap(clock);
    EXPECT_TRUE(clock.buyImage->IsActive());
    // Using up the last one just turns the button into one for buying; the window takes another
    // tap.
    EXPECT_FALSE(BuyWindow());

    // One coin short of the price of 90. The purchase is refused, nothing is paid and the window
    // stays open for the next try.
    wallet.AddItem("coins", "test", 89);
    Tap(clock);
    ASSERT_TRUE(BuyWindow());
    EXPECT_EQ(BuyWindow()->titleText->text, "CLOCK");
    EXPECT_EQ(BuyWindow()->descriptionText->text, "15 more seconds");
    Tap(*BuyWindow()->buyButton);
    EXPECT_EQ(refusals, 1);
    EXPECT_EQ(Coins(), 89);

    wallet.AddItem("coins", "test", 1);
    Tap(*BuyWindow()->buyButton);
    EXPECT_FALSE(BuyWindow());
    EXPECT_EQ(Coins(), 0);
    EXPECT_EQ(clock.amountText->text, "3") << "bought, and not used";

    // It goes with the bar.
    for (int i = 0; i < 4; ++i) Tap(clock);
    // Three of the four taps use up what was bought, and the fourth opens the purchase window
    // again.
    EXPECT_TRUE(BuyWindow());
    bar->Hide(true);
    Run(0.1f);
    EXPECT_FALSE(BuyWindow() || world.FindFirst<BoostersWindow>());
}

TEST_F(BoostersWindowTest, WhatRunsShowsItsTime) {
    // Level 9 is the first with the compass, so the bar has a real button for it.
    progress.levelNumber = progress.level.levelNumber = 9;
    Open();
    Touch();
    BoosterButton& compass = *Button(BoosterType::Compass);
    Tap(compass);
    EXPECT_TRUE(compass.fillingImage->IsEnabledSelf());
    const float fill = compass.fillingImage->fill;
    EXPECT_LT(fill, 1);
    // A tap while it runs must not use up another: the amount stays at 1, and the filling goes on
    // shrinking.
    Tap(compass);
    EXPECT_EQ(compass.amountText->text, "1") << "it still runs";
    EXPECT_LT(compass.fillingImage->fill, fill);
    // Adds enough time for the level to last through the 20 seconds in which the compass runs out.
    manager->GetLevel().GetLevelController<Game::LevelTimerController>()->AddTime(60);
    Run(20);
    EXPECT_FALSE(compass.fillingImage->IsEnabledSelf());
}

TEST_F(BoostersWindowTest, ItStaysEmptyInTheFirstLevels) {
    // The number inside the level decides: the other one is still 6, at which the bar would be
    // filled. At 5 there are neither buttons nor locked places.
    progress.level.levelNumber = 5;
    Open();
    EXPECT_FALSE(Button(BoosterType::Clock) || world.FindFirst<BoosterLockedView>());
}

TEST_F(BoostersWindowTest, PreBoostersAreChosenBoughtOrLocked) {
    // Prepares one pre-booster of each sort: locked until level 16, open but with none in stock,
    // and ready to be chosen.
    remote.xpBoostPreBooster.availableAfter = 16;
    remote.extraTimePreBooster.freeAmount = 0;
    remote.instanceXpPreBooster = {{true, 0, 0, 2, 90, 3}, 100};
    StartGame();
    auto& screen = world.Create("Screen");
    screen.Add<Canvas>();
    SceneObject& place = screen.AddChild("Row");
    place.Add<RectTransform>().SetSizeDelta({1000, 300});
    auto& row = place.Add<CustomHorizontalLayout>();
    PreBoostersSelectionController choice(Services(), 30, "windows/boosters/pre_booster_button", row);
    Run(0.1f);
    const auto button = [&](const char* key) -> PreBoosterButton& {
        // Dereferences without a check, so it must be given keys that have a button.
        return *choice.GetPreBoosterButtonTransform(key)->GetObject().Get<PreBoosterButton>();
    };
    int chosen = 0;
    const auto choices = choice.OnSelected.Subscribe([&](const IBooster&) { ++chosen; });
    PreBoosterButton& headStart = button(INSTANCE_XP_PRE_BOOSTER_KEY);
    // Chosen, dropped and chosen again. The event is raised for the two choices and not for the
    // drop, and the booster ends up selected.
    for (int i = 0; i < 3; ++i) Tap(headStart);
    EXPECT_EQ(chosen, 2);
    EXPECT_THAT(choice.GetSelectedBoosters(),
                testing::ElementsAre(owned->GetBooster(BoosterType::InstanceXpPreBooster)));

    PreBoosterButton& growth = button(XP_BOOST_PRE_BOOSTER_KEY);
    // A locked one answers the tap with the level it waits for and isn't selected.
    Tap(growth);
    EXPECT_EQ(growth.GetObject().GetBelow<PreBoosterLockedInfoBehaviour>()->lockedLevelText->text, "Lvl 16");

    PreBoosterButton& extraTime = button(EXTRA_TIME_PRE_BOOSTER_KEY);
    // Without stock there is a plus mark, and a tap leads to the purchase window.
    EXPECT_TRUE(extraTime.plusMarkObject->IsActive());
    wallet.AddItem("coins", "test", 90);
    Tap(extraTime);
    Tap(*BuyWindow()->buyButton);
    EXPECT_EQ(extraTime.amountText->text, "3");
    EXPECT_EQ(choice.GetSelectedBoosters().size(), 1u) << "bought, and not chosen";
    choice.SetPreBoosterFree(EXTRA_TIME_PRE_BOOSTER_KEY);
    // A free one shows no amount, although three are in stock.
    EXPECT_FALSE(extraTime.amountObject->IsActive());
    // The clock is used during a level and so has no place in this row.
    EXPECT_FALSE(choice.GetPreBoosterButtonTransform("clock"));
}

} // namespace
} // namespace View

/*
 * Checks the coin counter and the coins that fly to it. A controller ties the bar's text to the
 * wallet, and a flight raises that text coin by coin. Run steps the world and writes each new text
 * to shown, where some callbacks add their words too, so one list holds the order of both.
 */
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "meta/coins/CurrencyFlying.h"

#include <gmock/gmock.h>

namespace View {
namespace {

using Core::Currency::CurrencyKey;

struct CoinsTest : testing::Test {
    World world;
    Core::Items::ItemsStorage wallet;
    const VortaConfigs::Currency::CurrenciesConfig currencies =
        VortaConfigs::Currency::CurrenciesConfig::Load();
    // Made by member initializers, so world has to stand above canvas, and canvas above bar.
    SceneObject& canvas = MakeCanvas();
    CurrencyBar& bar = MakeBar();
    std::vector<std::string> shown; // each number that the counter showed, and callbacks

    SceneObject& MakeCanvas() {
        SceneObject& object = world.Create("Canvas");
        object.Add<Canvas>();
        return object;
    }
    CurrencyBar& MakeBar() {
        // Gone when this returns: bar.countText works later only because Instantiate points the
        // copy's fields at the copy's own children.
        SceneObject original("Coins");
        original.Add<RectTransform>();
        auto& made = original.Add<CurrencyBar>();
        made.icon = original.AddChild("Icon").Add<Image>();
        made.countText = original.AddChild("Count").Add<Label>();
        return *world.Instantiate(original, &canvas).Get<CurrencyBar>();
    }
    static TemplateAsset CoinTemplate() {
        auto root = std::make_unique<SceneObject>("Coin");
        root->Add<Image>();
        return std::make_shared<Template>(std::move(root));
    }
    CurrencyFlying MakeFlying(CurrencyBarController& controller, int most) {
        FlyAnimationConfig config;
        config.maxFlyElementsCount = most;
        config.delayBetweenItemsToEndFly = 0.1f;
        return {config, CoinTemplate(), canvas, controller, {}, {}};
    }
    void Run(float seconds) {
        // Steps of 0.02 seconds: 0.1 makes 5 of them. Rounding keeps a product just below a whole
        // number from losing one.
        for (int i = RoundToInt(seconds * 50); i > 0; --i) {
            world.Step(0.02f);
            world.EndFrame();
            if (shown.empty() || shown.back() != bar.countText->text) shown.push_back(bar.countText->text);
        }
    }
    // Less one for the bar's own icon, which is an Image below the canvas as well.
    std::size_t CountCoins() const { return canvas.GetAllBelow<Image>().size() - 1; }
};

TEST_F(CoinsTest, TheCounterFollowsTheWallet) {
    wallet.AddItem("coins", "test", 40);
    CurrencyBarController controller(bar, CurrencyKey::Coins, wallet, currencies);
    const auto text = [&] { return bar.countText->text; };
    EXPECT_EQ(text(), "40");
    wallet.AddItem("coins", "test", 100);
    EXPECT_EQ(text(), "140");
    controller.SetAdditionalAmount(25);
    EXPECT_EQ(text(), "165");
    // The additional 25 stays on top of the wallet: 140 - 40 + 25.
    wallet.RemoveItem("coins", 40, "test");
    EXPECT_EQ(text(), "125");
    controller.StopSubscribing();
    wallet.AddItem("coins", "test", 1);
    EXPECT_EQ(text(), "125");
}

TEST_F(CoinsTest, CountsUpWithEachCoinAndEndsWithTheWallet) {
    CurrencyBarController controller(bar, CurrencyKey::Coins, wallet, currencies);
    CurrencyFlying flying = MakeFlying(controller, 5);
    wallet.AddItem("coins", "test", 7);
    controller.SetAmount(0); // as screens do before a flight
    flying.Start(7, true, {100, 100, 0}, [&] { shown.push_back("landed"); });
    EXPECT_EQ(CountCoins(), 5u);
    Run(2);
    // Seven coins fly as five images: the first four add one each, and with the last the counter
    // goes straight to the wallet's 7, so no 5 is seen.
    EXPECT_THAT(shown, testing::ElementsAre("0", "1", "2", "3", "4", "landed", "7"));
    EXPECT_EQ(CountCoins(), 0u);
    EXPECT_EQ(bar.GetTransform().GetLocalScale(), Vec3(1)) << "it has bounced";

    // With nothing to fly the callback comes inside Start, without a step of the world.
    flying.Start(0, true, {100, 100, 0}, [&] { shown.push_back("nothing to fly"); });
    EXPECT_EQ(shown.back(), "nothing to fly");
    wallet.AddItem("coins", "test", 1);
    EXPECT_EQ(bar.countText->text, "8");
}

TEST_F(CoinsTest, ASecondFlightLeavesNoCoinInTheAir) {
    CurrencyBarController controller(bar, CurrencyKey::Coins, wallet, currencies);
    std::string calls;
    {
        CurrencyFlying flying = MakeFlying(controller, 5);
        flying.Start(5, false, {100, 100, 0}, [&] { calls += "first "; });
        Run(0.1f);
        // A new flight first finishes the old one: its callback comes at once and its coins go,
        // which leaves only the new 3.
        flying.Start(3, false, {100, 100, 0}, [&] { calls += "second "; });
        EXPECT_EQ(calls, "first ");
        EXPECT_EQ(CountCoins(), 3u);
        Run(2);
        EXPECT_EQ(calls, "first second ");
        // The flight's owner is destroyed before a step is made, so this callback must not come
        // even when the world runs on.
        flying.Start(3, false, {100, 100, 0}, [&] { calls += "never "; });
    } // the screen is closed
    Run(2);
    EXPECT_EQ(calls, "first second ");
    EXPECT_EQ(CountCoins(), 0u);
}

} // namespace
} // namespace View

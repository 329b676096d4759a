/*
 * Tests items that fly from one place to another, the round transition that covers the screen, the
 * formatting of texts, and coins that carry a reward. Callbacks write into one string, so a single
 * comparison checks which of them ran, how often and in what order. Time passes only through the
 * world's runs, which makes the moments between start and arrival exact enough to look at.
 */
#include "engine/render/Graphics.h"
#include "engine/run/Input.h"
#include "engine/ui/UiInput.h"
#include "tests/RunWorld.h"
#include "ui/flights/FlyAnimationController.h"
#include "ui/flights/FlyValueUiController.h"
#include "ui/texts/FormatText.h"
#include "ui/texts/RichTextKeys.h"
#include "ui/transitions/TransitionManager.h"

#include <gmock/gmock.h>

namespace View {
namespace {

struct Flights : testing::Test {
    World world;
    std::string heard;
    std::vector<Ref<SceneObject>> items;

    static FlyAnimationConfig MakeConfig() {
        FlyAnimationConfig config;
        // Three items but only two offsets, so a flight has to cope with more items than there are
        // offsets.
        config.maxFlyElementsCount = 3;
        config.delayBetweenItemsToEndFly = 0.1f;
        config.startFlyPositionOffsets = {{10, 0, 0}, {10, 0, 0}};
        return config;
    }
    // Returns how many items were really sent. An arrival is noted as its index followed by the
    // number still flying, which includes the arriving one: "03" is the first of three.
    int Fly(FlyAnimationController& flight, int amount) {
        return flight.StartFlyAnimation(
            amount, {0, 0, 0}, {100, 0, 0},
            [this]() -> SceneObject& { return *items.emplace_back(world.Create("Coin")); },
            [this](int index, SceneObject& item, int stillFlying) {
                EXPECT_NEAR(item.transform.GetPosition().x, 100, 0.01f);
                heard += std::to_string(index) + std::to_string(stillFlying) + ' ';
            },
            [this] { heard += "all"; });
    }
    void Wait(float seconds) { RunWorld(world, seconds, 0.05f); }
};

TEST_F(Flights, ItemsArriveOneAfterAnother) {
    FlyAnimationController flight(world, MakeConfig());
    EXPECT_EQ(Fly(flight, 5), 3);
    Wait(0.45f);
    EXPECT_EQ(heard, "03 ");
    Wait(0.5f);
    EXPECT_EQ(heard, "03 12 21 all");
    // A flight of nothing ends within the call, without any time passing.
    heard.clear();
    EXPECT_EQ(Fly(flight, 0), 0);
    EXPECT_EQ(heard, "all");
}

// Only the second flight may report, so "01 all" appears once. The item of the first stays where
// it was when the second began.
TEST_F(Flights, SecondFlightCutsTheFirstOff) {
    FlyAnimationController flight(world, MakeConfig());
    Fly(flight, 1);
    Wait(0.1f);
    const Vec3 left = items[0]->transform.GetPosition();
    Fly(flight, 1);
    Wait(1);
    EXPECT_EQ(heard, "01 all");
    EXPECT_EQ(items[0]->transform.GetPosition(), left);
}

TEST_F(Flights, TransitionCoversAndUncovers) {
    SceneObject original("Transition");
    original.Add<RectTransform>();
    original.Add<Canvas>();
    auto& authored = original.Add<TransitionManager>();
    authored.maskImage = original.AddChild("Hole").Add<RectTransform>();
    auto& transition = *world.Instantiate(original).Get<TransitionManager>();
    const auto size = [&] { return transition.maskImage->GetSize().y; };
    EXPECT_FALSE(transition.mainCanvas->IsEnabledSelf());
    transition.Hide([&] { heard += 'h'; });
    Wait(0.2f);
    // Cuts off the uncovering that has just begun: its callback never runs, which is why no h is
    // heard. Covering starts with the hole at its full size and closes it to 0.
    transition.Show([&] { heard += 's'; });
    EXPECT_EQ(size(), transition.MaxHeight());
    Wait(0.5f);
    EXPECT_EQ(heard, "s");
    EXPECT_EQ(size(), 0);
    EXPECT_TRUE(transition.mainCanvas->receivesTouches);
    transition.Hide();
    Wait(0.5f);
    EXPECT_FALSE(transition.mainCanvas->IsEnabledSelf());

    world.graphics.screenSize = {1920, 1080}; // while it rests
    transition.Show();
    // The hole's diameter must reach the diagonal, or the corners would be dark from the start.
    // For 1920 by 1080 that is about 2203 pixels, divided by the canvas scale to get canvas units.
    const Vec2 covered = world.graphics.screenSize / transition.mainCanvas->GetScaleFactor();
    EXPECT_GE(size(), glm::length(covered)) << "the hole is round, and the screen has corners";
}

// Only an index that has a value is replaced. One out of range, negative or too large for a number
// stays as written, and so do unclosed braces and those with a format such as "{0:N2}".
TEST(Texts, BrokenPatternsStayReadable) {
    const std::pair<const char*, const char*> cases[]{
        {"Level {0}", "Level 7"}, {"{1} of {0}", "x of 7"},
        {"{2} {", "{2} {"},       {"{0:N2} {a} }", "{0:N2} {a} }"},
        {"{-1}{0}{0}", "{-1}77"}, {"{99999999999999999999}", "{99999999999999999999}"}};
    for (const auto& [pattern, text] : cases) EXPECT_EQ(FormatText(pattern, {"7", "x"}), text);
    EXPECT_EQ(FormatText("{0}", {"{1}"}), "{1}") << "a value is no pattern";
    EXPECT_EQ(RichTextKeys::GetColoredText("abc", "#FF0000"), "<color=#FF0000>abc</color>");
    // Channels are rounded: 0.5 * 255 is 127.5, which becomes 128, or 80 in hexadecimal.
    EXPECT_EQ(RichTextKeys::GetColorPattern({1, 0.5f, 0}), "<color=#FF8000>{0}</color>");
    // The sum equals "tenth" only if 0 and 11 give empty texts, so this checks both ends of the
    // known range.
    EXPECT_EQ(RichTextKeys::GetOrdinalNumber(0) + RichTextKeys::GetOrdinalNumber(10) +
                  RichTextKeys::GetOrdinalNumber(11),
              "tenth");
}

struct ValueFlights : testing::Test {
    World world;
    std::string heard;
    FlyValueUiController& flights = world.Create("Flights").Add<FlyValueUiController>();

    // The coin is built by hand and handed to a template that owns it, as the controller makes its
    // coins from a prefab.
    ValueFlights() {
        auto coin = std::make_unique<SceneObject>("Coin");
        coin->Add<ValueItem>();
        flights.animationCoinPrefab = std::make_shared<Template>(std::move(coin));
        FlyAnimationInfo& info = flights.flyAnimationInfo;
        info.animationsCoinsCount = 3;
        info.delayBetweenCoins = 0.2f;
        info.moveAnimationInfo = {0.4f, 0};
    }
    void Start(int reward, ValueFlightSettings settings = {}) {
        heard.clear();
        flights.StartValueAnimation({0, 0, 0}, {100, 0, 0}, reward,
                                    {.animationEnded = [this] { heard += "end"; },
                                     .onEndFly = [this](int value) { heard += std::to_string(value) + ' '; }},
                                    std::move(settings));
    }
};

// Ten among three coins is 3, 3 and 4: the last one carries the remainder. Two among three would
// leave a coin empty, so only two fly. Nothing at all ends at once, without a coin. Input stays
// blocked until the last has arrived.
TEST_F(ValueFlights, EachItemCarriesItsShare) {
    Start(10);
    EXPECT_TRUE(world.uiInput.blocks.IsBlocked());
    RunWorld(world, 1.1f);
    EXPECT_EQ(heard, "3 3 ");
    RunWorld(world, 0.3f);
    EXPECT_EQ(heard, "3 3 4 end");
    EXPECT_FALSE(world.uiInput.blocks.IsBlocked());
    Start(2);
    RunWorld(world, 2);
    EXPECT_EQ(heard, "1 1 end");
    Start(0);
    EXPECT_EQ(heard, "end");
    EXPECT_EQ(flights.GetObject().GetChildCount(), 0);
}

TEST_F(ValueFlights, ATapHurriesAllItems) {
    Start(10);
    RunWorld(world, 0.1f);
    // Without the tap only two coins have arrived after 1.1 seconds; with it all three are there
    // after half a second, and their shares stay the same.
    world.input.Add({.phase = Touch::Phase::Down});
    RunWorld(world, 0.4f);
    EXPECT_EQ(heard, "3 3 4 end");
}

TEST_F(ValueFlights, StayInTheirFrameAndEndWithTheirObject) {
    SceneObject& camera = world.Create("Camera");
    flights.flyAnimationInfo.animationsCoinsCount = 1;
    Start(5, {.frame = camera});
    RunWorld(world, 0.2f);
    camera.transform.SetPosition({0, 50, 0});
    RunWorld(world, 0.1f);
    // The coin has not left its start yet, so its whole movement is that of the frame: 50 upwards.
    EXPECT_EQ(flights.GetObject().GetChild(0).transform.GetPosition(), Vec3(0, 50, 0));
    // Neither callback may run after this, yet the block on input has to go, or the game would no
    // longer react.
    flights.GetObject().Destroy();
    RunWorld(world, 2);
    EXPECT_EQ(heard, "");
    EXPECT_FALSE(world.uiInput.blocks.IsBlocked());
}

} // namespace
} // namespace View

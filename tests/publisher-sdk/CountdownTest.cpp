#include "engine/scene/World.h"
#include "publisher-sdk/sdk/NuviKit.h"
#include "publisher-sdk/sdk/NuviKitInterstitialCirclePopup.h"
#include "tests/KeptCalls.h"
#include "tests/RunWorld.h"

#include <gmock/gmock.h>

namespace {

struct CountdownTest : testing::Test {
    Engine::World world;
    KeptCalls native;
    NuviKit kit{native};
    std::string heard;

    CountdownTest() {
        native.answers["isInterstitialAvailable"] = native.answers["showInterstitial"] = true;
        NuviKitConfig config;
        config.world = &world;
        kit.init(std::move(config));
    }
    bool Announce(const std::string& place, int countdown = 0) {
        return kit.showInterstitialWithPopup(
            place, countdown, [this, place] { heard += place + " shown "; },
            [this, place] { heard += place + " closed "; });
    }
    void Wait(float seconds) {
        // Short steps let the countdown pass through its numbers. The sum can overshoot by up to
        // one step, so the tests stay clear of the exact second.
        for (float left = seconds; left > 0; left -= 0.1f) {
            RunWorld(world, 0.1f);
            kit.Update(0.1f);
        }
    }
    std::string GetShownNumber() { return NuviKitInterstitialCirclePopup::GetInstance()->timerText->text; }
};

TEST_F(CountdownTest, CountsDownToAnInterstitial) {
    EXPECT_TRUE(Announce("win"));
    // A countdown of 0 stands for the usual length, here 5 s. After 1.5 s there are 3.5 s left,
    // shown rounded up as 4.
    EXPECT_EQ(GetShownNumber(), "5");
    Wait(1.5f);
    EXPECT_EQ(GetShownNumber(), "4");
    EXPECT_FALSE(Announce("other")) << "one at a time";
    // 4.9 s in all, just before the end; the next wait takes it to 5.1 s and past it.
    Wait(3.4f);
    EXPECT_EQ(native.Count("showInterstitial"), 0);
    EXPECT_TRUE(NuviKitInterstitialCirclePopup::GetInstance()->IsRunning());
    Wait(0.2f);
    EXPECT_EQ(native.Count("showInterstitial"), 1);
    EXPECT_FALSE(NuviKitInterstitialCirclePopup::GetInstance()->IsRunning());
    EXPECT_EQ(heard, "win shown ");
    native.callbacks->OnInterstitialClosed();
    EXPECT_EQ(heard, "win shown win closed ");
    using testing::ElementsAre;
    EXPECT_THAT(native.Events("nk_interstitial_popup_show"), ElementsAre("0 0 win "));
    // The refused request is reported with its own place first and then the place that is already
    // counting.
    EXPECT_THAT(native.Events("nk_interstitial_popup_skip"), ElementsAre("0 0 other win"));
    EXPECT_THAT(native.Events("nk_interstitial_popup_hide"), ElementsAre("0 0 win "));
}

TEST_F(CountdownTest, TellsWhenTheAdvertisementIsGoneByThen) {
    EXPECT_TRUE(Announce("win", 2));
    // Gone after the countdown has begun. Both callbacks still run, so a game that waits for
    // "closed" goes on, while a new request is refused from the start.
    native.answers["isInterstitialAvailable"] = false;
    Wait(2.1f);
    EXPECT_EQ(heard, "win shown win closed ");
    EXPECT_FALSE(Announce("win"));
}

} // namespace

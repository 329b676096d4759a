/*
 * Drives the game's side of the publisher SDK through ApiService and looks at the calls that
 * arrive at a recording native bridge. A call goes from the controller to the kit and on to the
 * bridge, while closes come back through the native callbacks. The fixture brings the kit to its
 * ready state and lets advertisements be available, so a refusal in a test comes from the
 * controller or the kit.
 */
#include "publisher-sdk/NuviKitController.h"

#include "foundation/prefs/CustomPlayerPrefs.h"
#include "tests/KeptCalls.h"

#include <gmock/gmock.h>

using QorCommon::ApiService, QorCommon::CustomPlayerPrefs;
using testing::ElementsAre;

namespace {

struct NuviKitControllerTest : testing::Test {
    Engine::SavedValues store;
    // The order matters: the kit is built on the bridge and the controller on the kit, and they
    // are destroyed in reverse.
    KeptCalls native;
    NuviKit kit{native};
    std::optional<NuviKitController> controller;

    NuviKitControllerTest() {
        // The preferences are static and keep a pointer to this store, so it is set before the
        // controller exists and taken away again in the destructor.
        CustomPlayerPrefs::SetStore(&store);
        controller.emplace(kit);
        kit.init({});
        native.callbacks->OnInitStateChanged(7, 1);
        for (const char* call :
             {"isInterstitialAvailable", "isRewardedAvailable", "showInterstitial", "showRewarded"})
            native.answers[call] = true;
        // An answer about availability holds for half a second. A step of a whole second makes the
        // kit ask the bridge again and find the answers set above.
        kit.Update(1);
    }
    ~NuviKitControllerTest() override { CustomPlayerPrefs::SetStore(nullptr); }

    ApiService& Api() { return *controller; }
};

TEST_F(NuviKitControllerTest, ShowsNothingUnaskedBeforeTheFirstRating) {
    // Asks for both kinds and returns the running total of what was shown: 0 while refused, 2
    // after one success each, and still 2 when refused again.
    const auto ask = [&] {
        Api().ShowInterstitial("win");
        Api().ShowBanner();
        return native.Count("showInterstitial") + native.Count("showBanner");
    };
    EXPECT_EQ(ask(), 0);
    EXPECT_FALSE(Api().IsInterstitialAvailable("win"));
    // The popup itself reports false, yet having asked for it is enough to let advertisements
    // through from here on.
    EXPECT_FALSE(Api().ShowRateUsPopup());
    EXPECT_EQ(ask(), 2);

    controller.emplace(kit); // also after a restart
    kit.Update(1);
    // The old controller was destroyed by emplace, so the new one must find outside itself that
    // the rating was asked for.
    EXPECT_TRUE(Api().IsInterstitialAvailable("win"));
    Api().SetAdsEnabledInDebug(false);
    // With advertisements off both requests stop before the bridge, and the banner already on show
    // is taken down once.
    EXPECT_EQ(ask(), 2);
    EXPECT_EQ(native.Count("hideBanner"), 1);
}

TEST_F(NuviKitControllerTest, ShowsOneRewardedAdvertisementAtATime) {
    std::vector<std::string> heard;
    const auto listening =
        Api().OnRewardClose.Subscribe([&](bool is) { heard.push_back(is ? "event" : "-"); });
    const auto ask = [&](const char* name) {
        Api().ShowRewarded("coins", [&heard, name](bool is) { heard.push_back(is ? name : "-"); });
    };
    ask("first");
    kit.Update(1);
    // Asked while the first is open: it doesn't reach the bridge, and its callback isn't called,
    // not even with false.
    ask("second");
    EXPECT_EQ(native.Count("showRewarded"), 1);
    native.callbacks->OnRewardedClosed(true);
    // No frame passes between the close and this request, so the close alone must make room for
    // the next.
    ask("third");
    native.callbacks->OnRewardedClosed(true);
    // The caller's own callback comes before the event, for each advertisement that was shown.
    EXPECT_THAT(heard, ElementsAre("first", "event", "third", "event"));

    kit.Update(1);
    ask("fourth");
    controller.reset(); // as when the game is loaded anew
    native.callbacks->OnRewardedClosed(true);
    // The close arrives after the controller has gone, and neither the callback nor the event may
    // be called for it, so the four entries stay as they are.
    EXPECT_EQ(heard.size(), 4u);
}

TEST_F(NuviKitControllerTest, RepeatsTheStartOfALevelOnlyWhenAsked) {
    // Returns the total so far, so an unchanged number means that the start wasn't sent.
    const auto start = [&](bool canResend) {
        Api().TrackLevelStarted(7, canResend);
        return native.Count("trackLevelStarted");
    };
    EXPECT_EQ(start(false), 1);
    EXPECT_EQ(start(false), 1);
    EXPECT_EQ(start(true), 2);
    // A failure leaves the level marked as started, so the next plain start is still held back at
    // 2. Completing it clears the mark, and the count goes to 3.
    Api().TrackLevelFailed(7);
    EXPECT_EQ(start(false), 2);
    Api().TrackLevelCompleted(7);
    EXPECT_EQ(start(false), 3);
}

TEST_F(NuviKitControllerTest, PutsTextsWhereThePublisherExpectsThem) {
    Api().TrackEvent("click", 1, 2, 3, "button", "");
    Api().TrackTagEvent("race", "tag", 0, 0, 0, "a", "b");
    Api().TrackItem("saw", 2, QorCommon::UsualSourceType::Ads, QorCommon::CustomData{{"size", 0.5f}});
    const auto& calls = native.calls;
    // Counts from the end, so last(3) is the first of the three calls above. This holds as long as
    // each of them makes exactly one native call.
    const auto last = [&](std::size_t i) { return calls[calls.size() - i].arguments.dump(); };
    EXPECT_EQ(last(3), R"({"name":"click","param1":1,"param2":2,"param3":3,"param4":0,"extra1":"button",)"
                       R"("extra2":"","tag":"","context":""})");
    EXPECT_EQ(last(2), R"({"name":"race","param1":0,"param2":0,"param3":0,"param4":0,"extra1":"a",)"
                       R"("extra2":"b","tag":"tag","context":null})");
    // The parameters travel as JSON text inside the JSON, hence the escaped quotes. The size 0.5
    // is exact in binary, so it prints without a tail of digits.
    EXPECT_EQ(last(1), R"({"name":"saw","ownedItems":2,"sourceType":2,"paramsJson":"{\"size\":0.5}",)"
                       R"("context":null})");
}

} // namespace

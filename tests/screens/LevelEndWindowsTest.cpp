#include "engine/render/Graphics.h"
#include "engine/ui/UiInput.h"
#include "screens/windows/WinWindowController.h"
#include "tests/RunWorld.h"
#include "tests/TextService.h"

#include <gmock/gmock.h>

namespace View {
namespace {

using testing::ElementsAre;

/// Its advertisements end when the test says so.
struct AdvertisingService final : TextService {
    std::vector<std::string> offers;
    std::function<void(bool)> close;

    void TrackRewardedOffer(Text place) override { offers.push_back(place); }
    void ShowRewarded(Text, std::function<void(bool)> onClose) override { close = std::move(onClose); }
};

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
    service.close(false);
    EXPECT_THAT(answers, ElementsAre());
    EXPECT_TRUE(Click(Window().adsCoinsButton)) << "it can be tried again";
    Window().withAdsNextButton->OnClick.Raise(
        *Window().withAdsNextButton); // another finger, in the same frame
    EXPECT_THAT(answers, ElementsAre("0"));
    service.close(true);
    EXPECT_THAT(answers, ElementsAre("0"));
    EXPECT_EQ(Coins(), 20) << "promised is promised";
}

TEST_F(WinWindowTest, PaysForAnAdvertisementThatLastsLongerThanTheLevel) {
    auto controller = Open({.isAdsCoinsEnabled = true, .coinsByAds = 20});
    Click(Window().adsCoinsButton);
    controller->Hide(true);
    controller->Dispose();
    controller.reset();
    service.close(true);
    EXPECT_EQ(Coins(), 20);
    EXPECT_THAT(answers, ElementsAre());
}

TEST_F(WinWindowTest, ShowsOnlyWhatThereIs) {
    const auto controller = Open({.leftTime = -1, .levelRewardAmount = 7});
    EXPECT_FALSE(Window().timerGroup->GetObject().IsActive()) << "no time limit";
    EXPECT_FALSE(Window().adsCoinsButton->GetObject().IsActive());
    EXPECT_THAT(service.offers, ElementsAre());
    EXPECT_TRUE(Click(Window().singleNextButton));
    EXPECT_THAT(answers, ElementsAre("0"));
}

} // namespace
} // namespace View

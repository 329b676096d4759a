#include "engine/run/Input.h"
#include "foundation/prefs/CustomPlayerPrefs.h"
#include "foundation/types/QorDateTime.h"
#include "tests/RunWorld.h"
#include "tests/TextService.h"
#include "ui/clock/ChangeTimeScreen.h"
#include "ui/elements/AdsImage.h"
#include "ui/texts/LocalizationItemRichText.h"
#include "ui/texts/UniversalTexts.h"

#include <gmock/gmock.h>

namespace QorCommon {
namespace {

// Ads are ready only when a test says so, and only for the place named "place". The
// using-declaration lets a test report a closed ad itself.
struct AdsService final : TextService {
    bool isReady = false;
    bool IsRewardedAvailable(Text place) override { return isReady && place == "place"; }
    using ApiService::RewardClosed;
};

struct Elements : testing::Test {
    World world;
    AdsService service;

    Elements() { ApiService::Initialize(&service); }
    // The service is a member of the fixture and dies with it, so the global pointer is cleared
    // first.
    ~Elements() override { ApiService::Initialize(nullptr); }
    void Wait(float seconds) { RunWorld(world, seconds, 0.1f); }
};

TEST_F(Elements, AdIconWaitsUntilThereIsOne) {
    SceneObject original("Ads");
    original.Add<RectTransform>();
    auto& authored = original.Add<AdsImage>();
    authored.adsPlaceName = "place";
    authored.adsImage = original.AddChild("Icon").Add<Image>();
    authored.noAdsGroup = original.AddChild("Waiting");
    authored.timerText = authored.noAdsGroup->AddChild("Text").Add<Label>();
    const AdsImage& ads = *world.Instantiate(original).Get<AdsImage>();
    const auto countdown = [&] { return ads.timerText->text; };
    EXPECT_TRUE(ads.noAdsGroup->IsActive());
    // The number falls by one a second: 9 just after the start, 7 after 2.2 seconds, and no text
    // after 9.2.
    Wait(2.2f);
    EXPECT_EQ(countdown(), "7");
    Wait(7);
    EXPECT_EQ(countdown(), "");
    // A closed ad starts the countdown again.
    service.RewardClosed(false);
    Wait(0.1f);
    EXPECT_EQ(countdown(), "9");
    service.isReady = true;
    // The flag alone changes nothing yet; the icon notices it within the next 1.1 seconds.
    EXPECT_FALSE(ads.adsImage->IsEnabledSelf());
    Wait(1.1f);
    EXPECT_TRUE(ads.adsImage->IsEnabledSelf());
    EXPECT_FALSE(ads.noAdsGroup->IsActive());
}

TEST_F(Elements, WordsComeInTheGamesLanguage) {
    service.ChangeLanguage(QorLanguage::German);
    View::UniversalTexts::Initialize(service);
    EXPECT_EQ(View::UniversalTexts::DifficultyToName[Game::DifficultyType::Hard], "Schwer");
    EXPECT_FALSE(View::UniversalTexts::DifficultyToName.contains(Game::DifficultyType::Tutorial));
    SceneObject original("Text");
    original.Add<Label>();
    original.Add<LocalizationItemRichText>().key = "level_easy";
    EXPECT_EQ(world.Instantiate(original).Get<Label>()->text, "Leicht");
    // Fills the static names again in English, so that tests running later don't find German ones.
    service.ChangeLanguage(QorLanguage::English);
    View::UniversalTexts::Initialize(service);
}

TEST_F(Elements, DevelopersMoveTheClock) {
    auto& screen =
        *world.Instantiate(TemplateAsset("windows/change_time")->GetRoot()).Get<ChangeTimeScreen>();
    std::vector<double> changes;
    const auto hearing = QorDateTime::OnDateTimeChanged().Subscribe(
        [&](TimeSpan change) { changes.push_back(change.TotalHours()); });
    world.Step(0.1f);
    screen.addHoursInputField->SetText("1");
    screen.addDaysInputField->SetText("2");
    // This is no number and adds nothing: one hour and two days make the 49 hours, told as a
    // single change.
    screen.addSecondsInputField->SetText("soon");
    world.uiInput.Click(screen.addTimeButton->GetObject());
    EXPECT_THAT(changes, testing::ElementsAre(49));
    screen.setMonthInputField->SetText("13");
    world.uiInput.Click(screen.setTimeButton->GetObject());
    EXPECT_EQ(changes.size(), 1u) << "there is no such month";
    // Takes the 49 hours back, as the clock outlives this test.
    QorDateTime::AddTime(TimeSpan(0, -49, 0, 0));
}

} // namespace
} // namespace QorCommon

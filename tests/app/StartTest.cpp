/*
 * Runs the start of the game in a simulated world, from the services through the loading screen to
 * the first scene. A publisher service whose readiness the test controls stands behind
 * StaticInitializer, and RunWorld moves the time on. Callbacks and events add words to one string,
 * so a comparison checks what happened and in which order. What StaticInitializer finds out is
 * static and is therefore read from the class and not from the fixture's object.
 */
#include "app/shell/ApplicationLoadingManager.h"
#include "app/shell/StaticInitializer.h"
#include "foundation/conditions/InvokedCondition.h"
#include "foundation/prefs/CustomPlayerPrefs.h"
#include "tests/RunWorld.h"
#include "tests/TextService.h"
#include "tests/app/FakeLevelScene.h"

#include <gtest/gtest.h>

namespace Game {
namespace {

// Refers to the fixture's flag instead of copying it, so a test can make a service ready after the
// initializer has created it. The flag has to outlive the service.
struct LateService final : TextService {
    bool& isReady;
    explicit LateService(bool& isReady) : isReady(isReady) {}
    bool IsInitialized() const override { return isReady; }
    std::string NuviKitVersion() const override { return "1.1.0"; }
};

struct StartTest : testing::Test {
    World world;
    SavedValues saved;
    bool isReady = false;
    std::string heard;
    // Declared last because its callbacks use isReady and heard: it is built after them and
    // destroyed before them. The first function makes a new service each time, and the other two
    // note the steps of a reload.
    StaticInitializer start{world,
                            saved,
                            {[this] { return std::make_unique<LateService>(isReady); },
                             [this] { heard += "end "; }, [this] { heard += "start "; }}};
};

TEST_F(StartTest, WaitsForThePublisherButNotForEver) {
    start.InitializeServices();
    RunWorld(world, 1);
    EXPECT_FALSE(StaticInitializer::AreServicesInitialized);
    isReady = true;
    RunWorld(world, 0.1f);
    EXPECT_TRUE(StaticInitializer::AreServicesInitialized);

    isReady = false;
    StaticInitializer::ReloadGame();
    // After the reload the service never becomes ready. At 9.5 seconds the start still waits, and
    // by 10.5 it goes on without it, so the limit lies between the two.
    RunWorld(world, 9.5f);
    EXPECT_EQ(heard, "end start ");
    EXPECT_FALSE(StaticInitializer::AreServicesInitialized);
    RunWorld(world, 1);
    EXPECT_TRUE(StaticInitializer::AreServicesInitialized);
}

TEST_F(StartTest, KnowsTheBuildsThatRanBefore) {
    isReady = true;
    saved.SetString("versions", "1.0.0.7;rubbish");
    start.InitializeServices();
    // The unreadable entry is dropped both from the list and from the stored text. The running
    // version is added to the text but not to previousVersions, which holds only earlier ones.
    ASSERT_EQ(StaticInitializer::previousVersions.size(), 1u);
    EXPECT_EQ(StaticInitializer::previousVersions[0].ToString(), "1.0.0.7");
    EXPECT_TRUE(saved.GetString("versions").starts_with("1.0.0.7;1.1.0.")) << saved.GetString("versions");
}

TEST_F(StartTest, TheLoadingScreenTellsHowFarItIs) {
    start.InitializeServices();
    FakeSceneLoader scenes;
    GameManager game(scenes, std::make_unique<InvokedCondition>(),
                     {{LevelSequenceType::General, {}}}); // without a life: to the menu
    auto& screen = *world.Instantiate(TemplateAsset("windows/loading")->GetRoot()).Get<View::LoadingScreen>();
    // The comma expression notes that the game was asked for and then returns it, so the string
    // shows when composing happens relative to the events.
    auto& loading = screen.GetObject().Add<ApplicationLoadingManager>(
        screen, [&]() -> GameManager& { return heard += "compose ", game; }, [&] { heard += "end"; });
    std::vector<Subscription> events;
    const auto hear = [&](Event<>& event, const char* name) {
        // The subscriptions are kept in the vector for the whole test, since listening lasts only
        // as long as they do.
        events.push_back(event.Subscribe([this, name] { heard += name; }));
    };
    hear(loading.OnNuviKitFetched, "fetched ");
    hear(loading.OnSplashEndLoading, "open ");
    hear(loading.OnSplashStartHide, "hiding ");
    hear(loading.OnGameSceneLoad, "gone ");
    // IsLoaded has three answers: empty before the services are there, false while the scene
    // loads, and true once the screen has gone.
    EXPECT_FALSE(loading.IsLoaded().has_value());
    RunWorld(world, 1.5f);
    EXPECT_EQ(heard, "");
    isReady = true;
    RunWorld(world, 2.5f);
    EXPECT_EQ(heard, "fetched compose ");
    EXPECT_EQ(loading.IsLoaded(), false);
    // The scene ends loading only when the test says so, which separates the wait for the scene
    // from the time that hiding the screen takes.
    scenes.finish();
    RunWorld(world, 0.3f);
    EXPECT_EQ(heard, "fetched compose open hiding ");
    RunWorld(world, 0.5f);
    EXPECT_EQ(heard, "fetched compose open hiding gone end");
    EXPECT_EQ(loading.IsLoaded(), true);
}

TEST_F(StartTest, TheLogoMayBeAnotherOneInChinese) {
    isReady = true;
    start.InitializeServices();
    auto& screen = *world.Instantiate(TemplateAsset("windows/loading")->GetRoot()).Get<View::LoadingScreen>();
    const Vec2 size = screen.logoImage->GetRectTransform().GetSize();
    screen.FitLogoTo("zh_TW");
    EXPECT_EQ(screen.logoImage->GetRectTransform().GetSize(), size) << "there is none";
    // Both conditions are needed, a sprite and a Chinese language: "de" leaves the size alone even
    // now, while zh_TW takes the sprite's width.
    screen.chinaLogoSprite = "pictures/circle";
    screen.FitLogoTo("de");
    EXPECT_EQ(screen.logoImage->GetRectTransform().GetSize(), size);
    screen.FitLogoTo("zh_TW");
    EXPECT_EQ(screen.logoImage->GetRectTransform().GetSize().x, screen.chinaLogoSprite->GetWidth());
}

} // namespace
} // namespace Game

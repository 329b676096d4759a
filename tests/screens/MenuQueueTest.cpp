/*
 * Drives the queue that shows notices on the main menu, using a fake scene loader and hand-fed
 * time. A Notice asks through OnAddToQueue; the queue answers with Show and waits for the callback
 * it passed, which the notice keeps in finish until the test calls it. What is shown or hidden
 * goes into one shared string, heard, so one comparison proves both the choice and the order.
 */
#include "engine/run/Input.h"
#include "foundation/update/ManualUpdateManager.h"
#include "screens/menu/AnimationsOnMainMenuAutoShowManager.h"
#include "tests/RunWorld.h"
#include "tests/app/FakeLevelScene.h"

namespace View {
namespace {

using Game::SceneType;

struct Notice final : IMainMenuAnimationController {
    std::string& heard;
    const std::string name;
    const bool isAnimation;
    bool isDueInMenus = false;
    std::function<void()> finish;

    Notice(std::string& heard, std::string name, bool isAnimation)
        : heard(heard), name(std::move(name)), isAnimation(isAnimation) {}
    bool IsAnimation() const override { return isAnimation; }
    void Show(std::function<void()> callback) override {
        heard += name + " ";
        finish = std::move(callback);
    }
    void ForceHide() override { heard += "no " + name + " "; }
    void MenuSceneLoaded() override {
        if (isDueInMenus) Ask();
    }
    void Ask() { OnAddToQueue.Raise(*this); }
};

struct MenuQueueTest : testing::Test {
    World world;
    TouchManager& touches = world.Create("Touches").Add<TouchManager>();
    Game::FakeSceneLoader scenes;
    Core::Updater::ManualUpdateManager updates;
    std::string heard;
    AnimationsOnMainMenuAutoShowManager queue{touches, scenes, updates};
    // The numbers are priorities and the lowest goes first, so race with -1 precedes coins with 2.
    // promotion and another share 3, which leaves their order to who asked first.
    Notice &race = Add("race", -1, false), &coins = Add("coins", 2, true), &promotion = Add("saw", 3, false),
           &another = Add("other", 3, false);

    Notice& Add(const std::string& name, int priority, bool isAnimation) {
        auto notice = std::make_unique<Notice>(heard, name, isAnimation);
        Notice& added = *notice;
        queue.AddController(std::move(notice), priority);
        return added;
    }
    void Open(SceneType type) {
        scenes.LoadScene(type, Game::LoadSceneMode::Single, false, {}, {});
        scenes.finish();
    }
    // Puts the lifted finger in before the time passes, so the queue's update runs while the lift
    // is still the current input.
    void TapAfter(float seconds) {
        world.input.Add({0, Touch::Phase::Up, {}});
        world.Step(0.01f);
        updates.Update(seconds, 0);
        world.Step(0.01f); // the finger is gone
    }
};

TEST_F(MenuQueueTest, ShowsWhatWaitedForTheMenuByItsPriority) {
    queue.Initialize();
    Open(SceneType::Level);
    another.Ask();
    coins.Ask();
    coins.Ask();
    race.Ask();
    promotion.isDueInMenus = true;
    EXPECT_EQ(heard, "");
    Open(SceneType::MainMenu);
    EXPECT_EQ(heard, "race ");
    EXPECT_TRUE(touches.IsEnabled());
    // Asking while on show doesn't bring race back later, just as the two requests of coins made
    // on the level count as one.
    race.Ask(); // while it is shown
    race.finish();
    EXPECT_EQ(heard, "race coins ");
    EXPECT_FALSE(touches.IsEnabled());
    coins.finish();
    EXPECT_EQ(heard, "race coins other ");
    EXPECT_TRUE(touches.IsEnabled());
    another.finish();
    promotion.finish();
    EXPECT_EQ(heard, "race coins other saw ");
}

TEST_F(MenuQueueTest, TapSkipsAnAnimationThatWasSeenForAMoment) {
    queue.Initialize();
    Open(SceneType::MainMenu);
    coins.Ask();
    promotion.Ask();
    TapAfter(0.05f);
    EXPECT_EQ(heard, "coins ");
    // Together with the first tap, 0.2 seconds have now been counted for coins, which is enough to
    // skip it; 0.05 was not.
    TapAfter(0.15f);
    EXPECT_EQ(heard, "coins saw ");
    EXPECT_TRUE(touches.IsEnabled());
    // The queue has already moved on, so this late callback must not end promotion.
    coins.finish(); // the coins have landed by now
    TapAfter(1);
    EXPECT_EQ(heard, "coins saw ") << "a window is for the player to close";
}

TEST_F(MenuQueueTest, EndsWithTheMenu) {
    coins.Ask();
    Open(SceneType::MainMenu);
    coins.Ask();
    // Requests made before this call are not lost: coins appears, once, and promotion waits behind
    // it.
    queue.Initialize();
    promotion.Ask();
    EXPECT_EQ(heard, "coins ");
    // The running notice is hidden when the load starts, before finish, and the touches that coins
    // had blocked come back.
    scenes.LoadScene(SceneType::Level, Game::LoadSceneMode::Single, false, {}, {});
    EXPECT_EQ(heard, "coins no coins ");
    EXPECT_TRUE(touches.IsEnabled());
    coins.finish();
    scenes.finish();
    Open(SceneType::MainMenu);
    EXPECT_EQ(heard, "coins no coins ") << "nothing is left of the last visit";
}

} // namespace
} // namespace View

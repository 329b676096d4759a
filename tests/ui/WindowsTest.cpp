/*
 * Opens and closes windows and checks that their events come in order, that input is blocked
 * exactly while they move, and that nothing is left behind when they are hidden twice, destroyed
 * or disturbed midway. Templates are built in code with chosen show and hide times, and a manager
 * creates windows from them. Events are written into one string, so order and number are checked
 * together. Other tests cover the area left free by a banner, controllers and the layout for
 * tablets.
 */
#include "engine/core/Random.h"
#include "engine/render/Graphics.h"
#include "engine/ui/UiInput.h"
#include "tests/RunWorld.h"
#include "ui/animations/LocalMoveAnimation.h"
#include "ui/animations/ScaleAnimation.h"
#include "ui/windows/SafeArea.h"
#include "ui/windows/WindowController.h"

#include <gmock/gmock.h>

namespace View {

class TestWindow : public BaseWindow {
    bool ShouldStopLevel() const override { return false; }
    BOOST_DESCRIBE_CLASS(TestWindow, (BaseWindow), (), (), ())
};

/// Finds nothing to show.
class HastyWindow final : public TestWindow {
    // Hides itself at once from within its own showing, so whoever opens it has to cope with a
    // window that is already on its way out.
    void Show(const std::string& placement) override {
        TestWindow::Show(placement);
        Hide(nullptr, "nothing to show", true);
    }
    BOOST_DESCRIBE_CLASS(HastyWindow, (TestWindow), (), (), ())
};

} // namespace View

COMPONENT(View::TestWindow)
COMPONENT(View::HastyWindow)

namespace View {
namespace {

TEST(SafeAreaTest, MakesRoomForTheBannerWhileItIsThere) {
    World world;
    SceneObject& canvas = world.Create("Canvas");
    canvas.Add<Canvas>();
    SceneObject& area = canvas.AddChild("Area");
    auto& rect = area.Add<RectTransform>();
    rect.Stretch();
    area.Add<SafeArea>();
    EXPECT_EQ(rect.GetSize(), Vec2(1080, 1920));
    // The banner takes its height from the area: 1920 - 150 = 1770, and after the screen has grown
    // 2400 - 150 = 2250. The width stays at 1080, so a canvas unit remains one pixel.
    world.graphics.CoverBelow(150);
    world.Step(0.02f);
    EXPECT_FLOAT_EQ(rect.GetSize().y, 1770);
    world.graphics.SetScreen({1080, 2400});
    world.Step(0.02f);
    world.Step(0.02f);
    EXPECT_FLOAT_EQ(rect.GetSize().y, 2250);
    world.graphics.CoverBelow(0);
    world.Step(0.02f);
    EXPECT_FLOAT_EQ(rect.GetSize().y, 2400);
}

struct Windows : testing::Test {
    World world;
    std::string heard;
    // Keeps the subscriptions alive as long as the test. Declared last, they end before the string
    // and the world they use.
    std::vector<Subscription> hearing;

    // One panel carries two animations, a scaling one and one that rises by 50. Only the scaling
    // one is entered in the window's list, so the front of that list is always the scaling one in
    // these tests.
    template <class T = TestWindow> static TemplateAsset MakeTemplate(float showTime, float hideTime) {
        auto root = std::make_unique<SceneObject>("TestWindow");
        root->Add<RectTransform>();
        root->Add<Canvas>();
        auto& window = root->Add<T>();
        auto& panel = root->AddChild("Panel").Add<ScaleAnimation>();
        panel.setInBegin = true;
        panel.showUiAnimationInfo = TweenAnimationInfo(showTime, 0.0f);
        panel.hideUiAnimationInfo = TweenAnimationInfo(hideTime, 0.0f);
        panel.GetObject().Add<RectTransform>();
        auto& rising = panel.GetObject().Add<LocalMoveAnimation>();
        rising.setInBegin = true;
        rising.offset = {0, -50};
        rising.showUiAnimationInfo = panel.showUiAnimationInfo;
        window.animations = {panel};
        return std::make_shared<Template>(std::move(root));
    }
    // The manager is gone when this returns, while the window lives on in the world. The listeners
    // join after Show, so what happens within Show is not written down.
    TestWindow& Open(float showTime = 0.2f, float hideTime = 0.2f) {
        WindowManager manager(world, {{MakeTemplate(showTime, hideTime)}});
        TestWindow& window = *manager.Show<TestWindow>();
        hearing.push_back(window.OnShowed.Subscribe([this](auto&) { heard += "shown "; }));
        hearing.push_back(window.OnHide.Subscribe([this](auto&) { heard += "hide "; }));
        hearing.push_back(window.OnHided.Subscribe([this](auto&, bool) { heard += "hidden "; }));
        hearing.push_back(
            window.OnHidedWithReason.Subscribe([this](auto&, auto& reason) { heard += reason + ' '; }));
        return window;
    }
    bool IsInputFree() const { return !world.uiInput.blocks.IsBlocked(); }
    void Wait(float seconds) { RunWorld(world, seconds, 0.05f); }
};

TEST_F(Windows, BlockInputOnlyWhileTheyMove) {
    const Ref<TestWindow> window = Open();
    EXPECT_FALSE(IsInputFree());
    Wait(0.3f);
    EXPECT_TRUE(IsInputFree());
    // The window has been shown already, so the callback runs at once and does not wait for
    // another event.
    window->AddShowedCallback([&] { heard += "late "; });
    window->Hide([&] { heard += "callback "; }, "lost");
    EXPECT_FALSE(IsInputFree());
    Wait(0.3f);
    EXPECT_TRUE(IsInputFree());
    EXPECT_FALSE(window);
    // The hide event comes at the start of hiding. The callback, the hidden event and the reason
    // follow at its end, in this order.
    EXPECT_EQ(heard, "shown late hide callback hidden lost ");
}

TEST_F(Windows, HiddenWhileItShowsIsNeverShown) {
    TestWindow& window = Open(0.5f, 0.2f);
    Wait(0.1f);
    // Showing has 0.4 seconds left. The wait goes beyond that, so a late "shown" would be heard;
    // the reason is the default one.
    window.Hide();
    Wait(1);
    EXPECT_EQ(heard, "hide hidden close_button ");
    EXPECT_TRUE(IsInputFree());
}

TEST_F(Windows, ShowThatOutlastsTheHideDoesNotCount) {
    TestWindow& window = Open(0.5f, 0.9f);
    // Without its own hide animation the panel may finish showing at 0.5 seconds, while the window
    // still waits out its delay for hiding. That end must neither report "shown" nor free the
    // input: at 0.8 seconds both are as before, and hiding ends after 1.1.
    window.animations.front()->useHide = false;
    window.delayForHide = 1;
    Wait(0.1f);
    window.Hide();
    Wait(0.7f);
    EXPECT_EQ(heard, "hide ");
    EXPECT_FALSE(IsInputFree());
    Wait(0.5f);
    EXPECT_EQ(heard, "hide hidden close_button ");
}

TEST_F(Windows, HidingTwiceHidesOnce) {
    TestWindow& window = Open();
    Wait(0.3f);
    window.Hide([&] { heard += "1 "; });
    // A second call does not start anew, it only adds its callback.
    window.Hide([&] { heard += "2 "; });
    EXPECT_EQ(heard, "shown hide ");
    // Ends the running hide at once. All three callbacks run in the order they came, but the
    // reason stays that of the first call.
    window.Hide([&] { heard += "3 "; }, "other", true);
    EXPECT_EQ(heard, "shown hide 1 2 3 hidden close_button ");
    Wait(0.5f);
    EXPECT_EQ(heard, "shown hide 1 2 3 hidden close_button ");
}

// Destroyed once while showing and once while hiding. The block has to go with the window, without
// a frame in between, as no end of an animation will come to lift it.
TEST_F(Windows, DestroyedMidwayLeavesInputFree) {
    Open().GetObject().Destroy();
    EXPECT_TRUE(IsInputFree());
    TestWindow& window = Open();
    window.Hide();
    window.GetObject().Destroy();
    EXPECT_TRUE(IsInputFree());
}

TEST_F(Windows, WhatTakesNoTimeIsShownAtOnce) {
    TestWindow& window = Open(0, 0);
    EXPECT_TRUE(IsInputFree());
    Wait(0.1f);
    const SceneObject& panel = window.animations.front()->GetObject();
    // Both animations set their start at the beginning, the second one 50 below. With no time to
    // play, they still have to arrive at full scale and at 0.
    EXPECT_EQ(panel.transform.GetLocalScale().x, 1);
    EXPECT_EQ(panel.Get<RectTransform>()->GetAnchoredPosition().y, 0);
}

// A window keeps its own time and does not wait for reports from its elements. A panel shown anew
// at 0.1 seconds would play until 0.3, yet the window has to count as shown by 0.25; the same
// holds for hiding.
TEST_F(Windows, OpenAndCloseInTimeWhateverTheirElementsDo) {
    const auto panelOf = [](TestWindow& window) -> BaseAnimation& { return *window.animations.front(); };
    const std::pair<const char*, std::function<void(TestWindow&)>> cases[]{
        {"shown anew", [&](TestWindow& window) { panelOf(window).Show(); }},
        {"hidden", [&](TestWindow& window) { panelOf(window).Hide(true); }},
        {"stopped", [&](TestWindow& window) { panelOf(window).Stop(); }},
        {"switched off", [&](TestWindow& window) { panelOf(window).GetObject().SetActive(false); }},
        {"destroyed", [&](TestWindow& window) { panelOf(window).GetObject().Destroy(); }},
        {"played with all others", [&](TestWindow& window) {
             window.PlayHideAnimations();
             window.PlayShowAnimations();
         }}};
    for (const auto& [name, disturb] : cases) {
        heard.clear();
        Ref<TestWindow> window = Open();
        Wait(0.1f);
        disturb(*window);
        Wait(0.15f);
        EXPECT_EQ(heard, "shown ") << name;
        // Closes at once, so that the second half starts with a window of its own.
        window->Hide(nullptr, "", true);

        window = Open();
        Wait(0.3f);
        window->Hide();
        Wait(0.1f);
        disturb(*window);
        Wait(0.15f);
        EXPECT_FALSE(window) << name;
        EXPECT_TRUE(IsInputFree()) << name;
    }
}

TEST_F(Windows, NothingStaysOfManyThatComeAndGoAtAnyMoment) {
    // A fixed seed, so that a failure can be repeated.
    Random random(1);
    WindowManager manager(world, {{MakeTemplate(0.2f, 0.1f), MakeTemplate<HastyWindow>(0, 0.3f)}});
    std::vector<Ref<TestWindow>> opened;
    int lasting = 0; // those that are open, and have a token
    const auto shown = manager.OnWindowShown.Subscribe([&](BaseWindow& window) {
        ++lasting;
        // The token counts down when it is dropped. A window that ends without letting go of it
        // leaves the count above 0.
        window.HoldWhileOpen(Token([&] { --lasting; }));
    });
    for (int i = 0; i < 3000; ++i) {
        if (i % 4 == 0) {
            opened.emplace_back(manager.Show<TestWindow>());
            opened.emplace_back(manager.Show<HastyWindow>());
        }
        // Windows are picked from all that were ever opened, so many are gone by now. The
        // reference is empty then, and the first branch takes such a round as one in which time
        // passes, before any other branch uses the window.
        const Ref<TestWindow> window = opened[std::size_t(random.Int(0, int(opened.size())))];
        const int action = random.Int(0, 6);
        if (action == 0 || !window)
            Wait(0.05f);
        else if (action == 1)
            window->GetObject().Destroy();
        else if (action == 2)
            window->animations.front()->Show();
        else if (action == 3)
            window->PlayHideAnimations();
        else
            window->Hide(nullptr, "", action == 4);
    }
    for (const auto& window : opened)
        if (window) window->Hide();
    // Longer than either hide time, so whatever was still open has ended. Then no window, block,
    // token or tween may be left.
    Wait(1);
    EXPECT_FALSE(world.FindFirst<BaseWindow>());
    EXPECT_TRUE(IsInputFree());
    EXPECT_EQ(lasting, 0);
    EXPECT_EQ(world.tweens.Count(), 0);
}

TEST_F(Windows, AreSetAsideWithWhatHasJoinedThem) {
    TestWindow& window = Open();
    Wait(0.3f);
    auto& joined = window.GetObject().AddChild("Invitation").Add<ScaleAnimation>();
    // Joined after the window was shown; SetAside must still reach it, shrinking it to 0 and
    // bringing it back to 1.
    window.animations.emplace_back(&joined);
    for (const bool isAside : {true, false}) {
        window.SetAside(isAside);
        Wait(1);
        EXPECT_EQ(joined.GetObject().transform.GetLocalScale().x, isAside ? 0 : 1);
    }
}

TEST_F(Windows, ShowAgainWhatWasSwitchedOffMeanwhile) {
    TestWindow& window = Open();
    Wait(0.3f);
    SceneObject& panel = window.animations.front()->GetObject();
    window.PlayHideAnimations();
    Wait(0.3f);
    EXPECT_EQ(panel.transform.GetLocalScale().x, 0);
    // Switched off at scale 0, the panel can't play its show. It still has to be at full scale
    // when it is switched on again.
    panel.SetActive(false);
    window.PlayShowAnimations();
    Wait(0.3f);
    panel.SetActive(true);
    EXPECT_EQ(panel.transform.GetLocalScale().x, 1);
}

TEST_F(Windows, EverybodyHearsOfOneThatHidesWhileItOpens) {
    WindowManager manager(world, {{MakeTemplate<HastyWindow>(0.1f, 0.1f)}});
    const auto shown = manager.OnWindowShown.Subscribe([&](BaseWindow& window) {
        heard += "shown ";
        // The handle is not kept here, and Detach lets the subscription outlive it.
        window.OnHide.Subscribe([&](auto&) { heard += "hide "; }).Detach();
    });
    struct Controller final : WindowController<HastyWindow> {
        using WindowController::WindowController;
    } controller(manager);
    // Subscribed after the controller was made and still in time, because the window opens only
    // once the world runs.
    const auto hidden = controller.OnHidden.Subscribe([&](auto&) { heard += "controller "; });
    Wait(0.05f);
    EXPECT_EQ(heard, "shown hide controller ");
    EXPECT_FALSE(world.FindFirst<HastyWindow>());
    EXPECT_TRUE(IsInputFree());
}

TEST_F(Windows, ControllerHearsOfItsWindow) {
    WindowManager manager(world, {{MakeTemplate(0.1f, 0.1f)}});
    struct Controller final : WindowController<TestWindow> {
        using WindowController::WindowController;
        bool hasStarted = false;
        void OnStart() override { hasStarted = true; }
    } controller(manager);
    int hiddenCount = 0;
    const auto hidden = controller.OnHidden.Subscribe([&](IWindowController& hiding) {
        ++hiddenCount;
        // Disposing from within the event is allowed; the calls below must then do nothing more,
        // so the count stays at 1.
        hiding.Dispose();
    });
    EXPECT_FALSE(controller.hasStarted);
    Wait(0.2f);
    EXPECT_TRUE(controller.hasStarted);
    controller.Hide(true);
    controller.Hide(true);
    controller.Dispose();
    EXPECT_EQ(hiddenCount, 1);
    // This manager has a template for TestWindow only, so asking for another kind gives null.
    EXPECT_EQ(manager.Show<HastyWindow>(), nullptr) << "there is no such window";
}

// Phones keep the layout of 1080 by 1920, even a longer one of 1080 by 2400. The third screen,
// with sides of 3 to 4, gets 1440 by 1660.
TEST_F(Windows, TabletsAreLaidOutForThemselves) {
    struct Case {
        Vec2 screen, layout;
    };
    for (const auto& [screen, layout] :
         {Case{{1080, 1920}, {1080, 1920}}, {{1080, 2400}, {1080, 1920}}, {{1536, 2048}, {1440, 1660}}}) {
        world.graphics.screenSize = screen;
        EXPECT_EQ(Open().MainCanvas().referenceSize, layout);
    }
    const Canvas& kept = Open().MainCanvas(); // on the last one, a tablet
    // The open window has to notice the new size by itself within the next frame.
    world.graphics.screenSize = {1080, 1920};
    Wait(0.05f);
    EXPECT_EQ(kept.referenceSize, Vec2(1080, 1920)) << "in a window that was resized";
}

} // namespace
} // namespace View

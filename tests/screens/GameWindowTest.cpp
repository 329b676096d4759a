/*
 * Runs the window shown during a level on top of a real level manager, whose win and failure are
 * passed on to the scene that the window's controller listens to. Tests move time on and read what
 * the window shows: the clock, the coins and the joystick. Open has to build the level first, as
 * the scene points into it. After a win or failure the window's controller is driven by hand, in
 * the order the game would need: hide, revive, show again.
 */
#include "presentation/level/CameraController.h"
#include "screens/hud/GameWindowController.h"
#include "tests/app/FakeLevelScene.h"
#include "tests/app/LevelGame.h"

namespace View {
namespace {

struct GameWindowTest : Game::LevelGame {
    Game::FakeLevelManager scene;
    WindowManager windows{world, {{"windows/game_window"}}};
    const VortaConfigs::Currency::CurrenciesConfig currencies =
        VortaConfigs::Currency::CurrenciesConfig::Load();
    std::optional<GameWindowController> controller;

    ~GameWindowTest() override { controller.reset(); }

    void Open() {
        // One tree makes a single cut a win, and an easy level pays 10 coins.
        levelConfig.unitsGroups = {Group(Tree(), 1)};
        managerConfig.rewardCoinsByDifficulty = {{Game::DifficultyType::Easy, 10}};
        Start();
        scene.level = &manager->GetLevel();
        scene.outcome = &*manager;
        // Made before the controller and before any subscription of a test. It is detached because
        // no handle is kept that would hold it alive.
        manager->OnWin.Subscribe([this] { scene.OnWin.Raise(); }).Detach();
        manager->OnFail
            .Subscribe([this](const Game::FailInfo& info) { scene.OnFailWithRevive.Raise(info.failType); })
            .Detach();
        auto& marks = world.Create("Marks");
        marks.Add<Canvas>();
        auto& camera = world.Create("Camera");
        camera.Add<Camera>();
        controller.emplace(GameWindowController::Services{windows, scene, wallet, currencies,
                                                          marks.Add<UiElementsShower>(),
                                                          camera.Add<Level::CameraController>()},
                           nullptr);
        Touch();
    }
    // Dereferences what it finds, so it may be used only while the window is open.
    GameWindow& Window() const { return *world.FindFirst<GameWindow>(); }
    std::string Time() const { return Window().levelInfoWithTimerGroup->timeText->text; }
};

TEST_F(GameWindowTest, AWinStopsTheClockAndKeepsTheRewardForLater) {
    Open();
    Run(3.5f);
    EXPECT_EQ(Time(), "0:06");
    // Whoever hears of the win first may pay for it, too.
    const Subscription prize =
        manager->OnWin.Subscribe([this] { wallet.AddItem("coins", "daduvivor_uvavaz_event", 300); });
    Cut(UnitAt(0));
    Run(3);
    // Three more seconds have passed and the clock still shows 0:06, so the win has stopped it.
    EXPECT_EQ(Time(), "0:06");
    EXPECT_EQ(Coins(), 310);
    // The wallet has the 10 for the level and the 300 of the prize, while the bar goes on showing
    // the amount from before the win.
    EXPECT_EQ(Window().currencyBar->countText->text, "0");
    EXPECT_FALSE(Window().settingsButton->GetObject().IsActive()) << "there is nothing to open";
    controller->Hide(true);
    EXPECT_FALSE(world.FindFirst<GameWindow>());
    controller->Dispose();
    // Frames after Dispose must not reach for the window that is gone.
    Run(1);
}

TEST_F(GameWindowTest, TheClockGoesOnAfterARevive) {
    Open();
    // Longer than the level lasts, so the clock stands at zero and the level has failed; failInfo
    // is used for the revive below.
    Run(12);
    EXPECT_EQ(Time(), "0:00");
    EXPECT_EQ(Window().levelInfoWithTimerGroup->filledBar->currentValue, 0);
    controller->HideOnEnd();
    Run(1);
    controller->SetJoystickVisible(false); // something is shown first
    // The manager gives the level its time back, and the scene's event carries the result to the
    // window before that is shown again.
    scene.OnRevive.Raise(manager->ReviveLevel(failInfo, false), false);
    controller->ShowAfterEnd();
    Run(1.5f);
    EXPECT_EQ(Time(), "0:18");
    controller->SetJoystickVisible(true);
    const auto& joystick = *controller->Joystick().GetObject().Get<CanvasGroup>();
    // Being seen and taking touches are separate, and both must return.
    EXPECT_EQ(joystick.alpha, 1);
    EXPECT_TRUE(joystick.receivesTouches);
    // The shown time is lowered by 5 until the animation has delivered them, from a little over 18
    // to a little over 13.
    controller->PlayAddTimeAnimationFromWorldPosition(Vec3(0), 5);
    Run(0.1f);
    EXPECT_EQ(Time(), "0:13") << "until the five seconds have landed";
}

} // namespace
} // namespace View

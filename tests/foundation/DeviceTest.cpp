/*
 * Tests blocking of touch input, haptic pulses and the trackers that pass on collider events.
 * Touch blocks belong to owners told apart by address, and input returns when no block is left.
 * The haptic tests put a counter in place of the device and move time on by running the world,
 * while the collider test steps physics by hand.
 */
#include "engine/ui/UiInput.h"
#include "foundation/colliders/ColliderEventsTracker.h"
#include "foundation/device/HapticsManager.h"
#include "foundation/device/TouchManager.h"
#include "foundation/prefs/CommonPlayerPrefs.h"
#include "tests/RunWorld.h"

#include <gtest/gtest.h>

namespace QorCommon {
namespace {

TEST(TouchManager, InputComesBackWithTheLastOwner) {
    World world;
    auto& touches = world.Create("Touches").Add<TouchManager>();
    // Only the addresses matter: two separate objects make two owners, although their values are
    // equal.
    const int window = 0, transition = 0;
    touches.DisableInput(&window);
    touches.DisableInput(&window);
    touches.DisableInput(&transition);
    // One release undoes both calls for window, since an owner holds at most one block; transition
    // still holds its own.
    touches.EnableInput(&window);
    EXPECT_FALSE(touches.IsEnabled());
    touches.EnableInput(&window); // holds nothing any more
    EXPECT_FALSE(touches.IsEnabled());
    TouchManager::EnableInputStatic(&transition);
    EXPECT_TRUE(touches.IsEnabled());
}

TEST(TouchManager, ForcedOnItLiftsEverybodysBlocks) {
    World world;
    auto& touches = world.Create("Touches").Add<TouchManager>();
    // Taken directly from the world's input, not through the manager, so forcing has to clear
    // blocks it didn't make.
    Token window = world.uiInput.blocks.Block();
    touches.DisableInput(&world);
    touches.ForceEnableInput();
    EXPECT_TRUE(touches.IsEnabled());
    touches.DisableInput(&world);
    // Lifting a token whose block was already cleared must leave the newer block alone.
    window.Lift();
    EXPECT_FALSE(touches.IsEnabled()) << "that block was gone, and this one is another";
    touches.EnableInput(&world);
    EXPECT_TRUE(touches.IsEnabled());
}

TEST(TouchManager, NewOneForgetsTheBlocksOfTheOld) {
    auto old = std::make_unique<World>();
    old->Create("Touches").Add<TouchManager>().DisableInput(old.get());
    // The old world goes while its block still stands; the next manager must not inherit it.
    old.reset();
    World world;
    auto& touches = world.Create("Touches").Add<TouchManager>();
    EXPECT_TRUE(touches.IsEnabled());
    touches.DisableInput(&world);
    EXPECT_FALSE(touches.IsEnabled());
    touches.EnableInput(&world);
}

struct HapticsTest : testing::Test {
    World world;
    int felt = 0;

    HapticsTest() {
        world.Create("Haptics").Add<HapticsManager>();
        // Counts a call only if its strength is above zero.
        HapticsManager::Vibrate = [this](float strength, float) { felt += strength > 0; };
    }
    ~HapticsTest() override {
        // The callback holds this fixture's address, so it must be gone before the fixture is.
        HapticsManager::Vibrate = nullptr;
        CustomPlayerPrefs::DeleteAll();
    }
    int Wait(float seconds) {
        // Starts from zero, so the result covers only the pulses felt during this wait.
        felt = 0;
        RunWorld(world, seconds, 0.05f);
        return felt;
    }
};

TEST_F(HapticsTest, KeepsAGap) {
    HapticsManager::Haptic(HapticType::LightImpact);
    EXPECT_EQ(felt, 1);
    Wait(0.1f);
    HapticsManager::Haptic(HapticType::LightImpact);
    EXPECT_EQ(felt, 0);
    // The second argument pushes the pulse through although the gap since the first has not
    // passed.
    HapticsManager::Haptic(HapticType::Failure, true);
    EXPECT_EQ(felt, 1);
    Wait(0.15f); // counts from there
    HapticsManager::Haptic(HapticType::LightImpact);
    // This is 0.25 seconds after the first pulse but only 0.15 after the forced one, which started
    // the gap again.
    EXPECT_EQ(felt, 0);
}

TEST_F(HapticsTest, LoopGoesOnUnfeltWhileSwitchedOff) {
    HapticsManager::HapticLoop(HapticType::SoftImpact, 0.5f, "engine");
    EXPECT_EQ(Wait(1.1f), 2);
    HapticsManager::SetHapticEnable(false);
    EXPECT_FALSE(CommonPlayerPrefs::IsHapticEnabled());
    EXPECT_EQ(Wait(1), 0);
    HapticsManager::SetHapticEnable(true);
    // The loop was never started again: switching haptics off muted it without ending it.
    EXPECT_EQ(Wait(1), 2);
    HapticsManager::StopHapticLoop("engine");
    EXPECT_EQ(Wait(1), 0);
}

TEST(ColliderEventsTracker, PassesOnWhatItsColliderTouches) {
    World world;
    SceneObject& saw = world.Create("Saw");
    auto& sphere = saw.Add<SphereCollider>(1.0f);
    sphere.isTrigger = true;
    auto& tracker = saw.Add<TriggerEventsTracker>();
    SceneObject& ball = world.Create("Ball");
    ball.transform.SetPosition({1, 0, 0});
    ball.Add<SphereCollider>();
    // Without gravity the ball stays where the test puts it during the steps.
    ball.Add<Body>().usesGravity = false;

    std::string heard;
    const auto note = [&](const char* what) {
        return [&heard, &sphere, what](Collider& own, Collider& other) {
            EXPECT_EQ(&own, &sphere);
            heard += what + other.GetObject().name;
        };
    };
    const Subscription entering = tracker.OnEnter.Subscribe(note("+")),
                       leaving = tracker.OnExit.Subscribe(note("-"));
    const auto step = [&] { world.physics.Step(0.02f); };
    step();
    ball.transform.SetPosition({5, 0, 0});
    step();
    EXPECT_EQ(heard, "+Ball-Ball");
    // While disabled, the tracker misses the ball's return. Once enabled, the next step reports
    // the touch as a new entry, though the ball has not moved since.
    tracker.Disable();
    ball.transform.SetPosition({1, 0, 0});
    step();
    tracker.Enable();
    step();
    EXPECT_EQ(heard, "+Ball-Ball+Ball");

    SceneObject& wall = world.Create("Wall");
    wall.transform.SetPosition({1.5f, 0, 0});
    wall.Add<BoxCollider>();
    auto& hits = wall.Add<CollisionEventsTracker>();
    const Subscription hitting = hits.OnEnter.Subscribe(
        [&](Collider&, const Contact& contact) { heard = "hit by " + contact.other.GetObject().name; });
    step();
    EXPECT_EQ(heard, "hit by Ball");
    world.Create("Nothing").Add<TriggerEventsTracker>().Disable(); // has no collider
}

} // namespace
} // namespace QorCommon

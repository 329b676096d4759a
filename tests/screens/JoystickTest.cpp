/*
 * Drives a FloatingJoystick with simulated touches and checks the direction, strength, start and
 * finish events it raises, and where its ring and handle end up. The fixture builds a canvas with
 * a stretched joystick area, a ring and a handle by hand, without a template. Finger feeds one
 * touch and steps the world once, so heard holds what that single step reported. Events pile up in
 * a string, 's' for a start and 'f' for a finish, which lets a test compare their order and
 * number.
 */
#include "engine/run/Input.h"
#include "engine/ui/Canvas.h"
#include "screens/hud/FloatingJoystick.h"

#include <gmock/gmock.h>

namespace View {
namespace {

struct Joysticks : testing::Test {
    World world;
    FloatingJoystick* joystick = nullptr;
    RectTransform* ring = nullptr;
    std::vector<std::pair<Vec2, float>> heard;
    std::string events;
    // Declared after heard and events, which the callbacks write to, so these are destroyed before
    // them.
    std::vector<Subscription> hearing;
    static constexpr auto Down = Touch::Phase::Down, Move = Touch::Phase::Move, Up = Touch::Phase::Up;
    // A press here leaves the ring at anchored position 0, so offsets from this point can be
    // compared with anchored positions directly.
    static constexpr Vec2 Middle{540, 960};

    Joysticks() {
        SceneObject& canvas = world.Create("Canvas");
        canvas.Add<Canvas>();
        SceneObject& area = canvas.AddChild("Joystick");
        area.Add<Image>().GetRectTransform().Stretch();
        joystick = &area.Add<FloatingJoystick>();
        joystick->isStaticEvent = false;
        ring = &area.AddChild("Ring").Add<RectTransform>();
        // Half of 200 is the reach: a finger 50 away from the centre gives a strength of 0.5, and
        // 100 or more gives 1.
        ring->SetSizeDelta({200, 200});
        joystick->background = ring;
        joystick->handle = ring->GetObject().AddChild("Handle").Add<RectTransform>();
        hearing.push_back(joystick->OnJoystick.Subscribe(
            [this](Vec2 direction, float strength) { heard.emplace_back(direction, strength); }));
        hearing.push_back(joystick->OnJoystickStart.Subscribe([this] { events += 's'; }));
        hearing.push_back(joystick->OnJoystickFinish.Subscribe([this] { events += 'f'; }));
        world.Step(0.02f);
    }
    void Finger(Touch::Phase phase, Vec2 at, int id = 0) {
        heard.clear();
        world.input.Add({id, phase, at});
        world.Step(0.02f);
    }
    // Silence and a centred finger both give zero here, so tests that need silence check
    // heard.empty() instead.
    Vec2 Direction() const { return heard.empty() ? Vec2(0) : heard.back().first; }
};

TEST_F(Joysticks, RingFollowsAFingerThatRunsAway) {
    Finger(Down, Middle);
    EXPECT_EQ(heard.back(), std::pair(Vec2(0), 0.0f));
    Finger(Move, Middle + Vec2(300, 0));
    EXPECT_EQ(heard.back(), std::pair(Vec2(1, 0), 1.0f));
    // The finger is 300 away, yet the handle stops 90 from the centre of the ring, and the ring
    // itself moves 150 after the finger.
    EXPECT_EQ(joystick->handle->GetAnchoredPosition(), Vec2(90, 0));
    EXPECT_EQ(ring->GetAnchoredPosition(), Vec2(150, 0));
    Finger(Up, Middle);
    EXPECT_TRUE(heard.empty());
    EXPECT_EQ(ring->GetAnchoredPosition(), Vec2(0));
    EXPECT_EQ(joystick->handle->GetAnchoredPosition(), Vec2(0));
    EXPECT_EQ(events, "sf");
    // With a static centre the same drag of 300 must leave the ring where it was.
    joystick->isCenterStatic = true;
    Finger(Down, Middle);
    Finger(Move, Middle + Vec2(300, 0));
    EXPECT_EQ(ring->GetAnchoredPosition(), Vec2(0));
}

TEST_F(Joysticks, TheNextFingerTakesOverWhereItWentDown) {
    Finger(Down, Middle, 0);
    Finger(Move, Middle + Vec2(50, 0), 0);
    Finger(Down, Middle + Vec2(0, 200), 1);
    Finger(Move, Middle + Vec2(0, 225), 1);
    // The second finger moved in this step, but the report still comes from the first one, which
    // holds at 50 of 100.
    EXPECT_EQ(Direction(), Vec2(0.5f, 0));
    Finger(Up, Middle + Vec2(50, 0), 0);
    // Finger 1 is measured from its own press at 200, not from the old centre: 225 - 200 = 25, so
    // 0.25. No finish is raised in the handover.
    EXPECT_EQ(Direction(), Vec2(0, 0.25f));
    EXPECT_EQ(ring->GetAnchoredPosition(), Vec2(0, 200));
    EXPECT_EQ(events, "s") << "the saw goes on";
    // A finger that comes back is only next in line, so its press and release must not disturb the
    // one that steers now.
    Finger(Down, Middle, 0);
    Finger(Up, Middle, 0);
    EXPECT_EQ(Direction(), Vec2(0, 0.25f));
    Finger(Up, Middle, 1);
    EXPECT_EQ(events, "sf");
}

TEST_F(Joysticks, SteersWithAFingerThatWasDownBefore) {
    // Runs each way of losing the joystick twice: with the finger down before it is taken away,
    // and with the press itself made while it is away. Both times steering must resume from the
    // place of the press, without a new one.
    const auto expectReturn = [&](const char* name, const std::function<void(bool)>& takeAway) {
        for (const bool wasHeld : {true, false}) {
            if (!wasHeld) takeAway(true);
            Finger(Down, Middle);
            takeAway(true);
            Finger(Move, Middle + Vec2(50, 0));
            EXPECT_TRUE(heard.empty()) << name;
            takeAway(false);
            // No touch is added in this step, so the direction has to come from the finger that is
            // still held.
            world.Step(0.02f);
            EXPECT_EQ(Direction(), Vec2(0.5f, 0)) << name;
            EXPECT_EQ(ring->GetAnchoredPosition(), Vec2(0)) << name;
            Finger(Up, Middle);
        }
    };
    Token block;
    // The new token is made before the old one is replaced, so blocking twice in a row leaves no
    // gap in which input is on.
    expectReturn("input off", [&](bool off) { block = off ? world.uiInput.blocks.Block() : Token(); });
    expectReturn("hidden", [&](bool off) { joystick->GetObject().SetActive(!off); });
    auto& canvas = joystick->GetObject().Add<Canvas>();
    Finger(Down, Middle);
    canvas.sortingOrder = 500;
    Finger(Move, Middle + Vec2(50, 0));
    EXPECT_EQ(Direction(), Vec2(0.5f, 0)) << "lifted above other windows";
    joystick->GetObject().SetActive(false);
    joystick->GetObject().SetActive(true);
    Finger(Move, Middle + Vec2(0, 50));
    EXPECT_EQ(Direction(), Vec2(0, 0.5f)) << "off and on in one frame";
}

TEST_F(Joysticks, OnceReleasedItWaitsForTheNextPress) {
    Finger(Down, Middle, 0);
    Finger(Down, Middle, 1);
    events.clear();
    joystick->Release();
    joystick->Release();
    // Each call raises a finish, even when nothing is held any more.
    EXPECT_EQ(events, "ff");
    Finger(Move, Middle + Vec2(90, 0), 0);
    EXPECT_TRUE(heard.empty());
    {
        // The block lasts for one step and ends with the scope. Input coming back must not revive
        // a finger that was released before.
        const Token block = world.uiInput.blocks.Block();
        world.Step(0.02f);
    }
    Finger(Move, Middle + Vec2(90, 0), 1);
    EXPECT_TRUE(heard.empty()) << "input was off in between";
    Finger(Up, Middle, 1);
    Finger(Down, Middle, 1);
    Finger(Move, Middle + Vec2(50, 0), 1);
    EXPECT_EQ(Direction(), Vec2(0.5f, 0));
}

TEST_F(Joysticks, AnotherFingerTapsWhileOneSteers) {
    SceneObject& button = joystick->GetObject().AddChild("Button");
    button.Add<Image>();
    int clicks = 0;
    const auto counting = button.Add<Clickable>().OnClick.Subscribe([&] { ++clicks; });
    // Steering starts 300 to the side, so this press misses the button in the middle.
    Finger(Down, Middle + Vec2(300, 0), 0);
    Finger(Move, Middle + Vec2(350, 0), 0);
    for (const auto phase : {Down, Up}) {
        Finger(phase, Middle, 1);
        EXPECT_EQ(Direction(), Vec2(0.5f, 0));
    }
    EXPECT_EQ(clicks, 1);
    EXPECT_EQ(events, "s");
}

TEST_F(Joysticks, DeadZoneAxesAndSnapping) {
    const auto directionTo = [&](Vec2 offset) {
        Finger(Down, Middle);
        Finger(Move, Middle + offset);
        // Read before the finger goes up, because Finger clears heard.
        const Vec2 direction = Direction();
        Finger(Up, Middle);
        return direction;
    };
    joystick->deadZone = 0.25f;
    // A strength of exactly 0.25 still counts as inside the dead zone. Just outside, 26 gives
    // 0.26, so the value is not rescaled from the edge of the zone.
    EXPECT_EQ(directionTo({25, 0}), Vec2(0));
    EXPECT_EQ(directionTo({26, 0}), Vec2(0.26f, 0));
    joystick->snapX = joystick->snapY = true;
    // {30, 52} points about 60 degrees up and snaps to both axes; {10, 52}, at about 79 degrees,
    // snaps to the vertical alone.
    EXPECT_EQ(directionTo({30, 52}), Vec2(1, 1));
    EXPECT_EQ(directionTo({10, 52}), Vec2(0, 1));
    joystick->axisOptions = Joystick::AxisOptions::Horizontal;
    EXPECT_EQ(directionTo({-30, 52}), Vec2(-1, 0));
}

TEST_F(Joysticks, ShowsHowItIsMeant) {
    joystick->endHandleAnimationAxis = {2, 0};
    joystick->handleAnimationInfo = joystick->handleBackAnimationInfo = TweenAnimationInfo(1, Ease::Linear);
    int cycles = 0;
    joystick->StartHandleAnimation(0.1f, [&] { ++cycles; });
    joystick->StartHandleAnimation(0, [&] { ++cycles; });
    float farthest = 0;
    for (int i = 0; i < 50; ++i) {
        world.Step(0.1f);
        farthest = std::max(farthest, joystick->handle->GetAnchoredPosition().x);
    }
    // Both calls share the counter, so 3 is the total for the two of them over 50 steps of 0.1 s.
    EXPECT_EQ(cycles, 3);
    // The axis asks for 2, but the handle stops at 90, as it does under a finger.
    EXPECT_FLOAT_EQ(farthest, 90);
    Finger(Down, Middle);
    Finger(Move, Middle + Vec2(0, 50));
    const Vec2 held = joystick->handle->GetAnchoredPosition();
    world.Step(0.1f);
    EXPECT_EQ(joystick->handle->GetAnchoredPosition(), held) << "a finger decides";
    Finger(Up, Middle);
    joystick->StopHandleAnimation();
    const Vec2 rest = joystick->handle->GetAnchoredPosition();
    world.Step(0.1f);
    EXPECT_EQ(joystick->handle->GetAnchoredPosition(), rest);
}

} // namespace
} // namespace View

/*
 * Checks which elements a touch hits and what their handlers hear from press to release. Images
 * stand in the middle of the screen, Touch() feeds one event into the world's input and steps the
 * world once, and Listener and List record what arrives as letters. Hits() asks for the stack of
 * objects at a point without touching it, while uiInput.Click() plays a whole press from code.
 * Tokens from uiInput.blocks switch input off for as long as they live.
 */
#include "engine/ui/UiInput.h"

#include "engine/render/Graphics.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

/// Writes down what it hears: Down, Move, Up, cancelled uP, Click.
struct Listener final : Component, PointerHandler {
    std::string heard;
    void PointerDown(const PointerEvent&) override { heard += 'd'; }
    void PointerMove(const PointerEvent&) override { heard += 'm'; }
    void PointerUp(const PointerEvent& event) override { heard += event.isCancelled ? 'x' : 'u'; }
    void PointerClick(const PointerEvent&) override { heard += 'c'; }
};

/// Takes over presses on what lies below it.
struct List final : Component, PointerHandler {
    std::string heard;
    // Leaves a press to the button under the finger at first and takes it over once the finger has
    // moved far enough.
    Grip GetGrip() const override { return Grip::Drag; }
    void PointerMove(const PointerEvent&) override { heard += 'm'; }
    void PointerUp(const PointerEvent&) override { heard += 'u'; }
};

struct Gate final : Component, TouchFilter {
    // Lets through only what lies right of the middle of the screen.
    bool Accepts(Vec2 screen) const override { return screen.x > 540; }
};

struct UiInputs : testing::Test {
    World world;
    SceneObject* canvas = nullptr;

    void SetUp() override {
        canvas = &world.Create("Canvas");
        canvas->Add<Canvas>();
    }
    /// In the middle of the screen, 200 by 200.
    SceneObject& AddImage(const char* name, SceneObject& parent) {
        SceneObject& object = world.Create(name, &parent);
        object.Add<Image>().GetRectTransform().SetSizeDelta({200, 200});
        return object;
    }
    std::string Hits(Vec2 at = {540, 960}) {
        // The names run from the topmost object down, so "cba" means that c is hit first.
        std::string names;
        for (const SceneObject* object : world.uiInput.Hit(at)) names += object->name;
        return names;
    }
    void Touch(Touch::Phase phase, Vec2 at, int id = 0) {
        // Each event gets a step of its own, so that it has been dealt with before the next one is
        // added.
        world.input.Add({id, phase, at});
        world.Step(0.02f);
    }
    static constexpr auto Down = Touch::Phase::Down, Move = Touch::Phase::Move, Up = Touch::Phase::Up;
    static constexpr Vec2 Middle{540, 960}, Outside{10, 10};
};

TEST_F(UiInputs, WhatIsDrawnOnTopIsHitFirst) {
    SceneObject& a = AddImage("a", *canvas);
    AddImage("b", a);
    SceneObject& c = AddImage("c", *canvas);
    // Children lie above their parent and later siblings above earlier ones.
    EXPECT_EQ(Hits(), "cba");
    c.SetSiblingIndex(0);
    EXPECT_EQ(Hits(), "bac");
    auto& lifted = c.Add<Canvas>();
    lifted.sortingOrder = 5;
    // A canvas with an order of its own leaves its place in the tree and is sorted among the
    // canvases, here with 5 above 0.
    EXPECT_EQ(Hits(), "cba");
    SceneObject& window = world.Create("Window");
    window.Add<Canvas>().sortingOrder = 3;
    AddImage("w", window);
    EXPECT_EQ(Hits(), "cwba");
    // Without its own order the canvas falls back to its place in the tree, where c is the first
    // sibling and lies lowest.
    lifted.hasOwnOrder = false;
    EXPECT_EQ(Hits(), "wbac");
    EXPECT_EQ(Hits({439, 960}), "");
    // The image reaches from 540 - 100 = 440 to 640. The left edge belongs to it, the right edge
    // does not.
    EXPECT_EQ(Hits({440, 960}), "wbac");
    EXPECT_EQ(Hits({640, 960}), "");
}

TEST_F(UiInputs, TouchesCanBeKeptAway) {
    SceneObject& group = world.Create("Group", canvas);
    SceneObject& a = AddImage("a", group);
    // Switches touches off and on again through the given field, so each case leaves the tree as
    // it found it.
    const auto expectSwitch = [&](bool& receives) {
        receives = false;
        EXPECT_EQ(Hits(), "");
        receives = true;
        EXPECT_EQ(Hits(), "a");
    };
    expectSwitch(a.Get<Image>()->isTouchable);
    expectSwitch(canvas->Get<Canvas>()->receivesTouches);
    expectSwitch(group.Add<CanvasGroup>().receivesTouches);
    canvas->Get<Canvas>()->SetEnabled(false);
    EXPECT_EQ(Hits(), "");
    canvas->Get<Canvas>()->SetEnabled(true);
    group.Add<Gate>();
    // The gate refuses 530 and accepts 550, so the single a comes from the second point.
    EXPECT_EQ(Hits({530, 960}) + Hits({550, 960}), "a");
    auto& mask = group.Add<Mask>();
    group.Get<RectTransform>()->SetSizeDelta({50, 50});
    // The mask is 50 wide and reaches from 515 to 565, so 560 is inside and 570 outside. Both lie
    // right of 540 and pass the gate.
    EXPECT_EQ(Hits({560, 960}) + Hits({570, 960}), "a");
    mask.isInverted = true;
    EXPECT_EQ(Hits({560, 960}), "");
    EXPECT_EQ(Hits({570, 960}), "a");
}

TEST_F(UiInputs, ThePressedElementHearsEverythingUntilTheRelease) {
    SceneObject& button = AddImage("button", *canvas);
    auto& listener = button.Add<Listener>();
    AddImage("icon", button); // has no answer of its own
    Touch(Down, Middle);
    EXPECT_TRUE(world.uiInput.IsPressed());
    Touch(Move, Outside);
    Touch(Up, Outside);
    // The release fell outside the button, so it is heard but makes no click.
    EXPECT_EQ(listener.heard, "dmu");
    EXPECT_FALSE(world.uiInput.IsPressed());
    Touch(Down, Middle, 1);
    Touch(Move, Outside, 0); // another finger
    Touch(Up, Middle, 1);
    // The move of finger 0 is missing here, as the press belongs to finger 1.
    EXPECT_EQ(listener.heard, "dmuduc");
}

TEST_F(UiInputs, APressEndsWhenItsElementOrInputGoes) {
    struct Case {
        const char* name;
        std::function<void(SceneObject&, Token&)> act;
        bool isHeard;
    };
    for (const Case& c :
         {Case{"input off", [&](auto&, auto&token) { token = world.uiInput.blocks.Block(); }, true},
          Case{"inactive", [](auto&button, auto&) { button.SetActive(false); }, true},
          Case{"disabled", [](auto&button, auto&) { button.template Get<Listener>()->SetEnabled(false); },
               true},
          Case{"destroyed", [](auto&button, auto&) { button.Destroy(); }, false}}) {
        SceneObject& button = AddImage("button", *canvas);
        auto& listener = button.Add<Listener>();
        Touch(Down, Middle);
        {
            // Declared outside the act, so that a block lasts through the touches below and is
            // lifted before the next case begins.
            Token token;
            c.act(button, token);
            Touch(Move, Middle + Vec2(1));
            Touch(Up, Middle);
            Touch(Down, Middle); // nobody there, or not listening
            Touch(Up, Middle);
        }
        EXPECT_FALSE(world.uiInput.IsPressed()) << c.name;
        // An element that still exists is told of the cancelled press once and hears nothing of
        // the later touches. A destroyed one hears nothing after its d.
        EXPECT_EQ(listener.heard, c.isHeard ? "dx" : "d") << c.name;
        if (!button.IsDestroyed()) button.Destroy();
    }
}

TEST_F(UiInputs, AnElementIsPressedByOneFingerAtATime) {
    auto& listener = AddImage("button", *canvas).Add<Listener>();
    Touch(Down, Middle, 0);
    Touch(Down, Middle, 1);
    Touch(Up, Middle, 1);
    Touch(Up, Middle, 0);
    // Finger 1 came while finger 0 held the button, so neither its press nor its release is heard.
    EXPECT_EQ(listener.heard, "duc");
    Touch(Down, Middle, 1);
    Touch(Up, Middle, 1);
    EXPECT_EQ(listener.heard, "ducduc");
}

TEST_F(UiInputs, AFingerFromBeforeClicksNothing) {
    auto& listener = AddImage("button", *canvas).Add<Listener>();
    {
        const Token token = world.uiInput.blocks.Block();
        // The finger goes down while input is blocked. Lifting the block does not turn it into a
        // press, even though it moves and is released on the button.
        Touch(Down, Middle);
    }
    Touch(Move, Middle + Vec2(1));
    Touch(Up, Middle);
    EXPECT_EQ(listener.heard, "");
}

TEST_F(UiInputs, AFingerThatMovesOnDragsTheListAroundAButton) {
    SceneObject& area = AddImage("list", *canvas);
    auto& list = area.Add<List>();
    auto& button = AddImage("button", area).Add<Listener>();
    Touch(Down, Middle);
    Touch(Move, Middle + Vec2(0, 15));
    Touch(Up, Middle + Vec2(0, 15));
    EXPECT_EQ(button.heard + " " + list.heard, "dmuc ") << "a thumb is never quite still";
    button.heard.clear();
    Touch(Down, Middle);
    Touch(Move, Middle + Vec2(0, 30));
    Touch(Move, Middle);
    Touch(Up, Middle);
    // Moving by 30 cancels the button's press and hands the finger to the list, which keeps it
    // although the finger returns to where it began. The earlier 15 were too little for that.
    EXPECT_EQ(button.heard + " " + list.heard, "dx mmu");
}

TEST_F(UiInputs, HandlersMayTearDownWhatTheyStandOn) {
    SceneObject& window = AddImage("window", *canvas);
    SceneObject& close = AddImage("close", window);
    int clicks = 0;
    const auto subscription = close.Add<Clickable>().OnClick.Subscribe([&] {
        ++clicks;
        window.Destroy();
    });
    auto& second = close.Add<Listener>();
    EXPECT_TRUE(world.uiInput.Click(close));
    EXPECT_EQ(clicks, 1);
    // The click destroys the window before this second handler has its turn, so it hears the press
    // and the release but no click.
    EXPECT_EQ(second.heard, "du");
    EXPECT_EQ(Hits(), "");
}

TEST_F(UiInputs, ClickReachesOnlyWhatAFingerWould) {
    SceneObject& button = AddImage("button", *canvas);
    auto& listener = button.Add<Listener>();
    SceneObject& dim = AddImage("dim", *canvas);
    // A later sibling of the same size covers the button, so a finger could not reach it.
    EXPECT_FALSE(world.uiInput.Click(button));
    dim.SetActive(false);
    {
        const Token token = world.uiInput.blocks.Block();
        EXPECT_FALSE(world.uiInput.Click(button));
    }
    EXPECT_TRUE(world.uiInput.Click(button));
    // Only the last attempt left a trace; the two refused ones did not even send a press.
    EXPECT_EQ(listener.heard, "duc");
}

} // namespace

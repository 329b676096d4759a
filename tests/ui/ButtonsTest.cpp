/*
 * Checks buttons through real touches in a world: when a press counts as a click, which size and
 * look they have while pressed, locked or hidden, and what is reported or bought on a click. The
 * fixture puts one button of 200 by 200 in the middle of the canvas and counts its clicks. Some
 * tests swap in a button made from a template, to see that references and sizes survive the
 * copying.
 */
#include "engine/data/Json.h"
#include "engine/run/Input.h"
#include "engine/scene/Template.h"
#include "tests/RunWorld.h"
#include "tests/TextService.h"
#include "ui/animations/LoopAnimations.h"
#include "ui/animations/ScaleAnimation.h"
#include "ui/buttons/ButtonAnalyticPlacement.h"
#include "ui/buttons/CurrencyButtonController.h"
#include "ui/buttons/Lockables.h"

#include <gmock/gmock.h>

namespace View {
namespace {

struct Buttons : testing::Test {
    World world;
    SceneObject& canvas = world.Create("Canvas");
    CustomButton* button = nullptr;
    int clicks = 0;
    // Has to be kept, since the counting lasts only as long as the subscription.
    Subscription counting;

    Buttons() {
        canvas.Add<Canvas>();
        SceneObject& object = canvas.AddChild("Button");
        object.Add<Image>().GetRectTransform().SetSizeDelta({200, 200});
        button = &object.Add<CustomButton>();
        counting = button->OnClick.Subscribe([this](CustomButton&) { ++clicks; });
    }
    void Touch(Touch::Phase phase, Vec2 fromMiddle) {
        // The offset is counted from the middle of the screen at (540, 960), where the button
        // lies.
        world.input.Add({0, phase, Vec2(540, 960) + fromMiddle});
        world.Step(0.02f);
    }
    // Presses in the middle and releases elsewhere, with time for the button to shrink and to grow
    // back. The count starts from zero here, so the result covers this press alone.
    int Press(Vec2 releasedAt) {
        clicks = 0;
        Touch(Touch::Phase::Down, {0, 0});
        RunWorld(world, 0.2f);
        Touch(Touch::Phase::Up, releasedAt);
        RunWorld(world, 0.2f);
        return clicks;
    }
    float Scale() const { return button->GetTransform().GetLocalScale().x; }
};

TEST_F(Buttons, ForgiveAFingerThatSlidesJustOff) {
    EXPECT_EQ(Press({0, 0}), 1);
    // Pressed, the button is 0.85 of its size and reaches only 85 from the middle. A release at 95
    // still counts, because its full size reaches 100.
    EXPECT_EQ(Press({95, 0}), 1) << "beside the shrunken button";
    EXPECT_EQ(Press({130, 0}), 0);
    EXPECT_EQ(Scale(), 1);
    button->Lock();
    EXPECT_EQ(Press({95, 0}), 0);
    EXPECT_EQ(Press({0, 0}), 0);
    button->Unlock();
    button->Lock(true);
    EXPECT_EQ(Press({95, 0}), 0);
    button->Unlock(true);
    EXPECT_EQ(Press({0, 0}), 1);
}

TEST_F(Buttons, CancelledPressIsNoClickAndLetsTheButtonGrowBack) {
    Touch(Touch::Phase::Down, {0, 0});
    RunWorld(world, 0.2f);
    EXPECT_NEAR(Scale(), 0.85f, 0.001f);
    {
        // Blocks the input until the end of this scope, which cancels the press under way.
        const Token block = world.uiInput.blocks.Block();
        RunWorld(world, 0.2f);
    }
    EXPECT_EQ(Scale(), 1);
    EXPECT_EQ(clicks, 0);
}

// The shrinking is relative to a resting size that can change after the button was made, and that
// must not be mistaken for a size passed through while it grows or appears.
TEST_F(Buttons, GiveWayFromTheSizeThatTheyHaveAtRest) {
    Transform& transform = button->GetTransform();
    const auto expectPress = [&](float rest) {
        Touch(Touch::Phase::Down, {0, 0});
        RunWorld(world, 0.2f);
        EXPECT_NEAR(Scale(), 0.85f * rest, 0.001f);
        Touch(Touch::Phase::Up, {0, 0});
        // Too short for growing back, so the next press finds a size between the two. Taking that
        // for the resting size would leave the button smaller for good.
        RunWorld(world, 0.06f);
        Touch(Touch::Phase::Down, {0, 0}); // again, while it still grows back
        Touch(Touch::Phase::Up, {0, 0});
        RunWorld(world, 0.09f);
        EXPECT_NEAR(Scale(), rest, 0.001f);
    };
    transform.SetLocalScale(Vec3(0.5f)); // after it was made
    expectPress(0.5f);
    auto& appearing = button->GetObject().Add<ScaleAnimation>();
    appearing.endScale = 0.8f;
    appearing.Show();
    RunWorld(world, 0.1f);
    // The press falls into the appearing animation, and the button must still end at 0.8.
    Touch(Touch::Phase::Down, {0, 0}); // before it has its size
    Touch(Touch::Phase::Up, {0, 0});
    RunWorld(world, 0.3f);
    EXPECT_NEAR(Scale(), 0.8f, 0.001f);
}

TEST_F(Buttons, PressedInTheMiddleOfAPulseTheyKeepTheirSize) {
    SceneObject original("Button");
    original.Add<RectTransform>().SetSizeDelta({200, 200});
    // The copy starts at scale 0, which must not be taken for its resting size. That is the loop's
    // 0.9.
    original.transform.SetLocalScale(Vec3(0)); // it will appear
    original.Add<Image>();
    auto& authored = original.Add<LoopScaleButtonAnimation>();
    authored.animationInfo = TweenAnimationInfo(10, Ease::Curve);
    // The curve is flat at 1.3, so the pulse holds still at 0.9 * 1.3 = 1.17 and the moment of the
    // press does not matter.
    authored.animationInfo.curve.keys = {{0, 1.3f, 0, 0}, {1, 1.3f, 0, 0}};
    authored.beginScale = 0.9f;
    original.Add<CustomButton>();
    button = world.Instantiate(original, &canvas).Get<CustomButton>();
    RunWorld(world, 0.1f);
    EXPECT_NEAR(Scale(), 0.9f * 1.3f, 0.001f);
    Touch(Touch::Phase::Down, {0, 0});
    RunWorld(world, 0.2f);
    // The press shrinks from 0.9 to 0.765, without the 1.3 of the pulse.
    EXPECT_NEAR(Scale(), 0.9f * 0.85f, 0.001f);
    // Locking ends the press and brings back 0.9 at once, without another step of the world.
    button->Lock();
    EXPECT_NEAR(Scale(), 0.9f, 0.001f);
}

TEST_F(Buttons, LockedInItsOwnClickItSnapsBackIntoShape) {
    // The lock comes from inside the click, while the button is still handling the release.
    const auto locking = button->OnClick.Subscribe([](CustomButton& clicked) { clicked.Lock(); });
    Press({95, 0});
    EXPECT_TRUE(button->IsLocked());
    EXPECT_EQ(Scale(), 1);
    Touch(Touch::Phase::Down, {0, 0});
    RunWorld(world, 0.2f);
    EXPECT_EQ(Scale(), 1);
    // The one click is the one that locked it; the touch after it added none.
    EXPECT_EQ(clicks, 1);
    button->Unlock();
    Touch(Touch::Phase::Up, {0, 0});
    Touch(Touch::Phase::Down, {0, 0});
    RunWorld(world, 0.2f);
    // Hiding under a resting finger also has to restore the size.
    button->Hide();
    EXPECT_EQ(Scale(), 1) << "under the finger";
}

// The lock on start must not paint over the image before its own colour is noted, or unlocking
// could not bring it back.
TEST_F(Buttons, LockedFromTheStartStillKnowsItsOwnLook) {
    SceneObject original("Button");
    original.Add<RectTransform>();
    SceneObject& part = original.AddChild("Part");
    part.Add<Image>().color = {0, 1, 0};
    auto& tint = part.Add<LockableGraphic>();
    tint.lockedColor = {0, 0, 1};
    auto& authored = original.Add<CustomButton>();
    authored.isLockedOnStart = true;
    // Points to the part in the original. In the copy it has to lead to the copied part, whose
    // colour is checked below.
    authored.additionalLockables = {Ref<ILockable>(&tint)};
    SceneObject& copy = world.Instantiate(original, &canvas);
    const Image& image = *copy.GetBelow<Image>();
    EXPECT_EQ(image.color, tint.lockedColor);
    copy.Get<CustomButton>()->Unlock();
    EXPECT_EQ(image.color, (Color{0, 1, 0}));
}

// Being locked and being hidden are kept apart: showing does not unlock, and unlocking does not
// show.
TEST_F(Buttons, ShowingALockedOneLeavesItLocked) {
    button->Lock();
    button->Hide();
    button->Show();
    EXPECT_EQ(Press({0, 0}), 0);
    button->Unlock();
    button->Hide();
    EXPECT_EQ(Press({0, 0}), 0);
    // With the last argument false the button is shown but does not yet take clicks; a plain Show
    // makes it do so.
    button->Show(false, nullptr, false);
    EXPECT_EQ(Press({0, 0}), 0);
    button->Show();
    EXPECT_EQ(Press({0, 0}), 1);
}

TEST_F(Buttons, LockChangesTheLook) {
    auto& label = button->GetObject().AddChild("Text").Add<Label>();
    label.color = {1, 1, 0};
    SceneObject& object = canvas.AddChild("Other");
    object.Add<Image>();
    auto& tint = object.Add<LockableGraphic>();
    tint.lockedColor = {0, 0, 1};
    button->buttonText = label;
    button->normalTextColor = label.color;
    button->normalTextMaterial = TextMaterial{{}, 3};
    button->isNeedChangeTextStyle = true;
    button->additionalLockables = {Ref<ILockable>(&tint)};
    // No locked colour for the text is set yet, so the label keeps its own, while the additional
    // lockable already changes.
    button->LockOnlyVisual();
    EXPECT_EQ(label.color, (Color{1, 1, 0})) << "no colour was given";
    EXPECT_EQ(object.Get<Image>()->color, tint.lockedColor);
    button->lockedTextColor = {1, 0, 0};
    button->LockOnlyVisual();
    EXPECT_EQ(label.color, (Color{1, 0, 0}));
    button->UnlockOnlyVisual();
    EXPECT_EQ(label.color, (Color{1, 1, 0}));
    EXPECT_EQ(label.outlineWidth, 3);
    EXPECT_EQ(object.Get<Image>()->color, Color());
}

// Without an id of its own, a button is reported by the window's name less its ending and by its
// own name, both in snake case: LevelFailedWindow and TryAgain give level_failed_try_again. The
// panel in between plays no part. An authored id is passed on unchanged.
TEST_F(Buttons, AreReportedByTheirScreenAndName) {
    canvas.name = "LevelFailedWindow";
    const std::pair<const char*, const char*> cases[]{{"", "level_failed_try_again"}, {"own_id", "own_id"}};
    for (const auto& [authoredId, reportedId] : cases) {
        std::vector<std::string> problems;
        const auto original =
            Template::Read(Json{{"name", "Panel"},
                                {"children",
                                 {{{"name", "TryAgain"},
                                   {"components",
                                    {{{"type", "Image"}},
                                     {{"type", "CustomButton"}},
                                     {{"type", "ButtonAnalyticPlacement"}, {"buttonId", authoredId}}}}}}}},
                           problems);
        button = world.Instantiate(*original, &canvas).GetBelow<CustomButton>();
        std::string reported;
        // Lives for one round, so each case hears only its own click.
        const auto reporting = ButtonAnalyticPlacement::OnButtonClicked.Subscribe(
            [&](const std::string& buttonId) { reported += buttonId; });
        Press({0, 0});
        EXPECT_EQ(reported, reportedId);
    }
}

TEST_F(Buttons, PriceTurnsRedWhileTheWalletIsTooEmpty) {
    SceneObject original("Price");
    original.Add<RectTransform>();
    auto& authored = original.Add<CountedElement>();
    authored.icon = original.AddChild("Icon").Add<Image>();
    authored.countText = original.AddChild("Count").Add<Label>();
    authored.countText->outlineWidth = 3;
    original.Add<CurrencyButton>().countedItem = authored;
    SceneObject& element = world.Instantiate(original, &button->GetObject());
    const Label& price = *element.Get<CountedElement>()->countText;
    auto& priced = *element.Get<CurrencyButton>();
    priced.button = *button;
    button->lockedSprite = "locked";
    button->normalSprite = "normal";

    Core::Items::ItemsStorage wallet;
    // 40 coins against a price of 100. The 60 added later reach the price exactly, which is
    // enough.
    wallet.AddItem("coins", "test", 40);
    const VortaConfigs::Currency::CurrenciesConfig views;
    int purchases = 0;
    // The purchase reports success but takes nothing from the wallet, so 100 coins remain after
    // it.
    CurrencyButtonController controller(
        priced, wallet, views, {"coins", 100}, [&] { return ++purchases > 0; }, "test", nullptr, true);
    EXPECT_EQ(price.text, "100");
    EXPECT_EQ(price.color, priced.notEnoughPriceTextColor);
    EXPECT_EQ(price.outlineWidth, 3) << "the number keeps its outline";
    EXPECT_EQ(button->buttonImage->sprite.GetName(), "locked");
    wallet.AddItem("coins", "test", 60);
    EXPECT_EQ(price.color, priced.normalPriceTextColor);
    EXPECT_EQ(button->buttonImage->sprite.GetName(), "normal");
    Press({0, 0});
    EXPECT_EQ(purchases, 1);
    // A price of zero hides the element, and a price above zero shows it again.
    controller.UpdateItem({"coins", 0});
    EXPECT_FALSE(element.IsActiveSelf());
    controller.UpdateItem({"coins", 100});
    controller.Dispose();
    // Leaves 10 coins, too few for the price, yet a disposed controller changes no colour and
    // sells nothing.
    wallet.RemoveItem("coins", 90, "test");
    Press({0, 0});
    EXPECT_EQ(price.color, priced.normalPriceTextColor);
    EXPECT_EQ(purchases, 1);
}

} // namespace
} // namespace View

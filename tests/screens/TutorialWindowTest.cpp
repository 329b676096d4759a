/*
 * Checks how tutorial steps follow one another and hold the input, how the blackout lifts an
 * element and puts it back, how the hint keeps its place when the screen changes, and how the
 * sprite with rounded corners is drawn. The window tests share a fixture with a world, a window
 * manager and a string of notes. The sprite tests work on raw pixels or on a world of their own.
 */
#include "engine/render/Graphics.h"
#include "screens/tutorials/CutFieldTutorial.h"
#include "screens/tutorials/RoundedQuadSpriteRenderer.h"
#include "screens/tutorials/TutorialWindowController.h"
#include "tests/RunWorld.h"
#include "tests/TextService.h"

#include <gtest/gtest.h>

using namespace View;

namespace {

/// Notes what is asked of it; may be over at once.
class NotingStep final : public ITutorial {
public:
    NotingStep(std::string& notes, char name, bool isLocked, bool isOverAtOnce = false)
        : notes(notes), name(name), isLocked(isLocked), isOverAtOnce(isOverAtOnce) {}

    bool ShouldDisableInputOn() const override { return isLocked; }
    // Writes the name, then '!' if the input is blocked at this moment or '+' if it is free. A
    // step that is over at once raises its event from in here, so the controller is called back
    // while it is still preparing the step.
    void Prepare(TutorialWindow& window) override {
        notes += name;
        notes += window.GetWorld().uiInput.blocks.IsBlocked() ? '!' : '+';
        if (isOverAtOnce) OnCompleted.Raise(*this);
    }
    void Reset(TutorialWindow&) override { notes += '-'; }

private:
    std::string& notes;
    const char name;
    const bool isLocked, isOverAtOnce;
};

struct TutorialWindows : testing::Test {
    World world;
    WindowManager windows{world};
    std::string notes;
    std::vector<ITutorial*> steps;

    // The list owns the step, while the plain pointer lets a test complete it later. Moving the
    // list into the controller does not move the steps, so the pointers stay valid as long as the
    // controller keeps them.
    template <class... Flags> void Add(Tutorials& tutorials, char name, Flags... flags) {
        tutorials.push_back(std::make_unique<NotingStep>(notes, name, flags...));
        steps.push_back(tutorials.back().get());
    }
    TutorialWindow* Window() const { return world.FindFirst<TutorialWindow>(); }
};

TEST_F(TutorialWindows, TakeTheirStepsInTurnAndLockTheInputOnlyForThoseThatAsk) {
    Tutorials tutorials;
    Add(tutorials, 'a', true);
    Add(tutorials, 'b', true);
    Add(tutorials, 'c', false, true);
    Add(tutorials, 'd', false);
    TutorialWindowController controller(std::move(tutorials), windows, false);
    // Step 1 is completed twice, and the repeat comes while 'd' is running, which it must not end.
    // Step 2 is left out because it completes itself.
    for (const int step : {0, 1, 1, 3})
        steps[std::size_t(step)]->OnCompleted.Raise(*steps[std::size_t(step)]);
    EXPECT_EQ(notes, "a!-b!-c+-d+-") << "each ends once";
    RunWorld(world, 1);
    EXPECT_TRUE(Window()) << "it waits to be hidden";
    controller.Hide();
    RunWorld(world, 1);
    EXPECT_FALSE(Window());
    // Hiding after the last step must not reset that step a second time.
    EXPECT_EQ(notes, "a!-b!-c+-d+-");
}

TEST_F(TutorialWindows, LetGoOfTheInputHoweverTheyEnd) {
    for (const bool isDisposed : {true, false}) {
        Tutorials tutorials;
        Add(tutorials, 'a', true);
        TutorialWindowController controller(std::move(tutorials), windows, true);
        EXPECT_TRUE(world.uiInput.blocks.IsBlocked());
        if (isDisposed) controller.Dispose();
        // In the first round this follows a Dispose, and the step must still be reset only once.
        controller.Hide(true);
        RunWorld(world, 0.1f);
        // Read while the controller is alive, so it is the ending that lets go of the input and
        // not the destructor.
        EXPECT_FALSE(world.uiInput.blocks.IsBlocked());
    }
    EXPECT_EQ(notes, "a!-a!-");
}

// One element has no canvas and gets one for as long as it is lifted. The other has its own, whose
// order is changed and has to be restored.
TEST_F(TutorialWindows, PutBackWhatWasLifted) {
    TutorialWindow& window = *windows.Show<TutorialWindow>();
    SceneObject& hud = world.Create("Hud");
    hud.Add<Canvas>();
    auto &plain = hud.AddChild("Plain").Add<RectTransform>(),
         &layered = hud.AddChild("Layered").Add<RectTransform>();
    auto& layer = layered.GetObject().Add<Canvas>();
    layer.sortingOrder = 10;
    layer.hasOwnOrder = false;
    AreaItemSelector& selector = *window.uiAreaSelector;
    selector.ShowBlackout(plain);
    EXPECT_EQ(plain.GetObject().Get<Canvas>()->sortingOrder, AreaItemSelector::CANVAS_SORTING_ORDER);
    selector.ShowBlackout(layered);
    EXPECT_FALSE(plain.GetObject().Get<Canvas>()) << "one at a time";
    EXPECT_TRUE(layer.hasOwnOrder);
    int lost = 0;
    const auto losses = selector.OnItemLost.Subscribe([&] { ++lost; });
    RunWorld(world, 0.1f);
    EXPECT_EQ(lost, 0);
    // An element that goes inactive while lifted counts as lost, and is reported once.
    layered.GetObject().SetActive(false);
    RunWorld(world, 0.02f);
    EXPECT_EQ(lost, 1);
    // The layer gets its old values back even though its object is inactive by now.
    selector.ResetBlackout();
    EXPECT_EQ(layer.sortingOrder, 10);
    EXPECT_FALSE(layer.hasOwnOrder);
    // The blackout takes a while to go before its object is switched off.
    RunWorld(world, 0.5f);
    EXPECT_FALSE(selector.blackout->IsActive());
}

TEST_F(TutorialWindows, GoOnPointingAtACounterWhenTheirSizeChanges) {
    TextService texts;
    // The service is a local of this test, so it is taken out again at the end, before it is
    // destroyed.
    ApiService::Initialize(&texts);
    world.graphics.SetScreen({1920, 1080});
    TutorialWindow& window = *windows.Show<TutorialWindow>();
    auto& counter = window.GetObject().AddChild("Counter").Add<RectTransform>();
    counter.SetAnchors({0.5f, 1}, {0.5f, 1});
    counter.SetAnchoredPosition({-68, -300});
    CutFieldTutorial::PointAtCounter(window, counter.GetTransform().GetPosition());
    const RectTransform& box = window.descriptionBackground->GetRectTransform();
    // Dividing by the canvas scale turns screen pixels into canvas units, so distances can be
    // compared between screens of different size.
    const auto findWayTo = [&](const RectTransform& hint) {
        return Vec2(hint.GetTransform().GetPosition() - counter.GetTransform().GetPosition()) /
               window.MainCanvas().GetScaleFactor();
    };
    RunWorld(world, 0.5f);
    const Vec2 toArrow = findWayTo(*window.arrowParent), toBox = findWayTo(box);
    EXPECT_NEAR(glm::distance(toArrow, Vec2(11, -21)), 0, 0.1f);
    // From a wide screen to a tall one and then to a narrower one, where the box must also stay
    // within the right edge.
    for (const Vec2 screen : {Vec2(1080, 1920), {900, 1920}}) {
        world.graphics.SetScreen(screen);
        RunWorld(world, 0.1f);
        EXPECT_NEAR(glm::distance(findWayTo(*window.arrowParent), toArrow), 0, 0.1f) << screen.x;
        EXPECT_NEAR(glm::distance(findWayTo(box), toBox), 0, 0.1f) << screen.x;
        EXPECT_LE(box.GetWorldCorners()[2].x, screen.x + 0.1f);
    }
    ApiService::Initialize(nullptr);
}

TEST(RoundedQuad, FadesOverOnePixelAndIsRoundedAtItsCorners) {
    // Corners are fractions of the picture, so at 100 pixels the quad reaches from 10 to 90.
    const QuadCorners whole{{0.1f, 0.9f}, {0.9f, 0.9f}, {0.9f, 0.1f}, {0.1f, 0.1f}};
    const auto at = [](const std::vector<std::uint8_t>& pixels, int x, int y) {
        return int(pixels[y * 100 + x]);
    };
    const auto pixels = RoundedQuadSpriteRenderer::GenerateRoundedQuadPixels(100, 100, whole, 20);
    EXPECT_EQ(at(pixels, 10, 50), 0) << "on the edge";
    EXPECT_EQ(at(pixels, 11, 50), 255);
    // With a radius of 20 the corner's circle is centred on (30, 30). Pixel (12, 12) is about 25.5
    // away and outside, (17, 17) about 18.4 and inside.
    EXPECT_EQ(at(pixels, 12, 12), 0) << "in a corner";
    EXPECT_EQ(at(pixels, 17, 17), 255);
    // Left and right are swapped, so the corners run in the opposite direction, which must not
    // turn the inside out.
    const auto turned = RoundedQuadSpriteRenderer::GenerateRoundedQuadPixels(
        100, 100, {whole.topRight, whole.topLeft, whole.bottomLeft, whole.bottomRight}, 20);
    EXPECT_EQ(turned, pixels) << "either way around";
    // The longer side is limited to 256, and a size without width gives no sprite.
    EXPECT_EQ(RoundedQuadSpriteRenderer::CreateSprite({512, 256}, whole, 40)->GetWidth(), 256);
    EXPECT_FALSE(RoundedQuadSpriteRenderer::CreateSprite({0, 256}, whole, 40));
}

TEST(RoundedQuad, DrawsTheImageBesideIt) {
    World world;
    auto& image = world.Create("Canvas").AddChild("Light").Add<Image>();
    image.GetRectTransform().SetSizeDelta({400, 200});
    auto& quad = image.GetObject().Add<RoundedQuadSpriteRenderer>();
    // Looks the sprite up on each call, because fitting replaces it.
    const auto opacityAt = [&](int x, int y) { return int(image.sprite->GetPicture().At(x, y)[3]); };
    ASSERT_TRUE(image.sprite);
    EXPECT_EQ(image.sprite->GetWidth(), 256);
    // Zero lifts the size limit, so the sprite gets the image's full width of 400 and one pixel
    // stands for one unit.
    quad.maxSize = 0;
    auto& button = image.GetObject().AddChild("Button").Add<RectTransform>();
    button.SetSizeDelta({100, 40});
    button.SetAnchoredPosition({50, 0});
    // The button's middle is at (250, 100) in the picture, so it covers 200 to 300 across and 80
    // to 120 upwards. The points below lie 2 pixels to either side of its edges.
    quad.FitToRect(&button, &image.GetRectTransform(), 0, 0);
    EXPECT_EQ(image.sprite->GetWidth(), 400);
    EXPECT_EQ(opacityAt(202, 100), 255);
    EXPECT_EQ(opacityAt(198, 100), 0);
    EXPECT_EQ(opacityAt(298, 82), 255);
    EXPECT_EQ(opacityAt(298, 78), 0);
    quad.SetEnabled(false);
    EXPECT_FALSE(image.sprite);

    // Here the renderer is added before the image, so it has to find the image by the first step.
    SceneObject& late = world.Create("Late");
    late.Add<RoundedQuadSpriteRenderer>();
    const auto& lateImage = late.Add<Image>();
    world.Step(0.02f);
    EXPECT_TRUE(lateImage.sprite);
}

} // namespace

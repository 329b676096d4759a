/*
 * Checks how anchors, pivots, size deltas and the canvas's scale turn into pixels on the screen.
 * The canvas is 1080 by 1920 units on a screen of half that size, so sizes and anchored positions
 * are in units while world positions and corners are in pixels, at 0.5 pixels a unit. Most
 * expectations are read straight after a setter, without a step of the world between.
 */
#include "engine/data/Json.h"
#include "engine/render/Graphics.h"
#include "engine/scene/Template.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

struct UiLayout : testing::Test {
    World world;
    SceneObject* canvas = nullptr;

    void SetUp() override {
        world.graphics.screenSize = {540, 960}; // half of what the canvas is laid out for
        canvas = &world.Create("Canvas");
        canvas->Add<Canvas>();
    }
    RectTransform& Add(SceneObject& parent, Vec2 size = {100, 50}) {
        auto& rect = world.Create("Element", &parent).Add<RectTransform>();
        rect.SetSizeDelta(size);
        return rect;
    }
    static void ExpectPixels(const RectTransform& rect, Vec2 bottomLeft, Vec2 topRight) {
        // Corner 0 is the bottom left and corner 2 the top right; the two are enough for an
        // upright rectangle.
        const auto corners = rect.GetWorldCorners();
        EXPECT_NEAR(corners[0].x, bottomLeft.x, 0.01);
        EXPECT_NEAR(corners[0].y, bottomLeft.y, 0.01);
        EXPECT_NEAR(corners[2].x, topRight.x, 0.01);
        EXPECT_NEAR(corners[2].y, topRight.y, 0.01);
    }
};

TEST_F(UiLayout, WorldUnitsAreScreenPixels) {
    struct Case {
        Vec2 anchorMin, anchorMax, pivot, position, sizeDelta, bottomLeft, topRight;
    };
    // The first case traced: 100 by 50 units around (540, 960) span 490 to 590 and 935 to 985,
    // which halved gives 245 to 295 and 467.5 to 492.5. Where the anchors lie apart, the size
    // delta is added to their distance, so -40 leaves 20 units, or 10 pixels, free on each side.
    for (const Case& c : {
             Case{{0.5f, 0.5f}, {0.5f, 0.5f}, {0.5f, 0.5f}, {0, 0}, {100, 50}, {245, 467.5f}, {295, 492.5f}},
             Case{{0, 0}, {0, 0}, {0, 0}, {20, 40}, {100, 50}, {10, 20}, {60, 45}},
             Case{{1, 1}, {1, 1}, {1, 1}, {-20, -40}, {100, 50}, {480, 915}, {530, 940}},
             Case{{0, 0}, {1, 1}, {0.5f, 0.5f}, {0, 0}, {0, 0}, {0, 0}, {540, 960}},
             Case{{0, 0}, {1, 1}, {0.5f, 0.5f}, {0, 0}, {-40, -80}, {10, 20}, {530, 940}},
             Case{{0, 1}, {1, 1}, {0, 1}, {0, 0}, {0, 200}, {0, 860}, {540, 960}},
         }) {
        RectTransform& rect = Add(*canvas);
        rect.SetAnchors(c.anchorMin, c.anchorMax);
        rect.SetPivot(c.pivot);
        rect.SetAnchoredPosition(c.position);
        rect.SetSizeDelta(c.sizeDelta);
        ExpectPixels(rect, c.bottomLeft, c.topRight);
    }
}

TEST_F(UiLayout, EverythingFollowsAtOnce) {
    RectTransform& panel = Add(*canvas, {400, 400});
    RectTransform& bar = Add(panel.GetObject());
    // The margins are left and bottom, then right and top: 380 by 40 units remain. The bar's right
    // end lies 190 units right of the panel's middle and 170 below it, which makes 95 and 85
    // pixels.
    bar.Stretch({10, 10}, {10, 350});
    RectTransform& end = Add(bar.GetObject(), {10, 10});
    end.SetAnchors({1, 0.5f}, {1, 0.5f});
    EXPECT_EQ(end.GetTransform().GetPosition(), Vec3(270 + 95, 480 - 85, 0));
    panel.SetSize({600, 400});
    EXPECT_EQ(bar.GetSize(), Vec2(580, 40));
    EXPECT_EQ(end.GetTransform().GetPosition(), Vec3(270 + 145, 480 - 85, 0));

    world.graphics.screenSize = {1080, 2400};
    // Fits the canvas to the new screen without a step. The scale is now 1, so 290 and 170 units
    // are as many pixels.
    canvas->Get<Canvas>()->Refresh();
    EXPECT_EQ(canvas->Get<RectTransform>()->GetSizeDelta(), Vec2(1080, 2400));
    EXPECT_EQ(end.GetTransform().GetPosition(), Vec3(540 + 290, 1200 - 170, 0));
}

TEST_F(UiLayout, MovingTheObjectMovesItsRectangle) {
    RectTransform& panel = Add(*canvas, {400, 400});
    RectTransform& icon = Add(panel.GetObject());
    icon.SetAnchors({0, 0}, {0, 0});
    icon.GetTransform().SetPosition({270, 480, 0}); // the panel's middle
    EXPECT_EQ(icon.GetAnchoredPosition(), Vec2(200, 200));
    // The icon hangs on the panel's bottom left corner, which moves out by 100 units, or 50
    // pixels. The anchored position stays and the place follows.
    panel.SetSize({600, 600});
    EXPECT_EQ(icon.GetAnchoredPosition(), Vec2(200, 200));
    EXPECT_EQ(icon.GetTransform().GetPosition(), Vec3(270 - 50, 480 - 50, 0));
}

TEST_F(UiLayout, AnotherParentKeepsThePlaceOrTheAnchoredPosition) {
    RectTransform& left = Add(*canvas, {200, 200});
    RectTransform& right = Add(*canvas, {400, 400});
    right.SetAnchoredPosition({300, 0});
    RectTransform& icon = Add(left.GetObject());
    icon.SetAnchors({0, 0}, {0, 0});
    icon.SetAnchoredPosition({30, 40});
    const Vec3 place = icon.GetTransform().GetPosition();
    icon.GetObject().SetParent(&right.GetObject());
    EXPECT_EQ(icon.GetTransform().GetPosition(), place);
    // From the canvas's middle the icon lies at (-70, -60) and the right panel's corner at (100,
    // -200); the difference is (-170, 140).
    EXPECT_EQ(icon.GetAnchoredPosition(), Vec2(30 - 200, 40 + 100));
    icon.GetObject().SetParent(&left.GetObject(), false);
    EXPECT_EQ(icon.GetAnchoredPosition(), Vec2(-170, 140));
    // With false the anchored position is kept instead, now from the left panel's corner at (-100,
    // -100), which puts the icon at (-270, 40).
    EXPECT_EQ(icon.GetTransform().GetLocalPosition(), Vec3(-270, 40, 0));
    right.GetTransform().SetLocalScale(Vec3(0)); // a pop-up that has yet to grow: it has only one place
    // At scale 0 no anchored position could give the old place back, so the old one must survive,
    // even though the place was to be kept.
    icon.GetObject().SetParent(&right.GetObject());
    EXPECT_EQ(icon.GetAnchoredPosition(), Vec2(-170, 140));
}

TEST_F(UiLayout, TemplatesStandWhereTheirFieldsSay) {
    std::string error;
    // The bar is 200 units smaller than the canvas, so 100 units, or 50 pixels, stay free on each
    // side. The label names no rectangle and must end up in the bar's middle.
    const Json json = ParseJson(R"({"name": "Window", "components": [{"type": "Canvas", "sortingOrder": 20}],
        "children": [{"name": "Bar", "components": [
            {"type": "Image", "kind": "Sliced", "color": "#FF0000"},
            {"type": "RectTransform", "anchorMin": [0, 0], "anchorMax": [1, 1], "sizeDelta": [-200, -200]}],
            "children": [{"name": "Text", "components": [{"type": "Label", "text": "12", "align": "Left"}]}]}]})",
                                error);
    std::vector<std::string> problems;
    const auto original = Template::Read(json, problems);
    EXPECT_EQ(problems, std::vector<std::string>());
    SceneObject& bar = *world.Instantiate(*original).Find("Bar");
    ExpectPixels(*bar.Get<RectTransform>(), {50, 50}, {490, 910});
    EXPECT_EQ(bar.Get<Image>()->kind, Image::Kind::Sliced);
    EXPECT_EQ(bar.GetBelow<Label>()->align, Label::Align::Left);
    EXPECT_EQ(bar.GetBelow<Label>()->GetTransform().GetPosition(), Vec3(270, 480, 0));
}

TEST_F(UiLayout, ScaleFollowsWidthHeightOrBoth) {
    auto& other = world.Create("Other").Add<Canvas>();
    world.graphics.screenSize = {1080, 1080};
    // Width gives 1080 / 1080 = 1 and height 1080 / 1920 = 0.5625. Halfway is their geometric
    // mean, 0.75, not the average.
    for (const auto& [match, scale] : {std::pair{0.0f, 1.0f}, {1.0f, 0.5625f}, {0.5f, 0.75f}}) {
        other.match = match;
        world.Step(0.02f);
        EXPECT_NEAR(other.GetScaleFactor(), scale, 1e-4);
        EXPECT_NEAR(other.GetObject().Get<RectTransform>()->GetSizeDelta().x * scale, 1080, 0.01);
        EXPECT_EQ(other.GetTransform().GetPosition(), Vec3(540, 540, 0));
    }
    other.match = 0;
    world.graphics.screenSize = {2000, 960}; // it lies
    // On a screen wider than tall the height decides whatever match says: 960 / 1920 = 0.5. No
    // step comes before, so the factor must be worked out when asked for.
    EXPECT_EQ(other.GetScaleFactor(), 0.5f);
}

} // namespace

/*
 * Checks where marks tied to a point or an object of the 3D world end up on the canvas. The
 * fixture builds a world with a camera, a canvas and a UiElementsShower; the tests add marks from
 * a template, step the world and then read the anchored position. The expected places rest on a
 * picture of 1080 by 1920 with its centre at (540, 960). The last test also follows a mark back
 * into the pool and out again.
 */
#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "engine/scene/ComponentType.h"
#include "ui/world/UiElementsShower.h"

#include <gmock/gmock.h>

namespace View {

class TestMark final : public Component, public IUiToInGameLinkedElement {
public:
    bool isPinned = false;
    RectTransform& GetRectTransform() const override { return *GetObject().Get<RectTransform>(); }
    bool ShouldUpdate() const override { return true; }
    bool ShouldShowOnBordersIfOutside() const override { return isPinned; }
    // Margins at the left and right, and below at the bottom and top. On a 1080 by 1920 picture
    // they keep a pinned mark within x 80 to 980 and y 50 to 1860.
    Vec2 XBordersOffsets() const override { return {80, 100}; }
    Vec2 YBordersOffsets() const override { return {50, 60}; }

private:
    // Boost.Describe can list only the members named here, so a new field stays invisible to code
    // that walks the description until it is added.
    BOOST_DESCRIBE_CLASS(TestMark, (), (isPinned), (), ())
};

} // namespace View

COMPONENT(View::TestMark)

namespace View {
namespace {

struct WorldMarks : testing::Test {
    World world;
    SceneObject& canvas = world.Create("Canvas");
    UiElementsShower* shower = nullptr;

    WorldMarks() {
        world.Create("Camera").Add<Camera>().fieldOfView = 90;
        canvas.Add<Canvas>();
        shower = &canvas.Add<UiElementsShower>();
    }
    static Template MakeTemplate(bool isPinned) {
        auto root = std::make_unique<SceneObject>("Mark");
        // GetRectTransform dereferences this component without a check, so a mark's object has to
        // have one.
        root->Add<RectTransform>();
        root->Add<TestMark>().isPinned = isPinned;
        return Template(std::move(root));
    }
    static Vec2 PlaceOf(const TestMark& mark) { return mark.GetRectTransform().GetAnchoredPosition(); }
};

TEST_F(WorldMarks, StayOnTheScreenWhereverTheirPointIs) {
    const Template prefab = MakeTemplate(true);
    // At a distance of 10 one unit is 96 pixels, so x = 100 lies far off to the right and is held
    // at 1080 - 100 = 980. The last two points are behind the camera: though only 2 units aside,
    // they go all the way to the border on their side.
    const std::pair<Vec3, Vec2> cases[]{{{0, 0, 10}, {540, 960}},   {{100, 0, 10}, {980, 960}},
                                        {{-100, 0, 10}, {80, 960}}, {{0, 100, 10}, {540, 1860}},
                                        {{2, 0, -10}, {980, 960}},  {{0, -2, -10}, {540, 50}}};
    for (const auto& [point, place] : cases) {
        const TestMark& mark = *shower->TryAddLinkedUiElement<TestMark>(point, prefab);
        world.Step(0.02f);
        EXPECT_EQ(PlaceOf(mark), place) << point.x << ' ' << point.y << ' ' << point.z;
    }
}

TEST_F(WorldMarks, StayAboveTheBanner) {
    const TestMark& mark = *shower->TryAddLinkedUiElement<TestMark>(Vec3(0, -100, 10), MakeTemplate(true));
    world.graphics.CoverBelow(150);
    world.Step(0.02f);
    // The 150 covered from below and the bottom margin of 50 add up to 200.
    EXPECT_EQ(PlaceOf(mark), Vec2(540, 200));
}

TEST_F(WorldMarks, SlidePastWhatFillsTheCorner) {
    auto& column = world.Create("Column", &canvas).Add<RectTransform>();
    // Anchored and pivoted at the bottom right, the column fills x 880 to 1080 and y 0 to 600.
    column.SetAnchors({1, 0}, {1, 0});
    column.SetPivot({1, 0});
    column.SetSizeDelta({200, 600});
    shower->cornerColumn = column;
    TestMark& mark = *shower->TryAddLinkedUiElement<TestMark>(Vec3(0), MakeTemplate(true));
    // Turns a wanted picture position into the world point that projects there: 1920 pixels over
    // 20 units make 96 a unit.
    const auto expectPlace = [&](Vec2 wanted, Vec2 place) {
        // The picture is 20 high at a distance of 10.
        shower->UpdateLinkedPosition(mark, Vec3((wanted - Vec2(540, 960)) / 96.0f, 10));
        world.Step(0.02f);
        EXPECT_NEAR(glm::length(PlaceOf(mark) - place), 0, 0.1f) << wanted.x << ' ' << wanted.y;
    };
    expectPlace({2000, 900}, {980, 900});
    // The way past the column is a slope: 625 is halfway between its top at 600 and that plus the
    // margin of 50, so x is halfway between 780 and 980.
    expectPlace({2000, 625}, {880, 625});
    expectPlace({2000, 300}, {780, 300});
    expectPlace({900, -100}, {780, 50});
    expectPlace({300, -100}, {300, 50});
    expectPlace({900, 300}, {900, 300}); // what it points at is right there
}

TEST_F(WorldMarks, KeepTheirPlaceAndSizeInAResizedWindow) {
    const TestMark& mark = *shower->TryAddLinkedUiElement<TestMark>(Vec3(2, 0, 10), MakeTemplate(false));
    const auto expectScale = [&](Vec2 screen, float scale) {
        world.graphics.screenSize = screen;
        Camera::Main(world)->aspect = screen.x / screen.y;
        world.Step(0.02f);
        world.Step(0.02f);
        EXPECT_FLOAT_EQ(canvas.transform.GetLocalScale().x, scale);
        // The field of view is vertical, so the shift depends on the height alone: 2 of 20 units
        // is a tenth of it. At 540 by 960 that makes 270 + 96 = 366.
        EXPECT_NEAR(mark.GetTransform().GetPosition().x, screen.x / 2 + 0.1f * screen.y, 0.1f);
    };
    expectScale({1080, 1920}, 1);
    expectScale({1440, 1920}, 1); // laid out for a tablet
    expectScale({540, 960}, 0.5f);
}

TEST_F(WorldMarks, GoWithTheirObject) {
    const Template prefab = MakeTemplate(false);
    SceneObject &saw = world.Create("Saw"), &other = world.Create("Other");
    saw.transform.SetPosition({0, 0, 10});
    TestMark& mark = *shower->TryAddLinkedUiElement<TestMark>(saw, prefab, {0, 30});
    world.Step(0.02f);
    EXPECT_EQ(PlaceOf(mark), Vec2(540, 990));
    // The mark is linked to the saw, so another object can't take it away.
    EXPECT_FALSE(shower->TryRemoveLinkedElement(&other, &mark));
    EXPECT_EQ(world.pools.CountOut(prefab), 1);
    saw.Destroy();
    world.Step(0.02f);
    EXPECT_EQ(world.pools.CountOut(prefab), 0);

    // The pool hands out the same instance, which is why the mark can still be compared after its
    // saw is gone.
    TestMark& second = *shower->TryAddLinkedUiElement<TestMark>(other, prefab);
    EXPECT_EQ(&second, &mark) << "from the pool";
    EXPECT_TRUE(shower->TryRemoveLinkedElement(&other, &second));
    EXPECT_FALSE(shower->TryRemoveLinkedElement(&other, &second));
    EXPECT_EQ(world.pools.CountOut(prefab), 0);
}

} // namespace
} // namespace View

/*
 * Checks where layouts put their items and how large they report themselves to be, and how a
 * filled bar gets its width. The parent is 500 by 400, and items are 100 by 100 with the default
 * gap of 10, so expected places can be worked out by hand. Places are those of an item's middle,
 * with x growing to the right and y negative downwards from the upper left corner.
 */
#include "engine/scene/World.h"
#include "ui/elements/FilledImage.h"
#include "ui/layouts/CustomGroupLayout.h"
#include "ui/layouts/CustomHorizontalLayout.h"
#include "ui/layouts/CustomVerticalLayout.h"

#include <gmock/gmock.h>

namespace View {
namespace {

using testing::ElementsAre;

struct Layouts : testing::Test {
    World world;
    SceneObject& parent = world.Create("Layout", &world.Create("Canvas"));

    Layouts() { parent.Add<RectTransform>().SetSizeDelta({500, 400}); }

    CustomLayout::Items AddItems(int count, Vec2 size = {100, 100}) {
        CustomLayout::Items items;
        for (int i = 0; i < count; ++i) {
            auto& rect = parent.AddChild("Item").Add<RectTransform>();
            rect.SetSizeDelta(size);
            items.emplace_back(rect);
        }
        return items;
    }
    // Includes inactive items, which a layout leaves where they were; new ones are found at (0,
    // 0).
    static std::vector<Vec2> PlacesOf(const CustomLayout& layout) {
        std::vector<Vec2> places;
        for (const auto& item : layout.GetItems()) places.push_back(item->GetAnchoredPosition());
        return places;
    }
};

TEST_F(Layouts, ShortLastRowIsCentred) {
    auto& grid = parent.Add<CustomGroupLayout>();
    grid.SetItemsToLayout(AddItems(7));
    // A row of three is 320 wide and starts at (500 - 320) / 2 = 90, so its first middle is at
    // 140. The seventh item is alone in its row and stands at 250.
    EXPECT_THAT(PlacesOf(grid), ElementsAre(Vec2(140, -50), Vec2(250, -50), Vec2(360, -50), Vec2(140, -160),
                                            Vec2(250, -160), Vec2(360, -160), Vec2(250, -270)));
    EXPECT_EQ(grid.UpdateCurrentLayout(), 320);
    // Centred, the 320 high grid leaves (400 - 320) / 2 = 40 above it, which moves the first row
    // from -50 to -90.
    grid.verticalAnchorType = CustomGroupLayout::VerticalAnchorType::MiddleCenter;
    grid.UpdateCurrentLayout();
    EXPECT_EQ(PlacesOf(grid).front(), Vec2(140, -90));
}

TEST_F(Layouts, RowsLeaveOutWhatIsInactive) {
    auto& row = parent.Add<CustomHorizontalLayout>();
    const auto items = AddItems(3);
    items[1]->GetObject().SetActive(false);
    row.SetItemsToLayout(items);
    // The two active items need 210 and start at 145, without a gap for the one between them.
    EXPECT_THAT(PlacesOf(row), ElementsAre(Vec2(195, -200), Vec2(0, 0), Vec2(305, -200)));
    row.anchorType = CustomHorizontalLayout::AnchorType::UpperLeft;
    row.padding = {5, 0, 7, 0};
    // This item is in the row already. Adding it again lays the row out anew with the padding: 5 +
    // 50 = 55 and -(7 + 50) = -57.
    row.AddItemToLayout(*items[0], true);
    EXPECT_THAT(PlacesOf(row), ElementsAre(Vec2(55, -57), Vec2(0, 0), Vec2(165, -57))) << "never twice";
    row.ClearLayout(false);
    EXPECT_EQ(row.UpdateCurrentLayout(), 5);
}

// The first item counts as 200 wide though it still is 100. The row is 200 + 10 + 100 = 310 wide
// and starts at 95, which puts the middles at 195 and 355.
TEST_F(Layouts, RowIsForetoldForItemsThatWillGrow) {
    const auto [positions, width] = GetPredictedHorizontalLayoutPositions(
        AddItems(2), *parent.Get<RectTransform>(), {}, 10, CustomHorizontalLayout::AnchorType::MiddleCenter,
        false, [](std::size_t index) { return index == 0 ? 2.0f : 1.0f; });
    EXPECT_THAT(positions, ElementsAre(Vec2(195, -200), Vec2(355, -200)));
    EXPECT_EQ(width, 310);
}

TEST_F(Layouts, BackgroundFitsTheContent) {
    auto& column = parent.Add<CustomVerticalLayout>();
    column.padding = {0, 0, 20, 30};
    column.sizeInfos = {{column.GetRectTransform(), true, {0, 300}}};
    column.SetItemsToLayout(AddItems(2));
    EXPECT_THAT(PlacesOf(column), ElementsAre(Vec2(250, -70), Vec2(250, -180)));
    // 20 above, two items with their gap (210) and 30 below make 260. Four items would need 480,
    // but the limit is 300.
    EXPECT_EQ(column.GetRectTransform().GetSize(), Vec2(500, 260));
    auto items = AddItems(4);
    column.SetItemsToLayout(items);
    EXPECT_EQ(column.GetRectTransform().GetSize(), Vec2(500, 300));
}

TEST_F(Layouts, OnlyRowsOvershoot) {
    const TweenAnimationInfo overshooting(1, Ease::OutBack);
    const auto farthest = [&](CustomLayout& layout, int axis) {
        layout.SetItemsToLayout(AddItems(1), &overshooting);
        float most = 0;
        for (int i = 0; i < 50; ++i) {
            world.Step(0.05f);
            most = std::max(most, std::abs(PlacesOf(layout).front()[axis]));
        }
        return most;
    };
    EXPECT_GT(farthest(parent.Add<CustomHorizontalLayout>(), 0), 251);
    EXPECT_FLOAT_EQ(farthest(parent.Add<CustomVerticalLayout>(), 0), 250);
}

TEST_F(Layouts, BarKeepsItsCaps) {
    auto& fill = parent.AddChild("Fill").Add<RectTransform>();
    auto& bar = parent.Add<FilledImage>();
    bar.backgroundRect = *parent.Get<RectTransform>();
    bar.fillRect = fill;
    bar.minimalSize = 40;
    bar.Created();
    const auto widthAt = [&](float value) {
        bar.SetValue(value);
        return fill.GetSize().x;
    };
    EXPECT_EQ(widthAt(0), 40);
    // The value is spread over what lies between the minimum and the full width: 40 + 0.5 * (500 -
    // 40) = 270. Values above 1 are held at 500.
    EXPECT_EQ(widthAt(0.5f), 270);
    EXPECT_EQ(widthAt(1.5f), 500);
    // Applies to 0 and below only; the smallest value above 0 starts from the minimum of 40 again.
    bar.overridenSizeWhen0 = 12;
    EXPECT_EQ(widthAt(-1), 12);
    EXPECT_NEAR(widthAt(0.001f), 40, 0.5f);
}

} // namespace
} // namespace View

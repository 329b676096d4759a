/*
 * Checks the vertices, batches, clips and version numbers that the canvases of a world yield. Each
 * test builds a small scene under one canvas, changes something and collects the layers again,
 * picking them by index, where a nested canvas with a higher sorting order comes behind the outer
 * one. Positions are screen pixels with y pointing up, and a centred image lies around (540, 960).
 */
#include "engine/ui/UiLayer.h"

#include "engine/render/Graphics.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/UiInput.h"

#include <gtest/gtest.h>

#include <cmath>

using namespace Engine;

namespace {

struct UiLayers : testing::Test {
    World world;
    SceneObject* canvas = nullptr;

    void SetUp() override {
        canvas = &world.Create("Canvas");
        canvas->Add<Canvas>();
    }
    Image& AddImage(SceneObject& parent, Vec2 size = {100, 100}) {
        auto& image = world.Create("Image", &parent).Add<Image>();
        image.GetRectTransform().SetSizeDelta(size);
        return image;
    }
    static std::shared_ptr<Texture> MakePicture(int width, int height, Vec4 border = Vec4(0)) {
        auto texture = std::make_shared<Texture>(Picture(width, height));
        texture->border = border;
        return texture;
    }
    // Collects anew on each call, so a change made just before is seen. Tests go on using the
    // reference after the returned list is gone, so the layer must be kept alive elsewhere.
    const UiLayer& Draw(std::size_t layer = 0) { return *UiLayer::Collect(world).at(layer); }
};

// Three vertices in a row make one triangle. The absolute value makes winding irrelevant, but
// overlapping triangles count twice.
float AreaOf(const UiLayer& layer) {
    float area = 0;
    for (std::size_t i = 0; i < layer.vertices.size(); i += 3) {
        const Vec2 a = layer.vertices[i].position, b = layer.vertices[i + 1].position - a,
                   c = layer.vertices[i + 2].position - a;
        area += std::abs(b.x * c.y - b.y * c.x) / 2;
    }
    return area;
}

TEST_F(UiLayers, OnlyWhatChangedIsDrawnAnew) {
    Image& image = AddImage(*canvas);
    auto& label = world.Create("Text", canvas).Add<Label>();
    label.text = "12";
    SceneObject& timer = world.Create("Timer", canvas);
    timer.Add<Canvas>().sortingOrder = 1;
    Image& bar = AddImage(timer);
    auto& group = canvas->Add<CanvasGroup>();
    Draw();
    struct Change {
        const char* name;
        std::function<void()> make;
        bool changesCanvas, changesTimer;
    };
    SceneObject* added = nullptr;
    // Each case says which of the two layers must get a new version, and a layer redrawn without
    // need fails too. The group sits on the canvas above the timer, so its alpha touches both. The
    // order matters: "order" moves the object that "new" has made.
    for (const Change& change : {Change{"nothing", [] {}, false, false},
                                 {"colour", [&] { image.color.r = 0; }, true, false},
                                 {"size",
                                  [&] {
                                      bar.GetRectTransform().SetSize({50, 10});
                                  },
                                  false, true},
                                 {"fill", [&] { image.kind = Image::Kind::Radial; }, true, false},
                                 {"text", [&] { label.text = "13"; }, true, false},
                                 {"move",
                                  [&] {
                                      bar.GetTransform().SetPosition({9, 9, 0});
                                  },
                                  false, true},
                                 {"alpha", [&] { group.alpha = 0.5f; }, true, true},
                                 {"new", [&] { added = &AddImage(*canvas).GetObject(); }, true, true},
                                 {"order", [&] { added->SetSiblingIndex(0); }, true, true},
                                 {"off", [&] { image.SetEnabled(false); }, true, true},
                                 {"screen",
                                  [&] {
                                      world.graphics.screenSize = {540, 960};
                                  },
                                  true, true}}) {
        Draw(); // whatever moved has come to rest
        const std::uint64_t canvasVersion = Draw(0).version, timerVersion = Draw(1).version;
        change.make();
        world.Step(0.02f);
        EXPECT_EQ(Draw(0).version != canvasVersion, change.changesCanvas) << change.name;
        EXPECT_EQ(Draw(1).version != timerVersion, change.changesTimer) << change.name;
    }
}

TEST_F(UiLayers, NeighboursWithOnePictureAreDrawnTogether) {
    const auto coin = MakePicture(10, 10), star = MakePicture(10, 10);
    // With six vertices an image, the first two coins share a batch of 12, the star takes 12 to 17
    // and the last coin starts at 18. Joining it to the first batch would draw it before the star.
    for (const auto& picture : {coin, coin, star, coin}) AddImage(*canvas).sprite = picture;
    const UiLayer& layer = Draw();
    ASSERT_EQ(layer.batches.size(), 3u);
    EXPECT_EQ(layer.batches[0].vertexCount, 12);
    EXPECT_EQ(layer.batches[1].texture, star);
    EXPECT_EQ(layer.batches[2].firstVertex, 18);
}

TEST_F(UiLayers, ACanvasThatIsntDrawnStillTakesTouches) {
    SceneObject& inner = world.Create("Inner", canvas);
    inner.Add<Canvas>().sortingOrder = 1;
    SceneObject& image = AddImage(inner).GetObject();
    EXPECT_FALSE(Draw(1).vertices.empty());
    // Switching off the outer canvas empties the inner one's layer too, yet that layer keeps its
    // index and its image can still be hit.
    canvas->Get<Canvas>()->isDrawn = false;
    EXPECT_TRUE(Draw(1).vertices.empty());
    EXPECT_EQ(world.uiInput.Hit({540, 960}), std::vector{&image});
    canvas->Get<Canvas>()->isDrawn = true;
    EXPECT_FALSE(Draw(1).vertices.empty());
    // Without an order of its own the inner canvas goes into the outer one's layer, hence index 0
    // below.
    inner.Get<Canvas>()->hasOwnOrder = false;
    inner.Get<Canvas>()->isDrawn = false;
    EXPECT_TRUE(Draw().vertices.empty());
}

TEST_F(UiLayers, GroupsFadeAndMasksClipWhatIsBelow) {
    SceneObject& outer = world.Create("Outer", canvas);
    outer.Add<CanvasGroup>().alpha = 0.5f;
    SceneObject& inner = world.Create("Inner", &outer);
    inner.Add<CanvasGroup>().alpha = 0.5f;
    inner.Add<Mask>();
    inner.Get<RectTransform>()->SetSizeDelta({200, 100});
    inner.Add<Image>(); // on the mask itself: faded, not clipped
    // Alphas multiply down the tree: 0.5 * 0.5 = 0.25 for the mask's own image, 0.8 * 0.25 = 0.2
    // for this one. Neither has a picture, so the clip alone parts them into two batches.
    AddImage(inner, {800, 800}).color.a = 0.8f;
    const UiLayer& layer = Draw();
    ASSERT_EQ(layer.batches.size(), 2u);
    EXPECT_TRUE(layer.batches[0].clips.empty());
    EXPECT_FLOAT_EQ(layer.vertices[0].color.a, 0.25f);
    ASSERT_EQ(layer.batches[1].clips.size(), 1u);
    EXPECT_FLOAT_EQ(layer.vertices.back().color.a, 0.2f);
    const UiLayer::Clip& clip = layer.batches[1].clips[0];
    // Two dot products turn a pixel (x, y, 1) into shares of the mask's rectangle. It spans 440 to
    // 640 and 910 to 1010, so (640, 960) gives (1, 0.5).
    const auto share = [&](Vec2 p) {
        return Vec2(glm::dot(clip.u, Vec3(p, 1)), glm::dot(clip.v, Vec3(p, 1)));
    };
    EXPECT_LT(glm::distance(share({440, 910}), Vec2(0, 0)), 1e-4);
    EXPECT_LT(glm::distance(share({640, 960}), Vec2(1, 0.5f)), 1e-4);
}

TEST_F(UiLayers, FilledImagesCoverTheirShare) {
    Image& image = AddImage(*canvas, {200, 100});
    for (const auto kind : {Image::Kind::Horizontal, Image::Kind::Vertical, Image::Kind::Radial})
        for (const auto& [fill, share] :
             {std::pair{0.25f, 0.25f}, {0.5f, 0.5f}, {1.7f, 1.0f}, {-1.0f, 0.0f}}) {
            image.kind = kind;
            image.fill = fill;
            // The whole is 200 * 100 = 20000, so a fill of 0.25 covers 5000. Fills are clamped:
            // 1.7 covers everything, -1 nothing.
            EXPECT_NEAR(AreaOf(Draw()), 20000 * share, 1) << int(kind) << " " << fill;
        }
    image.fill = 0.25f; // from the top, clockwise
    for (const UiVertex& vertex : Draw().vertices)
        EXPECT_TRUE(vertex.position.x >= 540 && vertex.position.y >= 960);
}

TEST_F(UiLayers, SlicedImagesKeepTheirBorders) {
    Image& image = AddImage(*canvas, {300, 200});
    image.sprite = MakePicture(100, 100, {30, 20, 40, 10});
    image.kind = Image::Kind::Sliced;
    // Counts from the image's left edge; -1 means that no vertex has this column.
    const auto findEdge = [&](float share) { // where the picture's column `share` is drawn
        for (const UiVertex& vertex : Draw().vertices)
            if (std::abs(vertex.uv.x - share) < 1e-5f)
                return vertex.position.x - (540 - image.GetRectTransform().GetSize().x / 2);
        return -1.0f;
    };
    // Borders keep their pixels while the middle stretches: the left one ends at 30, the right one
    // begins at 300 - 40 = 260.
    EXPECT_NEAR(findEdge(0.3f), 30, 0.01);
    EXPECT_NEAR(findEdge(0.6f), 260, 0.01);
    image.GetRectTransform().SetSizeDelta({35, 200}); // too narrow: the borders shrink
    // The borders want 30 + 40 = 70 but get 35, so both are halved and the left one ends at 15.
    EXPECT_NEAR(findEdge(0.3f), 15, 0.01);
    EXPECT_NEAR(AreaOf(Draw()), 35 * 200, 1);
    image.SetNativeSize();
    EXPECT_EQ(image.GetRectTransform().GetSize(), Vec2(100, 100));
}

} // namespace

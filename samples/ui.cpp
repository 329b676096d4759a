/*
 * Builds a game-like screen from three canvases: a faint turning sky at the back, a bar with coins
 * and progress above it, and a window on top. Small helpers create the pictures, panels, texts and
 * buttons, each returning what it made so that callers can adjust it. The sample then ties them
 * together: a click on the green button changes two numbers, and show writes them into both texts
 * and both filled pictures.
 */
#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "engine/run/Sample.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/UiInput.h"

using namespace Engine;

namespace {

const Vec2 Left{0, 0.5f}, Middle{0.5f}, Top{0.5f, 1}, Bottom{0.5f, 0}, TopLeft{0, 1}, TopRight{1, 1};
constexpr float Shadow = 16; // around the panels' and buttons' pictures

Image& AddPicture(SceneObject& parent, const char* picture, Vec2 anchor, Vec2 position, Vec2 size) {
    auto& image = parent.AddChild(picture).Add<Image>();
    image.sprite = std::string("pictures/") + picture;
    // Off by default, so that icons lying on a button do not take the touch from it. AddButton
    // turns it on for its own picture.
    image.isTouchable = false;
    image.GetRectTransform().SetAnchors(anchor, anchor);
    image.GetRectTransform().SetAnchoredPosition(position);
    image.GetRectTransform().SetSizeDelta(size);
    return image;
}

Image& AddPanel(SceneObject& parent, const char* picture, Vec2 anchor, Vec2 position, Vec2 size) {
    // Callers give the visible size, and the shadow is added on both sides: 900 by 1330 becomes
    // 932 by 1362.
    Image& panel = AddPicture(parent, picture, anchor, position, size + Vec2(2 * Shadow));
    panel.kind = Image::Kind::Sliced;
    return panel;
}

Label& AddText(SceneObject& parent, std::string text, float size, float outline) {
    auto& label = parent.AddChild("Text").Add<Label>();
    label.text = std::move(text);
    label.fontSize = size;
    label.minFontSize = 20;
    label.outlineWidth = outline;
    label.isTouchable = false;
    // Leaves 40 free at the left and right. On a panel 760 wide, 792 with its shadow, the text
    // gets 712.
    label.GetRectTransform().Stretch({40, 0}, {40, 0});
    return label;
}

/// Shrinks while a finger holds it.
class Button final : public Component, public PointerHandler {
public:
    Event<> OnClick;
    void PointerDown(const PointerEvent&) override { Grow(0.9f, 0.07f); }
    void PointerUp(const PointerEvent&) override { Grow(1, 0.15f); }
    void PointerClick(const PointerEvent&) override { OnClick.Raise(); }

private:
    void Grow(float scale, float seconds) {
        const auto set = [this](Vec3 s) { GetTransform().SetLocalScale(s); };
        // Down and up can follow each other quickly. The running tween is ended first, so that two
        // of them do not set the scale at once, and the new one goes on from the scale reached so
        // far.
        if (growing) growing->Kill();
        growing =
            GetWorld().tweens.To(GetTransform().GetLocalScale(), Vec3(scale), seconds, set).Link(GetObject());
    }
    Ref<Tween> growing;
};

Button& AddButton(SceneObject& parent, const char* picture, Vec2 anchor, Vec2 position, Vec2 size) {
    Image& image = AddPanel(parent, picture, anchor, position, size);
    image.isTouchable = true;
    return image.GetObject().Add<Button>();
}

// Turns by 12 degrees a second, a full round in 30 seconds, whatever the frame rate.
class Turning final : public Component {
public:
    void Update(float deltaTime) override {
        GetTransform().SetLocalRotation(GetTransform().GetLocalRotation() *
                                        AngleAxis(12 * deltaTime, Forward));
    }
};

/// A view of the island in a round hole, and a ring that fills around it. Gives the ring.
Image& AddIsland(SceneObject& parent, Vec2 position) {
    SceneObject& hole = AddPicture(parent, "circle", Top, position, {270, 270}).GetObject();
    hole.Get<Image>()->color = {0.36f, 0.79f, 1};
    hole.Add<Mask>().sprite = "pictures/circle"; // hides what is below it, outside of the circle
    AddPicture(hole, "rays", Middle, {0, 0}, {520, 520}).GetObject().Add<Turning>();
    AddPicture(hole, "icon_tree", Middle, {-50, 0}, {220, 220});
    AddPicture(hole, "icon_tree", Middle, {85, -30}, {180, 180});
    for (int i = 0; i < 5; ++i) AddPicture(hole, "icon_grass", Middle, {i * 60 - 120, -100}, {120, 120});
    // The rings hang on the parent and not on the hole, whose mask would cut them off: they are
    // 320 wide, the circle 270. The pale one lies beneath as the track, and the green one fills
    // above it.
    AddPicture(parent, "ring", Top, position, {320, 320}).color = {0.75f, 0.86f, 0.94f};
    Image& ring = AddPicture(parent, "ring", Top, position, {320, 320});
    ring.color = {0.44f, 0.82f, 0.25f};
    ring.kind = Image::Kind::Radial;
    return ring;
}

SceneObject& AddCanvas(World& world, const char* name, int sortingOrder) {
    SceneObject& object = world.Create(name);
    auto& canvas = object.Add<Canvas>();
    canvas.sortingOrder = sortingOrder;
    const Vec2 screen = world.graphics.screenSize;
    // Compares the screen with 9:16 without dividing. 1080 by 1920 gives equal products and so 0,
    // while 1200 by 1920 gives 19200 against 17280 and so 1.
    canvas.match = screen.x * 16 > screen.y * 9 ? 1 : 0; // on a wide screen the height decides
    return object;
}

void AddBackground(World& world) {
    SceneObject& sky = AddCanvas(world, "Sky", -1);
    AddPicture(sky, "rays", Middle, {0, 0}, {2600, 2600}).GetObject().Add<Turning>();
    // One group on the canvas fades whatever is on it, so the picture's own colour stays
    // untouched.
    sky.Add<CanvasGroup>().alpha = 0.35f;
}

} // namespace

SAMPLE(ui, "stacked canvases, buttons, a mask, filled pictures and texts in five scripts") {
    world.Create("Camera").Add<Camera>();
    AddBackground(world);

    SceneObject& window = AddCanvas(world, "Window", 10);
    SceneObject& panel = AddPanel(window, "panel", Middle, {0, -70}, {900, 1330}).GetObject();
    Image& ring = AddIsland(panel, {0, -270});
    float y = -510;
    for (const char* text : {"Mow the island!", "Скоси всю траву!", "島の草を刈ろう！", "اقطع عشب الجزيرة!",
                             "द्वीप की घास काटो!"}) {
        AddText(AddPanel(panel, "panel_blue", Top, {0, y}, {760, 112}).GetObject(), text, 58, 5);
        // Rows 112 high leave a gap of 18; just their shadows overlap.
        y -= 130;
    }
    Button& mow = AddButton(panel, "button_green", Bottom, {0, 130}, {460, 140});
    // The 0 in the tag picks the first entry of sprites, so the list and the tag must change
    // together.
    AddText(mow.GetObject(), "Mow +5 <sprite=0>", 68, 6).sprites = {"pictures/icon_coin"};
    Image& ribbon = AddPicture(panel, "ribbon_orange", Top, {0, -30}, {760, 174});
    ribbon.kind = Image::Kind::Sliced;
    AddText(ribbon.GetObject(), "Island 12", 84, 7).GetRectTransform().SetAnchoredPosition({0, 24});

    SceneObject& hud = AddCanvas(world, "Hud", 0);
    SceneObject& coins = AddPanel(hud, "panel_dark", TopLeft, {180, -124}, {230, 80}).GetObject();
    AddPicture(coins, "icon_coin", Left, {40, 0}, {120, 120});
    Label& count = AddText(coins, "340", 60, 5);
    // Replaces the margins set by AddText to make room for the coin at the left.
    count.GetRectTransform().Stretch({90, 0}, {20, 0});
    Image& bar = AddPicture(hud, "bar_back", Top, {0, -124}, {400, 112});
    bar.kind = Image::Kind::Sliced;
    // Is 24 smaller than the bar in both directions, which leaves an even rim of 12.
    Image& fill = AddPicture(bar.GetObject(), "bar_fill", Middle, {0, 0}, {376, 88});
    fill.color = {1, 0.8f, 0.22f};
    fill.kind = Image::Kind::Horizontal;
    Label& share = AddText(bar.GetObject(), "", 72, 6);
    Button& menu = AddButton(hud, "button_round", TopRight, {-110, -124}, {104, 104});
    AddPicture(menu.GetObject(), "icon_menu", Middle, {0, 4}, {70, 70});

    // Copied into the click handler and used after this function has returned. That works because
    // the names captured are references to objects in the scene; a plain local captured the same
    // way would be gone by then.
    const auto show = [&](int coinsNow, int percent) {
        count.text = std::to_string(coinsNow);
        share.text = std::to_string(percent) + "%";
        // Converted to float before the division, which would otherwise give 0 for anything below
        // 100.
        ring.fill = fill.fill = float(percent) / 100;
    };
    show(340, 60);
    mow.OnClick
        .Subscribe([show, coinsNow = 340, percent = 60]() mutable {
            show(coinsNow += 5, percent = percent < 100 ? percent + 10 : 0);
        })
        .Detach();
    // The menu button is on the other canvas, so it stays there to bring the panel back.
    menu.OnClick.Subscribe([&panel] { panel.SetActive(!panel.IsActive()); }).Detach();
}

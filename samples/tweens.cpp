/*
 * Shows eight easings side by side as saws running along bars, and below them a looping sequence
 * of a star and five coins. Pictures and names are placed from the top left corner, so y is
 * negative and falls from row to row. The tweens write straight into the rects, scales and fills
 * through captured references, and are linked to the saw or the canvas they belong to.
 */
#include "engine/render/Camera.h"
#include "engine/run/Sample.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"

#include <string>
#include <utility>

using namespace Engine;

namespace {

// The picture's name also names the object. Later images lie over earlier ones with the same
// parent, so the order of calls in AddRunner puts the saw above the lane and the lane above the
// bar.
Image& AddImage(SceneObject& parent, const char* picture, Vec2 place, Vec2 size) {
    SceneObject& object = parent.AddChild(picture);
    auto& rect = object.Add<RectTransform>();
    rect.SetAnchors({0, 1}, {0, 1});
    rect.SetAnchoredPosition(place);
    rect.SetSizeDelta(size);
    auto& image = object.Add<Image>();
    image.sprite = std::string("pictures/") + picture;
    return image;
}

void AddName(SceneObject& parent, const char* text, float y) {
    SceneObject& object = parent.AddChild(text);
    auto& rect = object.Add<RectTransform>();
    rect.SetAnchors({0, 1}, {0, 1});
    rect.SetAnchoredPosition({190, y});
    rect.SetSizeDelta({260, 60});
    auto& label = object.Add<Label>();
    label.text = text;
    label.fontSize = 44;
    label.outlineWidth = 3;
}

/// One way to get from the left to the right and back, over and over. The saw leaves a green lane behind.
void AddRunner(World& world, SceneObject& canvas, const char* name, Ease ease, float y) {
    AddName(canvas, name, y);
    AddImage(canvas, "bar_back", {680, y}, {660, 112}).kind = Image::Kind::Sliced;
    Image& lane = AddImage(canvas, "bar_fill", {680, y}, {636, 88});
    lane.color = {0.55f, 0.9f, 0.3f};
    lane.kind = Image::Kind::Horizontal;
    auto& rect = AddImage(canvas, "icon_saw", {400, y}, {120, 120}).GetRectTransform();
    world.tweens
        .To(400.0f, 960.0f, 1.4f,
            [&rect, &lane, y](float x) {
                rect.SetAnchoredPosition({x, y});
                // Ties the lane to the saw's middle. The lane is 636 wide around 680, so it begins
                // at 362: the fill is 0.06 at x = 400 and 0.94 at 960. A change to the lane's
                // place or width must be repeated here.
                lane.fill = (x - 362) / 636;
            })
        .SetEase(ease)
        .SetLoops(-1, true)
        .Link(rect.GetObject());
    world.tweens
        .To(0.0f, -360.0f, 1,
            [&rect](float turn) { rect.GetTransform().SetLocalRotation(AngleAxis(turn, Forward)); })
        .SetEase(Ease::Linear)
        .SetLoops(-1)
        .Link(rect.GetObject());
}

/// A sequence: the star pops up, waits for the coins that jump together, and leaves.
void AddSequence(World& world, SceneObject& canvas, float y) {
    auto& star = AddImage(canvas, "star_on", {540, y}, {260, 260}).GetTransform();
    const auto setScale = [&star](float scale) { star.SetLocalScale(Vec3(scale)); };
    Tween& show = world.tweens.Sequence();
    show.Append(world.tweens.To(0.0f, 1.0f, 0.5f, setScale).SetEase(Ease::OutBack));
    for (int i = 0; i < 5; ++i) {
        auto& coin =
            AddImage(canvas, "icon_coin", {220.0f + 160 * float(i), y - 260}, {120, 120}).GetRectTransform();
        // The resting place is copied before anything moves, so the jumps are measured from it and
        // do not add up over the loops.
        const auto jump = [&coin, rest = coin.GetAnchoredPosition()](float up) {
            coin.SetAnchoredPosition(rest + Vec2(0, up));
        };
        // Two loops, there and back, bring the coin down again after 0.5 seconds. The delays grow
        // from 0 to 0.28, which makes a wave of 0.78 seconds in all.
        Tween& tween = world.tweens.To(0.0f, 90.0f, 0.25f, jump).SetLoops(2, true).SetDelay(0.07f * float(i));
        // The first coin is appended, to begin after the star has popped up; the others join it
        // and run alongside.
        if (i == 0)
            show.Append(tween);
        else
            show.Join(tween);
    }
    show.Wait(0.4f)
        .Append(world.tweens.To(1.0f, 0.0f, 0.3f, setScale).SetEase(Ease::InBack))
        .SetLoops(-1)
        .Link(canvas);
}

} // namespace

SAMPLE(tweens, "values on their way: easing, loops and sequences") {
    world.Create("Camera").Add<Camera>().background = {0.36f, 0.78f, 0.42f, 1};
    SceneObject& canvas = world.Create("Canvas");
    canvas.Add<Canvas>();
    const std::pair<const char*, Ease> eases[] = {
        {"Linear", Ease::Linear},       {"InOutSine", Ease::InOutSine},  {"OutQuad", Ease::OutQuad},
        {"OutCubic", Ease::OutCubic},   {"InExpo", Ease::InExpo},        {"OutBack", Ease::OutBack},
        {"OutBounce", Ease::OutBounce}, {"OutElastic", Ease::OutElastic}};
    // Eight rows, 140 apart, end at -1120. The star is 260 high around -1400, so it begins below
    // them at -1270.
    float y = -140;
    for (const auto& [name, ease] : eases) {
        AddRunner(world, canvas, name, ease, y);
        y -= 140;
    }
    AddSequence(world, canvas, -1400);
}

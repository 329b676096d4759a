/*
 * Shows three pages of text and mask effects, switched by buttons at the bottom: a letter typed
 * out by itself, texts bent along arcs and a moving curve, and a dark cover with a hole whose
 * corners can be dragged. The buttons sit on the lasting canvas, while the content goes into a
 * page object that is destroyed and rebuilt at every switch. Closures on a page's own controls may
 * therefore refer to objects of the same page.
 */
#include "engine/render/Camera.h"
#include "engine/run/Sample.h"
#include "samples/Controls.h"
#include "samples/Island.h"
#include "screens/tutorials/RoundedQuadSpriteRenderer.h"
#include "screens/tutorials/TutorialWindow.h"
#include "ui/elements/DragController.h"
#include "ui/texts/CurvedText.h"
#include "ui/texts/TypewriterRichTextEffect.h"

using namespace Engine;
using namespace QorCommon;

namespace {

constexpr char Letter[] =
    "Dear mower,\n\nthe grass grew all night... Again! It is up to my <b>hat</b> now, and I can't find the "
    "cat.\n\nCould you come? I'll bake an <color=#E0455A>apple cake</color>. Two, if you hurry!\n\n"
    "Your gardener";

/// A letter that writes itself.
void AddLetterPage(SceneObject& page) {
    SceneObject& paper = AddBox(page, "panel", {540, -640}, {900, 880}).GetObject();
    Label& text = AddText(paper, Letter, 50);
    text.color = {0.16f, 0.34f, 0.45f};
    text.outlineWidth = 0;
    text.wraps = true;
    text.align = Label::Align::Left;
    text.verticalAlign = 1;
    text.GetRectTransform().Stretch(Vec2(70), Vec2(70));
    auto& typing = text.GetObject().Add<TypewriterRichTextEffect>();
    typing.durationBetweenLetters = 0.045f;
    typing.shouldUseCustomDurationBetweenEndOfSentence = true;
    typing.durationBetweenSentences = 0.5f;
    typing.typeOnStart = true;
    AddButton(page, "Pause", {190, -1180}, [&typing, isPaused = false]() mutable {
        isPaused = !isPaused;
        isPaused ? typing.PauseTyping() : typing.ContinueTyping();
    });
    AddButton(page, "Faster", {540, -1180}, [&typing] { typing.MultiplyTypingSpeed(2); });
    AddButton(page, "Finish", {890, -1180}, [&typing] {
        // While letters are still appearing, the button completes the text. Afterwards it starts
        // over, first undoing what Faster did to the speed so that the new run begins at the
        // normal pace.
        if (typing.IsTyping()) return typing.ForceEndTyping();
        typing.ResetTypingSpeed();
        typing.StartTyping();
    });
}

/// Rises and falls.
class Wave final : public Component {
public:
    void Update(float) override {
        auto& text = *GetObject().Get<CurvedText>();
        // Swings between -260 and 260, once in about 3.1 seconds. The new value is followed by a
        // refresh of the curve, as it changes in each frame.
        text.curveScaling = 260 * std::sin(float(GetWorld().clock.Time()) * 2);
        text.RefreshCurve();
    }
};

CurvedText& AddCurved(SceneObject& page, const char* text, float size, Vec2 place) {
    SceneObject& object = page.AddChild("Curved");
    auto& label = object.Add<Label>();
    label.text = text;
    label.fontSize = size;
    label.outlineWidth = 6;
    label.isTouchable = false;
    label.GetRectTransform().SetAnchors({0.5f, 1}, {0.5f, 1});
    // Places are counted from the left of a page 1080 wide, but the anchor is at the top middle,
    // so half the width is taken off: 290 becomes -250.
    label.GetRectTransform().SetAnchoredPosition(place - Vec2(540, 0));
    label.GetRectTransform().SetSizeDelta({900, 160});
    // Added last, to the object that already has its label; addArc and Wave look up the two
    // components there.
    return object.Add<CurvedText>();
}

void AddCurvesPage(SceneObject& page) {
    const auto addArc = [&page](const char* text, float size, Vec2 place, float radius) {
        CurvedText& arc = AddCurved(page, text, size, place);
        // As long as the text: its letters stay joined.
        const float width = arc.GetObject().Get<Label>()->GetPreferredWidth();
        // Arc length over radius gives radians, which are then turned into degrees. A text 840
        // wide on a radius of 420 takes 2 radians, about 114.6 degrees, and so runs from 32.7 to
        // 147.3, centred on 90.
        const float degrees = width / radius / DegreesToRadians;
        arc.radius = radius;
        arc.fromArcDegrees = 90 - degrees / 2;
        arc.toArcDegrees = 90 + degrees / 2;
    };
    addArc("Well done!", 120, {540, -760}, 420);
    addArc("أحسنت!", 100, {290, -1020}, 200);
    addArc("शाबाश!", 100, {790, -1020}, 200);
    CurvedText& wave = AddCurved(page, "Up and down, like the sea", 70, {540, -1130});
    wave.curveMode = CurveMode::Curve;
    // Wave finds the CurvedText on its own object, so it must be added to that same one.
    wave.GetObject().Add<Wave>();
}

/// The dark, open between four corners that can be dragged, and a warm light in the hole.
class HolePage final : public Component {
public:
    // Builds the parts in the order Open needs them: light, window and then four corners. Open
    // reads all of these, so it may run only at the end.
    void Started() override {
        auto& image = GetObject().AddChild("Light").Add<Image>();
        image.color = {1, 0.8f, 0.3f, 0.4f};
        image.isTouchable = false;
        light = image.GetObject().Add<View::RoundedQuadSpriteRenderer>();
        light->cornerRadius = 60;
        light->maxSize = 512;
        // In its frame there is room for all corners.
        window = GetWorld()
                     .Instantiate(TemplateAsset("windows/tutorial_window")->GetRoot(), &GetObject())
                     .Get<View::TutorialWindow>();
        // Open calls ShowBlackout again at each step of a drag, so the mask must follow at once
        // instead of animating.
        window->uiAreaSelector->showMaskAnimationInfo.SetDuration(0);
        for (const Vec2 place : {Vec2(250, -420), Vec2(850, -520), Vec2(780, -1100), Vec2(300, -980)})
            AddCorner(place);
        Open();
    }

private:
    void AddCorner(Vec2 place) {
        Image& corner = AddBox(GetObject(), "button_round", place, {90, 90});
        corner.kind = Image::Kind::Simple;
        // One above the order given to the canvas of the pages, so that the handles stay on top of
        // it.
        corner.GetObject().Add<Canvas>().sortingOrder = View::AreaItemSelector::CANVAS_SORTING_ORDER + 1;
        auto& dragging = corner.GetObject().Add<View::DragController>();
        dragging.OnProcessDrag
            .Subscribe([this, &corner](Vec2 finger, Vec2) {
                // The corner follows the finger first, because Open takes the hole's shape from
                // the corners' positions.
                corner.GetTransform().SetPosition({finger, 0});
                Open();
            })
            .Detach();
        corners.push_back(corner.GetRectTransform());
    }
    // Fits a box around the corners, expresses them as shares of that box, and gives light and
    // blackout the same place, size and shape.
    void Open() {
        // Positions are in screen units but sizes are set in canvas units, hence the divisions by
        // scale below. With a scale of 0.5, 300 on the screen are 600 on the canvas.
        const float scale = window->MainCanvas().GetScaleFactor();
        // Starts inside out, so that the first corner replaces both limits.
        Rect area{Vec2(1e9f), Vec2(-1e9f)};
        std::vector<Vec2> places;
        for (const auto& corner : corners) places.emplace_back(corner->GetTransform().GetPosition());
        for (const Vec2 place : places) area = {glm::min(area.min, place), glm::max(area.max, place)};
        const Vec2 size = area.Size();
        // Goes from 0 to 1 across the box. The starting corners span 600 by 680, so the first gets
        // (0, 1) and the second (1, 0.85).
        const auto share = [&](int i) { return (places[std::size_t(i)] - area.min) / size; };
        auto& image = *light->GetObject().Get<Image>();
        image.GetTransform().SetPosition({area.Center(), 0});
        image.GetRectTransform().SetSizeDelta(size / scale);
        // The points are set before the image's sprite is passed on, so the hole is cut with the
        // shape of the light.
        light->SetPoints(share(0), share(1), share(2), share(3));
        window->uiAreaSelector->ShowBlackout(Vec3(area.Center(), 0), Vec2(0.5f), size / scale, nullptr,
                                             image.sprite);
    }

    Ref<View::TutorialWindow> window;
    Ref<View::RoundedQuadSpriteRenderer> light;
    std::vector<Ref<RectTransform>> corners;
};

} // namespace

SAMPLE(texts, "a letter that writes itself, texts on curves, and a hole in the dark to play with") {
    Island().Make(world);
    world.Create("Lawn").Add<Lawn>();
    SceneObject& camera = world.Create("Camera");
    camera.transform.SetPosition({0, 34, -24});
    camera.transform.SetRotation(FromEuler({56, 0, 0}));
    camera.Add<Camera>().fieldOfView = 42;

    SceneObject& canvas = world.Create("Pages");
    auto& layer = canvas.Add<Canvas>();
    layer.sortingOrder = View::AreaItemSelector::CANVAS_SORTING_ORDER;
    ShowWhole(layer);
    // Static because the buttons keep copies of open after this function has returned; all copies
    // must see the same current page.
    static Ref<SceneObject> shown;
    const auto open = [&canvas](const std::function<void(SceneObject&)>& fill) {
        if (shown) shown->Destroy();
        shown = canvas.AddChild("Page");
        // The page has to fill the canvas before its content is added, since that content is
        // anchored to it.
        shown->Add<RectTransform>().Stretch();
        fill(*shown);
    };
    AddButton(canvas, "Letter", {190, -1800}, [open] { open(AddLetterPage); });
    AddButton(canvas, "Curves", {540, -1800}, [open] { open(AddCurvesPage); });
    AddButton(canvas, "Hole", {890, -1800},
              [open] { open([](SceneObject& page) { page.Add<HolePage>(); }); });
    open(AddLetterPage);
}

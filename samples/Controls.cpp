/*
 * Builds the controls of the samples from a few engine components, and follows one finger. Buttons
 * and switches are both a box with a text on it, and the box takes the click. Their subscriptions
 * are detached, so callers have nothing to keep.
 */
#include "samples/Controls.h"

#include "engine/ui/UiInput.h"

#include <algorithm>

using namespace Engine;

void ShowWhole(Canvas& canvas) {
    // The height stays 1920, and the width follows the window but not below 1080: a square window
    // gives 1920 × 1920, one narrower than 9:16 gives 1080 × 1920.
    canvas.chooseReferenceSize = [](Vec2 screen) {
        return Vec2(std::max(1080.0f, 1920 * screen.x / screen.y), 1920);
    };
    canvas.Refresh();
}

Image& AddBox(SceneObject& parent, const char* picture, Vec2 middle, Vec2 size) {
    constexpr float Shadow = 16; // around the picture
    constexpr Vec2 Top{0.5f, 1};
    auto& box = parent.AddChild(picture).Add<Image>();
    box.sprite = std::string("pictures/") + picture;
    box.kind = Image::Kind::Sliced;
    box.borderScale = 0.6f;
    box.GetRectTransform().SetAnchors(Top, Top);
    // The anchor is the middle of the upper edge, so an x of 540 becomes 0.
    box.GetRectTransform().SetAnchoredPosition(middle - Vec2(540, 0));
    // Adds the shadow on both sides, 2 × 16 × 0.6 = 19.2, so 330 × 74 becomes 349.2 × 93.2.
    box.GetRectTransform().SetSizeDelta(size + Vec2(2 * Shadow * box.borderScale));
    return box;
}

Label& AddText(SceneObject& parent, std::string text, float size) {
    auto& label = parent.AddChild("Text").Add<Label>();
    label.text = std::move(text);
    label.fontSize = size;
    label.minFontSize = 16;
    label.outlineWidth = 3;
    // Leaves touches to the box behind it, which has the Clickable.
    label.isTouchable = false;
    label.GetRectTransform().Stretch(Vec2(24), Vec2(24));
    return label;
}

Label& AddButton(SceneObject& parent, const std::string& text, Vec2 middle, std::function<void()> click) {
    SceneObject& button = AddBox(parent, "button_blue", middle, {330, 74}).GetObject();
    button.Add<Clickable>().OnClick.Subscribe(std::move(click)).Detach();
    return AddText(button, text, 36);
}

void AddSwitch(SceneObject& parent, const char* text, Vec2 middle, bool isOn,
               std::function<void(bool)> change) {
    Image& image = AddBox(parent, "button_gray", middle, {196, 84});
    AddText(image.GetObject(), text, 34);
    const auto show = [&image](bool on) {
        image.sprite = on ? "pictures/button_green" : "pictures/button_gray";
    };
    show(isOn);
    image.GetObject()
        .Add<Clickable>()
        .OnClick
        .Subscribe([=]() mutable {
            // The handler keeps its own copy of isOn from click to click.
            isOn = !isOn;
            show(isOn);
            change(isOn);
        })
        .Detach();
}

void FirstFinger::Read(const Input& input) {
    for (const Touch& touch : input.GetTouches()) {
        if (touch.id != 0) continue;
        // Once it is up, a finger counts again only from its next Down.
        if (touch.phase == Touch::Phase::Up)
            place.reset();
        else if (place || touch.phase == Touch::Phase::Down)
            place = touch.position;
    }
}

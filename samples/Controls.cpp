#include "samples/Controls.h"

#include "engine/ui/UiInput.h"

using namespace Engine;

static constexpr Vec2 TopLeft{0, 1};
Image& AddBox(SceneObject& parent, const char* picture, Vec2 middle, Vec2 size) {
    constexpr float Shadow = 16; // around the picture
    auto& box = parent.AddChild(picture).Add<Image>();
    box.sprite = std::string("pictures/") + picture;
    box.kind = Image::Kind::Sliced;
    box.borderScale = 0.6f;
    box.GetRectTransform().SetAnchors(TopLeft, TopLeft);
    box.GetRectTransform().SetAnchoredPosition(middle);
    box.GetRectTransform().SetSizeDelta(size + Vec2(2 * Shadow * box.borderScale));
    return box;
}

Label& AddText(SceneObject& parent, std::string text, float size) {
    auto& label = parent.AddChild("Text").Add<Label>();
    label.text = std::move(text);
    label.fontSize = size;
    label.minFontSize = 16;
    label.outlineWidth = 3;
    label.isTouchable = false;
    label.GetRectTransform().Stretch(Vec2(24), Vec2(24));
    return label;
}

void AddButton(SceneObject& parent, const std::string& text, Vec2 middle, std::function<void()> click) {
    SceneObject& button = AddBox(parent, "button_blue", middle, {330, 74}).GetObject();
    AddText(button, text, 36);
    button.Add<Clickable>().OnClick.Subscribe(std::move(click)).Detach();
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
            isOn = !isOn;
            show(isOn);
            change(isOn);
        })
        .Detach();
}

void FirstFinger::Read(const Input& input) {
    for (const Touch& touch : input.GetTouches()) {
        if (touch.id != 0) continue;
        if (touch.phase == Touch::Phase::Up)
            place.reset();
        else if (place || touch.phase == Touch::Phase::Down)
            place = touch.position;
    }
}

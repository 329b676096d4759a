#include "engine/render/Camera.h"
#include "engine/run/Sample.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/UiInput.h"
#include "foundation/sound/SoundManager.h"

#include <cstdio>

using namespace Engine;
using namespace QorCommon;

namespace {

constexpr Vec2 TopLeft{0, 1};
constexpr int Columns = 3;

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

/// Green while it is on.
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

/// Writes down what plays, and why it is not heard.
class LiveSounds final : public Component {
public:
    Ref<Label> label;

    void Update(float) override {
        std::string text;
        for (const SoundHandle& sound : SoundManager::Instance()->ActiveSounds()) {
            if (!sound) continue;
            char time[16];
            std::snprintf(time, sizeof time, "%.1f s", double(sound->Time()));
            text += sound->GetObject().name + "  <color=#9FE8FF>" + time + "</color>";
            if (sound->IsPaused())
                text += "  <color=#FFD34D>paused: " + Join(sound->PausedReasons()) + "</color>";
            if (sound->IsMuted()) {
                std::vector<std::string> reasons = sound->MutedReasons();
                if (!SoundManager::Instance()->IsEnabled(sound->TypeOfSound()))
                    reasons.push_back("switched off");
                text += "  <color=#FF9A8A>muted: " + Join(reasons) + "</color>";
            }
            text += '\n';
        }
        label->text = text;
    }

private:
    static std::string Join(const std::vector<std::string>& reasons) {
        std::string all;
        for (const std::string& reason : reasons) all += (all.empty() ? "" : ", ") + reason;
        return all;
    }
};

} // namespace

SAMPLE(sound, "a button for every sound, and what plays, is paused and is muted") {
    world.Create("Camera").Add<Camera>();
    auto& sounds = world.Create("Sounds").Add<SoundManager>();
    SceneObject& screen = world.Create("Screen");
    screen.Add<Canvas>();

    const auto place = [](int column, float top) { return Vec2(118 + 211 * float(column), top); };
    AddSwitch(screen, "Sound", place(0, -80), sounds.IsSoundEnabled(),
              [&](bool on) { sounds.SetSoundEnabled(on); });
    AddSwitch(screen, "Music", place(1, -80), sounds.IsMusicEnabled(),
              [&](bool on) { sounds.SetMusicEnabled(on); });
    AddSwitch(screen, "Pause", place(2, -80), false, [&](bool on) {
        sounds.SetIsGamePaused(on);
        if (on) sounds.PauseAllInGameSounds(SoundType::Common, SoundManager::GAME_PAUSED);
    });
    AddSwitch(screen, "Window", place(3, -80), false,
              [&](bool on) { on ? sounds.PauseAll("window") : sounds.UnpauseAll("window"); });
    AddSwitch(screen, "Speech", place(4, -80), false, [&](bool on) { sounds.SetMutedAll(on, "speech"); });

    int count = 0;
    for (const SoundConfigInfo& info : sounds.soundManagerConfig->soundsConfigs) {
        const Vec2 middle{190 + 350 * float(count % Columns), -190 - 88 * float(count / Columns)};
        AddButton(screen, info.soundKey, middle, [&sounds, key = info.soundKey] { sounds.Play(key); });
        ++count;
    }

    const float top = -160 - 88 * std::ceil(float(count) / Columns), height = 1880 + top;
    SceneObject& panel = AddBox(screen, "panel_dark", {540, top - height / 2}, {1030, height}).GetObject();
    Label& list = AddText(panel, "", 32);
    list.align = Label::Align::Left;
    list.verticalAlign = 1;
    panel.Add<LiveSounds>().label = list;
    Label& hint = AddText(panel, "Touch here to stop them all", 28);
    hint.verticalAlign = -1;
    hint.color.a = 0.6f;
    panel.Add<Clickable>().OnClick.Subscribe([&] { sounds.StopAll(); }).Detach();
    sounds.Play("ambience_loop");
}

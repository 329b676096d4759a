#include "engine/render/Camera.h"
#include "engine/run/Sample.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/UiInput.h"
#include "foundation/sound/SoundManager.h"
#include "samples/Controls.h"

#include <cstdio>

using namespace Engine;
using namespace QorCommon;

namespace {

constexpr int Columns = 3;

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
    SoundManager& sounds = *SoundManager::Instance();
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

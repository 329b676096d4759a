/*
 * Gives every configured sound a button and shows live what SoundManager is playing. The sounds
 * are first sorted into three output groups, and each group gets a button for its loudness. The
 * switches along the top disable, pause or mute through the manager. LiveSounds asks the manager
 * for the active sounds every frame and lists their reasons for being paused or muted, so the
 * effect of each switch can be read off at once.
 */
#include "engine/render/Camera.h"
#include "engine/run/Sample.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/UiInput.h"
#include "foundation/sound/SoundManager.h"
#include "samples/Controls.h"
#include "ui/controls/ScrollArea.h"

#include <cmath>
#include <cstdio>

using namespace Engine;
using namespace QorCommon;

namespace {

/// Writes down what plays, and why it is not heard.
class LiveSounds final : public Component {
public:
    Ref<Label> label;

    void Update(float) override {
        std::string text;
        for (const SoundHandle& sound : SoundManager::Instance()->ActiveSounds()) {
            // Handles may be empty, and an empty one must not be followed.
            if (!sound) continue;
            char time[16];
            // The size passed here cuts a text that is too long instead of writing past the
            // buffer.
            std::snprintf(time, sizeof time, "%.1f s", double(sound->Time()));
            text += sound->GetObject().name + "  <color=#9FE8FF>" + time + "</color>";
            if (sound->IsPaused())
                text += "  <color=#FFD34D>paused: " + Join(sound->PausedReasons()) + "</color>";
            if (sound->IsMuted()) {
                // A copy, so that the reason added below stays in this list and does not reach the
                // sound itself.
                std::vector<std::string> reasons = sound->MutedReasons();
                // The switch for a whole type of sound is asked for separately and shown as one
                // more reason.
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

const char* GroupOf(const SoundConfig& sound) {
    // Tested before the loop flag, so a looping tune still counts as a tune. The three names must
    // match those given to AddLoudness.
    if (sound.soundType == SoundType::Music) return "Tunes";
    return sound.loop ? "Loops" : "Single";
}

/// Each press takes a quarter away; after silence comes all of it.
void AddLoudness(SceneObject& screen, const std::string& group, Vec2 middle) {
    // Shared, because the count must outlive this function and be the same one for the button and
    // for the text.
    auto quarters = std::make_shared<int>(4);
    // The click handler needs the label that AddButton is only about to return. It therefore holds
    // this shared slot, which is filled afterwards; show must not run before that.
    auto text = std::make_shared<Ref<Label>>();
    const auto show = [=] { (*text)->text = group + " " + std::to_string(25 * *quarters) + " %"; };
    *text = AddButton(screen, "", middle, [=, &audio = screen.GetWorld()->audio] {
        *quarters = (*quarters + 4) % 5;
        // Adding 4 and taking the remainder by 5 counts down and around: 4, 3, 2, 1, 0 and 4
        // again, or 100, 75, 50, 25, 0 and 100 %.
        audio.SetGroupVolume(group, 0.25f * float(*quarters));
        show();
    });
    show();
}

/// They are more than fit on a screen.
void AddSounds(SceneObject& screen) {
    constexpr int Columns = 3;
    constexpr float RowHeight = 88;
    SceneObject& area =
        screen.GetWorld()->Instantiate(TemplateAsset("windows/parts/scroll_area")->GetRoot(), &screen);
    auto& place = *area.Get<RectTransform>();
    place.SetAnchors({0.5f, 1}, {0.5f, 1});
    place.SetAnchoredPosition({0, -805});
    place.SetSizeDelta({1080, 1100});
    RectTransform& content = *area.Get<ScrollArea>()->content;
    int count = 0;
    for (const SoundConfigInfo& info : SoundManager::Instance()->soundManagerConfig->soundsConfigs) {
        // The division is one of whole numbers and gives the row; the half moves to the row's
        // middle. The fifth sound, with count 4, lands at (540, -132).
        const Vec2 middle{190 + 350 * float(count % Columns), -RowHeight * (float(count / Columns) + 0.5f)};
        // The key is copied into the handler, which then does not depend on the configuration
        // entry.
        AddButton(content.GetObject(), info.soundKey, middle, [key = info.soundKey] { PlaySound(key); });
        ++count;
    }
    // A row that is begun counts in full: ten sounds need four rows and a height of 352.
    content.SetSizeDelta({0, RowHeight * std::ceil(float(count) / Columns)});
}

} // namespace

SAMPLE(sound, "a button for every sound, groups with a loudness of their own, and what plays") {
    world.Create("Camera").Add<Camera>();
    SoundManager& sounds = *SoundManager::Instance();
    SceneObject& screen = world.Create("Screen");
    ShowWhole(screen.Add<Canvas>());

    const auto place = [](int column) { return Vec2(118 + 211 * float(column), -80); };
    AddSwitch(screen, "Sound", place(0), sounds.IsSoundEnabled(),
              [&](bool on) { sounds.SetSoundEnabled(on); });
    AddSwitch(screen, "Music", place(1), sounds.IsMusicEnabled(),
              [&](bool on) { sounds.SetMusicEnabled(on); });
    AddSwitch(screen, "Pause", place(2), false, [&](bool on) {
        sounds.SetIsGamePaused(on);
        if (on) sounds.PauseAllInGameSounds(SoundType::Common, SoundManager::GAME_PAUSED);
    });
    // The same word has to be given for pausing and for resuming, as it names the reason that is
    // set and lifted.
    AddSwitch(screen, "Window", place(3), false,
              [&](bool on) { on ? sounds.PauseAll("window") : sounds.UnpauseAll("window"); });
    AddSwitch(screen, "Speech", place(4), false, [&](bool on) { sounds.SetMutedAll(on, "speech"); });

    // Changes the manager's own configuration in place, before this sample plays anything, so that
    // the loudness buttons find their sounds in the groups.
    for (auto& [key, config] : sounds.soundManagerConfig->SoundConfigs())
        config.outputGroup = GroupOf(config);
    for (int column = 0; const char* group : {"Single", "Loops", "Tunes"})
        AddLoudness(screen, group, {190 + 350 * float(column++), -190});
    AddSounds(screen);

    SceneObject& panel = AddBox(screen, "panel_dark", {540, -1635}, {1030, 510}).GetObject();
    Label& list = AddText(panel, "", 32);
    list.align = Label::Align::Left;
    list.verticalAlign = 1;
    panel.Add<LiveSounds>().label = list;
    Label& hint = AddText(panel, "Touch here to stop them all", 28);
    hint.verticalAlign = -1;
    hint.color.a = 0.6f;
    // The subscription isn't stored anywhere, so it is detached to stay in force after this
    // statement.
    panel.Add<Clickable>().OnClick.Subscribe([&] { sounds.StopAll(); }).Detach();
    // Gives the list something to show from the start.
    sounds.Play("ambience_loop");
}

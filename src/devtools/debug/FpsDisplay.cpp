/*
 * Builds its own canvas and label in code, then counts frames and writes their rate about twice a
 * second. The setting is read again at each writing, so a change shows after half a second or so.
 */
#include "devtools/debug/FpsDisplay.h"

#include "devtools/debug/TabsDebugWindow.h"
#include "engine/ui/Canvas.h"
#include "foundation/prefs/CommonPlayerPrefs.h"
#include "ui/windows/SafeArea.h"

namespace DebugElements {

bool FpsDisplay::IsNeedShowFps() {
    // TabsDebugWindow writes this key when it selects a tab, so it is there once the window was
    // opened.
    return CustomPlayerPrefs::HasKey(TabsDebugWindow::LAST_SELECTED_DEBUG_TAB) &&
           CommonPlayerPrefs::IsNeedShowFps();
}

void FpsDisplay::Created() {
    GetObject().Add<Canvas>().sortingOrder = 1010;
    SceneObject& area = GetObject().AddChild("SafeArea");
    area.Add<RectTransform>().Stretch();
    area.Add<SafeArea>();
    text = area.AddChild("Text").Add<Label>();
    text->fontSize = 30;
    text->outlineWidth = 3;
    text->align = Label::Align::Left;
    text->isTouchable = false;
    text->color = color;
    RectTransform& rect = text->GetRectTransform();
    rect.SetAnchors({0, 1}, {0, 1});
    rect.SetPivot({0, 1});
    rect.SetAnchoredPosition({12, -4});
    rect.SetSizeDelta({120, 40});
}

void FpsDisplay::Update(float) {
    constexpr float Interval = 0.5f;
    ++frames;
    deltaTime += GetWorld().clock.UnscaledDelta();
    if (deltaTime < Interval) return;
    // Both counters start again from zero here. 31 frames in 0.51 seconds give 60.8, shown as 61.
    const float rate = float(std::exchange(frames, 0)) / std::exchange(deltaTime, 0.0f);
    text->text = IsNeedShowFps() ? std::to_string(RoundToInt(rate)) : "";
}

} // namespace DebugElements

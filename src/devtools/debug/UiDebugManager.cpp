/*
 * Decides after the frame's updates which root canvases are drawn, while the static switch is on.
 */
#include "devtools/debug/UiDebugManager.h"

#include "devtools/console/ConsoleScreen.h"
#include "devtools/debug/DebugWindow.h"
#include "engine/render/Graphics.h"
#include "ui/clock/ChangeTimeScreen.h"

namespace DebugElements {

/// The debug window, and what it opens.
static bool IsDebugScreen(const SceneObject& root) {
    return root.Get<DebugWindow>() || root.Get<InGameConsole::ConsoleScreen>() ||
           root.Get<ChangeTimeScreen>();
}

void UiDebugManager::LateUpdate(float) {
    // isHiding grants one more pass after the switch goes off, which draws all root canvases
    // again; later frames leave them alone.
    if (!isUiDisable && !std::exchange(isHiding, false)) return;
    isHiding = isUiDisable;
    for (Canvas* canvas : GetWorld().graphics.canvases)
        if (canvas->IsRoot()) canvas->isDrawn = !isUiDisable || IsDebugScreen(canvas->GetObject());
}

} // namespace DebugElements

/*
 * Adds the debugging components to its own object and opens the debug window when
 * TouchManager::OnDebug is raised, as DebugGesture does.
 */
#include "devtools/debug/DebugController.h"

#include "app/shell/GameExtensions.h"
#include "devtools/debug/DebugGesture.h"
#include "devtools/debug/FpsDisplay.h"
#include "devtools/debug/UiDebugManager.h"
#include "foundation/device/TouchManager.h"
#include "foundation/logging/Logging.h"
#include "ui/windows/WindowManager.h"

namespace DebugElements {

void DebugController::Created() {
    // Leaving here means no gesture, no frame rate and no subscription, so debugWindow stays empty
    // and Update does nothing.
    if (CustomDebug::IsReleaseBuild) return;
    GetObject().Add<DebugGesture>();
    GetObject().Add<UiDebugManager>();
    GetObject().AddChild("FpsDisplay").Add<FpsDisplay>();
    asks = TouchManager::OnDebug.Subscribe([this] { TouchManager_OnDebug(); });
}

void DebugController::TouchManager_OnDebug() {
    auto* windowManager = Game::Extensions::GameExtensions::Resolve<WindowManager>();
    // Asking again while the window is open doesn't open a second one.
    if (debugWindow || !windowManager) return;
    debugWindow = windowManager->Show<DebugWindow>();
}

void DebugController::Update(float) {
    if (debugWindow) TouchManager::ForceEnableInputStatic();
}

} // namespace DebugElements

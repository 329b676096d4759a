/*
 * Ties the toggle that hides the UI to the static switch in UiDebugManager, and starts it with the
 * present state.
 */
#include "devtools/debug/CreativesDebugGroup.h"

#include "devtools/debug/UiDebugManager.h"

COMPONENT(DebugElements::CreativesDebugGroup)

namespace DebugElements {

void CreativesDebugGroup::Initialize() {
    shouldDisableUiToggle->Initialize(UiDebugManager::IsUiDisable(), [](bool isOn) {
        isOn ? UiDebugManager::StartDisableUi() : UiDebugManager::StopDisableUi();
    });
}

} // namespace DebugElements

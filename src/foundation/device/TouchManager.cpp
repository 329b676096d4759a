#include "foundation/device/TouchManager.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/UiInput.h"

#include <algorithm>

COMPONENT(QorCommon::TouchManager)

namespace QorCommon {

void TouchManager::DisableInput(const void* who) {
    if (std::ranges::find(disableObjects, who) == disableObjects.end()) disableObjects.push_back(who);
    if (!block) block = GetWorld().uiInput.blocks.Block();
}

void TouchManager::EnableInput(const void* who) {
    if (std::erase(disableObjects, who) && disableObjects.empty()) block.Lift();
}

void TouchManager::ForceEnableInput() {
    disableObjects.clear();
    block.Lift();
}

bool TouchManager::IsEnabled() const { return !GetWorld().uiInput.blocks.IsBlocked(); }

void TouchManager::DisableInputStatic(const void* who) {
    if (IsInstanceExist()) Instance()->DisableInput(who);
}
void TouchManager::EnableInputStatic(const void* who) {
    if (IsInstanceExist()) Instance()->EnableInput(who);
}
void TouchManager::ForceEnableInputStatic() {
    if (IsInstanceExist()) Instance()->ForceEnableInput();
}

} // namespace QorCommon

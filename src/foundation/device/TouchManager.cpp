/*
 * Holds one block token of the UI input for each owner; the input counts as enabled once no block
 * is left, whoever made it. The tokens are shared by all managers, and a new one begins by lifting
 * them.
 */
#include "foundation/device/TouchManager.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/UiInput.h"

COMPONENT(QorCommon::TouchManager)

namespace QorCommon {

void TouchManager::DisableInput(const void* who) {
    // A second token for the same owner would only replace the first, so the one it has is kept.
    if (!disableObjects.contains(who)) disableObjects[who] = GetWorld().uiInput.blocks.Block();
}

void TouchManager::EnableInput(const void* who) {
    const auto lifted = disableObjects.extract(who); // others may ask for a block as soon as it goes
}

void TouchManager::ForceEnableInput() {
    // The map is emptied before any block goes, so that an owner who asks again meanwhile gets a
    // new entry that isn't wiped here.
    const auto lifted = std::exchange(disableObjects, {});
    GetWorld().uiInput.blocks.LiftAll();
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

#pragma once

#include "engine/scene/Component.h"
#include "foundation/Vocabulary.h"

namespace DebugElements {

using namespace QorCommon;

/// Hides the game's whole UI for clean pictures, also what comes later. It still takes touches, so that the
/// game can be played on.
class UiDebugManager final : public Component {
public:
    static bool IsUiDisable() { return isUiDisable; }
    static void StartDisableUi() { isUiDisable = true; }
    static void StopDisableUi() { isUiDisable = false; }

    void LateUpdate(float deltaTime) override;

private:
    static inline bool isUiDisable = false; // until the program ends
    bool isHiding = false;
};

} // namespace DebugElements

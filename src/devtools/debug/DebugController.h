#pragma once

#include "devtools/debug/DebugWindow.h"

namespace DebugElements {

/// Opens the debug window when somebody asks for it. In a release build nobody can.
class DebugController final : public Component {
public:
    void Created() override;
    /// Whatever blocks touches, as lessons do, doesn't concern the tools.
    void Update(float deltaTime) override;

private:
    void TouchManager_OnDebug();

    Ref<DebugWindow> debugWindow; // as long as it is open
    Subscription asks;
};

} // namespace DebugElements

#pragma once

#include "devtools/debug/TabsDebugWindow.h"

namespace DebugElements {

/// Where testers change the game while it stands still.
class DebugWindow final : public TabsDebugWindow {
public:
    Ref<Label> versionText;

    bool ShouldStopLevel() const override { return true; }
    void Created() override;

private:
    BOOST_DESCRIBE_CLASS(DebugWindow, (TabsDebugWindow), (versionText), (), ())
};

} // namespace DebugElements

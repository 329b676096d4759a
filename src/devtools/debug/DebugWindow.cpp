/*
 * Adds the build's version to the window once the base class has made the tabs.
 */
#include "devtools/debug/DebugWindow.h"

#include "foundation/app/QorCommonProjectSettings.h"

COMPONENT(DebugElements::DebugWindow)

namespace DebugElements {

void DebugWindow::Created() {
    TabsDebugWindow::Created();
    versionText->text = QorCommonProjectSettings::BuildVersion();
}

} // namespace DebugElements

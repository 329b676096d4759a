/*
 * Each component subscribes in Created to the CustomButton on its own object, which must therefore
 * be there, and keeps the subscription. One click instantiates the console screen's template, the
 * other calls QorConsole::ShareLogs.
 */
#include "devtools/console/ConsoleButtons.h"

#include "devtools/console/QorConsole.h"
#include "engine/scene/World.h"

COMPONENT(QorCommon::InGameConsole::ShowConsoleButton)
COMPONENT(QorCommon::InGameConsole::ShareLogsButton)

namespace QorCommon::InGameConsole {

void ShowConsoleButton::Created() {
    clicks = GetObject().Get<CustomButton>()->OnClick.Subscribe(
        [this](CustomButton&) { GetWorld().Instantiate(consoleScreenPrefab->GetRoot()); });
}

void ShareLogsButton::Created() {
    clicks = GetObject().Get<CustomButton>()->OnClick.Subscribe(
        [](CustomButton&) { QorApplication::Console::QorConsole::ShareLogs(); });
}

} // namespace QorCommon::InGameConsole

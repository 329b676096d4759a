/*
 * Gives a button an id and passes its clicks on, under that id, to one static event shared by the
 * instances. The button itself is found on the same object unless authored.
 */
#include "ui/buttons/ButtonAnalyticPlacement.h"

#include "engine/ui/Canvas.h"
#include "foundation/extensions/StringExtensions.h"

COMPONENT(QorCommon::ButtonAnalyticPlacement)

namespace QorCommon {

void ButtonAnalyticPlacement::Created() {
    if (buttonId.empty()) buttonId = CreateId();
    if (!customButton) customButton = GetObject().Get<CustomButton>();
    if (customButton)
        clicks = customButton->OnClick.Subscribe([this](CustomButton&) { OnButtonClicked.Raise(buttonId); });
}

std::string ButtonAnalyticPlacement::GetScreenName(const SceneObject& screen) {
    return ToSnakeCase(RemoveIgnoringCase(screen.name, "Window"));
}

// Climbs from the button to the nearest object with a Canvas, itself included, or to the root if
// there is none, and joins both names with an underscore.
std::string ButtonAnalyticPlacement::CreateId() const {
    const SceneObject* screen = &GetObject();
    while (!screen->Get<Canvas>() && screen->GetParent()) screen = screen->GetParent();
    return GetScreenName(*screen) + '_' + ToSnakeCase(GetObject().name);
}

} // namespace QorCommon

/*
 * Passes clicks on the tab's button on with the tab itself as the argument, and takes its name
 * from the localized strings.
 */
#include "screens/menu/TabSection.h"

#include "foundation/service/ApiService.h"

COMPONENT(View::TabSection)

namespace View {

void TabSection::Created() {
    static const std::map<TapSectionType, std::string> tabNamesKeys{{TapSectionType::Home, "home"}};
    clicks = tabButton->OnClick.Subscribe([this](CustomButton&) { OnTabButtonClicked.Raise(*this); });
    const auto key = tabNamesKeys.find(sectionType);
    // A type without a key, such as None, keeps the text that the label already has.
    if (key != tabNamesKeys.end())
        tabNameText->text = ApiService::Instance()->GetLocalizedString(key->second);
}

Vec3 TabSection::Center() const {
    const auto corners = RectTransform().GetWorldCorners();
    // Corners 0 and 2 lie opposite each other: (0, 0) and (10, 4) give (5, 2).
    return (corners[0] + corners[2]) * 0.5f;
}

} // namespace View

/*
 * Looks up the text of a key once, on creation, and writes it into a label; without the service
 * the label keeps its text.
 */
#include "ui/texts/LocalizationItemRichText.h"

#include "foundation/service/ApiService.h"

COMPONENT(QorCommon::LocalizationItemRichText)

namespace QorCommon {

void LocalizationItemRichText::Created() {
    constexpr float smallestFont = 4;
    if (!text) text = GetObject().Get<Label>();
    if (!text) return;
    if (text->minFontSize == 0) text->minFontSize = smallestFont;
    if (ApiService::Instance()) text->text = ApiService::Instance()->GetLocalizedString(key);
}

} // namespace QorCommon

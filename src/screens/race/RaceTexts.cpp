/*
 * Builds the texts that the race's windows share: localized strings with values filled in, numbers
 * with grouped digits, and the rules with the coloured level count.
 */
#include "screens/race/RaceTexts.h"

#include "foundation/service/ApiService.h"
#include "meta/race/DaduvivorUvavazUiManager.h"
#include "ui/texts/FormatText.h"
#include "ui/texts/RichTextKeys.h"

namespace View {

std::string GetRaceText(const char* key, const std::vector<std::string>& values) {
    return FormatText(ApiService::Instance()->GetLocalizedString(key), values);
}

std::string GetGroupedText(int number) {
    std::string text = std::to_string(number);
    // Goes from the right so that earlier insertions don't shift the later places. It stops at the
    // sign: "-123456" has size 7, gets a space at 4 and ends at place 1, giving "-123 456" and no
    // space after the minus.
    for (int place = int(text.size()) - 3; place > (number < 0); place -= 3)
        text.insert(std::size_t(place), 1, ' ');
    return text;
}

std::string GetRaceRules(const Color& levelsCountColor) {
    const std::string steps = std::to_string(Race::Model::MAX_PROGRESS);
    return GetRaceText("daduvivoruvavazevent_description",
                       {RichTextKeys::GetColoredText(steps, levelsCountColor)});
}

} // namespace View

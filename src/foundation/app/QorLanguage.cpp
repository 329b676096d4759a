/*
 * Looks a language's code up in a table by the number of its enumerator.
 */
#include "foundation/app/QorLanguage.h"

#include <iterator>

namespace QorCommon {

std::string_view GetLanguageCode(QorLanguage language) {
    // The order must follow the enum: English is 10 and finds "en", Unknown is 42 and finds the
    // empty one, Hindi is 43.
    static constexpr std::string_view codes[] = {
        "af", "ar", "eu", "be", "bg", "ca", "zh", "cs", "da", "nl", "en",      "et",      "fo", "fi", "fr",
        "de", "el", "he", "hu", "is", "id", "it", "ja", "ko", "lv", "lt",      "no",      "pl", "pt", "ro",
        "ru", "hr", "sk", "sl", "es", "sv", "th", "tr", "uk", "vi", "zh-Hans", "zh-Hant", "",   "hi"};
    // A negative number turns into a huge one here, so a single comparison covers both ends.
    const auto index = std::size_t(language);
    return index < std::size(codes) ? codes[index] : "";
}

} // namespace QorCommon

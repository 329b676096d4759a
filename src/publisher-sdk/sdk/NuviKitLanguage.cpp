/*
 * Translates between language codes and NuviKitLanguage, comparing both sides in the form that
 * PlainLanguageCode gives.
 */
#include "publisher-sdk/sdk/NuviKitLanguage.h"

#include "foundation/service/LocalizedTexts.h"

#include <algorithm>

namespace NuviKitInternal {

NuviKitLanguage NuviKitLanguageConverter::ConvertToNuviKitLanguage(std::string_view code) {
    const std::string plain = QorCommon::PlainLanguageCode(code);
    if (plain.empty()) return NuviKitLanguage::Unknown;
    // The full code is tried against all languages before the part ahead of its first hyphen, so
    // an exact variant wins over the bare language. The search ends at Hindi; a higher number
    // wouldn't be found.
    for (const std::string& wanted : {plain, plain.substr(0, plain.find('-'))})
        for (int i = 0; i <= int(NuviKitLanguage::Hindi); ++i)
            if (QorCommon::PlainLanguageCode(GetLanguageCode(NuviKitLanguage(i))) == wanted)
                return NuviKitLanguage(i);
    return NuviKitLanguage::English;
}

std::string NuviKitLanguageConverter::ConvertFromNuviKitLanguage(NuviKitLanguage language) {
    std::string code = QorCommon::PlainLanguageCode(GetLanguageCode(language));
    std::ranges::replace(code, '-', '_');
    return code.empty() ? "en" : code;
}

} // namespace NuviKitInternal

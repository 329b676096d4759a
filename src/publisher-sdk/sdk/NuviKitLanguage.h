#pragma once

#include "foundation/app/QorLanguage.h"

#include <string>
#include <string_view>

/// The house library numbers its languages as the publisher's kit does.
using NuviKitLanguage = QorCommon::QorLanguage;

namespace NuviKitInternal {

struct NuviKitLanguageConverter {
    /// Unknown for an empty code, English for one that nobody knows. "zh_hans" is read like "zh-Hans".
    static NuviKitLanguage ConvertToNuviKitLanguage(std::string_view code);
    /// As the native side takes it: "zh_hans"; "en" for no language.
    static std::string ConvertFromNuviKitLanguage(NuviKitLanguage language);
};

} // namespace NuviKitInternal

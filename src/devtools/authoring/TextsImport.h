#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace QorCommon::NuviKitTools {

/// What a translators' sheet does to the game's texts.
struct TextsImport {
    std::string texts; // the game's whole sheet, as it is afterwards
    std::vector<std::string> newKeys, changedKeys;
    std::vector<std::string> missingKeys;      // they keep their texts
    std::vector<std::string> unknownLanguages; // columns that are left out
    std::vector<std::string> problems;         // with any of them there is nothing else
};

/// Empty cells leave the game's text as it is.
TextsImport ImportTexts(std::string_view translatorsSheet, std::string_view gameSheet);

} // namespace QorCommon::NuviKitTools

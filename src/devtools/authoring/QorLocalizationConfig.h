#pragma once

#include "engine/core/OrderedMap.h"
#include "foundation/app/QorLanguage.h"

#include <string>
#include <string_view>
#include <vector>

namespace QorCommon::NuviKitTools {

/// A translators' sheet, with tabs between its cells: a line for each key, and after the key a column for
/// each language, "text_en" to "text_uk".
///
/// Languages are told by their order alone: any other column has to stand behind them.
class QorLocalizationConfig final {
public:
    using Translations = Engine::OrderedMap<QorLanguage, std::string>;

    /// Replaces what was there; gives what is wrong in the sheet.
    std::vector<std::string> ImportLocalization(std::string_view sheet);
    const Engine::OrderedMap<std::string, Translations>& GetTexts() const { return editorLanguages; }
    /// A column that would push texts into the wrong languages; empty when there is none.
    static std::string FindMisplacedColumn(std::string_view sheet);
    /// Columns for languages that the game's own texts don't have.
    static std::vector<std::string> FindUnknownLanguages(std::string_view sheet);

    bool HasKey(const std::string& key) const { return editorLanguages.contains(key); }
    bool TryGetKeyByEnglishText(const std::string& englishText, std::string& foundKey) const;
    /// In the language of the application; without a translation the key, and nothing for an unknown one.
    std::string GetLocalizedString(const std::string& key) const;

private:
    Engine::OrderedMap<std::string, Translations> editorLanguages;
};

} // namespace QorCommon::NuviKitTools

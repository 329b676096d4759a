/*
 * Turns a translators' tab-separated sheet into texts by key and language, and looks texts up in
 * them. Importing and the two static checks each split the sheet anew with ReadLines and compare
 * its first line with GetLanguageKeys, so they agree on which columns are languages. The import
 * itself does not notice a column in the wrong place; that takes a call of FindMisplacedColumn on
 * the same sheet.
 */
#include "devtools/authoring/QorLocalizationConfig.h"

#include "foundation/app/QorApp.h"
#include "foundation/logging/Logging.h"
#include "foundation/service/LocalizedTexts.h"
#include "foundation/types/Csv.h"
#include "publisher-sdk/sdk/NuviKitLanguage.h"

#include <algorithm>
#include <map>

namespace QorCommon::NuviKitTools {

namespace {

/// The column of each language that the game's own texts have: "text_de", and "text_zh" for "zh-Hans".
std::map<std::string, QorLanguage> GetLanguageKeys() {
    std::map<std::string, QorLanguage> keys;
    // A code without a hyphen is kept whole, as find then gives npos. Of two codes with the same
    // part before the hyphen, emplace keeps the first.
    for (const std::string& code : LocalizedTexts::Shipped().GetLanguageCodes())
        keys.emplace("text_" + code.substr(0, code.find('-')),
                     NuviKitInternal::NuviKitLanguageConverter::ConvertToNuviKitLanguage(code));
    return keys;
}

/// Without the lines that have no text. Spreadsheets put some cells in quotes.
std::vector<Csv::Row> ReadLines(std::string_view sheet) {
    std::vector<Csv::Row> lines = Csv::Read(sheet, '\t');
    // A line of nothing but tabs goes too. As all_of also holds for a row without cells, each row
    // that is left has a first cell, which the callers read unchecked.
    std::erase_if(lines, [](const Csv::Row& line) {
        return std::ranges::all_of(line, [](const std::string& cell) { return cell.empty(); });
    });
    return lines;
}

} // namespace

std::vector<std::string> QorLocalizationConfig::ImportLocalization(std::string_view sheet) {
    editorLanguages.clear();
    std::vector<std::string> problems;
    std::vector<QorLanguage> languages;
    const auto languageKeys = GetLanguageKeys();
    const auto lines = ReadLines(sheet);
    for (std::size_t i = 0; i < lines.size(); ++i) {
        const std::string& key = lines[i][0];
        if (i == 0) {
            // Columns with other names are skipped without leaving a gap. After "key, note,
            // text_en" the list holds English alone, and the note in cell 1 would be stored as
            // English.
            for (const std::string& column : lines[0]) {
                const auto language = languageKeys.find(column);
                if (language == languageKeys.end()) continue;
                if (std::ranges::count(languages, language->second))
                    problems.push_back("there are two columns " + column);
                // A repeated language is added all the same, so that the columns behind it still
                // match their cells; its later text replaces the earlier one.
                languages.push_back(language->second);
            }
        } else if (lines[i].size() == 1)
            problems.push_back("the line \"" + key + "\" has no texts");
        else if (key.empty())
            problems.push_back("the text \"" + lines[i][1] + "\" has no key");
        else if (HasKey(key))
            problems.push_back("the key " + key + " is there twice");
        else {
            // The key gets its entry even if the first line named no language. A line shorter than
            // the first one just lacks the last languages, while an empty cell is stored as an
            // empty text.
            Translations& texts = editorLanguages[key];
            for (std::size_t j = 0; j < languages.size() && j + 1 < lines[i].size(); ++j)
                texts[languages[j]] = lines[i][j + 1];
        }
    }
    CustomDebug::Log("Import completed");
    return problems;
}

std::string QorLocalizationConfig::FindMisplacedColumn(std::string_view sheet) {
    const auto lines = ReadLines(sheet);
    if (lines.empty()) return {};
    const auto isLanguage = [keys = GetLanguageKeys()](const std::string& column) {
        return keys.contains(column);
    };
    // The search starts behind the key's column. For "key, text_en, note, text_de" it stops at
    // note, and text_de behind it makes note the misplaced one.
    const auto firstOther = std::find_if_not(lines[0].begin() + 1, lines[0].end(), isLanguage);
    const bool isMisplaced = std::any_of(firstOther, lines[0].end(), isLanguage);
    // The quotes keep the answer from being empty when the column itself has no name.
    return isMisplaced ? '"' + *firstOther + '"' : "";
}

std::vector<std::string> QorLocalizationConfig::FindUnknownLanguages(std::string_view sheet) {
    const auto lines = ReadLines(sheet);
    std::vector<std::string> unknown;
    if (lines.empty()) return unknown;
    std::ranges::copy_if(lines[0], std::back_inserter(unknown),
                         [keys = GetLanguageKeys()](const std::string& column) {
                             return column.starts_with("text_") && !keys.contains(column);
                         });
    return unknown;
}

bool QorLocalizationConfig::TryGetKeyByEnglishText(const std::string& englishText,
                                                   std::string& foundKey) const {
    // Goes through all entries; the first match in the map's order wins, and foundKey stays
    // untouched when there is none.
    const auto found = std::ranges::find_if(editorLanguages, [&](const auto& entry) {
        const std::string* text = entry.second.Find(QorLanguage::English);
        return text && *text == englishText;
    });
    if (found == editorLanguages.end()) return false;
    foundKey = found->first;
    return true;
}

std::string QorLocalizationConfig::GetLocalizedString(const std::string& key) const {
    const Translations* texts = editorLanguages.Find(key);
    if (!texts) return {};
    const std::string* text = texts->Find(QorApp::ApplicationLanguage());
    // Only a missing translation falls back to the key: one that is stored as empty comes back
    // empty.
    return text ? *text : key;
}

} // namespace QorCommon::NuviKitTools

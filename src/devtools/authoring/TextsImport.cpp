/*
 * Merges a translators' sheet into the game's own sheet of texts and reports what changed. All
 * checks come first, and a single problem ends the import before a row is touched. After that the
 * game's rows are updated in place, keys that only the translators have are appended, and the
 * whole is written out again.
 */
#include "devtools/authoring/TextsImport.h"

#include "devtools/authoring/QorLocalizationConfig.h"
#include "foundation/types/Csv.h"

#include <algorithm>

namespace QorCommon::NuviKitTools {

namespace {

/// False when all of them are there already.
bool Update(Csv::Row& row, const Csv::Row& codes, const QorLocalizationConfig::Translations& texts) {
    const Csv::Row before = row;
    for (const auto& [language, text] : texts) {
        const auto column = std::ranges::find(codes, GetLanguageCode(language));
        // An empty text, or a language without a column in the game's sheet, changes nothing.
        if (!text.empty() && column != codes.end()) row[std::size_t(column - codes.begin())] = text;
    }
    return row != before;
}

} // namespace

TextsImport ImportTexts(std::string_view translatorsSheet, std::string_view gameSheet) {
    TextsImport result;
    QorLocalizationConfig sheet;
    result.problems = sheet.ImportLocalization(translatorsSheet);
    // A sheet without any keys gets the second message as well, since all_of holds for an empty
    // map.
    if (const std::string column = QorLocalizationConfig::FindMisplacedColumn(translatorsSheet);
        !column.empty())
        result.problems.push_back("the column " + column + " stands before a language; move it to the end");
    else if (std::ranges::all_of(sheet.GetTexts(), [](const auto& entry) { return entry.second.empty(); }))
        result.problems.push_back(
            "there are no texts in it: a tab stands before each, and above them text_en, text_de …");
    std::vector<Csv::Row> rows = Csv::Read(gameSheet);
    if (rows.empty()) result.problems.push_back("the game's own sheet of texts is missing");
    if (!result.problems.empty()) return result;

    result.unknownLanguages = QorLocalizationConfig::FindUnknownLanguages(translatorsSheet);
    // A copy, because the rows appended below may move the first one in memory.
    const Csv::Row codes = rows[0];
    for (Csv::Row& row : rows) {
        // Short rows are filled up, so that Update can write to each column that codes has, and
        // row[0] exists even in an empty row.
        row.resize(codes.size());
        const auto* texts = sheet.GetTexts().Find(row[0]);
        if (&row == &rows[0]) continue;
        if (!texts)
            result.missingKeys.push_back(row[0]);
        else if (Update(row, codes, *texts))
            result.changedKeys.push_back(row[0]);
    }
    for (const auto& [key, texts] : sheet.GetTexts()) {
        // The header row is compared too, so a key equal to its first cell is never appended.
        if (std::ranges::any_of(rows, [&](const Csv::Row& row) { return row[0] == key; })) continue;
        Csv::Row row(codes.size());
        row[0] = key;
        Update(row, codes, texts);
        rows.push_back(row);
        result.newKeys.push_back(key);
    }
    result.texts = Csv::Write(rows);
    return result;
}

} // namespace QorCommon::NuviKitTools

/*
 * Reads sheets into rows by field name, applies them to the default configuration, and writes that
 * configuration out again. ParseCsv brings both layouts into one shape, so the import and the
 * export needn't know which they were given. The import works on a copy that replaces the shared
 * DefaultEditorConfig only when no problem was found; the export reads that same object.
 */
#include "devtools/authoring/NuviKitDefaultConfigImporter.h"

#include "app/config/NuviKitDefaultConfig.h"
#include "engine/data/Files.h"
#include "engine/data/Records.h"
#include "foundation/logging/Logging.h"
#include "foundation/types/Csv.h"
#include "publisher-sdk/native/GameRecords.h"

#include <charconv>

namespace QorCommon::NuviKitTools {

using NuviKitAppConfig::NuviKitDefaultConfig;

namespace {

// The whole first row has to equal this for a sheet to count as the publisher's; the cells'
// positions are relied on in ParseCsv and ExportCsv.
const Csv::Row PublishersHeader = {"min",        "max",      "comment",   "project_id",
                                   "version_id", "col_name", "col_value", "col_type"};

/// Comments hold commas without quotes: what is too much in a row belongs to its comment.
void JoinComment(Csv::Row& row, std::size_t comment, std::size_t length) {
    // With a length of 6 and the comment at 5, a row of 8 cells has its last three joined by
    // commas. In the publisher's layout the comment is at 2, so the cells behind it move back to
    // their places. `comment` has to be less than `length`.
    while (row.size() > length) {
        row[comment] += "," + row[comment + 1];
        row.erase(row.begin() + std::ptrdiff_t(comment) + 1);
    }
}

/// Some sheets have their values in quotes twice.
std::string WithoutQuotes(const std::string& value) {
    // The CSV reader has taken off one layer of quotes; a value that still starts with one has a
    // second.
    if (value.size() < 2 || value[0] != '"') return value;
    std::string plain;
    for (std::size_t i = 1; i + 1 < value.size(); ++i) {
        plain += value[i];
        // A doubled quote stands for one, so the second is skipped: "{""a"":1}" becomes {"a":1}.
        if (value.compare(i, 2, "\"\"") == 0) ++i;
    }
    return plain;
}

/// What is wrong with the value, else it is in the field.
std::string Store(const std::string& type, const std::string& value, const char*, int& field) {
    // A field that is a whole number takes INT alone, and stays as it was on any fault.
    if (type != "INT") return "the type " + type + " doesn't fit";
    const char* end = value.data() + value.size();
    int number = 0;
    const auto read = std::from_chars(value.data(), end, number);
    // The number has to fill the cell: "12a", an empty cell, a leading space or plus sign and a
    // number too large for an int are all refused.
    if (read.ec != std::errc() || read.ptr != end) return '"' + value + "\" is no whole number";
    field = number;
    return {};
}
std::string Store(const std::string& type, const std::string& value, const char* name, std::string& field) {
    if (type != "JSON" && type != "TEXT") return "the type " + type + " doesn't fit";
    // Stored before it is checked, so a faulty text does reach the field. The import can afford
    // this because it fills a copy and drops that on any problem.
    field = value;
    return Game::FindRecordFault(name, value);
}

/// The last two cells of a field's row.
std::string ValueAndType(int value) { return std::to_string(value) + ",INT"; }
std::string ValueAndType(const std::string& value) {
    // Quoting may put a quote in front, so the brace is looked for in the first two places. Store
    // takes both types for a text field, so either can be imported again.
    const std::string quoted = Csv::Quote(value);
    const bool isRecord = quoted.size() > 1 && (quoted[0] == '{' || quoted[1] == '{');
    return quoted + (isRecord ? ",TEXT" : ",JSON");
}

// Commas stay without quotes, as JoinComment puts such a comment together again; only quotes and
// line breaks would break the row.
std::string CommentText(const std::string& comment) {
    return comment.find_first_of("\"\r\n") == std::string::npos ? comment : Csv::Quote(comment);
}

} // namespace

NuviKitDefaultConfigImporter::Rows NuviKitDefaultConfigImporter::ParseCsv(std::string_view text,
                                                                          Problems& problems) {
    Rows records;
    std::vector<Csv::Row> rows = Csv::Read(text);
    const bool isPublishers = !rows.empty() && rows[0] == PublishersHeader;
    if (isPublishers) rows.erase(rows.begin());
    const std::size_t length = isPublishers ? PublishersHeader.size() : 6;
    for (Csv::Row& row : rows) {
        // A short row is reported and left out, and reading goes on, so that one pass finds the
        // problems of all rows.
        if (row.size() < length) {
            problems.push_back("the row that starts with \"" + row[0] + "\" has " +
                               std::to_string(row.size()) + " cells instead of " + std::to_string(length));
            continue;
        }
        JoinComment(row, isPublishers ? 2 : 5, length);
        // Puts the publisher's cells in the order of the short layout: key, type, value, min, max,
        // comment. The project and version ids are dropped.
        if (isPublishers) row = {row[5], row[7], row[6], row[0], row[1], row[2]};
        // Of two rows with the same name the first is kept, and the second is a problem, which
        // stops an import or export.
        if (!records.try_emplace(row[0], ConfigData{row[1], row[2], row[3], row[4], row[5]}).second)
            problems.push_back(row[0] + ": there are two rows of it");
    }
    return records;
}

NuviKitDefaultConfigImporter::Rows
NuviKitDefaultConfigImporter::ParseCsvByPath(const std::filesystem::path& path, Problems& problems) {
    const auto text = Engine::ReadFile(path);
    // The caller gets no rows in this case, so it has to look at `problems` to tell the file from
    // an empty one.
    if (!text) problems.push_back(path.string() + " can't be read");
    return ParseCsv(text.value_or(""), problems);
}

NuviKitDefaultConfigImporter::Problems
NuviKitDefaultConfigImporter::ImportCsvFromFile(const std::filesystem::path& path) {
    // No path means nothing to do, which counts as success.
    if (path.empty()) return {};
    const auto text = Engine::ReadFile(path);
    return text ? ImportCsvFromText(*text) : Problems{path.string() + " can't be read"};
}

NuviKitDefaultConfigImporter::Problems
NuviKitDefaultConfigImporter::ImportCsvFromText(std::string_view csvText) {
    Problems problems;
    const Rows rows = ParseCsv(csvText, problems);
    // A copy of the present defaults, so fields without a row keep their values.
    NuviKitGameConfig config = NuviKitDefaultConfig::DefaultEditorConfig();
    Engine::ForEachField(config, [&](const char* name, auto& field) {
        const auto row = rows.find(name);
        if (row == rows.end()) return;
        const auto& [type, value, min, max, comment] = row->second;
        // Other types are passed over without a problem. FLOAT gets through here, but neither
        // Store accepts it, so it is reported.
        if (type != "INT" && type != "FLOAT" && type != "JSON" && type != "TEXT") return;
        const std::string fault = Store(type, WithoutQuotes(value), name, field);
        if (!fault.empty()) problems.push_back(name + (": " + fault));
        // Mistakes are only logged: unlike faults they don't stop the import.
        if constexpr (std::is_same_v<decltype(field), std::string&>)
            for (const std::string& mistake : Game::FindRecordMistakes(name, field))
                Engine::Log::Warning(std::string(name) + ": " + mistake);
    });
    if (!problems.empty()) return problems;
    ImportFromConfig(config);
    CustomDebug::Log("Import complete success");
    return {};
}

void NuviKitDefaultConfigImporter::ImportFromConfig(const NuviKitGameConfig& otherConfig) {
    // DefaultEditorConfig gives a reference to the shared object, so later exports see the new
    // values.
    NuviKitDefaultConfig::DefaultEditorConfig() = otherConfig;
}

NuviKitDefaultConfigImporter::Problems
NuviKitDefaultConfigImporter::ExportCsv(const std::filesystem::path& oldFilePath,
                                        const std::filesystem::path& savePath) {
    Problems problems;
    const Rows old = oldFilePath.empty() ? Rows() : ParseCsvByPath(oldFilePath, problems);
    // Stops before anything is written, since ranges and comments of unread rows would be lost.
    if (!problems.empty()) return problems;
    std::map<std::string, std::string> lines; // in the order of their names
    Engine::ForEachField(
        NuviKitDefaultConfig::DefaultEditorConfig(), [&](const char* name, const auto& field) {
            const auto known = old.find(name);
            // A field that the older sheet doesn't have gets the range 0 to 0 and no comment.
            const ConfigData before = known == old.end() ? ConfigData{"", "", "0", "0", ""} : known->second;
            // Put together by hand because Csv::Write has no part in the unquoted comments. Both
            // ids are written as 0, so the row of a number 5 ends in ",0,0,", its name and
            // ",5,INT".
            lines[name] = Csv::Quote(before.minValue) + ',' + Csv::Quote(before.maxValue) + ',' +
                          CommentText(before.comment) + ",0,0," + name + ',' + ValueAndType(field) + '\n';
        });
    std::string sheet = Csv::Write({PublishersHeader});
    for (const auto& [name, line] : lines) sheet += line;
    // Without a path no file is written, and the export still counts as done.
    if (const std::error_code error =
            savePath.empty() ? std::error_code() : Engine::WriteFile(savePath, sheet))
        return {savePath.string() + " can't be written: " + error.message()};
    CustomDebug::Log("Export complete");
    return {};
}

} // namespace QorCommon::NuviKitTools

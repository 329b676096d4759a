/*
 * Turns text into rows of cells and back. Read goes through the text once and builds the last cell
 * of the current row, while isQuoted decides whether separators and line breaks are content or
 * structure. Write joins the quoted cells with commas, whatever separator the text was read with.
 */
#include "foundation/types/Csv.h"

namespace QorCommon {

std::vector<Csv::Row> Csv::Read(std::string_view text, char separator) {
    if (text.starts_with("\uFEFF")) text.remove_prefix(3);
    std::vector<Row> rows;
    Row row(1);
    const auto endRow = [&] {
        if (row != Row(1)) rows.push_back(std::move(row));
        // Needed after the move too, as row.back() must find a cell.
        row = Row(1);
    };
    bool isQuoted = false;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char c = text[i];
        std::string& cell = row.back();
        // A quote further on in a cell is content: 5" stays 5".
        const bool startsCell = i == 0 || text[i - 1] == separator || text[i - 1] == '\n';
        if (isQuoted) {
            if (c != '"')
                cell += c;
            else if (text.substr(i + 1, 1) == "\"")
                cell += text[++i];
            else
                isQuoted = false;
        } else if (c == '"' && startsCell)
            isQuoted = true;
        else if (c == separator)
            row.emplace_back();
        else if (c == '\n')
            endRow();
        else if (c != '\r')
            cell += c;
    }
    // The last line may lack its line break.
    endRow();
    return rows;
}

std::string Csv::Quote(const std::string& cell) {
    if (cell.find_first_of(",\"\r\n") == std::string::npos) return cell;
    std::string quoted = "\"";
    for (const char c : cell) quoted += c == '"' ? "\"\"" : std::string(1, c);
    return quoted + '"';
}

std::string Csv::Write(const std::vector<Row>& rows) {
    std::string text;
    for (const Row& row : rows) {
        for (const std::string& cell : row) text += Quote(cell) + ',';
        // An empty row has added no comma, so this would take the line break before it.
        if (!row.empty()) text.pop_back();
        text += '\n';
    }
    return text;
}

} // namespace QorCommon

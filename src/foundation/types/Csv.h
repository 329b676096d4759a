#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace QorCommon {

/// Rows of cells, as spreadsheets exchange them: a comma between two cells, and quotes around a cell that
/// holds commas, quotes or line breaks.
class Csv final {
public:
    using Row = std::vector<std::string>;

    /// Blank lines are no rows.
    static std::vector<Row> Read(std::string_view text, char separator = ',');
    static std::string Write(const std::vector<Row>& rows);
    /// A cell as it stands in a file.
    static std::string Quote(const std::string& cell);
};

} // namespace QorCommon

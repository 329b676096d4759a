#pragma once

#include "publisher-sdk/sdk/NuviKitGameConfig.h"

#include <filesystem>
#include <map>
#include <string>
#include <vector>

namespace QorCommon::NuviKitTools {

/// Takes the game's default configuration to spreadsheets, and back. There are two layouts: short rows (key,
/// type, value, min, max, comment) without a header, and those of the publisher's sheet, which has one. Both
/// can be read, the second is written.
class NuviKitDefaultConfigImporter final {
public:
    struct ConfigData {
        std::string fieldType; // INT, FLOAT, JSON or TEXT
        std::string fieldValue, minValue, maxValue, comment;
    };
    using Rows = std::map<std::string /*the field's name*/, ConfigData>;
    /// Empty when all went well.
    using Problems = std::vector<std::string>;

    /// With any problem the configuration stays as it was. Rows that name no field are passed over.
    static Problems ImportCsvFromFile(const std::filesystem::path& path);
    static Problems ImportCsvFromText(std::string_view csvText);
    static void ImportFromConfig(const NuviKitGameConfig& otherConfig);

    /// Ranges and comments come from an older sheet, if one is given.
    static Problems ExportCsv(const std::filesystem::path& oldFilePath,
                              const std::filesystem::path& savePath);

    static Rows ParseCsv(std::string_view text, Problems& problems);
    static Rows ParseCsvByPath(const std::filesystem::path& path, Problems& problems);
};

} // namespace QorCommon::NuviKitTools

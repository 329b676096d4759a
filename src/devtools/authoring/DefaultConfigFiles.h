#pragma once

#include "publisher-sdk/sdk/NuviKitGameConfig.h"

#include <filesystem>
#include <string>
#include <vector>

namespace QorCommon::NuviKitTools {

struct WrittenFiles {
    std::vector<std::filesystem::path> written, failed;
};

/// Writes the configuration into the files that it ships in. Those whose values are the same stay untouched,
/// however a spreadsheet has laid them out.
WrittenFiles WriteDefaultConfig(const NuviKitGameConfig& config);

} // namespace QorCommon::NuviKitTools

#pragma once

#include "engine/data/Json.h"
#include "engine/scene/Clock.h"

#include <filesystem>
#include <fstream>

namespace NuviKitInternal {

/// The file services.jsonl: what the game told its publisher, and what it was told, one JSON object a line.
class ServicesLog final {
public:
    /// Without a folder there is none.
    ServicesLog(const std::filesystem::path& folder, const Engine::Clock& clock);

    /// Empty texts and zeros are left out; paths begin at the folder.
    void Write(std::string_view kind, std::string_view name, const Engine::Json& arguments);

private:
    const Engine::Clock& clock;
    std::string folder;
    std::ofstream file;
};

} // namespace NuviKitInternal

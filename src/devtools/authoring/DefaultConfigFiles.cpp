/*
 * Spreads a configuration over files: each text field gets one named after it, all other fields
 * are gathered in scalars.json. WriteRecord skips what hasn't changed and notes the rest as
 * written or failed.
 */
#include "devtools/authoring/DefaultConfigFiles.h"

#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "engine/data/Records.h"
#include "engine/scene/Content.h"

namespace QorCommon::NuviKitTools {

using Engine::Json;

namespace {

Json ReadRecord(const std::string& text) {
    std::string fault;
    return Engine::ParseJson(text, fault);
}

/// Its file, where it differs from what stands there.
void WriteRecord(const std::string& name, std::string text, WrittenFiles& files) {
    const auto file = Engine::Content::File("config/game_settings/" + name + ".json");
    const std::string old = Engine::ReadFile(file).value_or("");
    // Parsed values are compared, so a file that differs only in its spacing counts as the same. A
    // file that can't be read counts as empty.
    if (text == old || (!text.empty() && ReadRecord(text) == ReadRecord(old))) return;
    // WriteFile returns an error code, which is true on failure; hence `failed` comes first below.
    if (!text.ends_with('\n')) text += '\n';
    (Engine::WriteFile(file, text) ? files.failed : files.written).push_back(file);
}

} // namespace

WrittenFiles WriteDefaultConfig(const NuviKitGameConfig& config) {
    WrittenFiles files;
    const auto scalars = Engine::ReadFile(Engine::Content::File("config/game_settings/scalars.json"));
    Json numbers = ReadRecord(scalars.value_or(""));
    // Starting from the file's own object keeps keys that the configuration doesn't have. Anything
    // but an object is replaced, since fields couldn't be set in it by name.
    if (!numbers.is_object()) numbers = Json::object();
    Engine::ForEachField(config, [&](const char* name, const auto& field) {
        if constexpr (std::is_same_v<decltype(field), const std::string&>)
            WriteRecord(name, field, files);
        else
            numbers[name] = field;
    });
    WriteRecord("scalars", Engine::WriteJson(numbers, 4), files);
    return files;
}

} // namespace QorCommon::NuviKitTools

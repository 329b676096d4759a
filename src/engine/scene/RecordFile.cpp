/*
 * Reads JSON content files into records and passes what goes wrong to Content, where it counts as
 * a fault. A file that can't be read or parsed yields null, while problems inside a readable one
 * are reported one by one and the record keeps the rest.
 */
#include "engine/scene/RecordFile.h"

#include "engine/data/Files.h"
#include "engine/data/Json.h"

namespace Engine {

Json ReadContentJson(std::string_view kind, const std::string& name) {
    const auto text = ReadFile(Content::File(name + ".json"));
    if (!text) {
        Content::ReportMissing(kind, name);
        return nullptr;
    }
    std::string error;
    Json json = ParseJson(*text, error);
    if (!json.is_discarded()) return json;
    Content::ReportMissing(kind, name + " (" + error + ")");
    return nullptr;
}

void ReportProblems(const std::string& name, const RecordReading& reading) {
    for (const std::string& problem : reading.problems) Content::ReportFault(name + ".json: " + problem);
}

bool Detail::LoadRecord(std::string_view kind, const std::string& name, const FieldToRead& record) {
    const Json json = ReadContentJson(kind, name);
    if (json.is_null()) return false;
    RecordReading reading;
    // Must be set before the read, as unknown keys are noticed while the fields are matched.
    reading.reportsUnknownFields = true;
    record.read(json, record.field, reading);
    ReportProblems(name, reading);
    return true;
}

} // namespace Engine

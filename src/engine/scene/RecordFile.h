#pragma once

#include "engine/scene/Content.h"

namespace Engine {

/// `content/NAME.json`; null, and reported, when it is missing or broken.
Json ReadContentJson(std::string_view kind, const std::string& name);
void ReportProblems(const std::string& name, const RecordReading& reading);

/// A record from `content/NAME.json`. What is wrong or unknown in it is logged and left out; null only when
/// there is nothing to read.
template <class T> std::shared_ptr<T> LoadRecord(std::string_view kind, const std::string& name) {
    const Json json = ReadContentJson(kind, name);
    if (json.is_null()) return nullptr;
    auto record = std::make_shared<T>();
    RecordReading reading;
    reading.reportsUnknownFields = true;
    FromJson(json, *record, reading);
    ReportProblems(name, reading);
    return record;
}

} // namespace Engine

#pragma once

#include "engine/scene/Content.h"

namespace Engine {

/// `content/NAME.json`; null, and reported, when it is missing or broken.
Json ReadContentJson(std::string_view kind, const std::string& name);
void ReportProblems(const std::string& name, const RecordReading& reading);

namespace Detail {
bool LoadRecord(std::string_view kind, const std::string& name, const FieldToRead& record);
}

/// A record from `content/NAME.json`. What is wrong or unknown in it is logged and left out; null only when
/// there is nothing to read.
template <class T> std::shared_ptr<T> LoadRecord(std::string_view kind, const std::string& name) {
    auto record = std::make_shared<T>();
    const bool isThere = Detail::LoadRecord(kind, name, {"", record.get(), Detail::ReadAs<T>});
    return isThere ? record : nullptr;
}

} // namespace Engine

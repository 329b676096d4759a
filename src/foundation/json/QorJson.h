#pragma once

#include "engine/data/RecordWriting.h"
#include "foundation/json/JSONSerializer.h"

#include <typeinfo>

namespace QorCommon {

/// Turns records into JSON and back. Include it where records are read and written, not in their headers.
class QorJson final {
public:
    /// In the form of stored records, or in the engine's, which names enumerations and writes every field.
    template <class T> static std::string ToJson(const T& value, bool shouldUseEngineJson = false) {
        return shouldUseEngineJson ? WriteJson(Engine::ToJson(value)) : JSONSerializer::Serialize(value);
    }

    /// Reads either form. An empty text gives the default; so does one that can't be read, which is logged.
    /// Where only a part is wrong, that part keeps its own default. `null` is a value for an optional only.
    template <class T> static T GetFromJson(std::string_view text, T defaultValue = {}) {
        RecordReading reading;
        return GetFromJson(text, std::move(defaultValue), reading);
    }
    /// Whoever gives `reading` decides what counts as wrong, and finds it there.
    template <class T> static T GetFromJson(std::string_view text, T defaultValue, RecordReading& reading) {
        if (text.empty()) return defaultValue;
        T value{};
        const Json json = Parse(text, reading);
        if (json.is_null() && !Engine::Detail::IsOptional<T>::value)
            reading.Problem("there is nothing in it");
        if (!json.is_discarded()) FromJson(json, value, reading);
        if (!reading.problems.empty()) Report(typeid(T), reading);
        return reading.isUnusable ? defaultValue : value;
    }

private:
    static Json Parse(std::string_view text, RecordReading& reading);
    static void Report(const std::type_info& type, const RecordReading& reading);
};

/// A value that is read from its text when it is first asked for, or at once.
template <class T> class JsonValue final {
public:
    explicit JsonValue(std::string json, T defaultValue = {}, bool isConvertOnStart = true)
        : json(std::move(json)), defaultValue(std::move(defaultValue)) {
        if (isConvertOnStart) Value();
    }

    const T& Value() {
        if (!currentValue) currentValue = QorJson::GetFromJson<T>(json, defaultValue);
        return *currentValue;
    }

private:
    std::string json;
    T defaultValue;
    std::optional<T> currentValue;
};

} // namespace QorCommon

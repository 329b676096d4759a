#pragma once

#include "foundation/json/QorJson.h"
#include "foundation/prefs/CustomPlayerPrefs.h"

// The part of CustomPlayerPrefs that needs the records' descriptions.
namespace QorCommon {

/// Enumerations are stored by name.
template <class T> T CustomPlayerPrefs::GetEnumValue(const std::string& key, T defaultValue) {
    const auto read = [&](const std::string& text) {
        T value = defaultValue;
        RecordReading reading;
        const bool isSound = text.empty() || Engine::Detail::ReadKey(text, value, reading);
        return Reading<T>{value, isSound};
    };
    return Read<T>(key, read).value;
}

template <class T>
CustomPlayerPrefs::Reading<T> CustomPlayerPrefs::ReadObjectValue(const std::string& key, T defaultValue,
                                                                 const std::function<bool(const T&)>& check) {
    return Read<T>(key, [&](const std::string& text) {
        RecordReading reading;
        reading.reportsMisspeltFields = true;
        T value = QorJson::GetFromJson<T>(text, defaultValue, reading);
        const bool isSound = reading.problems.empty() && (!check || check(value));
        return Reading<T>{std::move(value), isSound};
    });
}

template <class T> T CustomPlayerPrefs::GetObjectValue(const std::string& key, T defaultValue) {
    return ReadObjectValue<T>(key, std::move(defaultValue)).value;
}

template <class T>
void CustomPlayerPrefs::SetEnumValue(const std::string& key, T value, bool isSaveImmediately) {
    const char* name = boost::describe::enum_to_string(value, nullptr);
    SetString(key, name ? name : std::to_string(int(value)), isSaveImmediately);
}

/// An optional without a value is stored as an empty text.
template <class T>
void CustomPlayerPrefs::SetObjectValue(const std::string& key, const T& value, bool isSaveImmediately,
                                       bool shouldUseEngineJson) {
    bool isMissing = false;
    if constexpr (Engine::Detail::IsOptional<T>::value) isMissing = !value;
    SetString(key, isMissing ? "" : QorJson::ToJson(value, shouldUseEngineJson), isSaveImmediately);
}

} // namespace QorCommon

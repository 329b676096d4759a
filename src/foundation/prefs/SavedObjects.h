/*
 * Turns enumerations and described records into the texts that CustomPlayerPrefs keeps, and back.
 * Both getters read through GetString and both setters end in SetString, which also gets the wish
 * to save immediately. A text that reads with problems is put aside under its key, and the caller
 * still gets a value.
 */
#pragma once

#include "foundation/json/QorJson.h"
#include "foundation/prefs/CustomPlayerPrefs.h"

// The part of CustomPlayerPrefs that needs the records' descriptions.
namespace QorCommon {

/// Enumerations are stored by name.
template <class T> T CustomPlayerPrefs::GetEnumValue(const std::string& key, T defaultValue) {
    const std::string text = GetString(key);
    RecordReading reading;
    // An empty text leaves the default as it is and doesn't count as damage.
    if (!text.empty() && !Engine::Detail::ReadKey(text, defaultValue, reading)) PutAside(key);
    return defaultValue;
}

template <class T>
T CustomPlayerPrefs::GetObjectValue(const std::string& key, T defaultValue,
                                    const std::function<bool(const T&)>& check) {
    RecordReading reading;
    T value = QorJson::GetFromJson<T>(GetString(key), std::move(defaultValue), reading);
    if ((check && !check(value)) || !reading.problems.empty()) PutAside(key);
    return value;
}

template <class T>
void CustomPlayerPrefs::SetEnumValue(const std::string& key, T value, bool isSaveImmediately) {
    const char* name = boost::describe::enum_to_string(value, nullptr);
    // A value without a described name is stored as its number, such as "7".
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

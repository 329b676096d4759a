/*
 * Turns C++ values into JSON by choosing a branch at compile time and calling itself for fields
 * and items.
 */
#pragma once

#include "engine/data/Json.h"
#include "engine/data/Records.h"

namespace Engine {

template <class T> Json ToJson(const T& value);

namespace Detail {

template <class Key> std::string KeyText(const Key& key) {
    // JSON keys are texts, so enums and numbers become digits; Detail::ReadKey turns those back
    // into a number.
    if constexpr (std::is_convertible_v<Key, std::string>)
        return key;
    else if constexpr (std::is_enum_v<Key>)
        return std::to_string(static_cast<std::underlying_type_t<Key>>(key));
    else
        return std::to_string(key);
}

} // namespace Detail

template <class T> Json ToJson(const T& value) {
    using namespace Detail;
    // The order of the branches matters: a type with a codec of its own is written by it, even if
    // it would also pass as a record or list.
    if constexpr (HasCodec<T>)
        return RecordCodec<T>::Write(value);
    else if constexpr (std::is_enum_v<T>) {
        if constexpr (describe::has_describe_enumerators<T>::value) {
            // A value without a described name gives null here and is written as its number below.
            if (const char* name = describe::enum_to_string(value, nullptr)) return name;
        }
        return static_cast<std::underlying_type_t<T>>(value);
    } else if constexpr (std::is_same_v<T, float>)
        return AsShortDouble(value);
    else if constexpr (IsOptional<T>::value)
        return value ? ToJson(*value) : Json();
    else if constexpr (IsRecord<T>) {
        Json object = Json::object();
        ForEachField(value, [&](const char* name, const auto& field) { object[name] = ToJson(field); });
        return object;
    } else if constexpr (IsMap<T>) {
        Json object = Json::object();
        for (const auto& [key, item] : value) object[KeyText(key)] = ToJson(item);
        return object;
    } else if constexpr (IsList<T> || IsArray<T>::value) {
        Json list = Json::array();
        // The conversion to value_type is for lists such as std::vector<bool>, whose items are
        // proxies and not values.
        for (const auto& item : value) list.push_back(ToJson(typename T::value_type(item)));
        return list;
    } else
        return value;
}

} // namespace Engine

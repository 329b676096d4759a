/*
 * Turns a value into text by choosing, at compile time, how its type is written. `SerializeValue`
 * makes that choice and calls itself again for the contents of optionals, records, maps and lists.
 * All of them append to one shared `builder`, so the text grows strictly from left to right and
 * nothing is put in later.
 */
#pragma once

#include "engine/data/RecordWriting.h"
#include "foundation/Vocabulary.h"

namespace QorCommon {

/// Writes records in the form in which the game stores them: no spaces, fields without a value left out,
/// enumerations as numbers, number keys without quotes, nothing but ASCII.
class JSONSerializer final {
public:
    template <class T> static std::string Serialize(const T& value) {
        JSONSerializer serializer;
        serializer.SerializeValue(value);
        // A member isn't moved on return by itself; without `std::move` the whole text would be
        // copied.
        return std::move(serializer.builder);
    }

private:
    // The order of the cases matters. A codec goes before everything else; `bool` stands before
    // the integers, or `true` would become 1; strings stand before the last case, or they would be
    // written as lists of characters. Whatever matches no case is taken for a list and must have a
    // `value_type`.
    template <class T> void SerializeValue(const T& value) {
        using namespace Engine::Detail;
        if constexpr (HasCodec<T>)
            SerializeJson(RecordCodec<T>::Write(value));
        else if constexpr (IsOptional<T>::value) {
            // An empty optional gets here as an element or on its own; as a record field it was
            // already left out.
            if (value)
                SerializeValue(*value);
            else
                builder += "null";
        } else if constexpr (std::is_same_v<T, std::string>)
            SerializeString(value);
        else if constexpr (std::is_same_v<T, bool>)
            builder += value ? "true" : "false";
        else if constexpr (std::is_enum_v<T>)
            builder += std::to_string(int(value));
        else if constexpr (std::is_integral_v<T>)
            builder += std::to_string(value);
        else if constexpr (std::is_same_v<T, float>)
            SerializeNumber(AsShortDouble(value));
        else if constexpr (std::is_same_v<T, double>)
            SerializeNumber(value);
        else if constexpr (IsRecord<T>)
            SerializeClass(value);
        else if constexpr (IsMap<T>) {
            // The key goes through `SerializeValue` like any value, so a map from 1 to 2 becomes
            // {1:2}.
            Enclose('{', '}', value, [&](const auto& item) {
                SerializeValue(item.first);
                builder += ':';
                SerializeValue(item.second);
            });
        } else
            Enclose('[', ']', value, [&](const typename T::value_type& item) { SerializeValue(item); });
    }

    template <class T> void SerializeClass(const T& record) {
        builder += '{';
        ForEachField(record, [&](const char* name, const auto& field) {
            if (IsMissing(name, field)) return;
            // Missing fields are skipped before this, so the first one written may not be the
            // first declared. Only the record's own opening brace can be the last character here,
            // as no written value ends with one: with `a` empty and `b` 2, the result is {"b":2}.
            if (builder.back() != '{') builder += ',';
            builder.append("\"").append(name).append("\":");
            SerializeValue(field);
        });
        builder += '}';
    }

    template <class Items, class Write>
    void Enclose(char open, char close, const Items& items, Write&& write) {
        builder += open;
        bool isFirst = true;
        for (const auto& item : items) {
            if (!std::exchange(isFirst, false)) builder += ',';
            write(item);
        }
        builder += close;
    }

    // Empty strings, empty lists and zeros are not missing and get written. For a number that is
    // not finite, the comma expression reports it and then yields true.
    template <class T> static bool IsMissing(const char* name, const T& field) {
        if constexpr (Engine::Detail::IsOptional<T>::value)
            return !field;
        else if constexpr (std::is_floating_point_v<T>)
            return !std::isfinite(field) && (ReportNotFinite(name), true);
        else
            return false;
    }

    void SerializeString(const std::string& text);
    void SerializeNumber(double number);
    void SerializeJson(const Json& value);
    static void ReportNotFinite(const char* where);

    std::string builder;
};

} // namespace QorCommon

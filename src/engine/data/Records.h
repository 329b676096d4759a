#pragma once

#include "engine/data/Json.h"
#include "engine/data/RecordCodec.h"
#include "engine/math/Math.h"

#include <array>
#include <boost/describe.hpp>
#include <boost/mp11.hpp>
#include <charconv>
#include <cmath>
#include <limits>
#include <optional>
#include <string>
#include <type_traits>
#include <vector>

/// Records are plain structs that are described once (BOOST_DESCRIBE_STRUCT, BOOST_DESCRIBE_CLASS,
/// BOOST_DESCRIBE_ENUM); JSON, templates and copies go through that description.
///
/// Instantiating this costs compile time: include it where records are read and written, not in their
/// headers.
namespace Engine {

class SceneObject;

/// What goes along while JSON is read: where we are, and what was wrong. A wrong or absent value leaves the
/// field as it was.
class RecordReading final {
public:
    /// Authored files name fields that nobody knows; delivered and saved ones may hold newer fields.
    bool reportsUnknownFields = false;
    /// The object whose component is being read; paths of references start there.
    SceneObject* object = nullptr;
    /// Numbers further from 0 are mistakes.
    double greatest = std::numeric_limits<double>::max();
    std::vector<std::string> problems;
    /// Set when the value as a whole was wrong, not just something inside it.
    bool isUnusable = false;

    void Problem(const std::string& text) {
        isUnusable |= path.empty();
        problems.push_back(path.empty() ? text : path + ": " + text);
    }

    /// Adds a step to the path for as long as it lives.
    class Step final {
    public:
        Step(RecordReading& reading, std::string_view name) : reading(reading), length(reading.path.size()) {
            if (length && !name.starts_with('[')) reading.path += '.';
            reading.path += name.empty() ? "\"\"" : name;
        }
        ~Step() { reading.path.resize(length); }
        Step(const Step&) = delete;

    private:
        RecordReading& reading;
        std::size_t length;
    };

private:
    std::string path;
};

namespace Detail {

namespace describe = boost::describe;
inline constexpr auto AnyAccess = describe::mod_any_access;

template <class T>
concept HasCodec = requires(const T& v) {
    RecordCodec<T>::Write(v);
};
template <class T>
concept IsRecord = describe::has_describe_members<T>::value && !std::is_union_v<T>;
template <class T>
concept IsMap = requires {
    typename T::mapped_type;
};
template <class T>
concept IsList = !std::is_same_v<T, std::string> && requires(T v) {
    v.begin();
    v.emplace_back();
};
template <class T> struct IsOptional : std::false_type {};
template <class T> struct IsOptional<std::optional<T>> : std::true_type {};
template <class T> struct IsArray : std::false_type {};
template <class T, std::size_t N> struct IsArray<std::array<T, N>> : std::true_type {};

/// A float as the double that prints in the float's own shortest form: 0.1f as 0.1.
double AsShortDouble(float v);

template <class Key> std::string KeyText(const Key& key) {
    if constexpr (std::is_convertible_v<Key, std::string>)
        return key;
    else if constexpr (std::is_enum_v<Key>)
        return std::to_string(static_cast<std::underlying_type_t<Key>>(key));
    else
        return std::to_string(key);
}

} // namespace Detail

template <class T> Json ToJson(const T& value);
/// Whatever is absent, null or wrong leaves its field as it was; what was wrong is noted in `reading`.
template <class T> void FromJson(const Json& json, T& value, RecordReading& reading);

/// Calls `visit(name, field)` for each described field: the own ones in declaration order, then the bases'.
template <class T, class Visit> void ForEachField(T& record, Visit&& visit) {
    using Record = std::remove_const_t<T>;
    boost::mp11::mp_for_each<boost::describe::describe_members<Record, Detail::AnyAccess>>(
        [&](auto member) { visit(member.name, record.*member.pointer); });
    boost::mp11::mp_for_each<boost::describe::describe_bases<Record, Detail::AnyAccess>>([&](auto base) {
        using Base = typename decltype(base)::type;
        ForEachField(static_cast<std::conditional_t<std::is_const_v<T>, const Base, Base>&>(record), visit);
    });
}

template <class T> Json ToJson(const T& value) {
    using namespace Detail;
    if constexpr (HasCodec<T>)
        return RecordCodec<T>::Write(value);
    else if constexpr (std::is_enum_v<T>) {
        if constexpr (describe::has_describe_enumerators<T>::value) {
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
        for (const auto& item : value) list.push_back(ToJson(typename T::value_type(item)));
        return list;
    } else
        return value;
}

namespace Detail {

template <class T> void ReadEnum(const Json& json, T& value, RecordReading& reading) {
    if (json.is_string()) {
        if constexpr (describe::has_describe_enumerators<T>::value) {
            if (describe::enum_from_string(json.get_ref<const std::string&>().c_str(), value)) return;
        }
        return reading.Problem("unknown name " + json.dump());
    }
    auto number = static_cast<std::underlying_type_t<T>>(value);
    FromJson(json, number, reading);
    value = T(number);
}

template <class T> void ReadWhole(const Json& json, T& value, RecordReading& reading) {
    if (json.is_number_float()) {
        const double number = json.get<double>();
        // The limits of 64-bit types are no doubles: compare with the next power of two.
        if (!(number >= double(std::numeric_limits<T>::min()) &&
              number < std::ldexp(1.0, std::numeric_limits<T>::digits)))
            reading.Problem("number out of range");
        else if (number != std::trunc(number))
            reading.Problem("expected a whole number");
        else
            value = T(number);
        return;
    }
    if (!json.is_number()) return reading.Problem("expected a whole number");
    const bool fits = json.is_number_unsigned() ? std::in_range<T>(json.get<std::uint64_t>())
                                                : std::in_range<T>(json.get<std::int64_t>());
    if (fits)
        value = json.get<T>();
    else
        reading.Problem("number out of range");
}

/// A described field without its type: what walks over the fields is then compiled once, not for each record.
struct FieldToRead {
    const char* name;
    void* field;
    void (*read)(const Json& json, void* field, RecordReading& reading);
};
struct FieldsToRead {
    std::vector<FieldToRead> list;

    template <class Field> void operator()(const char* name, Field& field) {
        list.push_back({name, &field, [](const Json& json, void* target, RecordReading& reading) {
                            FromJson(json, *static_cast<Field*>(target), reading);
                        }});
    }
};
void ReadFields(const Json& json, const FieldsToRead& fields, RecordReading& reading);

template <class T> void ReadRecord(const Json& json, T& record, RecordReading& reading) {
    FieldsToRead fields;
    ForEachField(record, fields);
    ReadFields(json, fields, reading);
}

/// Texts stand for numbers and enumerations where JSON takes nothing else. False, with a problem, if it is
/// none.
template <class Key> bool ReadKey(const std::string& text, Key& key, RecordReading& reading) {
    if constexpr (std::is_same_v<Key, std::string>) {
        key = text;
        return true;
    }
    std::int64_t number = 0;
    const auto end = text.data() + text.size();
    const auto read = std::from_chars(text.data(), end, number);
    const bool isNumber = read.ec == std::errc() && read.ptr == end;
    const auto problems = reading.problems.size();
    FromJson(isNumber ? Json(number) : Json(text), key, reading);
    return reading.problems.size() == problems;
}

/// An entry whose key can't be read is left out.
template <class T> void ReadMap(const Json& json, T& map, RecordReading& reading) {
    if (!json.is_object()) return reading.Problem("expected {…}");
    map.clear();
    for (const auto& [name, item] : json.items()) {
        const RecordReading::Step step(reading, name);
        typename T::key_type key{};
        if (ReadKey(name, key, reading)) FromJson(item, map[key], reading);
    }
}

template <class T> void ReadList(const Json& json, T& list, RecordReading& reading) {
    if (!json.is_array()) return reading.Problem("expected […]");
    if constexpr (IsList<T>) list.clear();
    for (std::size_t i = 0; i < json.size(); ++i) {
        const RecordReading::Step step(reading, "[" + std::to_string(i) + "]");
        if constexpr (IsList<T>) {
            typename T::value_type item{};
            FromJson(json[i], item, reading);
            list.push_back(std::move(item));
        } else if (i < list.size())
            FromJson(json[i], list[i], reading);
    }
}

} // namespace Detail

template <class T> void FromJson(const Json& json, T& value, RecordReading& reading) {
    using namespace Detail;
    if constexpr (HasCodec<T>)
        RecordCodec<T>::Read(json, value, reading);
    else if constexpr (IsOptional<T>::value) {
        if (json.is_null()) return value.reset();
        typename T::value_type item{};
        const auto problems = reading.problems.size();
        FromJson(json, item, reading);
        // Something wrong inside it leaves the rest, but a wrong value is none.
        if (json.is_structured() || reading.problems.size() == problems) value = std::move(item);
    } else if (json.is_null())
        return; // as if it were absent
    else if constexpr (std::is_enum_v<T>)
        ReadEnum(json, value, reading);
    else if constexpr (std::is_same_v<T, bool>) {
        if (json.is_boolean())
            value = json.get<bool>();
        else if (json.is_number())
            value = json.get<double>() != 0;
        else
            reading.Problem("expected true or false");
    } else if constexpr (std::is_integral_v<T>)
        ReadWhole(json, value, reading);
    else if constexpr (std::is_floating_point_v<T>) {
        if (!json.is_number()) return reading.Problem("expected a number");
        const T number = json.get<T>();
        if (std::abs(number) <= reading.greatest)
            value = number;
        else
            reading.Problem("number out of range");
    } else if constexpr (std::is_same_v<T, std::string>) {
        if (json.is_string())
            value = json.get<std::string>();
        else
            reading.Problem("expected a text");
    } else if constexpr (IsRecord<T>)
        ReadRecord(json, value, reading);
    else if constexpr (IsMap<T>)
        ReadMap(json, value, reading);
    else if constexpr (IsArray<T>::value || IsList<T>)
        ReadList(json, value, reading);
    else
        static_assert(sizeof(T) == 0, "this type is neither described nor has a RecordCodec");
}

/// Vectors are written as {"x":…,"y":…} and read from that or from [x, y, …].
template <class V, int N> struct VectorCodec {
    static Json Write(const V& v) {
        static constexpr const char* names[] = {"x", "y", "z", "w"};
        Json json = Json::object();
        for (int i = 0; i < N; ++i) json[names[i]] = Detail::AsShortDouble(v[i]);
        return json;
    }
    static void Read(const Json& json, V& v, RecordReading& reading) {
        static constexpr const char* names[] = {"x", "y", "z", "w"};
        if (json.is_array() && json.size() == N) {
            for (int i = 0; i < N; ++i) FromJson(json[std::size_t(i)], v[i], reading);
        } else if (json.is_object()) {
            for (int i = 0; i < N; ++i)
                if (const auto found = json.find(names[i]); found != json.end())
                    FromJson(*found, v[i], reading);
        } else if (!json.is_null())
            reading.Problem("expected " + std::to_string(N) + " numbers");
    }
};
template <> struct RecordCodec<Vec2> : VectorCodec<Vec2, 2> {};
template <> struct RecordCodec<Vec3> : VectorCodec<Vec3, 3> {};
template <> struct RecordCodec<Vec4> : VectorCodec<Vec4, 4> {};
/// Colours are written as {"r":…} and read from that, or from "#RRGGBB" and "#RRGGBBAA".
template <> struct RecordCodec<Color> {
    static Json Write(const Color& color);
    static void Read(const Json& json, Color& color, RecordReading& reading);
};

} // namespace Engine

#pragma once

#include "engine/data/RecordCodec.h"
#include "engine/math/Curve.h"

#include <array>
#include <boost/describe.hpp>
#include <boost/mp11.hpp>
#include <limits>
#include <optional>
#include <span>
#include <string>
#include <type_traits>
#include <vector>

/// Records are plain structs that are described once (BOOST_DESCRIBE_STRUCT, BOOST_DESCRIBE_CLASS,
/// BOOST_DESCRIBE_ENUM); JSON, templates and copies go through that description. This is how they are read;
/// RecordWriting.h writes them.
///
/// Instantiating this costs compile time: include it where records are read, not in their headers. What looks
/// into the JSON itself is compiled once, in Records.cpp.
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
concept HasCodec = requires(const Json& json, T& v, RecordReading& reading) {
    RecordCodec<T>::Read(json, v, reading);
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

} // namespace Detail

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

namespace Detail {

bool IsNull(const Json& json);
bool IsStructured(const Json& json);
/// False, with a problem, if it is none.
bool ExpectObject(const Json& json, RecordReading& reading);
bool ExpectList(const Json& json, RecordReading& reading);
/// Of an object or a list.
std::size_t CountItems(const Json& json);
const Json& ItemAt(const Json& json, std::size_t index);
const std::string& NameAt(const Json& object, std::size_t index);
/// Null if it is no text.
const std::string* FindText(const Json& json);
std::string Show(const Json& json);

void ReadPlain(const Json& json, bool& value, RecordReading& reading);
void ReadPlain(const Json& json, float& value, RecordReading& reading);
void ReadPlain(const Json& json, double& value, RecordReading& reading);
void ReadPlain(const Json& json, std::string& value, RecordReading& reading);
/// Any whole number; Records.cpp lists the types.
template <class T> void ReadPlain(const Json& json, T& value, RecordReading& reading);

template <class T> void ReadEnum(const Json& json, T& value, RecordReading& reading) {
    if (const std::string* name = FindText(json)) {
        if constexpr (describe::has_describe_enumerators<T>::value) {
            if (describe::enum_from_string(name->c_str(), value)) return;
        }
        return reading.Problem("unknown name " + Show(json));
    }
    auto number = static_cast<std::underlying_type_t<T>>(value);
    ReadPlain(json, number, reading);
    value = T(number);
}

/// A described field without its type: what walks over the fields is then compiled once, not for each record.
struct FieldToRead {
    const char* name;
    void* field;
    void (*read)(const Json& json, void* field, RecordReading& reading);
};
/// Reads a T without telling its type.
template <class T> void ReadAs(const Json& json, void* value, RecordReading& reading) {
    FromJson(json, *static_cast<T*>(value), reading);
}
struct FieldsToRead {
    std::vector<FieldToRead> list;

    template <class Field> void operator()(const char* name, Field& field) {
        list.push_back({name, &field, ReadAs<Field>});
    }
};
void ReadFields(const Json& json, std::span<const FieldToRead> fields, RecordReading& reading);
/// Tells of a field that is none of these, and names them.
void TellUnknown(const std::string& name, std::span<const FieldToRead> fields, RecordReading& reading);

inline constexpr const char* VectorParts[] = {"x", "y", "z", "w"};
void ReadVector(const Json& json, std::span<const FieldToRead> parts, RecordReading& reading);
Json WriteVector(std::span<const double> parts);

template <class T> void ReadRecord(const Json& json, T& record, RecordReading& reading) {
    FieldsToRead fields;
    ForEachField(record, fields);
    ReadFields(json, fields.list, reading);
}

/// Texts stand for numbers and enumerations where JSON takes nothing else. False, with a problem, if it is
/// none.
bool ReadKey(const std::string& text, const FieldToRead& key, RecordReading& reading);
template <class Key> bool ReadKey(const std::string& text, Key& key, RecordReading& reading) {
    if constexpr (std::is_same_v<Key, std::string>) {
        key = text;
        return true;
    }
    return ReadKey(text, FieldToRead{"", &key, ReadAs<Key>}, reading);
}

/// An entry whose key can't be read is left out.
template <class T> void ReadMap(const Json& json, T& map, RecordReading& reading) {
    if (!ExpectObject(json, reading)) return;
    map.clear();
    for (std::size_t i = 0; i < CountItems(json); ++i) {
        const std::string& name = NameAt(json, i);
        const RecordReading::Step step(reading, name);
        typename T::key_type key{};
        if (ReadKey(name, key, reading)) FromJson(ItemAt(json, i), map[key], reading);
    }
}

template <class T> void ReadList(const Json& json, T& list, RecordReading& reading) {
    if (!ExpectList(json, reading)) return;
    if constexpr (IsList<T>) list.clear();
    for (std::size_t i = 0; i < CountItems(json); ++i) {
        const RecordReading::Step step(reading, "[" + std::to_string(i) + "]");
        if constexpr (IsList<T>) {
            typename T::value_type item{};
            FromJson(ItemAt(json, i), item, reading);
            list.push_back(std::move(item));
        } else if (i < list.size())
            FromJson(ItemAt(json, i), list[i], reading);
    }
}

} // namespace Detail

template <class T> void FromJson(const Json& json, T& value, RecordReading& reading) {
    using namespace Detail;
    if constexpr (HasCodec<T>)
        RecordCodec<T>::Read(json, value, reading);
    else if constexpr (IsOptional<T>::value) {
        if (IsNull(json)) return value.reset();
        typename T::value_type item{};
        const auto problems = reading.problems.size();
        FromJson(json, item, reading);
        // Something wrong inside it leaves the rest, but a wrong value is none.
        if (IsStructured(json) || reading.problems.size() == problems) value = std::move(item);
    } else if (IsNull(json))
        return; // as if it were absent
    else if constexpr (std::is_enum_v<T>)
        ReadEnum(json, value, reading);
    else if constexpr (std::is_arithmetic_v<T> || std::is_same_v<T, std::string>)
        ReadPlain(json, value, reading);
    else if constexpr (IsRecord<T>)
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
    static auto Write(const V& v) {
        std::array<double, N> parts;
        for (int i = 0; i < N; ++i) parts[std::size_t(i)] = Detail::AsShortDouble(v[i]);
        return Detail::WriteVector(parts);
    }
    static void Read(const Json& json, V& v, RecordReading& reading) {
        std::array<Detail::FieldToRead, N> parts;
        for (int i = 0; i < N; ++i)
            parts[std::size_t(i)] = {Detail::VectorParts[i], &v[i], Detail::ReadAs<typename V::value_type>};
        Detail::ReadVector(json, parts, reading);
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

/// Curves are written as {"__type":"AnimationCurve","keys":[…]}, where slopes are called tangents. Both names
/// are read.
template <> struct RecordCodec<Curve> {
    static Json Write(const Curve& curve);
    static void Read(const Json& json, Curve& curve, RecordReading& reading);
};
template <> struct RecordCodec<Curve::Key> {
    static Json Write(const Curve::Key& key);
    static void Read(const Json& json, Curve::Key& key, RecordReading& reading);
};

} // namespace Engine

/*
 * Checks JSON values and stores them in C++ variables, and writes the types that need a form of
 * their own. ReadFields and ReadVector work from a table in which each entry has a name, a
 * variable and the function that reads into it, so they needn't know the types. ReadPlain handles
 * the single values at the bottom, and the codecs for colours and curves build on the same pieces.
 * A value that doesn't fit is reported to the RecordReading and its variable keeps what it held,
 * so reading goes on with the next field.
 */
#include "engine/data/Records.h"

#include "engine/data/RecordWriting.h"

#include <charconv>
#include <cmath>
#include <utility>

namespace Engine {

// Goes through the shortest decimal text that gives the same float again: 0.1f becomes the double
// 0.1, where plain widening would put 0.10000000149011612 into the JSON.
double Detail::AsShortDouble(float v) {
    if (!std::isfinite(v)) return v;
    char text[32];
    const auto end = std::to_chars(text, text + sizeof text, v).ptr;
    double result = 0;
    std::from_chars(text, end, result);
    return result;
}

bool Detail::IsNull(const Json& json) { return json.is_null(); }

bool Detail::IsStructured(const Json& json) { return json.is_structured(); }

bool Detail::ExpectObject(const Json& json, RecordReading& reading) {
    if (!json.is_object()) reading.Problem("expected {…}");
    return json.is_object();
}

bool Detail::ExpectList(const Json& json, RecordReading& reading) {
    if (!json.is_array()) reading.Problem("expected […]");
    return json.is_array();
}

// Null counts as 0 and a plain value as 1, so a count above 0 doesn't yet mean that ItemAt can be
// used.
std::size_t Detail::CountItems(const Json& json) { return json.size(); }

// Takes a list or an object, with an index below its size; get_ref throws on other types. An
// ordered object stores its fields as a vector of pairs, which is why a position is enough to
// reach one.
const Json& Detail::ItemAt(const Json& json, std::size_t index) {
    if (json.is_array()) return json[index];
    return json.get_ref<const Json::object_t&>().begin()[std::ptrdiff_t(index)].second;
}

const std::string& Detail::NameAt(const Json& object, std::size_t index) {
    return object.get_ref<const Json::object_t&>().begin()[std::ptrdiff_t(index)].first;
}

// Null when the value is no text. The pointer leads into the JSON value and ends with it.
const std::string* Detail::FindText(const Json& json) { return json.get_ptr<const std::string*>(); }

std::string Detail::Show(const Json& json) { return json.dump(); }

void Detail::ReadPlain(const Json& json, bool& value, RecordReading& reading) {
    if (json.is_boolean())
        value = json.get<bool>();
    else if (json.is_number())
        value = json.get<double>() != 0;
    else
        reading.Problem("expected true or false");
}

template <class T> static void ReadReal(const Json& json, T& value, RecordReading& reading) {
    if (!json.is_number()) return reading.Problem("expected a number");
    const T number = json.get<T>();
    // A NaN fails this comparison too and ends up in the branch that refuses.
    if (std::abs(number) <= reading.greatest)
        value = number;
    else
        reading.Problem("number out of range");
}

void Detail::ReadPlain(const Json& json, float& value, RecordReading& reading) {
    ReadReal(json, value, reading);
}

void Detail::ReadPlain(const Json& json, double& value, RecordReading& reading) {
    ReadReal(json, value, reading);
}

void Detail::ReadPlain(const Json& json, std::string& value, RecordReading& reading) {
    if (const std::string* text = FindText(json))
        value = *text;
    else
        reading.Problem("expected a text");
}

template <class T> void Detail::ReadPlain(const Json& json, T& value, RecordReading& reading) {
    if (json.is_number_float()) {
        // A number with a point is accepted if it is whole: 2.0 gives 2, and 2.5 is a problem. For
        // std::int8_t, digits is 7, so the value has to be below 128. The negated condition also
        // catches NaN, and the range is tested before the cast because casting a double that T
        // can't hold is undefined.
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
    // Each number is fetched in the signedness it is stored in, and std::in_range compares by
    // value: -1 for an unsigned field is refused and doesn't wrap round to a huge number.
    const bool fits = json.is_number_unsigned() ? std::in_range<T>(json.get<std::uint64_t>())
                                                : std::in_range<T>(json.get<std::int64_t>());
    if (fits)
        value = json.get<T>();
    else
        reading.Problem("number out of range");
}
// The template's body is in this file only, so an integer type without a line here fails to link
// where it is used.
template void Detail::ReadPlain(const Json& json, int& value, RecordReading& reading);
template void Detail::ReadPlain(const Json& json, unsigned& value, RecordReading& reading);
template void Detail::ReadPlain(const Json& json, std::int8_t& value, RecordReading& reading);
template void Detail::ReadPlain(const Json& json, std::uint8_t& value, RecordReading& reading);
template void Detail::ReadPlain(const Json& json, std::int64_t& value, RecordReading& reading);
template void Detail::ReadPlain(const Json& json, std::uint64_t& value, RecordReading& reading);

// A key that is all digits is handed on as a number, so "7" can fill an integer or enum key, while
// "7a" stays a text.
bool Detail::ReadKey(const std::string& text, const FieldToRead& key, RecordReading& reading) {
    std::int64_t number = 0;
    const auto end = text.data() + text.size();
    const auto read = std::from_chars(text.data(), end, number);
    const bool isNumber = read.ec == std::errc() && read.ptr == end;
    // Comparing the count before and after tells whether this key failed, whatever earlier values
    // have reported.
    const auto problems = reading.problems.size();
    key.read(isNumber ? Json(number) : Json(text), key.field, reading);
    return reading.problems.size() == problems;
}

void Detail::ReadFields(const Json& json, std::span<const FieldToRead> fields, RecordReading& reading) {
    // Names the first field as a hint at the expected form; a record without fields gets the
    // general message from ExpectObject.
    if (!json.is_object() && !fields.empty())
        return reading.Problem("expected {\"" + std::string(fields[0].name) + "\": …}");
    if (!ExpectObject(json, reading)) return;
    std::size_t known = 0;
    for (const FieldToRead& field : fields) {
        const auto found = json.find(field.name);
        // A missing field is no problem: its variable keeps the value it had, which thus serves as
        // the default.
        if (found == json.end()) continue;
        ++known;
        const RecordReading::Step step(reading, field.name);
        field.read(*found, field.field, reading);
    }
    // If as many fields were found as the object holds, none can be unknown, and the search
    // through all names is spared.
    if (!reading.reportsUnknownFields || known == json.size()) return;
    for (const auto& [name, item] : json.items()) {
        bool isKnown = false;
        for (const FieldToRead& field : fields) isKnown |= name == field.name;
        if (!isKnown) TellUnknown(name, fields, reading);
    }
}

void Detail::TellUnknown(const std::string& name, std::span<const FieldToRead> fields,
                         RecordReading& reading) {
    std::string known;
    // Fields radius and name give "unknown field, not one of radius, name".
    for (const FieldToRead& field : fields)
        known += (known.empty() ? ", not one of " : ", ") + std::string(field.name);
    const RecordReading::Step step(reading, name);
    reading.Problem("unknown field" + known);
}

// Takes a list with exactly one item for each part, in order, or an object with some or all parts
// by name. Null leaves the vector as it was and isn't reported.
void Detail::ReadVector(const Json& json, std::span<const FieldToRead> parts, RecordReading& reading) {
    if (json.is_array() && json.size() == parts.size()) {
        for (std::size_t i = 0; i < json.size(); ++i) parts[i].read(json[i], parts[i].field, reading);
    } else if (json.is_object())
        ReadFields(json, parts, reading);
    else if (!json.is_null())
        reading.Problem("expected " + std::to_string(parts.size()) + " numbers");
}

// The names come from VectorParts by position, so there may be no more parts than it has names.
Json Detail::WriteVector(std::span<const double> parts) {
    Json json = Json::object();
    for (std::size_t i = 0; i < parts.size(); ++i) json[VectorParts[i]] = parts[i];
    return json;
}

Json RecordCodec<Color>::Write(const Color& color) {
    return {{"r", Detail::AsShortDouble(color.r)},
            {"g", Detail::AsShortDouble(color.g)},
            {"b", Detail::AsShortDouble(color.b)},
            {"a", Detail::AsShortDouble(color.a)}};
}

// Reads the object form that Write produces, where missing parts keep their value, and also a text
// with six or eight hexadecimal digits.
void RecordCodec<Color>::Read(const Json& json, Color& color, RecordReading& reading) {
    if (json.is_object()) {
        for (auto [name, part] :
             {std::pair{"r", &color.r}, {"g", &color.g}, {"b", &color.b}, {"a", &color.a}})
            if (const auto found = json.find(name); found != json.end()) FromJson(*found, *part, reading);
        return;
    }
    const std::string text = json.is_string() ? json.get<std::string>() : "";
    unsigned value = 0;
    const auto parsed = text.size() > 1
                            ? std::from_chars(text.data() + 1, text.data() + text.size(), value, 16)
                            : std::from_chars_result{};
    // The length is tested first, so text[0] exists when it is looked at. The end of parsing has
    // to be the end of the text, or "#66CC3G" would pass with its last character ignored.
    if ((text.size() != 7 && text.size() != 9) || text[0] != '#' || parsed.ptr != text.data() + text.size())
        return reading.Problem("expected a colour such as \"#66CC33\"");
    // Six digits mean an opaque colour: 66CC33 becomes 66CC33FF, which gives 0.4, 0.8, 0.2 and 1.
    if (text.size() == 7) value = value << 8 | 0xFF;
    color = {float(value >> 24) / 255, float(value >> 16 & 0xFF) / 255, float(value >> 8 & 0xFF) / 255,
             float(value & 0xFF) / 255};
}

Json RecordCodec<Curve>::Write(const Curve& curve) {
    return {{"__type", "AnimationCurve"}, {"keys", ToJson(curve.keys)}};
}

void RecordCodec<Curve>::Read(const Json& json, Curve& curve, RecordReading& reading) {
    if (json.is_null()) return;
    // Takes in the "__type" that Write puts out, so that it counts as a known field. Its text is
    // not compared with anything. It has to live until ReadFields is done, because the table
    // refers to it.
    std::string type;
    Detail::FieldsToRead fields;
    ForEachField(curve, fields);
    fields("__type", type);
    Detail::ReadFields(json, fields.list, reading);
}

// The slopes go out as inTangent and outTangent, so Read has to add these two names to the fields
// that ForEachField lists.
Json RecordCodec<Curve::Key>::Write(const Curve::Key& key) {
    return {{"inTangent", ToJson(key.inSlope)}, {"outTangent", ToJson(key.outSlope)},
            {"inWeight", ToJson(key.inWeight)}, {"outWeight", ToJson(key.outWeight)},
            {"weightedMode", key.weightedMode}, {"time", ToJson(key.time)},
            {"value", ToJson(key.value)}};
}

void RecordCodec<Curve::Key>::Read(const Json& json, Curve::Key& key, RecordReading& reading) {
    if (json.is_null()) return;
    Detail::FieldsToRead fields;
    ForEachField(key, fields);
    // A second entry for the same member: a key may give its slope under either name.
    fields("inTangent", key.inSlope);
    fields("outTangent", key.outSlope);
    Detail::ReadFields(json, fields.list, reading);
}

} // namespace Engine

#include "engine/data/Records.h"

namespace Engine {

double Detail::AsShortDouble(float v) {
    if (!std::isfinite(v)) return v;
    char text[32];
    const auto end = std::to_chars(text, text + sizeof text, v).ptr;
    double result = 0;
    std::from_chars(text, end, result);
    return result;
}

void Detail::ReadFields(const Json& json, const FieldsToRead& fields, RecordReading& reading) {
    if (!json.is_object()) return reading.Problem("expected {…}");
    std::size_t known = 0;
    for (const FieldToRead& field : fields.list) {
        const auto found = json.find(field.name);
        if (found == json.end()) continue;
        ++known;
        const RecordReading::Step step(reading, field.name);
        field.read(*found, field.field, reading);
    }
    if (!reading.reportsUnknownFields || known == json.size()) return;
    for (const auto& [name, item] : json.items()) {
        bool isKnown = false;
        for (const FieldToRead& field : fields.list) isKnown |= name == field.name;
        const RecordReading::Step step(reading, name);
        if (!isKnown) reading.Problem("unknown field");
    }
}

Json RecordCodec<Color>::Write(const Color& color) {
    return {{"r", Detail::AsShortDouble(color.r)},
            {"g", Detail::AsShortDouble(color.g)},
            {"b", Detail::AsShortDouble(color.b)},
            {"a", Detail::AsShortDouble(color.a)}};
}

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
    if ((text.size() != 7 && text.size() != 9) || text[0] != '#' || parsed.ptr != text.data() + text.size())
        return reading.Problem("expected a colour such as \"#66CC33\"");
    if (text.size() == 7) value = value << 8 | 0xFF;
    color = {float(value >> 24) / 255, float(value >> 16 & 0xFF) / 255, float(value >> 8 & 0xFF) / 255,
             float(value & 0xFF) / 255};
}

} // namespace Engine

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

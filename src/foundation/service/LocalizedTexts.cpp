#include "foundation/service/LocalizedTexts.h"

#include "engine/core/Log.h"

#include <algorithm>

namespace QorCommon {

namespace {
// Cells with commas, quotes or line breaks stand in quotes; a quote in them is doubled.
std::vector<std::vector<std::string>> ReadSheet(std::string_view sheet) {
    std::vector<std::vector<std::string>> lines(1, {""});
    bool isQuoted = false;
    for (std::size_t i = 0; i < sheet.size(); ++i) {
        const char c = sheet[i];
        std::string& cell = lines.back().back();
        if (c == '"') {
            const bool isDoubled = isQuoted && sheet.substr(i + 1, 1) == "\"";
            if (isDoubled)
                cell += sheet[++i];
            else
                isQuoted = !isQuoted;
        } else if (isQuoted)
            cell += c;
        else if (c == ',')
            lines.back().emplace_back();
        else if (c == '\n')
            lines.push_back({""});
        else if (c != '\r')
            cell += c;
    }
    return lines;
}
} // namespace

LocalizedTexts::LocalizedTexts(std::string_view sheet) {
    if (sheet.starts_with("\uFEFF")) sheet.remove_prefix(3);
    auto lines = ReadSheet(sheet);
    languages.assign(lines[0].begin() + 1, lines[0].end());
    for (auto line = lines.begin() + 1; line != lines.end(); ++line) {
        const std::string key = line->front();
        if (key.empty()) continue;
        line->erase(line->begin());
        line->resize(languages.size());
        if (!texts.emplace(key, std::move(*line)).second)
            Engine::Log::Error("The text \"" + key + "\" is there twice");
    }
}

std::string LocalizedTexts::Get(const std::string& key, std::string_view languageCode) const {
    const auto found = texts.find(key);
    if (found != texts.end()) {
        for (const std::string_view code : {languageCode, std::string_view("en")}) {
            // A bare "zh" takes any kind of Chinese.
            const auto column = std::ranges::find_if(languages, [&](const std::string& language) {
                return !code.empty() && language.starts_with(code);
            });
            if (column == languages.end()) continue;
            const std::string& text = found->second[std::size_t(column - languages.begin())];
            if (!text.empty()) return text;
        }
    }
    Engine::Log::Warning("There is no text \"" + key + '"');
    return key;
}

} // namespace QorCommon

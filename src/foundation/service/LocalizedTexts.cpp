/*
 * Reads a sheet into a list of languages and a map from each key to its row of translations, and
 * finds texts in it. A language has the same index in the list and in every row, so what
 * FindLanguage returns fits any row. Get tries the wanted language, then English, and at last
 * gives the key itself.
 */
#include "foundation/service/LocalizedTexts.h"

#include "engine/core/Log.h"
#include "engine/data/Files.h"
#include "engine/scene/Content.h"
#include "foundation/types/Csv.h"

template <> struct Engine::ContentLoader<QorCommon::LocalizedTexts> {
    static std::shared_ptr<QorCommon::LocalizedTexts> Load(const std::string& name) {
        const auto sheet = ReadFile(Content::File(name + ".csv"));
        auto texts = std::make_shared<QorCommon::LocalizedTexts>(sheet.value_or(""));
        // A sheet without English is replaced by one that has the column but no texts, so each
        // text becomes its key.
        if (texts->FindLanguage("en")) return texts;
        Content::ReportMissing("column \"en\" in", name + ".csv");
        return std::make_shared<QorCommon::LocalizedTexts>("key,en");
    }
};

namespace QorCommon {

std::string PlainLanguageCode(std::string_view code) {
    std::string plain;
    for (const char c : code)
        if (c != ' ') plain += c == '_' ? '-' : c >= 'A' && c <= 'Z' ? char(c - 'A' + 'a') : c;
    return plain;
}

LocalizedTexts::LocalizedTexts(std::string_view sheet) {
    auto lines = Csv::Read(sheet);
    if (lines.empty()) return;
    languages.assign(lines[0].begin() + 1, lines[0].end());
    for (auto line = lines.begin() + 1; line != lines.end(); ++line) {
        const std::string key = line->front();
        if (key.empty()) continue;
        line->erase(line->begin());
        // Short rows are filled with empty cells and long ones cut, because Get indexes them
        // without a check.
        line->resize(languages.size());
        // The first row with a key stays; a later one is reported and dropped.
        if (!texts.emplace(key, std::move(*line)).second)
            Engine::Content::ReportFault("The text \"" + key + "\" is there twice");
    }
}

const LocalizedTexts& LocalizedTexts::Shipped() { return *Engine::Asset<LocalizedTexts>("texts/texts"); }

std::optional<std::size_t> LocalizedTexts::FindLanguage(std::string_view languageCode) const {
    const std::string code = PlainLanguageCode(languageCode);
    if (code.empty()) return std::nullopt;
    const auto getFamily = [](const std::string& plain) { return plain.substr(0, plain.find('-')); };
    // Used only if no exact match follows: with "en-GB" before "en", the code "en" still finds the
    // second.
    std::optional<std::size_t> relative;
    for (std::size_t i = 0; i < languages.size(); ++i) {
        const std::string language = PlainLanguageCode(languages[i]);
        if (language == code) return i;
        if (!relative && getFamily(language) == getFamily(code)) relative = i;
    }
    return relative;
}

std::string LocalizedTexts::Get(const std::string& key, std::string_view languageCode) const {
    const auto found = texts.find(key);
    if (found != texts.end()) {
        // An empty cell counts as untranslated.
        for (const std::string_view code : {languageCode, std::string_view("en")})
            if (const auto column = FindLanguage(code); column && !found->second[*column].empty())
                return found->second[*column];
    }
    Engine::Log::Warning("There is no text \"" + key + '"');
    return key;
}

} // namespace QorCommon

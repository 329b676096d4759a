#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace QorCommon {

/// One form for all ways to write a language's code: "zh_Hans" as "zh-hans".
std::string PlainLanguageCode(std::string_view code);

/// The game's texts: a sheet with a line for each text and a column for each language, as spreadsheets export
/// it. The first column holds the keys, the first line the languages' codes.
class LocalizedTexts final {
public:
    explicit LocalizedTexts(std::string_view sheet);
    /// What the game is delivered with.
    static const LocalizedTexts& Shipped();

    /// The text in that language, else in English; an unknown key is logged, and is its own text.
    std::string Get(const std::string& key, std::string_view languageCode) const;
    /// The column of a language. Any kind of it will do where there is no better one: "zh" finds "zh-Hans",
    /// "de_AT" finds "de".
    std::optional<std::size_t> FindLanguage(std::string_view languageCode) const;
    const std::vector<std::string>& GetLanguageCodes() const { return languages; }
    const std::map<std::string, std::vector<std::string>>& GetTexts() const { return texts; }

private:
    std::vector<std::string> languages;
    std::map<std::string, std::vector<std::string>> texts; // in the order of the languages
};

} // namespace QorCommon

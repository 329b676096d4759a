#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace QorCommon {

/// The game's texts: a sheet with a line for each text and a column for each language, as spreadsheets export
/// it. The first column holds the keys, the first line the languages' codes.
class LocalizedTexts final {
public:
    explicit LocalizedTexts(std::string_view sheet);

    /// The text in that language, else in English; an unknown key is logged, and is its own text.
    std::string Get(const std::string& key, std::string_view languageCode) const;
    const std::vector<std::string>& GetLanguageCodes() const { return languages; }
    const std::map<std::string, std::vector<std::string>>& GetTexts() const { return texts; }

private:
    std::vector<std::string> languages;
    std::map<std::string, std::vector<std::string>> texts; // in the order of the languages
};

} // namespace QorCommon

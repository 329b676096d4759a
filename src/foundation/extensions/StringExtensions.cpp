/*
 * Converts names between snake case, Pascal case and spaced words, and splits, joins, trims and
 * parses text. Work that depends on letters decodes UTF-8 into whole characters, classifies or
 * converts them by one fixed locale from Rules, and encodes the result again. Splitting and
 * Trimmed work on the bytes and return views into the caller's text, which must outlive them.
 */
#include "foundation/extensions/StringExtensions.h"

#include "engine/core/Numbers.h"
#include "engine/core/Utf8.h"

#include <locale.h>
#include <wctype.h>

#include <algorithm>
#include <cctype>
#include <charconv>

namespace QorCommon {

namespace {
// Made once and kept for the whole run. Where the system has no C.UTF-8 locale, the plain C one
// takes over.
locale_t Rules() {
    static const locale_t rules = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
    static const locale_t plain = newlocale(LC_CTYPE_MASK, "C", nullptr);
    return rules ? rules : plain;
}
bool IsUpper(char32_t c) { return iswupper_l(c, Rules()); }
bool IsLower(char32_t c) { return iswlower_l(c, Rules()); }
// The no-break space is added by hand, since iswspace_l need not count it as white space.
bool IsSpace(char32_t c) { return iswspace_l(c, Rules()) || c == U'\u00A0'; }
bool IsNumber(char32_t c) { return c >= '0' && c <= '9'; }

// Replaces character by character, so the number of characters never changes: a German sharp s
// can't become "SS".
template <class Convert> std::string Converted(std::u32string text, Convert convert) {
    for (char32_t& c : text) c = convert(c, Rules());
    return ToUtf8(text);
}

std::u32string TrimmedCharacters(std::string_view text) {
    std::u32string characters = FromUtf8(text);
    while (!characters.empty() && IsSpace(characters.back())) characters.pop_back();
    std::size_t start = 0;
    while (start < characters.size() && IsSpace(characters[start])) ++start;
    return characters.substr(start);
}
} // namespace

std::string ToUpper(std::string_view text) { return Converted(FromUtf8(text), towupper_l); }
std::string ToLower(std::string_view text) { return Converted(FromUtf8(text), towlower_l); }

std::string RemoveIgnoringCase(std::string_view text, std::string_view part) {
    const auto isSame = [](char a, char b) {
        // tolower is undefined for negative values, which the bytes of non-ASCII characters have
        // where char is signed.
        return std::tolower((unsigned char)(a)) == std::tolower((unsigned char)(b));
    };
    std::string rest;
    auto from = text.begin();
    while (true) {
        const auto found = std::search(from, text.end(), part.begin(), part.end(), isSame);
        rest.append(from, found);
        if (part.empty() || found == text.end()) return rest;
        from = found + std::ptrdiff_t(part.size());
    }
}

std::string ToSnakeCase(std::string_view text) {
    const std::u32string name = TrimmedCharacters(text);
    std::u32string result;
    // Set at the first replaced blank, '-' or '.' and never reset, so from there on capitals and
    // digits get no underscore of their own.
    bool wasSeparated = false;
    for (std::size_t i = 0; i < name.size(); ++i) {
        const char32_t c = name[i];
        if (IsSpace(c) || c == '-' || c == '.') {
            result += '_';
            wasSeparated = true;
            continue;
        }
        // A word starts at a capital or where digits and other characters meet, so HPBar gives
        // h_p_bar. The test for '_' keeps 12_a from getting a second underscore.
        const bool startsWord = i > 0 && (IsUpper(c) || (IsNumber(c) != IsNumber(name[i - 1]) && c != '_'));
        if (startsWord && !wasSeparated) result += '_';
        result += c;
    }
    // Lowered only at the end, because the loop finds words by their capitals.
    return Converted(std::move(result), towlower_l);
}

bool IsSnakeCase(std::string_view text) {
    const std::u32string name = FromUtf8(text);
    for (std::size_t i = 0; i < name.size(); ++i) {
        const char32_t c = name[i];
        if (c == '-' || c == '.' || IsUpper(c) || IsSpace(c)) return false;
        // Digits must be set apart by an underscore: level_12 passes, level12 does not.
        if (i > 0 && c != '_' && name[i - 1] != '_' && IsNumber(c) != IsNumber(name[i - 1])) return false;
    }
    return true;
}

bool IsPascalCase(std::string_view text) {
    // The test for an empty text has to come first, as front() needs a character.
    return text.find_first_of("_ ") == text.npos && (text.empty() || !IsLower(FromUtf8(text).front()));
}

std::string ToPascalCase(std::string_view text, std::string_view betweenSeparator) {
    std::string result;
    std::u32string word;
    // Closes the current word and empties it for the next. Empty words are skipped, so go__to
    // gives GoTo without a doubled separator. Capitals inside a word are lost: goTo_menu gives
    // GotoMenu.
    const auto finish = [&] {
        if (word.empty()) return;
        if (!result.empty()) result += betweenSeparator;
        result += ToFirstUpperLetter(Converted(std::exchange(word, {}), towlower_l));
    };
    for (const char32_t c : TrimmedCharacters(text)) {
        if (c == '_' || c == ' ')
            finish();
        else
            word += c;
    }
    // The last word has no separator after it to close it.
    finish();
    return result;
}

std::string SetSeparatorToPascalCase(std::string_view text, char betweenSeparator) {
    std::string result;
    for (const char32_t c : FromUtf8(text)) {
        // No separator goes before the first character. Each later capital gets one, so HPBar
        // becomes "H P Bar".
        if (IsUpper(c) && !result.empty()) result += betweenSeparator;
        AppendUtf8(result, c);
    }
    return result;
}

std::string ToFirstUpperLetter(std::string_view text) {
    std::u32string characters = FromUtf8(text);
    if (!characters.empty()) characters[0] = towupper_l(characters[0], Rules());
    return ToUtf8(characters);
}

// There is one part more than there are separators: "a;" gives "a" and an empty part, and an empty
// text gives one empty part.
std::vector<std::string_view> Split(std::string_view text, std::string_view separators) {
    std::vector<std::string_view> parts;
    while (true) {
        const std::size_t end = text.find_first_of(separators);
        parts.push_back(text.substr(0, end));
        if (end == text.npos) return parts;
        text.remove_prefix(end + 1);
    }
}

std::string Join(const std::vector<std::string>& parts, std::string_view separator) {
    std::string text;
    // Compares addresses, not contents, so a later part equal to the first still gets its
    // separator.
    for (const std::string& part : parts) text.append(&part == &parts.front() ? "" : separator).append(part);
    return text;
}

// Knows only these four ASCII blanks, unlike TrimmedCharacters, and copies nothing.
std::string_view Trimmed(std::string_view text) {
    constexpr char blanks[] = " \t\r\n";
    const std::size_t start = text.find_first_not_of(blanks);
    return start == text.npos ? "" : text.substr(start, text.find_last_not_of(blanks) + 1 - start);
}

int ToInt(std::string_view text) {
    const std::string number = ToUtf8(TrimmedCharacters(text));
    int value = 0;
    const auto read = std::from_chars(number.data(), number.data() + number.size(), value);
    // The number must fill the whole trimmed text and fit an int: "12px" and "+5" both give 0.
    return read.ec == std::errc() && read.ptr == number.data() + number.size() ? value : 0;
}

float ToFloat(std::string_view text) {
    return float(ReadNumber(ToUtf8(TrimmedCharacters(text))).value_or(0));
}

} // namespace QorCommon

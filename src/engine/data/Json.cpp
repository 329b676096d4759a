/*
 * Parses JSON by recursive descent over one string view, with a single position that each method
 * moves forward past what it has read. ReadValue picks the method by the next character, and lists
 * and objects come back to it for their items. A fault is thrown from wherever it is found, and
 * ParseJson turns it into a discarded value and a message. Texts pass through Repaired on their
 * way into the result, so broken bytes don't get into it.
 */
#include "engine/data/Json.h"

#include "engine/core/Utf8.h"

#include <algorithm>
#include <charconv>
#include <limits>

namespace Engine {

namespace {

// Each level of nesting is a few calls deep on the stack, so this bounds the recursion: 200 levels
// are read, the 201st is a fault.
constexpr int DeepestNesting = 200;

// Keeps only a view of the text, which has to outlive the reader. After a fault the position and
// depth are not restored, so a reader serves for one attempt.
class JsonReader final {
public:
    struct Fault {
        std::string what;
    };

    explicit JsonReader(std::string_view text) : text(text) {}

    Json ReadValue() {
        SkipSpace();
        switch (Next()) {
        case '{': return ReadObject();
        case '[': return ReadList();
        case '"': return ReadText();
        default: return ReadWord();
        }
    }

    void ExpectEnd() {
        SkipSpace();
        if (at < text.size()) Fail("there is more behind the end");
    }

private:
    // The line is found by counting the line breaks before the position, which costs time only on
    // a fault. A comment without an end leaves the position at npos, hence the min.
    [[noreturn]] void Fail(std::string what) const {
        const auto line =
            1 + std::count(text.begin(), text.begin() + std::ptrdiff_t(std::min(at, text.size())), '\n');
        throw Fault{"line " + std::to_string(line) + ": " + std::move(what)};
    }

    // Looks without moving. It faults at the end of the text, so callers can compare the result
    // without a check of their own.
    char Next() const {
        if (at >= text.size()) Fail("the text ends too early");
        return text[at];
    }

    bool Take(std::string_view expected) {
        if (!text.substr(at).starts_with(expected)) return false;
        at += expected.size();
        return true;
    }

    void SkipSpace() {
        // Pasted texts also hold a byte order mark, no-break and wide spaces.
        static constexpr std::string_view wide[] = {"\uFEFF", "\u00A0", "\u2003",
                                                    "\u2009", "\u202F", "\u3000"};
        // Each pass takes one space character or one comment, until nothing matches. A line
        // comment stops at its line break, which the next pass takes as space.
        while (at < text.size()) {
            if (static_cast<unsigned char>(text[at]) <= ' ')
                ++at;
            else if (Take("//"))
                at = std::min(text.find('\n', at), text.size());
            else if (Take("/*")) {
                // Take has already moved behind the opening, so its star can't also serve as the
                // start of the closing mark.
                at = text.find("*/", at);
                if (at == text.npos) Fail("a comment has no end");
                at += 2;
            } else if (std::ranges::none_of(wide, [&](std::string_view space) { return Take(space); }))
                return;
        }
    }

    Json ReadObject() {
        Json object = Json::object();
        ReadItems('}', [&] {
            // An unquoted key is taken as a bare word and not through ReadWord, so true or 12
            // stays a text here.
            const std::string key = Next() == '"' ? ReadText() : Repaired(TakeWord());
            SkipSpace();
            if (Next() != ':') Fail("expected ':'");
            ++at;
            // A key that comes twice keeps its first place and gets the last value.
            object[key] = ReadValue();
        });
        return object;
    }

    Json ReadList() {
        Json list = Json::array();
        ReadItems(']', [&] { list.push_back(ReadValue()); });
        return list;
    }

    // Expects the position on the opening bracket and leaves it behind the closing one. Commas are
    // skipped wherever an item could start, so [1,,2 3,] gives three items. The loop ends on every
    // text because readItem either moves on or faults.
    template <class ReadItem> void ReadItems(char end, ReadItem&& readItem) {
        if (++depth > DeepestNesting) Fail("nested too deeply");
        ++at;
        for (SkipSpace(); Next() != end; SkipSpace()) {
            if (Next() == ',')
                ++at;
            else
                readItem();
        }
        ++at;
        --depth;
    }

    std::string ReadText() {
        std::string result;
        for (++at; Next() != '"';) {
            // Copies the whole run up to the next quote or backslash at once. If there is neither,
            // the position lands on the end and Next reports it.
            const std::size_t end = std::min(text.find_first_of("\"\\", at), text.size());
            result += text.substr(at, end - at);
            at = end;
            if (Next() == '\\') ReadEscape(result);
        }
        ++at;
        return Repaired(result);
    }

    // Whoever gets a text from here can rely on its being UTF-8.
    static std::string Repaired(std::string_view text) {
        // Plain ASCII is valid UTF-8 already, so it is spared the way through code points and
        // back.
        const bool isPlain =
            std::ranges::all_of(text, [](char c) { return static_cast<unsigned char>(c) < 0x80; });
        return isPlain ? std::string(text) : ToUtf8(FromUtf8(text));
    }

    void ReadEscape(std::string& result) {
        static constexpr std::string_view codes = "\"\\/bfnrt", characters = "\"\\/\b\f\n\r\t";
        ++at;
        const char code = Next();
        ++at;
        if (code == 'u') return AppendUtf8(result, ReadCharacter());
        // A code outside the table adds nothing to the text, and both of its characters are
        // consumed.
        if (const auto found = codes.find(code); found != codes.npos) result += characters[found];
    }

    // Escapes are 16-bit units: a character above U+FFFF is two of them.
    char32_t ReadCharacter() {
        // A pair is joined from ten bits each: D83D DE00 gives 0x10000 + (0x3D << 10) + 0x200 =
        // 0x1F600.
        const char32_t first = ReadUnit();
        if (first < 0xD800 || first > 0xDFFF) return first;
        const std::size_t behind = at;
        if (first < 0xDC00 && Take("\\u")) {
            const char32_t second = ReadUnit();
            if (second >= 0xDC00 && second <= 0xDFFF)
                return 0x10000 + ((first - 0xD800) << 10) + (second - 0xDC00);
            // The second escape is no matching half, so it is given back and read as a character
            // of its own: D83D followed by 0041 gives U+FFFD and then A.
            at = behind;
        }
        return 0xFFFD;
    }

    char32_t ReadUnit() {
        const std::string_view digits = text.substr(std::min(at, text.size()), 4);
        unsigned unit = 0;
        const auto read = std::from_chars(digits.begin(), digits.end(), unit, 16);
        // Both tests are needed: from_chars stops quietly at the first character that is no digit,
        // and near the end of the text fewer than four are left.
        if (digits.size() < 4 || read.ptr != digits.end()) Fail("expected four hexadecimal digits");
        at += 4;
        return unit;
    }

    // May return an empty word, when the position is on a delimiter; callers have to deal with
    // that.
    std::string_view TakeWord() {
        const std::size_t start = at;
        while (at < text.size() && static_cast<unsigned char>(text[at]) > ' ' &&
               std::string_view("{}[],:\"/").find(text[at]) == std::string_view::npos)
            ++at;
        return text.substr(start, at - start);
    }

    Json ReadWord() {
        const std::string_view word = TakeWord();
        if (word == "true") return true;
        if (word == "false") return false;
        if (word == "null") return nullptr;
        // Whole numbers are tried first so that they keep all 64 bits, which a double can't hold.
        // 9223372036854775808 is one too large for the signed type and becomes unsigned; 1.5 stops
        // both attempts at the point and becomes a double.
        std::int64_t whole = 0;
        if (IsAll(word, std::from_chars(word.begin(), word.end(), whole))) return whole;
        std::uint64_t large = 0;
        if (IsAll(word, std::from_chars(word.begin(), word.end(), large))) return large;
        double number = 0;
        const auto read = std::from_chars(word.begin(), word.end(), number);
        if (IsAll(word, read)) return number;
        if (read.ptr == word.end() && read.ec == std::errc::result_out_of_range)
            return word.find("e-") == word.npos && word.find("E-") == word.npos
                       ? std::numeric_limits<double>::infinity()
                       : 0.0;
        // A number that can't be read costs its own field only: there it is a text of the wrong type.
        if (!word.empty() && std::string_view("-0123456789").find(word[0]) != word.npos)
            return Repaired(word);
        // An empty word means that a delimiter stands where a value should, so that one character
        // is shown instead.
        Fail("expected a value, found \"" + std::string(word.empty() ? text.substr(at, 1) : word) + '"');
    }

    static bool IsAll(std::string_view word, std::from_chars_result read) {
        return !word.empty() && read.ptr == word.end() && read.ec == std::errc();
    }

    std::string_view text;
    std::size_t at = 0;
    int depth = 0;
};

} // namespace

// The error is written only on a fault and otherwise keeps what it held, so judge success by the
// value. Exceptions other than Fault, such as a lack of memory, pass through.
Json ParseJson(std::string_view text, std::string& error, bool ignoresRest) {
    try {
        JsonReader reader(text);
        Json value = reader.ReadValue();
        if (!ignoresRest) reader.ExpectEnd();
        return value;
    } catch (JsonReader::Fault& fault) {
        error = std::move(fault.what);
        return Json(Json::value_t::discarded);
    }
}

// With the replace handler, bytes that aren't UTF-8 come out as U+FFFD instead of making dump
// throw. A negative indent puts everything on one line.
std::string WriteJson(const Json& value, int indent) {
    return value.dump(indent, ' ', false, Json::error_handler_t::replace);
}

} // namespace Engine

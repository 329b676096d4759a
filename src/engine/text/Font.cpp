/*
 * Picks a font face for each character of a text. One shared state holds the language and the
 * faces in the order in which they are tried; a new language rearranges them and raises the
 * version. Choose first settles digits and whole words, then lets signs and spaces take the face
 * of a neighbour, and fills what is left with single lookups and at last the title face. Its
 * pointers lead into a static table, so callers don't own them.
 */
#include "engine/text/Font.h"

#include "engine/text/FontFace.h"

#include <hb.h>

#include <algorithm>

namespace Engine {

namespace {

// FontFace can't be copied, so entries are built in place in the table and stay there; the
// pointers in LoadedFonts rely on that.
struct Entry {
    const char* language; // whose text it is meant for; none: always in its place
    FontFace face;
};

/// In the order in which they are tried where the language has no say.
auto& AllFaces() {
    static const char* const noto = "fonts-noto-core";
    static const char* const cjk = "fonts-noto-cjk";
    static const std::string han = "opentype/noto/NotoSansCJK-Bold.ttc";
    static Entry all[] = {{"", {"opentype/dosis/Dosis-ExtraBold.otf", 0, "fonts-dosis"}},
                          {"", {"truetype/noto/NotoSans-Bold.ttf", 0, noto}},
                          {"ar", {"truetype/noto/NotoSansArabic-Bold.ttf", 0, noto}},
                          {"hi", {"truetype/noto/NotoSansDevanagari-Bold.ttf", 0, noto}},
                          {"th", {"truetype/noto/NotoSansThai-Bold.ttf", 0, noto}},
                          {"he", {"truetype/noto/NotoSansHebrew-Bold.ttf", 0, noto}},
                          {"ja", {han, 0, cjk}},
                          {"ko", {han, 1, cjk}},
                          {"zh-Hans", {han, 2, cjk}},
                          {"zh-Hant", {han, 3, cjk}}};
    return all;
}

struct LoadedFonts {
    std::string language = "en";
    int version = 1;
    std::vector<FontFace*> faces;

    // Three passes put each face in the list exactly once: those without a language, those of the
    // current one, the rest. "ko" gives Dosis, Noto Sans, the Korean face, then ar, hi, th, he, ja
    // and the two Chinese ones.
    void Arrange() {
        faces.clear();
        const auto add = [this](auto isWanted) {
            for (Entry& entry : AllFaces())
                if (isWanted(std::string_view(entry.language))) faces.push_back(&entry.face);
        };
        // "zh" matches both Chinese entries, and the table's order puts zh-Hans first. Every
        // string starts with an empty one, so without the first check an empty language would list
        // the faces without a language twice.
        const auto isOwn = [this](std::string_view of) {
            return !language.empty() && of.starts_with(language);
        };
        add([](std::string_view of) { return of.empty(); });
        add([&](std::string_view of) { return isOwn(of); });
        add([&](std::string_view of) { return !of.empty() && !isOwn(of); });
    }
    LoadedFonts() { Arrange(); }
};

LoadedFonts& Shared() {
    static LoadedFonts state;
    return state;
}

hb_script_t ScriptOf(char32_t letter) { return hb_unicode_script(hb_unicode_funcs_get_default(), letter); }

/// Signs, digits and spaces are written in many scripts, accents in whatever they stand on.
bool IsLetter(char32_t letter) {
    return ScriptOf(letter) != HB_SCRIPT_COMMON && ScriptOf(letter) != HB_SCRIPT_INHERITED;
}

// A face isn't turned down for lacking one of these. The upper ends are exclusive: 0x200F counts,
// 0x2010 doesn't.
bool IsInvisible(char32_t letter) {
    return (letter >= 0x200B && letter < 0x2010) || (letter >= 0xFE00 && letter < 0xFE10) || letter == 0x2060;
}

/// The first that has them all, or null.
FontFace* FindFace(std::u32string_view letters) {
    // Has opens a face's file on first use, so later fonts stay closed until the earlier ones lack
    // a letter. A face whose file is missing has no letters and is passed over.
    for (FontFace* face : Shared().faces)
        if (std::all_of(letters.begin(), letters.end(),
                        [&](char32_t l) { return IsInvisible(l) || face->Has(l); }))
            return face;
    return nullptr;
}

} // namespace

void Font::SetLanguage(std::string language) {
    if (language == Shared().language) return;
    Shared().language = std::move(language);
    Shared().Arrange();
    ++Shared().version;
}

const std::string& Font::GetLanguage() { return Shared().language; }
int Font::GetVersion() { return Shared().version; }

std::vector<FontFace*> Font::Choose(std::u32string_view text) {
    std::vector<FontFace*> chosen(text.size());
    FontFace* const title = Shared().faces.front();
    for (std::size_t i = 0; i < text.size(); ++i) {
        if (text[i] >= U'0' && text[i] <= U'9') chosen[i] = FindFace(text.substr(i, 1));
        if (!IsLetter(text[i])) continue;
        // A word is a run of one script with the accents on it. One face must have all of it, so
        // that its letters match; if none does, each letter is looked up alone.
        std::size_t end = i + 1;
        while (end < text.size() &&
               (ScriptOf(text[end]) == ScriptOf(text[i]) || ScriptOf(text[end]) == HB_SCRIPT_INHERITED))
            ++end;
        FontFace* const face = FindFace(text.substr(i, end - i));
        for (; i < end; ++i) chosen[i] = face ? face : FindFace(text.substr(i, 1));
        // Makes up for the loop's own step, as `i` already stands behind the word.
        --i;
    }
    // Signs look like the word that they stand at.
    const auto takeFrom = [&](std::size_t i, std::size_t neighbour) {
        if (!chosen[i] && chosen[neighbour] && (IsInvisible(text[i]) || chosen[neighbour]->Has(text[i])))
            chosen[i] = chosen[neighbour];
    };
    // Left to right, a sign takes the face of what is before it; the pass back serves those with a
    // word only behind them. In "(Привет)" the first pass settles the closing bracket, the second
    // the opening one. Neither takes a face from a space.
    for (std::size_t i = 1; i < text.size(); ++i)
        if (text[i - 1] != U' ') takeFrom(i, i - 1);
    for (std::size_t i = text.size(); i-- > 1;)
        if (text[i] != U' ') takeFrom(i - 1, i);
    for (std::size_t i = 0; i < text.size(); ++i)
        if (!chosen[i]) chosen[i] = FindFace(text.substr(i, 1));
    // So the result holds no null, even where no face has the letter.
    std::replace(chosen.begin(), chosen.end(), static_cast<FontFace*>(nullptr), title);
    return chosen;
}

} // namespace Engine

/*
 * Turns a RichText into glyphs, runs and clusters, ready for breaking into lines. The constructor
 * shapes each paragraph in turn: direction, script and face are found for every character, equal
 * neighbours are joined into pieces, and HarfBuzz or a sprite's width supplies the glyphs.
 * FindClusters then needs the glyphs of all paragraphs to add up widths and mark where lines may
 * break. Positions are indices into the whole text, and measures are multiples of the label's font
 * size.
 */
#include "engine/text/ShapedText.h"

#include "engine/text/Font.h"
#include "engine/text/FontFace.h"

#include <fribidi.h>
#include <hb.h>

#include <algorithm>
#include <string_view>

namespace Engine {

// A stretch from `from` up to but without `to` that can be shaped in one go, because level, face
// and script are the same throughout.
struct ShapedText::Piece {
    int from, to, level;
    FontFace* face;
    hb_script_t script;
};

namespace {

std::vector<FriBidiLevel> FindLevels(std::u32string_view text) {
    const auto length = FriBidiStrIndex(text.size());
    std::vector<FriBidiChar> letters(text.begin(), text.end());
    std::vector<FriBidiCharType> types(text.size());
    std::vector<FriBidiBracketType> brackets(text.size());
    std::vector<FriBidiLevel> levels(text.size());
    fribidi_get_bidi_types(letters.data(), length, types.data());
    // Must come before the brackets and levels, which are worked out from these types.
    for (std::size_t i = 0; i + 1 < text.size(); ++i) // "+20" is a number everywhere
        if (text[i] == U'+' && types[i + 1] == FRIBIDI_TYPE_EN) types[i] = FRIBIDI_TYPE_EN;
    fribidi_get_bracket_types(letters.data(), length, types.data(), brackets.data());
    // Leaves the paragraph's direction to be found from its letters.
    FriBidiParType direction = FRIBIDI_PAR_ON;
    if (!fribidi_get_par_embedding_levels_ex(types.data(), brackets.data(), length, &direction,
                                             levels.data()))
        std::fill(levels.begin(), levels.end(), FriBidiLevel(0));
    return levels;
}

/// Signs and spaces belong to the script before them, at the start to the one behind.
std::vector<hb_script_t> FindScripts(std::u32string_view text) {
    std::vector<hb_script_t> scripts;
    hb_script_t last = HB_SCRIPT_COMMON;
    for (const char32_t letter : text) {
        const hb_script_t script = hb_unicode_script(hb_unicode_funcs_get_default(), letter);
        if (script != HB_SCRIPT_COMMON && script != HB_SCRIPT_INHERITED && script != HB_SCRIPT_UNKNOWN) {
            // Until the first real script all entries are HB_SCRIPT_COMMON, so the whole beginning
            // can be overwritten: in "(Привет" the bracket becomes Cyrillic as well. Text of signs
            // alone stays common.
            if (last == HB_SCRIPT_COMMON) std::fill(scripts.begin(), scripts.end(), script);
            last = script;
        }
        scripts.push_back(last);
    }
    return scripts;
}

bool IsAnyOf(char32_t letter, std::u32string_view letters) { return letters.find(letter) != letters.npos; }

/// Written without spaces: lines may break between any two.
bool IsIdeographic(char32_t letter) {
    return (letter >= 0x2E80 && letter < 0xA4D0) || (letter >= 0xF900 && letter < 0xFB00) ||
           (letter >= 0xFF00 && letter < 0xFFEF) || (letter >= 0x20000 && letter < 0x32000);
}

bool IsSpace(char32_t letter) { return letter == U' ' || letter == U'\t' || letter == U'\x3000'; }

/// Whether a line may end before the second and begin with it.
bool MayBreak(char32_t before, char32_t after) {
    // Spaces stay with the line before them; the break comes after the last one.
    if (IsSpace(after)) return false;
    if (IsSpace(before)) return !IsAnyOf(after, U"–—!?:;»%"); // which some languages set apart
    if (IsAnyOf(after, U"、。，．・：；？！゛゜ヽヾゝゞ々ー’”）〕］｝〉》」』】°′″℃％,.:;?!)]}…"
                       U"ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ"))
        return false;
    if (IsAnyOf(before, U"‘“（〔［｛〈《「『【([{")) return false;
    if (IsIdeographic(before) || IsIdeographic(after)) return true;
    // Elsewhere a break needs a hyphen, a dash or a zero-width space before it: well-|known.
    return IsAnyOf(before, U"-–—\x200B") && after != U' ';
}

bool IsHiragana(char32_t letter) { return letter >= 0x3041 && letter < 0x30A0; }

/// A letter or a digit that isn't hiragana.
bool IsOfWord(char32_t letter) {
    const auto category = hb_unicode_general_category(hb_unicode_funcs_get_default(), letter);
    return category >= HB_UNICODE_GENERAL_CATEGORY_LOWERCASE_LETTER &&
           category <= HB_UNICODE_GENERAL_CATEGORY_OTHER_NUMBER && !IsHiragana(letter);
}

/// Whether a phrase begins at `i`, where a line may break. Where no space or mark tells, Japanese has its
/// words in Han letters, katakana or digits, and behind each its ending in hiragana: 爆弾に|近づかないで！
bool BeginsPhrase(std::u32string_view text, std::size_t i) {
    const char32_t before = text[i - 1], after = text[i];
    // After a space or mark a phrase begins; after a Han letter, katakana or digit it goes on, be
    // it with more of the word or its ending.
    if (!IsHiragana(before)) return !IsOfWord(before);
    const auto isPolite = [&](std::size_t k) { // お知らせ
        return IsAnyOf(text[k], U"おご") && k + 1 < text.size() && IsOfWord(text[k + 1]);
    };
    // Between two hiragana only を ends a phrase, or a polite prefix begins one: の|お知らせ.
    if (IsHiragana(after)) return before == U'を' || isPolite(i);
    const bool isInsideVerb = // 取り扱い
        i > 1 && IsOfWord(text[i - 2]) && IsAnyOf(before, U"いきぎしちびみりえけげせべめれ");
    // Hiragana before something else usually ends a phrase, as in 爆弾に|近. It doesn't if it is the
    // prefix in お知 or the middle of a verb, as り in 取り扱い.
    return !isPolite(i - 1) && !isInsideVerb;
}

} // namespace

ShapedText::ShapedText(RichText given, const std::vector<float>& spriteWidths) : rich(std::move(given)) {
    const std::u32string& text = rich.text;
    // Line feeds belong to no run. "a\n\nb" gives the paragraphs 0 to 1 and 3 to 4; the empty one
    // between them is skipped, but FindClusters still sees its line feed.
    for (std::size_t from = 0; from < text.size();) {
        const std::size_t end = std::min(text.find(U'\n', from), text.size());
        if (end > from) ShapeParagraph(int(from), int(end), spriteWidths);
        from = end + 1;
    }
    FindClusters();
}

void ShapedText::ShapeParagraph(int from, int to, const std::vector<float>& spriteWidths) {
    const auto text = std::u32string_view(rich.text).substr(std::size_t(from), std::size_t(to - from));
    const auto levels = FindLevels(text);
    const auto scripts = FindScripts(text);
    const auto faces = Font::Choose(text);
    const auto pieceAt = [&](int i) {
        const auto k = std::size_t(i - from);
        return Piece{i, i + 1, levels[k], faces[k], scripts[k]};
    };
    for (int i = from; i < to;) {
        Piece piece = pieceAt(i);
        const RichText::Style& style = rich.styles[std::size_t(i)];
        for (++i; i < to; ++i) {
            const Piece next = pieceAt(i);
            // A sprite is a piece of its own, even beside an equal one. Colour isn't compared, so
            // a word that changes colour midway is still shaped as a whole.
            if (next.level != piece.level || next.face != piece.face || next.script != piece.script ||
                style.sprite >= 0 || !style.IsShapedLike(rich.styles[std::size_t(i)]))
                break;
            piece.to = i + 1;
        }
        const int firstGlyph = int(glyphs.size());
        if (style.sprite < 0)
            ShapeRun(piece, from, to);
        else {
            const auto sprite = std::size_t(style.sprite);
            // A sprite without a known width takes no room.
            const float width = sprite < spriteWidths.size() ? spriteWidths[sprite] : 0;
            glyphs.push_back({nullptr, std::uint32_t(sprite), piece.from, Vec2(0), width * style.size});
        }
        // Runs are stored in the order of the text, not as they are seen; the level is kept with
        // each. A run whose face has no file has an empty range of glyphs.
        runs.push_back({piece.from, piece.to, firstGlyph, int(glyphs.size()), piece.level});
    }
}

void ShapedText::ShapeRun(const Piece& piece, int paragraphFrom, int paragraphTo) {
    hb_font_t* shaper = piece.face->GetShaper();
    if (!shaper) return;
    hb_buffer_t* buffer = hb_buffer_create();
    // The whole paragraph goes along, so that letters join across the ends of the run.
    hb_buffer_add_utf32(buffer, reinterpret_cast<const std::uint32_t*>(rich.text.data()), paragraphTo,
                        unsigned(piece.from), piece.to - piece.from);
    // Odd levels run from right to left. HarfBuzz then returns the glyphs from left to right as
    // seen, so their characters count down.
    hb_buffer_set_direction(buffer, piece.level % 2 ? HB_DIRECTION_RTL : HB_DIRECTION_LTR);
    hb_buffer_set_script(buffer, piece.script);
    // Lets a font choose the letter shapes of the language, so the result depends on the language
    // at this moment.
    hb_buffer_set_language(buffer, hb_language_from_string(Font::GetLanguage().c_str(), -1));
    hb_shape(shaper, buffer, nullptr, 0);
    unsigned count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, &count);
    // From font units to multiples of the label's size: at 1000 units per em and size 1, an
    // advance of 600 becomes 0.6.
    const float unit = rich.styles[std::size_t(piece.from)].size / piece.face->GetUnitsPerEm();
    for (unsigned i = 0; i < count; ++i)
        glyphs.push_back({piece.face, infos[i].codepoint, int(infos[i].cluster),
                          Vec2(places[i].x_offset, places[i].y_offset) * unit,
                          float(places[i].x_advance) * unit});
    hb_buffer_destroy(buffer);
}

void ShapedText::FindClusters() {
    const std::u32string& text = rich.text;
    // -1 means that no glyph starts at the character, unlike 0 for a glyph without width. If "fi"
    // becomes one glyph, the i keeps -1 and joins the cluster of the f.
    std::vector<float> advances(text.size(), -1);
    for (const Glyph& glyph : glyphs) {
        float& advance = advances[std::size_t(glyph.character)];
        // Several glyphs of one character, such as a letter and its accent, add up.
        advance = std::max(advance, 0.0f) + glyph.advance;
    }
    for (std::size_t i = 0; i < text.size(); ++i) {
        const bool isLineFeed = text[i] == U'\n';
        if (advances[i] < 0 && !isLineFeed) continue; // part of the one before
        const bool mayBreak = i > 0 && !isLineFeed && MayBreak(text[i - 1], text[i]);
        // Clusters are added by rising character, which FindCluster's search needs. A line feed
        // gets one of width 0 despite having no glyph.
        clusters.push_back({int(i), std::max(advances[i], 0.0f), IsSpace(text[i]), mayBreak,
                            mayBreak && BeginsPhrase(text, i), isLineFeed});
    }
}

// The last cluster that begins at or before the character: with clusters at 0, 2 and 3, character
// 1 gives the first. It is -1 when there is none.
int ShapedText::FindCluster(int character) const {
    const auto next = std::upper_bound(clusters.begin(), clusters.end(), character,
                                       [](int c, const Cluster& cluster) { return c < cluster.character; });
    return int(next - clusters.begin()) - 1;
}

} // namespace Engine

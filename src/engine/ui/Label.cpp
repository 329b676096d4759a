/*
 * Turns a label's text into quads of glyph pictures. GetText shapes the text and keeps the result
 * until its source changes, FitInto breaks it into lines at a font size that suits the rectangle,
 * PlaceLetters and Place give each glyph its position, and Build draws them. Shaped text and lines
 * are measured in font sizes and multiplied by the size on the way out. Place reads `shaped`
 * directly, so PlaceLetters has to fit it first.
 */
#include "engine/scene/ComponentType.h"
#include "engine/text/Font.h"
#include "engine/text/GlyphAtlas.h"
#include "engine/text/TextLayout.h"
#include "engine/ui/Graphic.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <optional>

COMPONENT(Engine::Label)

namespace Engine {

static constexpr int SmallLetter = 44; // in pixels; below it, whole pixels between letters are too coarse

/// The shaped text with its lines, and what they were made from.
struct Label::Text {
    // A change in any of these makes GetText shape the text anew, which also discards its lines.
    struct Source {
        std::string text;
        bool readsTags;
        float fontSize;
        std::vector<float> spriteWidths;
        int fontVersion;
        bool operator==(const Source&) const = default;
    };
    // A change here only breaks the lines again; the shaped letters stay.
    struct Room {
        Vec2 size;
        float fontSize, minFontSize;
        bool wraps, isCentered;
        bool operator==(const Room&) const = default;
    };

    const Source source;
    const ShapedText letters;
    std::optional<Room> room;
    TextLayout lines;
    float fontSize = 0;

    explicit Text(const Source& source)
        : source(source), letters(source.readsTags ? RichText::Parse(source.text, source.fontSize)
                                                   : RichText::Plain(source.text),
                                  source.spriteWidths) {}

    /// Breaks into lines at a font size; false when they need more room.
    bool Try(float size) {
        fontSize = size;
        // The limit is in font sizes: a rectangle 300 wide at size 40 gives 7.5. `room` must be
        // set by now.
        lines = TextLayout(letters, room->wraps ? room->size.x / size : TextLayout::Unwrapped);
        const Vec2 slack = room->size * 1.0001f;
        return !lines.hasBrokenWord && lines.width * size <= slack.x && lines.height * size <= slack.y;
    }

    void FitInto(const Room& newRoom) {
        if (room == newRoom) return;
        room = newRoom;
        FindSize();
        if (room->isCentered && room->wraps && lines.lines.size() > 1) EvenOut();
    }

    /// Otherwise a single word may be left for the last line.
    void EvenOut() {
        // Halves the range eight times towards the narrowest width that keeps the number of lines
        // and breaks no word, nor a phrase if none was broken before. Lines of 10 and 2 can so
        // become about 6 and 6.
        float tooNarrow = 0, width = lines.width;
        for (int i = 0; i < 8; ++i) {
            const float middle = (tooNarrow + width) / 2;
            TextLayout narrower(letters, middle);
            const bool fits = !narrower.hasBrokenWord && narrower.hasBrokenPhrase <= lines.hasBrokenPhrase &&
                              narrower.lines.size() == lines.lines.size();
            (fits ? width : tooNarrow) = middle;
            if (fits) lines = std::move(narrower);
        }
    }

    void FindSize() {
        const float largest = room->fontSize;
        // With sizes from 40 down to 20, whole phrases are tried as far as 30, broken ones as far
        // as 20. Without a minimum there is just the one size.
        const float smallest = room->minFontSize > 0 ? std::min(room->minFontSize, largest) : largest;
        if (Try(largest) && !lines.hasBrokenPhrase) return;
        // Whole phrases are worth somewhat smaller letters.
        if (lines.hasBrokenPhrase && Shrink(std::max(smallest, 0.75f * largest), true)) return;
        // Shrink has left its own attempt in `lines`, so the full size is laid out again, broken
        // phrases now allowed. If even the smallest size fails, the text stays at that.
        if (!Try(largest)) Shrink(smallest, false);
    }

    /// Finds the largest letters that fit.
    bool Shrink(float smallest, bool keepsPhrases) {
        const auto fits = [&](float size) { return Try(size) && !(keepsPhrases && lines.hasBrokenPhrase); };
        float largest = room->fontSize;
        // `smallest` moves up to a size that fits, `largest` down to one that does not; twelve
        // halvings bring a range of 20 to about 0.005.
        for (int i = 0; i < 12 && smallest < largest; ++i) {
            const float middle = (smallest + largest) / 2;
            (fits(middle) ? smallest : largest) = middle;
        }
        // The last size tried may have failed, so the lines are made once more for the result.
        // This also tests the lower bound if nothing above it fitted.
        return fits(smallest);
    }
};

/// A letter on its way to the screen.
struct Label::Letter {
    Quad quad;
    // `fill` is null for a sprite, `outline` where none is drawn. Build reads both after all
    // letters are placed, so the atlas's entries must stay where they are until then.
    const GlyphAtlas::Glyph *fill = nullptr, *outline = nullptr;
    std::shared_ptr<Texture> sprite;
    Color color, outlineColor;
    bool isShown = true;
};

Label::Label() = default;
Label::~Label() = default;

// A reference from an earlier call is void once the source differs, as the old Text is replaced. A
// missing sprite counts with width 0, so the others keep their numbers.
Label::Text& Label::GetText() const {
    Text::Source source{text, readsTags, std::max(fontSize, 0.01f), {}, Font::GetVersion()};
    for (const auto& sprite : sprites)
        source.spriteWidths.push_back(sprite ? float(sprite->GetWidth()) / float(sprite->GetHeight()) : 0);
    if (!shaped || !(shaped->source == source)) shaped = std::make_unique<Text>(source);
    return *shaped;
}

float Label::GetPreferredWidth() const {
    // A layout of its own leaves the lines that were fitted to the rectangle alone.
    return TextLayout(GetText().letters, TextLayout::Unwrapped).width * fontSize;
}

float Label::GetPreferredHeight(float width) const {
    return TextLayout(GetText().letters, width / std::max(fontSize, 0.01f)).height * fontSize;
}

int Label::CountGlyphs() const { return int(GetText().letters.clusters.size()); }

// Gathers the stretch that the glyphs of each cluster cover, then takes the side where reading
// enters it. Two letters 10 wide give 0, 10, 20 from left to right, and 20, 10, 0 from right to
// left.
std::vector<Label::CaretPlace> Label::GetCaretPlaces() const {
    struct Span {
        float left = std::numeric_limits<float>::infinity(), right = 0;
        bool isFromRight = false;
    };
    const ShapedText& letters = GetText().letters;
    std::vector<Span> spans(letters.clusters.size());
    for (const auto& placed : TextLayout::Place(letters, {0, int(spans.size())})) {
        const ShapedText::Glyph& glyph = letters.glyphs[std::size_t(placed.glyph)];
        // The first run that ends behind the glyph holds it; this needs the runs in the order of
        // their glyphs.
        const auto run =
            std::ranges::find_if(letters.runs, [&](const auto& r) { return placed.glyph < r.lastGlyph; });
        Span& span = spans[std::size_t(letters.FindCluster(glyph.character))];
        span.left = std::min(span.left, placed.x * fontSize);
        span.right = std::max(span.right, (placed.x + glyph.advance) * fontSize);
        span.isFromRight = run->level % 2;
    }
    std::vector<CaretPlace> places;
    for (std::size_t i = 0; i < spans.size(); ++i)
        places.push_back(
            {letters.clusters[i].character, spans[i].isFromRight ? spans[i].right : spans[i].left});
    const Span last = spans.empty() ? Span{0} : spans.back();
    places.push_back({int(letters.rich.text.size()), last.isFromRight ? last.left : last.right});
    return places;
}

float Label::GetShownFontSize() const {
    Text& fitted = GetText();
    fitted.FitInto({GetRectTransform().GetSize(), std::max(fontSize, 0.01f), minFontSize, wraps,
                    align == Align::Center});
    return fitted.fontSize;
}

std::size_t Label::GetLook() const {
    // The versions belong here because the mesh holds places in the atlas. `placeLetters` is not
    // covered, hence Redraw.
    std::size_t look = LookOf(text, readsTags, fontSize, minFontSize, int(align), verticalAlign, wraps,
                              outlineColor.r, outlineColor.g, outlineColor.b, outlineColor.a, outlineWidth,
                              visibleGlyphs, Font::GetVersion(), GlyphAtlas::GetVersion());
    for (const auto& sprite : sprites) look = LookOf(look, sprite.Get());
    return look;
}

Label::Letter Label::Place(int index, Vec2 pen) const {
    const ShapedText& letters = shaped->letters;
    const ShapedText::Glyph& glyph = letters.glyphs[std::size_t(index)];
    const RichText::Style& style = letters.rich.styles[std::size_t(glyph.character)];
    const float size = shaped->fontSize, scale = GetPixelScale();
    Letter letter;
    letter.color = style.Paint(color);
    letter.outlineColor = outlineColor.WithAlpha(outlineColor.a * letter.color.a);
    // Counts clusters, so all glyphs of one letter appear together. Hidden letters still take
    // their room.
    letter.isShown = visibleGlyphs < 0 || letters.FindCluster(glyph.character) < visibleGlyphs;
    const auto place = [&](const Rect& r) {
        letter.quad.corners = {r.min, Vec2(r.min.x, r.max.y), r.max, Vec2(r.max.x, r.min.y)};
    };
    if (!glyph.face) { // a picture as high as the line's letters, in their middle
        // At height 40 the picture reaches from 5.6 below the baseline to 34.4 above it, so its
        // middle is that of capitals 28.8 high.
        const float height = size * style.size, below = (height - TextLayout::CapitalHeight * height) / 2;
        place({pen - Vec2(0, below), pen + Vec2(glyph.advance * size, height - below)});
        if (glyph.id < sprites.size()) letter.sprite = sprites[glyph.id].Share();
        letter.color = Color().WithAlpha(letter.color.a);
        letter.quad.isVisible = letter.sprite != nullptr;
        return letter;
    }
    // Sizes are in 64ths of a pixel: size 40 at scale 1.5 gives 3840.
    GlyphAtlas::Key key{glyph.face, glyph.id, std::max(1, RoundToInt(size * style.size * scale * 64))};
    key.isBold = style.isBold;
    key.isItalic = style.isItalic;
    const Vec2 exact = (pen + glyph.offset * size) * scale;
    Vec2 pixel = glm::round(exact);
    if (key.size < SmallLetter * 64) {
        // Rounded down, since the rest becomes a shift to the right in quarter pixels: 10.6 gives
        // 10 and a shift of 32.
        pixel.x = std::floor(exact.x);
        key.shift = int((exact.x - pixel.x) * 4) * 16;
    }
    letter.fill = &GlyphAtlas::Get(key);
    letter.quad.isVisible = letter.fill->texture != nullptr;
    // Set only after the fill was fetched, so that one key serves for both.
    key.outline = RoundToInt(outlineWidth * scale * 64);
    if (key.outline > 0) letter.outline = &GlyphAtlas::Get(key);
    place({(pixel + letter.fill->place.min) / scale, (pixel + letter.fill->place.max) / scale});
    return letter;
}

std::vector<Label::Letter> Label::PlaceLetters() const {
    // Called for its effect: afterwards `shaped` is up to date and fitted to the rectangle.
    GetShownFontSize();
    const float size = shaped->fontSize;
    const TextLayout& lines = shaped->lines;
    const Rect rect = GetRectTransform().GetRect();
    const float spare = rect.Size().y - lines.height * size;
    // Above the text lies none of the spare height at the top, half in the middle, all at the
    // bottom. It is negative for text that is too high, which then sticks out evenly in the
    // middle.
    const float top = rect.max.y - spare * float(1 - verticalAlign) / 2;
    std::vector<Letter> letters;
    for (std::size_t i = 0; i < lines.lines.size(); ++i) {
        const TextLayout::Line& line = lines.lines[i];
        const float left = rect.min.x + (rect.Size().x - line.width * size) * float(align) / 2;
        const float baseline = top - line.baseline * size;
        for (const auto& placed : TextLayout::Place(shaped->letters, line)) {
            letters.push_back(Place(placed.glyph, {left + placed.x * size, baseline}));
            letters.back().quad.line = int(i);
            letters.back().quad.baseline = baseline;
        }
    }
    return letters;
}

/// Where the corners of `part` come to lie when those of `whole` are moved to `corners`.
static std::array<Vec2, 4> Follow(const Rect& whole, const Rect& part, const std::array<Vec2, 4>& corners) {
    const auto at = [&](float x, float y) {
        // An outline reaches beyond its letter, so shares may leave 0 to 1: −1 to 11 around a
        // letter from 0 to 10 gives −0.1 and 1.1, and glm::mix extrapolates.
        const Vec2 share = (Vec2(x, y) - whole.min) / whole.Size();
        return glm::mix(glm::mix(corners[0], corners[3], share.x), glm::mix(corners[1], corners[2], share.x),
                        share.y);
    };
    return {at(part.min.x, part.min.y), at(part.min.x, part.max.y), at(part.max.x, part.max.y),
            at(part.max.x, part.min.y)};
}

void Label::Build(UiMesh& mesh) const {
    if (text.empty() || GetPixelScale() <= 0) return;
    std::vector<Letter> letters = PlaceLetters();
    if (placeLetters) {
        // Hidden letters and spaces are handed over, too, so an index means the same letter
        // whatever is shown; they are dropped only afterwards. Surplus quads are ignored, and
        // letters without one keep their place.
        std::vector<Quad> quads;
        for (const Letter& letter : letters) quads.push_back(letter.quad);
        placeLetters(quads);
        for (std::size_t i = 0; i < std::min(letters.size(), quads.size()); ++i) letters[i].quad = quads[i];
    }
    std::erase_if(letters, [](const Letter& letter) { return !letter.isShown || !letter.quad.isVisible; });
    mesh.isPixelExact = true;
    // All outlines lie below all letters. Those of one picture are drawn together.
    const auto draw = [&](auto getTexture, auto add) {
        std::stable_sort(letters.begin(), letters.end(),
                         [&](const Letter& a, const Letter& b) { return getTexture(a) < getTexture(b); });
        for (const Letter& letter : letters) {
            // Passes over what has no picture in this round, such as a sprite among the outlines.
            if (!getTexture(letter)) continue;
            mesh.SetTexture(getTexture(letter));
            add(letter);
        }
    };
    draw([](const Letter& l) { return l.outline ? l.outline->texture : nullptr; },
         [&](const Letter& l) {
             mesh.AddQuad(Follow(l.fill->place, l.outline->place, l.quad.corners), l.outline->uv,
                          l.outlineColor);
         });
    draw([](const Letter& l) { return l.fill ? l.fill->texture : l.sprite; },
         [&](const Letter& l) {
             mesh.AddQuad(l.quad.corners, l.fill ? l.fill->uv : Rect{{0, 0}, {1, 1}}, l.color);
         });
}

} // namespace Engine

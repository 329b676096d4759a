/*
 * Draws letters with FreeType and packs their coverage into shared textures. Get looks a key up
 * and, the first time, sends it through Draw, which makes a bitmap, and Store, which copies that
 * into a page and works out its rectangles. All of it shares one static Atlas. ForgetWhenFull
 * empties it and raises the version, after which references from Get are no longer valid and
 * letters must be asked for again.
 */
#include "engine/text/GlyphAtlas.h"

#include "engine/render/Texture.h"
#include "engine/text/FontFace.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H

#include <algorithm>
#include <map>
#include <vector>

namespace Engine {

namespace {

constexpr int PageSize = 512, Gap = 1;
// A threshold for ForgetWhenFull and no hard limit: FindPage goes on adding pages during a frame.
constexpr std::size_t MostPages = 24;

/// Filled in rows, from the bottom up.
struct Page {
    std::shared_ptr<Texture> texture;
    int size, x = Gap, y = Gap, rowHeight = 0;

    explicit Page(int size) : size(size) {
        Picture picture(size, size);
        // White with no alpha everywhere, so Store has only the alpha to write.
        for (std::size_t i = 0; i < picture.pixels.size(); ++i) picture.pixels[i] = i % 4 == 3 ? 0 : 255;
        texture = std::make_shared<Texture>(std::move(picture));
        texture->hasMipmaps = false;
    }
    /// Where the next letter goes; false when there is no room for it.
    bool MakeRoom(int width, int height) {
        const bool fitsRow = x + width + Gap <= size;
        const int rowY = fitsRow ? y : y + rowHeight + Gap;
        if (width + 2 * Gap > size || rowY + height + Gap > size) return false;
        if (fitsRow) return true;
        x = Gap;
        y = rowY;
        rowHeight = 0;
        return true;
    }
};

struct Atlas {
    // A map keeps its entries in place as it grows, so Get can hand out references.
    std::map<GlyphAtlas::Key, GlyphAtlas::Glyph> glyphs;
    std::vector<Page> pages;
    FT_Stroker stroker = nullptr;
    int version = 1;

    // Asking for the library here also makes it outlive the stroker.
    Atlas() { FT_Stroker_New(FontFace::GetLibrary(), &stroker); }
    ~Atlas() { FT_Stroker_Done(stroker); }
};

Atlas& SharedAtlas() {
    static Atlas atlas;
    return atlas;
}

/// The letter's coverage, or that of its outline.
FT_Glyph Draw(const GlyphAtlas::Key& key) {
    FT_Face face = key.face->GetOutlines();
    // At 72 dots per inch a point is a pixel, so a size of 1280 means 20 pixels.
    if (!face || FT_Set_Char_Size(face, 0, key.size, 72, 72)) return nullptr;
    if (FT_Load_Glyph(face, key.glyph, FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP)) return nullptr;
    if (face->glyph->format != FT_GLYPH_FORMAT_OUTLINE) return nullptr;
    FT_Outline& shape = face->glyph->outline;
    // A dot inside the zero helps programmers only.
    if (shape.n_contours == 3 && key.glyph == FT_Get_Char_Index(face, '0')) {
        // Takes the dot to be the last contour. Contours hold the index of their last point: if
        // the second ends at 23, 24 points remain.
        shape.n_contours = 2;
        shape.n_points = short(shape.contours[1] + 1);
    }
    // One pixel of extra weight at 24 pixels: 1536 / 24 = 64.
    if (key.isBold) FT_Outline_Embolden(&shape, key.size / 24);
    // In 16.16 fixed point: x grows by about 0.215 of y, so a point 20 pixels up moves 4.3 to the
    // right and the baseline stays.
    const FT_Matrix slant{0x10000, 0x3700, 0, 0x10000};
    if (key.isItalic) FT_Outline_Transform(&shape, &slant);
    FT_Outline_Translate(&shape, key.shift, 0);
    FT_Glyph glyph = nullptr;
    if (FT_Get_Glyph(face->glyph, &glyph)) return nullptr;
    if (key.outline > 0) {
        FT_Stroker_Set(SharedAtlas().stroker, key.outline, FT_STROKER_LINECAP_ROUND,
                       FT_STROKER_LINEJOIN_ROUND, 0);
        FT_Glyph_Stroke(&glyph, SharedAtlas().stroker, true);
    }
    // On success the bitmap replaces the outline glyph; on failure the old one is still ours to
    // release.
    if (FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, true)) {
        FT_Done_Glyph(glyph);
        return nullptr;
    }
    return glyph;
}

Page& FindPage(int width, int height) {
    auto& pages = SharedAtlas().pages;
    for (Page& page : pages)
        if (page.MakeRoom(width, height)) return page;
    // A letter too large for a usual page gets its own size: 600 by 40 makes a page of 602. The
    // reference holds until another page is added.
    Page& page = pages.emplace_back(std::max({PageSize, width + 2 * Gap, height + 2 * Gap}));
    page.MakeRoom(width, height);
    return page;
}

GlyphAtlas::Glyph Store(const FT_BitmapGlyphRec& drawn) {
    const FT_Bitmap& bitmap = drawn.bitmap;
    const int width = int(bitmap.width), height = int(bitmap.rows);
    if (width == 0 || height == 0) return {};
    Page& page = FindPage(width, height);
    Picture& picture = page.texture->Change({page.x, page.y, width, height});
    for (int row = 0; row < height; ++row) // the bitmap begins at the top
        for (int column = 0; column < width; ++column)
            picture.At(page.x + column, page.y + height - 1 - row)[3] =
                bitmap.buffer[row * bitmap.pitch + column];
    // The place is measured from the baseline: a top of 15 and a height of 20 put the bottom at
    // -5.
    const Vec2 corner(page.x, page.y), size(width, height), bottomLeft(drawn.left, drawn.top - height);
    page.x += width + Gap;
    page.rowHeight = std::max(page.rowHeight, height);
    const auto side = float(page.size);
    return {page.texture, {corner / side, (corner + size) / side}, {bottomLeft, bottomLeft + size}};
}

} // namespace

const GlyphAtlas::Glyph& GlyphAtlas::Get(const Key& key) {
    // The empty entry goes in first and stays if drawing fails, so spaces and missing letters
    // aren't tried again.
    const auto [place, isNew] = SharedAtlas().glyphs.try_emplace(key);
    if (!isNew) return place->second;
    if (FT_Glyph drawn = Draw(key)) {
        place->second = Store(*reinterpret_cast<FT_BitmapGlyph>(drawn));
        FT_Done_Glyph(drawn);
    }
    return place->second;
}

void GlyphAtlas::ForgetWhenFull() {
    if (SharedAtlas().pages.size() <= MostPages) return;
    // Whoever still shows the old letters keeps their pictures until it has drawn itself anew.
    SharedAtlas().glyphs.clear();
    SharedAtlas().pages.clear();
    ++SharedAtlas().version;
}

int GlyphAtlas::GetVersion() { return SharedAtlas().version; }

} // namespace Engine

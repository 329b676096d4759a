/*
 * Opens one face of a font file on first use and keeps it twice: as a FreeType face for drawing
 * and as a HarfBuzz font for shaping. The getters and Has go through Open, which makes a single
 * attempt. Without the file both stay null and Has answers false.
 */
#include "engine/text/FontFace.h"

#include "engine/core/Log.h"

#include <ft2build.h>
#include <hb.h>
#include FT_FREETYPE_H

#include <set>

namespace Engine {

static const std::string FontsFolder = "/usr/share/fonts/";

FT_Library FontFace::GetLibrary() {
    // Made by the first caller and released at the program's end, after the static objects that
    // called this in their constructors.
    static const struct Library {
        FT_Library freetype = nullptr;
        Library() { FT_Init_FreeType(&freetype); }
        ~Library() { FT_Done_FreeType(freetype); }
    } shared;
    return shared.freetype;
}

FontFace::FontFace(std::string file, int index, std::string package)
    : file(std::move(file)), package(std::move(package)), index(index) {
    GetLibrary(); // so that it outlives the face
}

FontFace::~FontFace() {
    if (shaper) hb_font_destroy(shaper);
    if (outlines) FT_Done_Face(outlines);
}

void FontFace::Open() {
    // Set before the attempt, so a missing file isn't looked for again with each letter.
    isOpened = true;
    const std::string path = FontsFolder + file;
    if (FT_New_Face(GetLibrary(), path.c_str(), index, &outlines)) {
        outlines = nullptr;
        // One warning for each package: the four faces of fonts-noto-cjk share theirs.
        static std::set<std::string> reported;
        if (reported.insert(package).second)
            Log::Warning("some letters can't be shown: the package " + package + " is missing");
        return;
    }
    hb_blob_t* blob = hb_blob_create_from_file(path.c_str());
    hb_face_t* face = hb_face_create(blob, unsigned(index));
    shaper = hb_font_create(face);
    // The font holds its own reference to the face, and the face to the blob, so ours can go.
    hb_face_destroy(face);
    hb_blob_destroy(blob);
}

FT_Face FontFace::GetOutlines() {
    if (!isOpened) Open();
    return outlines;
}

hb_font_t* FontFace::GetShaper() {
    if (!isOpened) Open();
    return shaper;
}

float FontFace::GetUnitsPerEm() {
    return GetShaper() ? float(hb_face_get_upem(hb_font_get_face(shaper))) : 1000;
}

bool FontFace::Has(char32_t letter) {
    hb_codepoint_t glyph = 0;
    return GetShaper() && hb_font_get_nominal_glyph(shaper, letter, &glyph);
}

} // namespace Engine

#pragma once

#include <string>

typedef struct FT_FaceRec_* FT_Face;
typedef struct FT_LibraryRec_* FT_Library;
struct hb_font_t;

namespace Engine {

/// One face of one font file; opened when it is first asked for something.
class FontFace final {
public:
    /// A file below the system's fonts folder, and the package that brings it.
    FontFace(std::string file, int index, std::string package);
    ~FontFace();
    FontFace(const FontFace&) = delete;

    bool Has(char32_t letter);
    /// Null when the file is missing.
    FT_Face GetOutlines();
    /// Measures in units, of which UnitsPerEm make one font size.
    hb_font_t* GetShaper();
    float GetUnitsPerEm();

    static FT_Library GetLibrary();

private:
    void Open();

    std::string file, package;
    int index;
    bool isOpened = false;
    FT_Face outlines = nullptr;
    hb_font_t* shaper = nullptr;
};

} // namespace Engine

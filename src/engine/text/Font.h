#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class FontFace;

/// The fonts of the program. Each word comes from the first face that has all its letters: the title face (it
/// writes the numbers, too), the one for Cyrillic and Greek, then that of the current language, then all
/// others.
class Font final {
public:
    /// "ja", "ko", "zh-Hans", "zh-Hant", "ar", "hi", …: whose letter shapes come first. A bare "zh" means the
    /// simplified ones.
    static void SetLanguage(std::string language);
    static const std::string& GetLanguage();
    /// Counts up when texts must be laid out anew.
    static int GetVersion();

    /// The face for each character of a text.
    static std::vector<FontFace*> Choose(std::u32string_view text);
};

} // namespace Engine

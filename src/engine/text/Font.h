#pragma once

#include <string>
#include <vector>

namespace Engine {

/// The fonts of the program. Each letter comes from the first face that has it; the title face first, then
/// that of the current language, then all the others.
class Font final {
public:
    /// "ja", "ko", "zh", "ar", "hi", …: whose letter shapes come first.
    static void SetLanguage(std::string language);
    static const std::string& GetLanguage();
    /// Counts up when texts must be laid out anew.
    static int GetVersion();
};

} // namespace Engine

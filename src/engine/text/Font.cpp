#include "engine/text/Font.h"

namespace Engine {

namespace {
std::string currentLanguage = "en";
int version = 1;
} // namespace

void Font::SetLanguage(std::string language) {
    if (language == currentLanguage) return;
    currentLanguage = std::move(language);
    ++version;
}

const std::string& Font::GetLanguage() { return currentLanguage; }
int Font::GetVersion() { return version; }

} // namespace Engine

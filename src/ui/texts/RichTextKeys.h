#pragma once

#include "engine/math/Math.h"
#include "foundation/Vocabulary.h"

#include <string>

/// Parts of texts with tags.
namespace View::RichTextKeys {

inline constexpr char ARROW_RIGHT[] = "<sprite=0>";

/// "<color=#RRGGBB>{0}</color>", to be filled with a text.
std::string GetColorPattern(const Color& color);
std::string GetColoredText(const std::string& text, const Color& color);
/// Takes "FF0000" and "#FF0000".
std::string GetColoredText(const std::string& text, std::string colorText);
/// "first" to "tenth"; empty for other numbers.
std::string GetOrdinalNumber(int number);

} // namespace View::RichTextKeys

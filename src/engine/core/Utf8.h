#pragma once

#include <string>
#include <string_view>

namespace Engine {

/// The characters of a text; a byte that belongs to none becomes U+FFFD.
std::u32string FromUtf8(std::string_view text);
std::string ToUtf8(std::u32string_view characters);
void AppendUtf8(std::string& text, char32_t character);

} // namespace Engine

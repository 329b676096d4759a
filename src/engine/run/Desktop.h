#pragma once

#include <string>
#include <vector>

/// What the desktop does for the program. Offscreen there is none.
namespace Engine::Desktop {

/// Shows a web address, or the file of a path, with the program that the user has for it. Without a desktop
/// it is only logged.
void OpenAddress(const std::string& address);

/// What the user likes to read, as "de" or "pt_BR", the best first.
std::vector<std::string> GetLanguages();

/// What was copied last, here or in another program. Offscreen only the program itself copies.
std::string GetClipboard();
void SetClipboard(const std::string& text);

} // namespace Engine::Desktop

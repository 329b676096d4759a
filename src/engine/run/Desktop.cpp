/*
 * Wraps SDL's links, languages and clipboard, and asks first whether there is a desktop, so that
 * offscreen runs neither touch the user's machine nor depend on it.
 */
#include "engine/run/Desktop.h"

#include "engine/core/Log.h"

#include <SDL.h>

#include <memory>
#include <string_view>

namespace Engine::Desktop {

// The driver is null until SDL's video is set up, which counts as no desktop.
static bool IsThere() {
    const char* driver = SDL_GetCurrentVideoDriver();
    return driver && std::string_view(driver) != "offscreen";
}

void OpenAddress(const std::string& address) {
    if (!IsThere()) return Log::Info("Would open " + address);
    if (SDL_OpenURL(address.c_str()) != 0) Log::Error(address + " can't be opened: " + SDL_GetError());
}

std::vector<std::string> GetLanguages() {
    std::vector<std::string> languages;
    if (!IsThere()) return languages;
    // The caller owns SDL's list and frees it as one block.
    const std::unique_ptr<SDL_Locale, decltype(&SDL_free)> locales(SDL_GetPreferredLocales(), &SDL_free);
    // An entry without a language ends the list; a null list gives no languages.
    for (const SDL_Locale* locale = locales.get(); locale && locale->language; ++locale)
        languages.push_back(locale->language + (locale->country ? '_' + std::string(locale->country) : ""));
    return languages;
}

// Stands in for the clipboard offscreen.
static std::string& OwnClipboard() {
    static std::string text;
    return text;
}

std::string GetClipboard() {
    if (!IsThere()) return OwnClipboard();
    const std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), &SDL_free);
    return text ? text.get() : "";
}

void SetClipboard(const std::string& text) {
    OwnClipboard() = text;
    if (IsThere() && SDL_SetClipboardText(text.c_str()) != 0)
        Log::Error(std::string("The text can't be copied: ") + SDL_GetError());
}

} // namespace Engine::Desktop

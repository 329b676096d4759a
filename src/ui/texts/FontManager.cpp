/*
 * Sets the font's language once the service is initialized, by an object that waits in the world
 * and destroys itself after that single job. A later change goes through ChangeLanguage, which
 * doesn't touch that object. Both end in UpdateFontByLanguage, which needs an existing service.
 */
#include "ui/texts/FontManager.h"

#include "engine/scene/World.h"
#include "engine/text/Font.h"
#include "foundation/app/QorApp.h"
#include "foundation/logging/Logging.h"
#include "foundation/service/ApiService.h"

#include <boost/describe/enum_to_string.hpp>

namespace QorCommon {

void FontManager::InitializeOnLoad(World& world) { world.Create("FontManager").Add<FontManager>(); }

void FontManager::Update(float) {
    if (!ApiService::Instance() || !ApiService::Instance()->IsInitialized()) return;
    UpdateFontByLanguage();
    GetObject().Destroy();
}

void FontManager::UpdateFontByLanguage() {
    const QorLanguage language = ApiService::Instance()->GetCurrentLanguage();
    CustomDebug::Log("Selected language: " + std::string(boost::describe::enum_to_string(language, "")));
    Font::SetLanguage(std::string(GetLanguageCode(language)));
}

void FontManager::ChangeLanguage(QorLanguage language) {
    QorApp::SetNewLanguage(language);
    // Has to come before the font, which reads the language back from the service. Without a
    // service the font stays as it is.
    if (ApiService::Instance()) ApiService::Instance()->ChangeLanguage(language);
    CustomDebug::Log("Language changed on " + std::string(boost::describe::enum_to_string(language, "")));
    if (ApiService::Instance()) UpdateFontByLanguage();
}

} // namespace QorCommon

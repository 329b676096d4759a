/*
 * Offers the languages in a dropdown and, on a click, hands the choice to FontManager and then
 * reloads the game.
 */
#include "devtools/debug/ChangeLanguageComponent.h"

#include "app/shell/StaticInitializer.h"
#include "devtools/debug/EnumNames.h"
#include "foundation/service/ApiService.h"
#include "ui/texts/FontManager.h"

COMPONENT(DebugElements::ChangeLanguageComponent)

namespace DebugElements {

void ChangeLanguageComponent::Created() {
    languagesDropdown->SetOptions(NamesOf<QorLanguage>(), int(ApiService::Instance()->GetCurrentLanguage()));
    clicks = changeLanguageButton->OnClick.Subscribe([this](CustomButton&) {
        // The index is cast straight to QorLanguage, so the options must stand in enum order.
        FontManager::ChangeLanguage(QorLanguage(languagesDropdown->GetValue()));
        Game::StaticInitializer::ReloadGame();
    });
}

} // namespace DebugElements

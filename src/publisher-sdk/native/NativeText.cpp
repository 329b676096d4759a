/*
 * Looks a key up in the shipped texts for the current language and copies the result into the
 * label of the same object.
 */
#include "publisher-sdk/native/NativeText.h"

#include "engine/scene/ComponentType.h"
#include "engine/text/Font.h"
#include "foundation/service/LocalizedTexts.h"

COMPONENT(NuviKitInternal::NativeText)

namespace NuviKitInternal {

std::string NativeText::Get(const std::string& key) {
    return QorCommon::LocalizedTexts::Shipped().Get(key, Engine::Font::GetLanguage());
}

void NativeText::Update(float) {
    // A changed key or a changed language, either one, leads to a new lookup.
    if (shownKey == key && shownLanguage == Engine::Font::GetLanguage()) return;
    shownKey = key;
    shownLanguage = Engine::Font::GetLanguage();
    GetObject().Get<Engine::Label>()->text = Get(key);
}

} // namespace NuviKitInternal

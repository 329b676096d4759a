/*
 * Keeps the race's progress as one object under a single key; Load hands out a separate copy, so
 * changes to it last only once Save is called.
 */
#include "meta/race/DaduvivorUvavazEventSavings.h"

#include "foundation/prefs/SavedObjects.h"

namespace Game::Savings {

DaduvivorUvavazEventSavings DaduvivorUvavazEventSavings::Load() {
    return CustomPlayerPrefs::GetObjectValue<DaduvivorUvavazEventSavings>(SAVE_KEY);
}

void DaduvivorUvavazEventSavings::Save() const {
    CustomPlayerPrefs::SetObjectValue(SAVE_KEY, *this, false, /*shouldUseEngineJson*/ true);
}

} // namespace Game::Savings

/*
 * Keeps all streak data as one object in the player prefs, read and written under the same key.
 */
#include "app/flow/StreakSavings.h"

#include "foundation/prefs/SavedObjects.h"

namespace Game {

IStreakSavings::Data StreakSavings::Load() const { return CustomPlayerPrefs::GetObjectValue<Data>(SAVE_KEY); }

void StreakSavings::Save(const Data& data) {
    CustomPlayerPrefs::SetObjectValue(SAVE_KEY, data, false, /*shouldUseEngineJson*/ true);
}

} // namespace Game

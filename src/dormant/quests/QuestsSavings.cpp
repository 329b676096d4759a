/*
 * Loads the progress in the main line when constructed, and writes index and quest data back as
 * one object on each change.
 */
#include "dormant/quests/QuestsSavings.h"

#include "foundation/prefs/SavedObjects.h"

namespace Game::Savings {

QuestsSavings::QuestsSavings() : data(CustomPlayerPrefs::GetObjectValue<QuestsSavingData>(QUESTS_SAVINGS)) {}

void QuestsSavings::SetCurrentQuest(int index, std::string saveData) {
    data = {index, std::move(saveData)};
    CustomPlayerPrefs::SetObjectValue(QUESTS_SAVINGS, data, true, true);
}

} // namespace Game::Savings

/*
 * Lists the running quests by plain pointer and raises its events after the list has changed, so
 * listeners already see the new state. An owner must remove a quest before destroying it.
 */
#pragma once

#include "dormant/quests/IQuest.h"

#include <algorithm>

namespace Core::Quests {

/// The quests that run now. They belong to others.
class QuestsContainer final {
public:
    Event<IQuest&> OnQuestAdded;
    Event<IQuest&> OnQuestRemoved;

    void AddQuest(IQuest& quest) {
        allQuests.push_back(&quest);
        OnQuestAdded.Raise(quest);
    }
    void RemoveQuest(IQuest& quest) {
        const auto found = std::ranges::find(allQuests, &quest);
        // A quest that is not listed ends here, without an event.
        if (found == allQuests.end()) return;
        allQuests.erase(found);
        OnQuestRemoved.Raise(quest);
    }
    const std::vector<IQuest*>& AllQuests() const { return allQuests; }

private:
    std::vector<IQuest*> allQuests;
};

} // namespace Core::Quests

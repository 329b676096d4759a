/*
 * Runs the quest at the saved index and moves the save on by one whenever a quest completes.
 * Initialize ends whatever runs, starts what the save points to, and repeats while quests turn out
 * to be complete at once. Later completions come back to it through the subscription made in
 * Listen.
 */
#include "dormant/quests/SequencedQuestsManager.h"

namespace Core::Quests {

void SequencedQuestsManager::Initialize() {
    while (!StartSavedQuest()) SaveNextQuest();
}

/// False when that quest is complete as soon as it starts: then the next one takes its turn.
bool SequencedQuestsManager::StartSavedQuest() {
    // Held until the function returns, so listeners of OnQuestChanged still get a live previous
    // quest.
    const std::unique_ptr<IQuest> previous = EndCurrentQuest();
    const int index = questsSaving.CurrentQuestIndex();
    // With 3 quests, index 3 means the line is finished; returning true ends the loop in
    // Initialize.
    if (index < 0 || index >= int(config.QuestCreators.size())) {
        OnQuestChanged.Raise(previous.get(), nullptr);
        return true;
    }
    currentQuest = config.QuestCreators[std::size_t(index)]->Create();
    currentQuest->StartQuest(questsSaving.CurrentQuestSaveData());
    const bool isCompleted = currentQuest->IsCompleted();
    if (!isCompleted) Listen();
    OnQuestChanged.Raise(previous.get(), currentQuest.get());
    return !isCompleted;
}

void SequencedQuestsManager::Listen() {
    questsContainer.AddQuest(*currentQuest);
    completion = currentQuest->OnCompleted.Subscribe([this] {
        SaveNextQuest();
        Initialize();
    });
    auto* savable = dynamic_cast<ISavableQuest*>(currentQuest.get());
    if (!savable) return;
    saveDataChanges = savable->OnSaveDataChanged.Subscribe([this, savable] {
        questsSaving.SetCurrentQuest(questsSaving.CurrentQuestIndex(), savable->GetSaveData());
    });
}

std::unique_ptr<IQuest> SequencedQuestsManager::EndCurrentQuest() {
    // Both subscriptions end before the quest they listen to is handed away.
    saveDataChanges.End();
    completion.End();
    auto ended = std::move(currentQuest);
    if (ended) questsContainer.RemoveQuest(*ended);
    return ended;
}

void SequencedQuestsManager::SaveNextQuest() {
    questsSaving.SetCurrentQuest(questsSaving.CurrentQuestIndex() + 1, "");
}

} // namespace Core::Quests

#pragma once

#include "dormant/quests/QuestsContainer.h"
#include "dormant/quests/QuestsSavings.h"

namespace Core::Quests {

/// Leads through a line of quests, one after another, and goes on where the player was.
class SequencedQuestsManager final {
public:
    using QuestsSavings = Game::Savings::QuestsSavings;

    /// The previous one is gone after that. Either may be null: before the first, and when the line is
    /// finished.
    Event<IQuest* /*previous*/, IQuest* /*current*/> OnQuestChanged;

    /// All of them must outlive it.
    SequencedQuestsManager(QuestsContainer& questsContainer, const QuestsConfig& config,
                           QuestsSavings& questsSaving)
        : questsContainer(questsContainer), config(config), questsSaving(questsSaving) {}
    ~SequencedQuestsManager() { Dispose(); }

    void Initialize();
    void Dispose() { EndCurrentQuest(); }

    IQuest* CurrentQuest() const { return currentQuest.get(); }

private:
    bool StartSavedQuest();
    void Listen();
    std::unique_ptr<IQuest> EndCurrentQuest();
    void SaveNextQuest();

    QuestsContainer& questsContainer;
    const QuestsConfig& config;
    QuestsSavings& questsSaving;
    std::unique_ptr<IQuest> currentQuest;
    Subscription completion, saveDataChanges;
};

} // namespace Core::Quests

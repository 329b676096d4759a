#pragma once

#include "dormant/quests/SequencedQuestsManager.h"

namespace Core::Quests {

/// The quests of the player: so far there is only the main line.
class AllQuestsManager final {
public:
    /// Both must outlive it.
    AllQuestsManager(const QuestsConfig& mainQuestsConfig, Game::Savings::QuestsSavings& mainQuestsSaving)
        : mainQuestsManager(questsContainer, mainQuestsConfig, mainQuestsSaving) {}

    void StartQuests() { mainQuestsManager.Initialize(); }
    void Dispose() { mainQuestsManager.Dispose(); }

    Core::Quests::QuestsContainer& QuestsContainer() { return questsContainer; }
    IQuest* CurrentMainQuest() const { return mainQuestsManager.CurrentQuest(); }
    Event<IQuest*, IQuest*>& OnMainQuestChanged() { return mainQuestsManager.OnQuestChanged; }

private:
    Core::Quests::QuestsContainer questsContainer;
    SequencedQuestsManager mainQuestsManager;
};

} // namespace Core::Quests

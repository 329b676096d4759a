#pragma once

#include "foundation/Vocabulary.h"

#include <boost/describe/class.hpp>
#include <string>

namespace Game::Savings {

/// How far the player is in the main line of quests.
class QuestsSavings final {
public:
    static constexpr char QUESTS_SAVINGS[] = "quests_savings";

    QuestsSavings();

    int CurrentQuestIndex() const { return data.currentMainQuestIndex; }
    const std::string& CurrentQuestSaveData() const { return data.saveData; }
    /// Both are written together: a killed game never gives a quest what belongs to the one before.
    void SetCurrentQuest(int index, std::string saveData);

private:
    struct QuestsSavingData {
        int currentMainQuestIndex = 0;
        std::string saveData;
        BOOST_DESCRIBE_CLASS(QuestsSavingData, (), (currentMainQuestIndex, saveData), (), ())
    } data;
};

} // namespace Game::Savings

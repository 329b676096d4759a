/*
 * Plays a chain of quests through several short games that share one store, and compares the
 * events, the last quest and the saved text. Each game loads its savings anew, starts the quests,
 * steps the current one and disposes the manager, so whatever carries over has passed through the
 * store. The quests count steps, and a creator per quest makes a fresh one for each game.
 */
#include "dormant/quests/AllQuestsManager.h"
#include "foundation/prefs/CustomPlayerPrefs.h"

#include <gtest/gtest.h>

using namespace Core::Quests;
using Game::Savings::QuestsSavings;
using QorCommon::CustomPlayerPrefs;

namespace {

/// Is done after so many steps.
class Steps final : public IQuest, public ISavableQuest {
public:
    Steps(std::string name, int needed) : name(std::move(name)), needed(needed) {}
    Core::Quests::QuestType QuestType() const override { return QuestType::KillUnits; }
    bool IsCompleted() const override { return count >= needed; }
    // Empty data means a quest that has not been played yet. Starting raises no event even if the
    // quest is complete already, so the manager has to ask IsCompleted itself.
    void StartQuest(const std::string& saveData) override {
        count = saveData.empty() ? 0 : std::stoi(saveData);
    }
    std::string GetSaveData() const override { return std::to_string(count); }
    void Step() {
        ++count;
        // Progress is announced before completion. Completion makes the manager move on to the
        // next quest, so nothing may follow it that counts on this one still being current.
        OnSaveDataChanged.Raise();
        if (IsCompleted()) OnCompleted.Raise();
    }
    const std::string name;

private:
    const int needed;
    int count = 0;
};

struct StepsCreator final : IQuestCreator {
    StepsCreator(std::string name, int needed) : name(std::move(name)), needed(needed) {}
    std::unique_ptr<IQuest> Create() const override { return std::make_unique<Steps>(name, needed); }
    const std::string name;
    const int needed;
};

class QuestsTest : public testing::Test {
protected:
    Engine::SavedValues store;
    QuestsConfig config;
    std::vector<std::string> events;

    // Must happen before any savings are created, since they are read from this store. It is unset
    // again because the store dies with the test.
    QuestsTest() { CustomPlayerPrefs::SetStore(&store); }
    ~QuestsTest() override { CustomPlayerPrefs::SetStore(nullptr); }

    static std::string NameOf(const IQuest* quest) {
        // Also used for the previous quest in a change, so that quest must still exist when the
        // change is announced, although its removal was announced before.
        return quest ? dynamic_cast<const Steps&>(*quest).name : "none";
    }
    std::string Stored() { return store.GetString("quests_savings", "nothing"); }

    /// A game from its start to its end, in which the running quest goes on by so many steps.
    std::string Play(int steps) {
        events.clear();
        QuestsSavings saving;
        AllQuestsManager quests(config, saving);
        const auto change = quests.OnMainQuestChanged().Subscribe([&](IQuest* previous, IQuest* current) {
            events.push_back(NameOf(previous) + " > " + NameOf(current));
        });
        const auto added = quests.QuestsContainer().OnQuestAdded.Subscribe(
            [&](IQuest& quest) { events.push_back("+" + NameOf(&quest)); });
        const auto removed = quests.QuestsContainer().OnQuestRemoved.Subscribe(
            [&](IQuest& quest) { events.push_back("-" + NameOf(&quest)); });
        quests.StartQuests();
        // The current quest is fetched anew for every step because a step may have replaced it.
        // The loop also ends when no quest is left.
        for (; steps > 0 && quests.CurrentMainQuest(); --steps)
            dynamic_cast<Steps&>(*quests.CurrentMainQuest()).Step();
        const std::string last = NameOf(quests.CurrentMainQuest());
        // Disposing while the listeners are still subscribed records the removal of the running
        // quest.
        quests.Dispose();
        return last;
    }
};

TEST_F(QuestsTest, FollowEachOtherAndGoOnAfterARestart) {
    config.QuestCreators = {std::make_shared<StepsCreator>("A", 2), std::make_shared<StepsCreator>("B", 3)};
    EXPECT_EQ(Play(0), "A");
    // Starting alone saves nothing. The store is written once a quest has moved on.
    EXPECT_EQ(Stored(), "nothing");
    EXPECT_EQ(Play(3), "B");
    EXPECT_EQ(events, (std::vector<std::string>{"+A", "none > A", "-A", "+B", "A > B", "-B"}));
    // Two of the three steps finish A and the third goes to B, so B, at index 1, is saved with a
    // count of 1. The next game needs just two more steps to finish it.
    EXPECT_EQ(Stored(), R"({"currentMainQuestIndex":1,"saveData":"1"})");
    EXPECT_EQ(Play(2), "none");
    EXPECT_EQ(events, (std::vector<std::string>{"+B", "none > B", "-B", "B > none"}));
    // An index equal to the number of quests means that all are done, and a further game starts
    // with none.
    EXPECT_EQ(Stored(), R"({"currentMainQuestIndex":2,"saveData":""})");
    EXPECT_EQ(Play(1), "none");
}

TEST_F(QuestsTest, ThoseThatAreCompleteAlreadyMakeWay) {
    // The number is large so that a chain in which each completed quest starts the next by a
    // nested call would go dangerously deep into the stack.
    for (int i = 0; i < 20000; ++i) config.QuestCreators.push_back(std::make_shared<StepsCreator>("done", 0));
    config.QuestCreators.push_back(std::make_shared<StepsCreator>("last", 1));
    EXPECT_EQ(Play(0), "last");
    EXPECT_EQ(events[0], "none > done");
    EXPECT_EQ(events[1], "done > done");
    // Quests complete from the start are announced as current but never added to the container.
    // The 20000 of them therefore give 20000 events, and the first addition comes right after.
    EXPECT_EQ(events[20000], "+last");
    EXPECT_EQ(events[20001], "done > last");
}

TEST_F(QuestsTest, DamagedSavingsBeginAnewAndAreKeptAside) {
    config.QuestCreators = {std::make_shared<StepsCreator>("A", 2)};
    for (const char* damaged : {R"({"currentMainQuestInd)", "null", "[1]"}) {
        // Clears the copy kept aside in the round before, so each round proves its own.
        store.DeleteAll();
        store.SetString("quests_savings", damaged);
        EXPECT_EQ(Play(0), "A") << damaged;
        EXPECT_EQ(store.GetString("quests_savings_damaged"), damaged);
    }
}

} // namespace

/*
 * Turns authored records into quests that count reported happenings, and shows the running quest
 * on a panel. CreateGridQuests wraps each record in a creator; a quest listens to the shared
 * happenings once it is started and raises its save, progress and completion events from there.
 * The panel follows changes of the main quest, queues the finished ones and celebrates them one at
 * a time before it returns to live progress. The happenings are held by reference throughout, so
 * they must outlive the config and its quests.
 */
#include "samples/GridQuests.h"

#include "engine/core/Numbers.h"
#include "engine/scene/RecordFile.h"
#include "foundation/sound/SoundManager.h"

COMPONENT(GridQuestPanel)

using namespace QorCommon;
using namespace Core::Quests;

namespace {

struct QuestsFile {
    std::vector<GridQuest> quests;
    BOOST_DESCRIBE_CLASS(QuestsFile, (), (quests), (), ())
};

class CountingQuest final : public IQuest, public ISavableQuest, public IQuestProgress {
public:
    CountingQuest(const GridQuest& quest, GridHappenings& happenings)
        : quest(quest), happenings(happenings) {}

    Core::Quests::QuestType QuestType() const override { return quest.type; }
    bool IsCompleted() const override { return count >= quest.needed; }
    // Capped for display: a count of 7 with 5 needed reads as 5, while the save data keeps 7.
    float Current() const override { return float(std::min(count, quest.needed)); }
    float Needed() const override { return float(quest.needed); }
    std::string GetSaveData() const override { return std::to_string(count); }
    std::vector<const IQuestViewComponent*> ViewComponents() const override { return {&quest}; }

    void StartQuest(const std::string& saveData) override {
        count = RoundToInt(ReadNumber(saveData).value_or(0));
        // Levels bought before the quest began count too: saved 2 with the stat at level 4 starts
        // at 4.
        if (quest.type == QuestType::UpgradeStatToLevel)
            count = std::max(count, happenings.getStatLevel(quest.stat));
        changes = happenings.OnHappened.Subscribe([this](auto type, const std::string& stat, int amount) {
            if (type == quest.type && stat == quest.stat) Count(amount);
        });
    }

private:
    /// Levels and numbers are reached, all else adds up.
    void Count(int amount) {
        const bool isReached =
            quest.type == QuestType::UpgradeStatToLevel || quest.type == QuestType::ReachLevel;
        // With a count of 3 and an amount of 5, a reached level gives 5 and a sum gives 8. A level
        // lower than the count leaves it as it is, and then no event is raised.
        const int before = std::exchange(count, isReached ? std::max(count, amount) : count + amount);
        if (count == before) return;
        OnSaveDataChanged.Raise();
        OnProgressChanged.Raise();
        if (IsCompleted()) OnCompleted.Raise();
    }

    // Refers to the creator's copy, so the creator must outlive the quest.
    const GridQuest& quest;
    GridHappenings& happenings;
    Subscription changes;
    int count = 0;
};

struct CountingQuestCreator final : IQuestCreator {
    CountingQuestCreator(GridQuest quest, GridHappenings& happenings)
        : quest(std::move(quest)), happenings(happenings) {}
    std::unique_ptr<IQuest> Create() const override {
        return std::make_unique<CountingQuest>(quest, happenings);
    }
    const GridQuest quest;
    GridHappenings& happenings;
};

} // namespace

QuestsConfig CreateGridQuests(GridHappenings& happenings) {
    QuestsConfig config;
    const auto file = LoadRecord<QuestsFile>("quests", "samples/grid/quests");
    for (const GridQuest& quest : file->quests)
        config.QuestCreators.push_back(std::make_shared<CountingQuestCreator>(quest, happenings));
    return config;
}

void GridQuestPanel::Follow(AllQuestsManager& followed) {
    quests = &followed;
    ShowNext();
    // ShowProgress reads whichever quest is current, so the old quest's subscription ends before
    // anything else. During a celebration the finished quest only waits in the queue, and the end
    // of that celebration picks it up.
    changes = quests->OnMainQuestChanged().Subscribe([this](IQuest* previous, IQuest*) {
        progress.End();
        if (!previous) return;
        done.push_back(previous->GetQuestViewComponent<GridQuest>());
        if (!isCelebrating) ShowNext();
    });
}

/// First those that are done, each for a while, then the one that runs.
void GridQuestPanel::ShowNext() {
    IQuest* running = quests->CurrentMainQuest();
    const GridQuest* quest = running ? running->GetQuestViewComponent<GridQuest>() : nullptr;
    // Decided before the front is erased, or the last one in the queue would not be celebrated.
    isCelebrating = !done.empty();
    if (isCelebrating) {
        quest = done.front();
        done.erase(done.begin());
    }
    bar->GetObject().SetActive(quest);
    icon->sprite = quest ? quest->icon : "pictures/icon_trophy";
    text->text = quest ? quest->text : "All quests are done!";
    if (isCelebrating) return Celebrate();
    if (!quest) return;
    progress =
        dynamic_cast<IQuestProgress&>(*running).OnProgressChanged.Subscribe([this] { ShowProgress(); });
    ShowProgress();
}

void GridQuestPanel::Celebrate() {
    PlaySound("goal_done");
    bar->SetValue(1);
    count->text = "Done!";
    // ShowNext runs when the tick is hidden again, which repeats this until the queue is empty.
    tick->Show(false, [this] {
        tick->Hide(
            false, [this] { ShowNext(); }, 0.9f);
    });
}

void GridQuestPanel::ShowProgress() {
    const auto& quest = dynamic_cast<const IQuestProgress&>(*quests->CurrentMainQuest());
    bar->SetValue(quest.Progress());
    count->text = NumberText(quest.Current()) + " / " + NumberText(quest.Needed());
}

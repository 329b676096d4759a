#pragma once

#include "dormant/quests/AllQuestsManager.h"
#include "engine/scene/Content.h"
#include "engine/ui/Graphic.h"
#include "ui/animations/BaseAnimation.h"
#include "ui/elements/FilledImage.h"

#include <optional>

/// What quests count: eaten numbers, bought upgrades and so on.
struct GridHappenings {
    /// With the new level of the stat, the number that was reached, or how many there were.
    Engine::Event<Core::Quests::QuestType, const std::string& /*stat*/, int> OnHappened;
    std::function<int(const std::string& stat)> getStatLevel;
};

/// A quest as it is authored.
struct GridQuest final : Core::Quests::IQuestViewComponent {
    Core::Quests::QuestType type = Core::Quests::QuestType::None;
    std::string stat;
    int needed = 1;
    std::string text;
    Engine::Asset<Engine::Texture> icon;
    BOOST_DESCRIBE_CLASS(GridQuest, (), (type, stat, needed, text, icon), (), ())
};

/// The quests of `content/samples/grid/quests.json`, all of which count one thing.
Core::Quests::QuestsConfig CreateGridQuests(GridHappenings& happenings);

/// Shows the quest that runs, and celebrates when it is done.
class GridQuestPanel final : public QorCommon::Component {
public:
    Engine::Ref<Engine::Image> icon;
    Engine::Ref<Engine::Label> text, count;
    Engine::Ref<View::FilledImage> bar;
    Engine::Ref<QorCommon::BaseAnimation> tick;

    /// Must not outlive the quests.
    void Follow(Core::Quests::AllQuestsManager& quests);

private:
    void ShowNext();
    void Celebrate();
    void ShowProgress();

    Core::Quests::AllQuestsManager* quests = nullptr;
    std::vector<const GridQuest*> done; // and not yet celebrated
    bool isCelebrating = false;
    Engine::Subscription changes, progress;
    BOOST_DESCRIBE_CLASS(GridQuestPanel, (), (icon, text, count, bar, tick), (), ())
};

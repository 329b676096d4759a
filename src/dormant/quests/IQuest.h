#pragma once

#include "engine/core/Event.h"
#include "foundation/Vocabulary.h"

#include <boost/describe/enum.hpp>
#include <memory>
#include <string>
#include <vector>

namespace Core::Quests {

enum class QuestType {
    None = 0,
    UnloadCargoAmount = 1,
    KillUnits = 2,
    UpgradeStatToLevel = 3,
    UpgradeStatNTimes = 4,
    ReachLevel = 5,
};
BOOST_DESCRIBE_ENUM(QuestType, None, UnloadCargoAmount, KillUnits, UpgradeStatToLevel, UpgradeStatNTimes,
                    ReachLevel)

/// What a quest carries for those who show it.
class IQuestViewComponent {
public:
    virtual ~IQuestViewComponent() = default;
};

/// Something to be done. It ends with its object.
class IQuest {
public:
    virtual ~IQuest() = default;
    /// Once, when it is done. The quest may be gone afterwards: raising this is the last thing it does.
    Event<> OnCompleted;

    virtual Quests::QuestType QuestType() const = 0;
    virtual bool IsCompleted() const = 0;
    /// Goes on where it was when the text was saved; from the beginning with an empty one.
    virtual void StartQuest(const std::string& saveData) = 0;
    virtual std::vector<const IQuestViewComponent*> ViewComponents() const { return {}; }

    /// Null when there is none.
    template <class T> const T* GetQuestViewComponent() const {
        for (const IQuestViewComponent* component : ViewComponents())
            if (const auto* found = dynamic_cast<const T*>(component)) return found;
        return nullptr;
    }
};

/// A quest that goes on where it was after a restart.
class ISavableQuest {
public:
    virtual ~ISavableQuest() = default;
    Event<> OnSaveDataChanged;
    virtual std::string GetSaveData() const = 0;
};

/// A quest that tells how far it is.
class IQuestProgress {
public:
    virtual ~IQuestProgress() = default;
    Event<> OnProgressChanged;
    virtual float Current() const = 0;
    virtual float Needed() const = 0;
    float Progress() const { return Needed() > 0 ? Current() / Needed() : 1; }
};

class IQuestCreator {
public:
    virtual ~IQuestCreator() = default;
    virtual std::unique_ptr<IQuest> Create() const = 0;
};

/// The quests of a line, in their order.
struct QuestsConfig {
    std::vector<std::shared_ptr<const IQuestCreator>> QuestCreators;
};

} // namespace Core::Quests

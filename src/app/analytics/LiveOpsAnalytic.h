#pragma once

#include "app/flow/IGameManager.h"
#include "foundation/types/CurrentDateGetter.h"

#include <boost/describe/class.hpp>
#include <optional>

namespace Game {

/// Follows a timed event of the game for the reports, from when the player may join it to its result. Each
/// step is told once, however often the game is started meanwhile.
class LiveOpsAnalytic {
public:
    static constexpr char COMPLETE_TYPE[] = "complete";

    struct ResultData {
        int completedLevelsCount = 0;
        std::string completeType;
        int timerLeft = 0; // seconds
        int reward = 0;
        bool isAllMilestonesCompleted = false;
    };

    Event<> OnAvailable, OnStarted;
    Event<const std::string& /*screenName*/> OnScreenFirstOpened;
    Event<int /*step*/, const std::string& /*stepName*/> OnMileStoneReached;
    Event<const ResultData&> OnResult;

    /// The others must outlive it.
    LiveOpsAnalytic(std::string liveOpsType, const ICurrentDateGetter& currentDateGetter,
                    IGameManager& gameManager);
    virtual ~LiveOpsAnalytic() = default;
    /// When its events are listened to.
    virtual void Initialize() {}

    const std::string& LiveOpsType() const { return liveOpsType; }
    /// Names the event, also after its result; there is none before the first one.
    const std::optional<std::string>& CurrentUniqueId() const { return currentUniqueId; }
    /// From 1, over all that the player was ever offered.
    int EventNumber() const { return currentSaveData.eventNumber; }
    bool CanMarkAvailable() const { return !currentSaveData.isAvailable; }

    void TryMarkAvailable();
    void TryMarkFirstOpen(const std::string& screenName);
    void TryMarkStart();
    /// Call a complete one before the level that won it is counted.
    void TryMarkResult(const std::string& completeType, int timeLeft, int reward,
                       bool isAllMilestonesCompleted);

private:
    struct CurrentSaveData {
        bool isAvailable = false, isStarted = false, wasFirstOpen = false;
        int alreadyCompletedLevelsCount = 0;
        std::optional<std::string> currentUniqueId;
        int eventNumber = 0;
        BOOST_DESCRIBE_CLASS(CurrentSaveData, (),
                             (isAvailable, isStarted, wasFirstOpen, alreadyCompletedLevelsCount,
                              currentUniqueId, eventNumber),
                             (), ())
    };

    std::string SaveKey() const { return liveOpsType + "_analytic"; }
    void Save() const;
    void GameManager_OnWin();

    std::string liveOpsType;
    const ICurrentDateGetter& currentDateGetter;
    CurrentSaveData currentSaveData;
    std::optional<std::string> currentUniqueId;
    Subscription wins;
};

} // namespace Game

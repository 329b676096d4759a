#pragma once

#include "app/flow/StreakManager.h"
#include "foundation/conditions/ICondition.h"

struct NuviKitGameConfig;

namespace Game {

/// From when on there is a turbo saw, and from when on players hear of it.
struct TurboSawConfig {
    std::unique_ptr<ICondition> availableCondition, showInUiCondition;

    /// Also notes how much faster it is.
    static TurboSawConfig Create(const NuviKitGameConfig& remote, IGameManager& gameManager);
};

/// Ten levels won make the saw faster, until one is lost. What was won below ten stays after a loss.
class TurboSawManager final {
public:
    static constexpr int MAX_PROGRESS = 10;
    static constexpr char SAVE_KEY[] = "turbo_saw";

    /// The tenth was won.
    Event<> OnActive;

    /// The streaks must outlive it.
    TurboSawManager(StreakManager& streakManager, TurboSawConfig config, LoggerPtr logger);

    int CurrentProgress() const { return data.winsCount; }
    int MaxProgress() const { return MAX_PROGRESS; }
    /// Also where it isn't available any more.
    bool IsActive() const { return CurrentProgress() >= MAX_PROGRESS; }
    IReadOnlyCondition& AvailableCondition() const { return *config.availableCondition; }
    IReadOnlyCondition& ShowInUiCondition() const { return *config.showInUiCondition; }
    bool CanLoseProgressOnCurrentLevel() const {
        return streakManager.CanChangeStreakOnCurrentLevel() && AvailableCondition().IsPassed() && IsActive();
    }

private:
    struct Data {
        int winsCount = 0;
        /// As it was when the last win counted; another one at the start tells that a level was lost since.
        int lastWinStreakWithTurboSaw = 0;
        BOOST_DESCRIBE_CLASS(Data, (), (winsCount, lastWinStreakWithTurboSaw), (), ())
    };
    void StreakManager_OnWinStreakUp();
    void StreakManager_OnWinStreakReset();
    void Reset();
    void Save() const;

    StreakManager& streakManager;
    const TurboSawConfig config;
    LoggerPtr logger;
    Data data;
    Subscription winStreakUp, winStreakReset;
};

} // namespace Game

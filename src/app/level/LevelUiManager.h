#pragma once

#include "app/flow/LevelLoadout.h"
#include "app/level/ReviveConfig.h"
#include "engine/scene/World.h"
#include "foundation/conditions/ICondition.h"
#include "foundation/types/FailType.h"
#include "ui/windows/WindowController.h"

#include <functional>
#include <map>

namespace Game {

/// The controller of a window that is open all through a level may answer to this: it makes room while the
/// end of the level is shown.
class IMainWindowController {
public:
    virtual ~IMainWindowController() = default;
    virtual void HideOnEnd() = 0;
    virtual void ShowAfterEnd() = 0;
};

/// What the win window shows.
struct LevelWin {
    int starsCount = 0; // 0 to 3
    float leftTime = 0; // seconds
    int levelRewardAmount = 0;
    bool isAdsCoinsEnabled = false;
    int coinsByAds = 0;
    bool isBonusLevel = false;
};

/// What may be offered after a loss.
struct LevelLoss {
    FailType failType = FailType::None;
    RevivesRemoteConfig revives;
    int addedSecondsByAds = 0, addedSecondsByCoins = 0;
    bool isPreBoostersEnabled = false;
    IReadOnlyCondition* canPlayLevelCondition = nullptr;
};

/// How long the end of a level is seen before a window covers it, in seconds; `content/config/level_ui.json`.
struct LevelUiConfig {
    float delayToShowWin = 2, delayToShowLose = 2;
    std::map<FailType, float> additionalShowLoseDelay;

    static LevelUiConfig Load();
    BOOST_DESCRIBE_CLASS(LevelUiConfig, (), (delayToShowWin, delayToShowLose, additionalShowLoseDelay), (),
                         ())
};

/// Opens the windows of a level when their time has come, and passes the player's answers on.
class LevelUiManager final : public Component {
public:
    static constexpr char IS_RATE_US_SHOWED[] = "is_rate_us_showed";

    using Callback = std::function<void()>;
    using Controller = std::unique_ptr<View::IWindowController>;
    using OnTryAgain = std::function<void(bool isTryAgain, const LevelLoadout&)>;
    /// The level goes on when the token is lifted.
    using OnRevive = std::function<Token(bool isByAds)>;

    /// What makes the controller of each window. A window that nobody makes is passed over: the level goes on
    /// to the next one, is not revived, and is tried again.
    struct Openers {
        std::function<Controller(Callback onRestart, Callback onSettings)> game;
        std::function<Controller()> boosters;
        std::function<Controller(Callback onHome)> settings;
        std::function<Controller(Callback onLeave)> leave;
        std::function<Controller()> rateUs;
        std::function<Controller(const LevelWin&, std::function<void(int additionalCoins)> onClosed)> win;
        std::function<Controller(const LevelLoss&, Callback onDecline, OnRevive)> revive;
        /// Gives null when no race was lost.
        std::function<Controller()> raceLoss;
        std::function<Controller(const LevelLoss&, OnTryAgain)> levelFailed;
    };

    Event<View::IWindowController&> OnGameShowed, OnBoostersShowed;
    Event<> OnWinClosed, OnGoHome, OnRestartClicked, OnReviveDeclined;

    explicit LevelUiManager(Openers openers, LevelUiConfig config = {})
        : config(std::move(config)), openers(std::move(openers)) {}

    void CreateMainWindows(bool isBonusLevel, Callback onRestart, Callback onHome);
    /// Only once for each player.
    bool ShouldShowRateUs() const;
    void ShowRateUs(Callback callback);
    /// After the player was asked to rate the game it comes at once.
    void ShowWinWindow(const LevelWin& win, std::function<void(int additionalCoins)> callback);
    void ShowReviveWindow(const LevelLoss& loss, Callback onReviveDeclined, OnTryAgain onTryAgain,
                          OnRevive onRevive);
    /// It goes when the level ends.
    void ShowTutorialWindow(Controller controller);
    /// Also those that are still to come.
    void HideAllWindows();
    /// The first one that is open; null without any.
    template <class T> T* GetWindowController() const {
        for (const Active& active : activeWindowControllers)
            if (auto* found = dynamic_cast<T*>(active.controller.get())) return found;
        return nullptr;
    }

    void Update(float) override { hiddenControllers.clear(); }
    void Destroyed() override;

private:
    struct Active {
        Controller controller;
        Subscription hidden;
    };

    /// Null when there is no such window.
    View::IWindowController* Add(Controller controller, Callback onHidden = {});
    void Remove(std::vector<Active>::iterator window);
    void ForMainWindows(void (IMainWindowController::*action)()) const;
    void HideTutorialWindow();
    void ShowSettings(Callback onHome);
    void ShowAfterDecline(const LevelLoss& loss, OnTryAgain onTryAgain);
    /// Nothing can be touched until then.
    void CallAfterDelay(float seconds, Callback callback);
    void EndDelay();

    const LevelUiConfig config;
    Openers openers;
    std::vector<Active> activeWindowControllers; // in the order in which they opened
    std::vector<Controller> hiddenControllers;   // they may still be running
    View::IWindowController* tutorialWindow = nullptr;
    Ref<Tween> delay;
    bool isWinSeen = false; // the next window need not wait
};

} // namespace Game

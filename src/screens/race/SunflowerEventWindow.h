#pragma once

#include "screens/race/RaceServices.h"
#include "screens/race/RaceTimer.h"
#include "screens/race/SunflowerCrowd.h"
#include "ui/buttons/CustomButton.h"
#include "ui/windows/OpenedWindow.h"

namespace View {

/// A step of the race that is still to be seen.
struct PlayersTransitionData {
    int from = 0, to = 0; // 0 is the start
    bool isPlayerLost = false;
    int leftPlayersCount = 0, wasPlayersCount = 0;
};

/// The way of the race: ten sunflowers, and who is still on it.
class SunflowerEventWindow final : public BaseWindow {
public:
    Ref<RaceTimer> timeLeft;
    Ref<Label> infoText, currentProgressText, leftPlayersCount, prizeAmountText;
    Color levelsCountColor;
    std::vector<Ref<SunflowerLevelView>> levelViews; // by the steps won; the first is the start
    Ref<SunflowerCrowd> crowd;
    Ref<CustomButton> closeButton, tapToContinueButton, infoButton;
    float startAnimationDelay = 3;
    TweenAnimationInfo changePlayersTextAnimationInfo;

    bool ShouldStopLevel() const override { return true; }
    void SetProgress(int progress);
    void SetPlayersCount(int count);
    /// The sunflowers behind it have withered.
    void ShowLevelsFrom(int progress);
    void Play(const PlayersTransitionData& step);

private:
    Subscription playerLandings;
    BOOST_DESCRIBE_CLASS(SunflowerEventWindow, (BaseWindow),
                         (timeLeft, infoText, currentProgressText, leftPlayersCount, prizeAmountText,
                          levelsCountColor, levelViews, crowd, closeButton, tapToContinueButton, infoButton,
                          startAnimationDelay, changePlayersTextAnimationInfo),
                         (), ())
};

class SunflowerEventWindowController final : public WindowController<SunflowerEventWindow> {
public:
    static constexpr int MAX_LEFT_PLAYERS_COUNT = 8, MIN_LOSERS_COUNT = 2, MAX_LOSERS_COUNT_EXCLUSIVE = 4;

    struct Settings {
        bool isWithContinueButton = false;
        int sortingOrder = 0; // 0: the window's own
        std::optional<PlayersTransitionData> transitionData;
        std::optional<DateTime> endTime; // of a race that is over by now
    };

    SunflowerEventWindowController(const RaceServices& services, const Settings& settings);
    void Hide(bool isImmediate = false) override;

private:
    void OnStart() override;
    void Setup();

    const RaceServices services;
    const Settings settings;
    OpenedWindow infoWindow;
    std::vector<Subscription> clicks;
};

} // namespace View

#pragma once

#include "screens/menu/IMainMenuAnimationController.h"
#include "screens/race/SunflowerEventJoinSequenceController.h"
#include "screens/race/SunflowerEventWindow.h"

namespace View {

/// The last step that was won in the race is seen in the next menu; after the tenth also what it brought.
class EventProgressAutoShowController final : public IMainMenuAnimationController {
public:
    explicit EventProgressAutoShowController(const RaceServices& services);

    bool IsAnimation() const override { return false; }
    void Show(std::function<void()> callback) override;
    void ForceHide() override { openedWindow.Close(); }

private:
    struct PrepareData {
        PlayersTransitionData step;
        // Of a race that was won.
        std::optional<DateTime> customPlayUntilTime;
        int winAmount = 0, playersWonCount = 0;
    };
    void ShowWin(const PrepareData& shown, std::function<void()> callback);

    const RaceServices services;
    std::optional<PrepareData> preparedToShowData;
    OpenedWindow openedWindow;
    std::vector<Subscription> changes;
};

/// Invites the player to the first race that he can join; never again.
class EventAutoShowJoinWindowController final : public IMainMenuAnimationController {
public:
    explicit EventAutoShowJoinWindowController(const RaceServices& services)
        : services(services), sequence(services) {}

    bool IsAnimation() const override { return false; }
    void Initialize() override;
    void Show(std::function<void()> callback) override;
    void ForceHide() override { sequence.ForceHide(); }

private:
    void TryInvite();

    const RaceServices services;
    SunflowerEventJoinSequenceController sequence;
    Subscription unlocking;
};

} // namespace View

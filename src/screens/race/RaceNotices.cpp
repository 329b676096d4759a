/*
 * Brings the race into the main menu's queue: the last step that was won, and the invitation to
 * join. The progress controller collects data from the model's events and uses it up in Show,
 * where a won race adds a second window after the first. The invitation waits for a locked race to
 * open and is marked as shown as soon as its turn comes.
 */
#include "screens/race/RaceNotices.h"

#include "screens/race/SunflowerEventWinWindow.h"

namespace View {

EventProgressAutoShowController::EventProgressAutoShowController(const RaceServices& services)
    : services(services) {
    Race::Model& race = services.GetModel();
    changes.push_back(race.OnProgressChanged.Subscribe([this](const Race::Model::ChangeProgressData& data) {
        // Replaces what was prepared before, so several steps between two menus leave just the
        // last: progress 4 is shown as the step from 3 to 4.
        preparedToShowData = {
            {data.newProgress - 1, data.newProgress, false, data.newPlayersCount, data.wasPlayersCount}};
        OnAddToQueue.Raise(*this);
    }));
    // Adds to the data of the last step, so the model has to report the progress before the win.
    changes.push_back(race.OnWin.Subscribe([this](int winAmount, int playersWonCount) {
        // The date also marks the race as won, which ShowWin checks. The member needs this->
        // because the constructor's parameter has the same name and isn't captured.
        preparedToShowData->customPlayUntilTime = this->services.GetModel().GetDate();
        preparedToShowData->winAmount = winAmount;
        preparedToShowData->playersWonCount = playersWonCount;
    }));
    changes.push_back(race.OnLose.Subscribe([this](auto&&...) { preparedToShowData.reset(); }));
}

void EventProgressAutoShowController::Show(std::function<void()> callback) {
    // Takes the data and leaves none behind, so the same step isn't shown twice.
    const auto shown = std::exchange(preparedToShowData, std::nullopt);
    if (!shown) return callback(); // the race was lost meanwhile
    const SunflowerEventWindowController::Settings settings{true, 0, shown->step, shown->customPlayUntilTime};
    // The data is copied into the handler, because it runs after this method has returned. The
    // callback is handed on to ShowWin and is called when the last window is done.
    openedWindow.Open(std::make_unique<SunflowerEventWindowController>(services, settings),
                      [this, data = *shown, callback = std::move(callback)] { ShowWin(data, callback); });
}

void EventProgressAutoShowController::ShowWin(const PrepareData& shown, std::function<void()> callback) {
    if (!shown.customPlayUntilTime) return callback();
    openedWindow.Open(std::make_unique<SunflowerEventWinWindowController>(services, shown.winAmount,
                                                                          shown.playersWonCount - 1),
                      std::move(callback));
}

void EventAutoShowJoinWindowController::Initialize() {
    if (services.uiManager.WasAutoShown()) return;
    Race::Model& race = services.GetModel();
    // A locked race is watched until it can be joined; otherwise the one check is made right here.
    if (race.CurrentState() == Race::State::Locked)
        unlocking = race.OnStateChanged.Subscribe(this, &EventAutoShowJoinWindowController::TryInvite);
    else
        TryInvite();
}

void EventAutoShowJoinWindowController::TryInvite() {
    // A change that doesn't make joining possible leaves the subscription running for the next
    // one.
    if (!services.GetModel().CanJoin()) return;
    // Ended before the event is raised, so that later changes of state don't queue the invitation
    // again.
    unlocking.End();
    OnAddToQueue.Raise(*this);
}

void EventAutoShowJoinWindowController::Show(std::function<void()> callback) {
    // Marked before the sequence starts, so an invitation that is cut short counts as well.
    services.uiManager.SetWasAutoShown();
    sequence.TryStartJoinSequence(std::move(callback));
}

} // namespace View

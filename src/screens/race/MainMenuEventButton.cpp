/*
 * Shows the state of the race on the main menu's button and turns clicks into the step that fits
 * it. Initialize stores the services and subscribes ShowState to the changes of the model and to
 * the end of the join timer. ShowState then picks one of four views and fills in its level, timer
 * or progress. A click shakes the lock, starts the join sequence or opens the race window.
 * Initialize has to come first, since ShowState and the click handler read the services it stores.
 */
#include "screens/race/MainMenuEventButton.h"

#include "app/flow/LevelReachedCondition.h"
#include "screens/race/SunflowerEventWindow.h"
#include "ui/animations/Shake.h"
#include "ui/texts/FormatText.h"
#include "ui/texts/UniversalTexts.h"

COMPONENT(View::MainMenuEventButton)

namespace View {

void MainMenuEventButton::Initialize(const RaceServices& raceServices) {
    services.emplace(raceServices);
    joinSequenceController.emplace(raceServices);
    Race::Model& race = raceServices.GetModel();
    // A switched off race hides the whole object, but the subscriptions below are made all the
    // same.
    GetObject().SetActive(!raceServices.uiManager.eventManager.IsSwitchedOff());
    changes.push_back(race.OnStateChanged.Subscribe(this, &MainMenuEventButton::ShowState));
    changes.push_back(race.OnProgressChanged.Subscribe([this](auto&) { ShowState(); }));
    changes.push_back(race.OnDateChanged.Subscribe(this, &MainMenuEventButton::ShowState));
    // When the wait is over, this draws the button again, so that the waiting view can give way to
    // the join view.
    changes.push_back(timerJoin->OnTimerZero.Subscribe(this, &MainMenuEventButton::ShowState));
    changes.push_back(button->OnClick.Subscribe([this](CustomButton&) { Button_OnClick(); }));
    // Draws the state that the race is in now, without waiting for the first change.
    ShowState();
}

void MainMenuEventButton::ShowState() {
    const Race::Model& race = services->GetModel();
    const ICurrentDateGetter& clock = services->GetClock();
    const bool canJoin = race.CanJoin();
    // Locked and Playing are checked first; what remains is split by whether the player can join
    // right now.
    ShowView(race.CurrentState() == Race::State::Locked    ? lockedView.Get()
             : race.CurrentState() == Race::State::Playing ? playingView.Get()
             : canJoin                                     ? joinView.Get()
                                                           : waitingView.Get());
    if (const auto* locked = race.TryGet<Race::LockedState>()) {
        const int level = Game::LevelReachedCondition::GetTargetLevelOf(*locked->availableAfter);
        openOnLevel->text =
            FormatText(UniversalTexts::lvlNameContainer.LowerCaseName(), {std::to_string(level)});
    }
    // The timer is started just for the waiting view; once joining is possible there is nothing
    // left to count down.
    if (const auto* waiting = race.TryGet<Race::WaitingToJoinState>(); waiting && !canJoin)
        timerJoin->Start(waiting->joinAfter, clock);
    if (const auto* playing = race.TryGet<Race::PlayingState>()) {
        timerToEnd->Start(playing->playUntil, clock);
        // The cast makes this a division of floats: with a maximum of 10, a progress of 3 fills
        // 0.3 of the image.
        progressImage->fill = float(playing->currentProgress) / Race::Model::MAX_PROGRESS;
    }
}

// Expects one of the four views; another pointer would hide them all and stop the animation.
void MainMenuEventButton::ShowView(const SceneObject* view) {
    for (const auto& each : {lockedView, waitingView, joinView, playingView})
        each->SetActive(each.Get() == view);
    if (view == joinView.Get())
        sunflowerAnimation->StartAnimation();
    else
        sunflowerAnimation->StopAnimation(true);
}

void MainMenuEventButton::Button_OnClick() {
    // The state is read once, so a click takes one of the branches at most, even if joining
    // changes the state right away.
    const Race::State state = services->GetModel().CurrentState();
    // No new shake begins while the last one is still referred to, so quick clicks don't pile up.
    if (state == Race::State::Locked && !shakeTween)
        shakeTween = ShakeRotation(*locker, lockerShake.duration, lockerShake.strength, lockerShake.vibrato,
                                   lockerShake.randomness);
    // Also reached from the waiting view, because the state is the same there although the player
    // can't join yet.
    if (state == Race::State::WaitingToJoin) joinSequenceController->TryStartJoinSequence();
    if (state == Race::State::Playing && !openedWindow.IsOpen())
        openedWindow.Open(std::make_unique<SunflowerEventWindowController>(
            *services, SunflowerEventWindowController::Settings()));
}

void MainMenuEventButton::HideWindows(bool isImmediate) {
    openedWindow.Close(isImmediate);
    // The controller doesn't exist before Initialize, and hiding must work even then.
    if (joinSequenceController) joinSequenceController->ForceHide(isImmediate);
}

} // namespace View

/*
 * Shows where the player stands in the race and plays the step just taken. The controller's
 * constructor wires the buttons and calls Setup, which fills the labels; OnStart then places the
 * crowd and, for a step, starts Play, which moves crowd and count together. Setup and OnStart
 * choose the same way: a transition in the settings comes first, a running race second, and
 * without either the progress, the count and the crowd are left alone.
 */
#include "screens/race/SunflowerEventWindow.h"

#include "screens/race/RaceTexts.h"
#include "screens/race/SunflowerEventInfoWindow.h"

COMPONENT(View::SunflowerEventWindow)

namespace View {

void SunflowerEventWindow::SetProgress(int progress) {
    currentProgressText->text = std::to_string(progress) + "/" + std::to_string(Race::Model::MAX_PROGRESS);
}

void SunflowerEventWindow::SetPlayersCount(int count) {
    leftPlayersCount->text = std::to_string(count) + "/" + std::to_string(Race::Model::PLAYERS_COUNT);
}

void SunflowerEventWindow::ShowLevelsFrom(int progress) {
    // Begins at 1 because the first entry is the start, which stays as it is. With progress 3 the
    // flowers 1 and 2 are switched off, and 3 is the first one shown.
    for (std::size_t i = 1; i < levelViews.size(); ++i)
        levelViews[i]->GetObject().SetActive(int(i) >= progress);
}

void SunflowerEventWindow::Play(const PlayersTransitionData& step) {
    // Locked until the crowd calls back, so that a tap here can't close the window halfway through
    // the step.
    tapToContinueButton->Lock();
    const auto& leaving = levelViews[std::size_t(step.from)];
    const auto& reached = levelViews[std::size_t(step.to)];
    // The tween runs in floats; rounding makes whole players of them, so 57.6 reads as 58.
    Tween& counting = GetWorld().tweens.To(float(step.wasPlayersCount), float(step.leftPlayersCount),
                                           changePlayersTextAnimationInfo.Duration(),
                                           [this](float count) { SetPlayersCount(int(std::lround(count))); });
    changePlayersTextAnimationInfo.Setup(counting, GetObject());
    playerLandings = crowd->OnPlayerLanded.Subscribe([reached] { reached->Nod(); });
    // The jump is the distance between the two places. The callback holds its own copy of the
    // leaving flower's Ref, since the local reference may be gone when it runs.
    crowd->Start(
        {reached->GetPlace() - leaving->GetPlace(), leaving->loseAnimationSettings, step.isPlayerLost},
        startAnimationDelay, [this, leaving] {
            tapToContinueButton->Unlock();
            leaving->Break();
        });
}

SunflowerEventWindowController::SunflowerEventWindowController(const RaceServices& services,
                                                               const Settings& settings)
    : WindowController(services.windowManager), services(services), settings(settings) {
    if (settings.sortingOrder > 0) window->SetSortingOrder(settings.sortingOrder);
    for (const auto& button : {window->closeButton, window->tapToContinueButton})
        clicks.push_back(button->OnClick.Subscribe([this](CustomButton&) { Hide(); }));
    clicks.push_back(window->infoButton->OnClick.Subscribe([this](CustomButton&) {
        // One info window at a time, one order above this one. `this->` is needed: the plain name
        // would mean the constructor's parameter, which the lambda doesn't capture.
        if (!infoWindow.IsOpen())
            infoWindow.Open(std::make_unique<SunflowerEventInfoWindowController>(this->services,
                                                                                 window->SortingOrder() + 1));
    }));
    Setup();
}

void SunflowerEventWindowController::Setup() {
    const Race::Model& race = services.GetModel();
    const ICurrentDateGetter& clock = services.GetClock();
    window->infoText->text = GetRaceRules(window->levelsCountColor);
    window->prizeAmountText->text = GetGroupedText(race.bankAmount);
    window->tapToContinueButton->GetObject().SetActive(settings.isWithContinueButton);
    const auto* playing = race.TryGet<Race::PlayingState>();
    // Without a running race the end is now, so no time is left. An end given in the settings wins
    // in both cases.
    const DateTime end = playing ? playing->playUntil : clock.Now();
    window->timeLeft->Start(settings.endTime.value_or(end), clock);
    if (const auto& step = settings.transitionData) {
        // A lost step from 3 to 4 leaves the progress at 3, a won one shows 4 at once. The count
        // begins with the old number because Play counts from there.
        window->SetProgress(step->isPlayerLost ? step->from : step->to);
        window->SetPlayersCount(step->wasPlayersCount);
        window->ShowLevelsFrom(step->from);
    } else if (playing) {
        window->SetProgress(playing->currentProgress);
        window->SetPlayersCount(playing->currentLeftPlayersCount);
        window->ShowLevelsFrom(playing->currentProgress);
    }
}

void SunflowerEventWindowController::OnStart() {
    const auto create = [this](int level, int playersCount, int losers) {
        // One of at most eight places is the player's own: 50 left make 7 opponents, 3 left make
        // 2. The losers come on top, as the count passed in is the one after the step.
        const int opponents = std::min(playersCount, MAX_LEFT_PLAYERS_COUNT) - 1;
        window->crowd->Create(services.uiManager.GetPlayers(opponents + losers), opponents,
                              window->levelViews[std::size_t(level)]->GetPlace());
    };
    if (const auto& step = settings.transitionData) {
        const int losers = Random::Shared().Int(MIN_LOSERS_COUNT, MAX_LOSERS_COUNT_EXCLUSIVE);
        create(step->from, step->leftPlayersCount, losers);
        window->Play(*step);
    } else if (const auto* playing = services.GetModel().TryGet<Race::PlayingState>())
        create(playing->currentProgress, playing->playersLeftOnEndCount, 0);
}

void SunflowerEventWindowController::Hide(bool isImmediate) {
    WindowController::Hide(isImmediate);
    infoWindow.Close(isImmediate);
}

} // namespace View

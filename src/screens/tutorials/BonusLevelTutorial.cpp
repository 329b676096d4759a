/*
 * Shows a text and completes on a tap, with the counters raised and the game's buttons blocked in
 * between. Prepare keeps what has to be undone in tokens and a subscription, which Reset and
 * Dispose give back.
 */
#include "screens/tutorials/BonusLevelTutorial.h"

#include "foundation/service/ApiService.h"

namespace View {

void BonusLevelTutorial::Explain(TutorialWindow& tutorialWindow) {
    using TextSizeInfo = TutorialWindow::TextSizeInfo;
    // The top inset pushes the text further down: with an inset of 60 it lies at −552 instead of
    // −492.
    tutorialWindow.ShowDescription(ApiService::Instance()->GetLocalizedString("bonus_level_tutorial"),
                                   {.sizeDelta = {830, 251},
                                    .fontSize = 64,
                                    .anchor = {0.5f, 1},
                                    .anchoredPosition = {0, -492 - tutorialWindow.GetTopInset()},
                                    .xTextSizeInfo = TextSizeInfo::Fixed(687),
                                    .yTextSizeInfo = TextSizeInfo::Fixed(179)});
    tutorialWindow.ShowTapToContinue();
}

void BonusLevelTutorial::Prepare(TutorialWindow& tutorialWindow) {
    Explain(tutorialWindow);
    const int order = tutorialWindow.SortingOrder();
    // Counted from the window's own order, so that the counters lie above it.
    raisedCounters = gameWindowController.RaiseCounters(order + 1, order + 2);
    buttonsBlock = gameWindowController.DisableButtonsClick();
    clicks = tutorialWindow.tapToContinueButton->OnClick.Subscribe(
        [this](CustomButton&) { OnCompleted.Raise(*this); });
}

void BonusLevelTutorial::Reset(TutorialWindow& tutorialWindow) {
    // Goes before Dispose: the token of the counters moves to the window here, whereas Dispose
    // would lift it itself.
    tutorialWindow.HideTapToContinue(std::move(raisedCounters));
    Dispose();
}

void BonusLevelTutorial::Dispose() {
    clicks.End();
    raisedCounters.Lift();
    buttonsBlock.Lift();
}

} // namespace View

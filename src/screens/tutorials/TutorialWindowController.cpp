/*
 * Runs the steps of a lesson one after another in one window. Each step's completion ends it and
 * prepares the next, while hiding or disposing ends the current step early through the same
 * clean-up.
 */
#include "screens/tutorials/TutorialWindowController.h"

namespace View {

TutorialWindowController::TutorialWindowController(Tutorials newTutorials, WindowManager& windowManager,
                                                   bool shouldHideOnEnd)
    : WindowController(windowManager), tutorials(std::move(newTutorials)), shouldHideOnEnd(shouldHideOnEnd) {
    if (window) ShowNext();
}

void TutorialWindowController::ShowNext() {
    if (nextTutorial == tutorials.size()) {
        if (shouldHideOnEnd) Hide();
        return;
    }
    currentTutorial = tutorials[nextTutorial++].get();
    if (currentTutorial->ShouldDisableInputOn()) inputBlock = window->GetWorld().uiInput.blocks.Block();
    // Subscribed before Prepare, so that a step which completes at once is not missed.
    completion = currentTutorial->OnCompleted.Subscribe([this](ITutorial&) {
        EndCurrent();
        ShowNext();
    });
    currentTutorial->Prepare(*window);
}

void TutorialWindowController::EndCurrent() {
    // The subscription ends first, so nothing done in Reset can count as completion.
    completion.End();
    inputBlock.Lift();
    // Cleared before the clean-up, so that Dispose after Hide finds no step to end twice.
    ITutorial* ended = std::exchange(currentTutorial, nullptr);
    if (!ended) return;
    if (window) {
        ended->Reset(*window);
        window->HideDescription();
    }
    ended->Dispose();
}

/// First the step: it may need what listeners then let go of.
void TutorialWindowController::Hide(bool isImmediate) {
    EndCurrent();
    WindowController::Hide(isImmediate);
}

void TutorialWindowController::Dispose() {
    EndCurrent();
    WindowController::Dispose();
}

} // namespace View

/*
 * Lights a button and follows it until one of two signals completes the lesson: the use that the
 * subclass listens for, or the loss of the lit item. Prepare gathers the subscriptions, and Reset
 * drops them together with the finger and the blackout.
 */
#include "screens/tutorials/ButtonTutorial.h"

namespace View {

void ButtonTutorial::PointAt(TutorialWindow& tutorialWindow, const RectTransform& button, Vec2 fingerOffset) {
    tutorialWindow.UpdateFingerPosition(button.GetTransform().GetPosition(), fingerOffset, true);
    tutorialWindow.ShowFinger(0, true);
}

void ButtonTutorial::Explain(TutorialWindow& tutorialWindow, const RectTransform& button,
                             const std::string& text,
                             const TutorialWindow::DescriptionConfig& descriptionConfig) {
    const Vec2 topLeft = button.GetWorldCorners()[1];
    tutorialWindow.ShowDescriptionAbove(tutorialWindow.ScreenToLBPoint(topLeft), text, descriptionConfig);
}

void ButtonTutorial::Prepare(TutorialWindow& tutorialWindow) {
    RectTransform* const found = FindButton();
    // Ends before anything is lit or subscribed.
    if (!found) return Complete();
    RectTransform& button = *found;
    AreaItemSelector& selector = *tutorialWindow.uiAreaSelector;
    selector.ShowBlackout(button);
    subscriptions.push_back(selector.OnItemLost.Subscribe([this] { Complete(); }));
    subscriptions.push_back(ListenToUse());
    // A banner that comes or goes moves the button.
    const auto follow = [this, &tutorialWindow, button = Ref(button), last = Vec3(-1)]() mutable {
        // The first call gets past this because −1 stands for no place yet; later ones return
        // unless the button has moved. A button that is gone is left alone.
        if (!button || button->GetTransform().GetPosition() == last) return;
        last = button->GetTransform().GetPosition();
        PointAt(tutorialWindow, *button, fingerOffset);
        ExplainButton(tutorialWindow, *button);
    };
    // Finger and text first appear with a late update of the window, not in Prepare itself.
    subscriptions.push_back(tutorialWindow.OnLateUpdate.Subscribe(follow));
}

void ButtonTutorial::Reset(TutorialWindow& tutorialWindow) {
    tutorialWindow.HideFinger();
    tutorialWindow.uiAreaSelector->ResetBlackout();
    subscriptions.clear();
}

} // namespace View

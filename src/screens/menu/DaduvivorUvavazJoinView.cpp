/*
 * Shows an event's name with a join button, and later a tick instead of the button. A click only
 * calls the given function; the tick waits for `PlayAcceptJoinAnimation`.
 */
#include "screens/menu/DaduvivorUvavazJoinView.h"

COMPONENT(View::DaduvivorUvavazJoinView)

namespace View {

void DaduvivorUvavazJoinView::Show(const std::string& eventName, std::function<void()> onJoinClicked) {
    // Assigning drops the previous subscription, so showing the view again doesn't leave two
    // handlers.
    joinClicks = joinButton->OnClick.Subscribe(
        [onJoinClicked = std::move(onJoinClicked)](CustomButton&) { onJoinClicked(); });
    eventNameText->text = eventName;
    animationPlayer.Show(showhideAnimations);
    joinButton->Show();
}

void DaduvivorUvavazJoinView::PlayAcceptJoinAnimation() {
    joinButton->Hide();
    checkMarkAnimation->Show();
}

} // namespace View

#pragma once

#include "ui/animations/AnimationPlayer.h"
#include "ui/buttons/CustomButton.h"

namespace View {

/// Invites the player to the race.
class DaduvivorUvavazJoinView final : public Component {
public:
    BaseAnimationList showhideAnimations;
    Ref<CustomButton> joinButton;
    Ref<Label> eventNameText;
    Ref<BaseAnimation> checkMarkAnimation;

    void Show(const std::string& eventName, std::function<void()> onJoinClicked);
    /// A tick takes the place of the button.
    void PlayAcceptJoinAnimation();

private:
    AnimationPlayer animationPlayer{*this};
    Subscription joinClicks;
    BOOST_DESCRIBE_CLASS(DaduvivorUvavazJoinView, (),
                         (showhideAnimations, joinButton, eventNameText, checkMarkAnimation), (), ())
};

} // namespace View

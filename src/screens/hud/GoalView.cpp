/*
 * Shows a goal's icon, bounces it, and plays its way out once the goal is completed. The amount
 * and progress views each wrap a GoalView and add the hiding of their own part, but leave the
 * mark, the hiding and the final callback to it. Setup resets the looks, so it can also prepare a
 * view that has been used before.
 */
#include "screens/hud/GoalView.h"

COMPONENT(View::GoalView)
COMPONENT(View::AmountGoalView)
COMPONENT(View::ProgressGoalView)

namespace View {

void GoalView::Setup(const Game::IGoalViewCreator& goalViewCreator) {
    markObject->SetActive(false);
    // A bounce that was cut short may have left another scale.
    GetTransform().SetLocalScale(Vec3(1));
    animationPlayer.Show(showHideAnimations, true);
    iconImage->sprite = goalViewCreator.CreateIcon();
    iconImage->SetEnabled(bool(iconImage->sprite));
    iconImage->GetTransform().SetLocalScale(Vec3(goalViewCreator.IconScaleFactor()));
}

void GoalView::Bounce() {
    // Two bounces at once would both write the scale.
    if (bounceTween) bounceTween->Kill();
    Tween& tween = GetWorld().tweens.Add(bounceAnimationInfo.Duration(),
                                         [this](float scale) { GetTransform().SetLocalScale(Vec3(scale)); });
    bounceTween = bounceAnimationInfo.Setup(tween, GetObject());
}

void GoalView::PlayMarkAndHide(std::function<void()> action) {
    markObject->SetActive(true);
    animationPlayer.Show(showMarkCompletedAnimation, false, [this, action = std::move(action)] {
        // The bounce may go on while the mark appears, but must not write the scale while the view
        // hides. The action runs after that hiding.
        if (bounceTween) bounceTween->Kill();
        animationPlayer.Hide(showHideAnimations, false, action);
    });
}

void AmountGoalView::Initialize(const Game::IGoalViewCreator& goalViewCreator) {
    goalView->Setup(goalViewCreator);
    // PlayCompleteAndHide leaves the amount hidden, so it is brought back here.
    hideAmountAnimation->Show(true);
}

void AmountGoalView::PlayCompleteAndHide(std::function<void()> action) {
    // Runs alongside the mark; the action waits only for the goal view.
    hideAmountAnimation->Hide();
    goalView->PlayMarkAndHide(std::move(action));
}

void ProgressGoalView::Initialize(const Game::IGoalViewCreator& goalViewCreator) {
    goalView->Setup(goalViewCreator);
    hideProgressAnimation->Show(true);
}

void ProgressGoalView::PlayCompleteAndHide(std::function<void()> action) {
    // As with the amount, the action does not wait for this animation.
    hideProgressAnimation->Hide();
    goalView->PlayMarkAndHide(std::move(action));
}

} // namespace View

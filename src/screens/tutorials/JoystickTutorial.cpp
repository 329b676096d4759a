/*
 * Teaches steering: the screen is darkened except around the saw, a finger follows the joystick's
 * handle while that moves by itself, and touches are left to the joystick alone. Prepare sets this
 * up and then listens to the window's late update, to follow what moves, and to the joystick,
 * whose firm push raises OnCompleted. Reset hands back the joystickInfo that Prepare stored, so it
 * belongs after it.
 */
#include "screens/tutorials/JoystickTutorial.h"

#include "foundation/service/ApiService.h"

namespace View {

void JoystickTutorial::Prepare(TutorialWindow& tutorialWindow) {
    const auto findSaw = [this, &tutorialWindow] {
        return tutorialWindow.WorldToLocalScreenPointRelativeLB(getPlayerPosition());
    };
    // findSaw counts from the canvas's left bottom, ToWorld from its pivot: on a canvas 1000 wide
    // with its pivot in the middle, rect.min.x is -500, so a saw at 700 lies at 200.
    const auto findSawOnScreen = [findSaw, &tutorialWindow] {
        const RectTransform& canvas = tutorialWindow.CanvasTransform();
        return canvas.GetTransform().ToWorld({canvas.GetRect().min + findSaw(), 0});
    };
    const auto findTopOfHole = [this, findSaw] { return findSaw() + Vec2(0, settings.playerAreaSize / 2); };
    const auto placeFinger = [this, &tutorialWindow] {
        if (joystick)
            tutorialWindow.UpdateFingerPosition(joystick->handle->GetTransform().GetPosition(),
                                                settings.fingerOffset, false);
    };
    AreaItemSelector& selector = *tutorialWindow.uiAreaSelector;
    selector.ShowBlackout(findSawOnScreen(), Vec2(0.5f), Vec2(settings.playerAreaSize), findSawOnScreen,
                          tutorialWindow.defaultMaskSprite);
    tutorialWindow.ShowDescriptionAbove(findTopOfHole(),
                                        ApiService::Instance()->GetLocalizedString("joystick_tutorial"),
                                        {.sizeDelta = {830, 200}, .fontSize = 64});
    placeFinger();
    tutorialWindow.ShowFinger(settings.showFingerAfterDelay, false);
    joystick->StartHandleAnimation(settings.joystickHandleAnimationDelay);
    joystickInfo = selector.DisableTouchesExcept(joystick->GetRectTransform());
    subscriptions.push_back(
        tutorialWindow.OnLateUpdate.Subscribe([placeFinger, findTopOfHole, &tutorialWindow] {
            placeFinger();
            tutorialWindow.MoveDescriptionAbove(findTopOfHole());
        }));
    subscriptions.push_back(joystick->OnJoystick.Subscribe([this](Vec2, float strength) {
        // A light touch doesn't end the step: a strength of 0.2 is ignored, 0.21 is enough.
        constexpr float LeastPush = 0.2f;
        if (strength > LeastPush) OnCompleted.Raise(*this);
    }));
}

/// The demonstration stops where it is.
void JoystickTutorial::PutHandleBack() {
    if (!joystick) return;
    joystick->StopHandleAnimation();
    // A handle in use keeps the place that the player gave it; only an idle one returns to its
    // rest.
    if (!joystick->IsInputActive()) joystick->handle->SetAnchoredPosition(Vec2(0));
}

void JoystickTutorial::Reset(TutorialWindow& tutorialWindow) {
    subscriptions.clear();
    PutHandleBack();
    tutorialWindow.HideFinger();
    tutorialWindow.uiAreaSelector->ResetBlackout();
    tutorialWindow.uiAreaSelector->ResetTouches(joystickInfo);
}

} // namespace View

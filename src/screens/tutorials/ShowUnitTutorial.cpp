/*
 * Points out a place in the world for a set time: a round mask, a text and the camera's look are
 * started together in Prepare, and a delayed call raises OnCompleted. Dispose undoes what needs no
 * window; Reset also hides the mask.
 */
#include "screens/tutorials/ShowUnitTutorial.h"

#include "foundation/service/ApiService.h"

namespace View {

void ShowUnitTutorial::Explain(TutorialWindow& tutorialWindow, float additionalDelay) {
    tutorialWindow.ShowDescriptionBelowCounters(
        ApiService::Instance()->GetLocalizedString("show_bomb_tutorial"), additionalDelay);
}

void ShowUnitTutorial::Prepare(TutorialWindow& tutorialWindow) {
    Bounds area{target, Vec3(0.5f)};
    const auto& [min, max] = settings.bombMaskSizeIncreaseOffsets;
    // The offsets' y runs along the world's z: with a min.y of -1 and a max.y of 3 the area
    // reaches from z - 1 to z + 3.
    for (const Vec3 offset : {Vec3(min.x, 0, 0), Vec3(max.x, 0, 0), Vec3(0, 0, min.y), Vec3(0, 0, max.y)})
        area.Include(target + offset);
    // The area is copied, since the subscription calls this after Prepare has returned.
    const auto frameArea = [&tutorialWindow, area] {
        constexpr float RoundSize = 207;
        tutorialWindow.UpdateRoundMask(area, RoundSize);
    };
    frameArea();
    tutorialWindow.ShowRoundMask(0.63f, settings.showMaskAdditionalDelay);
    frames = tutorialWindow.OnLateUpdate.Subscribe(frameArea);
    Explain(tutorialWindow, settings.showDescriptionAdditionalDelay);
    look = cameraController.LookAt(target);
    // Unscaled, so the step also ends while the game's time stands still.
    endTutorialTween = tutorialWindow.GetWorld()
                           .tweens.Call(settings.endDelay, [this] { OnCompleted.Raise(*this); })
                           .SetUnscaled()
                           .Link(tutorialWindow.GetObject());
}

void ShowUnitTutorial::Reset(TutorialWindow& tutorialWindow) {
    tutorialWindow.HideRoundMask();
    Dispose();
}

void ShowUnitTutorial::Dispose() {
    frames.End();
    look.Lift();
    // Without this the delayed call could still complete a step that is over.
    if (endTutorialTween) endTutorialTween->Kill();
}

} // namespace View

/*
 * Fences the player in around what is left of the first cutting goal, and completes once a goal of
 * that controller is met. Prepare measures the area once and uses it for the border of the
 * movement and for the round mask, then points at the goal's counter and leaves the joystick open
 * to touches. Border, counters, buttons and subscriptions are released by Dispose; Reset also
 * clears the window and gives the touches back.
 */
#include "screens/tutorials/CutFieldTutorial.h"

#include "foundation/service/ApiService.h"
#include "units/components/CuttingUnitComponent.h"
#include "units/systems/MoveSystem.h"
#include "units/systems/SystemsContainer.h"

#include <algorithm>

namespace View {

/// All that is left of it: a goal that couldn't be met inside would keep the player there for good.
Bounds CutFieldTutorial::FindArea(const Game::CutUnitsGoal& goal) const {
    // The player unit has to exist by now. The area grows from the player and its saw, so that the
    // border doesn't shut them out at the start.
    const Unit& player = *currentLevel.GetPlayerUnit();
    Bounds area{player.transform.Position(), Vec3(0.5f)};
    if (const auto* saw = player.GetUnitComponent<CuttingUnitComponent>())
        area.Include(saw->CreateBounds(player.transform.Position().y));
    // Parts already cut are skipped, so a half-cut field can give a smaller area.
    for (const ICuttableUnitComponent* unit : goal.Units())
        for (int i = 0; i < unit->MaxCount(); ++i)
            if (unit->IsSubUnitAlive(i)) area.Include({unit->GetSubUnitPosition(i), Vec3(0.5f)});
    // Extents are half sizes: an addition of 4 along x widens the area by 2 on either side.
    area.extents += additionalSize * 0.5f;
    return area;
}

void CutFieldTutorial::PointAtCounter(TutorialWindow& tutorialWindow, Vec2 bottomOfCounter) {
    constexpr Vec2 Size{521.6f, 172.6f};
    // (1080 − 521.6) / 2 = 279.2; further right the text would stick out of a window 1080 wide.
    constexpr float Rightmost = (1080 - Size.x) / 2; // in the narrowest window
    const Vec2 counter = tutorialWindow.ScreenToLBPoint(bottomOfCounter);
    const Vec2 top = tutorialWindow.LBPointToRelativeCB(counter + Vec2(401, -19));
    // The point is measured from the bottom but the text hangs from the top, hence minus the
    // height. With top.y 1800 and a height of 1920, y becomes 1800 − 86.3 − 1920 = −206.3.
    const float height = tutorialWindow.CanvasTransform().GetSize().y;
    tutorialWindow.ShowArrow(counter + Vec2(11, -21));
    tutorialWindow.ShowDescription(
        ApiService::Instance()->GetLocalizedString("cut_field_tutorial"),
        {.sizeDelta = Size,
         .fontSize = 46,
         .anchor = {0.5f, 1}, // as the counters, so that it stays with them in a resized window
         .anchoredPosition = {std::min(top.x, Rightmost), top.y - Size.y / 2 - height}});
}

void CutFieldTutorial::Prepare(TutorialWindow& tutorialWindow) {
    auto* goalController = currentLevel.GetLevelController<Game::CutUnitsLevelGoalController>();
    auto* moveSystem = currentLevel.systemsContainer.GetSystem<MoveSystem>();
    const bool hasField = goalController && moveSystem && !goalController->CutGoals().empty() &&
                          !goalController->CutGoals().front()->IsCompleted();
    // Without a MoveSystem or an open first goal the lesson ends before anything is changed.
    if (!hasField) return OnCompleted.Raise(*this);
    const Game::CutUnitsGoal& goal = *goalController->CutGoals().front();

    const Bounds area = FindArea(goal);
    moveSystem->SetBorderBounds(area);
    // Lifting the token sets empty bounds, which takes the border away again.
    border = Token([moveSystem] { moveSystem->SetBorderBounds({}); });
    const auto frameArea = [&tutorialWindow, area] {
        constexpr float RoundSize = 100;
        tutorialWindow.UpdateRoundMask(area, RoundSize);
    };
    // Fitted once before the mask is shown; the late updates then fit the same area again, as its
    // place on the screen can change.
    frameArea();
    tutorialWindow.ShowRoundMask(0.5f);
    joystickInfo = tutorialWindow.uiAreaSelector->DisableTouchesExcept(
        gameWindowController.Joystick().GetRectTransform());
    PointAtCounter(tutorialWindow, gameWindowController.GetBottomGoalViewPosition(goal));
    const int order = tutorialWindow.SortingOrder();
    raisedCounters = gameWindowController.RaiseCounters(order + 1, order + 2);
    buttonsBlock = gameWindowController.DisableButtonsClick();
    subscriptions.push_back(tutorialWindow.OnLateUpdate.Subscribe(frameArea));
    subscriptions.push_back(
        goalController->OnGoalProgressChanged.Subscribe([this](Game::IGoal& changed, Unit&, float) {
            // Partial progress leaves the lesson running.
            if (changed.IsCompleted()) OnCompleted.Raise(*this);
        }));
}

void CutFieldTutorial::Reset(TutorialWindow& tutorialWindow) {
    // The token of the counters moves to the window, so this comes before Dispose, which would
    // lift it.
    tutorialWindow.HideRoundMask(std::move(raisedCounters));
    tutorialWindow.HideArrow();
    // If Prepare ended early, joystickInfo is still empty and there is no canvas to restore.
    tutorialWindow.uiAreaSelector->ResetTouches(joystickInfo);
    Dispose();
}

void CutFieldTutorial::Dispose() {
    subscriptions.clear();
    border.Lift();
    raisedCounters.Lift();
    buttonsBlock.Lift();
}

} // namespace View

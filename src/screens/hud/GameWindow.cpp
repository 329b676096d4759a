/*
 * Shows the level's time on every update and plays the flight of added seconds to the clock. The
 * timer controller is only borrowed: SetTimeUpdater begins the reading and StopVignetteAndTimer
 * ends it. Flying seconds are pending from the start of the flight until the icon arrives.
 */
#include "screens/hud/GameWindow.h"

#include "app/level/LevelTimerController.h"

COMPONENT(View::GameWindow)

namespace View {

void GameWindow::SetTimeUpdater(const Game::LevelTimerController& controller) {
    levelTimerController = &controller;
    levelInfoWithTimerGroup->Initialize(controller.FullTime(), controller.CurrentTime());
}

void GameWindow::StopVignetteAndTimer() {
    levelInfoWithTimerGroup->StopWarning();
    // Without a controller Update does nothing, so the last time stays and the level's timer may
    // be destroyed.
    levelTimerController = nullptr;
}

void GameWindow::Update(float) {
    if (levelTimerController) levelInfoWithTimerGroup->UpdateTime(levelTimerController->CurrentTime());
}

void GameWindow::StartRestartLoopAnimation() {
    if (restartButtonAnimation) restartButtonAnimation->StartAnimation();
}

void GameWindow::StopRestartLoopAnimation() {
    if (restartButtonAnimation && !restartButtonAnimation->IsAnimationStopped())
        restartButtonAnimation->StopAnimation(true);
}

void GameWindow::PlayAddTimeAnimation(Vec3 fromPosition, float addedSeconds, std::function<void()> callback) {
    LevelInfoWithTimerGroup& timer = *levelInfoWithTimerGroup;
    // Registered before the flight, because the level's own time may already hold these seconds.
    // The same amount must be consumed at the end.
    timer.AddPendingTime(addedSeconds);
    auto& icon = *GetWorld()
                      .Instantiate(flyingTimerIconPrefab->GetRoot(), flyingIconsParent.Get())
                      .Get<AddTimeFlyBehaviour>();
    icon.Show(addedSeconds);
    PlayAddTimeFlyAnimation(addTimeAnimationConfig, icon, fromPosition, timer.TimeTextWorldPosition(),
                            spawnTimerEffect, timerFlewEffect,
                            [&icon, &timer, addedSeconds, callback = std::move(callback)] {
                                icon.HideAndDestroy();
                                // The seconds stop being pending before the punch and the caller's
                                // callback, so both come when the clock counts them.
                                timer.ConsumePendingTime(addedSeconds);
                                timer.PunchTimeTextWithColor();
                                if (callback) callback();
                            });
}

} // namespace View

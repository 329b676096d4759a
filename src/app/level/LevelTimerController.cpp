/*
 * Takes the configured seconds off frame by frame, once the player's first input has started the
 * level and while no token blocks it. Reaching zero raises the end event, and a revive lifts the
 * time above zero again.
 */
#include "app/level/LevelTimerController.h"

#include "units/systems/PlayerMovementSystem.h"
#include "units/systems/SystemsContainer.h"

#include <algorithm>

namespace Game {

void LevelTimerController::Initialize(Level& initialized) {
    level = &initialized;
    level->levelUpdateManager.AddToUpdate(*this);
    currentTime = fullTime = level->levelConfig.timerToComplete;

    auto* movement = level->systemsContainer.GetSystem<PlayerMovementSystem>();
    // Without a movement system no input could start the level, so it starts at once.
    if (!movement) return level->StartByPlayer();
    input = movement->OnInput.Subscribe([this] {
        level->StartByPlayer();
        input.End();
    });
}

void LevelTimerController::AddTime(int addedSeconds) {
    if (IsTimeLimited()) currentTime += float(addedSeconds);
}

void LevelTimerController::ReviveWithTime(int addedSeconds) {
    constexpr float shortestRevive = 1;
    AddTime(addedSeconds);
    // A time of -0.02 with 0 seconds added becomes 1.
    if (IsTimeLimited()) currentTime = std::max(currentTime, shortestRevive);
}

void LevelTimerController::CustomUpdate(float deltaTime) {
    // Time at or below 0 returns early, so the end is raised once and not on each later frame.
    if (blocks.IsBlocked() || !level->IsStartedByPlayer() || currentTime <= 0) return;
    currentTime -= deltaTime;
    if (currentTime <= 0) OnTimeEnd.Raise();
}

void LevelTimerController::Dispose() {
    if (level) level->levelUpdateManager.RemoveFromUpdate(*this);
    input.End();
}

} // namespace Game

/*
 * Turns what the player's health, the goals and the timer report into a win or a loss. Initialize
 * subscribes and Dispose ends the subscriptions; the derived handlers run the base's part first,
 * so that death counts in both kinds of level.
 */
#include "app/level/LevelEndHandler.h"

#include "app/level/LevelGoals.h"
#include "app/level/LevelTimerController.h"
#include "units/components/HealthComponent.h"

namespace Game {

void BaseLevelEndHandler::Initialize(Level& level) {
    Unit* player = level.GetPlayerUnit();
    // Without a player or its health, death cannot lose the level.
    if (auto* health = player ? player->GetUnitComponent<HealthComponent>() : nullptr)
        death = health->OnHealthZero.Subscribe([this](Unit* killer) {
            // The killer goes along, so that a revival can remove it.
            OnFail.Raise({FailType::Bomb, killer});
        });
}

void SimpleLevelEndHandler::Initialize(Level& level) {
    BaseLevelEndHandler::Initialize(level);
    goalsCompleted = levelGoalController.OnGoalsCompleted.Subscribe([this] { OnWin.Raise(); });
    timeEnd = levelTimerController.OnTimeEnd.Subscribe([this] { OnFail.Raise({FailType::OutOfTime}); });
}

void SimpleLevelEndHandler::Dispose() {
    BaseLevelEndHandler::Dispose();
    goalsCompleted.End();
    timeEnd.End();
}

void BonusLevelEndHandler::Initialize(Level& level) {
    BaseLevelEndHandler::Initialize(level);
    timeEnd = levelTimerController.OnTimeEnd.Subscribe([this] { OnWin.Raise(); });
}

void BonusLevelEndHandler::Dispose() {
    BaseLevelEndHandler::Dispose();
    timeEnd.End();
}

} // namespace Game

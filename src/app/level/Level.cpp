/*
 * Drives a level's systems and controllers through start, stop, resume and end. Controllers start
 * after the systems they may use and are disposed before them; within each step they run in their
 * given order.
 */
#include "app/level/Level.h"

#include "units/systems/SystemsContainer.h"

namespace Game {

Level::Level(LevelConfig levelConfig, IUpdateManager& levelUpdateManager, SystemsContainer& systemsContainer,
             std::vector<std::unique_ptr<ILevelController>> levelControllers)
    : levelConfig(std::move(levelConfig)), levelUpdateManager(levelUpdateManager),
      systemsContainer(systemsContainer), levelControllers(std::move(levelControllers)) {}

void Level::SetPlayerUnit(Unit& player) {
    playerUnit = &player;
    OnPlayerCreated.Raise(player);
}

void Level::InitializeLevel() {
    systemsContainer.Initialize();
    // The player and the unit groups must be in place by now, since controllers read them here.
    for (const auto& controller : levelControllers) controller->Initialize(*this);
}

void Level::StopLevel() {
    IUnitGameObject* view = playerUnit ? playerUnit->View() : nullptr;
    if (Body* body = view ? view->Rigidbody() : nullptr) body->SetVelocity(Vec3(0));
    // Set before the controllers are told, so that IsStopped already answers true inside their
    // Stop.
    isStopped = true;
    for (const auto& controller : levelControllers) controller->Stop();
    // Holds the level's updates until ResumeLevel lifts the lock, which happens only after the
    // controllers have resumed.
    updateLock = levelUpdateManager.LockUpdate();
    OnStopped.Raise();
}

void Level::ResumeLevel() {
    isStopped = false;
    for (const auto& controller : levelControllers) controller->Resume();
    updateLock.Lift();
    OnResumed.Raise();
}

void Level::Dispose() {
    for (const auto& controller : levelControllers) controller->Dispose();
    systemsContainer.Dispose();
}

} // namespace Game

#pragma once

#include "app/level/LevelConfig.h"
#include "app/level/UnitsGroup.h"
#include "foundation/update/IUpdateManager.h"

#include <memory>
#include <vector>

namespace Core::Units {
class SystemsContainer;
}

namespace Game {

class Level;

/// One rule of a running level.
class ILevelController {
public:
    virtual ~ILevelController() = default;
    /// After all systems, and after the controllers before it in the level.
    virtual void Initialize(Level& level) = 0;
    virtual void Stop() {}
    virtual void Resume() {}
    /// May run twice.
    virtual void Dispose() {}
};

/// The level in play: its systems, its units and its rules, in their order.
class Level final {
public:
    Event<Unit&> OnPlayerCreated;
    Event<> OnStopped, OnResumed;

    Level(LevelConfig levelConfig, IUpdateManager& levelUpdateManager, SystemsContainer& systemsContainer,
          std::vector<std::unique_ptr<ILevelController>> levelControllers);

    const LevelConfig levelConfig;
    IUpdateManager& levelUpdateManager;
    SystemsContainer& systemsContainer;
    /// In the order of the configuration; a group stays when its last unit has gone.
    std::vector<std::unique_ptr<UnitsGroup>> unitsGroups;

    const std::string& LevelKey() const { return levelConfig.levelKey; }
    DifficultyType Difficulty() const { return levelConfig.difficulty; }
    bool IsBonusLevel() const { return levelConfig.difficulty == DifficultyType::Bonus; }

    Unit* GetPlayerUnit() const { return playerUnit; }
    void SetPlayerUnit(Unit& player);

    bool IsStopped() const { return isStopped; }
    /// The time runs from the player's first touch on.
    bool IsStartedByPlayer() const { return isStartedByPlayer; }
    void StartByPlayer() { isStartedByPlayer = true; }

    void InitializeLevel();
    void StopLevel();
    void ResumeLevel();
    void Dispose();

    /// The first rule that is a T, or null.
    template <class T> T* GetLevelController() const {
        for (const auto& controller : levelControllers)
            if (auto* found = dynamic_cast<T*>(controller.get())) return found;
        return nullptr;
    }

private:
    std::vector<std::unique_ptr<ILevelController>> levelControllers;
    Unit* playerUnit = nullptr;
    Token updateLock;
    bool isStopped = false, isStartedByPlayer = false;
};

} // namespace Game

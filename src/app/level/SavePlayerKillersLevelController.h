#pragma once

#include "app/flow/ILevelSaver.h"
#include "app/level/Level.h"
#include "units/core/IUnitFactory.h"

namespace Game {

/// Remembers which bombs killed the player: they are gone when the same level is played again.
class SavePlayerKillersLevelController final : public ILevelController {
public:
    SavePlayerKillersLevelController(ILevelSaver& levelSaver, IUnitFactory& unitFactory)
        : levelSaver(levelSaver), unitFactory(unitFactory) {}

    void Initialize(Level& level) override;
    void Dispose() override { death.End(); }

private:
    void TryAddKiller(const Unit* unit);

    ILevelSaver& levelSaver;
    IUnitFactory& unitFactory;
    std::vector<Unit*> killerUnits; // in the order of their creation
    Subscription death;
};

} // namespace Game

#pragma once

#include "foundation/update/IUpdateManager.h"
#include "level-content/placement/LevelVariant.h"
#include "units/core/IUnitFactory.h"

namespace View::Level {
class LevelBehaviourConfig;
}

namespace Game {

class Level;
class LevelPerks;

/// One level as it is seen and heard, with the factory that its units come from.
class ILevelView {
public:
    virtual ~ILevelView() = default;

    virtual IUnitFactory& GetUnitFactory() = 0;
    /// When all units are there. From then on it follows the level's stops by itself.
    virtual void Initialize(Level& level) = 0;
    virtual void Win() = 0;
    virtual void Lose() = 0;
    virtual void Revive() = 0;
    /// Leaves nothing on the screen, and ends the units that are left.
    virtual void Dispose() = 0;
};

/// What the view of a level is made from; all must outlive it.
struct LevelViewSettings {
    const View::Level::LevelBehaviourConfig& level;
    IUpdateManager& levelUpdateManager;
    LevelPerks& perks;
    LevelVariant variant;
    bool isNewSawVisual = false;
};

using CreateLevelView = std::function<std::unique_ptr<ILevelView>(const LevelViewSettings&)>;

} // namespace Game

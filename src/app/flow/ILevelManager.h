#pragma once

#include "app/config/GeneratorConfig.h"
#include "app/config/LevelSequenceType.h"
#include "app/flow/ILevelSaver.h"
#include "app/flow/LevelLoadout.h"
#include "engine/core/Event.h"
#include "foundation/types/FailType.h"

namespace Game {

class ILevelView;
class Level;
class LevelManager;

/// The level scene, as the rest of the game follows and drives it. There is one level at a time.
class ILevelManager {
public:
    /// A rebuilt level is created again, but not started again.
    Event<> OnLevelCreated, OnLevelStarted;
    /// `OnPostWin` follows at once, when everybody has taken note of the win.
    Event<> OnWin, OnPostWin;
    /// The player may still buy a revive; `OnFailed` tells that the level is lost for good.
    Event<FailType> OnFailWithRevive, OnFailed, OnAfterFailed;
    Event<FailType /*what was restored*/, bool /*isByAds*/> OnRevive;

    virtual ~ILevelManager() = default;

    /// Null while there is none.
    virtual Level* CurrentLevel() const = 0;
    virtual int CurrentLevelNumber() const = 0;
    /// The outcome of the level, its rewards and its boosters; null while there is none.
    virtual LevelManager* GetLevelManager() const = 0;
    /// Null while there is none, and for a level that isn't shown.
    virtual ILevelView* GetLevelView() const { return nullptr; }
    virtual LevelSequenceType GetLevelSequenceType() const = 0;
    virtual const LevelLoadout& GetLevelLoadout() const = 0;

    /// Ends the level that is there. The saver must outlive the level.
    virtual void StartLevel(const GeneratorLevelData& entry, const RandomLevelData& variant,
                            ILevelSaver& levelSaver, LevelSequenceType type, int levelNumber,
                            const LevelLoadout& loadout) = 0;
    /// The same level from its beginning; that doesn't count as another start.
    virtual void RecreateLevel() = 0;
    virtual void DestroyCurrentLevel() = 0;
};

} // namespace Game

#pragma once

#include "app/config/LevelSequenceType.h"
#include "engine/core/Event.h"
#include "foundation/conditions/ICondition.h"

#include <functional>
#include <map>
#include <memory>

namespace Game {

class Generator;
class ILevelManager;
class LevelLoadout;

/// The flow of the game, as its features follow it.
class IGameManager {
public:
    using LevelListener = std::function<void(ILevelManager&)>;

    Event<LevelSequenceType, int /*the new number*/> OnLevelNumberChanged;
    Event<LevelSequenceType> OnWin;

    virtual ~IGameManager() = default;

    virtual const std::map<LevelSequenceType, std::unique_ptr<Generator>>& LevelGenerators() const = 0;
    /// The level that is played next, from 1.
    virtual int GetLevelNumber(LevelSequenceType type) const = 0;
    /// None while no level is launched.
    virtual LevelSequenceType CurrentLevelSequenceType() const = 0;
    virtual IReadOnlyCondition& CanPlayLevelCondition() = 0;
    virtual IReadOnlyCondition& CanGoToMenuCondition() = 0;

    /// Heard whenever the level scene is entered, and at once when the game is in it.
    virtual Subscription AddLevelEnteredListener(LevelListener listener) = 0;
    virtual Subscription AddLevelExitedListener(LevelListener listener) = 0;

    virtual void TryPlayCurrentLevel(LevelSequenceType type, const LevelLoadout& loadout,
                                     std::function<void()> callback = {}) = 0;
    virtual void GoToMenu(std::function<void()> callback = {}) = 0;
};

} // namespace Game

#pragma once

#include "app/config/LevelSequenceType.h"
#include "app/flow/LevelLoadout.h"
#include "engine/core/Event.h"
#include "foundation/conditions/ICondition.h"

#include <functional>
#include <map>
#include <memory>

namespace Game {

class Generator;
class ILevelManager;

/// The flow of the game, as its features follow it.
class IGameManager {
public:
    using Callback = std::function<void()>;
    using LevelListener = std::function<void(ILevelManager&)>;
    using Generators = std::map<LevelSequenceType, std::unique_ptr<Generator>>;

    Event<LevelSequenceType, int /*the new number*/> OnLevelNumberChanged;
    Event<LevelSequenceType> OnWin;

    virtual ~IGameManager() = default;

    virtual const Generators& LevelGenerators() const = 0;
    /// The level that is played next, from 1.
    virtual int GetLevelNumber(LevelSequenceType type) const = 0;
    /// None while no level is launched.
    virtual LevelSequenceType CurrentLevelSequenceType() const = 0;
    virtual IReadOnlyCondition& CanPlayLevelCondition() = 0;
    virtual IReadOnlyCondition& CanGoToMenuCondition() = 0;

    /// Heard whenever the level scene is entered, and at once where the game is in it.
    virtual Subscription AddLevelEnteredListener(LevelListener listener) = 0;
    virtual Subscription AddLevelExitedListener(LevelListener listener) = 0;

    virtual void TryPlayCurrentLevel(LevelSequenceType type, const LevelLoadout& loadout,
                                     Callback callback = {}) = 0;
    virtual void GoToMenu(Callback callback = {}) = 0;
};

} // namespace Game

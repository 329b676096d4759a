#pragma once

#include "foundation/Vocabulary.h"

namespace Game {
class Level;
}

namespace View::Level {

/// One thing that a level adds to what is seen and heard. Each hears of the level in the order of the list.
class ILevelViewController {
public:
    virtual ~ILevelViewController() = default;
    /// The level's units exist.
    virtual void Initialize(Game::Level& level) = 0;
    virtual void Win() {}
    /// Before the player is asked whether to go on.
    virtual void Lose() {}
    virtual void Revive() {}
    virtual void Stop() {}
    virtual void Resume() {}
    /// May run twice.
    virtual void Dispose() {}
};

} // namespace View::Level

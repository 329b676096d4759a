#pragma once

#include "foundation/sound/SoundManager.h"

namespace View::Units {

/// A part of a view that keeps sounds playing.
class ILoopSoundsComponentBehaviour {
public:
    virtual ~ILoopSoundsComponentBehaviour() = default;
    /// Null while it is silent.
    virtual SoundHandle GetActiveLoopSound() const = 0;
};

} // namespace View::Units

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

/// Silent where nobody plays sounds.
inline SoundHandle PlaySound(const SoundKey& key) {
    auto* sounds = SoundManager::Instance();
    return sounds && !key.IsKeyEmpty() ? sounds->Play(key) : SoundHandle();
}
inline void StopSound(SoundHandle& sound) {
    if (auto* sounds = SoundManager::Instance()) sounds->Stop(sound);
    sound = nullptr;
}

} // namespace View::Units

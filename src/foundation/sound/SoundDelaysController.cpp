/*
 * Blocks a key from the moment its sound is registered until that sound finishes, then for the
 * sound's own delay, which Tick counts down.
 */
#include "foundation/sound/SoundDelaysController.h"

#include "foundation/sound/AudioSourceWrapper.h"

#include <algorithm>

namespace QorCommon {

bool SoundDelaysController::CanPlaySound(const std::string& key) const {
    return !activeSounds.contains(key) && std::ranges::none_of(delays, [&](auto& d) { return d.key == key; });
}

void SoundDelaysController::AddSoundToCheck(const std::string& key, AudioSourceWrapper& sound) {
    if (!CanPlaySound(key)) return;
    activeSounds[key] = sound.OnFinished.Subscribe([this, key](AudioSourceWrapper& finished) {
        delays.push_back({key, finished.DelayBetweenSounds()});
        activeSounds.erase(key);
    });
}

void SoundDelaysController::Tick(float deltaTime) {
    // A delay of 0.5 with ticks of 0.2 goes to 0.3, 0.1 and -0.1, so the third tick frees the key.
    std::erase_if(delays, [&](DelayByKey& waiting) { return (waiting.delay -= deltaTime) <= 0; });
}

} // namespace QorCommon

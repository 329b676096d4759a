#pragma once

#include "engine/core/Event.h"

#include <string>
#include <unordered_map>
#include <vector>

namespace QorCommon {

class AudioSourceWrapper;

/// Keeps a key silent while its sound lives, and for a while after that.
class SoundDelaysController final {
public:
    bool CanPlaySound(const std::string& key) const;
    void AddSoundToCheck(const std::string& key, AudioSourceWrapper& sound);
    void Tick(float deltaTime);

private:
    struct DelayByKey {
        std::string key;
        float delay;
    };
    std::vector<DelayByKey> delays;
    std::unordered_map<std::string, Engine::Subscription> activeSounds;
};

} // namespace QorCommon

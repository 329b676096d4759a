/*
 * Draws the random values for a play, works out how loud a sound is at a distance, and indexes the
 * sound table by key.
 */
#include "foundation/sound/SoundManagerConfig.h"

#include "engine/scene/RecordFile.h"
#include "foundation/extensions/ListExtensions.h"

#include <algorithm>

namespace QorCommon {

Asset<AudioClip> SoundConfig::RandomClip() const { return RandomValue(clips); }
float SoundConfig::RandomVolume() const { return Random::Shared().Float(volumeRange.x, volumeRange.y); }
float SoundConfig::RandomPitch() const { return Random::Shared().Float(pitchRange.x, pitchRange.y); }

float SoundConfig::GetLoudness(float distance) const {
    // For distances from 2 to 10 and a sound at 6, logarithmic gives 2 / 6, about 0.33, and linear
    // (10 - 6) / (10 - 2) = 0.5.
    const float within = std::max(std::min(distance, maxDistance), minDistance);
    if (rolloffMode == RolloffMode::Logarithmic) return within > 0 ? minDistance / within : 1;
    return maxDistance > minDistance ? (maxDistance - within) / (maxDistance - minDistance) : 1;
}

std::unordered_map<std::string, SoundConfig>& SoundManagerConfig::SoundConfigs() {
    // Filled on first use with copies, so later changes to soundsConfigs do not reach an index
    // that has entries.
    if (soundConfigByKey.empty())
        for (const auto& [key, config] : soundsConfigs)
            if (!soundConfigByKey.emplace(key, config).second)
                Content::ReportFault("The sound table has \"" + key + "\" twice; the first one counts.");
    return soundConfigByKey;
}

} // namespace QorCommon

std::shared_ptr<QorCommon::SoundManagerConfig>
Engine::ContentLoader<QorCommon::SoundManagerConfig>::Load(const std::string& name) {
    return LoadRecord<QorCommon::SoundManagerConfig>("sound table", name);
}

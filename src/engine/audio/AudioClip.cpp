#include "engine/audio/Audio.h"

namespace Engine {

std::shared_ptr<AudioClip> ContentLoader<AudioClip>::Load(const std::string& name) {
    Content::ReportMissing("sound", name);
    return nullptr;
}

} // namespace Engine

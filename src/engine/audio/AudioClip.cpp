#include "engine/audio/Audio.h"

#include <vorbis/vorbisfile.h>

#include <bit>

namespace Engine {

std::shared_ptr<AudioClip> ContentLoader<AudioClip>::Load(const std::string& name) {
    OggVorbis_File file;
    if (ov_fopen(Content::File(name + ".ogg").c_str(), &file) != 0) {
        Content::ReportMissing("sound", name);
        return nullptr;
    }
    auto clip = std::make_shared<AudioClip>();
    clip->rate = int(ov_info(&file, -1)->rate);
    clip->channels = ov_info(&file, -1)->channels;
    clip->samples.resize(std::size_t(ov_pcm_total(&file, -1)) * std::size_t(clip->channels));
    char* const bytes = reinterpret_cast<char*>(clip->samples.data());
    const std::size_t size = clip->samples.size() * 2;
    std::size_t read = 0;
    for (int section = 0; read < size;) {
        const int chunk = int(std::min<std::size_t>(size - read, 65536));
        const long count =
            ov_read(&file, bytes + read, chunk, std::endian::native == std::endian::big, 2, 1, &section);
        if (count <= 0) break; // damaged from here on
        read += std::size_t(count);
    }
    clip->samples.resize(read / 2);
    ov_clear(&file);
    return clip;
}

} // namespace Engine

#include "engine/audio/Audio.h"

#include <vorbis/vorbisfile.h>

#include <bit>

namespace Engine {

namespace {

constexpr float LongestAtOnce = 4; // seconds

struct VorbisFile {
    OggVorbis_File file{};
    ~VorbisFile() { ov_clear(&file); }
};

AudioClip::Samples Decode(OggVorbis_File& file, std::size_t length) {
    AudioClip::Samples samples(length);
    char* const bytes = reinterpret_cast<char*>(samples.data());
    const std::size_t size = samples.size() * 2;
    std::size_t read = 0;
    for (int section = 0; read < size;) {
        const int chunk = int(std::min<std::size_t>(size - read, 65536));
        const long count =
            ov_read(&file, bytes + read, chunk, std::endian::native == std::endian::big, 2, 1, &section);
        if (count <= 0) break; // damaged from here on
        read += std::size_t(count);
    }
    samples.resize(read / 2);
    return samples;
}

} // namespace

AudioClip::AudioClip(int rate, int channels, Samples made)
    : rate(rate), channels(channels), length(made.size()) {
    std::promise<Samples> ready;
    ready.set_value(std::move(made));
    samples = ready.get_future();
}

std::shared_ptr<AudioClip> ContentLoader<AudioClip>::Load(const std::string& name) {
    const auto opened = std::make_shared<VorbisFile>();
    OggVorbis_File& file = opened->file;
    if (ov_fopen(Content::File(name + ".ogg").c_str(), &file) != 0) {
        Content::ReportMissing("sound", name);
        return nullptr;
    }
    const int rate = int(ov_info(&file, -1)->rate), channels = ov_info(&file, -1)->channels;
    const std::size_t length = std::size_t(ov_pcm_total(&file, -1)) * std::size_t(channels);
    if (float(length) <= LongestAtOnce * float(rate * channels))
        return std::make_shared<AudioClip>(rate, channels, Decode(file, length));
    return std::make_shared<AudioClip>(
        rate, channels, length,
        std::async(std::launch::async, [opened, length] { return Decode(opened->file, length); }));
}

} // namespace Engine

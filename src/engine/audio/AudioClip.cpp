/*
 * Opens Ogg Vorbis clips but puts off decoding them until somebody asks for the samples. Load
 * keeps the file open just long enough to learn rate, channels and length, then gives the clip a
 * function that opens it again. IsReady starts that function through a shared future, GetSamples
 * waits for it, and Forget drops the future so that the next request decodes afresh.
 */
#include "engine/audio/Audio.h"

#include <vorbis/vorbisfile.h>

#include <bit>
#include <chrono>

namespace Engine {

namespace {

struct VorbisFile {
    explicit VorbisFile(const std::string& path) : isOpen(ov_fopen(path.c_str(), &file) == 0) {}
    ~VorbisFile() { ov_clear(&file); }
    VorbisFile(const VorbisFile&) = delete;

    OggVorbis_File file{};
    const bool isOpen;
};

// The length counts the samples of all channels, at two bytes each: a second of stereo at 44100 is
// 88200 samples or 176400 bytes. ov_read may return less than it was asked for, hence the loop.
AudioClip::Samples Decode(const std::string& path, std::size_t length) {
    VorbisFile opened(path);
    if (!opened.isOpen) return {}; // it has gone since
    OggVorbis_File& file = opened.file;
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
    // A damaged file thus gives fewer samples than GetDuration tells.
    samples.resize(read / 2);
    return samples;
}

} // namespace

// The future is fulfilled at once and decode stays empty, so Forget keeps these samples: nothing
// could make them again.
AudioClip::AudioClip(int rate, int channels, Samples made)
    : rate(rate), channels(channels), length(made.size()) {
    std::promise<Samples> ready;
    ready.set_value(std::move(made));
    samples = ready.get_future();
}

bool AudioClip::IsLong() const { return GetDuration() > 4; }

bool AudioClip::IsReady() const {
    if (!samples.valid()) samples = std::async(IsLong() ? std::launch::async : std::launch::deferred, decode);
    // A deferred future does not report a timeout, so a short clip counts as ready before it is
    // decoded; GetSamples then decodes it on the calling thread.
    return samples.wait_for(std::chrono::seconds(0)) != std::future_status::timeout;
}

const AudioClip::Samples& AudioClip::GetSamples() const {
    IsReady();
    return samples.get();
}

void AudioClip::Forget() {
    if (decode && IsLong()) samples = {};
}

std::shared_ptr<AudioClip> ContentLoader<AudioClip>::Load(const std::string& name) {
    const std::string path = Content::File(name + ".ogg");
    VorbisFile opened(path);
    if (!opened.isOpen) {
        Content::ReportMissing("sound", name);
        return nullptr;
    }
    const vorbis_info& info = *ov_info(&opened.file, -1);
    const std::size_t length = std::size_t(ov_pcm_total(&opened.file, -1)) * std::size_t(info.channels);
    return std::make_shared<AudioClip>(int(info.rate), info.channels, length,
                                       [path, length] { return Decode(path, length); });
}

} // namespace Engine

/*
 * Writes float samples as a WAV file. The constructor puts down a header with length 0, Write
 * appends samples and counts their bytes, and the destructor writes the header again over the
 * first. Both are 44 bytes long, so the samples stay untouched.
 */
#include "engine/audio/Recording.h"

namespace Engine {

Recording::Recording(const std::string& file, int channels, int rate)
    : channels(channels), rate(rate), stream(file, std::ios::binary) {
    WriteHeader();
}

Recording::~Recording() {
    stream.seekp(0);
    WriteHeader(); // now that the length is known
}

void Recording::WriteHeader() {
    const auto number = [this](std::uint32_t value, int size) {
        // Lowest byte first: 44100 becomes 44 AC 00 00 in hexadecimal.
        for (int i = 0; i < size; ++i) stream.put(char(value >> 8 * i));
    };
    const std::uint32_t frame = std::uint32_t(channels) * 4;
    stream << "RIFF";
    // The 36 header bytes after this field count too.
    number(36 + bytes, 4);
    stream << "WAVEfmt ";
    number(16, 4);
    number(3, 2); // floating point
    number(std::uint32_t(channels), 2);
    number(std::uint32_t(rate), 4);
    number(std::uint32_t(rate) * frame, 4);
    number(frame, 2);
    number(32, 2);
    stream << "data";
    number(bytes, 4);
}

void Recording::Write(const std::vector<float>& samples) {
    const std::size_t size = samples.size() * sizeof(float);
    stream.write(reinterpret_cast<const char*>(samples.data()), std::streamsize(size));
    bytes += std::uint32_t(size);
}

} // namespace Engine

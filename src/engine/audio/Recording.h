#pragma once

#include <cstdint>
#include <fstream>
#include <string>
#include <vector>

namespace Engine {

/// A sound file (WAV) that grows as it is written; it is whole when the object goes.
class Recording final {
public:
    Recording(const std::string& file, int channels, int rate);
    ~Recording();
    Recording(const Recording&) = delete;

    /// Channels in turns; beyond 1 they are kept as they are.
    void Write(const std::vector<float>& samples);
    bool IsFine() const { return bool(stream); }

private:
    void WriteHeader();

    const int channels, rate;
    std::uint32_t bytes = 0;
    std::ofstream stream;
};

} // namespace Engine

#pragma once

#include <cstdint>

namespace Engine {

/// Never the same twice: for ids, and for versions that tell whether a copy is still true.
inline std::uint64_t NextNumber() {
    static std::uint64_t last = 0;
    return ++last;
}

} // namespace Engine

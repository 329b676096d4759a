#include "engine/core/Random.h"

#include <cmath>
#include <utility>

namespace Engine {

Random& Random::Shared() {
    static Random shared;
    return shared;
}

int Random::Int(int from, int to) {
    if (from == to) return from;
    if (from > to) std::swap(from, to);
    const std::uint64_t range = std::uint64_t(std::int64_t(to) - from);
    // The high half of a 64 by 32 bit product: even enough, and the same everywhere.
    return int(from + std::int64_t(((engine() >> 32) * range) >> 32));
}

float Random::Float(float from, float to) {
    const double share = double(engine() >> 40) / double((1u << 24) - 1);
    return float(from + (double(to) - from) * share);
}

Vec2 Random::InsideDisc() {
    const float angle = Float(0, 2 * Pi);
    const float radius = std::sqrt(Float());
    return {radius * std::cos(angle), radius * std::sin(angle)};
}

} // namespace Engine

#pragma once

#include "engine/math/Math.h"

#include <cstdint>
#include <random>

namespace Engine {

/// A source of random draws that gives the same sequence for the same seed on every machine.
class Random final {
public:
    explicit Random(std::uint64_t seed = 1) : engine(seed) {}
    void Seed(std::uint64_t seed) { engine.seed(seed); }

    /// The program's one shared source. C++ does not order arguments: put each draw into a named variable.
    static Random& Shared();

    /// From `from` up to, but never, `to`; `from` where both are equal.
    int Int(int from, int to);
    /// Both ends are possible.
    float Float(float from = 0, float to = 1);
    /// Even over the disc of radius 1.
    Vec2 InsideDisc();
    std::uint64_t Next() { return engine(); }

private:
    std::mt19937_64 engine;
};

/// While it lives, the shared source draws from a seed of its own; then it goes on as if nothing had been
/// drawn.
class OwnDraws final {
public:
    explicit OwnDraws(std::uint64_t seed = 1) { Random::Shared().Seed(seed); }
    ~OwnDraws() { Random::Shared() = kept; }
    OwnDraws(const OwnDraws&) = delete;

private:
    const Random kept = Random::Shared();
};

} // namespace Engine

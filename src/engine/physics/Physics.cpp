#include "engine/physics/Physics.h"

namespace Engine {

struct Physics::Simulation {
    std::uint32_t masks[32];
    Simulation() { std::fill(std::begin(masks), std::end(masks), 0xFFFFFFFFu); }
};

Physics::Physics(World&) : simulation(std::make_unique<Simulation>()) {}
Physics::~Physics() = default;

void Physics::SetLayersCollide(int a, int b, bool collide) {
    const auto set = [&](int from, int to) {
        auto& mask = simulation->masks[from & 31];
        mask = collide ? mask | 1u << (to & 31) : mask & ~(1u << (to & 31));
    };
    set(a, b);
    set(b, a);
}
bool Physics::DoLayersCollide(int a, int b) const { return simulation->masks[a & 31] >> (b & 31) & 1; }

void Physics::Step(float) {}
void Physics::Interpolate(float) {}
std::vector<Collider*> Physics::Overlap(Vec3, float, std::uint32_t) const { return {}; }

} // namespace Engine

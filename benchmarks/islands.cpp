// How long it takes to build the islands of a level, and the sea around them.
#include "engine/scene/World.h"
#include "level-content/islands/EnvironmentBuilder.h"
#include "level-content/templates/LevelBehaviourConfig.h"

#include <benchmark/benchmark.h>

using namespace Engine;

namespace {

void BuildIslands(benchmark::State& state) {
    const Asset<View::Level::LevelBehaviourConfig> level = "levels/Pond1";
    for (auto _ : state) {
        World world;
        Game::BuildEnvironment(world.Create("Level"), level->environment, {});
    }
}
BENCHMARK(BuildIslands)->Unit(benchmark::kMillisecond);

} // namespace

BENCHMARK_MAIN();

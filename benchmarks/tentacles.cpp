// What tentacles cost in each frame.
#include "dormant/tentacles/HandTentacleController.h"
#include "engine/scene/Content.h"

#include <benchmark/benchmark.h>

#include <deque>

namespace Game::HandTentacles {
namespace {

/// They reach for a place that moves, each with a pulse on its way, and get new tubes.
void MoveTentacles(benchmark::State& state) {
    const Asset<Settings> settings = "samples/tentacle/tentacle";
    TentaclesMeshUpdater updater;
    std::deque<HandTentacleController> tentacles;
    for (int i = 0; i < state.range(0); ++i)
        tentacles.emplace_back(*settings, updater).StartSuctionAnimation();
    float angle = 0;
    for (auto _ : state) {
        const Vec3 target = AngleAxis(angle += 2, Up) * Vec3(0, 0, 5);
        for (HandTentacleController& tentacle : tentacles) {
            tentacle.UpdateSuctionAnimation(1 / 60.0f);
            tentacle.UpdateCatchPositions(1 / 60.0f, Vec3(0), target, 0);
        }
        updater.Run();
    }
}
BENCHMARK(MoveTentacles)->ArgName("tentacles")->Arg(1)->Arg(50)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace Game::HandTentacles

BENCHMARK_MAIN();

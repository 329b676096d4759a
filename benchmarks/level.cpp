#include "engine/data/Json.h"
#include "level-content/templates/LevelBehaviourConfig.h"

#include <benchmark/benchmark.h>

using namespace Engine;

namespace {

/// 8,000 blades around 200 bushes and a pond.
std::shared_ptr<View::Level::LevelBehaviourConfig> MakeLevel() {
    std::string error;
    std::vector<std::string> problems;
    return View::Level::ReadLevel(ParseJson(R"({
        "environment": {"generators": [{"config": "main", "isRect": true, "size": [32, 32],
            "cutouts": [{"points": [[2, 0, 2], [6, 0, 2], [6, 0, 6]]}]}]},
        "presets": [
            {"id": "meadow", "unitConfig": "units/field", "unitType": {"view": "views/grass_field"},
             "spawnType": "ByFigure", "figureCreator": {"type": "Square", "size": [30, 30]},
             "shouldOverrideDistance": true, "distance": 0.29, "cutPositionsFromUnits": ["bushes"]},
            {"id": "bushes", "unitConfig": "units/plant", "unitType": {"view": "views/bush"},
             "spawnType": "ByFigure", "figureCreator": {"type": "Square", "size": [29, 29]},
             "shouldOverrideDistance": true, "distance": 2.2}],
        "groups": [{"presets": ["meadow"], "isGoal": true}, {"presets": ["bushes"]}]})",
                                            error),
                                  "Benchmark", problems);
}

void ConvertLevel(benchmark::State& state) {
    const auto level = MakeLevel();
    for (auto _ : state) benchmark::DoNotOptimize(level->CreateUnitsGroupAndGoalIds(true));
}
BENCHMARK(ConvertLevel)->Unit(benchmark::kMillisecond);

void ReadLevel(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(MakeLevel());
}
BENCHMARK(ReadLevel)->Unit(benchmark::kMillisecond);

} // namespace

BENCHMARK_MAIN();

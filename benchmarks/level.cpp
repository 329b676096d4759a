// What a level costs: reading it, laying it out, and playing it with a picture.
#include "app/config/AllLevelsConfig.h"
#include "app/flow/ILevelManager.h"
#include "app/shell/GameExtensions.h"
#include "benchmarks/BareLoop.h"
#include "composition/StartGame.h"
#include "devtools/bot/Bot.h"
#include "engine/core/Log.h"
#include "engine/data/Json.h"
#include "engine/run/Program.h"
#include "level-content/templates/LevelBehaviourConfig.h"

#include <unistd.h>

namespace Game {
namespace {

/// 8,000 blades around a pond, with 200 flowers and bushes.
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
             "shouldOverrideDistance": true, "distance": 4.4},
            {"id": "flowers", "unitConfig": "units/flower", "unitType": {"view": "views/flower_daisy"},
             "spawnType": "ByFigure", "figureCreator": {"type": "Square", "size": [28, 28]},
             "shouldOverrideDistance": true, "distance": 2.3}],
        "groups": [{"presets": ["meadow"], "isGoal": true}, {"presets": ["bushes"]}, {"presets": ["flowers"]}]})",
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

std::vector<const InstanceBatch*> GetFields(const World& world) {
    std::vector<const InstanceBatch*> fields;
    std::ranges::copy_if(world.graphics.batches, std::back_inserter(fields), [](const InstanceBatch* batch) {
        return batch->GetMaterials()[0]->shading == Shading::Grass;
    });
    return fields;
}

/// A level from its first moment to its end, played by a bot and drawn in the size of the default window:
/// whole frames as a player has them, in high and in low quality, beside the same leaves drawn by a bare
/// OpenGL loop. All take turns, so that a busy machine slows them alike.
void PlayLevel(benchmark::State& state) {
    Log::ShowFrom(LogLevel::Warning);
    Options options;
    options.isOffscreen = true;
    options.level = int(state.range(0));
    options.profile = std::filesystem::temp_directory_path() / ("bench-level-" + std::to_string(getpid()));
    options.shots = {{1e9, ""}}; // never due, but for it there is a renderer
    Program program(options);
    World& world = program.world;

    std::vector<double> frames, simpleFrames, bares;
    std::optional<BareLoop> bare;
    std::optional<Bots::Bot> bot;
    Subscription playing;
    int frame = 0;
    double start = 0;
    const auto draw = [&] {
        world.graphics.renderer->Draw(world);
        glFinish();
    };
    const auto play = [&](float) {
        constexpr int Interval = 30; // from one measured frame to the next
        ++frame;
        if (frame % Interval == 0) {
            draw();
            const bool isSimple = world.graphics.quality == Quality::Low;
            if (frame > Interval) (isSimple ? simpleFrames : frames).push_back(Now() - start);
            const auto fields = GetFields(world);
            if (!bare && !fields.empty()) {
                bare.emplace(fields, FrameBlock::Of(world, *Camera::Main(world)), options.width,
                             options.height, Shaders::Options{.hasShadow = true, .sways = true});
                bare->Draw();
            }
            if (bare) bares.push_back(Time([&] { bare->Draw(); }));
        }
        bot->Play();
        if (frame % Interval == Interval - 1) {
            world.graphics.quality = frame / Interval % 2 ? Quality::Low : Quality::High;
            draw(); // so that the next one has only its own changes to upload
        }
        start = Now();
    };
    for (auto _ : state)
        program.Run([&](Program&) {
            StartGame(program);
            auto& levels = *Extensions::GameExtensions::Resolve<ILevelManager>();
            bot.emplace(world, levels, 1, "");
            playing = program.OnFrameEnded.Subscribe(play);
            levels.OnWin.Subscribe([&] { program.Quit(); }).Detach();
            levels.OnFailWithRevive.Subscribe([&](FailType) { program.Quit(); }).Detach();
        });
    std::filesystem::remove_all(options.profile);
    state.counters["frame_ms"] = Median(frames);
    state.counters["frames_a_second"] = 1000 / Median(frames);
    state.counters["low_quality_ms"] = Median(simpleFrames);
    if (bares.empty()) return;
    state.counters["bare_ms"] = Median(bares);
    state.counters["frame_to_bare"] = Median(frames) / Median(bares);
}
const int LevelCount = int(VortaConfigs::AllLevelsConfig().GetLevelKeys().size());
BENCHMARK(PlayLevel)
    ->ArgName("level")
    ->DenseRange(1, LevelCount)
    ->Iterations(1)
    ->Unit(benchmark::kMillisecond);

} // namespace
} // namespace Game

BENCHMARK_MAIN();

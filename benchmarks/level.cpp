// What a level costs: reading it, laying it out, and playing it with a picture.
#include "app/config/GeneralLevelConfig.h"
#include "app/level/LevelManager.h"
#include "app/level/LevelPerks.h"
#include "app/shell/UpdateDispatcher.h"
#include "benchmarks/BareLoop.h"
#include "engine/data/Json.h"
#include "foundation/prefs/CustomPlayerPrefs.h"
#include "level-content/templates/LevelBehaviourConfig.h"
#include "presentation/level/CameraController.h"
#include "presentation/level/LevelViewController.h"
#include "units/detectors/AreaDetectorFactory.h"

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

/// That level as it is played, without its windows.
class PlayedLevel final : private ILevelSaver {
public:
    World world;

    PlayedLevel() {
        CustomPlayerPrefs::SetStore(&savedValues);
        world.graphics.screenSize = {Width, Height};
        const auto player = general.CreatePlayerConfig(*content, true);
        manager.emplace(
            CreateLevelConfig(*content, {}, {}, player, perks, general.goalsPriority), LevelLoadout(),
            LevelManagerConfig(),
            LevelManager::Services{
                updates, view.GetUnitFactory(), detectors, {&finger}, wallet, boosters, perks, *this, {}});
        manager->InitializeLevel();
        view.Initialize(manager->GetLevel());
    }
    ~PlayedLevel() override {
        manager->Dispose();
        view.Dispose();
        CustomPlayerPrefs::SetStore(nullptr);
    }
    void Steer(Vec3 direction) { finger.OnInput.Raise(direction, 1); }
    const InstanceBatch& GetMeadow() const {
        return **std::ranges::max_element(world.graphics.batches, {}, &InstanceBatch::GetCount);
    }
    std::size_t CountUnits() { return view.GetUnitFactory().GetUnitsCashed().size(); }

private:
    const std::vector<int>& DisableKillingUnitIndices() const override { return none; }
    void AddDisableKillingUnitIndices(int) override {}

    std::vector<int> none;
    SavedValues savedValues;
    std::shared_ptr<View::Level::LevelBehaviourConfig> content = MakeLevel();
    VortaConfigs::GeneralLevelConfig general = VortaConfigs::GeneralLevelConfig::Load();
    const TemplateAsset rig{"config/level_camera"};
    View::Level::CameraController& camera =
        *world.Instantiate(rig->GetRoot()).Get<View::Level::CameraController>();
    IUpdateManager& updates = world.Create("Updates").Add<LevelUpdateManager>();
    LevelPerks perks;
    View::Level::LevelViewController view{
        world, {*content, updates, perks, {}, true}, View::Level::LevelViewConfig::Load(), camera, {}};
    AreaDetectorFactory detectors;
    IInputHandler finger;
    Savings::PlayerCurrencySavings currencySavings;
    Core::Items::PlayerCurrencyStorage wallet{currencySavings};
    NoBoosters boosters;
    std::optional<LevelManager> manager;
};

/// Whole frames of the level, with the saw at work, against the same blades drawn by a bare OpenGL loop. Both
/// take turns, so that a busy machine slows them alike.
void PlayLevel(benchmark::State& state) {
    PlayedLevel level;
    std::string reason;
    const auto display = Display::Open({"", Width, Height, true}, reason);
    if (!display) return state.SkipWithError(reason.c_str());
    for (int i = 0; i < 90; ++i) level.world.Step(1 / 60.0f); // the camera finds its place
    display->Show(level.world);
    const InstanceBatch& meadow = level.GetMeadow();
    state.counters["blades"] = double(meadow.GetCount());
    state.counters["units"] = double(level.CountUnits());
    const BareLoop bare(meadow, FrameBlock::Of(level.world, *Camera::Main(level.world)),
                        {.hasShadow = true, .sways = true});
    bare.Draw();

    std::vector<double> bares, resting, simple, cutting;
    const auto playFrame = [&] {
        return Time([&] {
            level.world.Step(1 / 60.0f);
            level.world.EndFrame();
            display->Show(level.world);
            glFinish();
        });
    };
    for (auto _ : state) {
        for (int i = 0; i < Frames; ++i) {
            bares.push_back(Time([&] {
                bare.Draw();
                glFinish();
            }));
            resting.push_back(playFrame());
        }
        for (int i = 0; i < 4 * Frames; ++i) {
            level.Steer(AngleAxis(float(i) * 2, Up) * Forward);
            cutting.push_back(playFrame());
        }
    }
    level.world.graphics.quality = Quality::Low;
    playFrame(); // its targets are made anew
    for (int i = 0; i < Frames; ++i) simple.push_back(playFrame());
    state.counters["low_quality_ms"] = Median(simple);
    state.counters["bare_ms"] = Median(bares);
    state.counters["level_ms"] = Median(resting);
    state.counters["level_to_bare"] = Median(resting) / Median(bares);
    state.counters["cutting_ms"] = Median(cutting);
    state.counters["longest_to_median"] = *std::ranges::max_element(cutting) / Median(cutting);
}
BENCHMARK(PlayLevel)->Iterations(1)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace Game

BENCHMARK_MAIN();

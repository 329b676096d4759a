// What the publisher's services cost the game: a report, a text, and a frame in which nobody asks for
// anything.
#include "engine/data/Files.h"
#include "publisher-sdk/NuviKitController.h"
#include "publisher-sdk/native/LocalNativeSide.h"

#include <benchmark/benchmark.h>

using namespace NuviKitInternal;

namespace {

std::filesystem::path MakeFolder() {
    const auto folder = Engine::TemporaryFolder() / "bench-services";
    std::filesystem::create_directories(folder);
    return folder;
}

// Members are built in the order of their lines, and later ones are given earlier ones. So the
// folder has to come before the native side, and the kit before its controller.
struct Services {
    const std::filesystem::path folder = MakeFolder();
    Engine::SavedValues savedValues;
    Engine::Clock clock;
    NativeScreens screens;
    LocalNativeSide nativeSide{folder, savedValues, clock, screens};
    NuviKit kit{nativeSide};
    NuviKitController controller{kit};

    Services() { kit.init({}); }
    ~Services() { std::filesystem::remove_all(folder); }
    QorCommon::ApiService& Api() { return controller; }
};

/// Until the game may begin.
void Start(benchmark::State& state) {
    // Each pass builds and destroys everything, so the time includes making and removing the
    // folder.
    for (auto _ : state) Services services;
}
BENCHMARK(Start)->Unit(benchmark::kMillisecond);

void TrackedEvent(benchmark::State& state) {
    // Built outside the loop, so that the start isn't counted.
    Services services;
    for (auto _ : state) services.Api().TrackEvent("click", 1, 2, 3, "play_button", "game_window");
}
BENCHMARK(TrackedEvent);

void Text(benchmark::State& state) {
    Services services;
    // DoNotOptimize keeps the compiler from dropping a text that nobody reads.
    for (auto _ : state) benchmark::DoNotOptimize(services.Api().GetLocalizedString("level_hard"));
}
BENCHMARK(Text);

void IdleFrame(benchmark::State& state) {
    Services services;
    for (auto _ : state) {
        // Together these two calls are one frame, with nothing asked of either.
        services.nativeSide.Update();
        services.kit.Update(1.0f / 60);
    }
}
BENCHMARK(IdleFrame);

} // namespace

BENCHMARK_MAIN();

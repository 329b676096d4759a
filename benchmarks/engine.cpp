// What the engine itself costs. Each pair is measured in one run and compared by its last line.
#include "engine/core/Event.h"
#include "engine/scene/World.h"

#include <benchmark/benchmark.h>

using namespace Engine;

namespace {

struct Listener {
    virtual ~Listener() = default;
    virtual void Hear(int value) = 0;
};

struct Adder final : Listener {
    long sum = 0;
    void Hear(int value) override { sum += value; }
};

struct Counter final : Listener {
    long calls = 0;
    void Hear(int) override { ++calls; }
};

void VirtualCall(benchmark::State& state) {
    Adder adder;
    Counter counter; // a second kind, so that the compiler can't guess whom it calls
    Listener* listener = state.range(0) ? static_cast<Listener*>(&adder) : &counter;
    int value = 0;
    for (auto _ : state) {
        benchmark::DoNotOptimize(listener);
        listener->Hear(++value);
    }
    benchmark::DoNotOptimize(adder.sum + counter.calls);
}
BENCHMARK(VirtualCall)->ArgName("adds")->Arg(1);

void EventWithOneHandler(benchmark::State& state) {
    Adder adder;
    Event<int> event;
    const auto subscription = event.Subscribe([&](int value) { adder.sum += value; });
    int value = 0;
    for (auto _ : state) event.Raise(++value);
    benchmark::DoNotOptimize(adder.sum);
}
BENCHMARK(EventWithOneHandler);

struct Busy final : Component {
    float angle = 0;
    void Update(float deltaTime) override {
        angle += deltaTime;
        GetTransform().SetLocalRotation(AngleAxis(angle, Up));
    }
};

/// A small busy scene, alone and among objects that have nothing to do.
void Frame(benchmark::State& state) {
    World world;
    struct Idle final : Component {};
    for (int i = 0; i < 200; ++i) world.Create("Busy").Add<Busy>();
    for (int i = 0; i < state.range(0); ++i) world.Create("Idle").Add<Idle>();
    for (auto _ : state) {
        world.Step(1.0f / 60);
        world.EndFrame();
    }
}
BENCHMARK(Frame)->ArgName("idle")->Arg(0)->Arg(10'000);

} // namespace

BENCHMARK_MAIN();

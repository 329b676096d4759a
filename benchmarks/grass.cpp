// What mowing costs, in fields of different sizes; what grass costs that lies still; and how fast the grass
// of the sample `mow` is drawn.
#include "benchmarks/BareLoop.h"
#include "engine/core/Random.h"
#include "units/grass/QorGrassGPUInstancing.h"

#include <cmath>

using namespace TalvexGrass;

namespace {

constexpr float BladesPerSquare = 14;

struct Saw final : IGrassCutter, IGrassBender {
    Vec3 place{0};
    float bendRadius = 3;
    float CutRadius() const override { return 1.75f; }
    float BendRadius() const override { return bendRadius; }
    Vec3 Position() const override { return place; }
};

struct Field {
    World world;
    QorGrassGPUInstancing& grass = world.Create("Grass").Add<QorGrassGPUInstancing>();
    std::vector<Vec3> positions;
    std::vector<Quat> rotations;

    // The area grows with the count, so all fields are equally dense: 5000 blades give a half side
    // of about 9.4, and 100000 one of about 42.3. A saw therefore meets about as many blades in
    // either.
    explicit Field(int blades) {
        const float half = std::sqrt(float(blades) / BladesPerSquare) / 2;
        // A fixed seed gives the same field in each run.
        Random random(3);
        for (int i = 0; i < blades; ++i) {
            const float x = random.Float(-half, half), z = random.Float(-half, half),
                        turn = random.Float(0, 360);
            positions.emplace_back(x, 0, z);
            rotations.push_back(AngleAxis(turn, Up));
        }
        grass.grassMesh = "models/grass_tuft";
        grass.grassMaterials = {"grass"};
        grass.bendDirectionMagnitudeThreshold = 0.1f;
    }
    void Plant() {
        // Removes what an earlier run has cut, so that each run begins with the same full field.
        grass.Dispose();
        grass.InitializeByPregenerated(positions, std::vector<Vec3>(positions.size(), Vec3(1)), rotations, {},
                                       true);
    }
    /// Milliseconds a frame, along a way through fresh grass.
    double Mow() {
        constexpr int Frames = 60;
        // Planting grows with the size of the field, so it is kept out of the time.
        Plant();
        Saw saw;
        return Time([&] {
                   for (int i = 0; i < Frames; ++i) {
                       // Goes from x = -3 to 2.9, so that even with a bend radius of 3 it stays
                       // inside the small field.
                       saw.place = {-3 + 0.1f * float(i), 0, 0};
                       grass.Bend(saw);
                       grass.Cut(saw);
                       world.Step(1 / 60.0f);
                   }
               }) /
               Frames;
    }
};

void CutAndBend(benchmark::State& state) {
    Field small(5000), large(100000);
    std::vector<double> inSmall, inLarge;
    for (auto _ : state) {
        for (int i = 0; i < 40; ++i) {
            inSmall.push_back(small.Mow());
            inLarge.push_back(large.Mow());
        }
    }
    state.counters["of_5000_ms"] = Median(inSmall);
    state.counters["of_100000_ms"] = Median(inLarge);
    // Near 1 if the cost depends on the blades around the saw and not on the size of the field.
    state.counters["large_to_small"] = Median(inLarge) / Median(inSmall);
}
BENCHMARK(CutAndBend)->Iterations(1)->Unit(benchmark::kMillisecond);

void RestAndEase(benchmark::State& state) {
    Field field(100000);
    field.Plant();
    Saw wind;
    // The corners are about 60 from the middle, so one Bend reaches the whole field.
    wind.bendRadius = 1000;
    std::vector<double> resting, easing;
    for (auto _ : state) {
        // Rest has to be measured before Bend sets the grass in motion.
        for (int i = 0; i < 100; ++i) resting.push_back(Time([&] { field.world.Step(1 / 60.0f); }));
        field.grass.Bend(wind);
        for (int i = 0; i < 100; ++i) easing.push_back(Time([&] { field.world.Step(1 / 60.0f); }));
    }
    state.counters["at_rest_ms"] = Median(resting);
    state.counters["easing_ms"] = Median(easing);
    state.counters["rest_to_ease"] = Median(resting) / Median(easing);
}
// One iteration, since a second would measure rest in grass that has already been bent.
BENCHMARK(RestAndEase)->Iterations(1)->Unit(benchmark::kMillisecond);

void DrawMow(benchmark::State& state) { CompareWithBareLoop(state, "mow"); }
BENCHMARK(DrawMow)->Iterations(1)->Unit(benchmark::kMillisecond);

} // namespace

BENCHMARK_MAIN();

// The 50,000 blades of the sample `field`, drawn by the renderer and by a bare OpenGL loop.
#include "benchmarks/BareLoop.h"

static void DrawField(benchmark::State& state) { CompareWithBareLoop(state, "field"); }
BENCHMARK(DrawField)->Iterations(1)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();

// What a line of the log costs while the console listens, and without it.
#include "devtools/console/QorConsole.h"
#include "engine/core/Log.h"

#include <benchmark/benchmark.h>

namespace {

void LogLine(benchmark::State& state) {
    Engine::Log::ShowFrom(Engine::LogLevel::Error);
    for (auto _ : state) Engine::Log::Info("A line as long as most of them");
}

void LogLineWithConsole(benchmark::State& state) {
    QorCommon::QorApplication::Console::QorConsole::Initialize();
    LogLine(state);
}

BENCHMARK(LogLine);
BENCHMARK(LogLineWithConsole); // the last one: the console listens until the program ends

} // namespace

BENCHMARK_MAIN();

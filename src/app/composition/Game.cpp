#include "app/composition/Game.h"

#include "app/composition/SampleList.h"
#include "engine/core/Log.h"
#include "engine/run/Program.h"
#include "engine/run/Sample.h"

void StartGame(Engine::Program& program) {
    const std::string name = program.options.sample.value_or("");
    if (const auto* sample = Engine::Sample::Find(name)) return sample->start(program.world);
    if (!name.empty()) Engine::Log::Error("no sample \"" + name + "\"; here are those that there are");
    ShowSampleList(program);
}

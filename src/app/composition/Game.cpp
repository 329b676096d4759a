/*
 * Starts either the level scene or a sample, as the program options say; a sample name that isn't
 * found leads to the list of samples.
 */
#include "app/composition/Game.h"

#include "app/composition/LevelScene.h"
#include "app/composition/SampleList.h"
#include "engine/core/Log.h"
#include "engine/run/Program.h"
#include "engine/run/Sample.h"

void StartGame(Engine::Program& program) {
    if (!program.options.sample) {
        program.world.Create("Game").Add<Game::LevelScene>(program);
        return;
    }
    const std::string& name = *program.options.sample;
    if (const auto* sample = Engine::Sample::Find(name)) return sample->start(program.world);
    // An empty name is a plain request for the list, so it isn't logged as an error.
    if (!name.empty()) Engine::Log::Error("no sample \"" + name + "\"; here are those that there are");
    ShowSampleList(program);
}

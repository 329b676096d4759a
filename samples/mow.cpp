#include "engine/run/Sample.h"
#include "samples/Playground.h"

using namespace Engine;

SAMPLE(mow, "drag a finger, and the saw mows 20,000 blades of grass; with what it cuts it grows") {
    const Asset<View::Level::LevelBehaviourConfig> meadow = "samples/mow";
    if (!meadow) return;
    auto& playground = world.Create("Playground").Add<Playground>();
    playground.Build(*meadow);
    playground.StartSaw(meadow->playerPosition);
}

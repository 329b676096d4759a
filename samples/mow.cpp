/*
 * Leaves the whole scene to Playground, which is told to play "samples/mow".
 */
#include "engine/run/Sample.h"
#include "samples/Playground.h"

SAMPLE(mow, "drag a finger, and the saw mows 20,000 blades of grass; with what it cuts it grows") {
    world.Create("Playground").Add<Playground>().Play("samples/mow");
}

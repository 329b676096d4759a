#pragma once

namespace Engine {
class Program;
}

/// Starts the game, or the sample that the program was asked for. Programs that start it needn't be compiled
/// with all that it is made of.
void StartGame(Engine::Program& program);

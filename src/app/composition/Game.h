#pragma once

namespace Engine {
class Program;
}

/// Puts the game together and starts it, or the sample that the program was asked for.
void StartGame(Engine::Program& program);

#pragma once

namespace Engine {
class Program;
}

/// A list of all samples, to start one from.
void ShowSampleList(Engine::Program& program);

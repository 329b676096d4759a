#pragma once

#include "engine/scene/World.h"

#include <functional>
#include <string>
#include <vector>

namespace Engine {

/// A small scene that shows one thing the engine can do; `./play --sample NAME` starts it.
class Sample final {
public:
    std::string name, description;
    std::function<void(World&)> start;

    /// By name.
    static const std::vector<Sample>& All();
    static const Sample* Find(const std::string& name);
    static bool Add(Sample sample);
};

} // namespace Engine

/// In samples/NAME.cpp, outside of every namespace:
///
///     SAMPLE(light, "models, shadow, fog and water") {
///         world.Create("Sun") …
///     }
#define SAMPLE(Name, Description)                                                                            \
    static void StartSample_##Name(Engine::World& world);                                                    \
    static const bool isSampleKnown_##Name = Engine::Sample::Add({#Name, Description, StartSample_##Name});  \
    static void StartSample_##Name(Engine::World& world)

#pragma once

#include "engine/scene/SceneObject.h"
#include "level-content/islands/LevelEnvironment.h"
#include "level-content/islands/LevelVisualPreset.h"
#include "level-content/placement/LevelVariant.h"

namespace Game {

/// Where the sea lies below the islands' tops.
inline constexpr float SeaLevel = -1.5f;

/// Builds the islands of a level with their colliders, the sea around them and what stands in it, below the
/// parent, and lights the world as the level's look wants it. In a varied level everything is turned and
/// mirrored.
SceneObject& BuildEnvironment(SceneObject& parent, const LevelEnvironment& environment,
                              const LevelVisualPreset& preset, const LevelVariant& variant = {});

} // namespace Game

#pragma once

#include "engine/scene/World.h"
#include "foundation/Vocabulary.h"

#include <optional>

namespace Game::Bots {

/// The button that leads on: what a lesson asks to tap, or, when a level is over, the way to the next one or
/// to another try. Null while there is none that a finger could press.
SceneObject* FindWayOn(const World& world);

/// Whether a lesson waits for a tap.
bool IsAskedToTap(const World& world);

/// On the screen, in pixels.
Vec2 GetMiddle(const SceneObject& button);

} // namespace Game::Bots

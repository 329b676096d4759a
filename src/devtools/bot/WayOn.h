#pragma once

#include "engine/scene/World.h"
#include "foundation/Vocabulary.h"

#include <optional>

namespace Game::Bots {

/// The button that leads on when a level is over: to the next one, or to another try. Null while there is
/// none that a finger could press.
SceneObject* FindWayOn(const World& world);

/// On the screen, in pixels.
Vec2 GetMiddle(const SceneObject& button);

} // namespace Game::Bots

#pragma once

#include "engine/scene/World.h"
#include "foundation/Vocabulary.h"

namespace QorCommon {

/// Turns a UI object to and fro, ever less, until it rests as it was. The strength is in degrees, the vibrato
/// in swings a second; the randomness, up to 180, makes them uneven.
Tween& ShakeRotation(SceneObject& object, float duration, float strength, int vibrato, float randomness);

} // namespace QorCommon

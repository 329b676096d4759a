#pragma once

#include "engine/core/Event.h"
#include "engine/math/Math.h"
#include "foundation/Vocabulary.h"

namespace Core::Units {

/// Tells where the player wants to go.
class IInputHandler {
public:
    virtual ~IInputHandler() = default;
    /// On the ground: x and z. The strength goes from 0 to 1.
    Event<Vec3 /*direction*/, float /*strength*/> OnInput;
    Event<> OnInputUp;
};

} // namespace Core::Units

#pragma once

#include "engine/core/Event.h"
#include "engine/math/Math.h"
#include "engine/scene/Component.h"
#include "foundation/Vocabulary.h"

#include <map>

namespace DebugElements {

using namespace QorCommon;

/// Asks for the debug window when somebody presses F12, or holds three fingers still for a second. The game
/// is played with one.
class DebugGesture final : public Component {
public:
    void Created() override;
    void Update(float deltaTime) override;

private:
    void FollowFingers();

    std::map<int, Vec2> fingers; // where those that are down went down
    double stillSince = 0;       // as many as now, and none has moved since
    bool isAsked = false;        // with these fingers
    Subscription pauses;         // while the game rests nobody tells which are lifted
};

} // namespace DebugElements

#pragma once

#include "presentation/units/UnitComponentBehaviour.h"

namespace View::Units {

/// Throws the saw's model back a little from what is too big for it.
class JoltUnitComponentBehaviour final : public UnitComponentBehaviour {
public:
    float distance = 0.25f, duration = 0.2f;

    /// Away from that place. A jolt that is under way goes on undisturbed.
    void Jolt(Vec3 from);
    /// Puts the model back at once.
    void End();

private:
    void TryConnectUnitInternal() override {}
    void TryDisconnectUnitInternal() override { End(); }

    Ref<Tween> tween;
    BOOST_DESCRIBE_CLASS(JoltUnitComponentBehaviour, (), (distance, duration), (), ())
};

} // namespace View::Units

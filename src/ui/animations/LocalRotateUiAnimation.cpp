/*
 * Turns an object between its own rotation and a given one. RecalculateValues reads the present
 * rotation as its own, so it belongs before any turning. With 90 degrees given and 0 its own,
 * `isStart` makes the show run from 90 to 0, else from 0 to 90.
 */
#include "ui/animations/LocalRotateUiAnimation.h"

COMPONENT(QorCommon::LocalRotateUiAnimation)

namespace QorCommon {

void LocalRotateUiAnimation::Created() {
    RecalculateValues();
    BaseAnimation::Created();
}

void LocalRotateUiAnimation::RecalculateValues() {
    const Quat own = GetTransform().GetLocalRotation(), given = FromEuler(eulerAngles);
    beginRotation = isStart ? given : own;
    endRotation = isStart ? own : given;
}

Tween& LocalRotateUiAnimation::RotateTween(const Quat& to, float duration) {
    return GetWorld().tweens.To(GetTransform().GetLocalRotation(), to, duration,
                                [this](const Quat& rotation) { GetTransform().SetLocalRotation(rotation); });
}

} // namespace QorCommon

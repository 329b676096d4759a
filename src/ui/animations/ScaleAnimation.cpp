/*
 * Builds the tween from the present scale, so a show that interrupts a hide goes on without a
 * jump.
 */
#include "ui/animations/ScaleAnimation.h"

COMPONENT(QorCommon::ScaleAnimation)

namespace QorCommon {

Tween& ScaleAnimation::ScaleTween(float to, float duration) {
    return GetWorld().tweens.To(GetTransform().GetLocalScale(), Vec3(to), duration,
                                [this](Vec3 scale) { GetTransform().SetLocalScale(scale); });
}

} // namespace QorCommon

/*
 * Turns an object by a share of its speed in each update, so the pace doesn't depend on the frame
 * rate.
 */
#include "ui/elements/VfxRotation.h"

COMPONENT(View::VfxRotation)

namespace View {

void VfxRotation::Update(float deltaTime) {
    const Quat turn = FromEuler(rotateVector * deltaTime), rotation = GetTransform().GetRotation();
    // The order matters: a turn on the right goes about the object's own axes, one on the left
    // about fixed axes.
    GetTransform().SetRotation(rotateSpace == SpaceEnum::Local ? rotation * turn : turn * rotation);
}

} // namespace View

/*
 * Declares a press effect whose authored values are handed to a PressedScale, which is made once
 * the object exists.
 */
#pragma once

#include "engine/scene/ComponentType.h"
#include "engine/ui/UiInput.h"
#include "ui/buttons/PressedScale.h"

namespace QorCommon {

/// Shrinks its object, or another one, while a finger holds it.
class PressedButtonAnimation final : public Component, public PointerHandler {
public:
    float pressedDownScale = 0.85f;
    // Left empty, the component's own object is scaled. It is read once, in Created, so a later
    // change has no effect.
    Ref<SceneObject> overridenTransformForScale;
    // The first times the press, the second the release and also the return that a lock forces.
    TweenAnimationInfo pressedAnimationInfo{0.07f, 0.0f}, unpressedAnimationInfo{0.1f, 0.0f};

    // Locking brings a held object back to its size; unlocking only lets the next events count
    // again.
    void SetAnimationLocked(bool isLocked);
    void PointerDown(const PointerEvent&) override;
    void PointerUp(const PointerEvent&) override;
    void Created() override;

private:
    // Empty until Created, because it needs the object that it scales.
    std::optional<PressedScale> scale;
    bool isAnimationLocked = false;
    BOOST_DESCRIBE_CLASS(PressedButtonAnimation, (),
                         (pressedDownScale, overridenTransformForScale, pressedAnimationInfo,
                          unpressedAnimationInfo),
                         (), ())
};

} // namespace QorCommon

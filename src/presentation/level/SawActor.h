#pragma once

#include "engine/math/Ease.h"
#include "engine/scene/Tweens.h"
#include "presentation/units/UnitBehaviour.h"

namespace View::Level {

/// Moves the model of the saw, for the eye only: its body stays where it is. From the first move until it is
/// let go, the model doesn't turn by itself.
class SawActor final {
public:
    explicit SawActor(Units::UnitBehaviour& view);
    ~SawActor() { LetGo(); }

    /// Up, so many times its width, and down again; it may turn over on its way, and lands with a squash.
    void Jump(float height, float seconds, float turnsOver = 0);
    /// To the side, in degrees.
    void Lean(float degrees, float seconds, Ease ease, float delay = 0);
    void RunDown(float seconds);
    /// All that draws it.
    void Paint(const Color& tint);
    /// As it was before.
    void LetGo();

private:
    struct Pose {
        float height = 0, overturn = 0, lean = 0, flatness = 0; // in widths and degrees
        float spin = 0, spinSpeed = 0;
    };

    Tween& Move(float Pose::*value, float to, float seconds);
    void Keep(Tween& tween) { tweens.emplace_back(tween); }
    void Step();

    Ref<Units::UnitBehaviour> view;
    Ref<SceneObject> model;
    Vec3 restPosition, restScale;
    Quat restRotation;
    Pose pose;
    std::vector<Ref<Tween>> tweens;
};

} // namespace View::Level

/*
 * Pushes the model out along the ground and back by moving its local position, which rests at
 * zero. Jolt starts that as a tween, and End breaks it off and sets zero again.
 */
#include "presentation/units/saw/JoltUnitComponentBehaviour.h"

#include "engine/scene/ComponentType.h"
#include "presentation/units/UnitBehaviour.h"

#include <cmath>

COMPONENT(View::Units::JoltUnitComponentBehaviour)

namespace View::Units {

void JoltUnitComponentBehaviour::Jolt(Vec3 from) {
    if (tween) return;
    SceneObject& model = *UnitBehaviour().visualTransform;
    const Vec3 away = (GetTransform().GetPosition() - from) * Vec3(1, 0, 1);
    // The model moves in its parent's space, so the direction is turned into that space before it
    // gets its length.
    const Vec3 way = Normalized(UnitBehaviour().MainParent().transform.VectorToLocal(away)) * distance;
    // The root puts the farthest point at a quarter of the time: t = 0.25 gives sin(Pi / 2) = 1,
    // and t = 1 gives 0.
    const auto step = [&model, way](float t) {
        model.transform.SetLocalPosition(way * std::sin(std::sqrt(t) * Pi)); // back at once, then home again
    };
    tween = GetWorld().tweens.Add(duration, step).SetEase(Ease::Linear).Link(GetObject());
}

void JoltUnitComponentBehaviour::End() {
    if (!tween) return;
    tween->Kill();
    // With its whole view the model may be gone already.
    if (SceneObject* model = UnitBehaviour().visualTransform.Get()) model->transform.SetLocalPosition(Vec3(0));
}

} // namespace View::Units

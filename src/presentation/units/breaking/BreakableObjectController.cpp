/*
 * Makes the breakable object on first demand and ties it to a view. The instance comes from a
 * pool, and its pieces join the view's renderers, so that replaced materials reach them. A piece
 * that breaks leaves the view again, and its number is passed on. Release cuts the tie and lets
 * pieces in flight finish without the view.
 */
#include "presentation/units/breaking/BreakableObjectController.h"

#include "engine/scene/Pools.h"
#include "presentation/units/UnitBehaviour.h"
#include "presentation/units/feedback/WindAffectUnitComponentBehaviour.h"

namespace View::Units {

BreakableObject& BreakableObjectController::GetBreakableObjectInstance() {
    if (instance) return *instance;
    SceneObject& object =
        unitBehaviour.GetWorld().pools.Spawn(*settings.breakableObjectPrefab, &unitBehaviour.MainParent());
    object.transform.SetLocal(Vec3(0), NoRotation, Vec3(1));
    auto& created = *object.Get<BreakableObject>();
    instance = created;
    // Has to come before the loop below, because it resets the materials and look of each piece,
    // which the loop then sets.
    created.Initialize(settings.overridingBreakConfig, unitBehaviour.GetObject().GetParent());
    created.SetLayerToPhysics(settings.breakableObjectLayer);
    if (shouldDisableVisualTransform && unitBehaviour.visualTransform)
        unitBehaviour.visualTransform->SetActive(false);
    const Look look = GetPieceLook(unitBehaviour, unitBehaviour.RandomSeed());
    for (BaseBreakPart* part : created.AllBreakingParts()) {
        auto* piece = dynamic_cast<PhysicsBreakPart*>(part);
        auto* renderer = piece ? piece->RendererObject() : nullptr;
        if (!renderer) continue;
        unitBehaviour.View().AddAdditionalRenderer(*renderer);
        renderer->Renderer().look = look;
    }
    broke = created.OnBroke.Subscribe(this, &BreakableObjectController::PartBroke);
    return created;
}

void BreakableObjectController::PartBroke(BaseBreakPart& part, int index) {
    if (auto* piece = dynamic_cast<PhysicsBreakPart*>(&part))
        if (auto* renderer = piece->RendererObject()) {
            // Keeps the clock's time at the moment of the break.
            renderer->Renderer().look.frozenWindTime = float(part.GetWorld().clock.Time());
            unitBehaviour.View().RemoveAdditionalRenderer(*renderer);
        }
    OnBroke.Raise(index);
}

void BreakableObjectController::Release() {
    // Ended first, so that no later break calls into a controller that has let go.
    broke.End();
    // While pieces still fly, the instance moves up beside the unit, and its own Update sends it
    // to the pool later.
    if (instance && !instance->DespawnOnEnd())
        instance->GetObject().SetParent(unitBehaviour.GetObject().GetParent());
    instance = nullptr;
}

} // namespace View::Units

/*
 * Each OnCut of the connected unit creates an effect, at effectPosition if that is set.
 */
#include "presentation/units/cutting/EffectOnCutUnitComponentBehaviour.h"

#include "engine/scene/ComponentType.h"
COMPONENT(View::Units::EffectOnCutUnitComponentBehaviour)

namespace View::Units {

void EffectOnCutUnitComponentBehaviour::OnInitialize() {
    Listen(ConnectedUnitComponent().OnCut.Subscribe([this](ICuttableUnitComponent&, Unit*, int) {
        const SceneObject& place = effectPosition ? *effectPosition : GetObject();
        // The parent is the view's own parent, so the effect isn't a child of the view.
        effectGenerationInfo.CreateAndPlayEffect(place.transform.GetPosition(), {}, GetObject().GetParent());
    }));
}

} // namespace View::Units

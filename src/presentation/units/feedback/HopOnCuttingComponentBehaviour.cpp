/*
 * Moves the model's parent up by a tween when a saw starts cutting its unit, and back to 0 when
 * the saw stops.
 */
#include "presentation/units/feedback/HopOnCuttingComponentBehaviour.h"

#include "engine/scene/ComponentType.h"
#include "presentation/units/UnitBehaviour.h"
#include "units/components/CuttingUnitComponent.h"

COMPONENT(View::Units::HopOnCuttingComponentBehaviour)

namespace View::Units {

void HopOnCuttingComponentBehaviour::OnInitialize() {
    Listen(ConnectedUnitComponent().OnStartCutting.Subscribe(
        [this](ICuttableUnitComponent&, CuttingUnitComponent& saw) { Hop(height * saw.CutRadius()); }));
    Listen(ConnectedUnitComponent().OnStopCutting.Subscribe(
        [this](ICuttableUnitComponent&, CuttingUnitComponent&) { Hop(0); }));
}

void HopOnCuttingComponentBehaviour::OnDeitilitalize() {
    if (tween) tween->Kill();
}

void HopOnCuttingComponentBehaviour::Hop(float to) {
    // One tween at a time may write the height. The new one starts at the current y, so a hop cut
    // short turns round where it is.
    if (tween) tween->Kill();
    Transform& model = UnitBehaviour().MainParent().transform;
    tween = GetWorld()
                .tweens
                .To(model.GetLocalPosition().y, to, duration,
                    [&model](float y) {
                        // x and z are set to 0, so an offset in them is lost with the first step.
                        model.SetLocalPosition({0, y, 0});
                    })
                .SetEase(Ease::OutBack)
                .Link(GetObject());
}

} // namespace View::Units

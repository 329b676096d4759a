/*
 * Hands the unit's wind strength to its grass field, if it has one, and to its renderers when a
 * unit connects. Pieces made later ask for the same strength through GetPieceLook.
 */
#include "presentation/units/feedback/WindAffectUnitComponentBehaviour.h"

#include "engine/scene/ComponentType.h"
#include "presentation/units/UnitBehaviour.h"
#include "presentation/units/cutting/GrassFieldViewComponent.h"

COMPONENT(View::Units::WindAffectUnitComponentBehaviour)

namespace View::Units {

void WindAffectUnitComponentBehaviour::TryConnectUnitInternal() {
    if (const auto* field = UnitBehaviour().GetViewComponent<GrassFieldViewComponent>())
        field->GrassGPUInstancing().SetWindMultiplier(windStrengthCoefficient);
    UnitBehaviour().View().ForByAllRenderers(
        [this](SimpleRendererObject& object) { object.Renderer().look.wind = windStrengthCoefficient; });
}

Look GetPieceLook(const UnitBehaviour& view, float seed) {
    Look look;
    look.seed = seed;
    // Without the component the piece keeps the default wind of Look.
    if (const auto* wind = view.GetViewComponent<WindAffectUnitComponentBehaviour>())
        look.wind = wind->windStrengthCoefficient;
    return look;
}

} // namespace View::Units

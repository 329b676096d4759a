/*
 * Both Cut methods set the piece count to 0 before they raise an event, so handlers already find
 * the object cut.
 */
#include "units/components/CuttableUnitComponent.h"

#include "units/core/Unit.h"

namespace Core::Units {

Vec3 SingleCuttable::GetSubUnitPosition(int) const { return GetUnit().transform.Position(); }

void CuttableUnitComponent::Cut(Unit* whoCut) {
    currentCount = 0;
    OnPreCut.Raise(*this, whoCut, 1);
    OnCut.Raise(*this, whoCut, 1);
}

void KillOnCutUnitComponent::Cut(Unit* whoCut) {
    currentCount = 0;
    OnCut.Raise(*this, whoCut, 1);
}

} // namespace Core::Units

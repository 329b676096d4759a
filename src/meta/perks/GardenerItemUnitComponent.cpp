/*
 * Registers the creator of presents under its name, and builds a present's component from the
 * flags and the remote values.
 */
#include "meta/perks/GardenerItemUnitComponent.h"

#include "app/shell/GlobalRemoteData.h"
#include "units/core/ComponentCreatorKinds.h"

namespace Core::Units {

// The comma expression makes the registration run while static variables are initialised; the bool
// just gives it a place.
static const bool isPresentKnown =
    (ComponentCreatorKinds().Add<GardenerItemUnitComponentCreator>("GardenerItemUnitComponentCreator"), true);

void GardenerItemUnitComponentCreator::CreateComponents(const UnitContainer&, const ComponentsOverrides&,
                                                        UnitComponentList& components) const {
    using Game::General::GlobalRemoteData;
    auto item = std::make_unique<GardenerItemUnitComponent>();
    // The value is copied now, so a later change of the remote one doesn't reach this present. A
    // flag that is off leaves its field empty, and Apply skips it.
    if (shouldAddTime) item->AddedTime = GlobalRemoteData::GardenerBagExtraTime;
    if (shouldAddExperience) item->AddedExperience = GlobalRemoteData::GardenerBagInstanceXp;
    if (shouldAddXpBoosterTime)
        item->AddedXpBoostBoosterTime = GlobalRemoteData::GardenerBagXpBoostBoosterTime;
    components.push_back(std::move(item));
}

} // namespace Core::Units

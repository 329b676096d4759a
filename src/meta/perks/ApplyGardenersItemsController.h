#pragma once

#include "app/level/Level.h"
#include "engine/core/OrderedMap.h"
#include "presentation/perks/GardenersBagViewConfig.h"
#include "units/core/IUnitFactory.h"

#include <map>
#include <unordered_map>

namespace Core::Units {
class GardenerItemUnitComponent;
}

namespace Game {

class IBoostersLevelApplierManager;

/// Gives the player what the presents of a level hold, as they are cut.
class ApplyGardenersItemsController final : public ILevelController {
public:
    using TypesById = std::unordered_map<std::string, GardenersItemType>;

    Event<Vec3 /*of the present*/, int /*seconds*/> OnTimeAdded;

    /// `types` tells which units are presents.
    ApplyGardenersItemsController(IUnitFactory& unitFactory, TypesById types);

    /// Without any a boost gives nothing.
    void InitializeBoosters(const IBoostersLevelApplierManager& manager) { boosters = &manager; }

    /// The presents that nobody has cut yet.
    const TypesById& LeftUnitsIdToGardenersItemType() const { return leftTypes; }
    /// How many there were at the start.
    const OrderedMap<GardenersItemType, int>& StartGardenersItemTypeToCount() const { return startCounts; }

    void Initialize(Level& level) override;
    void Dispose() override;

private:
    void Apply(Unit& unit, const GardenerItemUnitComponent& item);

    const TypesById types;
    TypesById leftTypes;
    OrderedMap<GardenersItemType, int> startCounts;
    Level* level = nullptr;
    const IBoostersLevelApplierManager* boosters = nullptr;
    std::unordered_map<Unit*, Subscription> availableUnits;
    Subscription unitPreDestroyed;
};

} // namespace Game

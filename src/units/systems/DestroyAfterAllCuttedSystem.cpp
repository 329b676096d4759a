#include "units/systems/DestroyAfterAllCuttedSystem.h"

namespace Core::Units {

void DestroyAfterAllCuttedSystem::TryAddUnit(Unit& unit) {
    auto* cuttable = unit.GetUnitComponent<ICuttableUnitComponent>();
    if (!cuttable) return;
    subscriptions.insert_or_assign(&unit,
                                   cuttable->OnCut.Subscribe([this](ICuttableUnitComponent& cut, Unit*, int) {
                                       if (cut.CurrentCount() > 0) return;
                                       cutUnits->push_back(&cut.GetUnit());
                                       DestroySoon();
                                   }));
}

void DestroyAfterAllCuttedSystem::CustomUpdate(float) {
    // Those that were cut by an action at the end of the last update: what is queued there is dropped.
    if (!cutUnits->empty()) DestroySoon();
}

void DestroyAfterAllCuttedSystem::DestroySoon() {
    updateManager.CallInEndOfUpdate([&factory = unitFactory, cutUnits = cutUnits] {
        // Destroying one may cut others, which then join the list.
        for (std::size_t i = 0; i < cutUnits->size(); ++i) factory.DestroyUnit(*(*cutUnits)[i]);
        cutUnits->clear();
    });
}

void DestroyAfterAllCuttedSystem::Dispose() {
    updateManager.RemoveFromUpdate(*this);
    subscriptions.clear();
    cutUnits->clear();
}

} // namespace Core::Units

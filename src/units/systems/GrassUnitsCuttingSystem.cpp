/*
 * Turns the enter and exit events of each saw's area detector into CuttingContact objects and
 * drives them every update. A pair of saw and unit has at most one contact that isn't over, which
 * counts the colliders inside. Cutting calls out to listeners that may come back here to add or
 * end contacts. So ended contacts are only marked, and CustomUpdate erases them before it runs the
 * others.
 */
#include "units/systems/GrassUnitsCuttingSystem.h"

#include "units/components/DamageUnitComponent.h"
#include "units/components/HealthComponent.h"

namespace Core::Units {

void GrassUnitsCuttingSystem::TryAddUnit(Unit& unit) {
    auto* cutter = unit.GetUnitComponent<CuttingUnitComponent>();
    if (!cutter) return;
    cutter->SetArea(areaDetectorFactory.Create(unit, cutter->CutRadius(), cutter->cutLayer));
    IAreaDetector& area = *cutter->AreaDetector();
    cuttingUnits.insert_or_assign(
        &unit,
        Subscriptions{
            area.OnEnter.Subscribe([=, this](IAreaDetector&, Unit& other) { Enter(*cutter, other); }),
            area.OnExit.Subscribe([=, this](IAreaDetector&, Unit& other) { Exit(*cutter, other); }),
            unit.OnUnitViewDisconnected.Subscribe([this, &unit](IUnitGameObject*) { EndContactsOf(unit); })});
}

void GrassUnitsCuttingSystem::TryRemoveUnit(Unit& unit) {
    cuttingUnits.erase(&unit);
    // The unit may be the saw or the touched object, so this runs for units without a cutter too.
    EndContactsOf(unit);
}

void GrassUnitsCuttingSystem::Dispose() {
    updateManager.RemoveFromUpdate(*this);
    cuttingUnits.clear(); // the contacts stay: one of them may have brought this about
}

void GrassUnitsCuttingSystem::Enter(CuttingUnitComponent& cutter, Unit& unit) {
    // An object with two colliders enters twice and counts 2; the first exit leaves 1, and only
    // the second ends the contact.
    if (auto* known = Find(cutter, unit)) {
        ++known->colliders;
        return;
    }
    auto* touched = unit.GetUnitComponentAs<SingleCuttable>();
    if (!touched || unit.IsDestroyed()) return;
    auto& contact = *contacts.emplace_back(std::make_unique<CuttingContact>(cutter, *touched));
    // The reference stays valid when the vector grows, because each contact lives in its own
    // allocation. The subscription is a member of the contact and goes with it.
    contact.viewGone = unit.OnUnitViewDisconnected.Subscribe([&contact](IUnitGameObject*) { contact.End(); });
    // While the level is stopped things still roll about, but nothing is cut.
    if (updateManager.CanUpdate()) contact.Begin();
}

void GrassUnitsCuttingSystem::Exit(CuttingUnitComponent& cutter, Unit& unit) {
    auto* contact = Find(cutter, unit);
    if (contact && --contact->colliders == 0) contact->End();
}

void GrassUnitsCuttingSystem::EndContactsOf(const Unit& unit) {
    // Goes by index because End calls out, and a contact added meanwhile may reallocate the vector
    // and invalidate iterators.
    for (std::size_t i = 0; i < contacts.size(); ++i) {
        CuttingContact& contact = *contacts[i];
        if (&contact.cutter.GetUnit() == &unit || &contact.touched.GetUnit() == &unit) contact.End();
    }
}

// Contacts that are over are passed by, so touching an object again before the next cleanup opens
// a new contact.
CuttingContact* GrassUnitsCuttingSystem::Find(const CuttingUnitComponent& cutter, const Unit& unit) const {
    for (const auto& contact : contacts)
        if (&contact->cutter == &cutter && &contact->touched.GetUnit() == &unit && !contact->IsOver())
            return contact.get();
    return nullptr;
}

// The two passes run backwards from the size at their start, so contacts appended during a pass
// are not reached in that pass.
void GrassUnitsCuttingSystem::CustomUpdate(float deltaTime) {
    std::erase_if(contacts, [](const auto& contact) { return contact->IsOver(); });
    // Picks up contacts made while updates were stopped. One Begin may end a later contact, hence
    // the check for IsOver.
    for (std::size_t i = 0; i < contacts.size(); ++i)
        if (!contacts[i]->HasBegun() && !contacts[i]->IsOver()) contacts[i]->Begin();
    // What falls in the same frame still falls before the saw is killed.
    for (const bool isBomb : {false, true})
        for (std::size_t i = contacts.size(); i-- > 0;)
            if (contacts[i]->IsBomb() == isBomb) contacts[i]->Continue(deltaTime);
}

void GrassUnitsCuttingSystem::ForceCutAll(Unit& who, ICuttableUnitComponent& what) {
    auto* cutter = who.GetUnitComponent<CuttingUnitComponent>();
    auto* cuttable = dynamic_cast<CuttableUnitComponent*>(&what);
    const auto* health = what.GetUnit().GetUnitComponent<HealthComponent>();
    // Hit dereferences the health of the object and the damage component of the saw unchecked, so
    // both are required here. The damage passed is the object's remaining health, not the saw's
    // own damage.
    if (cutter && cuttable && health && who.GetUnitComponent<DamageUnitComponent>())
        CuttingContact::Hit(*cutter, *cuttable, health->HealthCount());
}

void GrassUnitsCuttingSystem::RestartBombs() {
    for (std::size_t i = 0; i < contacts.size(); ++i) contacts[i]->RestartBomb();
}

} // namespace Core::Units

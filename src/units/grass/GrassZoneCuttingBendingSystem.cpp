/*
 * Each update pairs the known zones with the known cutters, bends the blades in reach and cuts
 * them. If blades fell, the cutter raises its cut event and both sides note the contact; otherwise
 * both let go of it. ForceCutAll and CutWithCustomRadius work outside that loop and without its
 * bounds test. Both lists hold plain pointers, so a unit has to leave through TryRemoveUnit before
 * its components die.
 */
#include "units/grass/GrassZoneCuttingBendingSystem.h"

namespace Core::Units {

namespace {

struct CustomGrassCutter final : TalvexGrass::IGrassCutter {
    float radius;
    Vec3 position;
    CustomGrassCutter(float radius, Vec3 position) : radius(radius), position(position) {}
    float CutRadius() const override { return radius; }
    Vec3 Position() const override { return position; }
};

/// Whether blades fell.
bool BendAndCut(CuttableZoneUnitComponent& zone, CuttingUnitComponent& cutter) {
    // A cheap test before any blade is looked at; the saw's bounds are asked for at the height of
    // the field's middle.
    if (!zone.Bounds().Overlaps(cutter.CreateBounds(zone.Bounds().center.y))) return false;
    zone.Bend(cutter);
    return zone.Cut(&cutter.GetUnit(), cutter);
}

} // namespace

void GrassZoneCuttingBendingSystem::TryAddUnit(Unit& unit) {
    if (auto* cutter = unit.GetUnitComponent<CuttingUnitComponent>()) cutters.push_back(cutter);
    if (auto* zone = unit.GetUnitComponent<CuttableZoneUnitComponent>()) zones.push_back(zone);
}

void GrassZoneCuttingBendingSystem::TryRemoveUnit(Unit& unit) {
    if (auto* cutter = unit.GetUnitComponent<CuttingUnitComponent>()) std::erase(cutters, cutter);
    if (auto* zone = unit.GetUnitComponent<CuttableZoneUnitComponent>()) {
        // The leaving unit's own cutter is already out of the list, so only those that stay are
        // told.
        for (auto* cutter : cutters) cutter->RemoveCuttingObject(*zone);
        std::erase(zones, zone);
    }
}

void GrassZoneCuttingBendingSystem::CustomUpdate(float) {
    // Indices instead of iterators, with both sizes read again at each step, because a cut event
    // may change the lists.
    for (std::size_t z = 0; z < zones.size(); ++z) // units may come and go meanwhile
        for (std::size_t c = 0; z < zones.size() && c < cutters.size(); ++c) {
            CuttableZoneUnitComponent& zone = *zones[z];
            CuttingUnitComponent& cutter = *cutters[c];
            if (BendAndCut(zone, cutter)) {
                cutter.InvokeCutEvent(zone);
                cutter.AddCuttingObject(zone);
                zone.StartCutting(cutter);
            } else {
                cutter.RemoveCuttingObject(zone);
                zone.StopCutting(cutter);
            }
        }
}

void GrassZoneCuttingBendingSystem::ForceCutAll(Unit& who, ICuttableUnitComponent& what) {
    auto* zone = dynamic_cast<CuttableZoneUnitComponent*>(&what);
    if (!zone) return;
    zone->CutAll(&who);
    if (auto* cutter = who.GetUnitComponent<CuttingUnitComponent>()) {
        cutter->InvokeCutEvent(*zone);
        // Nothing is left to cut, so the contact ends here and not at the next update.
        cutter->RemoveCuttingObject(*zone);
    }
}

void GrassZoneCuttingBendingSystem::CutWithCustomRadius(CuttingUnitComponent& cutting,
                                                        CuttableZoneUnitComponent& zone, float radius,
                                                        Vec3 position) const {
    if (zone.Cut(&cutting.GetUnit(), CustomGrassCutter(radius, position))) cutting.InvokeCutEvent(zone);
}

} // namespace Core::Units
